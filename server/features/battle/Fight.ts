import type { Pairs } from "../../../catalogue";
import type { Attrs } from "../heroes/attributes";

export interface Fighter {
	id: number;
	/** Only a player's hero has a uuid. */
	uuid?: string;
	/** 1 to 3 are the front column, 7 to 9 the back. */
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
	/** The ids of a lair boss's affixes. */
	affixes?: number[];
	isResonating?: boolean;
}

export interface Team {
	fighters: Fighter[];
	formation: number;
	bonds?: number[];
	dragon?: { level: number; skill: number; skillLevel: number };
	/** All fighters of the team get these attributes: camp auras, and a mode's blessings. */
	attrs?: Pairs;
}

export interface Fight {
	/** The attacker's team, then the defender's. */
	teams: [Team, Team];
	maxRound: number;
	seed: number;
}
