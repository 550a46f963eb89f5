/*
 * Holds the drawings of five academy heroes, keyed by number, as functions that return SVG text
 * built from shared doll shapes. For a figure, art/figures/body.ts joins what `behind`, if
 * present, and `body` return and then adds the face, so later entries cover earlier ones and the
 * face covers both. Those lists use a square of 100 units with y down and the middle at x 50.
 * `held` is measured from a 0, 0 of its own, and body.ts does not draw it.
 */
import { moved, path, times, turned } from "../../svg";
import { beastHead, belly, ears, nose, whiskers } from "../doll/beasts";
import { NAVY, SKY } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { apron, buttons, capelet, collar, ribbon, torso } from "../doll/dress";
import { face, freckles, glasses, head, moustache, neck } from "../doll/face";
import { braid, fringe, mane } from "../doll/hair";
import { brim, dome, goggles } from "../doll/hats";
import { blessing, hand, paw } from "../doll/held";
import { blade, bolt, box, drop, heart, mirrored, oval, puffy, spiky } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	paired,
	raised,
	SKIN,
	STEEL,
	seam,
	shade,
	sparkle,
	TAN,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

const ALARM: Tones = ["#ff9480", "#f04440", "#a01c34"];
const STRAW: Tones = ["#fff4b8", "#f4d070", "#c08c38"];
const HAMSTER: Tones = ["#ffe0a8", "#ffb460", "#d87834"];

/** The academy's heroes with up to three stars. */
export const academyFolk: Dolls = {
	// The firefighter, with a blue light on her helmet.
	203001: {
		// The lamp and its glow come before the dome, so that the dome hides the lamp's foot. The
		// lamp's box starts at y -6, hence a `top` of -7: body.ts goes one unit higher still and
		// starts a head picture at y -8.
		body: () => [
			moulded("M24 20H76Q86 32 88 44Q70 48 50 44T12 44Q14 32 24 20Z", shade(ALARM), 2.4),
			mane("bob", "#785040"),
			torso(
				NAVY,
				"broad",
				line("M14 80H86", "#ffe860", 4.4),
				line("M14 80H86", "#fff", 1.2),
				buttons(50, 70, 2, STEEL),
			),
			collar(SKY),
			head(SKIN, "none", "round"),
			fringe("blunt", "#785040"),
			aura(50, -2, 12, "#70c8ff"),
			moulded(box(44.6, -6, 10.8, 12, 5), SKY, 1.4, gloss("M52 -3V0")),
			dome(ALARM),
			brim(ALARM, 29),
			raised(mirrored("M50 6L57 8Q58 17 50 21"), GOLD, 1.2, path(drop(50, 14, 2.4), NAVY[1])),
		],
		top: -7,
		face: face({ iris: SKY, slant: 0.8, mouth: "laugh" }),
		held: () => [
			moved(
				4,
				0,
				tube("M-27 -8H27", GOLD, 14),
				moulded(mirrored("M0 -42Q17 -42 18 -24L18 26"), ALARM, 4, gloss("M8 -35Q12 -32 12 -27", 2)),
				chip(box(-23, -26, 46, 7, 3), ALARM),
				chip(box(-25, 23, 50, 10, 3), ALARM),
				chip(box(-4, -48, 8, 8, 2), GOLD),
				jewel(0, -3, 8, SKY),
			),
		],
	},
	// The student before an exam.
	203002: {
		// The cap is one group turned by -8 degrees about 50, 10, so its board, cord and tassel
		// tilt together. The glasses are in the `over` of the face and not in this list, because
		// the face is drawn after the body and would cover them here.
		body: () => [
			paired(braid(72, 44, -42, 3, "#3c4478", ALARM)),
			torso(LACE, "slim", path(mirrored("M50 78L60 62L67 62L68 97"), NAVY[1])),
			neck(TAN),
			collar(),
			ribbon(50, 67, 0.75, ALARM),
			head(TAN, "round"),
			fringe("short", "#4c5490"),
			turned(
				-8,
				50,
				10,
				raised("M33 6H67L69 17Q50 11 31 17Z", shade(NAVY), 1.6),
				raised("M50 -5L86 3L50 11L14 3Z", NAVY, 1.8),
				line("M50 2.6L80 5V15", GOLD[1], 1),
				chip(drop(80, 19, 2.2), GOLD),
				ball(50, 2.6, 1.7, GOLD),
			),
			chip(drop(71, 29, 2.2), SKY),
		],
		face: face({ iris: "#a87858", slant: -1.2, mouth: "wavy", over: () => glasses(ALARM[1], 7.8) }),
		// The lead has to fit the cone. The cone narrows from 8 on either side at y -58 to 0 at
		// -82, so at -73 it has 8 * 9 / 24 = 3 on either side, which is where the lead starts.
		held: () => [
			aura(0, -80, 26, "#c090ff"),
			chip(box(-8, 14, 16, 14, 4), "#ff98b8"),
			moulded(box(-8, -58, 16, 76, 1), GOLD, 2, seam("M-3 -58V18M3 -58V18", 1)),
			chip("M-8 -58L0 -82L8 -58Z", BONE),
			path("M-3 -73L0 -83L3 -73Z", NAVY[2]),
			sparkle(-12, -86, 7),
			sparkle(11, -76, 4),
			hand(LACE, TAN, NAVY),
		],
	},
	// The mechanic.
	203003: {
		// The two balls sit on the bend and the end of the arm's tube, at 94, 34 and 82, 12, so
		// they and the claw must move with it. A head picture is made from `body` and the face
		// alone and does not show this arm.
		behind: () => [
			raised(box(66, 52, 22, 32, 5), ALARM, 2.4, line("M66 62H88", STEEL[0], 2)),
			tube("M82 56L94 34L82 12", STEEL, 5),
			ball(94, 34, 4.4, GOLD),
			ball(82, 12, 4, GOLD),
			raised("M80 12Q72 4 77 -8Q79 -14 84 -15L82 -7L87 -5L93 -10Q95 0 86 8Z", STEEL, 2),
		],
		body: () => [
			torso("#ffd860"),
			neck(),
			apron(NAVY, chip(bolt(50, 84, 6), GOLD)),
			head(SKIN, "round", "broad"),
			freckles(),
			line("M61 53L67 50M35 50l4 2", "#60587890", 2),
			fringe("wild", "#ff9040"),
			goggles(15, "#8ff0c0", STEEL),
		],
		top: -8,
		face: face({ iris: "#58b868", eyes: "round", size: 0.94, brows: ["#c05020", 1.4], mouth: "grin" }),
		held: () => [
			moulded(
				"M-6 24V-46C-29 -52 -27 -82 -10 -90V-68H10V-90C27 -82 29 -52 6 -46V24Q0 30 -6 24Z",
				STEEL,
				3,
				line("M0 -36V28", ALARM[1], 14),
			),
			hand("#ffd860", SKIN, NAVY),
		],
	},
	// The teacher whose subject is potatoes.
	202001: {
		// The crown of the hat comes after the brim and hides its middle. With each i, the blades
		// in the hat move 1.6 right and 3.4 up and switch between two angles: i = 2 gives 69.2,
		// 9.2 and 60 degrees, i = 3 gives 70.8, 5.8 and -10.
		body: () => [
			torso(LACE, "broad", line("M24 60V97M34 60V97M66 60V97M76 60V97M14 70H86M14 80H86", "#f0444080", 3)),
			apron(NAVY, chip(oval(50, 82, 5, 4), WOOD), chip(box(43, 82, 14, 9, 2), SKY)),
			head(TAN, "round", "round"),
			paired(chip(puffy(71, 31, 3.4, 4, 5, 2), BONE)),
			moustache(BONE),
			ball(50, 45.4, 2.8, ["#ffd8b8", "#f8a888", "#d87058"]),
			raised(spiky(50, 21, 40, 7, 26, 2), STRAW, 2, seam(oval(50, 20, 33, 5))),
			raised(
				"M31 20Q31 3 50 3T69 20Q50 25 31 20Z",
				STRAW,
				2.4,
				line("M30 18Q50 23 70 18", NAVY[1], 4),
				seam("M35 10Q50 13 65 10"),
			),
			times(5, (i) => chip(blade(66 + i * 1.6, 16 - i * 3.4, 7, 3, i % 2 ? -10 : 60), GOLD)),
		],
		face: face({ iris: WOOD, eyes: "beads", size: 0.72, slant: -1, brows: ["#fff", 3] }),
		held: () => [
			tube("M0 26V-50", WOOD, 5),
			tube("M-15 -84V-62Q-15 -50 0 -50T15 -62V-84M0 -50V-90", STEEL, 4),
			raised(oval(0, -74, 11, 8), "#d8a060", 2, dotted("M-5 -76L6 -71", WOOD[2], 1.6, 5)),
			hand(LACE, TAN, ALARM),
		],
	},
	// The laboratory's hamster.
	201002: {
		body: () => [
			torso(HAMSTER, "plump", belly(LACE)),
			capelet(SKY, "#fff"),
			ears("round", HAMSTER),
			beastHead("cheeky", HAMSTER, path(mirrored("M50 26Q54 42 62 44Q74 42 86 42L86 66"), "#fff8f0")),
			raised("M38 17L36 7Q50 2 64 7L62 17Q50 14 38 17Z", LACE, 1.2, path(heart(50, 10.4, 3), SKY[1])),
			nose(45.4, 1.8, "#ff8aa0"),
			chip(box(47.8, 50, 4.4, 4.4, 1), LACE),
			whiskers("#c89878"),
		],
		face: face({ iris: "#a86038", eyes: "beads", size: 1.1, apart: 12, mouth: "cat", shift: [0, -1] }),
		held: () => [
			moulded(
				mirrored("M0 -58C16 -58 17 -42 11 -33C22 -22 16 -4 0 -4"),
				"#f0c880",
				3,
				dotted("M-5 -50V-10M5 -48V-10", "#c08c48", 2, 7),
				line("M-16 -36L16 -30", "#fff", 7),
			),
			blessing(0, -72, 7),
			paw(HAMSTER, "#ffd0c8"),
		],
	},
};
