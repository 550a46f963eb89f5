/*
 * Maps numeric ids to human-looking figures, drawn as ordered layers of SVG. Hair that hangs
 * behind goes in before the clothes, then come the head, the fringe and the headgear, because
 * later layers cover earlier ones. The held item is drawn separately around x 0 and ends, except
 * for the judge's shield, with the hand that closes over it. Fans of rays, petals and blades are
 * computed from an index.
 */
import { circle, path, starPath, times, turned } from "../../svg";
import { AZURE, IVORY, SCARLET, SUN } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, cape, featherWing, robe, torso } from "../doll/dress";
import { face, head, neck } from "../doll/face";
import { fringe, lock, mane } from "../doll/hair";
import { blessing, hand, hilt, orb, shield, staff, sword } from "../doll/held";
import { blade, bolt, box, drop, mirrored, oval, puffy, spiky } from "../doll/outlines";
import {
	aura,
	BROWN,
	ball,
	chip,
	dotted,
	flame,
	flower,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	paired,
	put,
	raised,
	SKIN,
	shade,
	TAN,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

/**
 * The order is light, middle, dark. The judge's brows take index 1 alone, so reordering the tones
 * would change them too.
 */
const SILVER: Tones = ["#ffffff", "#e8e8f8", "#a0a0cc"];
const RAVEN: Tones = ["#b880a8", "#70406c", "#3c1c48"];
const BLUSH: Tones = ["#fff0f4", "#ffb0c8", "#e0689c"];

/**
 * The lamp is drawn around 0, 0 and then placed and scaled by put, so the glow, body and rim keep
 * their proportions at each size.
 */
const lantern = (x: number, y: number, size: number) =>
	put(
		x,
		y,
		size,
		0,
		aura(0, 0, 10, "#ffc860"),
		chip("M-3 5Q-7 -6 0 -6T3 5Z", ["#ffb060", "#ffe090", "#fff8d0"]),
		line("M-3 5H3", SCARLET[1], 1),
	);

/** Heroes of the gods' camp that look like people. */
export const gods: Dolls = {
	// A boy with the sun behind his head.
	405003: {
		// Nine rays stand 27 degrees apart, from -108 to 108, which leaves the lower 144 degrees
		// empty behind the body. They start 33 from the centre and the disc has radius 34, so the
		// disc, painted next, covers their bases.
		body: () => [
			aura(50, 30, 46, "#ffd860"),
			times(9, (i) =>
				put(
					50,
					30,
					1,
					(i - 4) * 27,
					chip(i % 2 ? "M-3 -33L0 -42L3 -33Z" : "M-5 -33L0 -48L5 -33Z", i % 2 ? SCARLET : GOLD),
				),
			),
			moulded(oval(50, 30, 34), IVORY, 2, dotted(oval(50, 30, 30.6), SUN[1], 1.6, 4)),
			tube(oval(50, 30, 34), GOLD, 2.4),
			torso(IVORY, "slim", line("M26 96L74 62", SCARLET[1], 9), line("M28 101L78 66", GOLD[1], 1.4)),
			neck(TAN),
			raised("M38 61Q50 72 62 61L68 65Q50 84 32 65Z", GOLD, 1.4, dotted("M36 65Q50 78 64 65", AZURE[1], 2.2, 4)),
			put(74, 78, 1, -16, chip(box(-6, -3.4, 12, 6.8, 1), AZURE), circle(0, 0, 2, GOLD[0])),
			head(TAN, "round", "round"),
			fringe("wild", ["#ffd070", "#ff8030", "#d03c24"]),
			paired(
				raised("M52 13H69Q69 23 61 23T52 13Z", ["#ff9060", "#a83868", "#502050"], 1.2, gloss("M61 15.4L64 19", 1)),
				line("M50 14H52M52 13H69Q69 23 61 23T52 13", "#fff", 1.1),
			),
		],
		top: -14,
		face: face({ iris: SUN, eyes: "plain", size: 1.08, brows: [SUN[2], 1], mouth: "grin", lashes: "#5c2418" }),
		held: () => [
			staff(IVORY, 40),
			chip(spiky(0, -58, 15, 15, 10, 9), SCARLET),
			orb(-58, 14, "#ffc030"),
			hand(IVORY, TAN, GOLD),
		],
	},
	// The judge.
	405004: {
		// The curls rise by 9 while each box is 10 high, so neighbours overlap by 1 and leave no
		// gap. The cords of the scales drop from 86, -2, where the gold arm ends, to a pan centred
		// on the same x.
		body: () => [
			paired(
				times(4, (i) =>
					lock(box(68 + i * 0.8, 58 - i * 9, 14, 10, 5), SILVER, `M${77 + i * 0.8} ${63 - i * 9}a2 2 0 1 1 2 2`),
				),
			),
			armour(IVORY, GOLD, RAVEN),
			paired(chip("M50 66H54L57 80H51Z", LACE)),
			jewel(50, 66, 2.2, AZURE),
			head(BROWN, "none", "firm"),
			fringe("curtain", SILVER),
			raised(mirrored("M50 -4L64 0L67 15Q58 11 50 11"), IVORY, 2, line("M32 13Q50 6 68 13", GOLD[1], 3)),
			paired(
				tube("M50 -4Q66 -10 86 -2", GOLD, 2.2),
				line("M86 -2L79 14M86 -2L93 14", GOLD[0], 0.6),
				raised("M77.6 14H94.4Q92 20 86 20T77.6 14Z", GOLD, 1.2),
			),
			chip(blade(50, -3, 12, 6, 0), GOLD),
			jewel(50, 1, 3, AZURE),
		],
		top: -13,
		face: face({ iris: GOLD, eyes: "almond", slant: 1, brows: [SILVER[1], 1.1], mouth: "calm", lashes: "#38305c" }),
		// The hammer is drawn upright and turned as a whole by -32 degrees. Its handle starts at y
		// -8, inside a head that spans -22 to -5, and the head is painted second to hide the join.
		held: () => [
			shield(
				"tower",
				GOLD,
				IVORY,
				put(
					0,
					0,
					1,
					-32,
					tube("M0 -8V26", WOOD, 5),
					chip(box(-16, -22, 32, 17, 4), WOOD),
					line("M-9 -21V-6M9 -21V-6", GOLD[1], 3),
				),
			),
		],
	},
	// The king of thunder. His crown is a lightning rod.
	405007: {
		behind: () => [
			moulded(puffy(80, 56, 14, 9, 8, 4), ["#e0e4ff", "#a0a8e0", "#6060b0"], 2.4),
			aura(90, 36, 11, "#fff080"),
			chip(bolt(90, 36, 11), GOLD),
		],
		// The long hair goes under the armour, but the beard follows the head so that it covers
		// the chin. The glow precedes the crown and so shines from behind its middle spike.
		body: () => [
			lock(mirrored("M50 8L76 14L88 26L78 30L87 42L77 44L82 58L66 54"), shade(SILVER)),
			armour(GOLD, IVORY, AZURE),
			path(bolt(50, 78, 7), AZURE[2]),
			head(TAN, "none", "firm"),
			lock(
				mirrored("M50 55Q64 55 71 41L72 54L66 56L65 63L59 62L56 69L53 67L50 74"),
				SILVER,
				"M50 59V68M58 57L57 63M42 57L43 63",
			),
			fringe("slick", SILVER),
			aura(50, -12, 8, "#a0e8ff"),
			raised(
				mirrored("M50 -15L54 4L62 -4L63 6L75 -3L70 18Q60 14 50 14"),
				GOLD,
				1.8,
				line("M29 15Q50 8 71 15", GOLD[2], 0.7),
			),
			ball(50, -13, 2.4, AZURE),
			jewel(50, 8, 2.6, AZURE),
			paired(jewel(64, 11, 1.5, SCARLET)),
		],
		top: -15,
		face: face({ iris: AZURE, eyes: "plain", lid: 1.4, slant: 1.8, brows: ["#fff", 2.4], mouth: "smirk" }),
		held: () => [
			aura(0, -58, 44, "#80d8ff"),
			moulded(
				"M-6 -16L-14 -48L-3 -46L-14 -76L-4 -73L2 -104L15 -62L5 -65L16 -34L5 -37L7 -16Z",
				["#fff", "#fff490", "#f0b030"],
				2,
			),
			hilt(AZURE),
			hand(AZURE, TAN, GOLD),
		],
	},
	// The princess of lamps.
	405008: {
		behind: () => [lantern(92, 36, 0.9), lantern(89, 4, 0.6), lantern(9, 8, 0.7), lantern(91, 60, 0.7)],
		// The blade angles are listed from the outside in, so the upright one at 0 is painted last
		// and lies on top.
		body: () => [
			paired(tube("M55 8C56 -12 80 -12 76 4Q74 12 64 14", RAVEN, 6.4)),
			mane("straight", RAVEN),
			robe(IVORY, GOLD, SCARLET, SKIN, paired(chip("M64 60Q66 80 62 97H90V60Z", BLUSH), flower(73, 78, 3.6, LACE))),
			jewel(50, 87, 2.4, AZURE),
			head(SKIN, "none"),
			fringe("curtain", RAVEN),
			path(drop(50, 28, 1.2), SCARLET[1]),
			paired(
				tube("M64 14L83 13", GOLD, 1.3),
				dotted("M82 15V30", GOLD[1], 1.7, 2.6),
				chip(drop(82, 34, 1.9), AZURE),
				flower(70, 16, 4.6, BLUSH),
			),
			times(5, (i) => chip(blade(50, 12, 15, 7, [-68, 68, -34, 34, 0][i]), GOLD)),
			jewel(50, 9, 2.2, AZURE),
		],
		top: -10,
		face: face({ iris: GOLD, lid: 0.9, slant: -0.5, mouth: "smile" }),
		// The petals also run from the outside in, and spread from one root at y -24, the top of
		// the stem. The flame follows them and so stands in front.
		held: () => [
			tube("M0 20V-24", GOLD, 4),
			aura(0, -48, 42, "#ffe090"),
			times(7, (i) => chip(blade(0, -24, 28, 15, [-84, 84, -56, 56, -27, 27, 0][i]), BLUSH)),
			chip(oval(0, -24, 13, 4.4), GOLD),
			flame(0, -44, 20),
			blessing(0, -76, 7),
			hand(BLUSH, SKIN, GOLD),
		],
	},
	// A knight with a red cape.
	405009: {
		behind: () => [cape(SCARLET, GOLD[1])],
		// The wing turns about its root at 71, 24, and the gem next to that point covers the root.
		body: () => [
			lock(
				"M30 24H72Q80 34 96 30Q94 38 87 41L94 44Q86 54 66 56L34 60Q22 52 24 36Z",
				shade(GOLD),
				"M74 36Q82 39 90 35M72 46Q80 48 87 45",
			),
			armour(IVORY, GOLD, AZURE),
			chip(starPath(50, 77, 4, 7, 2.6), GOLD),
			head(SKIN, "none"),
			fringe("swept", ["#fffbd8", "#ffe080", "#e0a030"]),
			paired(turned(-24, 71, 24, featherWing(71, 24, 30, LACE)), jewel(72, 24, 2.4, SCARLET)),
			raised(mirrored("M50 5L55 15Q63 15 71 21L70 25Q58 19 50 25"), GOLD, 1.3),
			jewel(50, 17, 2.2, AZURE),
		],
		face: face({ iris: AZURE, slant: 1.1, brows: [GOLD[2]], mouth: "laugh", lashes: "#54301e" }),
		// Blades of length 24, 21 and 18 fan out from 52 to 92 degrees on either side. The hilt is
		// painted after them, over the place where they meet.
		held: () => [
			aura(0, -60, 40, "#fff0a0"),
			sword(102, 9, ["#fff", "#fff8dc", "#d8b068"]),
			twinned(times(3, (i) => chip(blade(2, -14, 24 - i * 3, 8, 52 + i * 20), LACE))),
			hilt(SCARLET),
			hand(AZURE, IVORY, GOLD),
		],
	},
};
