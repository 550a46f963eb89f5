import type { Svg } from "../Recipe";
import { clipped, ellipse, linear, path, radial, rect, stroke } from "../svg";

/**
 * The sizes of the base under a figure, in pixels of a figure 200 high: half its width, half its depth, its thickness,
 * and half the width and depth of its socket.
 */
export const BASE = { half: 85, flat: 25.5, thick: 14.5, socket: [70.5, 20.5] } as const;

/** The colours of a base: light, middle and dark, and the darkest one of its side. */
export const basePaints = {
	green: ["#d6ffc9", "#6fdc78", "#35a356", "#1f7a41"],
	blue: ["#cfe8ff", "#5ea6ff", "#2f66d6", "#2149a4"],
	violet: ["#f0d6ff", "#b877fb", "#7b3fd0", "#5626a0"],
	gold: ["#fff0bf", "#ffbd4a", "#e58419", "#ab5510"],
	red: ["#ffd0bf", "#f2704f", "#c9402f", "#8f2822"],
} as const;
export type BasePaint = keyof typeof basePaints;

export const paintOfRarity = (rarity: number) => (["green", "blue", "violet", "gold"] as const)[rarity - 1];

const { half, flat, thick } = BASE;
const [socketX, socketY] = BASE.socket;
const TOP = -thick;

const ring = ([light, middle]: readonly string[]) =>
	ellipse(0, TOP, half, flat, linear([middle, [0.45, light], middle], { x1: 0.2, x2: 0.7 }));

/** The top of the base with its socket; the ground is 0, 0. */
export function baseBack(paint: BasePaint): Svg {
	const [, middle, dark, side] = basePaints[paint];
	const well = radial([middle, [0.6, dark], side], { cy: 0.75, r: 0.8 });
	return ring(basePaints[paint]) + ellipse(0, TOP, socketX, socketY, well);
}

/**
 * The side of the base and the near half of its rim. They are drawn over the body, so that the bust sits in the base.
 */
export function baseFront(paint: BasePaint): Svg {
	const [, middle, dark, side] = basePaints[paint];
	const outer = `M${-half} ${TOP}A${half} ${flat} 0 0 0 ${half} ${TOP}`;
	const inner = `M${-socketX} ${TOP}A${socketX} ${socketY} 0 0 0 ${socketX} ${TOP}`;
	const wall = linear([side, [0.28, middle], [0.5, dark], side], { x2: 1, y2: 0 });
	const rim = path(`${outer}H${socketX}A${socketX} ${socketY} 0 0 1 ${-socketX} ${TOP}Z`, "#fff");
	return (
		path(`M${-half} ${TOP}A${half} ${flat - 1} 0 0 0 ${half} ${TOP}V0A${half} ${flat} 0 0 1 ${-half} 0Z`, wall) +
		clipped(rim, ring(basePaints[paint])) +
		clipped(rect(-half, TOP + 3, half * 2, 40, 0, "#fff"), path(inner + outer, "none", stroke("#ffffff8c", 1.4)))
	);
}

/** The area in which a body that sits in the socket is visible. */
export const aboveSocket = path(
	`M-200 -400H200V${TOP - 22}H${half + 4}L${socketX} ${TOP}A${socketX} ${socketY + 1} 0 0 1 ${-socketX} ${TOP}L${-half - 4} ${TOP - 22}H-200Z`,
	"#fff",
);

export const baseShadow = () => ellipse(3, 8, 108, 36, radial([[0.55, "#0a0d2a70"], "#0a0d2a00"]));
