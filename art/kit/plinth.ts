// The plinth on which a hero stands when it reaches a new grade, and the ornament that each grade adds to it.
import { qualityColours } from "../colour";
import { picture, type Recipe, type Svg } from "../Recipe";
import { circle, ellipse, linear, path, radial, rect, starPath, stroke } from "../svg";

const WIDTH = 372;
const HEIGHT = 152;
const RISE = 46;
/**
 * RX is 180, X is 186 and TOP is 52, so the front of the wall ends at 52 + 46 + 48 = 146, within
 * the height of 152.
 */
const [RX, RY] = [WIDTH / 2 - 6, 48];
const [X, TOP] = [WIDTH / 2, RY + 4];
const SOCKETS = [-60, -36, -12, 12, 36, 60];
const ACROSS = { x2: 1, y2: 0 };

/**
 * A band round the front of the plinth. Both arcs bulge downwards, the first from left to right
 * and the second back, and `from` and `to` are depths below the top face.
 */
const wall = (from: number, to: number, paint: ReturnType<typeof linear>) =>
	path(
		`M${X - RX} ${TOP + from}A${RX} ${RY} 0 0 0 ${X + RX} ${TOP + from}V${TOP + to}A${RX} ${RY} 0 0 1 ${X - RX} ${TOP + to}Z`,
		paint,
	);

const socket = (degrees: number) => {
	const angle = (degrees * Math.PI) / 180;
	// The angle counts from the front centre, so sine gives x and cosine gives y. At 60 degrees
	// this is about (342, 99), halfway down the wall.
	const [x, y] = [X + RX * Math.sin(angle), TOP + RY * Math.cos(angle) + RISE / 2];
	return ellipse(x, y, 13 * Math.cos(angle * 0.8), 13, "#14124a90", stroke("#ffe9a070", 1.6));
};

/**
 * Painted from back to front: the top face must follow the upper gold band, because it covers the
 * part of the band that lies above its rim.
 */
const plinth = () =>
	ellipse(X, TOP + RISE + 4, RX + 5, RY + 3, radial([[0.7, "#0a0d2a90"], "#0a0d2a00"])) +
	wall(0, RISE, linear(["#2c2878", [0.3, "#8f86e8"], [0.55, "#6a5fd0"], "#241f6c"], ACROSS)) +
	wall(RISE - 7, RISE, linear(["#8a5312", [0.3, "#ffe9a0"], [0.55, "#ffc23c"], "#8a4c10"], ACROSS)) +
	wall(-2, 6, linear(["#b8741c", [0.3, "#fff3c4"], [0.55, "#ffc23c"], "#9a5a14"], ACROSS)) +
	ellipse(X, TOP, RX, RY, radial(["#b9adff", [0.75, "#7a6ce0"], "#5c50c8"]), stroke("#ffe08a", 3)) +
	SOCKETS.map(socket).join("");

/** A golden ornament with a stone in the grade's colour, and with a slot like that of a screw. */
const trim =
	([light, middle, dark]: readonly string[]) =>
	(): Svg =>
		path(starPath(24, 25, 12, 21, 17.5), "#28104c50") +
		path(starPath(24, 23.5, 12, 21, 17.5), linear(["#fff3b8", "#ffc94a", "#c8741a"]), stroke("#8a4c10", 1)) +
		circle(24, 23.5, 13, radial([light, middle, dark], { cx: 0.62, cy: 0.3, r: 0.8 }), stroke("#a8621a", 1.2)) +
		rect(14.5, 21.8, 19, 3.6, 1.6, `${dark}d0`) +
		circle(28.5, 17.5, 2.6, "#ffffffd0");

const part = (name: string, size: number | [number, number], draw: () => Svg) =>
	picture(`image/com/HeroPanel/${name}`, size, draw, { sheet: "plinth", density: 1.6 });

/**
 * The position in `qualityColours` decides the name, so the first entry becomes trim1.
 */
export const plinths = (): Recipe[] => [
	part("plinth", [WIDTH, HEIGHT], plinth),
	...qualityColours.map((colours, i) => part(`trim${i + 1}`, 48, trim(colours))),
];
