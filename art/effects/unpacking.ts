import type { Wrapping as WrappingName } from "../../assets/Script/ui/comPrefab/Unwrapping";
import { drawing } from "../drawing";
import { chestParts } from "../icons/marks";
import type { Recipe } from "../Recipe";
import { type Part, skeleton } from "../skeleton";
import { ellipse } from "../svg";
import { comeAndGo, flash, glitter, shower, spokes, sunburst, wave } from "./parts";
import { glow, piece, twinkle } from "./pieces";
import { giftBox, giftLid } from "./present";
import { carton, cover } from "./toys";

/**
 * Something that rewards are packed in, such as a chest or a sack. It is about 180 wide and stands on the ground at 0,
 * 0.
 */
interface Wrapping {
	box: Part;
	lid: Part;
	inside?: Part;
	/** Whether the box stays visible after it has opened. */
	stays?: boolean;
}

/** In seconds: when the lid flies off. At `GONE`, the box has disappeared, unless it `stays`. */
const OPENS = 0.3;
const GONE = 0.66;

const SIDE = 190;
/** Where the money bag is tied, in pixels from the top. */
const NECK = 62;

function chest(name: string, colour: string): Wrapping {
	const parts = chestParts(colour);
	const of = (part: "lid" | "inside" | "box"): Part => ({
		picture: piece("chests", `${name}-${part}`, 80, () => parts[part], 3),
		size: SIDE,
		pivot: [0.5, 0.89],
	});
	return { inside: of("inside"), box: of("box"), lid: { ...of("lid"), pivot: [0.5, 0.35], at: [0, 103] } };
}

const bagStrip = (name: string, from: number, to: number) =>
	piece("chests", name, [SIDE, to - from], () => drawing("money-bag", SIDE / 2, SIDE / 2 - from, SIDE));

const bagMouth = () =>
	ellipse(50, 54, 33, 11, "#7a3c10") +
	[
		[34, 40, -14],
		[68, 42, 16],
		[50, 32, 4],
	]
		.map(([x, y, turn]) => drawing("coin", x, y, 42, { turn }))
		.join("");

const wrappings: Record<WrappingName, Wrapping> = {
	gift: {
		box: { picture: giftBox, pivot: [0.5, 1], at: [0, -13] },
		lid: { picture: giftLid, at: [0, 133] },
	},
	parcel: {
		box: { picture: carton("#a25df5"), size: 180, pivot: [0.5, 0.92] },
		lid: { picture: cover("#a25df5"), size: 180, at: [0, 141] },
	},
	sack: {
		stays: true,
		inside: {
			picture: piece("chests", "bagMouth", [100, 70], bagMouth),
			at: [0, SIDE + 6 - NECK],
		},
		box: { picture: bagStrip("bag", NECK, SIDE), pivot: [0.5, 1], at: [0, -14] },
		lid: { picture: bagStrip("bagTie", 0, NECK), at: [0, SIDE - 14 - NECK / 2] },
	},
	wood: chest("wood", "#b9773c"),
	azure: chest("azure", "#4a8cf0"),
	violet: chest("violet", "#b05cf0"),
	gold: chest("gold", "#ffb62e"),
};

/** The box shakes, and its lid flies off at `OPENS`. */
const unpacked = ({ box, lid, inside, stays }: Wrapping): Part[] => {
	const goes = stays ? {} : { alpha: `${GONE - 0.16} 1, ${GONE} 0` };
	return [
		{
			name: "box",
			angle: ".05 0, .08 -7, .115 8, .15 -9, .185 9, .22 0",
			scaleX: `0 .7, .07 1.08 quadOut, .12 1, .21 1, .26 1.14 quadOut, ${OPENS} 1.14, .36 .9 quadOut, .5 1, ${GONE} ${stays ? 1 : 1.2}`,
			scaleY: `0 .7, .07 1.05 quadOut, .12 1, .21 1, .26 .74 quadOut, ${OPENS} .74, .36 1.22 quadOut, .5 1, ${GONE} ${stays ? 1 : 0.5}`,
		},
		...(inside
			? [{ ...inside, parent: "box", alpha: `0 0, ${OPENS} 0, ${OPENS + 0.01} 1, ${GONE} ${stays ? 1 : 0}` }]
			: []),
		{ ...box, parent: "box", ...goes },
		{
			...lid,
			parent: "box",
			x: `${OPENS} 0, .85 190 line`,
			y: `${OPENS} 0, .6 300 quadOut, .85 240 quadIn`,
			angle: `${OPENS} 0, .85 -260 line`,
			alpha: ".65 1, .85 0",
		},
	];
};

const outOfBox = { at: [0, 100], delay: OPENS } as const;

/** The light that comes out of the box. It is white, so that it can be tinted to match the reward. */
const light: Part[] = [
	flash("#ffffff", 760, 0.9, { add: true, ...outOfBox }),
	sunburst("#ffffff", 820, 5, { ...outOfBox, scale: "0 .2, .25 1 backOut", alpha: comeAndGo(1.1, 0.8) }),
	wave("#ffffff", 720, 0.5, outOfBox),
	spokes("#ffffff", 12, 380, 0.5, outOfBox),
	shower(twinkle, 10, 44, 340, 0.8, outOfBox),
	{ picture: glow, size: 420, at: [0, 100], scaleY: 0.8, alpha: `0 0, ${OPENS} 0, .5 .5, 1.4 0` },
	glitter("#ffffff", 6, [420, 180], 0.6, { ...outOfBox, every: 0.08 }),
];

export const unpackingEffects = (): Recipe[] => [
	...Object.entries(wrappings).flatMap(([name, wrapping]) =>
		skeleton(`uispine/unpacking/${name}`, 0.9, unpacked(wrapping)),
	),
	...skeleton("uispine/unpacking/light", 1.5, light),
];
