// Parts that make a figure look dangerous.
import type { Svg } from "../../Recipe";
import { clipped, ellipse, linear, moved, path, rect, times, turned } from "../../svg";
import type { Face, Mood } from "./Doll";
import { type Features, face } from "./face";
import { paw } from "./held";
import { mirrored, tapered } from "./outlines";
import { BONE, chip, type Dye, dotted, gloss, LACE, line, paired, put, raised, shade, tones, tube } from "./vinyl";

/** A cone that stands on x, y; `degrees` count clockwise from straight up. */
export const spike = (x: number, y: number, length: number, degrees: number, dye: Dye = BONE) =>
	put(x, y, length / 10, degrees, chip("M-2.8 0Q-2.2 -5 0 -10Q2.2 -5 2.8 0Q0 1.6 -2.8 0Z", dye));

/** A crystal that stands on x, y, like a `spike`. */
export function crystal(x: number, y: number, length: number, degrees: number, dye: Dye): Svg {
	const [light, middle, dark] = tones(dye);
	return put(
		x,
		y,
		length / 20,
		degrees,
		path("M-2.4 0L-3.8 -13L0 -20L3.8 -13L2.4 0Z", linear([middle, dark])),
		path("M.2 0L.6 -12L0 -20L3.8 -13L2.4 0Z", linear([light, middle])),
		line("M0 -19L.6 -12L.3 -4M.6 -12L-3.2 -13", "#ffffffa0", 0.35),
	);
}

/** A horn, tail or tentacle along a line. */
export const limb = (curve: string, dye: Dye, width: number, tip?: number, ...marks: Svg[]) =>
	raised(tapered(curve, width, tip), dye, Math.min(3, width / 4), ...marks);

/** A `limb` with rings. */
export const ringed = (curve: string, dye: Dye, width: number, tip?: number) =>
	limb(
		curve,
		dye,
		width,
		tip,
		path(curve, "none", { stroke: "#28104c40", "stroke-width": width, "stroke-dasharray": ".6 4.4" }),
	);

export const tentacle = (curve: string, dye: Dye, width: number) =>
	limb(curve, dye, width, 2, moved(0.8, 0.8, dotted(curve, "#ffe8f0d0", width * 0.28, width * 0.5)));

/** Cracks or runes that glow. */
export const glowing = (outline: string, dye: Dye, width = 1) =>
	line(outline, `${tones(dye)[1]}50`, width * 3.2) +
	line(outline, tones(dye)[1], width * 1.4) +
	line(outline, tones(dye)[0], width * 0.6);

export const rivets = (outline: string, step = 5) =>
	moved(0, 0.4, dotted(outline, "#28104c70", 2, step)) + dotted(outline, "#fff4d8", 1.4, step);

/**
 * A row of teeth between x `from` and x `to`, which hang down from y. With a negative `length` they point up. The
 * middle of the row is `sag` lower than its ends.
 */
export const teeth = (from: number, to: number, y: number, count: number, length: number, sag = 0) =>
	times(count, (i) => {
		const share = i / (count - 1);
		return spike(
			from + (to - from) * share,
			y + sag * 4 * share * (1 - share),
			Math.abs(length),
			length > 0 ? 180 : 0,
			LACE,
		);
	});

export const spikedPauldrons = (dye: Dye, trim: Dye, spikes: Dye = BONE) =>
	paired(
		spike(80, 60, 15, 22, spikes),
		spike(87, 65, 12, 58, spikes),
		raised("M68 70Q84 68 86 82Q77 86 69 80Z", shade(dye), 1.6),
		raised("M63 62Q72 53 83 57Q92 62 91 73Q76 78 65 71Z", dye, 2.6, gloss("M74 58.6Q81 58.6 85 63")),
		tube("M65 71Q76 78 91 73", trim, 2.2),
	);

/** A `paw` with claws. */
export const talons = (hide: Dye, nails: Dye = BONE) =>
	paw(hide) + times(3, (i) => spike(-6 + Math.abs(i - 1) * 1.5, -5 + i * 6.4, 10, -70 - i * 20, nails));

export const THROAT = "#500c30";

/**
 * A mouth with sharp teeth, below the eyes. `half` is half its width. The teeth are clenched when the figure is hurt.
 */
function maw(mood: Mood, half: number, throat: string): Svg {
	const [left, right] = [50 - half, 50 + half];
	if (mood === "asleep" || mood === "dizzy") {
		const lips = `M${left + 2} 52Q${50 - half / 2} 49.6 50 51.6T${right - 2} 51`;
		const tongue = mood === "dizzy" ? chip("M49 51.4Q48 57.4 52 57.4T55 52Z", "#ff8a98") : "";
		return tongue + paired(spike(50 + half * 0.55, 51.4, 4, 180, LACE)) + line(lips, throat, 1.2);
	}
	const hurts = mood === "hurt";
	const outline = mirrored(
		hurts
			? `M50 48.4Q${right} 47 ${right} 55.6Q${right - 4} 56 50 55`
			: `M50 49Q${right - 4} 49 ${right} 46.4Q${right} 57.2 50 57.2`,
	);
	const inside = hurts
		? [
				rect(left, 46, half * 2, 12, 0, "#fff"),
				line(`M${left} 53${times(half, (i) => `l2 ${i % 2 ? 2.4 : -2.4}`)}`, throat, 0.6),
			]
		: [
				ellipse(50, 57.4, half * 0.5, 3.4, "#ff6c88"),
				teeth(left + half * 0.42, right - half * 0.42, 56, Math.round(half / 3), -3.4, 1.6),
				teeth(left + half * 0.5, right - half * 0.5, 48.6, Math.round(half / 3) + 1, 3.6, 0.4),
				paired(spike(right - half * 0.26, 47.6, 6.4, 184, LACE)),
			];
	return path(outline, throat) + clipped(path(outline, "#fff"), ...inside) + line(outline, throat, 0.7);
}

const browShapes = {
	ridge: "M-7 -1.6Q-7.6 -4.6 -5.4 -5.4Q1 -8 7.6 -11Q9.4 -8 7.4 -6Q0 -4 -7 -1.6Z",
	bushy: "M-7 -1.6Q-8 -5 -5 -6.4L-2 -9.6L-1 -7.8L3.6 -11.6L3.6 -9.4L11 -11.8Q10 -5 4 -4.8Q-2 -4 -7 -1.6Z",
	thin: "M-6 -2.6Q0 -8.6 9 -10.6Q1 -6.4 -6 -2.6Z",
};

interface Menace extends Omit<Features, "brows"> {
	brow: readonly [keyof typeof browShapes, Dye];
	/** Half the width of the jaws. Without it, no jaws are drawn. */
	jaws?: number;
	throat?: string;
}

/** A `face` with heavy brows, and with jaws if `jaws` is set. */
export function menace({ brow: [shape, dye], jaws, throat = THROAT, over, ...features }: Menace): Face {
	const { size = 1, apart = 10.5, shift } = features;
	const eyes = face({ eyes: "slit", lid: 1, slant: 2.2, ...features, apart });
	const draw = (mood: Mood) => {
		const [lift, tilt] = {
			awake: [0, 0],
			blinking: [0.8, 0],
			glad: [1.2, 10],
			hurt: [1.6, 36],
			dizzy: [1.4, 28],
			asleep: [0, 22],
		}[mood];
		const brow = put(50 + apart, 39.5 - lift, size, 0, turned(tilt, 0, -5.6, chip(browShapes[shape], dye)));
		return eyes.draw(mood) + paired(brow) + (jaws ? maw(mood, jaws, throat) : "") + (over?.() ?? "");
	};
	return { draw, shift };
}
