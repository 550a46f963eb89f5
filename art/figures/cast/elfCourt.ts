/*
 * Draws five human-like figures, keyed by number, as lists of SVG fragments in which later pieces
 * paint over earlier ones. Back hair or a hood comes before the head, fringe and headgear after
 * it, so the head sits between them. The helpers above the table hold shapes used twice: the
 * mermaid and the sea guard share fin ears and fish tail, and both poses of the archer share the
 * bow. The face(...) calls run at module load, so the colours they read must be declared before
 * the table.
 */
import { circle, clipped, ellipse, moved, path, stroke, times } from "../../svg";
import { scales } from "../doll/beasts";
import { FOREST } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { armour, glassWing, ribbon, robe, torso } from "../doll/dress";
import { face, head, neck } from "../doll/face";
import { braid, fringe, lock, mane, ringlet } from "../doll/hair";
import { blessing, hand, staff } from "../doll/held";
import { blade, box, crescent, drop, mirrored, oval, puffy, star } from "../doll/outlines";
import {
	aura,
	BONE,
	BROWN,
	ball,
	chip,
	type Dye,
	dotted,
	flower,
	GOLD,
	jewel,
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
	STEEL,
	seam,
	shade,
	sparkle,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

/**
 * All five heroes use SEA, from the archer's jewels to the captain's armour, so a change here
 * recolours more than the sea folk. The triples run from light to dark, and an index such as
 * PINE[2] picks the dark end.
 */
const SEA: Tones = ["#a8fff0", "#40d0c0", "#18849c"];
const FLAX: Tones = ["#fffce0", "#f8e8a0", "#c8a050"];
const PINE: Tones = ["#d88860", "#98482c", "#54241c"];
const MOON: Tones = ["#ffffff", "#dcecff", "#90a8e0"];
const CORAL: Tones = ["#ffc0b0", "#ff8080", "#d04060"];
const PETAL: Tones = ["#fff0f6", "#ffb8d4", "#e070a4"];

/**
 * Draws the right ear; both callers wrap it in paired to get the left one, and paint it before the
 * head so that the head lies over the straight root at x 69. The dye may be a triple, as with SEA,
 * or a single colour string, as for the captain.
 */
const finEar = (dye: Dye) =>
	moulded(
		"M69 35Q78 32 86 25Q85 32 88 35Q83 38 85 43Q79 42 78 48L69 45Z",
		dye,
		1.4,
		seam("M71 39L85 28M71 40L86 35M71 42L83 42", 0.5),
	);

/**
 * The fin goes first so that the tail covers the point where they join, near 88, 56. The scale
 * pattern is shifted 34 right and 10 up to land on the tail, which stands off to the side at x 66
 * to 97.
 */
const fishTail = (dye: Dye, fin: Dye) =>
	moulded("M88 56Q76 50 78 36Q86 40 89 47Q92 38 99 36Q101 50 92 57Z", fin, 1.8, seam("M89 55L81 41M91 55L97 41")) +
	moulded("M66 92Q66 74 78 70Q86 66 87 54H93Q97 76 80 90Z", dye, 2.4, moved(34, -10, scales("#ffffff70")));

/**
 * Leaves out the string, because the two poses bend it differently. Both draw it between the limb
 * tips at 16, -58 and 16, 48, so moving a tip means changing the string in held and in aimed as
 * well.
 */
const bow = () =>
	tube("M16 -58Q6 -56 4 -46C-18 -34 -12 -12 -2 -6V6C-12 12 -16 26 4 38Q6 46 16 48", GOLD, 6.4) +
	tube("M-10 -24Q-9 -12 -2 -6V6Q-9 12 -10 20", WOOD, 7.4) +
	leaf(-5, -34, 17, -50) +
	leaf(-7, -26, 13, -86) +
	jewel(3, -46, 2.8, SEA) +
	jewel(3, 38, 2.8, SEA);

/** Five-star heroes of the elves' camp that look like people. */
export const elfCourt: Dolls = {
	// The archer.
	305004: {
		// The arrows lean 20, 30 and 40 degrees and are painted before the quiver, whose tube then
		// covers the lower ends of the shafts.
		behind: () => [
			times(3, (i) =>
				put(
					76 + i * 3,
					56 + i * 2,
					1,
					20 + i * 10,
					line("M0 0V-20", WOOD[1], 1.1),
					chip(blade(0, -12, 12, 6, 0), i === 1 ? RUBY : LACE),
				),
			),
			tube("M70 76L80 56", WOOD, 11),
			tube("M75 53L85 58.6", GOLD, 2.2),
		],
		// The hood comes in two parts around the head: the full shape with its dark lining at the
		// start, the raised rim after the fringe. Painted in one go, it would either hide the face
		// or lie wholly behind it.
		body: () => [
			moulded(
				"M50 1C68 1 82 16 79 32Q80 40 78 46Q74 60 62 64H38Q26 60 22 46C18 20 30 3 50 1Z",
				FOREST,
				3,
				ellipse(50, 44, 25, 20, FOREST[2]),
			),
			times(3, (i) => leaf(66, 14, 30 - i * 4, 14 + i * 27, i === 1 ? GOLD : LEAF)),
			torso(
				shade(FOREST),
				"slim",
				chip(mirrored("M50 70L62 70L63 97"), WOOD),
				line("M46 80L54 84L46 88M54 80L46 84L54 88", GOLD[0], 0.8),
				paired(line("M62 70L63 97", GOLD[1], 1)),
			),
			neck(),
			paired(times(3, (i) => leaf(53 + i * 5, 62 + i * 0.4, 17 + i * 4, 160 - i * 20, i === 1 ? GOLD : LEAF))),
			jewel(50, 66, 2.6, SEA),
			head(SKIN, "pointed", "firm"),
			fringe("swept", PINE),
			braid(30, 44, 4, 3, PINE, GOLD),
			raised(mirrored("M50 1C68 1 79 14 78 34Q72 20 60 16Q54 14 50 19"), FOREST, 2.4),
			paired(line("M78 34Q72 20 60 16Q54 14 50 19", GOLD[1], 1.3)),
			leaf(50, 13, 14, -52, GOLD),
			leaf(50, 13, 14, 52, GOLD),
			leaf(50, 13, 17, 0, GOLD),
			jewel(50, 13, 2.4, SEA),
		],
		top: -14,
		face: face({ iris: GOLD, eyes: "plain", lid: 1.4, slant: 1.1, brows: [PINE[2], 1.1], mouth: "smirk" }),
		grip: [-78, 60, 4],
		held: () => [line("M16 -58V48", "#fff", 1.2), bow(), hand(FOREST, SKIN, WOOD)],
		// The string bends back to 54, -10, where the shaft, the feather and the drawing hand
		// meet, so these must move together. The arrow is painted after the bow and the front hand
		// and thus passes in front of them.
		aimed: () => [
			line("M16 -58L54 -10L16 48", "#fff", 1.4),
			bow(),
			hand(FOREST, SKIN, WOOD),
			tube("M54 -10L-32 -11", FLAX, 2.8),
			aura(-38, -11, 20, "#b0ffd0"),
			chip("M-28 -18L-50 -11L-28 -4Z", STEEL),
			chip(blade(54, -10, 20, 12, -90), RUBY),
			raised(oval(56, -8, 8), SKIN, 2),
		],
	},
	// The mermaid who sings.
	305005: {
		behind: () => [moved(-1, -2, fishTail(SEA, PETAL))],
		// Collar and crown list their angles in pairs from the outside in, with 0 last, so that
		// the middle blade lies on top. Adding 180 makes the collar hang down where the crown
		// stands up. Crown blades grow by 1.3 a step, from 14.2 to 22, which puts the longest in
		// the middle.
		body: () => [
			lock(
				"M50 4C67 4 77 14 78 27C79 35 83 38 82 46C81 52 84 58 80 66Q78 74 68 74H30C16 78 8 68 13 60Q16 65 20 62C12 54 20 44 21 36C21 16 32 4 50 4Z",
				shade(CORAL),
				"M24 40Q18 52 25 60T24 72M76 40Q80 52 75 62",
				ellipse(50, 62, 17, 20, CORAL[2]),
			),
			torso(SEA, "dainty", scales("#ffffff90", 78)),
			neck(),
			paired(raised(puffy(71, 72, 5, 5, 7, 2), MOON, 1.4)),
			times(7, (i) =>
				chip(
					blade(50, 61, 19, 10, 180 + [-78, 78, -52, 52, -26, 26, 0][i]),
					i < 2 || i === 4 || i === 5 ? PETAL : LACE,
				),
			),
			dotted("M43 61Q50 68 57 61", GOLD[1], 2, 2.2),
			jewel(50, 67, 2.4, SEA),
			paired(finEar(SEA)),
			head(SKIN, "none", "slender"),
			ringlet(CORAL),
			fringe("swept", CORAL),
			times(7, (i) =>
				chip(blade(50, 12, 22 - (6 - i) * 1.3, 8, [-72, 72, -48, 48, -24, 24, 0][i]), i < 2 || i > 3 ? GOLD : SEA),
			),
			dotted("M30 17Q50 5 70 17", "#fff", 2.6, 3.2),
			ball(50, 9, 3.6, LACE),
			put(30, 22, 1, 14, chip(star(0, 0, 5.6), GOLD)),
		],
		top: -10,
		face: face({ iris: SEA, eyes: "almond", size: 1.12, mouth: "smile", lashes: "#5c2040" }),
		held: () => [
			moulded(
				"M2 14Q-6 -6 -20 -24Q-24 -44 -10 -50L-8 -58L0 -70L8 -58L12 -50Q26 -40 18 -22Q8 -6 2 14Z",
				BONE,
				3,
				line("M-12 -50Q0 -44 14 -51M-8 -58Q0 -54 8 -59M-22 -38Q0 -32 22 -42", SEA[1], 2.4),
				chip(oval(-5, -21, 8, 13), PETAL),
			),
			blessing(0, -84, 8),
			circle(-18, -68, 4.4, "#c0f8ff50", stroke("#fff", 1)),
			hand(SEA),
		],
	},
	// The priestess of the moon.
	305006: {
		// The big crescent opens this list, since the figure has no behind layer. The two threads
		// end at y -7 and -6, just inside the upper points of the stars at -7.4 and -6.4, and the
		// stars are painted later to hide those ends.
		body: () => [
			moulded(
				"M36 -13C70 -26 104 4 97 38Q92 62 70 68Q90 46 84 22C78 0 56 -12 36 -13Z",
				["#fff", "#fff0a8", "#e0a848"],
				2.4,
				circle(91, 30, 2.2, "#f0cc70"),
				circle(86, 12, 1.4, "#f0cc70"),
				circle(90, 42, 1.2, "#f0cc70"),
			),
			line("M37 -13V-7M50 -11V-6", GOLD[0], 0.5),
			chip(star(37, -4, 3.4), GOLD),
			chip(star(50, -4, 2.4), SEA),
			moulded(
				mirrored("M50 2C70 2 78 18 78 36Q79 58 84 72Q76 80 66 76"),
				SEA,
				3,
				paired(line("M78 36Q79 58 84 72Q76 80 66 76", "#fff", 2.6), sparkle(77, 66, 2.4)),
			),
			mane("bob", MOON),
			robe(LACE, SEA, FOREST),
			jewel(50, 87, 2.4, MOON),
			head(SKIN, "pointed"),
			paired(braid(68, 52, 4, 4, MOON, GOLD), line("M78 35V41", GOLD[1], 0.5), chip(drop(78, 44, 1.5), SEA)),
			fringe("blunt", MOON),
			tube("M27 19Q50 9 73 19", GOLD, 1.4),
			put(50, 13, 1, -62, chip(crescent(0, 0, 5.4), GOLD)),
			jewel(50, 19.6, 1.6, SEA),
		],
		top: -15,
		face: face({ iris: "#7898f8", size: 1.05, lid: 1.2, slant: -0.6, mouth: "smile", lashes: "#343468" }),
		held: () => [
			staff(MOON, 52, 4.4),
			aura(0, -72, 34, "#a0e0ff"),
			put(0, -70, 1, -62, moulded(crescent(0, 0, 20), GOLD, 2.4)),
			chip("M0 -94L8 -78L0 -64L-8 -78Z", ["#fff", "#b0ecff", "#58a8f0"]),
			ribbon(0, -46, 1.3, SEA),
			hand(LACE, SKIN, SEA),
		],
	},
	// The captain of the sea guards, with a trident.
	305008: {
		behind: () => [fishTail("#2c9cc8", SEA)],
		// The crest is painted before the fringe and the gold band so that they can cover its
		// root. The clip box holds the scales between x 36 and 64 and y 68 and 84, which keeps
		// them off the rest of the armour.
		body: () => [
			lock(mirrored("M50 20L72 20Q72 46 80 56L71 54L70 62"), shade(MOON)),
			armour(SEA, GOLD, "#1c6c94"),
			clipped(path(box(36, 68, 28, 16, 4), "#fff"), scales("#ffffff90")),
			paired(finEar("#58c0f0")),
			head(BROWN, "none", "firm"),
			line("M64 45L66 51M62.6 48.6L67.4 47", BROWN[0], 0.8),
			moulded("M40 10Q44 -12 72 -14Q64 -8 66 -3Q60 0 64 10Z", CORAL, 1.8, seam("M47 8Q52 -6 68 -12M54 8Q56 0 64 -3")),
			fringe("wild", MOON),
			raised(mirrored("M50 13Q62 14 74 22L74 28Q60 20 50 27"), GOLD, 1.4),
			times(5, (i) => chip(blade(50, 22, 14, 6, [-60, 60, -30, 30, 0][i]), SEA)),
			ball(50, 21, 2.8, LACE),
		],
		top: -14,
		face: face({ iris: SEA, eyes: "plain", lid: 1.3, slant: 1.6, brows: [MOON[1], 1.6], mouth: "smirk" }),
		held: () => [
			staff(SEA, 56),
			aura(0, -76, 30, "#70e0ff"),
			moulded(mirrored("M0 -104L7 -86L3 -87L3 -64Q14 -64 14 -78L10 -77L18 -94L22 -74Q22 -56 4 -55L0 -48"), GOLD, 2),
			jewel(0, -58, 3.4, CORAL),
			hand("#1c6c94", BROWN, GOLD),
		],
	},
	// The fairy of the dew.
	305011: {
		behind: () => [
			paired(
				glassWing(60, 60, 52, 44, "#90f0d8"),
				glassWing(60, 64, 36, 88, "#ffc0e0"),
				sparkle(89, 31, 2.6, "#fff"),
				sparkle(88, 63, 2, "#fff"),
			),
		],
		// The flower cap has five petals listed by lean, outer pairs first and the straight one
		// last, on top. A lean of 68 gives length 22 + 10.88 = 32.88 and angle 180 + 58.48 =
		// 238.48, so side petals are longer than the middle one at 22. The small leaves follow and
		// cover the point where the petals meet.
		body: () => [
			mane("flared", "#b8e860"),
			torso(SKIN, "slim", chip(mirrored("M50 72L84 70L84 97"), LEAF)),
			neck(),
			paired(times(4, (i) => chip(blade(68 - i * 6, 64 + i * 1.6, 18, 11, 140 + i * 13), i % 2 ? LACE : PETAL))),
			jewel(50, 69, 2.2, SEA),
			head(SKIN, "pointed", "round"),
			fringe("points", "#b8e860"),
			tube("M52 0Q50 -12 60 -12Q66 -11 66 -6", LEAF, 2),
			aura(66, -1, 8, "#a0f0ff"),
			chip(drop(66, -1, 2.8), ["#fff", "#b0f0ff", "#58b8f0"]),
			...[-68, 68, -36, 36, 0].map((lean) =>
				raised(blade(51, -1, 22 + Math.abs(lean) * 0.16, 16, 180 + lean * 0.86), PETAL, 1.6),
			),
			times(3, (i) => chip(blade(51, -2, 11, 6, 125 + i * 55), LEAF)),
		],
		top: -13,
		face: face({ iris: "#f070b0", size: 1.1, mouth: "smile", lashes: "#4c3030" }),
		held: () => [
			tube("M0 20Q-3 -20 0 -46", LEAF, 3.6),
			leaf(-1, -24, 18, -56),
			aura(0, -62, 34, "#c0f8ff"),
			flower(0, -58, 20, LACE, 8),
			blessing(0, -58, 8.6),
			sparkle(-20, -84, 6),
			hand(LEAF),
		],
	},
};
