/*
 * Maps numeric ids to figures, whose callbacks return layers of SVG for the body, the held item
 * and, where present, what lies behind. The face is built once, when the module loads. Shared
 * helpers draw the wings, clothes and heads, while the entries choose positions, colours and
 * order. Later layers cover earlier ones, and paired and mirrored are given only the half where x
 * is 50 or more.
 */
import { circle, linear, path, times, turned } from "../../svg";
import { beak, beastHead, nose } from "../doll/beasts";
import { AZURE, IVORY, SCARLET, SUN } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, buttons, collar, featherWing, ribbon, torso } from "../doll/dress";
import { face, head, neck } from "../doll/face";
import { fringe, lock, mane } from "../doll/hair";
import { halo } from "../doll/hats";
import { blessing, hand, hilt, pinion, shield, staff, sword } from "../doll/held";
import { blade, box, drop, heart, mirrored, oval, puffy, spiky, star } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	dotted,
	flame,
	GOLD,
	gloss,
	jewel,
	LACE,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	SKIN,
	seam,
	shade,
	sparkle,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

const MANE: Tones = ["#ffb858", "#e07828", "#9c3c1c"];
const PELT: Tones = ["#fff0b8", "#ffd070", "#e09438"];
const DOVE: Tones = ["#ffffff", "#f6f6ff", "#b0b4e0"];

/** Heroes of the gods' camp: animals, and people with wings. */
export const godBeasts: Dolls = {
	// The phoenix.
	405005: {
		// The plumes shrink as they fan out: i 0 is turned 24 degrees at scale 1.04, and i 4 is
		// turned 84 degrees at about 0.57. The gem is inside put, so it moves, turns and scales
		// with its plume.
		behind: () => [
			paired(
				aura(80, 40, 17, "#ffb040"),
				times(5, (i) =>
					put(
						63 + i,
						62 + i * 2,
						1.04 - i * 0.118,
						24 + i * 15,
						chip("M0 0C-9 -14 -6 -30 -2 -36Q0 -44 -2 -52C8 -42 10 -16 0 0Z", i % 2 ? SUN : SCARLET),
						jewel(1, -32, 1.6, AZURE),
					),
				),
			),
		],
		// The flame comes before the fringe and the gold blades, which hide its base. Those blades
		// shorten from 21 to 15 as they turn from 56 to 96 degrees.
		body: () => [
			mane("long", SCARLET, path("M0 40H100V72H0Z", linear(["#ffc84a00", "#ffd860"]))),
			torso(
				IVORY,
				"dainty",
				chip(mirrored("M50 72L60 72L58 97"), GOLD),
				line("M44 80L50 85L56 80M44 86L50 91L56 86", SUN[2], 0.8),
			),
			neck(),
			paired(times(4, (i) => chip(blade(68 - i * 5, 63 + i, 19 - i * 2, 8, 128 + i * 14), i % 2 ? SUN : SCARLET))),
			jewel(50, 68, 2.6, AZURE),
			head(SKIN, "none"),
			paired(times(3, (i) => chip(blade(70, 41, 15 - i * 2, 6, 40 + i * 28), IVORY))),
			aura(54, -4, 14, "#ffc040"),
			put(50, 14, 1, 8, flame(0, 0, 32)),
			fringe("curtain", SCARLET),
			paired(times(3, (i) => chip(blade(51, 16, 21 - i * 3, 6, 56 + i * 20), GOLD))),
			raised(drop(50, 12, 3.6), GOLD, 1),
			jewel(50, 12.6, 1.8, AZURE),
			path(drop(50, 28, 1.2), SCARLET[1]),
		],
		top: -15,
		face: face({ iris: SUN, lid: 1, slant: 1.1, lashes: "#7c1428", brows: [SCARLET[2]], mouth: "smile" }),
		// The last gradient stop has zero alpha, so the colour fades out into the ivory feather.
		// The hand comes last to close over the shaft.
		held: () => [
			aura(0, -52, 40, "#ffa040"),
			moulded(
				"M0 -18C-24 -34 -20 -70 4 -92C0 -76 24 -44 0 -18Z",
				IVORY,
				3,
				path("M-30 -96H30V-50H-30Z", linear([SCARLET[1], [0.5, SUN[1]], "#ffa83000"])),
				seam("M-12 -36L0 -28L10 -38", 1),
			),
			line("M0 16V-50", GOLD[1], 2.6),
			jewel(-1, -52, 5, AZURE),
			hand(IVORY, SKIN, SCARLET),
		],
	},
	// A lion with a shield.
	405006: {
		behind: () => [tube("M78 82Q94 78 92 62", PELT, 3.4), lock(drop(92, 58, 5), MANE)],
		// The mane is two rings around almost the same centre, 32 and 26 in radius, so a rim of
		// the darker one stays visible. The ears come before the head, which covers their inner
		// edges.
		body: () => [
			armour(GOLD, IVORY, SCARLET),
			raised(puffy(50, 35, 32, 31, 13, 7), MANE, 3.4),
			raised(spiky(50, 36, 26, 26, 13, 8), SUN, 2),
			paired(moulded(oval(69, 17, 6.4), PELT, 1.6, circle(69, 17.6, 3.2, MANE[1]))),
			beastHead("round", PELT),
			lock(
				"M34 19Q40 4 58 7Q70 10 68 20Q62 15 58 17Q56 26 46 27Q50 22 48 18Q40 17 34 19Z",
				MANE,
				"M44 13Q54 9 62 13",
				gloss("M54 9.6Q60 10 63 13"),
			),
			chip(oval(50, 56, 5.6, 4.4), IVORY),
			paired(raised(oval(55, 51, 6.4, 5), IVORY, 1.2), dotted("M55 51L59 50", MANE[2], 0.7, 2)),
			nose(45.6, 3.8, "#9c4838"),
			ribbon(50, 73, 0.75, AZURE),
		],
		face: face({
			iris: AZURE,
			eyes: "plain",
			lid: 1.4,
			slant: 1.2,
			apart: 12,
			brows: [MANE[2], 1.8],
			shift: [0, -1.4],
		}),
		held: () => [
			shield(
				"heater",
				GOLD,
				IVORY,
				chip(spiky(0, -4, 17, 17, 12, 8), GOLD),
				chip(heart(0, -4, 13), SCARLET),
				sparkle(5, -9, 4),
			),
		],
	},
	// The angel in training.
	404001: {
		behind: () => [paired(featherWing(64, 68, 32, LACE))],
		// Each swirl is set from its curl's centre: 31, 26 starts it at M27 27, and the rest of
		// its path is relative. map returns an array, so it must be spread into the list, while
		// times gives a single entry.
		body: () => [
			moulded(puffy(50, 30, 26, 22, 12, 4.4), shade(PELT), 2.6),
			torso(
				IVORY,
				"dainty",
				seam("M44 72L41 97M56 72L59 97"),
				line("M24 82Q50 90 76 82", GOLD[1], 2.6),
				chip(heart(50, 86, 3.4), "#ff7aa8"),
			),
			paired(raised(puffy(69, 70, 5, 4.4, 7, 1.8), IVORY, 1.4)),
			neck(),
			collar(AZURE),
			ribbon(50, 67, 0.75, GOLD),
			head(SKIN, "none", "round"),
			...[
				[31, 26],
				[69, 26],
				[38, 17],
				[62, 17],
				[50, 19],
			].map(([x, y]) => lock(oval(x, y, 8.6, 8), PELT, `M${x - 4} ${y + 1}q1 -6 6 -4t-1 6`)),
			halo(55, -5, 16, 12),
			put(66, 0, 1, 30, chip(box(-1.6, -3.4, 3.2, 6.8, 1), "#ffc8a8")),
		],
		top: -12,
		face: face({ iris: AZURE, size: 1.12, slant: -0.8, mouth: "laugh", lashes: "#54301e" }),
		held: () => [
			staff(GOLD, 44, 4),
			twinned(put(6, -54, 1, 0, featherWing(0, 0, 24, LACE))),
			blessing(0, -56, 14),
			hand(IVORY),
		],
	},
	// A pigeon that is dressed as a postman.
	403001: {
		// The turn pivots on the wing's root at 66, 66, so the tilt doesn't shift it off the
		// shoulder.
		behind: () => [paired(turned(-16, 66, 66, featherWing(66, 66, 40, DOVE, AZURE)))],
		// The letter is drawn before the beak, so the beak seems to hold it. The seam on the bag
		// meets at x 68.5, the middle of a box that starts at 58 and is 21 wide, so move them
		// together.
		body: () => [
			torso(IVORY, "plump", buttons(50, 76, 3), line("M26 62L70 90", WOOD[1], 3.4)),
			raised(box(58, 76, 21, 16, 3), GOLD, 1.6, seam("M58 80L68.5 86L79 80"), ball(68.5, 85, 1.6, SCARLET)),
			raised(spiky(50, 60, 19, 6, 12, 5), ["#e0fff8", "#90dce8", "#9088e0"], 1.6),
			times(3, (i) => chip(blade(38, 18, 20 - i * 3, 7, -8 - i * 28), DOVE)),
			beastHead("tufted", DOVE, path(mirrored("M50 10L84 10L84 40Q72 22 60 26Q53 29 50 38"), "#c4ccf4")),
			put(
				58,
				54,
				1,
				16,
				raised("M-9 -4H7Q5 -1 8 0Q6 3 9 3V7H-9Z", BONE, 1, seam("M-9 -4L0 3L6 -2")),
				path(heart(0, 3, 1.8), RUBY[1]),
			),
			beak(47, 5, "#ff9c60"),
			paired(chip(oval(51.6, 43, 1.9, 1.3), LACE)),
			put(
				57,
				17,
				0.9,
				12,
				raised("M-16 0L-20 -13Q0 -21 20 -13L16 0Z", AZURE, 2, line("M-18 -3H18", GOLD[1], 3)),
				raised("M-18 -1H18Q0 12 -18 -1Z", shade(AZURE), 1.2),
				chip(star(0, -10.6, 4), GOLD),
			),
		],
		face: face({ iris: "#f08040", eyes: "plain", size: 1.1, slant: 0.7, apart: 12 }),
		// The wing comes first here and a single feather last, so the hilt lies between them and
		// looks gripped.
		held: () => [
			pinion(DOVE),
			sword(84, 7),
			hilt(AZURE),
			put(
				0,
				-52,
				1,
				-14,
				chip(box(-14, -9, 28, 18, 2), BONE),
				seam("M-14 -9L0 2L14 -9", 1),
				path(heart(0, 2, 4), RUBY[1]),
			),
			raised(blade(16, 10, 26, 12, -66), DOVE),
		],
	},
};
