import { type SceneRow, scenes, story } from "../../../catalogue";
import { lighter } from "../../colour";
import { picture, type Recipe, type Svg } from "../../Recipe";
import type { Part } from "../../skeleton";
import { group, moved } from "../../svg";
import { dice, inTurn } from "../parts/chance";
import { airs, drifting, living, shining, swinging, twinkling } from "../parts/life";
import { glow, HIGH, WIDE } from "../parts/light";
import { hanging, type Placed } from "../parts/pieces";
import { stars } from "../parts/sky";
import { TILE } from "./grounds";
import {
	choose,
	farLayer,
	frontLayer,
	groundLayer,
	isDark,
	middleLayer,
	skyLayer,
	VIEW_BOTTOM,
	VIEW_TOP,
} from "./landscape";

/**
 * The x of the things that hang from the sky. The first of them, such as the sun, takes one of the last four places,
 * unless `light` in the map's row names another one.
 */
const HANGING_X = [110, 400, 690, 960, 1180, 1560, 1800];
/**
 * High landscapes at the horizon. On maps with one of them, the usual place of the sun is higher, so that less of it is
 * covered.
 */
const TALL_RANGES = ["arcade", "spires"];
/**
 * Returns the x and y of the sun, or of what hangs there instead of it. `light` in the map's row can replace the usual
 * place.
 */
function sunOf({ id, range, light }: SceneRow) {
	const [x, y] = light ?? [HANGING_X[3 + (id % 4)], TALL_RANGES.includes(range) ? 76 : 84 + ((id * 7) % 5) * 16];
	return [x, y] as const;
}

/**
 * The things that hang from the sky, by `hung` in the map's row. The first one, such as the sun, has its own place. The
 * others take turns at the remaining places.
 */
function hangingThings(row: SceneRow): Placed[] {
	const [[light, ...others], [sunX, sunY]] = [row.hung, sunOf(row)];
	const roll = dice(row.id);
	const place = (x: number, i: number): Placed => {
		const name = inTurn(others, i);
		return [name, x, Math.round(roll(64, 130)), name.startsWith("cloud") ? inTurn([120, 88], i) : inTurn([48, 60], i)];
	};
	return [[light, sunX, sunY, row.light?.[2] ?? 104], ...HANGING_X.filter((x) => Math.abs(x - sunX) > 100).map(place)];
}

const skyParts = (row: SceneRow): Part[] => [
	...(isDark(row) ? [twinkling([0, -300, TILE, 520], 36, 16)] : []),
	shining(...sunOf(row), 640, lighter(row.sky[1], 0.6), 8),
	...hangingThings(row).flatMap((thing) => swinging(...thing)),
];

const weather = (row: SceneRow): Part[] => [drifting([0, 160, TILE, 380], 20, choose(airs, row.air))];

/**
 * In pixels. A still picture shifts the near layers by this distance. Otherwise, one of the things on them would stand
 * in front of the landmark.
 */
const PAST_THE_LANDMARK = TILE / 16;

/** The part of a map around its landmark, as one picture of the stage's size. */
export const mapStill = (row: SceneRow) =>
	skyLayer(row) +
	(isDark(row) ? stars([0, 0, WIDE, 220], 90) : "") +
	moved(
		WIDE - TILE,
		0,
		glow(...sunOf(row), 320, 320, lighter(row.sky[1], 0.6), 0.5),
		hanging(...hangingThings(row)),
		farLayer(row),
		middleLayer(row),
		moved(PAST_THE_LANDMARK, 0, groundLayer(row), frontLayer(row)),
	);

function map(row: SceneRow): Recipe[] {
	const folder = `map/scene/${row.id}`;
	// The sky is a narrow strip that is stretched. With lossy compression, bands would be visible.
	const sky = picture(`${folder}/sky`, [8, VIEW_BOTTOM - VIEW_TOP], () => moved(0, -VIEW_TOP, skyLayer(row)), {
		density: 0.5,
		lossless: true,
	});
	const recipes: Recipe[] = [sky];
	const layer = (name: string, viewSpeed: number, tile: object) => ({
		name,
		x: 0,
		y: 0,
		com: { MapLayer: { viewSpeed } },
		nodes: [{ name: "tile", x: 0, width: TILE, ...tile }],
	});
	const painted = (
		name: string,
		viewSpeed: number,
		paint: (row: SceneRow) => Svg,
		top: number,
		bottom: number,
		density: number,
	) => {
		const [skin, height] = [`${folder}/${name}`, bottom - top];
		recipes.push(picture(skin, [TILE, height], () => moved(0, -top, paint(row)), { density }));
		return layer(name, viewSpeed, { y: HIGH - (top + bottom) / 2, height, skin });
	};
	const moving = (name: string, viewSpeed: number, parts: Part[]) => {
		const spine = `${folder}/${name}`;
		recipes.push(...living(spine, [TILE, HIGH], parts));
		return layer(name, viewSpeed, { y: HIGH / 2, height: HIGH, nodes: [{ name, x: 120, y: 0, spine }] });
	};
	const prefab = {
		com: { GameMap: { camera: "camera", rolesLayer: "roles" } },
		x: 0,
		y: 0,
		width: 0,
		height: 0,
		nodes: [
			layer("sky", 0, { y: HIGH - (VIEW_TOP + VIEW_BOTTOM) / 2, height: VIEW_BOTTOM - VIEW_TOP, skin: sky.path }),
			moving("heaven", 0.06, skyParts(row)),
			// The far layers have a lower resolution, so that they look out of focus.
			painted("far", 0.2, farLayer, 60, 440, 0.4),
			painted("middle", 0.5, middleLayer, 40, 440, 0.55),
			painted("ground", 1, groundLayer, 130, VIEW_BOTTOM, 1.25),
			moving("weather", 0.8, weather(row)),
			{ name: "roles", x: 0, y: 0, com: "MapLayer" },
			painted("front", 1.3, frontLayer, 600, 800, 1.25),
			{ name: "camera", x: 640, y: HIGH / 2, width: 1280, height: HIGH },
		],
	};
	return [{ kind: "prefab", path: `Prefab/mapprefabs/${row.id}`, make: () => JSON.stringify(prefab) }, ...recipes];
}

export const maps = (): Recipe[] => [
	...scenes.all.flatMap(map),
	...story.chapters.map(({ id, scene }) =>
		picture(
			`image/com/map/${id}`,
			[WIDE * 0.4, HIGH * 0.4],
			() => group({ transform: "scale(.4)" }, mapStill(scenes.get(scene))),
			{ density: 1.5 },
		),
	),
];
