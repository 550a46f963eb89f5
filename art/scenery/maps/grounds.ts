// The floors of the battle maps. Each covers the whole height of the road and repeats every `TILE` pixels without a
// seam.
import { darker, lighter, mix } from "../../colour";
import type { Svg } from "../../Recipe";
import { circle, ellipse, group, linear, moved, path, rect, starPath, stroke, times } from "../../svg";
import { type Area, dice, scatter } from "../parts/chance";
import { paving } from "../parts/floors";
import { lineOf, pebble, ridge, tuft } from "../parts/land";
import { ball, faded, glow } from "../parts/light";

export const TILE = 2048;
/**
 * The floor is later clipped to the road's wavy outline, around y 346 and 658. These limits lie
 * outside it, so that no gap shows at the edges.
 */
const [TOP, BOTTOM] = [320, 680];
const FIELD: Area = [0, TOP + 50, TILE, BOTTOM - TOP - 90];

export const tiled = (...parts: Svg[]) => times(3, (i) => moved((i - 1) * TILE, 0, ...parts));

/** The scale of a thing at y: the nearer, the larger. */
const near = (y: number) => y / 500;
/**
 * Things get a y from 370 to 640, and each is painted three times because of `tiled`.
 */
const scattered = (count: number, draw: Parameters<typeof scatter>[2]) => tiled(scatter(FIELD, count, draw));
/** The y of a row's upper edge. `row` is 0 at the top. Rows farther down are taller, because they are nearer. */
const course = (row: number, rows: number) => TOP + (BOTTOM - TOP) * (0.55 * (row / rows) + 0.45 * (row / rows) ** 2);

/**
 * The rectangle is opaque, so a floor must paint its earth before everything else.
 */
const earth = (colour: string) =>
	rect(
		0,
		TOP,
		TILE,
		BOTTOM - TOP,
		0,
		linear([darker(colour, 0.12), [0.2, colour], [0.5, lighter(colour, 0.14)], darker(colour, 0.1)]),
	) +
	scattered(22, (x, y, roll, i) =>
		glow(x, y, roll(90, 200), roll(12, 24), i % 2 ? lighter(colour, 0.6) : darker(colour, 0.3), 0.2),
	);

const gravel = (colour: string, count: number) =>
	scattered(count, (x, y, roll) => pebble(x, y, roll(3, 7), darker(colour, 0.08)));

/**
 * Each line runs through the middle of its course. It repeats after half a tile, which also closes
 * the seam, and `row` gives each line its own shape.
 */
const wavy = (rows: number, swing: number, draw: (line: string, row: number) => Svg) =>
	times(rows, (row) => draw(lineOf(ridge(course(row + 0.5, rows), swing, row, TILE / 2), TILE), row));

/**
 * Covers the floor with hexagonal plates. `joint` is painted beneath them, and `ragged` is how far their corners may be
 * moved, in pixels.
 */
function plates(joint: Svg, face: (outline: string, roll: number) => Svg, columns: number, ragged: number) {
	const rows = 6;
	const width = TILE / columns;
	// `column` counts half plates. A corner depends only on its column, row and `isTip`, so plates
	// that share a corner agree on it even when it is moved.
	const corner = (column: number, row: number, isTip: boolean) => {
		// Wraps the column, also a negative one, so that both sides of the tile roll alike: with 8
		// columns, -1 becomes 15.
		const roll = dice((((column % (2 * columns)) + 2 * columns) % (2 * columns)) * 31 + row * 7);
		// Tips rise by a fifth of the row's height and the other corners sink by as much, which
		// turns bricks into hexagons.
		const lift = (course(row + 1, rows) - course(row, rows)) * (isTip ? -0.2 : 0.2);
		return [(column * width) / 2 + roll(-ragged, ragged), course(row, rows) + lift + roll(-ragged, ragged) / 4];
	};
	const plate = (i: number, row: number) => {
		// Odd rows are shifted by half a plate.
		const middle = 2 * i + (row % 2);
		const top = [-1, 0, 1].map((side) => corner(middle + side, row, side === 0));
		// Goes from right to left, so that the outline runs around the plate instead of crossing
		// itself.
		const foot = [1, 0, -1].map((side) => corner(middle + side, row + 1, side !== 0));
		// The wrapped index gives a plate and its repeat beyond the seam the same roll.
		return face(`M${[...top, ...foot].join("L")}Z`, dice(((i + columns) % columns) + row * 50)());
	};
	return (
		joint +
		moved(
			width / 4,
			0,
			times(rows + 2, (row) => times(columns + 3, (i) => plate(i - 1, row))),
		)
	);
}

const base = (colour: string) => rect(0, TOP, TILE, BOTTOM - TOP, 0, colour);
const toned = (colour: string, roll: number) => mix(darker(colour, 0.08), lighter(colour, 0.12), roll);

const steppingStones = (x: number, y: number, scale: number, road: string) =>
	times(4, (i) => {
		const u = x + [0, 44, -8, 56][i] * scale;
		const v = y + [0, -9, 21, 14][i] * scale;
		const r = [27, 16, 18, 22][i] * scale;
		return ellipse(u, v + 2, r, r * 0.36, darker(road, 0.07)) + ellipse(u, v, r, r * 0.36, lighter(road, 0.26));
	});

const tufts = (count: number, colour: string) =>
	scattered(count, (x, y, roll) => times(3, (i) => tuft(x + i * 13, y + roll(-5, 5), roll(7, 13), colour)));

/**
 * `y` is the middle of the track. The rails are painted last, because they lie on the sleepers. 64
 * divides the tile, so the sleepers meet at the seam.
 */
function rails(y: number, colour: string) {
	const sleepers = times(34, (i) => path(`M${i * 64 - 44} ${y - 26}h22l-34 52h-26Z`, darker(colour, 0.3)));
	const rail = (dy: number) => rect(0, y + dy, TILE, 7, 0, linear(["#e8ecf8", "#6a7090"]));
	return sleepers + rail(-18) + rail(12);
}

/**
 * The painter must fill the road from `TOP` to `BOTTOM`, as the caller clips the result but puts
 * nothing beneath it.
 */
interface Floor {
	paint(road: string, ground: string, air: string): Svg;
	/** Whether the floor has a hard edge. Other floors blend into the ground beside them. */
	isLaid?: boolean;
}

export const floors: Record<string, Floor> = {
	track: {
		paint: (road, ground) =>
			earth(road) +
			scattered(9, (x, y, roll) => steppingStones(x, y, roll(0.8, 1.2) * near(y), road)) +
			tufts(16, ground) +
			gravel(road, 20),
	},
	moss: {
		// The ring has 11 dots, because 11 * 0.571 is about 6.28, a full turn. It is flattened to
		// lie on the ground.
		paint: (road, ground) =>
			earth(road) +
			scattered(26, (x, y, roll) =>
				times(4, (i) => ellipse(x + i * 26 - 40, y + roll(-8, 8), roll(26, 48), roll(9, 15), faded(ground, 0.4))),
			) +
			scattered(5, (x, y) =>
				times(11, (i) =>
					ellipse(
						x + 70 * near(y) * Math.cos(i * 0.571),
						y + 22 * near(y) * Math.sin(i * 0.571),
						6,
						4.5,
						ball(i % 2 ? "#fff4dc" : "#ff7a6a"),
					),
				),
			) +
			tufts(20, darker(ground, 0.15)),
	},
	lawn: {
		// The stripes lean 360 to the left, so they start beyond the tile's right side to fill its
		// lower corner.
		paint: (road, ground) =>
			earth(road) +
			times(11, (i) => path(`M${i * 256 - 128} ${TOP}h128l-360 ${BOTTOM - TOP}h-128Z`, faded(darker(road, 0.5), 0.1))) +
			tufts(12, darker(ground, 0.1)) +
			scattered(40, (x, y) => circle(x, y, 3.5 * near(y), "#fff") + circle(x, y, 1.5, "#ffc93c")),
	},
	sand: {
		paint: (road) =>
			earth(road) +
			wavy(
				11,
				9,
				(line) =>
					moved(0, 3, path(line, "none", stroke(faded(darker(road, 0.45), 0.16), 5))) +
					path(line, "none", stroke("#ffffff48", 2.5)),
			) +
			gravel(road, 12),
	},
	seabed: {
		// The plates have no fill and no joint, so the earth shows through the net of lines.
		paint: (road) =>
			earth(road) +
			plates(
				"",
				(outline) => path(outline, "none", stroke("#ffffff14", 12)) + path(outline, "none", stroke("#ffffff30", 3)),
				12,
				34,
			) +
			scattered(8, (x, y) =>
				group(
					{ transform: `translate(${x} ${y}) scale(1 .45)` },
					path(starPath(0, 0, 5, 18, 8), "#ff8f80", stroke("#ff8f80", 4)),
				),
			),
	},
	ice: {
		// Broad and narrow streaks alternate, so the pattern repeats every 512 pixels, four times
		// in a tile.
		paint: (road) =>
			plates(base(road), (outline, roll) => path(outline, toned(road, roll), stroke("#ffffffb0", 2)), 6, 60) +
			times(10, (i) =>
				path(`M${i * 256 - 60} ${TOP}h${i % 2 ? 24 : 60}l-300 ${BOTTOM - TOP}h${i % 2 ? -24 : -60}Z`, "#ffffff28"),
			),
	},
	cracks: {
		// The wide, faint line lies under the narrow, bright one and looks like its glow.
		paint: (road, _, air) =>
			plates(
				base(road),
				(outline, roll) =>
					path(outline, toned(road, roll), stroke(faded(air, 0.35), 11)) +
					path(outline, "none", stroke(lighter(air, 0.3), 3)),
				8,
				48,
			) + gravel(road, 16),
	},
	craters: {
		paint: (road) =>
			earth(road) +
			scattered(20, (x, y, roll) => {
				// For a roll of 50 at y 600, r is 60: a light rim of 72 by 24 around a dark hollow
				// of 60 by 18.
				const r = roll(22, 70) * near(y);
				return (
					ellipse(x, y + 2, r * 1.2, r * 0.4, lighter(road, 0.24)) +
					ellipse(x, y, r, r * 0.3, linear([darker(road, 0.3), darker(road, 0.04)]))
				);
			}) +
			gravel(road, 24),
	},
	cloud: {
		paint: (road) =>
			base(darker(road, 0.05)) +
			scattered(34, (x, y, roll) =>
				times(4, (i) => {
					// The four puffs are centred on x: at y 500 they are moved by -84, -28, 28 and
					// 84.
					const r = roll(34, 62) * near(y);
					const paint = linear([lighter(road, 0.7), [0.7, faded(road, 0)]]);
					return ellipse(x + (i - 1.5) * 56 * near(y), y + roll(-8, 8), r * 1.2, r * 0.7, paint);
				}),
			),
	},
	rails: { paint: (road) => earth(road) + gravel(road, 70) + rails(430, road) + rails(590, road) },
	cobbles: {
		isLaid: true,
		paint: (road) =>
			base(darker(road, 0.16)) +
			times(13, (row) => {
				const [top, high] = [course(row, 13), course(row + 1, 13) - course(row, 13)];
				// A whole number of stones, so that the row closes at the seam. The top row is
				// about 16 high and gets 53 stones, the bottom one about 39 and gets 22.
				const count = Math.round(TILE / high / 2.4);
				// The extra stone at the end fills the gap that the half shift of odd rows leaves.
				// `i % count` gives it the tone of the first, which it continues.
				const tone = (i: number) => toned(road, dice((i % count) + row * 90)());
				return times(count + 1, (i) =>
					rect(((i - (row % 2) / 2) * TILE) / count + 2, top + 1, TILE / count - 4, high - 2, high * 0.45, tone(i)),
				);
			}),
	},
	metal: {
		isLaid: true,
		paint: (road) =>
			plates(
				base(darker(road, 0.3)),
				(outline, roll) =>
					path(outline, linear([lighter(toned(road, roll), 0.2), toned(road, roll)]), stroke(darker(road, 0.28), 4)),
				14,
				0,
			),
	},
	carpet: {
		isLaid: true,
		// The tiles stay visible above and below the carpet, which covers y 408 to 598.
		paint: (road, ground) =>
			paving("checks", TOP, BOTTOM, mix(lighter(ground, 0.45), "#a8a0b8", 0.5), TILE) +
			rect(0, 408, TILE, 190, 0, linear([darker(road, 0.12), lighter(road, 0.08), road])) +
			[416, 586].map((y) => rect(0, y, TILE, 5, 0, "#ffd86b")).join("") +
			times(9, (i) => path(`M${i * 256 - 70} 500l70 -34l70 34l-70 40Z`, "none", stroke("#ffd86b80", 4))),
	},
	...Object.fromEntries(
		(["flags", "checks", "planks"] as const).map((bond) => [
			bond,
			{ isLaid: true, paint: (road: string) => paving(bond, TOP, BOTTOM, road, TILE) },
		]),
	),
};
