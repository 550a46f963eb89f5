// The pictures of the hero list: its room, and the cabinet and podiums on which heroes stand. Other screens use some of
// them, too.
import { drawing } from "../drawing";
import { type PictureOptions, picture, type Recipe, type Svg } from "../Recipe";
import { blurred, ellipse, linear, path, radial, rect, stroke, times } from "../svg";
import { type Plate, plate, plateOptions } from "./plate";

/**
 * `options` is spread last, so a picture can override the sheet.
 */
const part = (name: string, size: number | [number, number], draw: () => Svg, options?: PictureOptions) =>
	picture(`image/com/HeroListPanel/${name}`, size, draw, { sheet: "cabinet", ...options });

/**
 * Drawing and options come from the same `look`, which keeps the stretching in step with the
 * plate's shape.
 */
const platePart = (name: string, width: number, height: number, look: Plate) =>
	part(name, [width, height], () => plate(width, height, look), plateOptions(width, height, look));

const WOOD = ["#cf935c", "#93592d", "#6a3a1a"];
const LIT_EDGE = "#f6c893";
const FLOOR = 540;

/**
 * The lines between the floorboards are at y 562, 592, 630 and 676, with growing gaps that suggest
 * depth. The lit edge is drawn last, over the seam between wall and floor.
 */
const room = () =>
	rect(0, 0, 1577, 720, 0, radial(["#6a5fd8", "#433c9f", "#2b2878"], { cy: 0.2, r: 0.8 })) +
	rect(0, FLOOR, 1577, 720 - FLOOR, 0, linear(["#a96d3c", "#7d4822"])) +
	times(4, (i) => rect(0, FLOOR + 22 + i * (26 + i * 4), 1577, 1.5, 0, "#4a260e40")) +
	rect(0, FLOOR, 1577, 3, 0, LIT_EDGE);

/** One level of the cabinet: its back wall, in the shadow of the board above, and its own board. */
const shelf = () =>
	rect(0, 0, 16, 184, 0, linear(["#232063", [0.14, "#33307f"], [0.6, "#4b47a4"], "#6a66cb"])) +
	rect(0, 182, 16, 42, 0, linear([WOOD[0], [0.26, WOOD[1]], WOOD[2]])) +
	rect(0, 182, 16, 3, 0, LIT_EDGE);

const spot = () =>
	blurred(7, path("M66 0H94L142 170H18Z", linear(["#ffe6f4b0", "#d9b4ff40", "#b48cff10"]))) +
	ellipse(80, 2, 26, 9, radial(["#fffbe8", "#ffe6f400"]));

/**
 * The wood is 12 wide and fills the outer 12 units. The light line lies on its outer edge and the
 * dark one across its inner edge. The curves end within 26 units of the sides, inside the slices
 * of 32, so stretching doesn't bend them.
 */
const frame = () =>
	rect(6, 6, 84, 84, 20, "none", stroke("#a4683a", 12)) +
	rect(1.5, 1.5, 93, 93, 24, "none", stroke(LIT_EDGE, 3)) +
	rect(11.5, 11.5, 73, 73, 14, "none", stroke("#5b3014", 1.5));

/**
 * The side's lower arc has the same radii, 64 and 13, as the top, which covers the side's straight
 * upper edge. Change the radii together, and draw the top last.
 */
const podium = () =>
	ellipse(70, 34, 68, 13, "#0a0d2a70") +
	path("M6 15V28A64 13 0 0 0 134 28V15Z", linear(["#2f8fb0", "#7de1cb", "#27709f"], { x2: 1, y2: 0 })) +
	ellipse(70, 15, 64, 13, radial(["#ffffff", "#a9f5e4"]), stroke("#fff", 2));

const cardBack = () =>
	plate(152, 236, { radius: 18, fill: ["#6a5ae0", "#2f2a88"], border: [4, "#fff"] }) +
	rect(12, 12, 128, 212, 9, "none", stroke("#ffd957", 2.5)) +
	drawing("glowing-star", 76, 118, 84);

/**
 * The room and the shelf bypass `part` and so aren't put on the cabinet's sheet. The shelf's
 * colours change only from top to bottom, so it looks the same at any width.
 */
export const cabinet = (): Recipe[] => [
	picture("image/com/HeroListPanel/room", [1577, 720], room, { density: 1 }),
	picture("image/com/HeroListPanel/shelf", [16, 224], shelf, { lossless: true }),
	part("spot", [160, 182], spot, { density: 1 }),
	part("frame", 96, frame, { slice: [32, 32, 32, 32] }),
	part("podium", [140, 48], podium),
	part("cardBack", [152, 236], cardBack, { density: 1.5 }),
	platePart("wall", 72, 224, { radius: 24, fill: ["#232063", "#4b47a4"], shadow: [12, 24, "#0a0d2ab0"] }),
	platePart("plate", 48, 28, {
		radius: 14,
		fill: ["#fff3cf", "#f0bb58"],
		border: [2, "#fffbe8"],
		shadow: [2, 4, "#00000077"],
	}),
];
