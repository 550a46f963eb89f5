import type { HeroSimple } from "../../net/NetData";
import { AlertManege } from "../Tips/AlertManege";

const [RARE_STAR, PURPLE] = [4, 4];

/** A hero, or a piece of equipment or a rune. */
type Thing = Pick<HeroSimple, "star" | "lv"> | { rare: number };

/** Whether the thing is rare or has been improved, so that giving it away needs a confirmation. */
export const isPrecious = (thing: Thing) =>
	"rare" in thing ? thing.rare >= PURPLE : thing.star >= RARE_STAR || thing.lv > 1;

/**
 * Runs `then`, which uses up the given things. If some of them are precious, the player must confirm `question` first,
 * in which "{1}" is the number of precious things.
 */
export function partWith<Given extends Thing>(
	things: readonly Given[],
	question: string,
	then: () => void,
	isDear: (thing: Given) => boolean = isPrecious,
) {
	const dear = things.filter(isDear).length;
	if (dear > 0) AlertManege.confirm(question, [dear], then);
	else then();
}
