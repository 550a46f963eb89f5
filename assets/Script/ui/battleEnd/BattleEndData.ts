import { CombatType } from "../../configs/CombatType";
import { store } from "../../core/Store";
import type { CombatFinishData, ItemData, RoleBase } from "../../net/NetData";

/**
 * The scores or ranks of both players after a fight in the champion league or the ladder, and how the fight has changed
 * them.
 */
export interface AfterFight {
	result: number;
	atkRole: RoleBase;
	atkPoint: number;
	atkPointChange: number;
	defRole: RoleBase;
	defPoint: number;
	defPointChange: number;
	items: ItemData[];
	double: boolean;
}

/**
 * The damage in a fight against the ice dragon or the demon lord, the player's best damage of the day, and its rank.
 */
export interface BossDamage {
	rank: number;
	hurt: number;
	dayHurt: number;
	/** The damage that earns the next reward, or 0 if there is none. */
	nextHurt: number;
}

/** Data that the result panels need besides the battle's result, and settings for the next battles. */
export const BattleEndData = store(() => ({
	/** Whether the next stage of the main line starts automatically after a win. */
	isAutoBattle: false,
	/** If false, the next battle of that mode runs in the background. */
	isBattleIngOpen: { mainLine: true, tower: true },
	/** Whether a result of the main line wasn't shown because of the guide (`guideManage.getBattleGuide`). */
	nowBattleIsover: false,
	/** The uuid of the last duel's replay. */
	videoUuid: "",
	/** In the demon tower: the number of the current fight in a run of five, from 1 to 5. 0 outside of a run. */
	currentRound: 0,
	/** The next floor of the demon tower. 0 if there is none, or if the server hasn't sent it yet. */
	mylv: 0,
	/** The floor of the demon tower whose fight was started last. */
	curLv: 0,
	/**
	 * The two messages with the result of a fight in the champion league. The result panel can open when both have
	 * arrived.
	 */
	league: {} as { finish?: CombatFinishData; afterFight?: AfterFight },
	ladder: undefined as AfterFight | undefined,

	setLadder(afterFight?: AfterFight) {
		this.ladder = afterFight;
		this.changed.emit();
	},

	/**
	 * Called when a battle begins. In the champion league and the ladder, deletes the data of the last result, so that
	 * it isn't shown after the new fight.
	 */
	battleBegins(type: number) {
		if (type === CombatType.league) this.league = {};
		if (type === CombatType.ladder) this.ladder = undefined;
	},
}));
