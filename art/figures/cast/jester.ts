/*
 * Draws a single figure in two opposed colours, from small helpers for bells, diamonds and a
 * pleated collar. The helpers return strings, which the body stacks from back to front: suit,
 * collar, head, hair and then cap.
 */
import { circle, path, radial, times, turned } from "../../svg";
import { VIOLET } from "../doll/camps";
import type { Doll } from "../doll/Doll";
import { face, head, neck } from "../doll/face";
import { hand } from "../doll/held";
import { heart, star } from "../doll/outlines";
import { GOLD, gloss, LACE, lifted, line, moulded, paired, SKIN, type Tones } from "../doll/vinyl";

const RED: Tones = ["#ff9c9c", "#f0405c", "#a01840"];
const HAIR: Tones = ["#d6fff0", "#6fe0c0", "#2a9a90"];

/**
 * The slit scales with the bell: at y 82 with radius 3 it runs from 82.9 to 84.4.
 */
const jingle = (x: number, y: number, radius: number) =>
	circle(x, y, radius, radial(GOLD, { cx: 0.6, cy: 0.3, r: 0.8 })) +
	line(`M${x} ${y + radius * 0.3}v${radius * 0.5}`, "#8a4a10", 0.7);

const diamond = (x: number, y: number, colour: string) => path(`M${x} ${y - 6}l4 6l-4 6l-4 -6Z`, colour);

const ruff = () =>
	times(9, (i) => {
		// Folds are drawn from both ends inwards, in the order 0, 8, 1, 7, 2, 6, 3, 5, 4. The
		// middle one thus lands on top and the overlaps match on both sides.
		const fold = i % 2 ? 8 - (i >> 1) : i >> 1;
		// Fold 4 stays upright, and the outermost folds turn 76 degrees either way.
		return turned((fold - 4) * 19, 50, 52, moulded("M50 54L44.5 71Q50 80 55.5 71Z", LACE, 1.6));
	});

/** A jester with a tear on one cheek, and with bells on the cap. */
export const jester: Doll = {
	// The halves of the suit meet at x 50, and each carries a diamond in the other's colour. The
	// gold band follows the cap's two horns to cover where they join.
	body: () => [
		moulded("M50 60Q22 62 19 96H50Z", VIOLET, 3, diamond(29, 84, GOLD[1]), diamond(39, 88, RED[1])),
		moulded("M50 60Q78 62 81 96H50Z", RED, 3, diamond(71, 84, GOLD[1]), diamond(61, 88, VIOLET[1])),
		paired(moulded("M50 18H72Q79 36 75 47L79 52Q70 57 62 52Z", HAIR, 2)),
		neck(),
		lifted("#141a4070", ruff()),
		jingle(50, 82, 3),
		head(SKIN, "pointed"),
		path("M39 46Q36 50.5 39 51.4Q42 50.5 39 46Z", "#4fa8ff"),
		path(star(63, 48.5, 3), RED[1]),
		circle(50, 45.5, 2.2, radial(RED, { cx: 0.6, cy: 0.3 })),
		lifted(
			"#7a305060",
			moulded("M28 22H72L72 37Q67 33 65 28Q61 32 56 32L56 28Q51 34 45 33L45 28Q39 32 35 29Q33 35 28 38Z", HAIR, 1.6),
		),
		moulded("M34 22Q34 9 50 8Q66 9 66 22Z", [VIOLET[1], VIOLET[2], VIOLET[2]], 2),
		moulded("M50 22Q46 4 30 3Q12 3 9 24Q17 14 24 17Q29 20 28 27Z", RED, 3),
		moulded("M50 22Q54 4 70 3Q88 3 91 24Q83 14 76 17Q71 20 72 27Z", VIOLET, 3),
		lifted("#141a4070", moulded("M27 23Q50 12 73 23L72.5 28Q50 19 27.5 28Z", GOLD, 1.4), paired(jingle(91, 27, 4))),
	],
	face: face({ iris: GOLD, lashes: "#3a1c48", lid: 1.8, mouth: "smirk" }),
	held: () => [
		line("M0 12Q-3 -14 0 -40", "#fff", 1.6),
		path("M0 -44L-4 -37H4Z", RED[2]),
		moulded(heart(0, -66, 27), RED, 5, gloss("M12 -82Q20 -80 21 -72", 3.4)),
		hand(VIOLET),
	],
};
