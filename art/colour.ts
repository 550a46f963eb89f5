/** Red, green and blue from 0 to 1. */
export type Rgb = [number, number, number];
/** Hue in degrees, saturation and lightness from 0 to 1. */
export type Hsl = [number, number, number];

const clamp = (value: number) => Math.max(0, Math.min(1, value));

/** Reads #rgb and #rrggbb. */
export function toRgb(colour: string): Rgb {
	const digits = colour.length === 4 ? colour.slice(1).replace(/./g, "$&$&") : colour.slice(1);
	const part = (at: number) => Number.parseInt(digits.slice(at, at + 2), 16) / 255;
	return [part(0), part(2), part(4)];
}

export function toHex(rgb: Rgb): string {
	const bytes = rgb.map((part) => Math.round(clamp(part) * 255));
	return `#${bytes.map((byte) => byte.toString(16).padStart(2, "0")).join("")}`;
}

export function toHsl([r, g, b]: Rgb): Hsl {
	const high = Math.max(r, g, b);
	const range = high - Math.min(r, g, b);
	const lightness = high - range / 2;
	if (range === 0) return [0, 0, lightness];
	const sixths = high === r ? (g - b) / range : high === g ? 2 + (b - r) / range : 4 + (r - g) / range;
	return [(sixths * 60 + 360) % 360, range / (1 - Math.abs(2 * lightness - 1)), lightness];
}

export function fromHsl([hue, saturation, lightness]: Hsl): Rgb {
	const light = clamp(lightness);
	const reach = clamp(saturation) * Math.min(light, 1 - light);
	const part = (centre: number) => {
		const away = Math.abs(((((hue - centre) % 360) + 540) % 360) - 180);
		return light + reach * Math.max(-1, Math.min(1, (90 - away) / 30));
	};
	return [part(0), part(120), part(240)];
}

export function mix(from: string, to: string, share: number): string {
	const [a, b] = [toRgb(from), toRgb(to)];
	const part = (i: number) => a[i] + (b[i] - a[i]) * share;
	return toHex([part(0), part(1), part(2)]);
}

export const lighter = (colour: string, share: number) => mix(colour, "#ffffff", share);
/** Mixes in a dark indigo instead of black. */
export const darker = (colour: string, share: number) => mix(colour, "#141a40", share);

/** Turns the hue, and multiplies saturation and lightness. Alpha stays. */
export function recoloured(colour: string, [turn, saturation, lightness]: Hsl): string {
	const [h, s, l] = toHsl(toRgb(colour.slice(0, 7)));
	return toHex(fromHsl([h + turn, s * saturation, l * lightness])) + colour.slice(7);
}

/** The light, middle and dark colour of each quality, from white to red. */
export const qualityColours = [
	["#e8eefc", "#b9c3dc", "#6f7b9c"],
	["#baffb0", "#6fdc78", "#2a8f4c"],
	["#b5dcff", "#62a8ff", "#2c55bd"],
	["#eac2ff", "#c07bff", "#6b32ba"],
	["#ffe6a3", "#ffb746", "#c8601a"],
	["#ffc0c0", "#ff6f70", "#a81f3c"],
] as const;
