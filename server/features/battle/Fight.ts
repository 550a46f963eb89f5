import type { Pairs } from "../../../catalogue";
import type { Attrs } from "../heroes/attributes";

export interface Fighter {
	id: number;
	/** Only for a player's hero. */
	uuid?: string;
	/** 1 to 3 are the front column, 7 to 9 the back. */
	cell: number;
	level: number;
	star: number;
	attrs: Attrs;
	/** `[id, level]` of its unlocked skills and of its runes' skills. */
	skills: Pairs;
	/** The share of its life that it starts with, 1 by default. */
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
	/** The attacker's, then the defender's. */
	teams: [Team, Team];
	maxRound: number;
	seed: number;
}
