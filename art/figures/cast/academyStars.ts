/*
 * Draws five more academy heroes as layered SVG, with the bottom layer first. The parts are
 * functions, so their shapes are built on each call, while each face is set up when the module
 * loads. Several bands, stripes and bricks are computed from a counter, and the singer and the
 * girl with the frame share the colours of `RAINBOW`. `top` raises the upper edge of a head
 * picture in art/figures/body.ts, to make room for what stands on the head, such as the pilot's
 * propeller or the cook's hat.
 */
import { ellipse, path, times, turned } from "../../svg";
import { NAVY, SKY, SNOW } from "../doll/camps";
import type { Dolls } from "../doll/Doll";
import { apron, buttons, coat, ribbon, scarf, torso } from "../doll/dress";
import { face, freckles, head, moustache, neck } from "../doll/face";
import { braid, fringe, lock, mane } from "../doll/hair";
import { brim, dome, goggles } from "../doll/hats";
import { blessing, hand, shield } from "../doll/held";
import { blade, box, drop, heart, mirrored, oval, puffy, star } from "../doll/outlines";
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
	jewel,
	LACE,
	LEAF,
	line,
	moulded,
	paired,
	put,
	RUBY,
	raised,
	SKIN,
	STEEL,
	seam,
	sparkle,
	TAN,
	type Tones,
	tube,
	twinned,
	WOOD,
} from "../doll/vinyl";

const CANDY: Tones = ["#ffe0f0", "#ffa0d0", "#d85ca8"];
const LEATHER: Tones = ["#d8a070", "#a06438", "#5c3020"];
const COCOA: Tones = ["#a87860", "#6c4038", "#3c2028"];
/**
 * These are five flat colours and not a set of tones. They are picked by position, with `slice` or
 * an index, so a new order would recolour the singer's hair and notes as well as the painted
 * girl's apron, cheek and flower.
 */
const RAINBOW = ["#ff7090", "#ffc84a", "#78e088", "#58b8ff", "#b080f8"];

/**
 * x, y is the middle of the note's head. The stem starts 2 to the right, just inside the head's
 * half width of 2.4, and rises 8: `note(93, 12, ...)` has its stem from 95, 12 to 95, 4.
 */
const note = (x: number, y: number, colour: string) =>
	ellipse(x, y, 2.4, 1.8, colour) + line(`M${x + 2} ${y}v-8l3.6 2`, colour, 1);

/** More heroes of the academy, with four and five stars. */
export const academyStars: Dolls = {
	// The singer.
	205010: {
		behind: () => [note(93, 12, RAINBOW[1]), note(8, 8, RAINBOW[2])],
		// The coloured bands in the hair leave out the first colour, a pink close to the hair
		// itself. They start at y 44, 51, 58 and 65. Each is 7.4 thick but only 7 from the next,
		// and this overlap keeps the hair from showing between them.
		body: () => [
			paired(
				lock(
					"M68 14C86 10 90 28 86 40Q84 50 93 56Q96 68 84 72Q87 66 82 64Q70 60 73 40Z",
					CANDY,
					"",
					...RAINBOW.slice(1).map((colour, i) => line(`M66 ${44 + i * 7}q14 6 32 -2`, colour, 7.4)),
					seam("M79 18Q84 30 80 44T88 62"),
				),
			),
			paired(lock(oval(70, 8, 9.4), CANDY, "M65 9Q66 2 73 4T72 12")),
			mane("bob", CANDY),
			torso(SNOW, "slim", path(mirrored("M50 78L60 73L64 97"), SKY[1]), buttons(50, 83, 2)),
			neck(),
			paired(
				raised(puffy(70, 69, 7, 6, 7, 2), SKY, 1.6),
				raised("M50 73L56 60.6L65 63Q62 72 50 73Z", NAVY, 1, line("M63 63Q60 70 51 71", "#fff", 0.7)),
			),
			ribbon(50, 73, 1.05, GOLD),
			head(SKIN, "none", "broad"),
			fringe("points", CANDY),
			tube("M26 32C24 0 76 0 74 32", SKY, 2.4),
			paired(raised(oval(75, 38, 5, 8), NAVY, 1.4), chip(star(76, 38, 3.8), GOLD)),
			path(star(35.6, 47.6, 1.9), SKY[1]),
		],
		face: face({
			iris: "#58a8ff",
			eyes: "round",
			mouth: "cheeky",
			lashes: "#582048",
			over: () => paired(sparkle(60, 40, 2)),
		}),
		held: () => [
			tube("M0 18V-28", SNOW, 7),
			ribbon(0, -22, 1.6, CANDY),
			moulded(oval(0, -42, 13), GOLD, 3, seam("M-12 -46H12M-12 -38H12M-4 -55V-29M4 -55V-29", 1)),
			blessing(0, -68, 8),
			hand(SKY),
		],
	},
	// The stunt pilot.
	205011: {
		behind: () => [
			moulded(
				"M60 58Q74 58 82 49Q90 41 99 44L95 49L99 54Q90 52 86 60Q80 69 62 67ZM66 66Q80 70 94 64L92 69L95 73Q80 78 66 71Z",
				SNOW,
				2,
				line("M92 42V56M88 64V76", SKY[1], 2),
			),
		],
		// The propeller's mast comes before the dome, which covers its foot at y 4. Both blades
		// start at 50, -6, where the ball is drawn last to hide the joint, so the mast's top, the
		// blades, the centre of the turn and the ball belong together.
		body: () => [
			mane("flared", GOLD),
			torso(NAVY, "slim", line("M50 66V97", GOLD[1], 1)),
			coat(NAVY, SKY, GOLD[1]),
			put(68, 81, 1, 0, twinned(chip(blade(0, 0, 8, 3.6, 75), GOLD)), jewel(0, 0, 1.6, SKY)),
			raised(puffy(50, 64, 20, 6, 12, 2.6), BONE, 1.8),
			scarf(SNOW),
			head(TAN, "none", "slender"),
			fringe("short", GOLD),
			tube("M50 4V-5", STEEL, 2),
			turned(-8, 50, -6, chip(blade(50, -6, 24, 7, 90), RUBY), chip(blade(50, -6, 24, 7, -90), SKY)),
			ball(50, -6, 2.8, GOLD),
			paired(raised("M69 24L77 22Q81 38 76 51Q71 52 70 47Z", LEATHER, 1.6, ball(75, 37, 2.2, GOLD))),
			dome(LEATHER, seam("M50 2V20")),
			goggles(16, SKY),
			put(63, 48, 1, -18, chip(box(-3.4, -1.3, 6.8, 2.6, 1), "#f8d0a0")),
		],
		top: -11,
		face: face({ iris: "#40c0b0", eyes: "almond", slant: 1, brows: [GOLD[2], 1.2], mouth: "smirk", lashes: "#4c2818" }),
		// The plane has its own 0, 0 and is scaled by 1.1 and turned by 18 degrees as a whole. The
		// stick is outside that group: its end at -4, -18 has to point at the plane's middle, -4,
		// -30, and must follow if the plane moves.
		held: () => [
			put(
				-4,
				-30,
				1.1,
				18,
				chip("M22 -2L27 -17H32L31 0Z", RUBY),
				moulded("M-26 -8Q-10 -13 32 -2Q10 9 -22 9Q-30 2 -26 -8Z", SKY, 3, path(star(8, -1, 4.6), "#fff")),
				line("M-16 -18V8M-2 -18V8", WOOD[2], 1.4),
				tube("M-21 -19H4M-21 10H4", RUBY, 5),
				ellipse(-30, 0, 2.6, 17, "#ffffffa0"),
				ball(-29, 0, 3.6, GOLD),
			),
			tube("M0 10L-4 -18", WOOD, 4),
			hand(NAVY, LEATHER, BONE),
		],
	},
	// The girl who has stepped out of a painting, with its frame behind her.
	205012: {
		// The frame is the first layer of `body` and not a `behind`. It still lies under
		// everything else, but in this way it also appears in head pictures, for which body.ts
		// does not call `behind`.
		body: () => [
			turned(
				7,
				54,
				36,
				raised(puffy(54, 36, 37, 42, 22, 2.6), GOLD, 2.4),
				moulded(
					oval(54, 36, 32, 37),
					SKY,
					2,
					path(puffy(76, 20, 9, 3, 6, 3), "#fff"),
					path("M50 60Q70 38 92 48V80H50Z", LEAF[0]),
				),
				line(oval(54, 36, 32.6, 37.6), GOLD[2], 1),
			),
			mane("bob", COCOA),
			torso(
				SNOW,
				"slim",
				times(5, (i) => line(`M15 ${68 + i * 5.6}H85`, NAVY[1], 2.2)),
			),
			neck(BROWN),
			apron(
				SKY,
				...RAINBOW.slice(0, 3).map((colour, i) =>
					path(puffy(44 + i * 6.4, 82 + (i % 2) * 4, 1.6, 1.6, 5, 1.2), colour),
				),
			),
			head(BROWN, "none"),
			braid(69, 50, -6, 4, COCOA, GOLD),
			fringe("swept", COCOA),
			line("M34 48L39 47", RAINBOW[3], 1.7),
			tube("M44 0L42 -5", NAVY, 2),
			raised("M17 21C12 6 34 -2 52 -1Q70 0 72 11Q50 11 30 23Q21 27 17 21Z", NAVY, 2.6, gloss("M48 2.6Q58 2 64 6")),
			flower(66, 10, 5, RAINBOW[0]),
		],
		top: -9,
		face: face({ iris: "#38c8d8", size: 1.05, mouth: "smile" }),
		held: () => [
			tube("M0 24V-50", WOOD, 5.4),
			aura(0, -74, 34, "#58c8ff"),
			moulded(
				"M-6 -56C-20 -70 -4 -82 4 -98C18 -78 14 -64 6 -56Z",
				BONE,
				2.4,
				chip("M-20 -70Q-6 -62 0 -70T20 -68V-100H-20Z", SKY),
			),
			chip(box(-6.6, -58, 13, 12, 2), GOLD),
			chip(drop(-20, -84, 3.6), SKY),
			chip(drop(-24, -62, 2.6), RAINBOW[0]),
			hand(SNOW, BROWN, NAVY),
		],
	},
	// The cook.
	204001: {
		// The ladle's bowl is turned to match its handle. The handle goes 18 right and 34 up,
		// which is about 28 degrees from upright, the angle given to `put`; a new slope needs a
		// new angle.
		behind: () => [
			tube("M70 76L88 42", STEEL, 2.4),
			put(90, 37, 1, 28, moulded(oval(0, 0, 6, 7.4), STEEL, 2, ellipse(0.4, -0.4, 3.6, 5, STEEL[2]))),
		],
		body: () => [
			mane("bob", "#c86838"),
			torso(SKY, "slim", paired(chip("M66 76H84V80H67Z", SNOW))),
			neck(TAN),
			paired(raised(puffy(64, 68, 3, 8, 8, 2), LACE, 1)),
			apron(SNOW, chip(heart(50, 83, 4.4), RUBY), dotted("M39 76H62", SKY[1], 1.4, 3)),
			ribbon(50, 64.6, 0.9, RUBY),
			head(TAN, "none"),
			freckles(),
			paired(lock(oval(73, 55, 7), "#c86838", "M69 55Q71 49 76 52T75 59"), ball(71, 48, 2, SKY)),
			fringe("points", "#d87840"),
			turned(
				-9,
				50,
				20,
				moulded(puffy(50, -1, 23, 8, 7, 6), SNOW, 3, seam("M40 12Q36 4 38 -3M50 12V-4M60 12Q64 4 62 -3", 0.8)),
				raised(mirrored("M50 7Q62 7 70 10L71 19Q61 15 50 15"), SNOW, 1.6, line("M28 17Q50 10 72 17", NAVY[1], 2.4)),
				chip(star(62, 12, 3.4), GOLD),
			),
		],
		top: -16,
		face: face({ iris: "#e88830", size: 1.05, mouth: "laugh", lashes: "#4c2018" }),
		// The pot's opening has the same y and half width as the top of its outline, -38 and 22.
		// The soup is 18.6 wide on either side, so 3.4 of the white rim stays visible at the left
		// and right.
		held: () => [
			twinned(tube("M20 -32Q31 -32 21 -22", GOLD, 3)),
			moulded("M-22 -38H22Q25 -8 0 -8T-22 -38Z", NAVY, 3, dotted("M-16 -22Q0 -16 18 -22", "#fff", 3.4, 8)),
			chip(oval(0, -38, 22, 6), SNOW),
			ellipse(0, -38, 18.6, 4.2, "#ffa838"),
			ball(-6, -40, 3.4, LEAF),
			ball(6, -40, 3, RUBY),
			line("M-12 -48q-5 -5 0 -9t0 -9M12 -48q-5 -5 0 -9", "#ffffffa0", 2.4),
			blessing(0, -66, 8),
			hand(SKY, TAN),
		],
	},
	// The builder, whose shield is a brick wall.
	204003: {
		// As with the cook's ladle, the hammer's head follows its handle: 20 right and 38 up is
		// again about 28 degrees.
		behind: () => [
			tube("M68 74L88 36", WOOD, 3.6),
			put(88, 35, 1, 28, moulded(box(-11, -6, 22, 12, 3), STEEL, 2, line("M-5 -6V6M5 -6V6", GOLD[1], 1.6))),
		],
		body: () => [
			torso(NAVY, "broad", paired(path("M56 58H70L72 97H56Z", "#ff9838"), line("M56 80H72", "#fff8c0", 3))),
			head(TAN, "round", "square"),
			lock(
				mirrored("M50 48Q64 50 72 39Q78 58 66 66Q58 71 50 71"),
				"#8c5438",
				"M58 60L59 67M50 62V69M42 60L41 67M66 55L67 61M34 55L33 61",
			),
			line("M45.6 55.4Q50 58.6 54.4 55.4", "#fff", 1.6),
			moustache("#a06844"),
			ball(50, 45.4, 3.2, ["#ffd8b8", "#f8a888", "#d87058"]),
			dome(GOLD, chip(box(45, 0, 10, 24, 3), GOLD)),
			brim(GOLD, 31),
			jewel(50, 12, 3.6, ["#fff", "#d0f0ff", "#68b8ff"]),
		],
		face: face({ iris: "#5890d8", eyes: "plain", size: 0.8, lid: 1, brows: ["#6c3c28", 2.8] }),
		// The joints between the bricks form one path. Row i starts at y -30 + 13i, and its
		// upright joints are at x 0 and 22 if i is even, but at -12 and 12 if it is odd, so that
		// the bricks are staggered. For i = 1, the row starts at y -17. The second joint is drawn
		// upwards, because the pen is already at the bottom of the row.
		held: () => [
			shield(
				"tower",
				NAVY,
				"#e07850",
				line(
					times(6, (i) => `M-30 ${-30 + i * 13}H30M${i % 2 ? -12 : 0} ${-30 + i * 13}v13m${i % 2 ? 24 : 22} 0v-13`),
					"#ffe8d0",
					2,
				),
			),
		],
		// The `hand` that is called here is the imported function; a property's name is not in
		// scope inside its own arrow function. The other heroes in this record draw the hand as
		// the last layer of `held` instead.
		hand: () => hand("#ff9838", TAN, "#fff8c0"),
	},
};
