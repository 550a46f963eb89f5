import { fromHsl, type Rgb, toHsl } from "../colour";
import { drawing, type Look } from "../drawing";
import type { Svg } from "../Recipe";
import { clipped, ellipse, group, linear, outlined, radial, rect, shadowed } from "../svg";
import { BASE } from "./base";
import type { Hero } from "./Hero";
import { eyeSockets, type Lead } from "./leads/doll";
import { leads } from "./leads/leads";
import { FOOT, shapeOf, type Touch, touches } from "./shapes";

/** A drawing's side in a figure 200 high. */
const SIDE = 197;
/** The body's picture, in pixels of the figure with y up from the ground. */
export const BODY = { width: 200, height: 225, foot: -7.5 };
const PEG = 22;
const LEAD_FACE = [0.5, 0.35, 0.84];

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

/** The hero in a square of side 1 whose upper left corner is 0, 0. */
function likeness(hero: Hero): Svg {
	const lead = leads[hero.id];
	if (lead) return unit(lead.likeness(false));
	const { stance, costume, size = 1, flip, eyes, elements, dark } = shapeOf(hero.drawing);
	const { hair, wears = [], behind, look: own } = touches[hero.id] ?? {};
	const look: Look = { hue: hero.hue, of: hero.of, flip, ...(dark && MOONLIT), ...own };
	const kept = elements ? `${hero.drawing}#${elements}` : hero.drawing;
	const parts: Svg[] = behind ? [at(behind[0], 0.5, behind[1], behind[2], behind[3])] : [];
	if (costume) {
		parts.push(clipped(ellipse(50, 96, 43, 39, "#fff"), at(costume[0], 0.5, 0.5, 1, costume[1])));
		parts.push(raised(at(kept, 0.5, 0.745 - size * (FOOT - 0.5), size, look)));
	} else {
		const whole = at(kept, 0.5, 0.5, 1, look);
		parts.push(dark ? outlined(1, "#e6dcff", whole) : whole);
	}
	if (hair) {
		const dyed = at(kept, 0.5, 0.5, 1, { ...look, recolour: dye(hair) });
		parts.push(stance === "bust" ? clipped(HAIR, dyed) : dyed);
	}
	if (eyes) parts.push(raised(at("eyes", ...eyes)));
	for (const [name, x, y, side, turn] of wears) parts.push(raised(at(name, x, y, side, { turn })));
	return unit(...parts);
}

/** Where a lead's eyes lie, in pixels of the figure with y up from the ground. */
export const EYES = { width: 80, height: 34, foot: 85 };

/** Smiling shut eyes, to lie over the open ones of `body`. */
export const shutEyes = (lead: Lead): Svg =>
	placed(-SIDE / 2, -BODY.foot - FOOT * SIDE, SIDE, unit(clipped(eyeSockets, lead.likeness(true))));

const placed = (x: number, y: number, side: number, inner: Svg) =>
	group({ transform: `translate(${x} ${y}) scale(${side})` }, inner);

/** The body with the ground at 0, 0 and y down. */
export function body(hero: Hero): Svg {
	const { stance, costume, size = 1, foot = FOOT } = shapeOf(hero.drawing);
	const side = SIDE * (costume ? 1 : size);
	const lowest = { bust: BODY.foot, stands: BASE.thick - 7, flies: BASE.thick + PEG }[stance];
	// A thread of light keeps dark figures apart from dark grounds.
	const wings = leads[hero.id]?.wings;
	const whole = (wings ? unit(wings()) : "") + likeness(hero);
	const figure = shadowed(0, 0.9, "#ffffff90", placed(-side / 2, -lowest - foot * side, side, whole));
	if (stance === "bust") return figure;
	const shade = ellipse(0, -BASE.thick + 4, stance === "flies" ? 34 : 62, 13, radial(["#0a0d2a80", "#0a0d2a00"]));
	const glass = linear(["#ffffffd0", "#cfe8ff70", "#ffffffa0"], { x2: 1, y2: 0 });
	return shade + (stance === "flies" ? rect(-4.5, -BASE.thick - 76, 9, 82, 4.5, glass) : "") + figure;
}

/** A hero's head in a square of `size` whose middle is x, y. It reaches beyond the square: clip it. */
export function head(hero: Hero, x: number, y: number, size: number): Svg {
	const { stance, costume, face } = shapeOf(hero.drawing);
	const [faceX, faceY, shown] = leads[hero.id]
		? LEAD_FACE
		: (face ?? (stance === "bust" ? [0.5, costume ? 0.44 : 0.38, costume ? 0.84 : 0.72] : [0.5, 0.5, 0.98]));
	const side = size / shown;
	return placed(x - faceX * side, y - faceY * side, side, likeness(hero));
}
