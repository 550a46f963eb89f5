import { combat } from "../../../catalogue";
import type { Doll } from "../doll/Doll";
import { torso } from "../doll/dress";
import { face, head } from "../doll/face";
import { hand, staff } from "../doll/held";
import { BONE, seam, WOOD } from "../doll/vinyl";

/** A plain doll in its camp's colour, for a row of the catalogue that has no doll of its own yet. */
export function plainDoll(camp: number): Doll {
	const { colour } = combat.camps.find(({ id }) => id === camp) ?? combat.camps[0];
	return {
		body: () => [torso(colour), head(BONE, "none", "round"), seam("M50 12V24")],
		face: face({ iris: colour, eyes: "beads", mouth: "calm" }),
		held: () => [staff(WOOD, 50), hand(colour, BONE, colour)],
	};
}
