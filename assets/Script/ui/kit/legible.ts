import type { Tint } from "#engine";

/** From 0 to 1: the lowest brightness of coloured text on dark cards, and the highest on paper and gold. */
const [ON_DARK, ON_LIGHT] = [0.74, 0.45];

function channels(color: Tint) {
	const hex = typeof color === "number" ? color.toString(16).padStart(6, "0") : color.slice(1);
	return (hex.length === 3 ? [...hex].map((digit) => digit + digit) : (hex.match(/../g) ?? [])).map(
		(pair) => Number.parseInt(pair, 16) / 255,
	);
}

const brightness = ([red, green, blue]: number[]) => 0.3 * red + 0.59 * green + 0.11 * blue;

/**
 * Returns a similar colour that is readable on the label's background. `own` is the label's normal colour: if it is
 * dark, the background must be light.
 */
export function legible(color: Tint, own: Tint): Tint {
	let rgb = channels(color);
	if (brightness(channels(own)) < 0.5)
		rgb = rgb.map((value, _, all) => value * Math.min(1, ON_LIGHT / brightness(all)));
	else if (brightness(rgb) < ON_DARK) {
		const vivid = rgb.map((value) => (value + 0.01) / (Math.max(...rgb) + 0.01));
		const white = Math.max(0, (ON_DARK - brightness(vivid)) / (1.001 - brightness(vivid)));
		rgb = vivid.map((value) => value + (1 - value) * white);
	}
	return rgb.reduce((packed, value) => packed * 256 + Math.round(value * 255), 0);
}
