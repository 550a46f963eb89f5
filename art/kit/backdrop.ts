// The default background of screens: a room with pictures of toys on its wallpaper, and with lights along its ceiling.
import { drawing } from "../drawing";
import type { Svg } from "../Recipe";
import { fairyLights } from "../scenery/parts/buildings";
import { glow } from "../scenery/parts/light";
import { rays } from "../scenery/parts/sky";
import { group, linear, radial, rect, times } from "../svg";

const WIDTH = 1577;
/**
 * The y where the wall ends. The floor takes the remaining 92 units of the height of 720.
 */
const FLOOR = 628;
const TOYS = ["star", "castle", "crown", "gem-stone", "shield", "puzzle-piece", "crescent-moon"];

const wallpaper = () =>
	group(
		{ opacity: 0.06 },
		times(55, (i) => {
			// Eleven columns by five rows, with odd rows shifted by half a column. Toy 13 is in
			// column 2 of row 1: it is TOYS[5], at x 375, y 196, turned by -9 degrees. Turns stay
			// between -18 and 18.
			const [column, row] = [i % 11, Math.floor(i / 11)];
			const look = { silhouette: "#fff", turn: ((i * 7) % 5) * 9 - 18 };
			return drawing(TOYS[(column + row * 3) % TOYS.length], column * 150 + (row % 2) * 75, row * 126 + 70, 52, look);
		}),
	);

/**
 * The gaps between the boards widen towards the viewer: the lines are at y 646, 672 and 710. The
 * glow comes last so that it also lies over the lines.
 */
const floor = () =>
	[
		rect(0, FLOOR, WIDTH, 720 - FLOOR, 0, linear(["#8a5a6e", "#4a2c56"])),
		times(3, (i) => rect(0, FLOOR + 18 + i * (20 + i * 6), WIDTH, 1.5, 0, "#2a143840")),
		rect(0, FLOOR, WIDTH, 3, 0, "#f6c8b8"),
		glow(WIDTH / 2, FLOOR + 20, 620, 60, "#ffd9a8", 0.28),
	].join("");

/** `paint` changes the colours of the wall. */
export const backdrop = (paint = (colour: string) => colour): Svg =>
	[
		rect(
			0,
			0,
			WIDTH,
			720,
			0,
			radial([paint("#7468ea"), [0.45, paint("#4440b4")], paint("#25256e")], { cy: 0.12, r: 0.85 }),
		),
		rays(WIDTH / 2, -160, 980, 22, "#ffffff12", [10, 170]),
		wallpaper(),
		floor(),
		times(6, (i) => fairyLights([i * 264 - 4, 4], [i * 264 + 260, 4], 30, 5)),
	].join("");
