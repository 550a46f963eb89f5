/*
 * Draws opponents of desert, night and space as SVG, in a table keyed by number, with pieces
 * listed in painting order. `body` and `behind` are laid out around x 50 and `held` around 0, 0.
 * One creature is not drawn from curves: its body is read from the text grid `PIXELS`, with
 * `pixelDyes` turning characters into colours. The claw in this module differs from the one in
 * `seaFoes.ts`, as it brings the end of its arm along.
 */
import { circle, group, path, stroke, times, turned } from "../../svg";
import { belly, ears, feeler } from "../doll/beasts";
import { AZURE, DUSK, FOREST, IVORY, JADE, NAVY, NIGHT, SKY, SNOW, SUN, VIOLET, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { capelet, torso } from "../doll/dress";
import { cheeks, face } from "../doll/face";
import { hand, paw, shield } from "../doll/held";
import { limb, menace, ringed, spike, THROAT } from "../doll/monsters";
import { box, crescent, drop, mirrored, oval, puffy, spiky, star } from "../doll/outlines";
import {
	aura,
	BONE,
	ball,
	chip,
	type Dye,
	dotted,
	flame,
	flower,
	GOLD,
	gloss,
	INK,
	jewel,
	LACE,
	LEAF,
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

const AMBER: Tones = ["#ffd890", "#e89840", "#9c4c28"];
const DUNE: Tones = ["#ffe8b8", "#e8b878", "#a87048"];
const NEWT: Tones = ["#ffc070", "#ff7838", "#c03030"];
const ALIEN: Tones = ["#d0ffe8", "#70e0b8", "#289088"];
const STONE: Tones = ["#e8e8f0", "#a8acc0", "#606488"];

/**
 * Eleven rows of ten cells. The first eight columns cover x 18 to about 82 and so centre the body
 * on x 50; the last two hold stray pixels at its side. A change in the number of columns would
 * shift the figure away from its face.
 */
const PIXELS = [
	"o......o..",
	"oo....oo.o",
	".######...",
	"########o.",
	"########..",
	"########.#",
	"########..",
	"#######...",
	".#oo###...",
	".#oo####..",
	".######...",
];
/**
 * The dot has no entry, so its lookup gives `undefined`, which stands for an empty cell. A dye may
 * be a set of tones or a plain colour.
 */
const pixelDyes: Record<string, Dye | undefined> = { "#": AZURE, o: "#ff70b8" };

/** A scorpion's claw and the end of its arm, in the coordinates of `held`. */
const pincer = (dye: Dye) =>
	tube("M0 0L26 18", dye, 10) +
	moulded("M14 -30C34 -44 34 -66 14 -78C18 -64 12 -56 0 -50Z", dye, 3) +
	moulded("M-16 -30C-40 -50 -34 -86 2 -96C-10 -78 -8 -62 4 -50Z", dye, 3.4, gloss("M-24 -54Q-25 -70 -14 -82", 2.4)) +
	raised(oval(0, -24, 22, 25), dye, 4, gloss("M8 -40Q15 -34 15 -26", 2.4));

/** Common opponents, such as animals of the desert, an alien and a statue. */
export const wasteFoes: Dolls = {
	// A scorpion.
	601016: {
		// The ball covers the joint where the tail ends and the sting begins, at about 58, -8.
		behind: () => [
			ringed("M70 84C108 62 100 -12 58 -8", AMBER, 15, 9),
			limb("M60 -8C48 -14 36 -8 38 6", DUSK, 8),
			ball(58, -7, 6.6, VIOLET),
		],
		// The claw is flipped because its arm runs to the right, which suits the held one. Here
		// the arm has to lead back to the body: at half size it ends near x 72, where the torso,
		// painted later, covers it.
		body: () => [
			put(86, 62, 0.5, 8, group({ transform: "scale(-1 1)" }, pincer(AMBER))),
			torso(AMBER, "broad", seam("M22 76Q50 84 78 76M20 85Q50 93 80 85", 1.2)),
			raised(
				mirrored("M50 21C68 20 82 28 83 42C84 54 70 62 50 62"),
				AMBER,
				3,
				chip(mirrored("M50 16L88 18L84 34Q64 28 50 36"), shade(AMBER)),
				dotted("M32 25Q50 18 68 25", AMBER[0], 3, 6),
			),
			paired(limb("M58 57C63 62 58 69 52 67", DUSK, 5)),
		],
		face: menace({ iris: VIOLET, apart: 13, size: 0.95, brow: ["thin", DUSK], mouth: "cackle", shift: [0, 3] }),
		top: 10,
		chin: [50, 70],
		// No arm or paw is added, since `pincer` contains the arm.
		held: () => [pincer(AMBER)],
	},
	// A camel.
	601017: {
		// The blanket and its dots follow the same path, so they must be changed together.
		behind: () => [
			moulded(
				"M58 84Q62 46 76 50Q82 52 83 62Q88 48 94 56Q98 70 82 86Z",
				DUNE,
				3,
				line("M62 72L98 66", WINE[1], 6),
				dotted("M62 72L98 66", GOLD[1], 2, 4),
			),
		],
		// The neck is a separate box between torso and cape, which hides its lower end. The navy
		// band follows the white cloth of the headdress to cover its lower edge.
		body: () => [
			torso(DUNE, "dainty"),
			moulded(box(38, 46, 24, 30, 8), DUNE, 2.4),
			capelet(NAVY, GOLD[1]),
			ears("sideways", DUNE),
			raised(oval(50, 34, 22, 21), DUNE, 3),
			raised(
				oval(47, 52, 17, 11),
				IVORY,
				2,
				seam("M47 47V54M34 54Q47 58 60 53", 1),
				line("M39 47l3 1.4M55 47l-3 1.4", WOOD[2], 1.4),
			),
			chip(box(43, 56, 8, 4.4, 1), BONE),
			raised("M30 18L24 4Q50 -6 76 4L70 18Z", SNOW, 2.4),
			raised("M28 16H72L70 21Q50 28 30 21Z", NAVY, 1.4),
			jewel(50, 9, 3, GOLD),
		],
		face: face({ iris: WOOD, lid: 2.8, slant: 1, brows: [WOOD[2], 1.4], shift: [0, -4] }),
		// The flask spans y -44 to -4 and covers the lowest 4 units of the neck, which ends at y
		// -40.
		held: () => [
			chip(box(-5, -52, 10, 12, 2), GOLD),
			moulded(oval(0, -24, 20), STEEL, 3, chip(oval(0, -24, 14), WOOD), chip(drop(0, -22, 6), SKY)),
			paw(DUNE, WOOD),
		],
	},
	// A cactus with a balloon.
	601018: {
		// Seven spikes from -90 to 90 degrees cover just the upper half of a circle around 50, 32.
		// They start 2 units below the top of the body, at y 9, and the body then hides their
		// feet. The rim of the pot spans y 74 to 83 and covers the line at y 80 where plant and
		// pot meet.
		body: () => [
			tube("M68 62H80Q88 62 88 52V38", FOREST, 12),
			times(7, (i) => turned(i * 30 - 90, 50, 32, spike(50, 9, 7, 0))),
			spike(93, 44, 6, 80),
			moulded(
				mirrored("M50 7C68 7 75 20 75 36L73 80"),
				FOREST,
				4,
				paired(seam("M56 8Q60 16 60 24M67 54V80M56 60V80", 0.9), dotted("M62 60V76", BONE[1], 1.4, 6)),
			),
			cheeks(),
			flower(62, 9, 9, RUBY),
			moulded("M24 80H76L72 97H28Z", NEWT, 3),
			raised(box(20, 74, 60, 9, 3), NEWT, 2),
		],
		face: face({ iris: WOOD, eyes: "plain", slant: -1.2, brows: [FOREST[2], 1.6], mouth: "grin" }),
		// The balloon ends at y -41 and the knot reaches up to y -44, so it is tucked in by 3
		// units.
		held: () => [
			line("M0 0Q6 -20 0 -40", "#fff", 1.2),
			chip("M-4 -36L0 -44L4 -36Z", RUBY),
			ball(0, -60, 19, RUBY),
			paw(FOREST),
		],
	},
	// A fire lizard.
	601025: {
		behind: () => [limb("M72 86C96 80 90 64 91 54", NEWT, 13, 3), dotted("M84 80Q92 72 91 58", SUN[0], 2.4, 6)],
		// The bulging eyes are balls at x 63, y 27. The face has to match them: `apart` 13 gives
		// 50 + 13 = 63, and the shift of -11 lifts the eyes to the balls. The tongue follows the
		// line of the mouth to hang out over it.
		body: () => [
			chip(spiky(50, 40, 32, 26, 11, 8), SUN),
			torso(NEWT, "dainty", belly(DUNE)),
			line("M42 60L50 74L58 60", AZURE[1], 2.4),
			ball(50, 77, 5, STEEL),
			paired(ball(63, 27, 11, NEWT)),
			raised(oval(50, 43, 29, 18), NEWT, 3, dotted("M26 42L30 48M74 42L70 48", NEWT[2], 2.4, 6)),
			line("M33 47Q50 57 67 47", THROAT, 1.2),
			tube("M52 52C52 66 66 64 62 58S54 66 64 68", "#ff8a98", 2.6),
			paired(circle(53, 42, 0.9, THROAT)),
		],
		chin: [50, 68],
		face: face({ iris: GOLD, eyes: "slit", lid: 0.8, slant: 1.4, size: 1.15, apart: 13, shift: [0, -11] }),
		top: 0,
		// The leafy cap follows the pepper and covers the place where its thick end meets the
		// stem.
		held: () => [
			tube("M0 12V-14", LEAF, 5),
			limb("M0 -20C6 -40 4 -54 -12 -64", RUBY, 19),
			chip(spiky(0, -14, 8, 2, 7, 4), LEAF),
			paw(NEWT),
		],
	},
	// A monster made of pixels.
	601026: {
		// `flatMap` turns the rows into one flat list of strings, like the lists of the other
		// dolls. Column x and row y count from 0.
		body: () =>
			PIXELS.flatMap((row, y) =>
				[...row].map((cell, x) => {
					const dye = pixelDyes[cell];
					// Cells are 8 apart across and 8.2 down but measure 8.2 by 8.4, so neighbours
					// overlap by 0.2 and no thin gaps show. For example, column 2 of row 1 would
					// start at x 34, y 11.2. Empty cells give an empty string, which adds nothing
					// to the drawing.
					return dye ? chip(box(18 + x * 8, 3 + y * 8.2, 8.2, 8.4, 1), dye) : "";
				}),
			),
		face: face({
			iris: NAVY,
			eyes: "plain",
			size: 1.1,
			apart: 12,
			slant: 1.8,
			lid: 0.8,
			brows: [NAVY[2], 2],
			mouth: "cackle",
			shift: [0, 3],
		}),
		// The base follows the stick and hides its foot. The blue square has the colour of the
		// body and takes the place of a paw.
		held: () => [
			tube("M0 0V-30", STEEL, 5),
			ball(0, -36, 11, RUBY),
			raised(box(-17, -8, 34, 16, 3), DUSK, 2),
			ball(10, 0, 3.4, GOLD),
			chip(box(15, 2, 15, 15, 2), AZURE),
		],
	},
	// An alien with a star map.
	601027: {
		// The path of the feeler ends at 48, -7, the same point that is passed for its tip.
		body: () => [
			torso(SNOW, "dainty", chip(box(41, 76, 18, 11, 2), NAVY), dotted("M45 81.4H56", GOLD[1], 2.6, 5)),
			tube("M38 62Q50 70 62 62", SUN, 5),
			feeler("M50 10C50 0 62 0 60 -8S48 -12 48 -7", 48, -7, ALIEN, GOLD),
			raised(mirrored("M50 8C72 8 82 20 79 36Q72 58 50 62"), ALIEN, 3.4, dotted("M62 16L70 21", ALIEN[2], 2.6, 5)),
			chip(drop(74, 30, 2.4), SKY),
		],
		top: -13,
		face: face({ iris: VIOLET, eyes: "beads", size: 1.6, apart: 13, mouth: "wavy" }),
		// The corners at x -24, -8, 8 and 24 make three panels of 16 units. Their edges step up
		// and down by 4, and the seams join the inner corners, which gives the look of folded
		// paper.
		held: () => [
			moulded(
				"M-24 -4V-42L-8 -46L8 -42L24 -46V-8L8 -4L-8 -8Z",
				NAVY,
				2.4,
				seam("M-8 -46V-8M8 -42V-4", 1),
				dotted("M-16 -16Q-4 -40 14 -30", "#fff", 2, 5),
				chip(star(15, -31, 6), GOLD),
			),
			hand(SNOW, ALIEN, SUN),
		],
	},
	// A haunted coffin.
	601029: {
		// The dark inner outline leaves a rim of the coffin visible. The slanting lid covers the
		// lower half, so the face is shifted up by 8 to look out of the opening. The band of the
		// nightcap spans y 4 to 10 and covers its lower edge at y 8.
		body: () => [
			moulded(mirrored("M50 0L68 0L82 28L72 97"), WINE, 3.4),
			path(mirrored("M50 6L64 6L75 29L67 97"), INK, stroke(GOLD[1], 1.2)),
			raised("M24 56L80 48L72 97H28Z", NIGHT, 3, line("M26 59L78 51.6", GOLD[1], 1.2)),
			chip(crescent(51, 73, 9), GOLD),
			raised(
				"M30 8Q36 -14 62 -12Q82 -8 88 12Q78 2 70 2L70 8Z",
				SKY,
				2.4,
				line("M42 -12L46 8M58 -14L58 8M74 -10L68 2", "#fff", 3),
			),
			chip(box(28, 4, 44, 6, 3), LACE),
			ball(88, 14, 4.4, LACE),
		],
		top: -12,
		face: face({ iris: GOLD, eyes: "lights", lid: 2, slant: 1.6, size: 1.15, shift: [0, -8] }),
		// The flame stands on the top of the candle, y -42. The dish spans y -15 to -7 and hides
		// the candle's foot at y -10.
		held: () => [
			aura(0, -52, 24, JADE[1]),
			moulded(box(-6, -42, 12, 32, 3), BONE, 2),
			flame(0, -42, 22, JADE),
			chip(oval(0, -11, 15, 4), GOLD),
			hand(NIGHT, BONE),
		],
	},
	// A stone statue.
	601030: {
		// The ears start at x 69 and the head, painted later, is a little wider there, so it
		// covers their inner edges. The hat ends at y 8, 2 units below the top of the head, and
		// begins at y -10, the value of `top`. The moss stays outside `paired` and grows on one
		// side.
		body: () => [
			torso(STONE, "slim", seam("M44 82h12v7h-8", 1.2)),
			paired(moulded(box(69, 26, 8, 30, 3), STONE, 2)),
			raised(
				mirrored("M50 6L68 6L71 30L73 66Q64 74 50 74"),
				STONE,
				3.4,
				seam("M64 48l3 6l-2 6"),
				chip(puffy(30, 66, 7, 6, 8, 2), LEAF),
			),
			raised(box(33, -10, 34, 18, 4), shade(NEWT), 2.4, seam("M33 -2H67")),
			raised("M47 30H53L58 53Q50 56 42 53Z", STONE, 1.6),
			raised(box(38, 60, 24, 5, 2.4), shade(STONE), 1),
		],
		top: -10,
		chin: [50, 75],
		face: menace({
			iris: SUN,
			eyes: "plain",
			lid: 2,
			slant: 0.6,
			apart: 12,
			size: 0.92,
			brow: ["ridge", shade(STONE)],
			shift: [0, -4],
		}),
		held: () => [shield("tower", STONE, shade(STONE), chip("M-12 -20H12L2 0L12 20H-12L-2 0Z", SUN))],
	},
};
