import type { HeroSimple } from "../../net/NetData";
import { AlertManege } from "../Tips/AlertManege";

const [RARE_STAR, PURPLE] = [4, 4];

/** A hero, or a piece of equipment or a rune. */
type Thing = Pick<HeroSimple, "star" | "lv"> | { rare: number };

/** Rare, or raised: nobody gives it away by a stray tap. */
export const isPrecious = (thing: Thing) =>
	"rare" in thing ? thing.rare >= PURPLE : thing.star >= RARE_STAR || thing.lv > 1;

/** Runs `then`, which uses these up for good. If some are dear, the question asks first, with their number as "{1}". */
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
