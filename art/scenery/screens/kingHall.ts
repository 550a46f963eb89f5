// The king tournament: a ring under spotlights, the podiums, the floors on which two teams stand, and the frame of the
// player's own comments.
import { darker, lighter } from "../../colour";
import { picture, type Recipe } from "../../Recipe";
import { blurred, circle, ellipse, linear, path, radial, rect, stroke, times } from "../../svg";
import { bunting, fairyLights } from "../parts/buildings";
import { backdrop } from "../parts/Diorama";
import { paving } from "../parts/floors";
import { ball, barrel, glow, HIGH, mist, vignette, WIDE } from "../parts/light";
import { hanging } from "../parts/pieces";
import { rays, sky } from "../parts/sky";
import { curtain } from "./places";

const GOLD = "#ffd86b";
const CROWD = ["#8a6ae0", "#c070d0", "#6a78e0", "#d88ab8", "#7058c8"];

/**
 * Draws one row of the audience. Row r has its heads at y 168 + 44r, and its band covers y + 18 to
 * y + 44, which hides the lower part of the bodies and ends where the heads of the next row begin.
 * Rows must be drawn from 0 up, because the heads of a nearer row overlap the band behind them.
 */
const gallery = (row: number) => {
	const y = 168 + row * 44;
	return (
		times(54, (i) => {
			// Odd rows move by 15, half the distance between two heads, so that heads don't stand
			// in columns. The term i >> 2 shifts the palette after each four heads: in row 0,
			// heads 0 to 4 take the colours 0, 2, 4, 1, 4, where the plain step of 7 would give 3
			// for the last one.
			const [x, colour] = [i * 30 + (row % 2) * 15, CROWD[(i * 7 + row * 3 + (i >> 2)) % CROWD.length]];
			const lift = 3 * Math.sin(i * 2.3 + row);
			return ellipse(x, y + 20 + lift, 13, 14, darker(colour, 0.2)) + circle(x, y + lift, 9, ball(colour));
		}) + rect(0, y + 18, WIDE, 26, 0, linear(["#4a32a0", "#2e2078"]))
	);
};

/**
 * A beam 32 wide at the top edge, around `from`, and 340 wide at y 560, around `to`. Both are x
 * positions on the whole scene.
 */
const spotlight = (from: number, to: number) =>
	blurred(14, path(`M${from - 16} 0h32L${to + 170} 560H${to - 170}Z`, linear(["#fff2cc70", "#fff2cc08"])));

/**
 * The order is the paint order. The last band of the audience ends at y 300, where the paving
 * begins, and the gold strip from 290 to 304 covers that joint. The outer beams mirror each other
 * around x 800.
 */
const ring = () => [
	sky(["#1e1660", [0.4, "#4a2ca8"], "#2a1c70"]),
	rays(800, -120, 760, 26, "#ff7ab040", [0, 180]),
	blurred(1.5, times(3, gallery)),
	mist(100, 306, "#3a2490", 0.5),
	paving("checks", 300, HIGH, "#5c44b8", WIDE),
	rect(0, 290, WIDE, 14, 0, linear([GOLD, "#b06c14"])),
	glow(800, 520, 720, 170, "#e8c8ff", 0.55),
	spotlight(330, 470),
	spotlight(800, 800),
	spotlight(1270, 1130),
	bunting([120, 96], [800, 84], 44, 24),
	bunting([800, 84], [1480, 96], 44, 24),
	fairyLights([120, 286], [1480, 286], 0),
	hanging(["star", 400, 180, 44], ["star", 1200, 180, 44]),
	curtain(-1, "#b02c68"),
	curtain(1, "#b02c68"),
	vignette(0.5),
];

/**
 * Returns the drawing function that `picture` takes. Each side wall ends in an arc whose radius is
 * half the wall's width (268 and 134 at the base), and an ellipse with the same radii closes its
 * top, so width and radius must change together.
 */
const podium = (metal: string, cloth: string) => () =>
	blurred(5, ellipse(150, 146, 138, 16, "#140c4080")) +
	path("M16 126V138A134 26 0 0 0 284 138V126Z", barrel(metal)) +
	ellipse(150, 126, 134, 26, lighter(metal, 0.3)) +
	path("M28 34V124A122 24 0 0 0 272 124V34Z", barrel(cloth)) +
	path("M18 30V42A132 26 0 0 0 282 42V30Z", barrel(metal)) +
	ellipse(150, 30, 132, 26, lighter(metal, 0.4)) +
	ellipse(150, 30, 118, 20, radial(["#ffffff", lighter(cloth, 0.5)]));

/** The x and y of the slots in the prefab `KingGridPre`, from its middle and with y up. */
// biome-ignore format: a row a line
const PLACES = [
	[130, 84], [-10, 84], [-150, 84],
	[200, 4], [60, 4], [-80, 4], [-220, 4],
	[130, -76], [-10, -76], [-150, -76],
];

/**
 * The lower ellipse shows as a rim of 14 under the upper one. Slots count from the picture's
 * middle, (280, 140), and their y is subtracted because SVG has y down: [130, 84] lands at (410,
 * 56).
 */
const floor = (colour: string) => () =>
	blurred(6, ellipse(280, 160, 268, 112, "#140c4070")) +
	ellipse(280, 146, 272, 120, barrel("#d8962c")) +
	ellipse(280, 132, 272, 120, radial([lighter(colour, 0.25), darker(colour, 0.25)]), stroke(GOLD, 5)) +
	PLACES.map(([x, y]) => ellipse(280 + x, 140 - y, 42, 15, "#ffffff24", stroke("#ffffff50", 2))).join("");

/**
 * The radius 18 is half the height, which gives round ends. The slice keeps 22 at the left and
 * right, so these ends, which stop at x 20 and begin at x 40, stay out of the stretched middle.
 */
const commentFrame = () => rect(2, 2, 56, 36, 18, "#141a40a0", stroke(GOLD, 2.5));

const sheet = "kingHall";

export const kingHall = (): Recipe[] => [
	backdrop("image/scene/king", () => ring().join("")),
	...[podium("#ffc23c", "#d03860"), podium("#c8d0f0", "#7a4ad8"), podium("#e09a60", "#3a78d8")].map((draw, at) =>
		picture(`image/com/Jingji/wzzb_podium${at + 1}`, [300, 170], draw, { sheet }),
	),
	picture("image/com/Jingji/wzzb_floor_red", [560, 280], floor("#d04868"), { sheet, density: 1.5 }),
	picture("image/com/Jingji/wzzb_floor_blue", [560, 280], floor("#4078e0"), { sheet, density: 1.5 }),
	picture("image/com/Jingji/wzzb_frame_danmu", [60, 40], commentFrame, { slice: [19, 22, 19, 22] }),
];
