import { fromHsl, type Rgb, toHsl } from "../colour";
import { drawing, type Look } from "../drawing";
import type { Svg } from "../Recipe";
import { clipped, ellipse, group, linear, radial, rect, shadowed } from "../svg";
import { BASE } from "./base";
import type { Hero } from "./Hero";
import { FOOT, shapeOf, type Touch, touches } from "./shapes";

/** A drawing's side in a figure 200 high. */
const SIDE = 197;
/** The body's picture, in pixels of the figure with y up from the ground. */
export const BODY = { width: 200, height: 225, foot: -7.5 };
const PEG = 22;

const dye =
	([hue, saturation, lift]: NonNullable<Touch["hair"]>) =>
	(colour: Rgb): Rgb => {
		const [ownHue, own, lightness] = toHsl(colour);
		const brown = own > 0.13 && (ownHue < 50 || ownHue > 345);
		return !brown && own < 0.5 && lightness < 0.4
			? fromHsl([hue, saturation, Math.min(0.86, lightness * lift + 0.08)])
			: colour;
	};

/** The hero in a square of side 1 whose upper left corner is 0, 0. */
function likeness(hero: Hero): Svg {
	const { costume, size = 1, flip, eyes } = shapeOf(hero.drawing);
	const { hair, wears = [], look: own, blush } = touches[hero.id] ?? {};
	const look: Look = { hue: hero.hue, of: hero.of, flip, ...own };
	// Filters are too coarse on shapes of one unit, so it is drawn large and scaled down.
	const at = (name: string, x: number, y: number, side: number, as?: Look) =>
		drawing(name, x * 100, y * 100, side * 100, as);
	const parts = costume
		? [
				clipped(ellipse(50, 96, 43, 39, "#fff"), at(costume[0], 0.5, 0.5, 1, costume[1])),
				shadowed(1.5, 1.2, "#141a4066", at(hero.drawing, 0.5, 0.745 - size * (FOOT - 0.5), size, look)),
			]
		: [at(hero.drawing, 0.5, 0.5, 1, look)];
	if (hair) parts.push(dyedHair(hero, at(hero.drawing, 0.5, 0.5, 1, { ...look, recolour: dye(hair) })));
	if (blush)
		parts.push(...[39.5, 60.5].map((x) => ellipse(x, blush * 100, 5, 3.8, radial(["#ff5f8a70", "#ff5f8a00"]))));
	if (eyes) parts.push(shadowed(1, 0.8, "#141a4066", at("eyes", ...eyes)));
	for (const [name, x, y, side, turn] of wears)
		parts.push(shadowed(0.8, 0.6, "#141a4066", at(name, x, y, side, { turn })));
	return group({ transform: "scale(.01)" }, ...parts);
}

/** The dye takes whatever is dark, so it is kept from the eyes and the shoulders. */
function dyedHair(hero: Hero, dyed: Svg): Svg {
	if (shapeOf(hero.drawing).stance !== "bust") return dyed;
	return clipped(
		`<path clip-rule="evenodd" d="M0 0H100V94H85C85 68 80 55 62 50.5H38C20 55 15 68 15 94H0ZM36 28H64V46H36Z"/>`,
		dyed,
	);
}

const placed = (x: number, y: number, side: number, unit: Svg) =>
	group({ transform: `translate(${x} ${y}) scale(${side})` }, unit);

/** The body with the ground at 0, 0 and y down. */
export function body(hero: Hero): Svg {
	const { stance, costume, size = 1, foot = FOOT } = shapeOf(hero.drawing);
	const side = SIDE * (costume ? 1 : size);
	const lowest = { bust: BODY.foot, stands: BASE.thick - 7, flies: BASE.thick + PEG }[stance];
	// A thread of light keeps dark figures apart from dark grounds.
	const figure = shadowed(0, 0.9, "#ffffff90", placed(-side / 2, -lowest - foot * side, side, likeness(hero)));
	if (stance === "bust") return figure;
	const shade = ellipse(0, -BASE.thick + 4, stance === "flies" ? 34 : 62, 13, radial(["#0a0d2a80", "#0a0d2a00"]));
	const glass = linear(["#ffffffd0", "#cfe8ff70", "#ffffffa0"], { x2: 1, y2: 0 });
	return shade + (stance === "flies" ? rect(-4.5, -BASE.thick - 76, 9, 82, 4.5, glass) : "") + figure;
}

/** A hero's head in a square of `size` whose middle is x, y. It reaches beyond the square: clip it. */
export function head(hero: Hero, x: number, y: number, size: number): Svg {
	const { stance, costume, face } = shapeOf(hero.drawing);
	const [faceX, faceY, shown] =
		face ?? (stance === "bust" ? [0.5, costume ? 0.44 : 0.38, costume ? 0.84 : 0.72] : [0.5, 0.5, 0.98]);
	const side = size / shown;
	return placed(x - faceX * side, y - faceY * side, side, likeness(hero));
}
