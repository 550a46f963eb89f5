import { bondQuality } from "../../formation/BondRules";

export const CHARGING_ROUNDS = 3;

export interface Bond {
	name: string;
	desc: string;
	quality: number;
}

/** Reads "name,text,quality", joined by "|". */
export function bondsOf(text: string): Bond[] {
	return text
		.split("|")
		.filter(Boolean)
		.map((entry) => entry.split(","))
		.map(([name, ...rest]) => ({ name, desc: rest.slice(0, -1).join(","), quality: Number(rest.at(-1)) || 0 }));
}

/** The picture of the best among them. */
export const bondIcon = (bonds: Bond[]) => bondQuality(bonds).icon;

/** Milliseconds until the skip button comes, if the rule "level,round,seconds" offers it now. */
export function skipDelay(rule: string | undefined, level: number, round: number) {
	const [leastLevel, firstRound, seconds] = (rule ?? "").split(",").map((part) => Number.parseInt(part, 10));
	return level >= leastLevel && round >= firstRound && seconds >= 0 ? seconds * 1000 : undefined;
}

/** The dragon strikes in every third round. */
export const dragonCharge = (round: number) => (round % CHARGING_ROUNDS || CHARGING_ROUNDS) / CHARGING_ROUNDS;
