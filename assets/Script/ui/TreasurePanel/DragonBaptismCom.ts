/*
 * Draws the baptism page from `DragonData.answers.baptism` and sends the requests to roll and to
 * save attributes. A change of `DragonData` or of the selected part leads to `#draw`, which
 * redraws the ring of parts, moves the arrows to the selected one and hands its attributes to the
 * roll component. The selection is kept locally and isn't sent until the player rolls or saves.
 */
import { Label, Node, Sprite, Toggle, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { Attr, MoshouXilianCao } from "../../net/NetData";
import { AttrText } from "../../utils/AttrText";
import { HeroStarsCom } from "../HeroPanel/HeroStarsCom";
import { RollCom } from "../roll/RollCom";
import { attrLines } from "../roll/RollRules";
import { toast } from "../Tips/toast";
import { AttrListCom } from "./AttrListCom";
import { DragonData } from "./DragonData";
import { BaptismAct, BaptismPay } from "./TreasureDefine";

/** In pixels: how far the disc of a part is above the middle of the part. */
const DISC_RISE = 18;

const worded = (attrs: readonly Attr[]) => attrs.map(AttrText.gain).join(" ");

/** Six parts around the dragon. The player can roll new attributes for the selected one. */
export class DragonBaptismCom extends View({
	leftNode: [Node],
	imgArrows: Node,
	partName: Label,
	stars: HeroStarsCom,
	withDiamonds: Toggle,
	roll: RollCom,
	subjoinAttrNode: AttrListCom,
}) {
	/**
	 * The number of the part that the player has selected, from 1. Until he selects one, the server's choice is shown.
	 */
	#picked?: number;

	/**
	 * Redraws because `#drawRoll` reads the toggle: the price and the roll request must use the
	 * same way of paying.
	 */
	readonly onPayment = () => this.#draw();

	override onEnable() {
		this.#picked = undefined;
		this.withDiamonds.isChecked = false;
		this.watch(DragonData.changed, () => this.#draw());
	}

	#draw() {
		const { baptism } = DragonData.answers;
		// Matches the server's `index`, not the position in the list. Without a match nothing is
		// redrawn.
		const part = baptism?.parts.find(({ index }) => index === (this.#picked ?? baptism.current));
		if (!baptism || !part) return;
		// A node without a record is drawn as locked: with four records, the fifth and sixth nodes
		// get undefined.
		for (const [i, node] of this.leftNode.entries()) this.#drawPart(node, i + 1, baptism.parts.at(i));
		// The arrows need the position in the list here, since `leftNode` is drawn in that order.
		const { x, y } = this.leftNode[baptism.parts.indexOf(part)];
		Tween.clearAll(this.imgArrows);
		Tween.to(this.imgArrows, { x, y: y + DISC_RISE }, 160, "quadOut");
		this.partName.string = part.name;
		this.stars.node.active = part.lv > 0;
		if (part.lv > 0) this.stars.show(part.lv);
		this.#drawRoll(part);
		this.subjoinAttrNode.show(baptism.attrs);
	}

	/**
	 * Without `nextAttr` there is no rolled result to compare, so `rolled` is undefined. Saving is
	 * sent with `BaptismPay.none`, whatever the toggle says.
	 */
	#drawRoll({ index, attrs, nextAttr, item, needZuanshi }: MoshouXilianCao) {
		const way = this.withDiamonds.isChecked ? BaptismPay.diamonds : BaptismPay.item;
		this.roll.show({
			page: "GC_MOSHOU_XILIAN_QUERY",
			now: attrLines(attrs),
			rolled: nextAttr.length > 0 ? attrLines(nextAttr, attrs) : undefined,
			price: [way === BaptismPay.item ? item : { id: ItemId.diamonds, cnt: needZuanshi }],
			roll: () => Msg.CG_MOSHOU_XILIAN_OP(BaptismAct.roll, index, way),
			save: () => Msg.CG_MOSHOU_XILIAN_OP(BaptismAct.save, index, BaptismPay.none),
		});
	}

	#drawPart(node: Node, index: number, part?: MoshouXilianCao) {
		node.get("disc", Sprite).path = `image/com/TreasurePanel/part${index}`;
		node.get("disc").setGreyThroughout(!part);
		node.get("imgLock").active = !part;
		node.get("txtAttrName", Label).string = part?.name ?? LangManager.getLang("未解锁");
		node.get("txtAttrLv", Label).string = part?.lv ? `Lv.${part.lv}` : "";
		node.get("txtAttrValue", Label).string = worded(part?.attrs ?? []);
		onClick(node, () => {
			// A locked part shows the hint and leaves the selection as it was.
			if (!part) return toast("请先提升守护之龙等级");
			this.#picked = part.index;
			this.#draw();
		});
	}
}
