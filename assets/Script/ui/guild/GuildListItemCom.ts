/*
 * Draws one guild of the list and lets the player apply to it or withdraw his application. The
 * buttons only send a request; the row changes when `show` is called with new data.
 */
import { Button, Label, Node, ProgressBar, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { UnionMsg } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { colors } from "../kit/styles";
import { flagPicture } from "./GuildHeadCom";

export class GuildListItemCom extends View({
	flag: Sprite,
	title: Label,
	level: Label,
	president: Label,
	notice: Label,
	places: ProgressBar,
	members: Label,
	needs: Label,
	apply: Button,
	cancel: Node,
}) {
	show({ unionUuid, bannerID, name, lv, presidentName, notice, curCnt, maxCnt, needLv, isApply }: UnionMsg) {
		const isTooYoung = Hero.roleBase.lv < needLv;
		this.flag.path = flagPicture(bannerID);
		this.title.string = name;
		this.level.string = `Lv.${lv}`;
		this.president.string = presidentName;
		this.notice.string = notice;
		this.places.progress = curCnt / maxCnt;
		this.members.string = `${curCnt}/${maxCnt}`;
		// A requirement of 0 means that every level is welcome, so it gets its own text instead of
		// a number.
		this.needs.string = needLv ? LangManager.getLangArg("{1}级以上", [needLv]) : LangManager.getLang("不限等级");
		this.needs.color = isTooYoung ? colors.bad : colors.pale;
		// Exactly one of the two buttons is visible, depending on whether an application is
		// pending.
		this.apply.node.active = !isApply;
		// A full guild, such as 30/30, or one that requires a higher level keeps its button
		// visible but disabled.
		this.apply.enabled = !isTooYoung && curCnt < maxCnt;
		this.cancel.active = !!isApply;
		onClick(this.apply.node, () => Msg.CG_UNION_APPLY_JOIN(unionUuid));
		onClick(this.cancel, () => Msg.CG_UNION_CANCEL_APPLY(unionUuid));
	}
}
