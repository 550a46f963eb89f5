/*
 * Draws one guild member as a table row and wires the button that opens a menu for him. All data
 * comes in through `show`, and the row stores none of it, so the caller decides whether there is a
 * menu and what it does. The member list of the guild details and the list of today's participants
 * both use it.
 */
import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import type { UnionMember } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { NumberText } from "../../utils/NumberText";
import { TimeText } from "../../utils/TimeText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { colors } from "../kit/styles";
import { POST_NAMES, Post } from "./GuildRules";

export class GuildPeopleitemCom extends View({
	checkmark: Node,
	face: PlayerHeadCom,
	nick: Label,
	post: Node,
	power: Label,
	presence: Label,
	today: Label,
	total: Label,
	activity: Label,
	btn1: Node,
}) {
	/** Without `openMenu`, the menu button is invisible but keeps its space. */
	show(
		{ roleBase, post, lastLogoutTime, todayDonate, totalDonate, liveLv }: UnionMember,
		openMenu?: (button: Node) => void,
	) {
		this.checkmark.active = roleBase.uuid === Hero.uuid;
		this.face.show(roleBase);
		this.nick.string = roleBase.name;
		this.post.active = post !== Post.member;
		if (this.post.active) this.post.get("label", Label).string = LangManager.getLang(POST_NAMES[post]);
		this.power.string = NumberText.numberFix(roleBase.zhandouli);
		// A `lastLogoutTime` of 0 means that the member is online. Otherwise it is the time since
		// he left in seconds, the unit in which `IMPEACH_AFTER` is compared with it.
		this.presence.string = lastLogoutTime
			? TimeText.toClockHMSBeforeForFriend(lastLogoutTime)
			: LangManager.getLang("(在线)");
		const onBlue = lastLogoutTime ? colors.pale : colors.good;
		this.presence.color = this.checkmark.active ? colors.brown : onBlue;
		this.today.string = `${todayDonate}`;
		this.total.string = NumberText.numberFix(totalDonate);
		this.activity.string = `${liveLv}`;
		this.btn1.opacity = openMenu ? 255 : 0;
		// The handler is set even if there is no menu, so a tap on the invisible button ends at
		// `?.` and does nothing.
		onClick(this.btn1, () => openMenu?.(this.btn1));
	}
}
