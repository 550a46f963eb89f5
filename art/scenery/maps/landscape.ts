import type { SceneRow } from "../../../catalogue";
import { darker, fromHsl, lighter, mix, toHex, toHsl, toRgb } from "../../colour";
import type { Svg } from "../../Recipe";
import { clipped, ellipse, linear, moved, path, rect, stroke, times } from "../../svg";
import { arch } from "../parts/buildings";
import { type Area, type Dice, dice, inTurn, scatter } from "../parts/chance";
import { hill, lineOf, meadow, peak, pebble, type Ridge, ridge } from "../parts/land";
import { barrel, faded, glow, hazed, mist } from "../parts/light";
import { piece, stand } from "../parts/pieces";
import { cloudBank, veils } from "../parts/sky";
import { ripples, waves } from "../parts/water";
import { floors, TILE, tiled } from "./grounds";

// Paints the layers of a battle map from its row in the catalogue. y is 0 at the top of the stage and increases
// downwards. The layers repeat every `TILE` pixels without a seam.

/** The y of the upper and the lower edge of a map. Maps are taller than the stage, because the camera can zoom out. */
export const [VIEW_TOP, VIEW_BOTTOM] = [-480, 1020];
/** The x in the middle layer that appears between the two teams during a battle. */
const BETWEEN_THE_TEAMS = 1344;
const HORIZON = 320;
/** The y of the road's upper and lower edge. In battles, the units stand between them. */
const ROAD = [352, 652] as const;

export const isDark = ({ sky }: SceneRow) => toHsl(toRgb(sky[0]))[2] < 0.36;

export function choose<T>(table: Record<string, T>, name: string): T {
	if (!(name in table)) throw new Error(`"${name}" is none of ${Object.keys(table).join(", ")}`);
	return table[name];
}

/**
 * Like `scatter`, but a thing that crosses one edge continues at the other. `tiled` would be too slow for drawings,
 * because it paints them three times.
 */
const around = ([, top, , height]: Area, count: number, draw: Parameters<typeof scatter>[2]) =>
	scatter([0, top, TILE, height], count, (x, ...rest) => {
		const svg = draw(x, ...rest);
		return svg + (x < 300 || x > TILE - 300 ? moved(x < 300 ? TILE : -TILE, 0, svg) : "");
	});
const band = (top: number, height: number): Area => [0, top, TILE, height];

const peaks = (rock: string, air: string, cap?: string) =>
	around(band(330, 8), 6, (x, y, roll) => peak(x, y, roll(380, 480), roll(110, 160), mix(rock, air, 0.4), cap)) +
	around(band(340, 8), 5, (x, y, roll) => peak(x, y, roll(380, 520), roll(160, 230), rock, cap));

/**
 * The functions that paint the landscape at the horizon, by the `range` in a map's row. `rock` and `air` are colours.
 */
const ranges: Record<string, (rock: string, air: string) => Svg> = {
	peaks: (rock, air) => peaks(rock, air),
	snow: (rock, air) => tiled(cloudBank(band(196, 40), 52, "#ffffff", lighter(rock, 0.6))) + peaks(rock, air, "#ffffff"),
	spires: (rock, air) =>
		around(band(340, 6), 15, (x, y, roll) => peak(x, y, roll(130, 220), roll(120, 250), mix(rock, air, roll(0, 0.45)))),
	dunes: (rock, air) =>
		hill(ridge(216, 40, 2, TILE), mix(rock, air, 0.5), air, 140, [TILE, 440]) +
		hill(ridge(256, 34, 9, TILE), mix(rock, air, 0.2), air, 160, [TILE, 440]),
	forest: (rock, air) =>
		hazed(
			mix(rock, air, 0.45),
			0.9,
			around(band(340, 20), 20, (x, y, roll) => piece("fir", x, y, roll(190, 280))),
		) +
		hazed(
			rock,
			0.8,
			around(band(356, 20), 15, (x, y, roll, i) => piece(i % 3 ? "fir" : "tree", x, y, roll(150, 220))),
		),
	clouds: (rock, air) =>
		tiled(cloudBank(band(170, 60), 70, lighter(air, 0.6), mix(rock, air, 0.4))) +
		tiled(cloudBank(band(244, 40), 54, lighter(air, 0.8), mix(rock, air, 0.5))),
	sea: (_, air) =>
		tiled(cloudBank(band(170, 40), 48, "#ffffff", mix(air, "#8ab8f0", 0.5))) +
		times(3, (i) => waves(226 + i * 22, 200, darker("#6cd0f4", i * 0.07), i * 24, TILE, 64)) +
		tiled(ripples(band(240, 50), 40)),
	arcade: (rock, air) =>
		rect(0, 150, TILE, 200, 0, linear([mix(rock, air, 0.25), rock])) +
		times(32, (i) => rect(i * 64 + 12, 134, 40, 22, 4, mix(rock, air, 0.35))) +
		rect(0, 168, TILE, 8, 0, faded(lighter(air, 0.4), 0.4)) +
		times(
			16,
			(i) =>
				arch(i * 128 + 64, 350, 92, 158, mix(rock, air, 0.5)) +
				arch(i * 128 + 64, 350, 76, 149, linear([darker(rock, 0.35), air])),
		) +
		times(17, (i) => rect(i * 128 - 8, 176, 16, 174, 3, barrel(mix(rock, air, 0.3)))),
};

export const skyLayer = (row: SceneRow) => {
	const [top, low] = row.sky;
	const at = (y: number) => (y - VIEW_TOP) / (VIEW_BOTTOM - VIEW_TOP);
	const stops = [
		darker(top, 0.45),
		[at(-20), darker(top, 0.1)],
		[at(150), mix(isDark(row) ? top : lighter(top, 0.4), low, 0.3)],
		[at(280), low],
	] as const;
	return rect(0, VIEW_TOP, TILE, VIEW_BOTTOM - VIEW_TOP, 0, linear(stops));
};

export function farLayer(row: SceneRow): Svg {
	const [top, air] = row.sky;
	const rock = isDark(row) ? mix(mix(top, "#5a58b8", 0.2), row.ground, 0.25) : mix(top, "#9a90f0", 0.5);
	return (
		tiled(veils(band(110, 80), 7, lighter(air, 0.5), 0.3)) +
		choose(ranges, row.range)(rock, air) +
		mist(200, 330, air, 0.75, TILE) +
		rect(0, 329, TILE, 111, 0, mix(air, rock, 0.25))
	);
}

export function middleLayer(row: SceneRow): Svg {
	const { id, sky, ground, far, near } = row;
	const [landmark, ...lesser] = far;
	const land = ridge(276, 30, id, TILE);
	const roll = dice(id);
	const site = BETWEEN_THE_TEAMS + roll(-50, 50);
	return hazed(
		lighter(mix(sky[1], sky[0], 0.5), isDark(row) ? 0 : 0.35),
		0.42,
		hill(land, lighter(ground, 0.12), darker(ground, 0.2), 90, [TILE, 440]),
		around(band(3, 10), 26, (x, y, roll, i) => stand(near[i % 2], x, y + land(x), roll(34, 56))),
		...[-760, -430, 400].map((aside, i) =>
			stand(inTurn(lesser, i), site + aside, 12 + land(site + aside), roll(84, 116)),
		),
		stand(landmark, site, 12 + land(site), roll(170, 215)),
	);
}

/** Returns the colour in the shade. It is more saturated, so that it doesn't look grey. */
function deepened(colour: string) {
	const [hue, saturation, lightness] = toHsl(toRgb(colour));
	return toHex(fromHsl([hue + (isGrass(colour) ? 24 : 0), saturation * 1.15, lightness * 0.72]));
}

function isGrass(colour: string) {
	const [hue] = toHsl(toRgb(colour));
	return hue > 70 && hue < 170;
}

const TURF_DEPTH = 620;
const turf = (ground: string) => [lighter(ground, 0.18), darker(deepened(ground), 0.25)] as const;

/** The map's floor, between two wavy edges. */
function floor({ id, floor: kind, road, ground, sky }: SceneRow): Svg {
	const { paint, isLaid } = choose(floors, kind);
	const edges = ROAD.map((y, i) => ridge(y - 6 + 12 * i, 16, id + 5 + i, TILE));
	const [back, front] = edges;
	const outline =
		lineOf(back, TILE) + times(TILE / 16 + 3, (i) => `L${TILE + 16 - i * 16} ${front(TILE + 16 - i * 16).toFixed(1)}`);
	const kerb = (edge: Ridge) =>
		moved(0, 6, path(lineOf(edge, TILE), "none", stroke("#141a4038", 14))) +
		path(lineOf(edge, TILE), "none", stroke(darker(road, 0.15), 14)) +
		moved(0, -2, path(lineOf(edge, TILE), "none", stroke(lighter(road, 0.4), 8)));
	const verge = (edge: Ridge, side: number) => {
		const colour = mix(...turf(ground), (ROAD[side] - HORIZON + 6) / TURF_DEPTH);
		const clump = (x: number, y: number, roll: Dice) =>
			ellipse(x, y + edge(x) + side * 4 - 4, roll(12, 34), roll(5, 9), colour);
		return tiled(scatter(band(side, 4), 70, clump));
	};
	return clipped(path(outline, "#fff"), paint(road, ground, sky[1])) + edges.map(isLaid ? kerb : verge).join("");
}

export function groundLayer(row: SceneRow): Svg {
	const { id, ground, near, small, sky } = row;
	const verge = (area: Area) =>
		isGrass(ground)
			? meadow(area, ground, ["#ffffff", "#ffe27a", "#ffb0cf"])
			: scatter(area, Math.round(area[3] / 3), (x, y, roll) => pebble(x, y, roll(3, 9), ground));
	const edge = ridge(HORIZON - 12, 26, id + 5, TILE);
	const first = Math.floor(dice(id)(0, near.length));
	return [
		hill(edge, ...turf(ground), TURF_DEPTH, [TILE, VIEW_BOTTOM]),
		tiled(verge(band(ROAD[1] + 22, 330))),
		floor(row),
		tiled(scatter(band(480, 40), 3, (x, y) => glow(x, y, 460, 150, lighter(sky[1], 0.4), 0.16))),
		hazed(
			sky[0],
			isDark(row) ? 0.2 : 0.14,
			around(band(10, 10), 8, (x, y, roll, i) =>
				stand(inTurn(near, first + i), x, y + edge(x), roll(0.85, 1.15) * ((first + i) % near.length < 2 ? 116 : 76)),
			),
			around(band(20, 6), 13, (x, y, roll, i) => stand(inTurn(small, i), x, y + edge(x), roll(26, 40))),
		),
		hazed(
			darker(ground, 0.4),
			0.25,
			around(band(840, 130), 9, (x, y, roll, i) => stand(inTurn([near[0], ...small], i), x, y, roll(100, 140))),
		),
	].join("");
}

export const frontLayer = ({ ground, small }: SceneRow) =>
	hazed(
		darker(ground, 0.5),
		0.22,
		around(band(716, 26), 8, (x, y, roll, i) => stand(inTurn(small, i), x, y, roll(58, 78))),
	);
