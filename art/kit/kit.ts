/*
 * Defines the basic look of the interface and turns it into pictures: buttons, surfaces, cells,
 * glyphs, marks and backdrops. Looks are described as plates, and the `part` helpers here add the
 * sheet, the bleed and the slices for stretching. Some looks and drawing functions are exported as
 * well, so that other pictures can match them. `kit` gathers the recipes and ends with recoloured
 * copies of a few surfaces and the backdrop for each tone. A picture's name comes from its key in
 * a table, so renaming a key renames the picture.
 */
import { type Hsl, mix, qualityColours, recoloured } from "../colour";
import { type PictureOptions, type PictureRecipe, picture, type Recipe, type Svg } from "../Recipe";
import {
	blurred,
	circle,
	ellipse,
	group,
	linear,
	moved,
	path,
	radial,
	rect,
	shadowed,
	stroke,
	times,
	turned,
} from "../svg";
import { backdrop } from "./backdrop";
import { type Plate, plate, plateOptions } from "./plate";

/** The colours of a button: the top and the bottom of its surface, and the thick edge below. */
export const buttonColours = {
	gold: ["#ffe27a", "#ff9d2e", "#b8590c"],
	blue: ["#8fb4ff", "#4467e0", "#2a3f9e"],
	green: ["#a6f06c", "#38ac3a", "#1f7429"],
	red: ["#ff9c84", "#e0443c", "#98232b"],
	grey: ["#c3cbe4", "#7f8ab0", "#515b82"],
	off: ["#6a749f", "#4c5580", "#2f375e"],
} as const;
export type ButtonColour = keyof typeof buttonColours;

/**
 * A pressed button has an edge of 1 instead of 5 and no shadow, so it seems to sink. "off" returns
 * early: it has neither light nor shadow, and its edge is 3, or 1 when pressed.
 */
export function button(colour: ButtonColour, radius: number, line: number, down = false): Plate {
	const [top, foot, edge] = buttonColours[colour];
	const fill = [top, foot];
	if (colour === "off") return { radius, fill, border: [line, "#98a2cc"], edge: [down ? 1 : 3, edge] };
	const face: Plate = { radius, fill, border: [line, "#fff"], light: [2, "#ffffff80"] };
	return down ? { ...face, edge: [1, edge] } : { ...face, edge: [5, edge], shadow: [9, 10, "#00000055"] };
}

/**
 * `quality` counts from 1, so quality 1 reads the first entry of `qualityColours`. 0 or a number
 * past the end finds no colours, and taking them apart throws.
 */
export function cell(quality: number, radius = 18): Plate {
	const [light, middle, dark] = qualityColours[quality - 1];
	const fill = radial([middle, dark], { cy: 0.35, r: 0.82 });
	return { radius, fill, border: [3, light], light: [2, "#ffffff88"], shadow: [4, 6, "#00000055"] };
}

export const medal: Plate = {
	radius: 999,
	fill: radial(["#fff", "#b9c6f5"], { cx: 0.4, cy: 0.3, r: 0.9 }),
	border: [2, "#fff"],
	shadow: [2, 3, "#00000066"],
};

/**
 * Top and bottom colours, kept as plain pairs because some surfaces pass them to `stretching` and
 * others use them as an even gradient. On the card, `stretching` gets 0.46 and 0.24: the upper 46%
 * and the lower 46% of the height get 24% of the gradient each, which leaves 52% for the 8% in the
 * middle.
 */
const CARD = ["#4657b8", "#252e76"];
const PAPER = ["#fffaf0", "#ffe9c4"];
/**
 * A gradient for surfaces that are stretched in height. Only the middle part stretches, so it gets most of the
 * gradient. `corner` is the height of the upper part and of the lower one, each as a share of the picture's height.
 * `share` is how much of the gradient each of them gets.
 */
const stretching = ([top, foot]: string[], corner: number, share: number) =>
	linear([top, [corner, mix(top, foot, share)], [1 - corner, mix(top, foot, 1 - share)], foot]);
/**
 * The centre is up and to the left of the middle, which makes the dot look like a lit ball.
 */
const PRESENT = radial(["#fff3a0", "#ffb41f", "#f08a00"], { cx: 0.38, cy: 0.3, r: 0.9 });
const ALERT = radial(["#ff9a8a", "#e5281c"], { cx: 0.35, cy: 0.3, r: 0.9 });
const barFill = (...fill: string[]): Plate => ({ radius: 8, fill, light: [2, "#ffffff88"] });

// biome-ignore format: a table
export const surfaces = {
	tab: [64, 48, { radius: 16, fill: ["#3d4ca8", "#2a3583"], border: [2, "#7f92ea"], light: [2, "#ffffff26"] }],
	tab_on: [64, 48, { ...button("gold", 16, 3), edge: [4, "#b8590c"], shadow: [8, 10, "#00000055"] }],
	card: [112, 92, { radius: 24, fill: stretching(CARD, 0.46, 0.24), border: [3, "#aebcff"], light: [3, "#ffffff50"], shadow: [10, 28, "#0a0d2a99"] }],
	well: [64, 64, { radius: 16, fill: "#141a4080", hollow: [2, 5, "#0a0d2a80"] }],
	row: [64, 60, { radius: 16, fill: ["#5163c4", "#3a489f"], border: [2, "#7f92ea"], light: [2, "#ffffff30"], shadow: [3, 6, "#0a0d2a66"] }],
	row_on: [64, 60, { radius: 16, fill: ["#ffe9a8", "#ffc35a"], border: [2, "#fff"], light: [2, "#ffffff88"], edge: [3, "#c77316"], shadow: [6, 10, "#0a0d2a66"] }],
	paper: [64, 64, { radius: 18, fill: stretching(PAPER, 0.32, 0.12), border: [3, "#fff"], edge: [4, "#d9a866"], shadow: [7, 10, "#0a0d2a66"] }],
	bubble: [56, 44, { radius: 16, fill: ["#ffffff", "#e6ebff"], shadow: [3, 5, "#0a0d2a55"] }],
	bubble_own: [56, 44, { radius: 16, fill: ["#ffe9a8", "#ffd06b"], shadow: [3, 5, "#0a0d2a55"] }],
	slip: [64, 56, { radius: 16, fill: PAPER, border: [2, "#fff"], edge: [3, "#d9a866"] }],
	veil: [40, 40, { radius: 10, fill: "#141a40c0" }],
	sign: [72, 44, { radius: 22, fill: CARD, border: [3, "#fff"], shadow: [5, 10, "#0a0d2a80"] }],
	input: [64, 48, { radius: 16, fill: "#101538b0", border: [2, "#7d8fe0"], hollow: [3, 5, "#0a0d2a99"] }],
	bar: [40, 20, { radius: 10, fill: "#101538", border: [2, "#7d8fe0"] }],
	bar_gold: [32, 16, barFill("#ffe27a", "#ff9d2e")],
	bar_green: [32, 16, barFill("#c0ff86", "#45c936")],
	bar_blue: [32, 16, barFill("#a9d8ff", "#3f8cf0")],
	bar_red: [32, 16, barFill("#ff9c7a", "#e2402f")],
	count: [26, 24, { radius: 12, fill: ["#ff7a6a", "#e5281c"], border: [2, "#fff"] }],
	badge: [48, 30, { radius: 15, fill: ["#ff9a6a", "#e2402f"], border: [2, "#fff"], shadow: [2, 4, "#00000055"] }],
	tag_hot: [40, 24, { radius: 8, fill: ["#ff9a6a", "#e2402f"] }],
	tag_new: [40, 24, { radius: 8, fill: ["#8fe86a", "#2f9c36"] }],
	tag_rest: [40, 24, { radius: 8, fill: "#6d779f" }],
	tag_vip: [40, 24, { radius: 8, fill: ["#ffe27a", "#ff9d2e"] }],
	counter: [56, 34, { radius: 17, fill: "#141a40c0", border: [2, "#7d8fe0"] }],
	scrollbar: [8, 32, { radius: 4, fill: "#aebcffb0" }],
} satisfies Record<string, [width: number, height: number, Plate]>;

/**
 * How the colours change for some groups of screens (see `ui/kit/tones.ts`): degrees by which the hue is turned, and
 * factors for saturation and lightness.
 */
const tones: Record<string, Hsl> = {
	teal: [-36, 0.95, 0.86],
	plum: [62, 0.72, 0.9],
	forest: [-78, 0.62, 0.74],
	brown: [153, 0.6, 0.8],
};

/**
 * Lines in a square of 24. They are stroked and never filled, so a shape has to be described by
 * its strokes, not by its outline. The keys share a folder with the surfaces and the other parts
 * of the kit, so they must not repeat one of those names.
 */
export const glyphs = {
	close: "M6 6L18 18M18 6L6 18",
	back: "M15 5L8 12L15 19",
	plus: "M12 5V19M5 12H19",
	minus: "M5 12H19",
	arrow: "M9 5L16 12L9 19",
	help: "M8 8.5a4 4 0 1 1 5.7 3.6c-1.1 .6-1.7 1.1-1.7 2.2M12 19.6v.1",
};

/** Draws one of `glyphs`, or another path in a square of 24, with its middle at x, y. */
export function glyph(line: string, x: number, y: number, size: number, colour = "#fff"): Svg {
	// Moves the corner so that the middle of the square lands on x, y. At size 36 around 32, 32
	// this is a translation by 14 and a scale of 1.5.
	const place = { transform: `translate(${x - size / 2} ${y - size / 2}) scale(${size / 24})` };
	// The edge is 0.8 wider than the line on either side and is moved down by 0.8. On a level
	// stroke it therefore ends flush at the top and shows 1.6 below, like a small shadow.
	const edge = path(line, "none", stroke("#1a174055", 5.6));
	return group(place, moved(0, 0.8, edge), path(line, "none", stroke(colour, 4)));
}

/**
 * Rays around x, y that fade out at the distance `reach`. `colour` needs six hex digits, because
 * two more are appended for the opacity.
 */
export const rays = (x: number, y: number, reach: number, colour = "#ffffff", count = 12): Svg => {
	// The gradient uses the coordinates of the drawing, so it is centred on x, y for each ray.
	// Relative to the box of a triangle, its centre would miss the point where the rays meet.
	const fade = radial([`${colour}e0`, `${colour}70`, `${colour}00`], {
		gradientUnits: "userSpaceOnUse",
		cx: x,
		cy: y,
		r: reach,
	});
	// Even rays are wide and odd ones narrow: with a reach of 200 they end 60 and 36 units wide.
	// An odd `count` would put two wide rays side by side, the first and the last.
	const ray = (i: number) =>
		path(`M${x} ${y}l${-reach * (i % 2 ? 0.09 : 0.15)} ${-reach}h${reach * (i % 2 ? 0.18 : 0.3)}z`, fade);
	return times(count, (i) => turned((i * 360) / count, x, y, ray(i)));
};

/**
 * Kit pictures are lossless and share one sheet unless `options` says otherwise.
 */
const part = (name: string, size: number | [number, number], draw: () => Svg, options?: PictureOptions) =>
	picture(`image/kit/${name}`, size, draw, { sheet: "kit", lossless: true, ...options });

/**
 * With `stretches` false the slices are dropped but the bleed stays, because the shadow still
 * needs room around the plate.
 */
function platePart(name: string, width: number, height: number, look: Plate, stretches = true): PictureRecipe {
	const { bleed, slice } = plateOptions(width, height, look);
	return part(name, [width, height], () => plate(width, height, look), { bleed, slice: stretches ? slice : undefined });
}

/**
 * Puts a picture on a sheet with lossy compression. For pictures that aren't stretched far and would need many bytes
 * without loss, such as round gradients.
 */
const lossy = (recipe: PictureRecipe): Recipe => ({ ...recipe, sheet: "kit-cells", lossless: false });

/**
 * Makes six pictures for a colour: normal, small and round, each at rest and pressed. The state is
 * both the suffix of the name and, as a boolean, the `down` of `button`. The round one has a
 * radius of half its side and isn't sliced, since stretching would spoil the circle.
 */
function buttons(colour: ButtonColour): Recipe[] {
	return ["", "_down"].flatMap((state) => [
		platePart(`btn_${colour}${state}`, 64, 56, button(colour, 18, 3, !!state)),
		platePart(`btn_small_${colour}${state}`, 48, 40, button(colour, 14, 2, !!state)),
		lossy(platePart(`round_${colour}${state}`, 54, 54, button(colour, 27, 3, !!state), false)),
	]);
}

function ribbon(): Svg {
	const tail =
		path("M44 14H3L15 35L3 56H44Z", linear(["#f08a24", "#c8601a"]), stroke("#fff", 2.5)) +
		path("M28 47L44 56V44Z", "#8a3c08");
	const band = plate(144, 48, { ...button("gold", 12, 3), edge: [3, "#b8590c"], shadow: [5, 6, "#00000055"] });
	// The matrix maps x to 200 - x, which mirrors the left tail within the width of 200. The band
	// spans 28 to 172 and is drawn last, over the inner ends of both tails.
	return tail + group({ transform: "matrix(-1 0 0 1 200 0)" }, tail) + moved(28, 0, band);
}

const sideways = (...stops: [number, string][]) => linear(stops, { x2: 1, y2: 0 });
const TICK: Plate = { radius: 9, fill: ["#a6f06c", "#38ac3a"], border: [2, "#fff"] };
const NO_CELL: Plate = { radius: 18, fill: "#141a4066", hollow: [2, 5, "#0a0d2a66"] };
/**
 * A square outline `inset` units inside a picture of size `side`. A negative inset puts it
 * outside: -2 with a side of 84 gives a square of 88, which needs bleed to be visible.
 */
const frame = (inset: number, side: number, radius: number, colour: string, width: number, more = {}) =>
	rect(inset, inset, side - 2 * inset, side - 2 * inset, radius, "none", { ...stroke(colour, width), ...more });

/**
 * The outline is 4 * 48 + 2 * pi * 16.5, or about 295.7 long, and a dash with its gap is 12.32.
 * That makes 24 whole dashes, so no cut one shows where the outline closes. A new size or radius
 * needs a new gap.
 */
export const emptyCell = () =>
	plate(84, 84, NO_CELL) + frame(1.5, 84, 16.5, "#7f92ea80", 3, { "stroke-dasharray": "5 7.32" });

/**
 * Makes the recoloured copies for one tone, on a sheet of their own. Names get the tone as a
 * suffix, such as card_teal, and sizes and slices stay those of the original, so one can replace
 * the other.
 */
function tonedParts([tone, turn]: [string, Hsl]): Recipe[] {
	const paint = (colour: string) => recoloured(colour, turn);
	// Subtract 16 degrees, because the colours of the wall are more violet than those of the cards.
	const wall = (colour: string) => recoloured(colour, [turn[0] - 16, turn[1], turn[2]]);
	const surface = (name: "card" | "well" | "row" | "tab") => {
		const [width, height, look] = surfaces[name];
		const { bleed, slice } = plateOptions(width, height, look);
		// Recolours the finished SVG instead of the plate, so gradients, borders and shadows are
		// caught in one go. The pattern takes hex colours of six to eight digits that fill a whole
		// quoted value. Short ones such as #fff don't match and keep their colour.
		const draw = () => plate(width, height, look).replace(/(?<=")#[\da-f]{6,8}(?=")/g, paint);
		return part(`${name}_${tone}`, [width, height], draw, { bleed, slice, sheet: `kit-${tone}` });
	};
	return [
		...(["card", "well", "row", "tab"] as const).map(surface),
		picture(`image/kit/backdrop_${tone}`, [1577, 720], () => backdrop(wall), { density: 1 }),
	];
}

export function kit(): Recipe[] {
	// The ends use the same colour as the middle with an opacity of 0, so just the opacity fades.
	// The stops at 0.4 and 0.6 of 200 units are at 80 and 120, which matches the side slices of
	// 80: only the even middle is stretched.
	const toast = sideways([0, "#141a4000"], [0.4, "#141a40e6"], [0.6, "#141a40e6"], [1, "#141a4000"]);
	// Built like the toast: 0.4 of 120 units is 48, the width of its side slices.
	const line = sideways([0, "#aebcff00"], [0.4, "#aebcff90"], [0.6, "#aebcff90"], [1, "#aebcff00"]);
	// Qualities are numbered from 1 in the names as in `cell`, hence i + 1. Heads are cells with a
	// radius of 38, half their side, which makes them round. `lossy` wraps a finished recipe and
	// replaces its sheet, so it has to be the outermost call.
	return [
		...(Object.keys(buttonColours) as ButtonColour[]).flatMap(buttons),
		...Object.entries(surfaces).map(([name, [width, height, look]]) => platePart(name, width, height, look)),
		...qualityColours.map((_, i) => lossy(platePart(`cell_${i + 1}`, 84, 84, cell(i + 1)))),
		...qualityColours.map((_, i) => lossy(platePart(`head_${i + 1}`, 76, 76, cell(i + 1, 38), false))),
		...Object.entries(glyphs).map(([name, line]) => part(name, 32, () => glyph(line, 16, 16, 32))),
		platePart("tick", 28, 28, { radius: 9, fill: "#101538b0", border: [2, "#aebcff"] }, false),
		platePart("hint", 80, 40, { radius: 20, fill: "#141a40", border: [2, "#39437e"] }),
		platePart("dot", 20, 20, { radius: 10, fill: ALERT, border: [2, "#fff"] }, false),
		platePart(
			"dot_free",
			28,
			28,
			{ radius: 14, fill: PRESENT, border: [3, "#fff"], shadow: [2, 4, "#7a3a00a0"] },
			false,
		),
		lossy(platePart("medal", 36, 36, medal, false)),
		part("tick_on", 28, () => plate(28, 28, TICK) + path("M8 14.5l4.5 4.5l8-9.5", "none", stroke("#fff", 4))),
		part("cell_none", 84, emptyCell),
		lossy(
			part("pick", 84, () => blurred(5, frame(-4, 84, 22, "#ffe27a", 9)) + frame(-2, 84, 20, "#fff", 5), {
				bleed: 22,
				slice: [30, 30, 30, 30],
			}),
		),
		part("toast", [200, 48], () => rect(0, 0, 200, 48, 0, toast), { slice: [0, 80, 0, 80] }),
		part("line", [120, 2], () => rect(0, 0, 120, 2, 0, line), { slice: [0, 48, 0, 48] }),
		lossy(part("title", [200, 56], ribbon, { bleed: 6, slice: [0, 56, 0, 56] })),
		part("white", 8, () => rect(0, 0, 8, 8, 0, "#fff")),
		part("eyelid", 256, () => path("M0 0H256V256Q128 160 0 256Z", "#fff"), { density: 1 }),
		part("disc", 128, () => circle(64, 64, 64, "#fff")),
		part("shadow", [128, 32], () => ellipse(64, 16, 64, 16, radial(["#12204a99", "#12204a60", "#12204a00"])), {
			density: 1,
		}),
		part("glow", 128, () => circle(64, 64, 64, radial(["#ffffff", "#ffffffa0", "#ffffff38", "#ffffff00"])), {
			density: 1,
		}),
		part(
			"missing",
			64,
			() =>
				plate(64, 64, { ...NO_CELL, radius: 14 }) + shadowed(1, 1, "#0006", glyph(glyphs.help, 32, 32, 36, "#aebcff")),
		),
		picture("image/kit/rays", 400, () => rays(200, 200, 200), { density: 1 }),
		picture("image/kit/backdrop", [1577, 720], () => backdrop(), { density: 1 }),
		...Object.entries(tones).flatMap(tonedParts),
	];
}
