import { Label } from "#engine";
import { CHAOS_RUNE, REFINED_RUNE, RUNE_PLACES } from "../../configs/sharedNumbers";
import { byKeys } from "../../core/byKeys";
import { LangManager } from "../../manager/LangManager";
import { FuwenData } from "../bag/FuwenData";
import { TipsPanel } from "../component/TipsPanel";
import { toast } from "../Tips/toast";
import { addressOf, ForgeControl, inBag, type PlacedRune, runeKey } from "./ForgeControl";
import { ForgeRuneSelectPanelCom } from "./ForgeRuneSelectPanelCom";
import { PieceCellCom } from "./PieceCellCom";

const mergeable = () =>
	[...FuwenData.pieces.values()].filter(({ id }) => id !== CHAOS_RUNE && id !== REFINED_RUNE).map(inBag);

const byIdAndIndex = byKeys<PlacedRune>(
	({ fuwen }) => fuwen.id,
	(rune) => addressOf(rune)[1],
);

/** Picks one worn rune for refining, or up to five of a kind from the bag for a merge. */
export class ForgeRuneSelectPanel extends TipsPanel {
	override preUrl = "Prefab/ForgePanel/ForgeRuneSelectPanel";
	override view = ForgeRuneSelectPanelCom;
	isRuneRefine = false;
	selectRuneArray: PlacedRune[] = [];
	selectRuneOver?: (runes: PlacedRune[]) => void;

	override onShow() {
		super.onShow();
		const { com, isRuneRefine } = this;
		com.titleLabel.string = LangManager.getLang(isRuneRefine ? "符文精炼选择" : "符文选择");
		com.runeSelectScrollView.node.get("empty/label", Label).string = LangManager.getLang(
			isRuneRefine ? "还没有英雄佩戴混沌符文" : "女巫森林里能找到符文",
		);
		com.tipLabel.active = isRuneRefine;
		com.selectNumberLabel.node.active = !isRuneRefine;
		this.watch((isRuneRefine ? ForgeControl : FuwenData).changed, () => this.#draw());
		com.runeSelectScrollView.scrollTo(0);
	}

	onDetermineBtnClick() {
		this.selectRuneOver?.(this.selectRuneArray);
		this.close();
	}

	#toggle(rune: PlacedRune) {
		const picked = this.selectRuneArray;
		const others = picked.filter((one) => runeKey(one) !== runeKey(rune));
		if (others.length < picked.length) this.selectRuneArray = others;
		else if (picked.length >= (this.isRuneRefine ? 1 : RUNE_PLACES)) toast("已达到最大选择数");
		else if (picked.some(({ fuwen }) => fuwen.id !== rune.fuwen.id)) toast("请选择同类型符文");
		else this.selectRuneArray = [...picked, rune];
		this.#draw();
	}

	#draw() {
		const picked = this.selectRuneArray.map(runeKey);
		const runes = this.isRuneRefine ? ForgeControl.fuwenRefineList : mergeable();
		const rows = runes?.toSorted(byIdAndIndex).map((rune) => ({
			key: runeKey(rune),
			item: rune.fuwen,
			wearer: rune.heroID,
			isOneOfMany: true,
			opensTip: true,
			isPicked: picked.includes(runeKey(rune)),
			pick: () => this.#toggle(rune),
		}));
		this.com.runeSelectScrollView.setRows(rows, PieceCellCom, ({ key }) => key);
		this.com.selectNumberLabel.string = LangManager.getLangArg("（已选择{1}/5）", [picked.length]);
	}
}
