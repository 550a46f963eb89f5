/*
 * Turns the rows of the effects catalogue into recipes for skeletons in "spine", and adds fixed
 * effects such as beams, strikes, the start of a battle and the cat. `fromRow` derives an effect's
 * length and ground from its row and picks its parts: special ones for its name if there are any,
 * otherwise those of its `motion`. The functions in `motions` and `own` only describe parts, with
 * keyframes as strings in seconds, and `skeleton` makes the recipes from them. Lengths are passed
 * down, so most keyframes scale with the effect.
 */
import { effects } from "../../catalogue";
import { lighter } from "../colour";
import type { Look } from "../drawing";
import { steady, sway } from "../keys";
import type { Recipe } from "../Recipe";
import { loop, type Part, skeleton } from "../skeleton";
import { circle, ellipse, linear, path, radial, rect, stroke, turned } from "../svg";
import { stoneShell } from "./elements";
import { great } from "./great/great";
import { motionEffects } from "./great/motionEffects";
import { hits, shots } from "./hits";
import { marks } from "./marks";
import { blast, comeAndGo, flash, glitter, pop, shower, wave } from "./parts";
import { beam, dot, drawn, glow, piece, ring, star, streak, twinkle } from "./pieces";
import { storm } from "./storms";
import { strikes } from "./strikes";

type Row = (typeof effects.effects)[number];

/**
 * The y of the ground, measured from where a unit's effects are attached: below its foot, at its middle or over its
 * head.
 */
const GROUND: Record<string, number> = { bottom: 38, middle: -115, top: -260 };
/** Seconds after which a lasting effect repeats. */
const ROUND = 1.8;

/**
 * Draws the same arrow twice: a wide grey outline, then a narrower white one over it. Being white
 * and grey, it can take any row's tint. It points up, so `thingOf` turns it by 180 for a down
 * arrow.
 */
const chevron = piece("battle", "chevron", 64, () =>
	[stroke("#505050", 13), stroke("#fff", 5)].map((line) => path("M32 8L56 34H42V56H22V34H8Z", "#fff", line)).join(""),
);
/**
 * Almost clear up to 0.7 of the gradient and white at the rim, with a tilted ellipse as a
 * highlight near the upper left.
 */
const bubble = piece(
	"battle",
	"bubble",
	200,
	() =>
		circle(100, 100, 97, radial([[0.7, "#ffffff08"], [0.94, "#ffffff80"], "#fff"])) +
		turned(-38, 56, 46, ellipse(56, 46, 24, 9, "#ffffffb0")),
);

/**
 * The violet gradient covers all but 5 units at the top and bottom, where the gold beneath shows
 * as a border.
 */
const band = piece(
	"battle",
	"band",
	[32, 200],
	() => rect(0, 0, 32, 200, 0, "#ffd86b") + rect(0, 5, 32, 190, 0, linear(["#2a2080", "#7a46e0", "#2a2080"])),
);

/** Replacements for drawings that would look wrong in a battle: smileys, and drawings in a misleading colour. */
const standIns: Record<string, [string, Look?]> = {
	"downcast-face-with-sweat": ["sweat-droplets", { hue: 50, lightness: 1.3 }],
	"zipper-mouth-face": ["muted-speaker"],
	bubbles: ["bubbles", { tint: "#9be15d", lightness: 0.85 }],
	"growing-heart": ["green-heart"],
};

function thingOf({ name, drawing: [first], colour }: Row, size?: number): Part {
	if (first.endsWith("-arrow")) return { picture: chevron, tint: colour, angle: first === "up-arrow" ? 0 : 180 };
	const [drawing, look] = name === "Buff/bleed" ? [first, { tint: colour }] : (standIns[first] ?? [first]);
	return { picture: drawn("battle", drawing, size, look) };
}

/**
 * By the catalogue's `motion`: returns the parts of an effect. `seconds` is its length, and `ground` the y of the
 * ground.
 */
const motions: Record<string, (row: Row, seconds: number, ground: number) => Part[]> = {
	...motionEffects,
	// Flies to the right: the streak's pivot is near its right end, and the dots drift left from
	// -30 to -150 while they shrink. Four dots start a quarter of the loop apart, 0.075 s at 0.3
	// s, so the trail has no gap when the loop restarts. The projectile's own part is spread last
	// and can therefore replace the spin.
	fly: (row, seconds) => [
		{ picture: streak, tint: row.colour, size: [220, 52], pivot: [0.92, 0.5], scaleY: sway(seconds, 1, 0.75) },
		{ picture: glow, tint: row.colour, size: 170, scale: sway(seconds, 1, 1.15) },
		{
			picture: dot,
			tint: lighter(row.colour, 0.5),
			size: 15,
			n: 4,
			every: seconds / 4,
			spread: [0, 56],
			x: steady(seconds, -30, -150),
			scale: `0 1.2, ${seconds} 0`,
		},
		{ angle: steady(seconds, 0, -360), ...shots[row.name] },
	],
	// Uses only the part of the storm in the air. `fromRow` makes a separate skeleton of the
	// floor.
	rain: ({ name, colour }) => storm(name, colour).air,
	// A copy lives for 65% of the effect, and the starts share the rest, so the last copy ends
	// with the effect. At 1.8 s, a copy lives 1.17 s, and the four things start 0.21 s apart: the
	// last at 0.63 s, ending at 1.8 s. The seven twinkles need six gaps instead of three, so their
	// `every` must come after `...rising`.
	rise: (row, seconds, ground) => {
		const life = seconds * 0.65;
		const rising: Part = { every: (seconds - life) / 3, y: `0 0, ${life} 130 quadOut`, scale: pop(life) };
		return [
			{
				picture: beam,
				tint: row.colour,
				size: [330, 300],
				pivot: [0.5, 0.9],
				at: [0, ground],
				alpha: comeAndGo(seconds, 0.6),
				scaleY: `0 .3, ${life} 1 quadOut`,
			},
			wave(row.colour, 280, seconds, { at: [0, ground], scaleY: 0.32 }),
			{
				picture: twinkle,
				tint: lighter(row.colour, 0.6),
				size: 40,
				...rising,
				n: 7,
				every: (seconds - life) / 6,
				spread: [200, 90],
				at: [0, ground + 70],
			},
			{ ...thingOf(row), size: 74, n: 4, spread: [210, 30], at: [0, ground + 35], ...rising },
		];
	},
	// Each of the four things falls for 0.7 of the length, and they start 0.1 apart. The last
	// starts at 0.3 and so ends exactly with the effect; more copies or a longer gap would run
	// past it.
	fall: (row, seconds) => [
		flash(row.colour, 320, seconds),
		wave(row.colour, 320, seconds, { y: `0 80, ${seconds} -110 quadIn`, scaleY: 0.32, scale: `0 1, ${seconds} .7` }),
		{
			...thingOf(row),
			size: 74,
			n: 4,
			every: seconds * 0.1,
			spread: [160, 40],
			y: `0 70, ${seconds * 0.7} -60 quadIn`,
			scale: pop(seconds * 0.7),
		},
	],
	/** Shows a sign beside the head for a moment. */
	badge: (row, seconds, ground) => {
		// Measured from the ground, so the sign is at the same height wherever the effect is
		// attached: 38 + 175 = 213 for "bottom", -260 + 175 = -85 for "top".
		const at: Part["at"] = [80, ground + 175];
		// Shared by the glow and the sign, so that they move together.
		const rising = { at, y: `0 -16, ${seconds * 0.35} 8 backOut, ${seconds} 30` };
		return [
			wave(row.colour, 300, seconds * 0.7, { at: [0, ground], scaleY: 0.32 }),
			{ picture: glow, tint: row.colour, size: 170, ...rising, alpha: comeAndGo(seconds, 0.9) },
			{ ...thingOf(row), size: 84, ...rising, scale: pop(seconds) },
		];
	},
	// Both parts have the same sway in `y`, which keeps the glow behind the thing. Only the thing
	// tilts.
	float: (row, seconds) => [
		{ picture: glow, tint: row.colour, size: 170, alpha: 0.9, y: sway(seconds, -6, 4) },
		{ ...thingOf(row), size: 82, y: sway(seconds, -6, 4), angle: sway(seconds, -6, 6) },
	],
	// The times are fixed, unlike in the other motions, and don't follow the row's length: the
	// thing beats twice within 0.7 s, and the wave takes 0.9 s.
	pulse: (row) => [
		{ picture: glow, tint: row.colour, size: 160, alpha: 0.7 },
		wave(row.colour, 180, 0.9),
		{ ...thingOf(row), size: 78, scale: ".12 1.25 quadOut, .3 1, .42 1.15 quadOut, .7 1" },
	],
	// The width grows while the height shrinks, and the other way round, so the bubble wobbles
	// instead of just swelling.
	dome: (row, seconds) => [
		{ picture: bubble, tint: row.colour, size: 270, scaleX: sway(seconds, 1, 1.04), scaleY: sway(seconds, 1.03, 0.99) },
		glitter("#ffffff", 2, [170, 170], seconds, { size: 26 }),
	],
	// Any first drawing other than "ice" gives the stone shell.
	cover: (row, seconds) =>
		row.drawing[0] === "ice"
			? [
					// The client attaches ice and stone below the foot, whatever the `place` of their rows is.
					{ ...thingOf(row, 224), size: 285, at: [0, GROUND.bottom + 92], alpha: 0.58 },
					glitter("#ffffff", 4, [190, 190], seconds, { at: [0, GROUND.bottom + 100] }),
				]
			: [{ picture: stoneShell, size: 230, pivot: [0.5, 0.92], at: [0, GROUND.bottom] }],
};

/**
 * Makes a flat orbit look deep. A quarter of the way through, the part is lowest and largest
 * (1.1), as if in front; at three quarters it is highest and smallest (0.6), as if behind. Start
 * and end have the same height and scale, so the round can repeat without a jump.
 */
const circling = (seconds: number, wide: number, deep: number): Part => ({
	x: sway(seconds, -wide, wide),
	y: `${seconds / 4} ${-deep} sineOut, ${seconds * 0.75} ${deep}, ${seconds} 0 sineIn`,
	scale: `0 .85, ${seconds / 4} 1.1, ${seconds * 0.75} .6, ${seconds} .85`,
});

/** By name: effects that need other parts than those of their `motion`. */
const own: Record<string, (row: Row, seconds: number) => Part[]> = {
	"Fly/arrow": (_, seconds) => [
		{ picture: streak, tint: "#ff9d2e", size: [260, 30], pivot: [1, 0.5] },
		{ picture: streak, size: [200, 14], pivot: [1, 0.5] },
		{ picture: drawn("battle", "bow-and-arrow#0,5,6,9,10"), size: 104, angle: sway(seconds, -43, -47) },
	],
	// Three stars on one orbit, started a third of a round apart, so they stay evenly spaced. The
	// ring beneath marks the orbit.
	xuanyun: (_, seconds) => [
		{ picture: ring, tint: "#ffe27a", size: [190, 48], at: [0, -28], alpha: 0.5 },
		{
			picture: star,
			size: 56,
			n: 3,
			every: seconds / 3,
			at: [0, -28],
			...circling(seconds, 82, 18),
			angle: sway(seconds, -14, 14),
		},
	],
	tongyongshifa: ({ colour }, seconds) => blast(colour, 300, seconds),
};

/** A beam that points right from its origin. The client stretches it to the target. */
const ray = (tint: string): Part[] => [
	{ picture: glow, tint, size: [560, 110], at: [225, 0], alpha: comeAndGo(0.5, 0.9) },
	...[tint, "#ffffff"].map(
		(colour, i): Part => ({
			picture: streak,
			tint: colour,
			size: [450, 44 - i * 26],
			pivot: [0, 0.5],
			scaleY: "0 0, .06 1.3, .16 .8, .26 1.1, .5 0 quadIn",
		}),
	),
];

/**
 * Great effects are built elsewhere from the name alone, so they return before any length or
 * ground is worked out.
 */
function fromRow(row: Row): Recipe[] {
	if (row.motion === "great") return great(row.name);
	// Flying effects loop every 0.3 s whatever their `ms` is, and `ms` 0 means a lasting effect
	// that loops every 1.8 s. Any other row plays once: 600 ms gives 0.6 s and no `repeats`.
	const repeats = row.motion === "fly" ? 0.3 : row.ms === 0 ? ROUND : undefined;
	const seconds = repeats ?? row.ms / 1000;
	const ground = GROUND[row.place ?? "bottom"];
	// The first match wins: `hits` by name, then `own` by name, then the row's `motion`. A new
	// `motion` in the catalogue therefore needs a function in `motions`, unless its rows are
	// matched by name.
	const parts =
		hits[row.name]?.(row.colour) ?? own[row.name]?.(row, seconds) ?? motions[row.motion](row, seconds, ground);
	// Rain gets a second skeleton, with "_di" after its name, for what happens on the ground.
	const floor =
		row.motion === "rain" ? skeleton(`spine/${row.name}_di`, seconds, storm(row.name, row.colour).floor) : [];
	return [...skeleton(`spine/${row.name}`, repeats ? loop(repeats) : seconds, parts), ...floor];
}

/**
 * Delays in the fixed effects must fit their lengths. In "ruchang_tx", the last of 14 streaks
 * starts at 13 × 0.045 = 0.585 s and ends at 0.935 s, within the 1 s. In "start", one dagger is
 * mirrored by its parent's `scaleX` of -1, and the blast waits 0.2 s, the moment when the daggers
 * meet. In "Cat_show", three notes 0.4 s apart fill the loop of 1.2 s. Parts with a `parent`
 * follow the part of that `name`, so both must change together.
 */
export const battleEffects = (): Recipe[] => [
	...effects.effects.flatMap(fromRow),
	...marks(),
	...skeleton("spine/Beam/thunder", 0.5, ray("#ffd23e")),
	...skeleton("spine/Beam/light", 0.5, ray("#9fe0ff")),
	...Object.entries(strikes).flatMap(([name, parts]) => skeleton(`spine/${name}`, 0.45, parts)),
	...skeleton("uispine/battle/ruchang_tx", 1, [
		{ name: "slant", angle: 6, scaleY: "0 0, .15 1 backOut, .84 1, 1 0 backIn" },
		{ picture: band, parent: "slant", size: [1900, 300] },
		{ picture: glow, tint: "#ffd86b", size: [900, 620], at: [-280, 0], alpha: comeAndGo(1, 0.9) },
		{
			picture: streak,
			parent: "slant",
			size: [520, 9],
			n: 14,
			every: 0.045,
			spread: [200, 260],
			x: steady(0.35, -900, 900),
			alpha: comeAndGo(0.35, 0.9),
		},
	]),
	...skeleton("uispine/battle/start", 1, [
		{ picture: glow, tint: "#8a1c2c", size: [2400, 380], scaleY: "0 0, .15 1 backOut, .8 1, 1 0 quadIn" },
		...[1, -1].flatMap((side): Part[] => [
			{ name: `side${side}`, scaleX: side },
			{
				picture: drawn("battle", "dagger", 190),
				parent: `side${side}`,
				at: [0, 86],
				x: "0 620, .2 -8 quadIn, .5 0 wobble",
				angle: "0 -380, .2 -90 quadIn",
				alpha: "0 0, .05 1, .78 1, .92 0",
			},
		]),
		...blast("#ffd86b", 620, 0.6, { delay: 0.2, at: [0, 50] }),
	]),
	...skeleton("spineBin/Cat/Cat_attack", 1, [
		wave("#ffd86b", 420, 0.5, { scaleY: 0.32, n: 2, every: 0.25, scale: "0 1, .5 .1 quadIn", alpha: comeAndGo(0.5) }),
		shower(twinkle, 8, 36, 190, 0.6, { tint: "#ffe9a8", at: [0, 60], every: 0.05, out: "0 190, .6 0 quadIn" }),
	]),
	...skeleton("spineBin/Cat/Cat_show", loop(1.2), [
		{
			picture: drawn("battle", "musical-note", 48, { tint: "#ff7ab0", lightness: 1.7 }),
			size: 36,
			n: 3,
			every: 0.4,
			spread: [130, 20],
			at: [0, 90],
			y: steady(1, 0, 70),
			angle: sway(1, -14, 14),
			scale: pop(1),
		},
		glitter("#ffe9a8", 3, [150, 90], 1.2, { at: [0, 70], size: 26 }),
	]),
];
