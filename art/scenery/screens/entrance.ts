/*
 * Paints two landscapes with a palace, a kingdom on a huge figure base and a hilly railway lawn,
 * and delivers them with a logo and a small animation as backgrounds, titles and web pages. Each
 * scene is a list of SVG parts joined from back to front, so the order of the list decides what
 * covers what. The drawing functions take no input and are handed to the recipes uncalled, which
 * lets several paths share one scene. A change to a scene therefore shows up in all the pictures
 * that use it, including those made for each app id.
 */
import { Editions } from "../../../assets/Script/configs/Editions";
import { drawing } from "../../drawing";
import { word } from "../../lettering";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, ellipse, group, linear, path, radial, starPath, stroke, times, turned } from "../../svg";
import { fairyLights, PALACE_SPIRES } from "../parts/buildings";
import { backdrop } from "../parts/Diorama";
import { bush, dome, hill, meadow, peak, plateau, ridge, road, stairs } from "../parts/land";
import { ball, glow, HIGH, hazed, mist, vignette, WIDE } from "../parts/light";
import { centred, grove, hanging, piece, stand, standing } from "../parts/pieces";
import { cloudBank, rainbow, rays, sky, stars, veils } from "../parts/sky";
import { pond, waterfall } from "../parts/water";

/**
 * Sets a pennant on each spire. `x`, `y` and `scale` must match the palace drawn after it: the
 * scale is a hundredth of the palace's size, 2.15 for 215 and 2 for 200. Both scenes call this
 * before they draw the palace, so that the feet of the poles disappear behind the spires.
 */
function flags(x: number, y: number, scale: number): Svg {
	// Drawn once around the foot of its pole at 0, 0, in the units of the spires' positions, so
	// that one transform can both place and enlarge it.
	const pennant =
		path("M0 0V-9", "none", stroke("#ffe9a8", 0.7)) + path("M0-9Q4-10 6-8T11-6.5Q6-3 0-3.5Z", ball("#4fc0ff"));
	return PALACE_SPIRES.map(([u, v]) =>
		group({ transform: `translate(${x + u * scale} ${y + v * scale}) scale(${scale})` }, pennant),
	).join("");
}

/** A base like those of the hero figures, but large enough for a whole kingdom. */
function hugeBase(x: number, y: number, rx: number, ry: number): Svg {
	// Turns a gradient from left to right. With light and dark stops side by side, the flat bands
	// look like the round wall of a cylinder.
	const across = { x2: 1, y2: 0 };
	const gold = linear(["#a85a1c", "#ffcf6a", "#f0a038", "#fff0b8", "#c8761e"], across);
	// Outlines the front of a cylinder wall between two depths below `y`. Both arcs bulge
	// downwards: the first runs left to right with sweep 0, the second returns with sweep 1. With
	// equal flags, one of them would bend upwards and spoil the band.
	const band = (from: number, to: number) =>
		`M${x - rx} ${y + from}A${rx} ${ry} 0 0 0 ${x + rx} ${y + from}V${y + to}A${rx} ${ry} 0 0 1 ${x - rx} ${y + to}Z`;
	// The wall comes first and the top ellipses last, because they cover the part of the wall that
	// lies above the front rim.
	return [
		path(band(0, 72), gold),
		path(band(14, 60), linear(["#241a66", "#4a3fb8", "#3a2f9a", "#6a5ae0", "#2a1f78"], across)),
		times(23, (i) => {
			// Spreads 23 ornaments over the front half, from 7.5 to 172.5 degrees. Adding 1 and
			// dividing by 24 leaves out 0 and 180 degrees, where the ornaments would be squeezed
			// to no width.
			const angle = ((i + 1) * Math.PI) / 24;
			// Follows the rim's ellipse, 38 lower, which is about the middle of the blue band. The
			// horizontal scale imitates the curve of the wall: 1 at the front centre (i = 11) and
			// about 0.3 at the outermost ornaments.
			const place = `translate(${x - Math.cos(angle) * rx} ${y + 38 + Math.sin(angle) * ry}) scale(${Math.sin(angle) ** 0.6} 1)`;
			return group(
				{ transform: place },
				i % 2 ? circle(0, 0, 5, ball("#ffcf6a")) : path(starPath(0, 0, 5, 13, 6.5), ball("#ffcf6a")),
			);
		}),
		ellipse(x, y, rx, ry, linear(["#ffcf6a", "#fff4c8", "#ffc050"], across), stroke("#fff8e0", 2)),
		ellipse(
			x,
			y - 2,
			rx - 20,
			ry - 9,
			radial(["#d0ee84", [0.45, "#7cc85e"], "#2f8858"], { cy: 0.2, r: 0.8 }),
			stroke("#a8641c", 3),
		),
	].join("");
}

/**
 * The meadow and roads are clipped to an ellipse slightly smaller than the lawn of `hugeBase`, 600
 * by 125 against 604 by 127, so they can't spill over its rim. The road to the front runs on to y
 * 660 and is cut at 645. If the base is moved or resized, this clip has to follow. The palace, its
 * flags, the plateau and the stairs share the centre 800 and a foot near 408, and must move
 * together.
 */
const kingdom = () =>
	[
		sky(["#1c2272", [0.26, "#5450c4"], [0.48, "#c884d8"], [0.66, "#ffb898"], "#ffd8a8"]),
		glow(800, 350, 720, 380, "#fff0c0", 0.85),
		rays(800, 380, 820, 26, "#fff4d83c"),
		stars([0, 0, WIDE, 260], 120),
		veils([0, 220, WIDE, 150], 8, "#ffd0e8"),
		cloudBank([-40, 400, WIDE + 80, 70], 70, "#ffe4d8", "#d894cc"),
		cloudBank([-40, 500, WIDE + 80, 70], 84, "#f8c8d8", "#9a74cc"),
		cloudBank([-40, 610, WIDE + 80, 60], 96, "#c8a0e0", "#5a4ab0"),
		hanging(
			["crescent-moon", 1180, 120, 104],
			["star", 1096, 66, 36],
			["star", 1278, 200, 40],
			["star", 452, 84, 42],
			["ringed-planet", 340, 150, 84],
			["cloud", 190, 260, 150],
			["star", 76, 110, 34],
		),
		glow(1180, 120, 130, 130, "#fff0b0", 0.3),
		piece("red-balloon", 520, 310, 76),
		piece("blue-balloon", 1060, 282, 50),
		peak(400, 470, 340, 200, "#8a78d0", "#fff0f4"),
		peak(580, 450, 320, 150, "#9a84d8", "#fff0f4"),
		peak(1040, 450, 300, 150, "#9a84d8", "#fff0f4"),
		peak(1200, 470, 360, 215, "#8a78d0", "#fff0f4"),
		hugeBase(800, 522, 624, 136),
		clipped(
			ellipse(800, 520, 600, 125, "#fff"),
			meadow([200, 440, 1200, 210], "#62b85c", ["#ffffff", "#ffe27a", "#ffb0cf"]),
			road(
				[
					[780, 520],
					[620, 512],
					[470, 520],
					[350, 500],
				],
				[70, 40],
				"#f8e0b0",
			),
			road(
				[
					[800, 470],
					[790, 530],
					[806, 590],
					[800, 660],
				],
				[70, 230],
				"#f8e0b0",
			),
		),
		grove(["fir", "tree", "fir"], [420, 410, 200, 26], 7, 58),
		grove(["fir", "fir", "tree"], [990, 408, 200, 28], 7, 58),
		pond(1040, 500, 124, 28, "#58b4f0", "#f0dca8"),
		plateau(800, 404, 226, 44, "#8fd462", "#d9a090", 0.16),
		waterfall(972, 416, 32, 68, "#6cc8f8"),
		stairs(800, 408, 74, "#fae4dc"),
		standing(["fir", 656, 404, 76], ["fir", 944, 402, 72], ["pink-tree", 610, 412, 70], ["pink-tree", 994, 408, 64]),
		flags(800, 408, 2.15),
		stand("lit-palace", 800, 408, 215),
		glow(800, 392, 52, 44, "#ffe08a", 0.55),
		[660, 700, 744, 856, 900, 936].map((x, i) => bush(x, 422, 32, "#4fb858", i % 2 ? "#ffb0cf" : undefined)).join(""),
		standing(
			["windmill", 372, 474, 150],
			["red-house", 486, 486, 80],
			["blue-house", 580, 494, 72],
			["gold-house", 668, 500, 60],
			["fir", 290, 492, 88],
			["tree", 244, 524, 92],
			["pink-tree", 428, 500, 54],
			["lamppost", 738, 500, 64],
			["lamppost", 862, 500, 64],
			["ferris-wheel", 1160, 466, 150],
			["circus-tent", 1246, 500, 96],
			["fir", 1318, 494, 84],
			["pink-tree", 1356, 530, 88],
			["rose-bush", 912, 506, 40],
		),
		piece("boat", 1070, 506, 58),
		fairyLights([500, 420], [738, 444], 20, 2.6),
		mist(600, HIGH, "#1c1860", 0.5),
		vignette(0.3),
	].join("");

/**
 * Kept as constants because `railside` passes `farHills` to the hill and to the grove on it. With
 * two separate ridges, the trees could float above the ground or sink into it.
 */
const [farHills, nearHills] = [ridge(396, 26, 5), ridge(446, 24, 12)];

/** Don't place trees or houses in the middle of the lawn, because the loading bar, a toy train, is shown there. */
const railside = () =>
	[
		sky(["#3478e6", [0.26, "#68b6fa"], [0.44, "#bce6ff"], [0.56, "#fff0d4"]]),
		glow(1220, 160, 520, 400, "#fff6d0", 0.75),
		rays(1220, 150, 900, 18, "#ffffff30"),
		veils([0, 60, WIDE, 170], 9),
		rainbow(860, 430, 330),
		hanging(["sun", 1220, 150, 124], ["cloud", 640, 130, 150], ["cloud", 1400, 230, 130], ["cloud", 90, 220, 110]),
		piece("red-balloon", 1080, 260, 80),
		cloudBank([-40, 290, WIDE + 80, 50], 54, "#ffffff", "#ccdcfa"),
		peak(240, 420, 460, 200, "#8aa4ec", "#ffffff"),
		peak(480, 420, 340, 140, "#9cb6f0", "#ffffff"),
		peak(1340, 420, 440, 170, "#94a8ec", "#ffffff"),
		mist(300, 420, "#eef0ff", 0.75),
		hazed(
			"#cfe6f4",
			0.3,
			hill(farHills, "#9cd87a", "#58ac70", 90),
			grove(["fir", "tree", "fir"], [0, 4, WIDE, 14], 34, 38, farHills),
			flags(860, 420, 2),
			stand("palace", 860, 420, 200),
		),
		hill(nearHills, "#b0e27a", "#58b464", 110),
		standing(
			["windmill", 420, 470, 130],
			["red-house", 520, 478, 62],
			["blue-house", 600, 478, 54],
			["pink-tree", 676, 476, 60],
			["ferris-wheel", 1130, 474, 124],
			["circus-tent", 1230, 482, 80],
			["tree", 1030, 478, 56],
			["fir", 330, 478, 70],
		),
		hill(dome(800, 498, 36), "#9cdc68", "#1f6a50", 230),
		meadow([0, 530, WIDE, 60], "#62b85c", ["#ffffff", "#ffe27a", "#ffb0cf"]),
		standing(
			["tree", 190, 548, 160],
			["pink-tree", 60, 566, 170],
			["fir", 1390, 536, 130],
			["tree", 1500, 566, 180],
			["rose-bush", 1310, 530, 54],
		),
		mist(570, HIGH, "#102a3c", 0.75),
	].join("");

const logo = () =>
	[
		glow(160, 84, 160, 84, "#fff0b0", 0.35),
		word("盒中王国", 160, 102, 66, "gold", 2.5),
		centred("sparkles", 300, 62, 30),
		drawing("crown", 40, 62, 42, { turn: -24 }),
	].join("");

/** Returns the frames of an animation: a star hops out of a gift box, in front of a blue disc. */
const hoppingStar = () =>
	Array.from({ length: 16 }, (_, frame) => {
		// The star's height from 0 to 1: 0 in frame 0, 1 in frame 8 and about 0.2 in frame 15. A
		// frame 16 would equal frame 0, so it is left out and the loop doesn't pause.
		const height = Math.sin((frame / 16) * Math.PI);
		// Widens the box only while the star is near it: 1.1 at height 0, but already about 1.01
		// at half height. The box's height is divided by the same factor, so it seems to keep its
		// volume.
		const squash = 1 + 0.1 * (1 - height) ** 3;
		// The star turns 4.5 degrees per frame, 72 in a whole loop. That is a fifth of a circle,
		// so a five-pointed star looks the same when the loop starts again. The box is painted
		// after the star to hide it at the start of the hop, and is drawn at 0, 0 so that the
		// squash keeps its foot at y 126.
		return [
			circle(72, 72, 70, radial(["#5a68d0", "#252e76"]), stroke("#ffe27a", 3)),
			turned(frame * 4.5, 72, 68 - height * 34, drawing("star", 72, 68 - height * 34, 44)),
			group({ transform: `translate(72 126) scale(${squash} ${1 / squash})` }, piece("wrapped-gift", 0, 0, 64)),
		].join("");
	});

const title = (path: string) => picture(path, [320, 168], logo, { density: 2.25 });

/**
 * Each app id adds three recipes with its own folder; an empty list adds none. The animation's 16
 * frames of 50 ms last 0.8 seconds.
 */
export const entrance = (): Recipe[] => [
	backdrop("uispine/denglu/HB_BG", kingdom),
	// The background of the loading screen. The file must be small, because it is one of the first that load. It is as
	// sharp as the picture of the web page, which it replaces.
	picture("image/bigImage/loginBg_R18", [WIDE, HIGH], railside, { density: 1 }),
	title("image/com/login/dl_logo"),
	...Editions.brenwickAppIds.flatMap((id) => [
		backdrop(`image/bigImage/Brenwick/${id}/bg`, kingdom),
		backdrop(`image/bigImage/Brenwick/${id}/loding`, railside),
		title(`image/bigImage/Brenwick/${id}/logo`),
	]),
	{ kind: "page", path: "loginBg_R18.jpg", size: [WIDE, HIGH], frames: () => [railside()] },
	{ kind: "page", path: "res/assets/ui/loading/bg.jpg", size: [WIDE, HIGH], frames: () => [railside()] },
	{ kind: "page", path: "loading.gif", size: [144, 144], frames: hoppingStar, frameMs: 50 },
];
