import { assign, Label } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { HelpManeger } from "../../manager/HelpManeger";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { NumberText } from "../../utils/NumberText";
import { BagData } from "../bag/BagData";
import { ItemDefine } from "../bag/ItemDefine";
import { TipsPanel } from "../component/TipsPanel";
import { GridLogic } from "../grid/GridLogic";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { addressOf, ForgeControl, forgeAttempted } from "./ForgeControl";
import { ForgeRuneRefinePanelCom } from "./ForgeRuneRefinePanelCom";

const MATERIALS = [ItemId.runeSpirit, ItemId.refiningStone];

const isLacking = (id: number) => BagData.getCountByID(id) < ForgeControl.refineNeeds[id];
const stagesDone = () => ForgeControl.refining?.fuwen.fuwen[0].refine ?? 0;

const counterText = (id: number) =>
	LangManager.getLangArg("<color={1}>{2}</c><color=#5b5967>/{3}</color>", [
		isLacking(id) ? "#C54255" : "#00ff2e",
		NumberText.numberFix(BagData.getCountByID(id)),
		ForgeControl.refineNeeds[id],
	]);

/** Refines a worn chaos rune in three stages. */
export class ForgeRuneRefinePanel extends TipsPanel {
	override preUrl = "Prefab/ForgePanel/ForgeRuneRefinePre";
	override view = ForgeRuneRefinePanelCom;

	override onShow() {
		super.onShow();
		ForgeControl.selectRune();
		Msg.CG_FUWEN_REFINE_LIST_QUERY();
		for (const { changed } of [ForgeControl, BagData]) this.watch(changed, this.#draw);
		this.own(
			forgeAttempted.watch(() => {
				this.com.sparks.play("animation");
				MySoundManager.playUISound("ZbUp");
			}),
		);
	}

	onSelectRuneBtnClick() {
		PanelManager.show("ForgeRuneSelectPanel", {
			isRuneRefine: true,
			selectRuneArray: ForgeControl.refining ? [ForgeControl.refining] : [],
			selectRuneOver: ([rune]) => ForgeControl.selectRune(rune),
		});
	}

	onRefineBtnClick() {
		const rune = ForgeControl.refining;
		if (!rune) return toast("请选择符文");
		if (MATERIALS.some(isLacking)) return toast("材料不足");
		const send = () => Msg.CG_FUWEN_REFINE_DO(...addressOf(rune));
		if (stagesDone() > 0) return send();
		AlertManege.confirm(
			"<color=#00ff00>精炼过程中未保存的符文技能将消失（重铸），且精炼过程中不能在进行重铸，知道精炼所有阶段完成后才可继续重铸</c>",
			[],
			send,
		);
	}

	onPreviewFuwenBtnClick() {
		if (ForgeControl.previewData) PanelManager.openfuWenGridTip(GridLogic.create(ForgeControl.previewData), []);
	}

	onSkillPreviewBtnClick() {
		PanelManager.show("ForgeWarspiritPanel");
	}

	onHelpBtnClick() {
		HelpManeger.showHelp(ItemDefine.HELP_MISC_37, this.com.helpBtn.toStage(this.com.helpBtn.middle));
	}

	readonly #draw = () => {
		const { com } = this;
		const { refining, refineStages } = ForgeControl;
		com.oldRuneNode.show(refining ? [refining.fuwen] : []);
		com.oldRuneNode.node.active = this.ui.get("btnChange").active = !!refining;
		com.selectRuneBtn.active = !refining;
		[com.fuwenZhiLingRichtext.string, com.fuwenJingLianShiRichtext.string] = MATERIALS.map(counterText);
		for (const [i, mark] of com.lv.entries()) {
			const isLit = i < stagesDone();
			mark.get("checkmark").active = isLit;
			assign(mark.get("star"), { grey: !isLit, opacity: isLit ? 255 : 150 });
			if (refineStages[i]) mark.get("label", Label).string = refineStages[i];
		}
	};
}
