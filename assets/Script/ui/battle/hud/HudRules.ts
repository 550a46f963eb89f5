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

/** Returns the picture of the best bond. */
export const bondIcon = (bonds: Bond[]) => bondQuality(bonds).icon;

/**
 * Returns the milliseconds until the skip button appears. Returns undefined if the rule "level,round,seconds" doesn't
 * allow it yet.
 */
export function skipDelay(rule: string | undefined, level: number, round: number) {
	const [leastLevel, firstRound, seconds] = (rule ?? "").split(",").map((part) => Number.parseInt(part, 10));
	return level >= leastLevel && round >= firstRound && seconds >= 0 ? seconds * 1000 : undefined;
}

/** Returns how far the dragon's skill is charged, from 0 to 1. The dragon strikes in every third round. */
export const dragonCharge = (round: number) => (round % CHARGING_ROUNDS || CHARGING_ROUNDS) / CHARGING_ROUNDS;
