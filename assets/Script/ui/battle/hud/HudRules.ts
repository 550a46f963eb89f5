import { bondQuality } from "../../formation/BondRules";

export const CHARGING_ROUNDS = 3;

export interface Bond {
	name: string;
	desc: string;
	quality: number;
}

/** Parses entries like "name,text,quality" that are separated by "|". */
export function bondsOf(text: string): Bond[] {
	return text
		.split("|")
		.filter(Boolean)
		.map((entry) => entry.split(","))
		.map(([name, ...rest]) => ({ name, desc: rest.slice(0, -1).join(","), quality: Number(rest.at(-1)) || 0 }));
}

/** Returns the path of the icon for the quality of the best bond, or for having no bond. */
export const bondIcon = (bonds: Bond[]) => bondQuality(bonds).icon;

/**
 * `rule` is "level,round,seconds": the player's level and the round from which a battle can be skipped, and the delay
 * of the skip button. Returns that delay in milliseconds, or undefined if the battle can't be skipped.
 */
export function skipDelay(rule: string | undefined, level: number, round: number) {
	const [leastLevel, firstRound, seconds] = (rule ?? "").split(",").map((part) => Number.parseInt(part, 10));
	return level >= leastLevel && round >= firstRound && seconds >= 0 ? seconds * 1000 : undefined;
}

/**
 * Returns how far the guard dragon's skill is charged in this round: 1/3, 2/3 or 1. The dragon uses it in every third
 * round.
 */
export const dragonCharge = (round: number) => (round % CHARGING_ROUNDS || CHARGING_ROUNDS) / CHARGING_ROUNDS;
