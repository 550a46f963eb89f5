import { scenes, story } from "../../../catalogue";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, moved, path, rect, stroke, times } from "../../svg";
import { dice, inTurn, type Point } from "../parts/chance";
import { glow } from "../parts/light";
import { centred } from "../parts/pieces";
import { isle } from "../screens/islands";

/** The map consists of tiles, which are numbered from 1, row by row from the upper left. */
const COLUMNS = 9;
const ROWS = 5;
const SIDE = 384;

/**
 * Returns the place of a chapter in pixels from the map's middle, with y down. The chapters are in three rows of five:
 * the lowest row comes first and runs to the right, and the next one to the left. The slots in `worldMapPre` have the
 * same places.
 */
function placeOf(index: number): Point {
	const [row, step] = [Math.floor(index / 5), index % 5];
	return [((row % 2 ? 4 - step : step) - 2) * 560, 460 - row * 440 + (step % 2 ? -50 : 30)];
}

interface Feature {
	at: Point;
	reach: number;
	draw(): Svg;
}

function route(index: number): Feature {
	const [[x1, y1], [x2, y2]] = [placeOf(index), placeOf(index + 1)];
	const bend = x1 === x2 ? [Math.sign(x1) * 330, 0] : [0, 60];
	const dot = (i: number) => {
		const [t, bow] = [i / 22, Math.sin((i / 22) * Math.PI)];
		const [x, y] = [(x2 - x1) * t + bend[0] * bow, (y2 - y1) * t + bend[1] * bow];
		return circle(x, y + 3, 7, "#1c5ca060") + circle(x, y, 7, "#fff4c8");
	};
	return { at: [x1, y1], reach: 640, draw: () => times(22, dot) };
}

function features(): Feature[] {
	const roll = dice(4);
	const swell = path("M-30 0q15 10 30 0q15 10 30 0", "none", stroke("#ffffff58", 3));
	const swells = Array.from({ length: 360 }, (_, i): Feature => {
		const at = [(i % 24) * 150 - 1750 + roll(-50, 50), Math.floor(i / 24) * 132 - 940 + roll(-44, 44)] as const;
		return { at, reach: 40, draw: () => swell };
	});
	const sights = Array.from({ length: 24 }, (_, i): Feature => {
		const name = inTurn(["boat", "spouting-whale", "cloud", "dolphin", "desert-island", "ship", "octopus"], i);
		const at = [
			((i % 6) - 2.5) * 560 * (i % 6 === 0 || i % 6 === 5 ? 1.14 : 1) + roll(-70, 70),
			Math.floor(i / 6) * 450 - 660 + roll(-36, 36),
		] as const;
		return { at, reach: 90, draw: () => glow(0, 34, 70, 16, "#ffffff", 0.5) + centred(name, 0, 0, 84) };
	});
	const chapters = story.chapters.map(({ scene }, i) => ({ at: placeOf(i), scene: scenes.get(scene) }));
	return [
		...chapters.map(({ at }) => ({ at, reach: 480, draw: () => glow(0, 20, 470, 330, "#8cf0f0", 0.8) })),
		...swells,
		...chapters.slice(1).map((_, i) => route(i)),
		...sights,
		...chapters.map(({ at, scene }) => ({ at, reach: 260, draw: () => isle(scene, 200, 0.52) })),
	];
}

function tile(index: number): Svg {
	const middle = [
		((index % COLUMNS) - (COLUMNS - 1) / 2) * SIDE,
		(Math.floor(index / COLUMNS) - (ROWS - 1) / 2) * SIDE,
	];
	const shown = features().filter(({ at, reach }) =>
		at.every((place, axis) => Math.abs(place - middle[axis]) < reach + SIDE / 2),
	);
	return (
		rect(0, 0, SIDE, SIDE, 0, "#3aa4e8") +
		moved(SIDE / 2 - middle[0], SIDE / 2 - middle[1], ...shown.map(({ at, draw }) => moved(...at, draw())))
	);
}

export const worldMap = (): Recipe[] =>
	Array.from({ length: COLUMNS * ROWS }, (_, i) =>
		picture(`map/worldMap/map/images/world_${`${i + 1}`.padStart(2, "0")}`, SIDE, () => tile(i), {
			density: 1.25,
			sheet: "worldMap",
		}),
	);
