import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { RelicData } from "./RelicData";
import { SlabWindow } from "./SlabWindow";

export class yjTreasureBoxPanel extends SlabWindow {
	override preUrl = "Prefab/yjTreasure/yjTreasureBoxPre";
	override view = View({ contents: ItemRowCom });

	protected draw() {
		this.com.contents.show(RelicData.box ?? []);
	}

	openBox() {
		Msg.CG_YJTREASURE_BOXREWARD_OPEN(this.slab);
	}
}

/** A soul that asks a question. Every answer brings a gift. */
export class yjTreasureDationePane extends SlabWindow {
	override preUrl = "Prefab/yjTreasure/yjTreasureDationePre";
	override view = View({ words: Label, answers: Node, thanks: Node, gift: ItemRowCom });

	override onfrist() {
		onClick(this.ui.get("btnTake"), () => this.close());
	}

	protected draw() {
		const { com } = this;
		const { words = "……", answers, gift } = RelicData.soul ?? {};
		if (gift && !com.thanks.active) MySoundManager.playUISound("get");
		com.words.string = words;
		com.answers.active = !!answers;
		com.thanks.active = !!gift;
		com.gift.show(gift ?? []);
		for (const [at, button] of com.answers.children.entries()) {
			button.get("label", Label).string = answers?.[at] ?? "";
			onClick(button, () => Msg.CG_YJTREASURE_SOUL_SELECT(this.slab, at + 1));
		}
	}
}
