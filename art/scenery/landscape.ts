/*
 * Turns one row of the scene table into SVG text for five layers: sky, far range, middle hills,
 * ground and front. Each layer function mixes its colours from the few in the row and joins shapes
 * in painting order, so later ones cover earlier ones. `choose` looks up the row's `range` and
 * `floor` in tables of painters. Shapes that may cross the sides of the tile go through `tiled`,
 * which repeats them all, or `around`, which repeats just those near a side.
 */
import type { SceneRow } from "../../catalogue";
import { darker, fromHsl, lighter, mix, toHex, toHsl, toRgb } from "../colour";
import type { Svg } from "../Recipe";
import { ellipse, linear, moved, path, rect, times } from "../svg";
import { arch } from "./buildings";
import { type Area, dice, inTurn, strewn } from "./chance";
import { type Bond, paving } from "./floors";
import { hill, lineOf, meadow, peak, pebble, ridge, tuft } from "./land";
import { barrel, faded, glow, hazed, mist } from "./light";
import { piece, stand } from "./pieces";
import { cloudBank, veils } from "./sky";
import { ripples, waves } from "./water";

// The layers of a map, painted from its row. y counts down from the top of the stage; each meets itself after TILE.

export const TILE = 2048;
/** Zoomed out, the view reaches this far above and below the stage. */
export const [ZENITH, NADIR] = [-480, 1020];
/**
 * The ground's upper edge waves around this y, and `track` measures from it how deep in the turf's
 * gradient a verge lies.
 */
const HORIZON = 320;
/** The units stand between these two. */
const ROAD = [352, 652] as const;

export const isDark = ({ sky }: SceneRow) => toHsl(toRgb(sky[0]))[2] < 0.36;

export function choose<T>(table: Record<string, T>, name: string): T {
	if (!(name in table)) throw new Error(`"${name}" is none of ${Object.keys(table).join(", ")}`);
	return table[name];
}

/**
 * Paints the parts at -2048, 0 and 2048. What sticks out on the right at x 2060 thus shows up
 * again at x 12, from the left copy.
 */
const tiled = (...parts: Svg[]) => times(3, (i) => moved((i - 1) * TILE, 0, ...parts));

/** Like `strewn`, but what reaches over one edge comes in at the other. Drawings are too slow to paint three times. */
const around = ([, top, , height]: Area, count: number, draw: Parameters<typeof strewn>[2]) =>
	strewn([0, top, TILE, height], count, (x, ...rest) => {
		// Drawn once and reused, because a second call of `draw` could roll other sizes, and the
		// two halves at the seam wouldn't fit.
		const svg = draw(x, ...rest);
		// A thing at x 100 gets a copy at 2148, one at 1900 a copy at -148. Nothing drawn here may
		// reach farther than 300 from its x, or it can be cut at the seam.
		return svg + (x < 300 || x > TILE - 300 ? moved(x < 300 ? TILE : -TILE, 0, svg) : "");
	});
const band = (top: number, height: number): Area => [0, top, TILE, height];

/**
 * The paler and lower row is painted first, so that it stands behind the other.
 */
const peaks = (rock: string, air: string, cap?: string) =>
	around(band(330, 8), 6, (x, y, roll) => peak(x, y, roll(380, 480), roll(110, 160), mix(rock, air, 0.4), cap)) +
	around(band(340, 8), 5, (x, y, roll) => peak(x, y, roll(380, 520), roll(160, 230), rock, cap));

/** What closes the view, in the colour of far rock and that of the air. */
const ranges: Record<string, (rock: string, air: string) => Svg> = {
	peaks: (rock, air) => peaks(rock, air),
	snow: (rock, air) => tiled(cloudBank(band(196, 40), 52, "#ffffff", lighter(rock, 0.6))) + peaks(rock, air, "#ffffff"),
	spires: (rock, air) =>
		around(band(340, 6), 15, (x, y, roll) => peak(x, y, roll(130, 220), roll(120, 250), mix(rock, air, roll(0, 0.45)))),
	// Nothing here depends on the row's `id`, so maps with dunes differ in colour but not in
	// outline.
	dunes: (rock, air) =>
		hill(ridge(216, 40, 2, TILE), mix(rock, air, 0.5), air, 140, [TILE, 440]) +
		hill(ridge(256, 34, 9, TILE), mix(rock, air, 0.2), air, 160, [TILE, 440]),
	// The back row is taller, so its tops show above the front one. In front, every third piece is
	// a "tree": 5 of 15.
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
	// Needs no copies, because its steps divide the tile: 32 * 64 and 16 * 128 are both 2048. The
	// 17th pillar, from 2040 to 2056, completes the first, which starts at -8.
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
	// Turns a y into a fraction of the gradient, which is 1500 high: y 150 becomes 630 / 1500 =
	// 0.42.
	const at = (y: number) => (y - ZENITH) / (NADIR - ZENITH);
	const stops = [
		darker(top, 0.45),
		[at(-20), darker(top, 0.1)],
		[at(150), mix(isDark(row) ? top : lighter(top, 0.4), low, 0.3)],
		[at(280), low],
	] as const;
	return rect(0, ZENITH, TILE, NADIR - ZENITH, 0, linear(stops));
};

/**
 * The mist and the last rectangle come after the range, because they cover its foot.
 */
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

/**
 * The first entry of `far` is the landmark. It takes the fourth of the five places at a fixed
 * size, and the others share the rest in turn. Adding `land(x)` to y makes things follow the hill.
 */
export function middleLayer(row: SceneRow): Svg {
	const { id, sky, ground, far, near } = row;
	const [landmark, ...lesser] = far;
	const land = ridge(292, 16, id, TILE);
	return hazed(
		lighter(mix(sky[1], sky[0], 0.5), isDark(row) ? 0 : 0.35),
		0.26,
		hill(land, lighter(ground, 0.12), darker(ground, 0.2), 90, [TILE, 440]),
		around(band(3, 10), 26, (x, y, roll, i) => stand(near[i % 2], x, y + land(x), roll(34, 56))),
		around(band(10, 6), 5, (x, y, roll, i) =>
			i === 3 ? stand(landmark, x, y + land(x), 200) : stand(inTurn(lesser, i), x, y + land(x), roll(84, 116)),
		),
	);
}

/** In the shade a colour grows richer, not greyer. */
function deepened(colour: string) {
	// Hues are in degrees. A grass hue of 100 becomes 124, while other hues stay as they are.
	const [hue, saturation, lightness] = toHsl(toRgb(colour));
	return toHex(fromHsl([hue + (isGrass(colour) ? 24 : 0), saturation * 1.15, lightness * 0.72]));
}

function isGrass(colour: string) {
	const [hue] = toHsl(toRgb(colour));
	return hue > 70 && hue < 170;
}

const TURF_DEPTH = 620;
const turf = (ground: string) => [lighter(ground, 0.18), darker(deepened(ground), 0.25)] as const;

const steppingStones = (x: number, y: number, scale: number, road: string) =>
	times(4, (i) => {
		const [u, v, r] = [x + [0, 44, -8, 56][i] * scale, y + [0, -9, 21, 14][i] * scale, [27, 16, 18, 22][i] * scale];
		return ellipse(u, v + 2, r, r * 0.36, darker(road, 0.07)) + ellipse(u, v, r, r * 0.36, lighter(road, 0.26));
	});

function track({ id, road, ground }: SceneRow): Svg {
	const [back, front] = ROAD.map((y, i) => ridge(y, 6 + i * 6, id + i, TILE));
	// Runs along the back edge, then returns along the front one from right to left, so that the
	// shape doesn't cross itself. The 131 points go from x 2064 down to -16, past both sides of
	// the tile.
	const outline =
		lineOf(back, TILE) + times(TILE / 16 + 3, (i) => `L${TILE + 16 - i * 16} ${front(TILE + 16 - i * 16).toFixed(1)}`);
	// The turf's own colour at each edge, so that the clumps blend into the grass: 38 / 620 = 0.06
	// at the back, 338 / 620 = 0.55 at the front.
	const verges = ROAD.map((y) => mix(...turf(ground), (y - HORIZON + 6) / TURF_DEPTH));
	const inside = band(ROAD[0] + 24, ROAD[1] - ROAD[0] - 48);
	return (
		path(
			outline,
			linear([
				mix(road, deepened(road), 0.4),
				[0.12, road],
				[0.45, lighter(road, 0.14)],
				mix(road, deepened(road), 0.35),
			]),
		) +
		tiled(
			...[back, front].map((edge, side) =>
				strewn(band(side, 4), 70, (x, y, roll) =>
					ellipse(x, y + edge(x) + side * 4 - 4, roll(12, 34), roll(5, 9), verges[side]),
				),
			),
			strewn(inside, 9, (x, y, roll) => steppingStones(x, y, roll(0.8, 1.2) * (y / 500), road)),
			isGrass(ground)
				? strewn(inside, 16, (x, y, roll) => times(3, (i) => tuft(x + i * 13, y + roll(-5, 5), roll(7, 13), ground)))
				: "",
			strewn(inside, 22, (x, y, roll, i) =>
				glow(x, y, roll(90, 200), roll(12, 24), i % 2 ? lighter(road, 0.6) : deepened(road), 0.2),
			),
			strewn(inside, 60, (x, y, roll, i) =>
				i % 3
					? rect(x, y, roll(14, 44), 3.5, 2, faded(darker(road, 0.4), 0.13))
					: pebble(x, y, roll(3, 7), darker(road, 0.08)),
			),
		)
	);
}

function paved(bond: Bond, { road }: SceneRow): Svg {
	// The shadow comes first, because the stones cover its upper 2 pixels. Each stone is 63 wide
	// in a step of 64, which leaves a joint of 1.
	const kerb = (y: number, height: number) =>
		rect(0, y + height - 2, TILE, 12, 0, linear(["#141a4050", "#141a4000"])) +
		times(32, (i) => rect(i * 64 + 0.5, y, 63, height, 4, linear([lighter(road, 0.4), darker(road, 0.18)])));
	return paving(bond, ...ROAD, road, TILE) + kerb(ROAD[0] - 6, 10) + kerb(ROAD[1] - 4, 18);
}

const floors: Record<string, (row: SceneRow) => Svg> = {
	track,
	flags: (row) => paved("flags", row),
	checks: (row) => paved("checks", row),
	planks: (row) => paved("planks", row),
};

export function groundLayer(row: SceneRow): Svg {
	const { id, ground, near, small, sky } = row;
	const verge = (area: Area) =>
		isGrass(ground)
			? meadow(area, ground, ["#ffffff", "#ffe27a", "#ffb0cf"])
			: strewn(area, Math.round(area[3] / 3), (x, y, roll) => pebble(x, y, roll(3, 9), ground));
	// Rotates `near` by an amount that depends on `id`. The first two entries of `near` are drawn
	// larger wherever the rotation puts them: with four entries and a start of 2, those are the
	// third and fourth things.
	const first = Math.floor(dice(id)(0, near.length));
	return [
		hill(ridge(HORIZON, 7, id + 5, TILE), ...turf(ground), TURF_DEPTH, [TILE, NADIR]),
		tiled(verge(band(HORIZON + 14, 18)), verge(band(ROAD[1] + 22, 330))),
		choose(floors, row.floor)(row),
		tiled(strewn(band(480, 40), 3, (x, y) => glow(x, y, 460, 150, lighter(sky[1], 0.4), 0.16))),
		hazed(
			sky[0],
			isDark(row) ? 0.16 : 0.04,
			around(band(HORIZON + 10, 14), 10, (x, y, roll, i) =>
				stand(inTurn(near, first + i), x, y, roll(0.85, 1.15) * ((first + i) % near.length < 2 ? 132 : 84)),
			),
			around(band(HORIZON + 22, 8), 13, (x, y, roll, i) => stand(inTurn(small, i), x, y, roll(26, 40))),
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
		around(band(716, 26), 8, (x, y, roll, i) => stand(inTurn(small, i), x, y, roll(66, 92))),
	);
