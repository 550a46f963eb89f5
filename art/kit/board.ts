// The wooden board of the formation editor, and the arrows that show which camp beats which.
import { type PictureOptions, picture, type Recipe, type Svg } from "../Recipe";
import { blurred, clipped, ellipse, linear, moved, path, radial, rect, stroke, times, turned } from "../svg";

const part = (name: string, size: [number, number], draw: () => Svg, options?: PictureOptions) =>
	picture(`image/com/board/${name}`, size, draw, { sheet: "board", ...options });

const TOP = "M96 3H714Q734 3 739 22L806 284Q811 310 784 310H26Q-1 310 4 284L71 22Q76 3 96 3Z";
const EDGE = "#f9d9a6";
/**
 * The dark spots on the board, in three rows: the y of each row, and the distance between its spots. They show where
 * the formation has no hole.
 */
const ROWS = [
	[66, 214],
	[162, 236],
	[262, 258],
];

const grain = (i: number) =>
	path(
		`M0 ${14 + i * 24}Q${200 + ((i * 137) % 400)} ${(i % 2 ? 4 : 24) + i * 24} 810 ${14 + i * 24}`,
		"none",
		stroke("#7d42171a", 1.5),
	);

const table = () =>
	blurred(8, rect(14, 300, 782, 42, 20, "#0a0d2a70")) +
	rect(3, 270, 804, 62, 24, linear(["#8a4c1e", "#5e3011"])) +
	path(TOP, linear(["#ebb57b", "#d8975a", "#c27a40"])) +
	clipped(path(TOP, "#fff"), times(13, grain), ellipse(405, 40, 420, 150, radial(["#ffffff38", "#ffffff00"]))) +
	ROWS.map(([y, spread]) => times(3, (i) => ellipse(405 + (i - 1) * spread, y, 20, 6, "#7d421730"))).join("") +
	path(TOP, "none", stroke(EDGE, 3));

const hole = () =>
	ellipse(76, 27, 75, 24, EDGE) +
	ellipse(76, 25, 74, 24, "#74401a") +
	ellipse(76, 28, 70, 20.5, linear(["#96571f", "#b06f36"]));

const stand = () =>
	ellipse(68, 36, 66, 23, "#5e3011") +
	ellipse(68, 26, 66, 23, "#d8975a", stroke(EDGE, 2.5)) +
	ellipse(68, 26, 50, 16, "#96571f");

const target = () =>
	ellipse(84, 30, 80, 26, radial(["#c8ffb030", "#9dff8a90"]), { ...stroke("#d9ffc9", 4), "stroke-dasharray": "12 9" });

const arrow = (x: number, y: number, degrees: number) =>
	moved(x, y, turned(degrees, 0, 0, path("M-9 0H8M2 -5L8 0L2 5", "none", stroke("#ffd86b", 3))));

/** Arrows between the camps: the first three beat each other in a circle, and gods and demons beat each other. */
const ring = () =>
	arrow(90, 52, 56) + arrow(70, 82, 180) + arrow(50, 52, -56) + arrow(171, 54, 90) + arrow(189, 54, -90);

export const board = (): Recipe[] => [
	picture("image/com/board/table", [810, 330], table, { density: 1.5, bleed: 28 }),
	part("hole", [152, 52], hole),
	part("stand", [136, 60], stand),
	part("target", [168, 60], target),
	part("shadow", [130, 44], () => ellipse(65, 22, 65, 22, radial(["#2a140490", [0.6, "#2a140460"], "#2a140400"]))),
	part("ring", [224, 108], ring),
];
