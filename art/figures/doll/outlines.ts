// Outlines as SVG path data, for `moulded` and similar functions.
import { starPath, times } from "../../svg";

type Point = readonly [number, number];

const text = (points: readonly Point[]) => points.map(([x, y]) => `${+x.toFixed(2)} ${+y.toFixed(2)}`).join(" ");

/**
 * Completes a symmetrical outline from its right half. The half must start on the axis, and use only the commands M, L,
 * Q and C.
 */
export function mirrored(half: string): string {
	const steps = [...half.matchAll(/([MLQC])([^A-Z]+)/g)].map(([, command, numbers]) => {
		const values = numbers.trim().split(" ").map(Number);
		return { command, points: values.flatMap((x, i): Point[] => (i % 2 ? [] : [[x, values[i + 1]]])) };
	});
	const axis = steps[0].points[0][0];
	const across = (points: Point[]) => text(points.map(([x, y]) => [2 * axis - x, y]));
	const end = (step: number) => steps[step].points.slice(-1);
	const back = steps
		.slice(1)
		.map(({ command, points }, i) => command + across([...points.slice(0, -1).reverse(), ...end(i)]));
	return `${half}L${across(end(steps.length - 1))}${back.reverse().join("")}Z`;
}

export const oval = (x: number, y: number, rx: number, ry = rx) =>
	`M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

export const box = (x: number, y: number, width: number, height: number, r: number) =>
	`M${x + r} ${y}h${width - 2 * r}q${r} 0 ${r} ${r}v${height - 2 * r}q0 ${r} ${-r} ${r}h${2 * r - width}q${-r} 0 ${-r} ${-r}v${2 * r - height}q0 ${-r} ${r} ${-r}Z`;

/**
 * Returns a function that draws an oval from `count` equal parts. `step` returns the path of one part. It gets a
 * function `at`, which returns a point: `share` is the way along the part, from 0 to 1, and `beyond` is the distance
 * outside the oval.
 */
const around =
	(step: (at: (share: number, beyond: number) => string, depth: number) => string) =>
	(x: number, y: number, rx: number, ry: number, count: number, depth: number) => {
		const point = (index: number, beyond: number) => {
			const angle = ((index - 0.5) / count) * 2 * Math.PI;
			return text([[x + Math.sin(angle) * (rx + beyond), y - Math.cos(angle) * (ry + beyond)]]);
		};
		return `M${point(0, 0)}${times(count, (i) => step((share, beyond) => point(i + share, beyond), depth))}Z`;
	};

/** An oval with `count` round bumps, for curls, clouds and petals. */
export const puffy = around((at, depth) => `C${at(0.05, depth * 1.3)} ${at(0.95, depth * 1.3)} ${at(1, 0)}`);
/** An oval with `count` pointed tips, for manes, quills and rays. */
export const spiky = around(
	(at, depth) => `Q${at(0.1, depth * 0.6)} ${at(0.5, depth)}Q${at(0.9, depth * 0.6)} ${at(1, 0)}`,
);

/** A leaf, a feather or a lock of hair that grows from x, y. `degrees` count clockwise from straight up. */
export function blade(x: number, y: number, length: number, width: number, degrees: number): string {
	const [sin, cos] = [Math.sin((degrees * Math.PI) / 180), Math.cos((degrees * Math.PI) / 180)];
	const at = (along: number, aside: number) =>
		text([[x + sin * along * length + cos * aside * width, y - cos * along * length + sin * aside * width]]);
	return `M${x} ${y}C${at(0.25, 0.7)} ${at(0.75, 0.65)} ${at(1, 0)}C${at(0.75, -0.65)} ${at(0.25, -0.7)} ${x} ${y}Z`;
}

/**
 * A horn, tail or tentacle along an SVG path of M and C commands. It is `width` thick at the start and `tip` thick at
 * the end.
 */
export function tapered(curve: string, width: number, tip = 0.6): string {
	const values = curve.slice(1).split(/[ C]/).map(Number);
	const bends = (values.length - 2) / 6;
	const steps = bends * 18;
	const at = (step: number) => {
		const bend = Math.min(bends - 1, Math.trunc(step / 18));
		const t = step / 18 - bend;
		const weights = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
		return [0, 1].map((axis) => weights.reduce((sum, weight, i) => sum + weight * values[bend * 6 + i * 2 + axis], 0));
	};
	const side = (sign: number) =>
		Array.from({ length: steps + 1 }, (_, step): Point => {
			const [x, y] = at(step);
			const [x0, y0] = at(step - 0.01);
			const [x1, y1] = at(step + 0.01);
			const reach = (sign * (width + (tip - width) * (step / steps) ** 1.5)) / 2 / Math.hypot(x1 - x0, y1 - y0);
			return [x + (y1 - y0) * reach, y - (x1 - x0) * reach];
		});
	const [out, back] = [side(1), side(-1).reverse()];
	const cap = (to: Point) => `A.1 .1 0 0 1 ${text([to])}`;
	return `M${text(out)}${cap(back[0])}L${text(back)}${cap(out[0])}Z`;
}

export const heart = (x: number, y: number, r: number) =>
	mirrored(`M${x} ${y - r * 0.45}C${x + r * 0.5} ${y - r * 1.4} ${x + r * 1.9} ${y - r * 0.3} ${x} ${y + r}`);

export const drop = (x: number, y: number, r: number) =>
	mirrored(`M${x} ${y - r * 1.9}C${x + r * 0.6} ${y - r * 0.8} ${x + r * 2} ${y + r * 0.9} ${x} ${y + r}`);

export const star = (x: number, y: number, r: number) => starPath(x, y, 5, r, r * 0.52);

export const crescent = (x: number, y: number, r: number) =>
	`M${x + r * 0.3} ${y - r * 0.95}A${r} ${r} 0 1 0 ${x + r * 0.95} ${y + r * 0.3}A${r * 0.72} ${r * 0.72} 0 0 1 ${x + r * 0.3} ${y - r * 0.95}Z`;

export const bolt = (x: number, y: number, r: number) =>
	`M${x + r * 0.35} ${y - r}l${-r * 0.95} ${r * 1.15}h${r * 0.5}l${-r * 0.25} ${r * 0.85}l${r * 0.95} ${-r * 1.2}h${-r * 0.5}Z`;
