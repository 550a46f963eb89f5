/*
 * Turns names into painted scenery. A name is looked up in a table of models, falling back to the
 * plain drawing of that name, and the result is scaled from its 100-unit design size onto a spot
 * in the scene. On top of this, some functions add ground shadows or threads for still scenes,
 * while `life.ts` uses the centred form to make pictures for moving parts. Table entries are
 * functions, so a model is drawn only when it is placed.
 */
import { mix, toRgb } from "../../colour";
import { drawing, type Look } from "../../drawing";
import type { Svg } from "../../Recipe";
import { group, moved, path, rect, times } from "../../svg";
import {
	column,
	cottage,
	crystals,
	fence,
	hotAirBalloon,
	lamppost,
	lighthouse,
	MILL_HUB,
	mill,
	palace,
	ROYAL,
	sails,
	standard,
	tower,
} from "./buildings";
import { type Area, inTurn, scatter } from "./chance";
import { bush, type Ridge } from "./land";
import { barrel, footShadow, glow } from "./light";
import { thread } from "./sky";

/** How far the middle of a drawing is above its foot, if the drawing is 100 high. Its lowest sixteenth is empty. */
const MIDDLE = 44;
const LEAVES = [60, 190];
const LIT = "#ffd45e";

/**
 * At size 100 with its middle at -44, a drawing spans from -94 to 6. The empty sixteenth (6.25)
 * then lies below the ground line, so the visible foot rests at about 0.
 */
const plain = (name: string, look?: Look) => drawing(name, 0, -MIDDLE, 100, look);
/**
 * The radius of 80 makes the glow 160 wide around a body of 100. `sprite` in `life.ts` allows
 * exactly 1.6 times the size, so a larger radius here would be cut off in moving pictures.
 */
const aglow = (colour: string, body: Svg) => glow(0, -MIDDLE, 80, 80, colour, 0.5) + body;
const house =
	(wall: string, roof: string, pane = "#58b8f5") =>
	() =>
		cottage({ wall, roof, pane });
/**
 * Replaces only colours with more green than red and leaves the others as they are. A green of 0.5
 * gives a share of 0.61 cubed, about 0.23; from about 0.82 on, the share is capped at 1.
 */
const frosted: Look = {
	recolour: ([red, green, blue]) =>
		green > red ? toRgb(mix("#2f8a9a", "#f4faff", Math.min(1, (green * 1.22) ** 3))) : [red, green, blue],
};

/**
 * The things that scenes are built of, in addition to plain drawings. Each has its foot at 0, 0, and most are about 100
 * high.
 */
const models: Record<string, () => Svg> = {
	// Moved to the left, so that the thread on which the moon hangs touches it.
	"crescent-moon": () => moved(-22, 0, plain("crescent-moon")),
	"maple-leaf": () => plain("maple-leaf", { hue: 38 }),
	pagoda: () => plain("japanese-castle", { of: [310, 360], hue: 28 }),
	tree: () => plain("deciduous-tree"),
	fir: () => plain("evergreen-tree"),
	"pink-tree": () => plain("deciduous-tree", { of: LEAVES, tint: "#f094c0", lightness: 1.75 }),
	"gold-tree": () => plain("deciduous-tree", { of: LEAVES, tint: "#f5a623", lightness: 1.15 }),
	"red-tree": () => plain("deciduous-tree", { of: LEAVES, tint: "#ee5533", lightness: 1.1 }),
	"night-tree": () => plain("deciduous-tree", { tint: "#5a4aa8", lightness: 0.75 }),
	"night-fir": () => plain("evergreen-tree", { tint: "#40559a", lightness: 0.8 }),
	"snow-fir": () => plain("evergreen-tree", frosted),
	"blue-mushroom": () => aglow("#7fe0ff", plain("mushroom", { hue: 205 })),
	"violet-mushroom": () => plain("mushroom", { hue: -70 }),
	"pink-coral": () => plain("coral#0-1,9-", { hue: -55, lightness: 1.2 }),
	"violet-coral": () => plain("coral#0-1,9-", { hue: -115, lightness: 1.25 }),
	kelp: () => plain("herb", { hue: 60, turn: -35 }),
	boulder: () => plain("rock", { tint: "#8a7a8c", lightness: 0.68 }),
	grave: () => moved(0, 10, plain("headstone#0-9")),
	boat: () => moved(0, 14, plain("sailboat#0-10")),
	camp: () => plain("tent#4-", { hue: -90, lightness: 1.15 }),
	"sugar-stick": () => plain("lollipop", { turn: 45 }),
	"dark-pagoda": () => plain("japanese-castle", { hue: -70 }),
	"gold-gear": () => plain("gear", { tint: "#e0a040", lightness: 0.8 }),
	pumpkin: () => aglow("#ff9a3c", plain("jack-o-lantern")),
	flame: () => aglow("#ff9a3c", plain("fire")),
	taper: () => glow(0, -72, 56, 56, LIT, 0.6) + plain("candle"),
	lantern: () => aglow("#ff9a3c", plain("red-paper-lantern")),
	bulb: () => aglow(LIT, plain("light-bulb", { turn: 180 })),
	// The fire spans from about -101 to -51, so the bowl, painted last from -60 to -50, covers its
	// base.
	brazier: () =>
		glow(0, -76, 64, 64, "#ff9a3c", 0.6) +
		drawing("fire", 0, -76, 50) +
		column("#8a7aa8", 52) +
		rect(-20, -60, 40, 10, 5, barrel("#e0a040")),
	"red-house": house("#fff0d8", "#f2604e"),
	"blue-house": house("#fdf0e6", "#4f8df0"),
	"gold-house": house("#ffe9e0", "#f5a623"),
	"lit-house": house("#b8a8d8", "#5a55b8", LIT),
	"snow-house": house("#e8b890", "#eef6ff", LIT),
	// The darker triangle shades the left side, as the light comes from the upper right. Each line
	// is 16 higher and 11 shorter at both ends than the one below, which follows the slope of 66
	// to 96. The cap has the same slope: 16 high, 11 to either side.
	pyramid: () =>
		path("M-66 0L0 -96L66 0Z", "#f8d890") +
		path("M-66 0L0 -96L-14 0Z", "#c89050") +
		times(5, (i) => rect(-55 + i * 11, -17 - i * 16, 110 - i * 22, 1.5, 0, "#a0683050")) +
		path("M-11 -80L0 -96L11 -80Z", "#2fb8b0") +
		rect(10, -20, 14, 20, 3, "#6a3a2a"),
	palace: () => palace(),
	"lit-palace": () => palace({ ...ROYAL, pane: "#ffb84a" }),
	"dark-palace": () => palace({ wall: "#6a5a98", roof: "#3d2a6e", pane: LIT }),
	"ice-palace": () => palace({ wall: "#eef4ff", roof: "#5a8df0", pane: "#ffc85e" }),
	"sea-palace": () => palace({ wall: "#bff0e8", roof: "#ff8fa8", pane: "#2a8fc8" }),
	"sand-palace": () => palace({ wall: "#f8dca0", roof: "#2fb8b0", pane: "#8a4a3a" }),
	chapel: () => glow(0, -30, 70, 60, LIT, 0.3) + plain("church", { tint: "#7a64c0", lightness: 0.8 }),
	turret: () => tower(0, 0, 24, 66, ROYAL),
	"dark-turret": () => tower(0, 0, 20, 72, { wall: "#6a5a98", roof: "#8a2a6e", pane: LIT }),
	mill: () => mill(ROYAL),
	windmill: () => mill(ROYAL) + moved(0, -MILL_HUB, sails()),
	// Raised by `MIDDLE` so that the hub lands in the middle of a centred picture, which lets the
	// sails turn around it.
	sails: () => moved(0, -MIDDLE, sails()),
	lighthouse,
	lamppost,
	fence,
	column: () => column("#f3e6d8"),
	stump: () => column("#e0d2b8", 48),
	"dark-column": () => column("#6a5a98"),
	"red-standard": () => standard("#f2455e"),
	"blue-standard": () => standard("#4f7df0"),
	"violet-standard": () => standard("#9a55e8"),
	"ice-crystals": () => crystals("#6fd0ff"),
	"violet-crystals": () => crystals("#b87bff"),
	"red-crystals": () => crystals("#ff5f6a"),
	"red-balloon": () => hotAirBalloon("#ff5f7a"),
	"blue-balloon": () => hotAirBalloon("#4fa8ff"),
	bush: () => bush(0, 0, 100, "#4fb858"),
	"rose-bush": () => bush(0, 0, 100, "#3fa860", "#ffb0cf"),
};

/** A model or a drawing with its foot at x, y. A negative size mirrors it. */
export const piece = (name: string, x: number, y: number, size: number) =>
	group(
		{ transform: `translate(${x} ${y}) scale(${size / 100} ${Math.abs(size) / 100})` },
		models[name]?.() ?? plain(name),
	);

/**
 * Lowers the foot by 44% of the size, so that the middle lands on y: a size of 50 puts the foot 22
 * lower. The sign is dropped because a negative size mirrors only sideways.
 */
export const centred = (name: string, x: number, y: number, size: number) =>
	piece(name, x, y + (Math.abs(size) * MIDDLE) / 100, size);

export type Placed = readonly [name: string, x: number, y: number, size: number];

/**
 * Matches anywhere in a name, so "dark-column" and "windmill" count too. At size 112 a slim thing
 * gets a shadow width of 44.8 instead of 89.6.
 */
const SLIM = /lamppost|standard|column|turret|lighthouse|brazier|taper|mill|sugar|stump/;

/**
 * The shadow comes first, to lie under the piece. Its width needs the absolute size, or a mirrored
 * piece would get negative radii.
 */
export const stand = (...[name, x, y, size]: Placed) =>
	footShadow(x, y, Math.abs(size) * (SLIM.test(name) ? 0.4 : 0.8)) + piece(name, x, y, size);

/** Things on the ground. The near ones are drawn over the far ones. */
export const standing = (...things: Placed[]) =>
	things
		.sort((a, b) => a[2] - b[2])
		.map((thing) => stand(...thing))
		.join("");

/**
 * The thread runs from the top edge to the middle of the piece, which is painted over its lower
 * end.
 */
export const hanging = (...things: Placed[]) =>
	things.map(([name, x, y, size]) => thread(x, 0, y) + centred(name, x, y, size)).join("");

/**
 * Takes the names in turn and varies each size, so 100 becomes 75 to 120. `ground` is added to y
 * at each x, so that the plants follow a ridge. Nothing here sorts by y, unlike in `standing`.
 */
export const grove = (names: readonly string[], area: Area, count: number, size: number, ground: Ridge = () => 0) =>
	scatter(area, count, (x, y, roll, i) => stand(inTurn(names, i), x, y + ground(x), size * roll(0.75, 1.2)));
