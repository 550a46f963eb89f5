// The pictures of the demon tower: its storeys, top and bottom, the night sky behind it, and a niche for the window
// with a storey's details.
import { drawing } from "../../drawing";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, ellipse, linear, moved, path, radial, rect, stroke, times } from "../../svg";
import { arch } from "../parts/buildings";
import { backdrop } from "../parts/Diorama";
import { barrel, glow, HIGH, vignette, WIDE } from "../parts/light";
import { puff, sky, stars, veils } from "../parts/sky";

const WIDTH = 640;
const HEIGHT = 200;
const MIDDLE = 320;
/**
 * The left edge of the wall and its width, not its right edge. The wall ends at 36 + 568 = 604,
 * which leaves the same 36 free on the right of the 640.
 */
const [LEFT, WALL] = [36, 568];
const GOLD = "#ffc93c";
const stone = barrel("#6f5cb4", "#2a2060");
const trim = barrel("#9a88dc", "#3c2f80");

/**
 * The colours of a storey's room, from the middle to the edge: for storeys that the player has won, for the next one,
 * and for later ones.
 */
const LIGHTS = {
	won: ["#ffe7a0", "#e08a3c", "#7a3a3c"],
	next: ["#ffb0e0", "#d03c9a", "#4a1860"],
	ahead: ["#4a3c94", "#281e60", "#150f3c"],
};

/**
 * Draws the wall from `top` to the bottom edge, with as many whole rows of 28 as fit: 7 for the
 * full 200. Odd rows are shifted by 24, and their last brick ends at 36 + 4 + 480 + 24 + 55 = 599,
 * just inside the wall's edge at 604. The remainder by 4 picks the darker bricks, in row 0 those
 * with i = 0, 4 and 8, so the pattern is the same on every run.
 */
const masonry = (top = 0) =>
	rect(LEFT, top, WALL, HEIGHT - top, 0, stone) +
	times(Math.floor((HEIGHT - top) / 28), (row) =>
		times(9, (i) =>
			rect(
				LEFT + 4 + i * 60 + (row % 2) * 24,
				top + 4 + row * 28,
				55,
				23,
				6,
				(i * 7 + row * 3) % 4 ? "#ffffff0c" : "#0c083024",
			),
		),
	);

/**
 * The ledge is 18 high and the blocks under it 12, so it needs 30 below `y`. The callers pass 170,
 * which ends exactly at the picture's height of 200; a larger `y` would cut off the blocks.
 */
const ledge = (y: number) =>
	rect(14, y, WIDTH - 28, 18, 8, trim) +
	rect(22, y + 2, WIDTH - 44, 3, 2, "#ffffff40") +
	times(14, (i) => rect(LEFT + 10 + i * 40.4, y + 18, 22, 12, 4, "#2a2060"));

/**
 * Returns path data, not a finished shape, so that callers choose fill and stroke. `T` mirrors the
 * control point of the `Q` before it, which makes the right half of the arch match the left. The
 * curve takes up the first 60 below `top`, so `floor` must lie lower than that.
 */
const opening = (x: number, width: number, top: number, floor: number) =>
	`M${x - width / 2} ${floor}V${top + 60}Q${x - width / 2} ${top} ${x} ${top}T${x + width / 2} ${top + 60}V${floor}Z`;

const torch = (x: number, y: number) =>
	glow(x, y - 14, 46, 46, "#ffb24a", 0.7) + rect(x - 4, y, 8, 26, 3, "#3a2418") + drawing("fire", x, y - 12, 36);

/**
 * The states share the wall, the arch and the ledge, and differ in light, outline, shield and
 * extras. For "ahead", nine bars follow the arch: the middle one (i = 4) starts at y 26, the outer
 * ones at 26 + 16 × 1.3 = 46.8. Their heights shrink by the same amount, so they all end at 172,
 * the floor of the opening. The ledge comes last to cover that lower edge.
 */
const storey = (state: keyof typeof LIGHTS) =>
	[
		masonry(),
		rect(LEFT, 0, WALL, 22, 0, linear(["#0c083080", "#0c083000"])),
		path(
			opening(MIDDLE, 310, 14, 172),
			radial(LIGHTS[state], { cy: 0.7, r: 0.7 }),
			stroke(state === "next" ? GOLD : "#a494e4", 7),
		),
		ellipse(MIDDLE, 166, 146, 12, "#ffffff28"),
		state === "ahead"
			? times(9, (i) => rect(190 + i * 32, 26 + (i - 4) ** 2 * 1.3, 4, 146 - (i - 4) ** 2 * 1.3, 2, "#0c083060"))
			: "",
		path(
			"M58 44H142V92Q142 118 100 132Q58 118 58 92Z",
			linear(state === "ahead" ? ["#4a3c94", "#281e60"] : ["#f2456e", "#9a1c4c"]),
			stroke(state === "ahead" ? "#a494e4" : GOLD, 4),
		),
		state === "won" ? torch(542, 92) : "",
		ledge(170),
	].join("");

/**
 * `side` is -1 or 1 and mirrors the horn about the middle: its foot is at x 44 or 596. The control
 * point at 650 lies outside the picture, but the curve itself stays within the width of 640.
 */
const horn = (side: number) =>
	path(
		`M${MIDDLE + side * 276} 120Q${MIDDLE + side * 330} 90 ${MIDDLE + side * 312} 14Q${MIDDLE + side * 300} 66 ${MIDDLE + side * 276} 74Z`,
		linear(["#fff3d4", "#d09a5a"]),
		stroke("#7a4a2a", 2),
	);

const horns = () =>
	horn(-1) + horn(1) + glow(100, 30, 40, 34, "#ff4a6a", 0.8) + drawing("smiling-face-with-horns", 100, 28, 46);

/**
 * The ledge is painted last and hides the seam at y 176, where the roof meets the strip of wall.
 * The ends of each curved line add up to 640, such as 268 and 372, which keeps them centred.
 */
const roof = () =>
	[
		glow(MIDDLE, 44, 90, 44, "#ffd86b", 0.8),
		path("M20 176Q230 150 304 52H336Q410 150 620 176Z", barrel("#e0407c", "#6a1450")),
		times(3, (i) =>
			path(
				`M${268 - i * 68} ${100 + i * 26}Q${MIDDLE} ${112 + i * 28} ${372 + i * 68} ${100 + i * 26}`,
				"none",
				stroke("#ffffff30", 4),
			),
		),
		drawing("crown", MIDDLE, 36, 68),
		rect(LEFT, 176, WALL, 24, 0, stone),
		ledge(170),
	].join("");

/**
 * The pale arch is 20 wider and 10 higher than the door painted over it, so a frame of 10 remains
 * visible. The third dark line, at x 319 to 321, falls between the two rings. The puffs have their
 * centres below the bottom edge at 200, so only their upper parts show.
 */
const gate = () =>
	[
		masonry(),
		arch(MIDDLE, 180, 170, 166, "#a494e4"),
		arch(MIDDLE, 180, 150, 156, linear(["#8a4a34", "#4a2418"])),
		times(5, (i) => rect(270 + i * 24.5, 44, 2, 136, 0, "#00000040")),
		circle(304, 116, 9, "none", stroke(GOLD, 4)),
		circle(336, 116, 9, "none", stroke(GOLD, 4)),
		torch(190, 84),
		torch(450, 84),
		times(12, (i) => puff(44 + i * 50, 206 + (i % 3) * 6, 44, "#b4a4f0", "#5a48a8")),
	].join("");

/**
 * The roof rises three times `width` above the walls, so the tip is at `height` + 3 × `width`
 * above the bottom: 84 for a width of 18 and a height of 30.
 */
const spire = (x: number, width: number, height: number) =>
	path(`M${x - width} ${HIGH}V${HIGH - height}l${width} ${-width * 3}l${width} ${width * 3}V${HIGH}Z`, "#2a1858b0") +
	arch(x, HIGH - height + width * 1.6, width * 0.5, width, "#ffb24a90");

/**
 * The remainders vary the craters and towers without random numbers, so each run gives the same
 * picture. Tower 3, for example, gets the width 18 + 21 % 12 = 27 and the height 30 + 183 % 90 =
 * 33. The bats follow the moon so that they stand out against it.
 */
const night = () =>
	[
		sky(["#150f44", "#3c1f7c", [0.8, "#9a3c94"], "#e8709a"]),
		stars([0, 0, WIDE, 520], 150),
		glow(330, 540, 240, 240, "#ffd6b0", 0.5),
		circle(330, 540, 104, radial(["#fff8e0", "#ffd08a"], { cx: 0.4, cy: 0.35 })),
		times(4, (i) => circle(290 + i * 28, 510 + ((i * 53) % 80), 8 + (i % 3) * 6, "#e8a86a50")),
		times(16, (i) => spire(30 + i * 103, 18 + ((i * 7) % 12), 30 + ((i * 61) % 90))),
		drawing("bat", 380, 500, 74, { silhouette: "#2a1858", turn: -12 }),
		drawing("bat", 250, 570, 44, { silhouette: "#2a1858", turn: 14 }),
		vignette(0.4),
	].join("");

/**
 * Reuses the arch of the storeys, fitted to a picture of 270 by 400: 135 is half the width, and
 * the floor at 396 leaves room for half of the outline of 7.
 */
const niche = () =>
	path(opening(135, 262, 4, 396), radial(LIGHTS.next, { cy: 0.55, r: 0.7 }), stroke("#a494e4", 7)) +
	rect(8, 322, 254, 70, 0, linear(["#3c2f80", "#221a54"])) +
	moved(135, 316, ellipse(0, 0, 118, 22, radial(["#c9bcff", "#6a5cc0"]), stroke(GOLD, 3)));

/**
 * Puts the parts of the tower on one sheet with the same density and, unless a size is given, the
 * same size, so that storeys, roof and gate line up when stacked.
 */
const piece = (name: string, draw: () => Svg, size: [number, number] = [WIDTH, HEIGHT]) =>
	picture(`image/tower/${name}`, size, draw, { sheet: "tower", density: 1.5 });

/**
 * The states serve both as file names and as keys of `LIGHTS`. `as const` keeps their exact types;
 * as plain strings, `storey` would not accept them.
 */
export const demonTower = (): Recipe[] => [
	backdrop("image/tower/sky", night),
	picture("image/tower/clouds", [WIDE, HIGH], () => veils([0, 40, WIDE, HIGH - 80], 16, "#e0c4ff", 0.3), {
		density: 0.25,
	}),
	...(["won", "next", "ahead"] as const).map((state) => piece(state, () => storey(state))),
	piece("horns", horns),
	piece("roof", roof),
	piece("gate", gate),
	piece("niche", niche, [270, 400]),
];
