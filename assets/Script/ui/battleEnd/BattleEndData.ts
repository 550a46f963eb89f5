import { CombatType } from "../../configs/CombatType";
import { store } from "../../core/Store";
import type { CombatFinishData, ItemData, RoleBase } from "../../net/NetData";

/** How a fight in an arena has changed the scores or ranks of both players. */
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

/** The damage in a fight against the ice dragon or the demon lord, and the best of the day. */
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
	/** Whether a main-line battle has ended during the guide, so that its result panel has not opened. */
	nowBattleIsover: false,
	/** The uuid of the last duel's replay. */
	videoUuid: "",
	/** The number of the fight in the demon tower's run of five, or 0 outside a run. */
	currentRound: 0,
	/** The next floor of the tower, or 0 if it is unknown. */
	mylv: 0,
	/** The floor of the tower whose fight was started last. */
	curLv: 0,
	/**
	 * The champion league's result arrives in two messages: the battle's and its own. The later one opens the panel.
	 */
	league: {} as { finish?: CombatFinishData; afterFight?: AfterFight },
	ladder: undefined as AfterFight | undefined,

	setLadder(afterFight?: AfterFight) {
		this.ladder = afterFight;
		this.changed.emit();
	},

	/** Drops incomplete results, so that they aren't shown after the next fight. */
	battleBegins(type: number) {
		if (type === CombatType.league) this.league = {};
		if (type === CombatType.ladder) this.ladder = undefined;
	},
}));
