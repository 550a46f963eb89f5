/*
 * Draws islands for the adventures, the trial and the world map, together with the trial's skies,
 * cards and clouds. Two tables drive most of it: one pairs an adventure with a battle map and a
 * landmark, the other holds the palette and the plants and buildings of each difficulty. The
 * exported list turns their rows, and the chapters of the story, into recipes. Still things become
 * a `picture`, while moving ones go through `living`, which takes a painted prop and keys that
 * swing it to and fro. Painting functions are passed along uncalled, and many drawings rely on
 * their order, from back to front.
 */
import { STILL_BUILDINGS } from "../../../assets/Script/configs/sharedNumbers";
import { type SceneRow, scenes, story } from "../../../catalogue";
import { darker, lighter, mix } from "../../colour";
import { picture, type Recipe, type Svg } from "../../Recipe";
import { circle, clipped, ellipse, group, linear, moved, path, rect, stroke } from "../../svg";
import { inTurn } from "../parts/chance";
import { backdrop } from "../parts/Diorama";
import { islet, plateau } from "../parts/land";
import { drifting, flag, living, prop, toAndFro, twinkling } from "../parts/life";
import { glow, hazed, vignette, WIDE } from "../parts/light";
import { hanging, type Placed, standing } from "../parts/pieces";
import { cloudBank, rays, sky, stars } from "../parts/sky";

/**
 * An island in the sea that looks like a battle map: its ground has a similar colour, and things from the map stand
 * along its shore. Its middle is at 0, 0.
 */
export function isle({ ground, near, small }: SceneRow, radius: number, flat: number, ...more: Placed[]): Svg {
	// `flat` is the height of the ground as a share of its width: a radius of 160 and 0.32 give
	// 51.2.
	const ry = radius * flat;
	// Angles run counterclockwise from the right, because y grows downwards and the sine is
	// negated: 90 is the far shore and 270 the near one. The factors 0.8 and 0.74 keep things
	// inside the edge. `size` is a share of the radius, so 0.42 is about 67 on an island of 160.
	const shore = (name: string, degrees: number, size: number): Placed => {
		const angle = (degrees * Math.PI) / 180;
		return [name, Math.cos(angle) * radius * 0.8, -Math.sin(angle) * ry * 0.74, size * radius];
	};
	// Shallow water, sand and ground lie on top of each other, each smaller than the one below.
	// Large things stand at the sides and smaller ones at the back, and only the smallest, from
	// 212 to 330 degrees, stand in front, where they hide little. `near[i % 2]` needs a scene with
	// at least two entries in `near`.
	return [
		ellipse(0, 24, radius * 1.22, ry * 1.26, "#ffffff30"),
		ellipse(0, 24, radius * 1.11, ry * 1.13, "#f8e8b8", stroke("#ffffffb0", 5)),
		plateau(0, 0, radius, radius * 0.13, lighter(ground, 0.1), mix("#d09c74", ground, 0.25), flat),
		standing(
			...[172, 8, 140, 42].map((degrees, i) => shore(inTurn(near, i), degrees, i < 2 ? 0.42 : 0.34)),
			...[122, 104, 78, 60].map((degrees, i) => shore(near[i % 2], degrees, 0.26)),
			...[212, 238, 304, 330].map((degrees, i) => shore(inTurn(small, i), degrees, 0.16)),
			...more,
		),
	].join("");
}

/** Islands that stand for adventures: the id of the battle map that each looks like, and what stands in its middle. */
const adventures = {
	forest: [2002, "hut"],
	tower: [2001, "dark-pagoda"],
	trial: [2004, "stadium"],
	abyss: [2003, "dark-palace"],
	dragon: [1012, "ice-palace"],
	relic: [2012, "hindu-temple"],
	temple: [2010, "classical-building"],
	honour: [2009, "trophy"],
	demon: [2005, "birthday-cake"],
} as const;

/**
 * Positions matter here. The first two entries of `grows` and `built` belong to the two kinds of
 * island; the third building and the last two plants are on both. `air` runs from the top of the
 * sky to the bottom. A `light` of "sun" brings rays, and another value brings stars.
 */
const trials = {
	Blue: {
		air: ["#3c88f0", "#a8e0ff", "#fff4e0"],
		turf: "#8fd86a",
		rock: "#d0a088",
		grows: ["fir", "pink-tree", "rose-bush", "tulip"],
		built: ["turret", "windmill", "blue-standard"],
		falls: "#7fd8ff",
		light: "sun",
	},
	Red: {
		air: ["#7a3c98", "#f88070", "#ffd898"],
		turf: "#f0b858",
		rock: "#b8685c",
		grows: ["red-tree", "gold-tree", "red-crystals", "mushroom"],
		built: ["sand-palace", "pagoda", "brazier"],
		falls: "#ff7a2e",
		light: "sun",
	},
	Black: {
		air: ["#100c34", "#3c2880", "#8a54b0"],
		turf: "#6a60b0",
		rock: "#54447c",
		grows: ["night-fir", "night-tree", "violet-crystals", "blue-mushroom"],
		built: ["dark-turret", "chapel", "lamppost"],
		falls: "#d08cff",
		light: "full-moon",
	},
};
/**
 * One row stands for the shape of them all. The table isn't `as const`, so its values widen to
 * `string` and `string[]`, and the other rows fit the type, too.
 */
type Trial = (typeof trials)["Blue"];

/**
 * The rays start at the same point as the light, 1260, 110, so the three places with these numbers
 * must move together. The far islets alternate between the first two buildings and plants. The
 * second cloud bank is lower and lighter and is painted over the first.
 */
const trialSky = ({ air, turf, rock, light, grows, built }: Trial) =>
	[
		sky(air),
		glow(1260, 110, 480, 360, air[2], 0.6),
		light === "sun" ? rays(1260, 110, 900, 18, "#ffffff28") : stars([0, 0, WIDE, 440], 170),
		hanging([light, 1260, 110, 104]),
		hazed(
			air[1],
			0.62,
			...[
				[130, 250, 50],
				[470, 150, 30],
				[900, 200, 24],
				[1490, 330, 56],
			].map(
				([x, y, radius], i) =>
					islet(x, y, radius, turf, rock) +
					standing(
						[built[i % 2], x + radius * 0.2, y, radius * 1.2],
						[grows[i % 2], x - radius * 0.5, y + 4, radius * 0.8],
					),
			),
		),
		cloudBank([-40, 470, WIDE + 80, 60], 64, lighter(air[2], 0.3), mix(air[1], air[2], 0.4)),
		cloudBank([-40, 590, WIDE + 80, 50], 84, lighter(air[2], 0.45), air[1]),
		vignette(0.3),
	].join("");

/** A stream that crosses the grass at `x` and falls over the edge. */
const waterfall = (x: number, colour: string) =>
	path(
		`M${x + 2} 88q-9 8 -5 13t-5 11v56h17v-54q7 -8 1 -13t-3 -13Z`,
		linear([lighter(colour, 0.2), [0.32, lighter(colour, 0.6)], [0.6, colour], `${colour}00`]),
	) + path(`M${x - 4} 116v24M${x + 1} 122v30M${x + 5} 117v14`, "none", stroke("#ffffffa0", 1.2));

/**
 * A floating island of the trial, one of the adventures. Its origin is the middle of the grass, which stays empty for
 * the player's figure.
 */
function trialIsland(path: string, { turf, rock, grows, built, falls }: Trial, kind: number): Recipe[] {
	// Scales down a whole islet of radius 64, so 0.2 gives a rock about 12.8 in radius.
	const pebble = (x: number, y: number, scale: number) =>
		group({ transform: `translate(${x} ${y}) scale(${scale})` }, islet(0, 0, 64, turf, rock));
	// Mirrors an x around the island's middle at 90 for the second kind: 54 becomes 126. Only
	// positions are mirrored, and the shapes themselves are not turned over.
	const side = (x: number) => (kind ? 180 - x : x);
	// `kind` must be 0 or 1, since `1 - kind` picks the other kind's plant. The waterfall comes
	// after the turf, or the grass would hide the stream. The things stand around the stone ring
	// at 90, 94 and leave it free.
	const paint = () =>
		pebble(side(20), 142, 0.2) +
		pebble(side(161), 132, 0.14) +
		islet(90, 90, 70, turf, rock, 0.36) +
		ellipse(90, 94, 30, 11, lighter(rock, 0.55), stroke(lighter(rock, 0.15), 2)) +
		ellipse(90, 94, 21, 7, "none", stroke(falls, 1.5)) +
		waterfall(side(126), falls) +
		standing(
			[built[kind], side(54), 80, 66],
			[grows[kind], side(30), 92, 40],
			[grows[1 - kind], side(112), 73, 36],
			[grows[kind], side(134), 80, 44],
			[built[2], side(149), 96, 36],
			[grows[2], side(46), 106, 22],
			[grows[3], side(66), 112, 13],
			[grows[3], side(20), 143, 14],
		);
	// The second island starts 1.5 seconds later in its swing of 4 seconds, so the two don't bob
	// in step.
	return living(
		path,
		[180, 180],
		[
			{ picture: prop("island", [180, 180], paint, 2), pivot: [0, 0], y: toAndFro(4, -2, 2), delay: kind * 1.5 },
			twinkling([20, 30, 140, 110], 3, 14, lighter(falls, 0.6)),
		],
	);
}

/** The clouds below the floating islands. */
function trialBed(path: string, { air }: Trial): Recipe[] {
	// The clouds start at 110 and end at 1790 in a picture of 1900, which leaves 110 at each end
	// for the round puffs.
	const paint = () => cloudBank([110, 10, 1680, 50], 80, lighter(air[2], 0.6), air[1]);
	return living(
		path,
		[1900, 720],
		[{ picture: prop("clouds", [1900, 260], paint, 0.75), at: [950, -750], x: toAndFro(24, -40, 40), alpha: 0.8 }],
	);
}

/** The card for a difficulty of the trial. On the screen, an island floats in front of it. */
function trialCard({ air, light }: Trial): Svg {
	// Used both as the clip and as the first thing painted in it, so the background fits the
	// rounded corners exactly.
	const card = rect(3, 3, 374, 534, 30, linear([air[0], [0.4, air[1]], [0.6, air[2]]]));
	// The dark panel starts clear at 270 and covers the clouds further down, which gives the lower
	// part a calm, dark ground. The white frame is drawn outside the clip, which would otherwise
	// cut off the outer part of its line.
	return (
		clipped(
			card,
			card,
			light === "sun" ? rays(190, 190, 330, 18, "#ffffff58") : stars([0, 0, 380, 300], 60),
			glow(190, 190, 170, 150, air[2], 0.7),
			hanging([light, 312, 66, 70]),
			cloudBank([-20, 290, 420, 30], 44, lighter(air[2], 0.5), air[1]),
			rect(0, 270, 380, 270, 0, linear(["#1a1f4a00", [0.3, "#1a1f4ae8"], "#12163a"])),
		) + rect(3, 3, 374, 534, 30, "none", stroke("#ffffff", 5))
	);
}

/** The flag and the smoke on an island whose battle the player has won. They have the same origin as the island. */
const trialSmoke = () =>
	living(
		"uispine/BraveManTried/smoke",
		[180, 180],
		[
			drifting([44, 20, 40, 30], 4, {
				of: prop(
					"puff",
					[48, 48],
					() => circle(14, 30, 12, "#f0ecff") + circle(34, 30, 11, "#f6f3ff") + circle(25, 20, 14, "#fff"),
				),
				size: 30,
				way: [-14, -70],
				period: 4,
			}),
			{ picture: prop("pole", [8, 64], () => rect(2, 2, 4, 62, 2, "#fff0d0", stroke("#8a5a3c", 1))), at: [90, -64] },
			flag(92, 48, 44, "#ff5f6a"),
		],
	);

const BUILDING = 240;

/**
 * The scene of the chapter gives the ground its road colour and the building its drawing, the
 * first entry in `far`.
 */
function building({ building, scene }: (typeof story.chapters)[number]): Recipe[] {
	const { far, road } = scenes.get(scene);
	const paint = () => plateau(120, 200, 104, 12, road, darker(road, 0.15), 0.24) + standing([far[0], 120, 208, 176]);
	// Buildings on this list get a single picture under a shorter path and no animation. The rest
	// get an animation from the same painting.
	if (STILL_BUILDINGS.includes(building)) return [picture(`map/worldMap/${building}`, BUILDING, paint)];
	// The pivot, 200 of 240, and the position -200 name the same point, the ground under the
	// building. It therefore grows upwards by 2.5 percent while its foot stays in place.
	return living(
		`map/worldMap/JuDian${building}/JuDian${building}`,
		[BUILDING, BUILDING],
		[
			{
				picture: prop("building", [BUILDING, BUILDING], paint, 2),
				at: [120, -200],
				pivot: [0.5, 200 / BUILDING],
				scaleY: toAndFro(3, 1, 1.025),
			},
			twinkling([20, 40, 200, 130], 5, 24, "#fff0b0"),
		],
	);
}

/**
 * The sea around an adventure's island has a radius of 160 * 1.22 = 195.2, which just fits the
 * half width of 200, so a larger radius needs a larger picture. Backgrounds and cards use the
 * difficulty's name in lower case, while the islands keep its capital and count from 1. The cloud
 * names follow no single rule, "di_blue" but "di_Red", so they are written out.
 */
export const islands = (): Recipe[] => [
	...Object.entries(adventures).map(([name, [id, landmark]]) =>
		picture(
			`image/scene/island/${name}`,
			[400, 300],
			() => moved(200, 206, isle(scenes.get(id), 160, 0.32, [landmark, 0, 14, 190])),
			{ density: 1.5 },
		),
	),
	...Object.entries(trials).flatMap(([name, trial]) => [
		backdrop(`image/com/BraveManTried/bg_${name.toLowerCase()}`, () => trialSky(trial)),
		picture(`image/com/BraveManTried/card_${name.toLowerCase()}`, [380, 540], () => trialCard(trial), { density: 1.5 }),
		...[0, 1].flatMap((kind) => trialIsland(`uispine/BraveManTried/${name}/Island${kind + 1}_${name}`, trial, kind)),
	]),
	...trialBed("uispine/BraveManTried/Blue/di_blue", trials.Blue),
	...trialBed("uispine/BraveManTried/Red/di_Red", trials.Red),
	...trialSmoke(),
	...story.chapters.flatMap(building),
];
