import type { Pairs } from "../../../catalogue";
import type { Attrs } from "../heroes/attributes";

export interface Fighter {
	id: number;
	/** The uuid of a player's hero. Opponents from `foeOf` have none. */
	uuid?: string;
	/**
	 * 1 to 3 are the front column, 4 to 6 the middle one and 7 to 9 the back one. 10 is for the reinforcement, which
	 * replaces a fighter that has died.
	 */
	cell: number;
	level: number;
	star: number;
	attrs: Attrs;
	/** `[id, level]` of the fighter's unlocked skills and of his runes' skills. */
	skills: Pairs;
	/** The share of life with which the fighter starts, 1 by default. */
	life?: number;
	isBoss?: boolean;
	/** The fighter can't die: only the damage that it takes counts. */
	isUndying?: boolean;
	/** The ids of the boss's special abilities in `affixes.ts`. */
	affixes?: number[];
	isResonating?: boolean;
}

export interface Team {
	fighters: Fighter[];
	formation: number;
	bonds?: number[];
	dragon?: { level: number; skill: number; skillLevel: number };
	/** Attributes that all fighters of the team get in addition, for example if its heroes belong to the same camp. */
	attrs?: Pairs;
}

export interface Fight {
	/** The attacker's team, then the defender's. */
	teams: [Team, Team];
	maxRound: number;
	seed: number;
}
