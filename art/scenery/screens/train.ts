/*
 * Paints the parts of a toy train as separate pictures on one sheet: track, locomotive, wheel,
 * puff, and a rider and a wagon for each passenger. The list of passengers drives the last two,
 * and the place in it, counted from 1, joins a rider to the wagon of the same number.
 */
import { drawing } from "../../drawing";
import { figurine } from "../../figures/stills";
import { plate } from "../../kit/plate";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { clipped, group, moved, rect, shadowed, times } from "../../svg";

const TRACK = 1018;

const passengers = [
	{ hero: 405008, paint: ["#ff8a6a", "#d8402f"] },
	{ hero: 305006, paint: ["#b58cff", "#6c3fd0"] },
	{ hero: 205004, paint: ["#7fc4ff", "#2f6fe0"] },
];

const part = (name: string, size: number | [number, number], draw: () => Svg, density?: number) =>
	picture(`image/com/login/${name}`, size, draw, { sheet: "train", bleed: 16, density });

/** A hero figure for a wagon of the train. It looks ahead, and the wagon hides its base. */
const passenger = (hero: number) =>
	clipped(
		rect(-8, -8, 176, 158, 0, "#fff"),
		group({ transform: "translate(160 0) scale(-1 1)" }, figurine(hero, 80, 160, 150)),
	);

/**
 * The coupling is drawn first, so the body hides its start. It ends at 168, 8 beyond the picture,
 * within the bleed of 16.
 */
const wagon = (paint: string[]) =>
	rect(130, 40, 38, 9, 4, "#3c3760") +
	plate(138, 62, {
		radius: 18,
		fill: paint,
		border: [3, "#fff"],
		light: [4, "#ffffff66"],
		shadow: [3, 5, "#00000044"],
	}) +
	drawing("star", 69, 26, 28);

/**
 * The sleepers reach down to 32 in a picture 16 high, so they use up the whole bleed of 16 below
 * it.
 */
const track = () =>
	times(20, (i) => rect(18 + i * 50.6, 18, 22, 14, 3, "#6a3a26")) +
	moved(-3, -3, plate(TRACK + 6, 22, { radius: 11, fill: "#1e2560", border: [3, "#fff"], edge: [4, "#141a40"] }));

/** The toy train that is the loading bar. */
export const train = (): Recipe[] => [
	picture("image/com/login/track", [TRACK, 16], track, { sheet: "train", bleed: 16, density: 1.5 }),
	part("locomotive", 210, () => shadowed(4, 3, "#00000044", drawing("locomotive", 105, 105, 210, { flip: true }))),
	part("wheel", 46, () => drawing("wheel", 23, 23, 46)),
	part("puff", 96, () => drawing("cloud", 48, 48, 96)),
	...passengers.flatMap(({ hero, paint }, i) => [
		part(`passenger${i + 1}`, [160, 150], () => passenger(hero), 1.4),
		part(`wagon${i + 1}`, [160, 62], () => wagon(paint)),
	]),
];
