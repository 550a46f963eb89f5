import type { Pairs } from "../../../catalogue";
import type { Attrs } from "../heroes/attributes";

export interface Fighter {
	id: number;
	/** Of a role's hero. */
	uuid?: string;
	/** 1 to 3 are the front column, 7 to 9 the back. */
	cell: number;
	level: number;
	star: number;
	attrs: Attrs;
	/** `[id, level]` of the open ones, its runes' too. */
	skills: Pairs;
	/** The share of its life that it starts with; all unless given. */
	life?: number;
	isBoss?: boolean;
	/** Only the damage that it takes counts. */
	isUndying?: boolean;
	/** Of a lair's boss, by id. */
	affixes?: number[];
	isResonating?: boolean;
}

export interface Team {
	fighters: Fighter[];
	formation: number;
	bonds?: number[];
	dragon?: { level: number; skill: number; skillLevel: number };
	/** For all its fighters: camp auras, and a mode's blessings. */
	attrs?: Pairs;
}

export interface Fight {
	/** The attacker's, then the defender's. */
	teams: [Team, Team];
	maxRound: number;
	seed: number;
}
