import { fromHsl, type Rgb, toHsl } from "../colour";
import { drawing, type Look } from "../drawing";
import type { Svg } from "../Recipe";
import {
	clipped,
	dropShadow,
	ellipse,
	filteredWithin,
	group,
	linear,
	moved,
	outlined,
	radial,
	rect,
	shadowed,
} from "../svg";
import { BASE } from "./base";
import { cast } from "./cast/cast";
import { type Doll, FACE_BOX, type Mood } from "./doll/Doll";
import { drawingsOf, type Hero } from "./Hero";
import { FOOT, shapeOf, type Touch, touches } from "./shapes";

/** A drawing's side in a figure 200 high. */
const SIDE = 197;
/** The body's picture, in pixels of the figure with y up from the ground. */
export const BODY = { width: 200, height: 225, foot: -7.5 };
const PEG = 22;

const MOONLIT: Look = { lightness: 1.4, saturation: 1.35 };

const dye =
	([hue, saturation, lift]: NonNullable<Touch["hair"]>) =>
	(colour: Rgb): Rgb => {
		const [ownHue, own, lightness] = toHsl(colour);
		const brown = own > 0.13 && (ownHue < 50 || ownHue > 345);
		return !brown && own < 0.5 && lightness < 0.4
			? fromHsl([hue, saturation, Math.min(0.86, lightness * lift + 0.08)])
			: colour;
	};

// Filters are too coarse on shapes of one unit, so a likeness is drawn in hundredths and scaled down.
const at = (name: string, x: number, y: number, side: number, look?: Look) =>
	drawing(name, x * 100, y * 100, side * 100, look);
const unit = (...parts: Svg[]) => group({ transform: "scale(.01)" }, ...parts);
const raised = (part: Svg) => shadowed(1, 0.9, "#141a4066", part);

/** The dye takes whatever is dark, so it is kept from a bust's eyes and shoulders. */
const HAIR = `<path clip-rule="evenodd" d="M0 0H100V70H82C80 61 73 53 62 50.5H38C27 53 20 61 18 70H0ZM36 28H64V38H36Z"/>`;

/** A drawing in a square of side 1 whose upper left corner is 0, 0. */
function likeness(hero: Hero): Svg {
	const motif = drawingsOf(hero).drawing;
	const { stance, costume, size = 1, flip, eyes, dark } = shapeOf(motif);
	const { hair, behind, look: own } = touches[hero.id] ?? {};
	const look: Look = { hue: hero.hue, of: hero.of, flip, ...(dark && MOONLIT), ...own };
	const parts: Svg[] = behind ? [at(behind[0], 0.5, behind[1], behind[2], behind[3])] : [];
	if (costume) {
		parts.push(clipped(ellipse(50, 96, 43, 39, "#fff"), at(costume[0], 0.5, 0.5, 1, costume[1])));
		parts.push(raised(at(motif, 0.5, 0.745 - size * (FOOT - 0.5), size, look)));
	} else {
		const whole = at(motif, 0.5, 0.5, 1, look);
		parts.push(dark ? outlined(1, "#e6dcff", whole) : whole);
	}
	if (hair) {
		const dyed = at(motif, 0.5, 0.5, 1, { ...look, recolour: dye(hair) });
		parts.push(stance === "bust" ? clipped(HAIR, dyed) : dyed);
	}
	if (eyes) parts.push(raised(at("eyes", ...eyes)));
	return unit(...parts);
}

const placed = (x: number, y: number, side: number, inner: Svg) =>
	group({ transform: `translate(${x} ${y}) scale(${side})` }, inner);

/** A thread of light keeps dark figures apart from dark grounds. */
const threaded = (figure: Svg) => filteredWithin(4, dropShadow(0, 0.9, "#ffffff90"), figure);

/** Heroes of few stars are smaller. */
export const statureOf = ({ kind, star }: Hero) => (kind === "hero" ? Math.min(1, 0.8 + star * 0.045) : 1);

/** Pixels of the figure for a unit of its doll, and where the doll's 0, 0 lies from the ground. */
function dollPlace(hero: Hero) {
	const side = SIDE * statureOf(hero);
	return [-side / 2, -BODY.foot - FOOT * side, side / 100] as const;
}

const faceOf = ({ face: { draw, shift = [0, 0] } }: Doll, mood: Mood) => moved(...shift, draw(mood));

/** A doll's face, to lie over its `body`. */
export function moodOf(hero: Hero, mood: Mood): Svg {
	const doll = cast[hero.id];
	return doll ? placed(...dollPlace(hero), faceOf(doll, mood)) : "";
}

/** The box around all moods, in pixels of the figure with y up from the ground. */
export function faceBox(hero: Hero, { face: { shift = [0, 0] } }: Doll) {
	const [x, y, scale] = dollPlace(hero);
	const [width, height] = [FACE_BOX.width, FACE_BOX.height].map((side) => Math.ceil(side * scale));
	const [left, top] = [x + (FACE_BOX.x + shift[0]) * scale, y + (FACE_BOX.y + shift[1]) * scale].map(Math.round);
	return { left, width, height, foot: -top - height };
}

/** The body with the ground at 0, 0 and y down. */
export function body(hero: Hero): Svg {
	const doll = cast[hero.id];
	if (doll) return threaded(placed(...dollPlace(hero), [...(doll.behind?.() ?? []), ...doll.body()].join("")));
	const { stance, costume, size = 1, foot = FOOT } = shapeOf(drawingsOf(hero).drawing);
	const side = SIDE * (costume ? 1 : size);
	const lowest = { bust: BODY.foot, stands: BASE.thick - 7, flies: BASE.thick + PEG }[stance];
	const figure = threaded(placed(-side / 2, -lowest - foot * side, side, likeness(hero)));
	if (stance === "bust") return figure;
	const shade = ellipse(0, -BASE.thick + 4, stance === "flies" ? 34 : 62, 13, radial(["#0a0d2a80", "#0a0d2a00"]));
	const glass = linear(["#ffffffd0", "#cfe8ff70", "#ffffffa0"], { x2: 1, y2: 0 });
	return shade + (stance === "flies" ? rect(-4.5, -BASE.thick - 76, 9, 82, 4.5, glass) : "") + figure;
}

/** A hero's head in a square of `size` whose middle is x, y. It reaches beyond the square: clip it. */
export function head(hero: Hero, x: number, y: number, size: number): Svg {
	const doll = cast[hero.id];
	if (doll) {
		const [right, down] = doll.face.shift ?? [0, 0];
		const top = (doll.top ?? -5 + down) - 1;
		const scale = size / (68 + down - top);
		const whole = doll.body().join("") + faceOf(doll, "awake");
		return placed(x - (50 + right) * scale, y - size / 2 - top * scale, scale, whole);
	}
	const { stance, costume, face } = shapeOf(drawingsOf(hero).drawing);
	const [faceX, faceY, shown] =
		face ?? (stance === "bust" ? [0.5, costume ? 0.44 : 0.38, costume ? 0.84 : 0.72] : [0.5, 0.5, 0.98]);
	const side = size / shown;
	return placed(x - faceX * side, y - faceY * side, side, likeness(hero));
}
