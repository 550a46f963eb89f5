/*
 * Shows a dragon's treasure hall whose wall has three arched windows, through which the sky layer
 * is seen. The same outline cuts the windows out of the wall and draws their frames, so both
 * change together when `WINDOWS` does. The hoards, the standards and the floor are painted in
 * front of the wall, and the dragon, the fires and the embers move in front of those.
 */
import { group, linear, path, rect, stroke, times } from "../../svg";
import { scatter } from "../parts/chance";
import type { Diorama } from "../parts/Diorama";
import { paving } from "../parts/floors";
import { hill, peak, plaza, ridge } from "../parts/land";
import { airs, drifting, flock, leaning, shining, swinging, twinkling } from "../parts/life";
import { ball, glow, HIGH, hazed, mist, WIDE } from "../parts/light";
import { centred, piece, standing } from "../parts/pieces";
import { cloudBank, rays, sky, veils } from "../parts/sky";

/**
 * The left edge and the width of each window. The walls between them are 80 wide, from 310 to 390
 * and from 1210 to 1290, and the standards at 350 and 1250 hang in the middle of these.
 */
const WINDOWS = [
	[-250, 560],
	[390, 820],
	[1290, 560],
] as const;
/**
 * Each window rises from 480 to 250 and ends in half an ellipse 210 high, so its top is at 40.
 */
const openings = WINDOWS.map(([x, width]) => `M${x} 480V250a${width / 2} 210 0 0 1 ${width} 0V480Z`).join("");

/**
 * The curve's control point is `radius` above the base, so the heap is half as high: 110 for a
 * radius of 220. The coins' heights follow the same parabola with 0.46 instead of 0.5, which keeps
 * their centres just inside the outline. That heap gets 220 / 4 = 55 coins.
 */
const hoard = (x: number, y: number, radius: number) =>
	path(
		`M${x - radius} ${y}Q${x} ${y - radius} ${x + radius} ${y}Q${x} ${y + radius * 0.2} ${x - radius} ${y}Z`,
		ball("#ffc23c", "#c8701c"),
	) +
	scatter([x - radius * 0.85, 0, radius * 1.7, 100], Math.round(radius / 4), (u, share, roll) =>
		centred("coin", u, y - (share / 100) * radius * 0.46 * (1 - ((u - x) / radius) ** 2), roll(20, 28)),
	);

export const dragonSill: Diorama = {
	sky: () => [
		sky(["#6a48b0", [0.22, "#f07080"], [0.42, "#ffa860"], [0.6, "#ffe8a8"]]),
		glow(800, 380, 700, 340, "#fff4c0", 0.8),
		rays(800, 420, 760, 24, "#fff4d038"),
		veils([0, 90, WIDE, 200], 9, "#ffe0d0"),
		hazed("#f89078", 0.4, piece("volcano", 1020, 440, 280)),
		peak(180, 470, 480, 220, "#b86890"),
		peak(540, 470, 400, 170, "#cc7890"),
		peak(1440, 470, 460, 210, "#b86890"),
		cloudBank([-40, 392, WIDE + 80, 40], 46, "#fff0d0", "#f09890"),
		hill(ridge(462, 14, 71), "#a85878", "#804068"),
	],
	skyParts: [
		...flock(800, 200, "#6a2848"),
		...swinging("sun", 880, 170, 92),
		...swinging("cloud", 560, 190, 108),
		...swinging("cloud", 1440, 200, 100),
	],
	// The even-odd rule turns the outlines inside the wall into holes. The sill has to come after
	// the frames, because it covers their lower edges along 480.
	land: () => [
		path(`M0 0H${WIDE}V540H0Z${openings}`, linear(["#34204c", "#6a3c60"]), { "fill-rule": "evenodd" }),
		path(openings, "none", stroke("#8a5470", 34)),
		path(openings, "none", { stroke: "#5a345c", "stroke-width": 34, "stroke-dasharray": "3 52" }),
		group({ transform: "translate(0 3)" }, path(openings, "none", stroke("#ffc08860", 5))),
		rect(0, 470, WIDE, 30, 0, linear(["#f0b090", "#8a5470"])),
		paving("flags", 500, HIGH, "#a86c78", WIDE),
		glow(800, 540, 620, 90, "#ffd8a0", 0.6),
		plaza(700, 562, 196, "#d8485c", "#ffc860"),
		times(2, (i) => piece("red-standard", 350 + i * 900, 400, 250)),
		hoard(1150, 580, 220),
		hoard(250, 590, 150),
		standing(
			["crown", 1010, 606, 68],
			["gem-stone", 1290, 610, 52],
			["money-bag", 1380, 590, 100],
			["red-crystals", 420, 600, 76],
			["trophy", 240, 540, 80],
		),
		mist(590, HIGH, "#2a1438", 0.6),
	],
	landParts: [
		leaning("dragon", 1140, 520, 240),
		...[480, 920].flatMap((x) => [shining(x, 450, 170, "#ffa04a", 2), leaning("fire", x, 478, 56)]),
		twinkling([960, 500, 380, 90], 10, 24, "#fff0b0"),
		drifting([200, 300, 1200, 200], 14, airs.embers),
	],
};
