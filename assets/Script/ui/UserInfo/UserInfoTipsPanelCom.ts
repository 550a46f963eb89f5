import { Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { ChenghaoNet } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { AttrText } from "../../utils/AttrText";
import { TitlePlateCom } from "./TitlePlateCom";

type Guild = Record<"uuid" | "name" | "leader" | "notice", string> &
	Record<"flag" | "lv" | "members" | "mostMembers" | "joinLv", number>;

export interface About {
	title?: ChenghaoNet;
	guild?: Guild;
}

export class UserInfoTipsPanelCom extends View({
	titleBlock: Node,
	plate: TitlePlateCom,
	gains: Label,
	desc: Label,
	activate: Node,
	guildBlock: Node,
	flag: Sprite,
	guildName: Label,
	lv: Label,
	leader: Label,
	members: Label,
	joinLv: Label,
	notice: Label,
	apply: Node,
}) {
	show({ title, guild }: About, close: () => void) {
		this.titleBlock.active = !!title;
		this.guildBlock.active = !!guild;
		if (title) this.#drawTitle(title);
		if (guild) this.#drawGuild(guild);
		onClick(this.activate, () => {
			close();
			PanelManager.open(PanelId.titles);
		});
		onClick(this.apply, () => {
			close();
			if (guild) Msg.CG_UNION_APPLY_JOIN(guild.uuid);
		});
	}

	#drawTitle({ id, attrs, desc }: ChenghaoNet) {
		this.plate.show(id);
		this.gains.string = attrs.map(AttrText.gain).join("  ");
		this.desc.string = desc;
	}

	#drawGuild({ name, flag, lv, leader, members, mostMembers, joinLv, notice }: Guild) {
		this.flag.path = `image/guildFlag/${flag}`;
		this.guildName.string = name;
		this.lv.string = `Lv.${lv}`;
		this.leader.string = leader;
		this.members.string = `${members}/${mostMembers}`;
		this.joinLv.string = joinLv;
		this.notice.string = notice || LangManager.getLang("暂无公告");
		this.apply.active = !Hero.hasGuild;
	}
}
