// The tavern with the board of bounties, and the medals of the task trials and of the weekly events.
import { tasks } from "../../../catalogue";
import { darker, lighter } from "../../colour";
import { type Motif, motif } from "../../icons/items";
import { edged, twinkle } from "../../icons/parts";
import { motifOf } from "../../icons/systems";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, ellipse, linear, path, radial, rect, shadowed, stroke, times, turned } from "../../svg";
import { bunting } from "../parts/buildings";
import { glow, HIGH, vignette, WIDE } from "../parts/light";
import { hanging, standing } from "../parts/pieces";
import { rays } from "../parts/sky";

/** The colours of the bounties, from one star to seven. */
const COLOURS = ["#7fa8c9", "#4fbf78", "#3f9cf0", "#9a62f0", "#f5a623", "#f0564a", "#ec4fa8"];
/**
 * The height at which the wall ends and the counter begins.
 */
const COUNTER = 612;

/**
 * The stripes of the wall stop at the counter, which fills the rest of the height. The cup is
 * placed in a second call, so that it is painted after the cat beside it.
 */
const tavern = () =>
	rect(0, 0, WIDE, HIGH, 0, linear(["#231a52", "#4a2a68", "#5c3060"])) +
	times(20, (i) => rect(i * 80, 0, 40, COUNTER, 0, "#ffffff08")) +
	glow(WIDE / 2, 330, 900, 380, "#ffb45e", 0.4) +
	bunting([560, -6], [1040, -6], 22, 20) +
	hanging(["lantern", 100, 190, 96], ["lantern", WIDE - 100, 190, 96]) +
	rect(0, COUNTER, WIDE, HIGH - COUNTER, 0, linear(["#a86a36", "#5e3011"])) +
	rect(0, COUNTER, WIDE, 8, 0, "#e0a468") +
	standing(["potted-plant", 96, 640, 150], ["teapot", WIDE - 96, 644, 110], ["cat", 850, 708, 92]) +
	standing(["hot-beverage", 770, 706, 56]) +
	vignette(0.4);

/**
 * The picture is sliced 48 from each side. The nails reach to 21 and the round corners of the
 * inner panel to 32, so both stay in the corners that keep their form.
 */
const BOARD: [number, number] = [320, 240];

/** The board of bounties. Only its border has details, so that the middle can stretch. */
function board(): Svg {
	const [width, height] = BOARD;
	// Odd numbers are on the right, and the first two are at the top.
	const nail = (i: number) =>
		circle(i % 2 ? width - 16 : 16, i < 2 ? 16 : height - 16, 5, radial(["#fff3b0", "#d8901c"]));
	return (
		rect(2, 2, width - 4, height - 4, 24, linear(["#e8ac6c", "#a8622a"]), stroke("#f9d9a6", 3)) +
		rect(20, 20, width - 40, height - 40, 12, linear(["#5e3011", [0.08, "#7d4620"], "#96571f"]), stroke("#5e3011", 3)) +
		times(4, nail)
	);
}

/**
 * The frame is the clipping shape and also the background. It cuts the ground ellipse, which would
 * reach down to 188, at 148. The figure and the twinkles come after the clip and are not cut.
 */
function snapshot(drawing: string, colour: string): Svg {
	const frame = rect(2, 2, 192, 146, 12, radial([lighter(colour, 0.6), colour, darker(colour, 0.25)], { r: 0.8 }));
	return (
		clipped(frame, frame, rays(98, 72, 170, 14, "#ffffff60"), ellipse(98, 152, 130, 36, darker(colour, 0.4))) +
		edged(drawing, 98, 72, 108) +
		twinkle(168, 26, 10) +
		twinkle(28, 96, 7)
	);
}

/**
 * Turned around its own centre, so the rings stay where they are and just the tick and the dashes
 * tilt. The outer ring ends at 42 + 2.5 = 44.5, inside the 46 available.
 */
const stamp = () =>
	turned(
		-14,
		46,
		46,
		circle(46, 46, 42, "#3aa85a20", stroke("#2f9a4e", 5)),
		circle(46, 46, 34, "none", { ...stroke("#2f9a4e", 2), "stroke-dasharray": "3 6" }),
		path("M28 47L41 60L65 33", "none", stroke("#2f9a4e", 10)),
	);

/**
 * The remainder skips the first colour and repeats after six: place 5 takes the last colour, and
 * place 6 starts again at the second. Medals with consecutive numbers therefore differ.
 */
function medal(shown: Motif, place: number): Svg {
	const colour = COLOURS[1 + (place % 6)];
	return (
		shadowed(4, 2, "#0a0d2a60", circle(80, 78, 74, linear(["#fff3b0", "#e09a28"]))) +
		circle(80, 78, 65, radial([lighter(colour, 0.55), colour, darker(colour, 0.3)], { cy: 0.35, r: 0.75 })) +
		motif(shown, 80, 78, 94) +
		twinkle(128, 30, 13)
	);
}

/**
 * The id is split off, since it gives the picture its name and the medal its colour, while the
 * rest of the row decides the motif.
 */
const medals = (name: string, rows: (Motif & { id: number; panel?: number })[]) =>
	rows.map(({ id, ...row }) =>
		picture(`image/com/tasks/${name}${id}`, 160, () => medal(motifOf(row), id), {
			sheet: `task-${name}s`,
			density: 1.5,
		}),
	);

/**
 * Stars count from 1 and the colours from 0, so a star must be from 1 to 7. The days of the week
 * serve as ids next to those of the contests, and the two must not overlap, or two medals would
 * get the same name.
 */
export const taskScenery = (): Recipe[] => [
	picture("image/com/bounty/tavern", [WIDE, HIGH], tavern, { density: 1 }),
	picture("image/com/bounty/board", BOARD, board, { slice: [48, 48, 48, 48] }),
	picture("image/com/bounty/stamp", 92, stamp, { sheet: "bounties" }),
	...tasks.bounties.map(({ id, star, drawing }) =>
		picture(`image/com/bounty/job${id}`, [196, 150], () => snapshot(drawing, COLOURS[star - 1]), {
			sheet: "bounties",
			density: 1.5,
		}),
	),
	...medals("trial", tasks.trials),
	...medals("event", [...tasks.week.map((row) => ({ ...row, id: row.day })), ...tasks.contests]),
];
