import { Toggle } from "#engine";
import { CombatType } from "../../configs/CombatType";
import type { Script } from "../../core/Script";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import type { CombatFinishData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { guideManage } from "../guide/guideManage";
import { toast } from "../Tips/toast";
import { BattleEndbasePanel } from "./BattleEndbasePanel";
import { BattleEndCom } from "./BattleEndCom";
import { BattleEndData } from "./BattleEndData";
import { isWon, NextStage, outlookOf } from "./ResultRules";

/**
 * The result of a battle of the main line, or of a lost battle in the relic expedition. After a win in the main line,
 * it can start the next battle automatically.
 */
export class BattleEndPanel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleEndPre";
	override view = BattleEndCom;
	protected override lastTime = 10;
	/** Whether this result may still start the next stage. */
	#mayGoOn = false;

	override setdata(finish: CombatFinishData) {
		super.setdata(finish);
		this.#mayGoOn = finish.type === CombatType.mainLine && isWon(finish);
	}

	protected override showData(script: Script) {
		if (this.data.type !== CombatType.mainLine) return;
		BattleEndData.isBattleIngOpen.mainLine = true;
		if (outlookOf(this.data).next === NextStage.none) BattleEndData.isAutoBattle = false;
		this.com.showStage(this.data, BattleEndData.isAutoBattle, script);
	}

	toggleAuto() {
		BattleEndData.isAutoBattle = this.ui.get("togAutoBattle", Toggle).isChecked;
	}

	override close() {
		if (this.isReady && this.#mayGoOn && BattleEndData.isAutoBattle) this.nextZhuxian();
		else super.close();
	}

	/** Starts the next stage. Also called while the panel is closed, for a stage that was won in the background. */
	nextZhuxian() {
		if (!this.#mayGoOn || (this.isOpened && !this.isReady)) return;
		this.#mayGoOn = false;
		Hero.rememberLevel();
		if (outlookOf(this.data).next === NextStage.levelTooLow) {
			toast("等级不足，无法挑战");
			BattleEndData.isBattleIngOpen.mainLine = true;
			return super.close();
		}
		const isWatched = this.hasScene || PanelManager.isOpened("guajiPanel");
		BattleEndData.isBattleIngOpen.mainLine = isWatched;
		this.giveWayToBattle(isWatched);
		Msg.CG_COMBAT_BEGIN("", CombatType.mainLine);
	}

	override onLeave() {
		super.onLeave();
		Hero.rememberLevel();
		PanelManager.close("ItemGridTip");
		const isLevelStep = !!guideManage.step && guideManage.uplvGuide.includes(guideManage.step.id);
		if (guideManage.getBattleGuide || (isLevelStep && !PanelManager.isOpened("guajiPanel"))) guideManage.stepfinish();
	}
}
