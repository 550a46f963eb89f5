/*
 * Draws a wind-up bear, a nesting doll and a young dragon as SVG, in a table keyed by number. The
 * two puppets share `starWand`, which returns one joined string, so it can be a single entry in a
 * `held` list. One function makes the dragon for a given palette; it is called once for 910001 and
 * once for each entry of `hides`, whose skill ids become further keys of the same table. Those
 * keys must therefore differ from the ones written out, as a spread entry would replace an earlier
 * one.
 */
import { circle, clipped, ellipse, moved, path, times } from "../../svg";
import { beastHead, belly, muzzle } from "../doll/beasts";
import { AZURE, SCARLET, SKY, SUN, VIOLET } from "../doll/camps";
import type { Doll, Dolls } from "../doll/Doll";
import { batWing, ribbon, torso } from "../doll/dress";
import { face, head, stitches } from "../doll/face";
import { fringe } from "../doll/hair";
import { crown, horn } from "../doll/hats";
import { hand, orb, paw, staff } from "../doll/held";
import { blade, mirrored, oval, star } from "../doll/outlines";
import {
	aura,
	BONE,
	chip,
	dotted,
	flower,
	GOLD,
	gloss,
	LACE,
	LEAF,
	leaf,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	SKIN,
	sparkle,
	type Tones,
	tube,
} from "../doll/vinyl";

const PLUSH: Tones = ["#ffe4b8", "#f0b878", "#b87444"];
const LACQUER: Tones = ["#ff90a0", "#f03c60", "#a01440"];
const MIST: Tones = ["#ffffff", "#c4ece8", "#5c98b0"];
/**
 * Used twice, for the dragon 910001 and for skill 31114, so those two look the same.
 */
const SPROUT: Tones = ["#d8ffb0", "#84dc78", "#309868"];

const starWand = (size: number) =>
	staff(LACE, 40, 4) +
	aura(0, -52, size * 2, "#ffe070") +
	moulded(star(0, -52, size), GOLD, 2.4) +
	ribbon(0, -30, 1.2, RUBY);

/** The colours of the guardian dragon in a battle, by the id of its skill. */
const hides: Record<number, Tones> = {
	31111: SCARLET,
	31112: AZURE,
	31113: SUN,
	31114: SPROUT,
	31115: VIOLET,
	31116: MIST,
};

/**
 * The functions returned here keep `hide` and build the drawing from it when they run.
 */
const youngDragon = (hide: Tones): Doll => ({
	behind: () => [paired(put(14, 20, 0.8, 0, batWing("#ffd070", hide[2])))],
	// The broken eggshell follows the torso, so the dragon seems to sit in it. The three spines at
	// the side of the head shrink from 17 to 15 and 13 while they turn from 52 to 80 and 108
	// degrees; they and the horns precede the head, which covers their roots.
	body: () => [
		torso(hide, "plump", belly("#fff8c8")),
		raised(
			"M16 74L25 80L33 72L42 80L51 73L59 81L68 72L76 79L84 73Q85 86 80 97H20Q15 86 16 74Z",
			BONE,
			2.6,
			dotted("M28 87H76", hide[1], 5, 15),
		),
		paired(
			horn("M60 17Q66 10 69 2Q76 12 70 23Z", GOLD, "M64 13L72 16"),
			times(3, (i) => chip(blade(71, 38, 17 - i * 2, 8, 52 + i * 28), "#ffd070")),
		),
		tube("M50 15Q49 8 51 4", LEAF, 1.8),
		leaf(51, 5, 14, 56),
		leaf(51, 5, 11, -62),
		beastHead("round", hide, ellipse(50, 53, 15, 9.6, "#e8ffc8"), dotted("M44 21L50 18L56 21", hide[2], 2.4, 6.6)),
		paired(circle(53, 46.4, 0.8, hide[2])),
	],
	face: face({ iris: GOLD, eyes: "plain", size: 1.2, apart: 12.4, mouth: "cackle" }),
	held: () => [orb(-28, 16, "#80e8c0", sparkle(-2, -27, 8)), paw(hide)],
});

/** The puppets that are used up to raise a hero's stars, and the guardian dragon. */
export const toys: Dolls = {
	900005: {
		// The two loops of the key are ovals joined into one path, so one `line` draws them.
		behind: () => [tube("M74 72L86 62", GOLD, 3), line(oval(83.6, 55.4, 4.2) + oval(91, 63, 4.2), GOLD[1], 2.8)],
		body: () => [
			torso(PLUSH, "plump", belly(BONE), chip(star(50, 82, 7), GOLD)),
			paired(moulded(oval(72, 17, 11.6), PLUSH, 2, chip(oval(72, 17.6, 7), SKY), path(star(73, 16.6, 4), "#fff"))),
			beastHead("round", PLUSH, stitches(50, 13, 15, 90, PLUSH[2])),
			muzzle(BONE),
			ribbon(50, 64, 1.4, SKY),
		],
		face: face({ iris: SKY, eyes: "beads", apart: 13, mouth: "cat" }),
		// The size passed here also sets the glow, which gets twice the value: 34 here and 44 for
		// the nesting doll.
		held: () => [starWand(17), paw(PLUSH, BONE)],
	},
	900009: {
		// Head and fringe are cut to the oval of the face opening, and the gold ring on the same
		// oval then covers the cut edge. Both ovals need the same numbers, as do the belly and its
		// ring.
		body: () => [
			moulded(
				mirrored("M50 1C70 1 79 16 79 34Q79 48 75 56Q88 72 80 97"),
				LACQUER,
				4,
				gloss("M60 6Q68 9 72 16", 1.6),
				dotted(oval(50, 34, 25.6, 27), GOLD[0], 1.8, 5),
			),
			raised(
				oval(50, 86, 20, 17),
				BONE,
				2,
				chip(star(50, 83, 8.6), GOLD),
				paired(leaf(59, 90, 9, 50), flower(62, 77, 3, SKY)),
			),
			tube(oval(50, 86, 20, 17), GOLD, 1.4),
			clipped(path(oval(50, 36, 21, 21.6), "#fff"), head(SKIN, "none", "round"), moved(0, 2, fringe("curtain", GOLD))),
			tube(oval(50, 36, 21, 21.6), GOLD, 1.8),
			paired(circle(63, 48, 3, "#ff7090a0")),
			ribbon(50, 62, 1.2, GOLD),
			put(50, 5, 0.9, 0, crown(SKY)),
		],
		top: -9,
		face: face({ iris: SKY, mouth: "smile" }),
		held: () => [starWand(22), hand(LACQUER, SKIN, GOLD)],
	},
	910001: youngDragon(SPROUT),
	...Object.fromEntries(Object.entries(hides).map(([skill, hide]) => [skill, youngDragon(hide)])),
};
