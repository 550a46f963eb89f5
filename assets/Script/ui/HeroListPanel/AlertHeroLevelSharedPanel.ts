import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { ItemData } from "../../net/NetData";
import { PriceCom } from "../bag/PriceCom";
import { CONFIRMED, spend } from "../bag/spend";
import { TipsPanel } from "../component/TipsPanel";
import { FigurineCom } from "./FigurineCom";
import { ResonanceData } from "./ResonanceData";

/** What the player can confirm in this window. Each key is also the name of the node with the action's picture. */
const actions = {
	open: { title: "开启共鸣位", question: "开启后可以再放入一名英雄", send: Msg.CG_XINGYAOMEN_GONGMING_OPEN_DO },
	wake: { title: "结束冷却", question: "结束冷却后可以立即放入英雄", send: Msg.CG_XINGYAOMEN_GONGMING_CDCLEAN },
	takeOut: {
		title: "取出英雄",
		question: "英雄将恢复为{1}级，共鸣位冷却24小时后才能再用",
		send: Msg.CG_XINGYAOMEN_GONGMING_PUTOFF,
	},
};

/** Asks the player to confirm before a resonance slot is unlocked, emptied or freed from its cooldown. */
export class AlertHeroLevelSharedPanel extends TipsPanel {
	override preUrl = "Prefab/HeroListPanel/AlertHeroLevelSharedPre";
	override view = View({
		title: Label,
		question: Label,
		pictures: [Node],
		takeOut: FigurineCom,
		price: PriceCom,
		btnConfirm: Node,
	});

	/** The number of the resonance slot, from 1. */
	index = 1;
	price = new ItemData();

	override onShow() {
		super.onShow();
		const { com, index } = this;
		const slot = ResonanceData.slots.at(index - 1);
		const action = !slot ? "open" : slot.hero ? "takeOut" : "wake";
		const { title, question, send } = actions[action];
		const prices = slot?.hero ? [] : [this.price];
		com.title.string = LangManager.getLang(title);
		com.question.string = LangManager.getLangArg(question, [slot?.oldLV ?? 0]);
		for (const picture of com.pictures) picture.active = picture.name === action;
		if (slot?.hero) com.takeOut.show(slot.hero);
		com.price.node.active = prices.length > 0;
		com.price.price = prices.at(0);
		onClick(com.btnConfirm, () => {
			this.close();
			spend(prices, () => send(index), CONFIRMED);
		});
	}
}
