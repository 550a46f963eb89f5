import { assign } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { Msg } from "../../net/Msg";
import { BattleEndbasePanel } from "./BattleEndbasePanel";
import { BattleEndCom } from "./BattleEndCom";
import { BattleEndData } from "./BattleEndData";
import { isWon, runGoesOn } from "./ResultRules";

const [STAY, BETWEEN_FLOORS] = [10, 3];

/** The result of a floor of the demon tower. In a run of five fights, it also starts the next one. */
export class BattleWinType6Panel extends BattleEndbasePanel {
	override preUrl = "Prefab/Battle/BattleEndPre";
	override view = BattleEndCom;
	/** Whether this result may still start the next floor. */
	canGoBattle = false;
	#isContinuousCombat = false;

	protected override showData() {
		const { mylv, isBattleIngOpen } = BattleEndData;
		this.canGoBattle = true;
		this.#isContinuousCombat = mylv > 0 && runGoesOn(this.data);
		this.lastTime = this.#isContinuousCombat ? BETWEEN_FLOORS : STAY;
		isBattleIngOpen.tower = this.hasScene;
		if (!isWon(this.data)) BattleEndData.currentRound = 0;
		this.com.showFloor(this.data, this.#isContinuousCombat ? "inRun" : mylv > 0 ? "single" : "none");
	}

	protected override onTimeUp() {
		if (this.#isContinuousCombat) this.gotoBattle();
		else this.confirm();
	}

	/** Starts the next floor. Also called while the panel is closed, in a run that the player doesn't watch. */
	gotoBattle() {
		const { mylv, curLv, isBattleIngOpen } = BattleEndData;
		if (!this.canGoBattle || !mylv || (this.isOpened && !this.isReady)) return;
		this.canGoBattle = false;
		const floor = mylv === curLv ? mylv + 1 : mylv;
		this.giveWayToBattle(isBattleIngOpen.tower);
		assign(BattleEndData, { curLv: floor, mylv: floor + 1 });
		Msg.CG_COMBAT_BEGIN(`${floor}|${++BattleEndData.currentRound}`, CombatType.tower);
	}

	override onLeave() {
		super.onLeave();
		if (!this.canGoBattle) return;
		BattleEndData.currentRound = 0;
		BattleEndData.isBattleIngOpen.tower = true;
	}
}
