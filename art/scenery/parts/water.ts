/*
 * Paints water as layers of SVG, from the lowest to the topmost: ripples, ponds, waterfalls and
 * paper-like waves. Highlights and shades are derived from the one water colour passed in, so a
 * caller can recolour a whole piece at once.
 */
import { darker, lighter } from "../../colour";
import type { Svg } from "../../Recipe";
import { ellipse, linear, path, rect, stroke, times } from "../../svg";
import { type Area, scatter } from "./chance";
import { faded, WIDE } from "./light";
import { puff } from "./sky";

export const ripples = (area: Area, count: number, colour = "#ffffff") =>
	scatter(area, count, (x, y, roll) => rect(x - 16, y, roll(14, 46), 2.4, 2, faded(colour, roll(0.25, 0.6))));

/**
 * Shore, dark rim and water are ellipses of shrinking size, each leaving an edge of the last one
 * visible. A pond with an `rx` of 120 gets 10 ripples.
 */
export const pond = (x: number, y: number, rx: number, ry: number, water: string, shore: string) =>
	ellipse(x, y, rx + 12, ry + 6, shore) +
	ellipse(x, y - 1, rx + 1, ry + 1, darker(shore, 0.25)) +
	ellipse(x, y + 1, rx, ry - 1, linear([lighter(water, 0.45), water, darker(water, 0.12)]), stroke("#ffffff70", 2)) +
	ripples([x - rx * 0.75, y - ry * 0.55, rx * 1.45, ry * 1.15], Math.round(rx / 12));

export const waterfall = (x: number, y: number, width: number, height: number, water: string) =>
	ellipse(x - 3, y + 1, width * 0.7, 8, linear([darker(water, 0.1), lighter(water, 0.3)]), stroke("#f0dca8", 2.5)) +
	rect(
		x - width / 2,
		y,
		width,
		height,
		9,
		linear([water, [0.15, lighter(water, 0.6)], [0.4, water], lighter(water, 0.7)]),
	) +
	scatter([x - width * 0.42, y + 8, width * 0.8, height * 0.5], 7, (u, v) =>
		rect(u, v, 2.4, height * 0.35, 2, "#ffffff90"),
	) +
	scatter([x - width * 0.8, y + height - 6, width * 1.6, 8], 8, (u, v, roll) =>
		puff(u, v, roll(7, 12), "#ffffff", lighter(water, 0.4)),
	);

/** A strip of sea that looks cut out of paper. */
export function waves(y: number, depth: number, water: string, shift = 0, width = WIDE, length = 100): Svg {
	// Starts left of the picture for any shift: with a length of 100, 130 gives -70 and -30 gives
	// -130. The two extra waves below make up for this at the right end.
	const left = (shift % length) - length;
	// Each curve sags by half its control offset, 15 for a length of 100, so the crests are the
	// points at y.
	const crests = `M${left} ${y}${times(Math.ceil(width / length) + 2, () => `q${length / 2} ${length * 0.3} ${length} 0`)}`;
	return (
		path(crests, "none", stroke("#0a2a6018", 12)) +
		path(`${crests}v${depth}H${left}Z`, linear([lighter(water, 0.16), water])) +
		path(crests, "none", stroke(faded(lighter(water, 0.8), 0.85), 3))
	);
}
