// Sellers, such as the shopkeeper. They never fight, so they have only still pictures.
import { ellipse } from "../../svg";
import { beastHead, ears, muzzle, whiskers } from "../doll/beasts";
import type { Doll } from "../doll/Doll";
import { apron, collar, ribbon, scarf, torso } from "../doll/dress";
import { face, freckles, head, neck } from "../doll/face";
import { braid, fringe, mane } from "../doll/hair";
import { hand, paw, staff } from "../doll/held";
import { box, mirrored, oval, star } from "../doll/outlines";
import {
	aura,
	ball,
	chip,
	dotted,
	GOLD,
	gloss,
	LACE,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	seam,
	sparkle,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

const CHESTNUT: Tones = ["#e8a068", "#b8663c", "#743424"];
const TEAL: Tones = ["#8cecd8", "#28b4a8", "#14707c"];
/**
 * Not the `RUST` of `meadowFoes.ts`: this one is more orange and belongs to the pedlar.
 */
const RUST: Tones = ["#ffb070", "#e87434", "#a03c20"];
const CANVAS: Tones = ["#f8e0b0", "#d8ac6c", "#946438"];

/**
 * Keyed by name, while the tables of opponents are keyed by number.
 */
export const stallkeepers: Record<string, Doll> = {
	// The headscarf has red and white stripes, like the awning of the shop.
	shopkeeper: {
		// The knot of the scarf and the loose hair come first to lie behind the head; fringe and
		// scarf come last. The braids are mirrored by hand, at x 72 and 28 with angles -8 and 8,
		// so a change to one needs the opposite change to the other. The white stripes are details
		// of the scarf, and the middle one stays outside `paired` because it lies on x 50.
		body: () => [
			ribbon(73, 11, 1.7, RUBY, 38),
			mane("bob", CHESTNUT),
			torso(LACE),
			neck(),
			apron(TEAL, chip(star(50, 81, 4.6), GOLD)),
			collar(),
			ribbon(50, 67, 0.8, RUBY),
			head(),
			freckles(),
			braid(72, 50, -8, 4, CHESTNUT, GOLD),
			braid(28, 50, 8, 4, CHESTNUT, GOLD),
			fringe("swept", CHESTNUT),
			raised(
				mirrored("M50 0C68 0 79 12 77 29Q70 14 50 13"),
				RUBY,
				2.4,
				line("M50 -1V14", "#fff6f0", 5),
				paired(line("M63 1L59.4 15M75 10L68 19", "#fff6f0", 4.6)),
			),
		],
		face: face({ iris: "#28b4a8", eyes: "lashed", slant: -0.3, brows: [CHESTNUT[2]], mouth: "laugh" }),
		// Disc, rim and star share the centre 0, -32, with sizes 24, 18 and 12. The `undefined`
		// skips the second argument of `hand` so that the third can be given.
		held: () => [
			aura(0, -34, 38, "#ffe27a"),
			raised(oval(0, -32, 24), GOLD, 3, line(oval(0, -32, 18), GOLD[2], 1.6), gloss("M-16 -42Q-11 -50 -3 -52", 2.4)),
			raised(star(0, -32, 12), GOLD, 1.6),
			sparkle(-22, -58, 8),
			hand(LACE, undefined, TEAL),
		],
	},
	// A red panda who carries his goods on his back.
	pedlar: {
		// The pack reaches from x 40 to 93, so it shows on one side of the body. The straps of the
		// roll run from y -9 to 9, 1 unit past either edge of the box.
		behind: () => [
			moulded(box(40, 18, 53, 62, 11), CANVAS, 3.4, seam("M84 22V76", 0.9)),
			raised(box(78, 50, 18, 20, 4), WOOD, 1.8),
			ball(88, 57, 1.8, GOLD),
			put(72, 10, 1, 16, moulded(box(-24, -8, 48, 16, 8), TEAL, 2.4, line("M-12 -9V9M13 -9V9", WOOD[2], 2.4))),
		],
		// The straps of the pack lie over the torso but under scarf and head. The cord of the
		// tassel starts at the top of the hat and ends beside the ball, so these move together.
		body: () => [
			torso("#6a4a78", "plump"),
			paired(tube("M65 60Q68 76 65 96", WOOD, 4.4), chip(box(63.4, 77, 6.4, 5, 1.2), GOLD)),
			ears("pointed", LACE, "#7a3c34"),
			scarf(TEAL),
			beastHead("tufted", RUST, paired(ellipse(73, 50, 9, 8, LACE[1]), ellipse(60, 28.6, 3.6, 2.2, LACE[1]))),
			muzzle(LACE, 10.5),
			whiskers("#fff"),
			raised(
				mirrored("M50 3L57 4L60 16Q55 18.6 50 18.6"),
				RUBY,
				1.8,
				dotted("M41 15Q50 18.6 59 15", GOLD[1], 1.4, 2.6),
			),
			tube("M50 3.6Q59 1 62 9", GOLD, 1),
			ball(62.4, 10.6, 2, GOLD),
		],
		face: face({ iris: "#8a4a24", eyes: "beads", size: 1.15, apart: 12, mouth: "cat", shift: [0, 0.6] }),
		// The lantern spans y -78 to -46. Its two red caps overlap it by 2 units at either end,
		// and the hook stops at y -80, within the upper cap.
		held: () => [
			staff(WOOD, 88),
			tube("M0 -86Q-8 -100 -22 -90V-80", WOOD, 3.4),
			aura(-22, -62, 32, "#ffd060"),
			moulded(oval(-22, -62, 13, 16), GOLD, 2.4, seam(oval(-22, -62, 6, 16), 1)),
			chip(box(-29, -81, 14, 5, 2), RUBY),
			chip(box(-29, -48, 14, 5, 2), RUBY),
			paw("#7a3c34"),
		],
	},
};
