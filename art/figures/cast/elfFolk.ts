/*
 * Draws five figures, keyed by number, as lists of SVG fragments layered by their order. The deer
 * and the bee take their heads from beastHead; the frog, the hedgehog and the snail write out
 * their own outlines, so the cheeks and the face settings of those three are matched to the
 * outlines by hand.
 */
import { circle, ellipse, moved, path, stroke, times } from "../../svg";
import { beastHead, belly, ears, feeler, nose } from "../doll/beasts";
import { FOREST } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { glassWing, robe, scarf, torso } from "../doll/dress";
import { cheeks, face } from "../doll/face";
import { paw, shield } from "../doll/held";
import { blade, box, drop, heart, mirrored, oval, puffy, spiky } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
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
	STEEL,
	seam,
	shade,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

/**
 * The names tell just the main use: FAWN also colours the snail's shell and QUILL the guard of the
 * bee's weapon, so changing a triple reaches further than one animal.
 */
const FAWN: Tones = ["#ffd8a0", "#e8a460", "#b06434"];
const FROG: Tones = ["#d0ff98", "#84d858", "#349050"];
const QUILL: Tones = ["#c89870", "#8c5c44", "#50302c"];
const SNAIL: Tones = ["#f8ffd0", "#d8ec98", "#8cb060"];
const BEE: Tones = ["#fff4a0", "#ffd038", "#e08c18"];
const STRIPE = "#5c3c38";

/** Heroes of the elves' camp that have one of the two lowest rarities. */
export const elfFolk: Dolls = {
	// The deer, with an umbrella on its antlers.
	303001: {
		// The antlers are painted before the ears and the head so that their roots end up behind
		// them. The umbrella stays outside paired because it hangs from one antler: its loop
		// starts at 84, -3, close to the tip at 87, -11.
		body: () => [
			torso(FAWN, "slim", belly(BONE), dotted("M70 72L76 82M30 72L24 82", "#fff", 2.4, 5)),
			scarf(FOREST),
			paired(tube("M60 17Q64 4 78 0Q86 -3 87 -11M66 7Q62 0 64 -9M76 1Q73 -5 76 -13", BONE, 3.6), leaf(66, 7, 8, 100)),
			line("M84 -3Q88 -6 89 -1V6", WOOD[2], 1),
			moulded(
				"M89 -1Q97 2 98 11Q95 9 92 11Q89 9 86 11Q83 9 80 11Q81 2 89 -1Z",
				RUBY,
				1,
				seam("M89 -1L86 11M89 -1L92 11"),
			),
			line("M89 10V18Q89 21 86 19", WOOD[0], 1),
			ears("sideways", FAWN),
			beastHead(
				"egg",
				FAWN,
				ellipse(50, 54, 13, 10, "#fff4e0"),
				dotted("M44 21L50 17L56 21M50 25H51", "#fff4e0", 2.6, 7),
			),
			nose(47, 2.8),
		],
		top: -14,
		face: face({ iris: "#b87038", size: 1.08, apart: 12, slant: -0.3, mouth: "calm" }),
		// The hearts turn about 0, -4 by 45, 135, 225 and 315 degrees, set 10 out from that point,
		// which makes a four-leaved clover.
		held: () => [
			shield(
				"heater",
				shade(WOOD),
				WOOD,
				seam("M-14 -40V36M0 -40V36M14 -40V36", 1.2),
				times(4, (i) => put(0, -4, 1, 45 + i * 90, chip(heart(0, -10, 9), LEAF))),
			),
		],
	},
	// The frog.
	303002: {
		// The eye bumps go under the head, then plain discs in the same places cover the head's
		// edge, so that bumps and head look like one piece. The bumps sit at x 65, which is 50
		// plus the apart value of 15, and the shift of -11 lifts the eyes onto them. The mouth is
		// drawn here, as the face call names none.
		body: () => [
			robe(LACE, FOREST, FOREST, BONE),
			ellipse(50, 28, 10, 9, FROG[1]),
			paired(moulded(oval(65, 27, 11.6), FROG, 2.4)),
			raised(mirrored("M50 26C70 26 82 35 82 46C82 57 66 62 50 62"), FROG, 3, ellipse(50, 62, 26, 11, "#f8ffd8")),
			paired(circle(65, 27, 9.4, FROG[1]), circle(65, 28, 7.4, "#f8ffe0"), circle(52.4, 40, 0.7, FROG[2])),
			cheeks(46, "#ff6f94", 72),
			line("M36 46Q50 55 64 46", "#286040", 1.1),
			raised("M50 17L44 10Q28 10 30 14Q34 20 50 20Q68 19 70 13Q68 8 50 9Z", FOREST, 1.4),
			times(5, (i) => chip(blade(52, 13, 13, 7, [-70, 70, -35, 35, 0][i]), "#ffb0d0")),
		],
		face: face({ iris: GOLD, eyes: "beads", size: 1.3, apart: 15, shift: [0, -11] }),
		held: () => [
			tube("M0 22V-44", LEAF, 5),
			seam("M-2 -14H2M-2 -30H2", 1.2),
			aura(0, -62, 28, "#68c8ff"),
			moulded(drop(0, -54, 11), ["#e0f8ff", "#68c0ff", "#2c68c8"], 2.4, gloss("M4 -60Q7 -56 5 -51", 2)),
			ball(-16, -76, 3.4, "#90d8ff"),
			paw(LACE, FROG),
		],
	},
	// The hedgehog.
	303003: {
		// Two rings of spines, the larger and darker one first, lie behind the torso and the face.
		// The face outline comes after the ears so that it overlaps their inner parts.
		body: () => [
			moulded(spiky(50, 42, 32, 30, 17, 11), shade(QUILL), 2.6),
			raised(spiky(50, 40, 26, 25, 14, 9), QUILL, 2.4),
			torso(BONE, "plump", paired(chip("M56 56H86V97H60Z", FOREST))),
			paired(chip(oval(71, 26, 5), "#ffd0b8")),
			raised(mirrored("M50 28Q56 18 65 22C74 28 78 44 72 53Q64 61 50 61"), ["#fff8e8", "#ffe8c8", "#e0b088"], 2.6),
			cheeks(49, "#ff6f94", 66),
			nose(46.6, 2.6),
			ball(66, 8, 6.4, RUBY),
			leaf(66, 3, 8, 40),
		],
		face: face({ iris: QUILL, eyes: "beads", slant: -1.4, brows: [QUILL[1], 1], apart: 11, mouth: "smile" }),
		held: () => [
			tube("M0 16V-16", WOOD, 6),
			tube("M0 -36Q-18 -34 -18 -54M0 -46Q15 -44 15 -62", LEAF, 9),
			moulded(box(-9, -78, 18, 66, 9), LEAF, 3, dotted("M-3 -72V-16M4 -68V-16", "#fff8d0", 1.8, 8)),
			flower(0, -80, 8, "#ff90c0"),
			paw(FOREST, "#ffd8c0"),
		],
	},
	// A snail whose shell is a house with a lit window.
	302001: {
		// The house is painted from back to front: chimney, shell, roof, window; the snail's body
		// then overlaps it. That body is centred near x 45 instead of 50, which is why cheeks,
		// scarf and face are shifted by -5 and the two feelers are written out singly instead of
		// paired.
		body: () => [
			moulded(box(85, 14, 6, 16, 1), "#c87860", 1.2),
			path(puffy(91, 7, 3.4, 2, 5, 2), "#ffffffb0"),
			moulded(
				oval(77, 56, 22, 24),
				FAWN,
				3,
				line("M80 58q-5 -2 -3 -7c5 -8 16 0 12 10c-5 12 -20 10 -22 0", FAWN[2], 1.6),
			),
			raised("M56 40L78 14L100 40Q78 33 56 40Z", RUBY, 2, seam("M66 30Q78 27 91 30M72 22H85")),
			aura(85, 48, 10, "#ffe070"),
			path(box(80.6, 43, 9, 10, 2), "#fff4a0", stroke(WOOD[2], 1)),
			line("M85 43V53M81 48H89", WOOD[2], 0.7),
			feeler("M37 26Q34 16 29 11", 28.6, 10, SNAIL, LEAF),
			feeler("M53 26Q55 16 59 10", 59.4, 9, SNAIL, LEAF),
			moulded(
				"M45 21C62 21 69 32 68 46Q67 58 66 66Q70 80 82 97H18Q26 80 25 64Q22 54 22 44C22 30 30 21 45 21Z",
				SNAIL,
				3.4,
				ellipse(45, 88, 12, 18, "#fbffe4"),
			),
			moved(-5, 3, cheeks(), scarf(FOREST)),
		],
		face: face({ iris: FOREST, eyes: "plain", size: 1.1, lid: 1.8, slant: -0.8, mouth: "smile", shift: [-5, 2] }),
		held: () => [
			moved(
				2,
				0,
				moulded(
					mirrored("M0 -38Q22 -38 22 -14L22 30"),
					WOOD,
					3,
					seam("M-8 -38V30M8 -38V30", 1.2),
					line("M-22 -6H22M-22 18H22", FOREST[1], 4),
				),
				chip(heart(0, -20, 7), GOLD),
				ball(13, 6, 3.6, GOLD),
			),
		],
		// The door in held contains no paw, so the paw is given apart. Unlike the layer lists,
		// this returns a single fragment.
		hand: () => paw(SNAIL),
	},
	// The bee.
	301002: {
		behind: () => [paired(glassWing(62, 62, 42, 54, "#b0e8ff"), glassWing(62, 66, 28, 92, "#b0e8ff"))],
		body: () => [
			torso(BEE, "plump", line("M16 74Q50 84 84 74M16 86Q50 96 84 86", STRIPE, 5.4)),
			raised(puffy(50, 61, 18, 5, 11, 3), BONE, 1.6),
			chip("M47.6 65H52.4L54.4 78L50 83L45.6 78Z", FOREST),
			paired(feeler("M57 16Q58 4 67 2", 68, 2, STRIPE, LEAF)),
			beastHead("round", BEE, path(mirrored("M50 8L80 8L80 28Q62 18 50 28"), STRIPE), gloss("M58 16Q63 17 66 19")),
		],
		face: face({
			iris: "#c87828",
			eyes: "beads",
			size: 1.15,
			apart: 11.4,
			slant: 1,
			brows: [STRIPE, 1],
			mouth: "smile",
		}),
		// The blade's base at y -24 and the grip's upper end at -20 overlap, and the guard is
		// painted after both to cover the joint.
		held: () => [
			tube("M0 22V-20", LEAF, 4.4),
			chip("M0 -86L6 -24H-6Z", STEEL),
			put(0, -24, 1, 0, chip(spiky(0, 0, 10, 7, 12, 9), BEE), chip(oval(0, 0, 9, 6), QUILL)),
			paw(BEE, STRIPE),
		],
	},
};
