// The pictures of a battle's result: a meadow whose right side is dark, so that the numbers are readable there, a step
// of the podium, and arrows.
import { drawing } from "../../drawing";
import { picture, type Recipe } from "../../Recipe";
import { blurred, ellipse, linear, path, rect, stroke } from "../../svg";

const [WIDTH, HEIGHT] = [1577, 720];
/**
 * Turns a gradient so that it runs from left to right.
 */
const ACROSS = { x2: 1, y2: 0 };

/**
 * Returns the function that draws, so the colours can be fixed in the list below. The hill goes 20
 * beyond the picture at both sides and below, which keeps its blurred rim out of sight. The last
 * gradient is clear up to 34% of the width, about 536, and nearly opaque from 53%, about 836.
 */
const meadow = (sky: string[], grass: string[], veil: string) => () =>
	rect(0, 0, WIDTH, HEIGHT, 0, linear([sky[0], [0.35, sky[1]], [0.58, sky[2]], sky[2]])) +
	blurred(
		3,
		drawing("snow-capped-mountain", 210, 320, 330),
		drawing("castle", 720, 300, 260),
		path(`M-20 470Q380 370 800 410T${WIDTH + 20} 400V${HEIGHT + 20}H-20Z`, linear(grass)),
		drawing("evergreen-tree", 60, 440, 130),
		drawing("evergreen-tree", 180, 430, 100),
		drawing("deciduous-tree", 690, 410, 120),
	) +
	rect(0, 0, WIDTH, HEIGHT, 0, veil) +
	rect(0, 0, WIDTH, HEIGHT, 0, linear(["#161c4a00", [0.34, "#161c4a00"], [0.53, "#181f50e8"], "#141a40"], ACROSS));

/**
 * The bottom arc repeats the radii 120 and 30 of the top ellipse, so the two curves run parallel.
 */
const step = () =>
	ellipse(126, 118, 126, 30, "#0a0d2a55") +
	path(
		"M6 32V108A120 30 0 0 0 246 108V32Z",
		linear(["#a8662b", [0.3, "#e3ab62"], [0.7, "#b9773a"], "#84501f"], ACROSS),
	) +
	ellipse(126, 32, 120, 30, linear(["#f3d3a0", "#d9a765"]), stroke("#fbe6c0", 3));

/**
 * The two shapes mirror each other in the height of 28: a point at 3 in one is at 25 in the other.
 */
const arrow = (isUp: boolean) => () =>
	path(
		isUp ? "M14 3L25 15H19V25H9V15H3Z" : "M14 25L25 13H19V3H9V13H3Z",
		isUp ? "#9dff8a" : "#ff8f80",
		stroke("#1a1740", 2),
	);

const backdrop = (name: string, draw: () => string) =>
	picture(`image/result/${name}`, [WIDTH, HEIGHT], draw, { density: 1 });

export const resultScenery = (): Recipe[] => [
	backdrop("day", meadow(["#2f55c0", "#6aa5ee", "#ffe9bf"], ["#8fcf62", "#2f8447"], "#00000000")),
	backdrop("dusk", meadow(["#1e2560", "#4a4f94", "#b493ae"], ["#5f8f78", "#27504d"], "#1d235c66")),
	picture("image/result/step", [252, 150], step, { sheet: "result" }),
	picture("image/result/up", [28, 28], arrow(true), { sheet: "result" }),
	picture("image/result/down", [28, 28], arrow(false), { sheet: "result" }),
];
