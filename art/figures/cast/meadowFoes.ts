/*
 * Draws creatures as SVG from small shape helpers, in one table keyed by number. An entry gives
 * its pieces through functions, `body` for the figure and `held` for what it carries, some with a
 * `behind` for wings and tails. These return lists of markup strings, so the pieces are built when
 * the functions run, while the `face` call runs as the module loads. List order matters, because
 * SVG paints later pieces over earlier ones. Body pieces are laid out around x 50, with y growing
 * downwards and negative y for tall hats or horns; held pieces are laid out around 0, 0, where the
 * hand grips.
 */
import { circle, ellipse, moved, rect, times, turned } from "../../svg";
import { beak, beastHead, belly, ears, feeler, muzzle, nose, scales, whiskers } from "../doll/beasts";
import { AZURE, EMBER, FOREST, IVORY, JADE, NAVY, NIGHT, SCARLET, SKY, SNOW, SUN, VIOLET, WINE } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { apron, featherWing, glassWing, scarf, torso } from "../doll/dress";
import { cheeks, face, glasses } from "../doll/face";
import { brim, dome, plume } from "../doll/hats";
import { bell, orb, paw, pinion, shield, staff } from "../doll/held";
import { limb, menace, ringed } from "../doll/monsters";
import { blade, box, drop, mirrored, oval, puffy, spiky, star } from "../doll/outlines";
import {
	aura,
	BONE,
	BROWN,
	ball,
	chip,
	dotted,
	flower,
	GOLD,
	gloss,
	INK,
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
	seam,
	shade,
	TAN,
	type Tones,
	tube,
	WOOD,
} from "../doll/vinyl";

/**
 * Tones run from light to dark, so index 2 serves for brows and fine marks. Several dolls share a
 * palette, so a change to `BRISTLE` recolours the eagle and the monkey as well as the boar.
 */
const SLIME: Tones = ["#d8ffb0", "#70e080", "#209868"];
const GREY: Tones = ["#f0ecf8", "#b8b0cc", "#706898"];
/**
 * `stallkeepers.ts` has a `RUST` of its own with other values, so the two do not change together.
 */
const RUST: Tones = ["#ffa878", "#e0603c", "#902830"];
const BRISTLE: Tones = ["#d8a078", "#a06848", "#5c3030"];
const PINK: Tones = ["#ffd8d8", "#ffa0b0", "#d06080"];
const COAL: Tones = ["#8078b0", "#484070", "#201840"];

/** Common opponents, such as animals of meadow and forest. */
export const meadowFoes: Dolls = {
	// A monster made of jelly.
	601001: {
		// The leaves come first so that the jelly covers their stems: they grow from y 14, while
		// its tip is at y 10.
		body: () => [
			leaf(55, 14, 17, 56),
			leaf(55, 14, 13, -30),
			moulded(
				"M56 10C58 26 84 34 86 62Q88 80 80 97H20Q12 80 14 62C16 34 46 30 56 10Z",
				SLIME,
				5,
				aura(50, 84, 28, GOLD[0]),
				dotted("M26 74L32 82L72 76", "#ffffff90", 3, 10),
				gloss("M67 37Q76 43 79 53", 2.6),
			),
			cheeks(64, "#ff6f94", 69),
			flower(33, 36, 6, LACE),
		],
		top: 2,
		face: face({
			iris: FOREST,
			eyes: "plain",
			size: 1.2,
			apart: 12,
			slant: 1.2,
			brows: [SLIME[2], 1.4],
			mouth: "cackle",
			shift: [0, 15],
		}),
		held: () => [
			tube("M0 16Q-3 -14 0 -36", LEAF, 3.4),
			moulded(drop(0, -44, 13), SKY, 2.4, gloss("M4 -52Q8 -48 8 -43", 2)),
			paw(SLIME),
		],
	},
	// A mouse with a piece of cheese.
	601002: {
		behind: () => [
			limb("M74 86C102 80 84 62 94 50", PINK, 4.4),
			raised("M68 60L74 48L84 52L80 58Q92 70 80 82Z", TAN, 2),
		],
		// The ears come before the head, which hides their inner edges. The teeth are one box from
		// x 46.6 to 53.4, split by a seam at its middle, x 50. The pale ovals of the snout reach
		// down to y 52.6 and so cover the top of the teeth, which starts at y 51.
		body: () => [
			torso(GREY, "slim", belly(LACE)),
			paired(moulded(oval(75, 14, 16), GREY, 2.4, chip(oval(75, 15, 11), PINK))),
			beastHead("round", GREY, chip("M20 10H80V27Q50 20 20 27Z", NAVY), dotted("M30 22Q50 14 72 22", "#fff", 1.6, 6)),
			scarf(NAVY),
			chip(box(46.6, 51, 6.8, 6, 1.2), LACE),
			seam("M50 51v6"),
			paired(chip(oval(53.6, 49.4, 4.6, 3.2), LACE)),
			nose(46, 2.8, PINK),
			whiskers("#fff"),
		],
		face: face({ iris: WINE, eyes: "plain", lid: 1.2, slant: 1.6, apart: 11.5, brows: [GREY[2], 1.4] }),
		// The seam at y -30 joins two corners of the outline and so parts the upper face of the
		// wedge from its side. The paw comes last to lie over the cheese.
		held: () => [
			moulded(
				"M-22 -10V-30L8 -48L22 -32V-10Z",
				GOLD,
				3,
				seam("M-22 -30L22 -32", 1.2),
				dotted("M-12 -20L12 -22", GOLD[2], 7, 20),
				circle(5, -38, 3, GOLD[2]),
			),
			paw(GREY, PINK),
		],
	},
	// An ant.
	601003: {
		// The abdomen is off centre, from x 64 to 96, so that it shows beside the slim torso.
		behind: () => [moulded(oval(80, 62, 16, 14), RUST, 3, seam("M78 48Q86 60 80 76M87 50Q94 60 89 74", 1))],
		// Feelers, legs and jaws precede the head, which covers their roots; the helmet and its
		// jewel then go on top of the head.
		body: () => [
			paired(feeler("M58 14L64 -4L76 -7", 77, -7, RUST, GOLD), tube("M60 78L74 72L80 84", RUST, 3.4)),
			torso(RUST, "dainty"),
			apron(NAVY),
			paired(limb("M60 54C66 62 60 67 54 65", BONE, 6)),
			beastHead("round", RUST),
			dome(GOLD),
			brim(GOLD, 31),
			jewel(50, 14, 4, SNOW),
		],
		top: -10,
		face: face({ iris: WOOD, eyes: "plain", lid: 1.4, slant: 1.4, apart: 11.5, mouth: "stern" }),
		held: () => [
			moulded(puffy(0, -32, 24, 24, 9, 1.4), BROWN, 4, dotted("M-14 -38L2 -46L14 -32L-8 -20", BRISTLE[2], 6, 15)),
			paw(RUST),
		],
	},
	// A golden beetle.
	601004: {
		// The golden wing case follows the two glass wings and lies over them. One `paired` call
		// takes the three shapes of one side, so both sides stay alike.
		behind: () => [
			paired(
				glassWing(58, 70, 42, 78, "#9ff0d8"),
				glassWing(58, 74, 41, 98, "#9ff0d8"),
				moulded(
					"M54 62C46 34 58 2 88 -14C106 6 102 44 76 66Z",
					GOLD,
					5,
					seam("M60 56C60 34 70 10 88 -10", 1.2),
					gloss("M92 0Q97 16 93 32", 2.6),
				),
			),
		],
		// The half outlines given to `mirrored` start and end on the middle line, x 50. The horn
		// ends at y 29, inside the plate that runs down to y 34, and must follow it to look rooted
		// there.
		body: () => [
			torso(JADE, "slim", seam("M30 74Q50 80 70 74M30 82Q50 88 70 82", 1)),
			beastHead("round", JADE),
			raised(mirrored("M50 10C67 10 77 20 77 35Q62 27 50 34"), SUN, 2.4, gloss("M61 15Q68 17 71 23")),
			raised(mirrored("M50 -10L62 -18Q68 -4 56 3Q54 14 57 25Q54 29 50 29"), SUN, 2),
		],
		top: -17,
		face: face({ iris: GOLD, eyes: "plain", lid: 1, slant: 1.8, apart: 11.5, mouth: "smirk", shift: [0, 2] }),
		// The shield is centred on the grip, so no paw is drawn with it.
		held: () => [shield("round", GOLD, SUN, chip(star(0, 0, 18), GOLD))],
	},
	// A poisonous mushroom.
	601005: {
		// The dark oval is the shadow under the cap. It spans y 24 to 36, and the cap, painted
		// later, ends at y 26 in the middle, so a strip of about 10 units stays visible. The five
		// spots are path strings joined with `+`, which lets a single `chip` draw them; they are
		// details of the cap and not entries of the list.
		body: () => [
			moulded(mirrored("M50 24L70 28Q76 56 74 70Q80 82 76 97"), BONE, 4),
			cheeks(55),
			raised(spiky(50, 72, 23, 4, 13, 4), VIOLET, 1.6),
			chip(oval(50, 30, 38, 6), shade(BONE)),
			raised(
				mirrored("M50 -17C64 -14 66 14 92 24Q98 32 84 31Q64 26 50 26"),
				BRISTLE,
				4,
				chip(
					oval(62, 6, 7, 6) + oval(44, -4, 6, 5) + oval(28, 19, 6, 5) + oval(48, 18, 5, 4) + oval(76, 22, 5, 4),
					VIOLET,
				),
			),
			chip(drop(86, 38, 2.6), VIOLET),
		],
		top: -12,
		face: face({
			iris: VIOLET,
			eyes: "plain",
			lid: 2.2,
			slant: 1.4,
			brows: [BRISTLE[2], 1.3],
			mouth: "fanged",
			shift: [0, 7],
		}),
		// The cork spans y -54 to -46 and overlaps the neck, which starts at y -48, by 2 units. It
		// is also 1 unit wider on either side, so no gap shows.
		held: () => [
			chip(box(-5, -48, 10, 16, 2), SNOW),
			orb(-22, 16, VIOLET[1]),
			chip(box(-6, -54, 12, 8, 2), WOOD),
			paw(BONE),
		],
	},
	// A wild boar.
	601006: {
		behind: () => [moulded(spiky(50, 34, 36, 34, 15, 9), COAL, 3)],
		// This head has its own outline instead of `beastHead`, and it reaches down to y 67;
		// `chin` at y 70 goes with that. The tusks come last because they start at the lower edge
		// of the snout and swing up across the cheeks.
		body: () => [
			torso(BRISTLE, "plump"),
			ears("sideways", BRISTLE),
			raised(
				mirrored("M50 16C68 16 77 24 79 38C86 46 84 62 66 65Q58 67 50 67"),
				BRISTLE,
				3,
				chip("M38 10H62L50 32Z", COAL),
			),
			cheeks(50, "#ff6f94", 71),
			raised(oval(50, 54, 17, 11.5), PINK, 2.4, gloss("M53 46Q60 47 62 51", 1.6)),
			paired(ellipse(56, 54, 3, 4.6, WINE[2])),
			paired(limb("M64 64C82 70 98 50 88 24", BONE, 11)),
		],
		top: 8,
		chin: [50, 70],
		face: menace({ iris: EMBER, eyes: "plain", size: 0.9, apart: 13, brow: ["ridge", COAL], shift: [0, -3] }),
		grip: [-72, 32, 22],
		held: () => [
			staff(WOOD, 26, 6),
			chip(spiky(0, -38, 14, 14, 14, 7), LEAF),
			moulded(drop(0, -36, 8), BRISTLE, 2),
			paw(BRISTLE, COAL),
		],
	},
	// A masked thief.
	601007: {
		// The stripes are 20 units long and the tail 17 wide, so they cross it fully. They are
		// passed to `limb` as its detail, not listed beside it.
		behind: () => [
			limb("M72 84C94 80 94 60 90 42", GREY, 17, 9, line("M76 70l20 10M80 60l20 2M80 49l20 -2", COAL[1], 5)),
		],
		// The shirt stripes run from x 10 to 90, wider than the slim torso, and therefore must
		// stay an argument of `torso`. The cap is drawn around its own 0, 0 and then placed at 52,
		// 15 with a tilt of 8 degrees; its band is centred there too, from x -19 to 19, and
		// follows the crown to cover its lower edge.
		body: () => [
			torso(LACE, "slim", line("M10 70H90M10 79H90M10 88H90", COAL[1], 4.4)),
			ears("pointed", GREY, COAL),
			beastHead("tufted", GREY, chip(mirrored("M50 34Q64 26 82 36L76 47Q60 50 50 43"), COAL)),
			muzzle(LACE, 9),
			put(
				52,
				15,
				1,
				8,
				raised("M-17 2Q-16 -14 0 -14T17 2Z", WINE, 2),
				chip(box(-19, -2, 38, 6, 3), shade(WINE)),
				ball(0, -15, 3.4, LACE),
			),
		],
		face: face({ iris: GOLD, eyes: "plain", lid: 1.6, slant: 1.6, apart: 12, lashes: "#d8d0f0", mouth: "fanged" }),
		// The outline narrows to 8 units at y 0, the neck of the sack, and the paw is painted over
		// that spot. The cloth flares above it and the load hangs below.
		held: () => [
			moulded("M-4 0L-12 -18H12L4 0Q26 14 20 34Q0 44 -20 34Q-26 14 -4 0Z", TAN, 3),
			jewel(0, 25, 5, GOLD),
			paw(GREY, COAL),
		],
	},
	// A snake that looks like a cobra.
	601008: {
		// The two balls share the centre 82, 34, so the smaller one leaves a ring of the larger
		// around it. Both are details of the hood, as is the pale lining.
		behind: () => [
			moulded(
				mirrored("M50 -8C82 -10 104 14 99 42C95 64 72 68 66 94"),
				LEAF,
				5,
				paired(
					chip("M62 4C86 8 94 28 90 42C84 58 70 62 64 70C70 44 70 20 62 4Z", ["#fff6b0", "#f8d860", "#c89838"]),
					ball(82, 34, 7, FOREST),
					ball(82, 34, 3.4, GOLD),
				),
			),
		],
		// Seven leaves form the headdress. For i from 0 to 6, x runs from 29 to 71 and the angle
		// from -66 to 66 degrees, while the squared term bends the row: the middle leaf is at y 18
		// and the outer two at 18 + 9 * 0.8 = 25.2. Another number of leaves needs new constants
		// to stay centred on x 50. The forked tongue comes last to lie over the head.
		body: () => [
			raised(oval(50, 88, 34, 10), LEAF, 3),
			raised(
				box(38, 46, 24, 42, 9),
				LEAF,
				2.4,
				chip(box(43, 46, 14, 44, 2), BONE),
				seam("M43 66h14M43 71h14M43 76h14M43 81h14"),
			),
			beastHead("cheeky", LEAF, chip("M50 14L55 22L50 30L45 22Z", GOLD)),
			times(7, (i) => leaf(29 + i * 7, 18 + (i - 3) ** 2 * 0.8, 13, i * 22 - 66, FOREST)),
			flower(66, 17, 6, PINK),
			line("M50 53v7l-3 3.4M50 60l3 3.4", RUBY[1], 1.6),
		],
		top: 2,
		face: face({ iris: GOLD, eyes: "slit", lid: 1, slant: 1.6, size: 1.1, apart: 13, mouth: "cackle" }),
		// A snake has no paw, so the end of its body curls round the grip. It comes last to pass
		// over the stem.
		held: () => [
			tube("M0 14V-26", FOREST, 3),
			leaf(0, -22, 42, 0),
			limb("M30 28C8 26 -14 12 -6 0C0 -6 10 -2 8 -10", LEAF, 13),
		],
	},
	// A crow.
	601012: {
		behind: () => [featherWing(68, 72, 34, COAL, NIGHT)],
		// The plume comes before the hat, which hides its quill. The lower half of the beak comes
		// before the upper, whose tip reaches further out, to x 22 against 28.
		body: () => [
			torso(COAL, "slim", scales(COAL[0])),
			tube("M68 64L34 94", WOOD, 4),
			beastHead("tufted", COAL),
			put(
				52,
				18,
				1,
				10,
				plume(12, -6, 0.7, 10, COAL),
				raised("M-23 2Q-26 -14 0 -14T23 2Z", WINE, 2.4, seam("M0 -14L-8 2M0 -14L10 2")),
				raised("M-30 5Q-8 -4 20 2Q0 7 -30 5Z", shade(WINE), 1.2),
			),
			raised("M54 50L28 56Q42 62 54 57Z", SUN, 1.2),
			raised("M56 47Q50 40 40 44Q28 47 22 54Q42 51 56 53Z", GOLD, 1.4),
		],
		face: face({ iris: RUBY, eyes: "plain", lid: 1.8, apart: 11.5, lashes: "#d8d0f0", shift: [0, -3] }),
		// The fold at x 0 parts two pages: a picture with one line below it on the left, three
		// lines of text on the right.
		held: () => [
			moulded(
				"M-20 -2V-48L0 -44L20 -48V-2L0 2Z",
				BONE,
				2.4,
				rect(-16, -40, 12, 12, 1, COAL[0]),
				seam("M0 -44V2M4 -38h12M4 -31h12M4 -24h12M-16 -21h12", 1.8),
			),
			pinion(COAL),
		],
	},
	// A ram.
	601013: {
		// The forelock follows the face to cover its upper edge at y 20. `bell` takes a height but
		// no x and draws around x 0, as held things need; `moved` brings it to the middle of the
		// body.
		body: () => [
			moulded(puffy(50, 80, 29, 20, 12, 4), IVORY, 3),
			raised(puffy(50, 34, 26, 24, 12, 4), IVORY, 2.4),
			raised(mirrored("M50 20C64 20 70 28 69 40Q66 60 50 61"), TAN, 2.4),
			raised(puffy(50, 19, 15, 6, 8, 3), IVORY, 1.8),
			paired(ringed("M62 16C84 -4 102 26 86 40C76 46 72 32 81 29", GOLD, 13, 3)),
			nose(47, 2.4),
			put(50, 27, 1, -14, chip(box(-5, -1.8, 10, 3.6, 1.4), PINK)),
			tube("M36 63Q50 71 64 63", SCARLET, 3),
			moved(50, 0, bell(79, 0.42, GOLD)),
		],
		face: face({
			iris: AZURE,
			eyes: "plain",
			lid: 1,
			slant: 2,
			apart: 9.5,
			size: 0.92,
			brows: [BRISTLE[2], 1.6],
			mouth: "stern",
		}),
		held: () => [tube("M0 24V-56C0 -78 -26 -76 -22 -56", WOOD, 5), paw(IVORY, COAL)],
	},
	// A wind spirit with a pinwheel.
	601014: {
		// The tail starts 30 units wide and thins to 12. The cloud follows it and hides the broad
		// end.
		body: () => [
			limb("M50 56C72 74 34 78 52 96", SKY, 30, 12, gloss("M48 68Q56 72 52 78", 1.4)),
			limb("M70 20C84 22 96 10 88 2C82 -2 78 6 84 8", SKY, 10, 1.6),
			raised(puffy(50, 38, 32, 24, 9, 6), SNOW, 4),
			paired(ball(68, 49, 7, PINK)),
		],
		face: face({ iris: AZURE, eyes: "plain", lid: 1.2, slant: 1.6, brows: [SKY[2], 1.8], mouth: "yawn" }),
		// The four blades stand at 20, 110, 200 and 290 degrees, and even ones are gold, so
		// opposite blades match. They meet at 0, -48, where the ball covers their tips. To move
		// the hub, change that point in the turn, the blade path and the ball together.
		held: () => [
			staff(WOOD, 44, 3.4),
			times(4, (i) => turned(i * 90 + 20, 0, -48, chip("M0 -48V-74L14 -60Z", i % 2 ? SCARLET : GOLD))),
			ball(0, -48, 3.4, LACE),
			paw(SNOW),
		],
	},
	// An eagle with glasses.
	601015: {
		// The bandage stays outside `paired`, or both wings would wear one. The darker shape
		// follows the wing to form its inner part.
		behind: () => [
			paired(
				moulded(
					"M54 80C50 56 58 28 78 4Q90 -8 96 3Q100 13 94 19Q101 25 95 33Q100 41 92 47Q96 56 87 60Q88 69 78 71Q70 81 54 80Z",
					BRISTLE,
					3.4,
					seam("M94 19Q80 30 72 44M95 33Q82 40 73 52M92 47Q82 50 73 59M87 60Q78 61 70 66", 1),
				),
				moulded("M56 76C54 56 62 34 77 17Q84 13 84 22Q79 29 83 36Q75 41 78 49Q70 52 71 60Q64 64 56 76Z", WOOD, 2),
			),
			// A bandage on the eagle's wing.
			put(16, 22, 1, -38, chip(box(-10, -3.4, 20, 6.8, 2.4), "#f8d0a0"), dotted("M-5 0H6", "#c88858", 1.4, 3.4)),
		],
		// The two feathers of the crest are joined into one path. They and the ruff precede the
		// head so that it covers their roots.
		body: () => [
			torso(BRISTLE, "slim", scales(BRISTLE[2])),
			raised(spiky(50, 54, 20, 11, 12, 7), IVORY, 2),
			chip(blade(48, 18, 20, 8, -16) + blade(54, 18, 14, 8, 16), IVORY),
			beastHead("round", IVORY),
			beak(49, 9.6),
		],
		face: menace({
			iris: GOLD,
			eyes: "beads",
			size: 0.8,
			apart: 10,
			brow: ["bushy", BRISTLE],
			// The glasses belong to the face and not to `body`, because they have to lie over the
			// eyes, which the face draws.
			over: () => glasses(WINE[1]),
		}),
		// In `held` a half outline starts at x 0 instead of 50. The lens is an oval as wide as the
		// top edge of the tube, 10 units to either side, and sits on it at y -56.
		held: () => [
			moulded(mirrored("M0 -56L10 -56L9 -34L7 -33L5 10"), GOLD, 2.4, line("M-10 -34H10M-8 -14H8", WOOD[2], 3)),
			chip(oval(0, -56, 10, 3.4), SKY),
			pinion(BRISTLE),
		],
	},
	// A monkey with a banana.
	601028: {
		behind: () => [limb("M74 84C100 78 84 56 90 46C94 40 100 48 94 51", BRISTLE, 5, 3)],
		// The two side strips of the peel meet at 50, 6, where the middle strip, listed after
		// them, covers the joint. The stub ends at y -10, which is also the value of `top`.
		body: () => [
			torso(BRISTLE, "slim", belly(TAN)),
			paired(moulded(oval(79, 38, 9), BRISTLE, 2, chip(oval(80, 38, 5.4), TAN))),
			beastHead("round", BRISTLE, chip(mirrored("M50 30Q60 20 69 30Q73 38 68 44Q72 58 50 59"), TAN)),
			raised("M34 58Q50 64 66 58L50 78Z", SCARLET, 1.6),
			paired(limb("M50 6C62 6 66 20 76 19", GOLD, 10), circle(51.6, 46, 0.8, INK)),
			limb("M50 -4C50 6 50 16 48 25", GOLD, 8, 3),
			chip(box(47.6, -10, 5, 5, 1), BRISTLE),
		],
		top: -10,
		face: face({ iris: WOOD, eyes: "plain", lid: 1.2, slant: 1.6, brows: [BRISTLE[2], 1.4], mouth: "grin" }),
		// The dark ball sits on the point -8, -58 of the outline, so both must move together.
		held: () => [
			moulded("M-4 12C22 -4 24 -40 -8 -58C4 -36 4 -12 -8 6Z", GOLD, 3),
			ball(-8, -58, 2.4, BRISTLE),
			paw(BRISTLE, TAN),
		],
	},
};
