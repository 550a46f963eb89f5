// The posters from which the player chooses one of three arenas, and the hall with the thrones of the war gods.
import { darker, lighter } from "../../colour";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, ellipse, linear, path, rect, stroke, times } from "../../svg";
import { backdrop } from "../parts/Diorama";
import { plaza } from "../parts/land";
import { ball, barrel, footShadow, glow, HIGH, hazed, vignette, WIDE } from "../parts/light";
import { centred, hanging, piece, standing } from "../parts/pieces";
import { cloudBank, rays, sky, stars } from "../parts/sky";

/**
 * Width and height. The number 192 in `tile` and in the hanging props is half of this width, so
 * another width would leave the building, the rays and the middle prop off centre.
 */
const TILE: [number, number] = [384, 540];
const GOLD = "#ffc94a";

/**
 * A poster with a building. On the screen, a hero stands in front of the building, and the text is on the dark lower
 * part.
 */
function tile(colour: string, building: string, props: Svg): Svg {
	const [width, height] = TILE;
	// Makes the poster's rounded outline, which serves as clip shape, coloured face and white
	// border. The inset of 3 leaves room for the border: its stroke of 5 reaches 2.5 beyond the
	// outline, still inside the picture.
	const card = (fill: Parameters<typeof rect>[5], more = {}) => rect(3, 3, width - 6, height - 6, 28, fill, more);
	// The dark rectangle is the last clipped part, so it covers the feet of the building and of
	// the standing props. It starts transparent at y 350 and is nearly opaque after 30% of its
	// height, at y 407. The border is added outside the clip, which would otherwise cut off the
	// outer half of its stroke.
	return (
		clipped(
			card("#fff"),
			card(linear([lighter(colour, 0.55), [0.6, colour], darker(colour, 0.3)])),
			rays(192, 260, 400, 18, "#ffffff58"),
			hazed(colour, 0.25, piece(building, 192, 372, 330)),
			props,
			rect(0, 350, width, 190, 0, linear(["#141a4000", [0.3, "#161a40f0"], "#141a40"])),
		) + card("none", stroke("#fff", 5))
	);
}

/**
 * Each key becomes the end of a file name, such as `tile_league`, so renaming a key renames the
 * picture.
 */
const tiles = {
	league: () =>
		tile(
			"#ff9436",
			"stadium",
			hanging(["trophy", 192, 74, 96]) + standing(["red-standard", 40, 380, 170], ["blue-standard", 330, 380, 170]),
		),
	king: () =>
		tile("#8a50e8", "circus-tent", hanging(["star", 66, 116, 54], ["crown", 192, 56, 70], ["star", 318, 100, 66])),
	thrones: () =>
		tile(
			"#3f9cf5",
			"classical-building",
			hanging(["sun", 192, 66, 96]) + standing(["brazier", 44, 388, 130], ["brazier", 340, 388, 130]),
		),
};

/** A throne with its foot at 100, 224. */
const throne = (cloth: string) =>
	footShadow(100, 226, 190) +
	path("M34 200V78Q34 30 100 16Q166 30 166 78V200Z", barrel(GOLD), stroke(darker(GOLD, 0.35), 2)) +
	path("M48 200V82Q48 44 100 31Q152 44 152 82V200Z", ball(cloth, darker(cloth, 0.5))) +
	times(6, (i) => circle(76 + (i % 3) * 24, 84 + Math.floor(i / 3) * 36, 3.5, lighter(GOLD, 0.3))) +
	circle(100, 15, 12, ball(lighter(cloth, 0.3)), stroke(GOLD, 4)) +
	rect(22, 186, 156, 38, 10, barrel(GOLD)) +
	rect(34, 166, 132, 30, 14, ball(cloth)) +
	[12, 160].map((x) => rect(x, 140, 28, 84, 10, barrel(GOLD)) + circle(x + 14, 138, 17, ball(GOLD))).join("");

/** The colour of each throne, by the id of its title. */
const cloths = { 7001: "#e8344e", 7002: "#9448e0", 7003: "#3a7cec" };

/** A round step with its top at y. */
const step = (y: number, radius: number, depth: number, stone: string) =>
	glow(800, y + depth + 16, radius * 1.1, radius * 0.2, "#2a1040", 0.6) +
	ellipse(800, y + depth, radius, radius * 0.14, barrel(darker(stone, 0.25))) +
	rect(800 - radius, y, 2 * radius, depth, 0, barrel(darker(stone, 0.25))) +
	ellipse(800, y, radius, radius * 0.14, linear([stone, lighter(stone, 0.45)]), stroke(GOLD, 4));

/**
 * Painted from back to front, and the steps from the lowest and widest to the highest, because
 * each one must cover part of the one below. The top step, for example, ends at y 382 plus a
 * rounding of about 27, so its foot at 409 rests on the next surface, which spans y 330 to 462.
 */
const hall = () =>
	[
		sky(["#2a1868", [0.25, "#8a3c9c"], [0.5, "#ff9c6c"], "#ffd8a0"]),
		stars([0, 0, WIDE, 200], 90),
		glow(800, 170, 420, 300, "#fff0b8", 0.85),
		rays(800, 170, 900, 24, "#fff4d048"),
		centred("sun", 800, 130, 250),
		cloudBank([-40, 330, WIDE + 80, 50], 60, "#ffd0b8", "#b05c98"),
		rect(0, 480, WIDE, HIGH - 480, 0, linear(["#a86488", "#3a2060"])),
		hazed("#b05c98", 0.3, ...[60, 230, 1370, 1540].map((x) => piece("column", x, 540, 440))),
		step(600, 760, 60, "#c890a0"),
		step(396, 470, 110, "#d8a4a8"),
		step(286, 190, 96, "#e8bcb0"),
		plaza(800, 286, 110, "#f8dcc0", GOLD),
		standing(["brazier", 640, 292, 110], ["brazier", 960, 292, 110]),
		vignette(0.5),
	].join("");

/**
 * The keys of `cloths` go into the paths, as in `throne7001`. The thrones share one sheet, and
 * their height of 240 leaves 16 below the foot at 224 for the shadow.
 */
export const arenas = (): Recipe[] => [
	backdrop("image/scene/thrones", hall),
	...Object.entries(tiles).map(([name, draw]) =>
		picture(`image/com/Jingji/tile_${name}`, TILE, draw, { density: 1.5 }),
	),
	...Object.entries(cloths).map(([title, cloth]) =>
		picture(`image/com/Jingji/throne${title}`, [200, 240], () => throne(cloth), { sheet: "thrones" }),
	),
];
