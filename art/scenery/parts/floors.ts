import { darker, lighter, mix } from "../../colour";
import type { Svg } from "../../Recipe";
import { group, linear, rect, times } from "../../svg";
import { dice } from "./chance";

/**
 * For each pattern: about how many times longer than high a stone is, and by which share of its length each row is
 * shifted against the one above.
 */
const bonds = { flags: [3, 0.5], checks: [2.8, 0], planks: [9, 0.37] } as const;
export type Bond = keyof typeof bonds;

/**
 * Paints a floor of stones or planks. Rows farther down are taller, because they are nearer. The floor repeats every
 * `width` pixels without a seam.
 */
export function paving(bond: Bond, top: number, bottom: number, colour: string, width: number): Svg {
	const [length, shift] = bonds[bond];
	const roll = dice(top);
	const rows = Math.round((bottom - top) / (bond === "planks" ? 30 : 40));
	const edge = (row: number) => top + (bottom - top) * (0.55 * (row / rows) + 0.45 * (row / rows) ** 2);
	const depth = linear(["#141a4038", [0.3, "#141a4000"], [0.6, "#141a4000"], "#141a4030"]);
	const stones = times(rows, (row) => {
		const height = edge(row + 1) - edge(row);
		const count = 2 * Math.round(width / ((bond === "checks" ? 40 : height) * length) / 2);
		const step = width / count;
		const tones = Array.from({ length: count }, (_, i) =>
			bond === "checks"
				? (i + row) % 2
					? darker(colour, 0.13)
					: lighter(colour, 0.1)
				: mix(darker(colour, 0.07), lighter(colour, 0.12), roll()),
		);
		const course = times(count + 5, (i) => {
			const face = linear([lighter(tones[i % count], 0.12), [0.14, tones[i % count]]]);
			const left = (i - 1 - ((row * shift) % 1)) * step;
			return rect(left + 1.5, 1, step - 3, height - 2, bond === "flags" ? 9 : 3, face);
		});
		// The joints are slanted, so that the floor doesn't look like a wall. With `lean`, the joints of "checks"
		// continue from row to row.
		const lean = bond === "checks" ? (edge(row) - top) % (2 * step) : 0;
		return group({ transform: `translate(${-lean} ${edge(row)}) skewX(-45)` }, course);
	});
	return (
		rect(0, top, width, bottom - top, 0, darker(colour, 0.14)) + stones + rect(0, top, width, bottom - top, 0, depth)
	);
}
