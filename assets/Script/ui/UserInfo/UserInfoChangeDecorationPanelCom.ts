import { Button, Label, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { AttrText } from "../../utils/AttrText";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { FigureStandCom } from "./FigureStandCom";
import { TitlePlateCom } from "./TitlePlateCom";
import { Decoration, type Look, wornId } from "./UserInfoControl";
import { type Offer, triedOn, UserInfoHandItemCom } from "./UserInfoHandItemCom";
import { UserInfoUserTitleItemCom } from "./UserInfoUserTitleItemCom";

/** A list of heads, frames, figures or titles, with a preview of the selected one. */
export class UserInfoChangeDecorationPanelCom extends View({
	tabs: TabStripCom,
	heads: List,
	titles: List,
	mirror: Node,
	stand: FigureStandCom,
	bigHead: PlayerHeadCom,
	bigTitle: TitlePlateCom,
	lookName: Label,
	intro: Label,
	gains: Label,
	noGains: Node,
	apply: Button,
}) {
	#chosen = 0;

	/** Call it when another tab is selected. Scrolls the lists to the top, and clears the selection. */
	turn() {
		this.#chosen = 0;
		for (const list of [this.heads, this.titles]) list.scrollView.scrollToTop();
	}

	show(kind: number, looks: Look[] | undefined) {
		const worn = wornId(kind);
		const chosen = looks?.find(({ id }) => id === (this.#chosen || worn)) ?? looks?.[0];
		const offers = looks?.map((look): Offer => {
			const choose = () => {
				this.#chosen = look.id;
				this.show(kind, looks);
			};
			return { kind, look, isChosen: look === chosen, isWorn: look.id === worn, choose };
		});
		const isTitle = kind === Decoration.title;
		this.titles.node.active = isTitle;
		this.heads.node.active = !isTitle;
		if (isTitle) this.titles.setRows(offers, UserInfoUserTitleItemCom);
		else this.heads.setRows(offers, UserInfoHandItemCom);
		this.mirror.active = !!chosen;
		if (chosen) this.#tryOn(kind, chosen);
	}

	#tryOn(kind: number, { id, name, desc, attrs, isActive }: Look) {
		const isHead = kind < Decoration.figure;
		this.bigHead.node.active = isHead;
		this.bigTitle.node.active = kind === Decoration.title;
		if (isHead) this.bigHead.show(triedOn(kind, id));
		if (kind === Decoration.title) this.bigTitle.show(id);
		this.stand.show(isHead ? 0 : kind === Decoration.figure ? id : Hero.roleBase.body);

		this.lookName.string = name;
		this.intro.string = desc;
		this.gains.string = attrs.map(AttrText.gain).join("  ");
		this.gains.node.active = attrs.length > 0;
		this.noGains.active = attrs.length === 0;
		const isWorn = id === wornId(kind);
		this.apply.enabled = !!isActive && !isWorn;
		this.apply.node.get("label", Label).string = LangManager.getLang(isWorn ? "使用中" : isActive ? "使用" : "未解锁");
		onClick(this.apply.node, () => Msg.CG_ROLE_HEAD_SET(id, kind));
	}
}
