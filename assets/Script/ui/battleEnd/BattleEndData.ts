import { CombatType } from "../../configs/CombatType";
import { store } from "../../core/Store";
import type { CombatFinishData, ItemData, RoleBase } from "../../net/NetData";

/** What an arena's fight has done to both players' scores or ranks. */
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

/** A fight against the ice dragon or the demon lord, beside the day's best. */
export interface BossDamage {
	rank: number;
	hurt: number;
	dayHurt: number;
	/** What earns the next reward; 0 when there is none. */
	nextHurt: number;
}

/** What decides whether a battle's result shows. The result panels and the screens of the modes write it. */
export const BattleEndData = store(() => ({
	/** The main line goes on by itself after a win. */
	isAutoBattle: false,
	/** False lets the next battle of that mode run unseen. */
	isBattleIngOpen: { mainLine: true, tower: true },
	/** A main-line battle has ended during the guide, so its panel has not opened. */
	nowBattleIsover: false,
	/** The replay of the last duel. */
	videoUuid: "",
	/** The fight of the demon tower's run of five; 0 outside a run. */
	currentRound: 0,
	/** The tower's floor to fight next; 0 while none is known. */
	mylv: 0,
	/** The floor of the tower whose fight was started last. */
	curLv: 0,
	/** The champion league's result comes in two halves, the battle's and its own; the later one opens the panel. */
	league: {} as { finish?: CombatFinishData; afterFight?: AfterFight },
	ladder: undefined as AfterFight | undefined,

	setLadder(afterFight?: AfterFight) {
		this.ladder = afterFight;
		this.changed.emit();
	},

	/** A half that never met its other must not show after the next fight. */
	battleBegins(type: number) {
		if (type === CombatType.league) this.league = {};
		if (type === CombatType.ladder) this.ladder = undefined;
	},
}));
