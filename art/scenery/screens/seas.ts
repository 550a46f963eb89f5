// The two seas of the adventure maps: a still sky, and paper waves that sway and scroll with the islands.
import { mix } from "../../colour";
import type { Recipe } from "../../Recipe";
import type { Part } from "../../skeleton";
import { rect } from "../../svg";
import { backdrop } from "../parts/Diorama";
import { airs, bobbing, drifting, living, prop, swinging, toAndFro, twinkling } from "../parts/life";
import { glow, HIGH, WIDE } from "../parts/light";
import type { Placed } from "../parts/pieces";
import { aurora, cloudBank, sky, stars, veils } from "../parts/sky";
import { waves } from "../parts/water";

/** In pixels. A sea is wider than its map, because players can drag the map beyond its ends. */
const BREADTH = 2200;
/**
 * The heights of the waves from the top, far to near. They must ascend, because each is also the
 * upper limit for what floats in front of the wave before it.
 */
const CRESTS = [250, 304, 370, 448, 538, 638];
/**
 * Larger than the widest gap between two crests, 100, so a strip reaches below the top of the next
 * one and no hole opens between them.
 */
const STRIP = 140;

interface Sea {
	/**
	 * Painted into the still backdrop. The other members become moving parts.
	 */
	above(): string[];
	water: [far: string, near: string];
	/**
	 * Things in the sky. They come before the waves in the list of parts.
	 */
	hung: Placed[];
	/** Things that float on the water. Each is drawn behind the next wave. */
	afloat: Placed[];
	air: Part;
}

const seas: Record<string, Sea> = {
	day: {
		above: () => [
			sky(["#4890f4", [0.2, "#8cccff"], [0.36, "#fff4dc"]]),
			glow(900, 90, 440, 300, "#fff6d0", 0.75),
			veils([0, 40, WIDE, 130], 8),
			cloudBank([-40, 196, WIDE + 80, 36], 46, "#ffffff", "#c8e0fa"),
		],
		water: ["#70d8f8", "#1c74c8"],
		hung: [
			["sun", 1210, 84, 104],
			["cloud", 740, 160, 116],
			["cloud", 1370, 140, 84],
			["cloud", 380, 150, 130],
			["red-balloon", 1850, 150, 110],
		],
		afloat: [
			["dolphin", 1170, 280, 64],
			["boat", 960, 500, 92],
			["spouting-whale", 1560, 506, 96],
			["lighthouse", 330, 310, 130],
			["tropical-fish", 380, 520, 52],
			["boat", 1870, 410, -76],
		],
		air: twinkling([300, 280, 1600, 340], 16, 22),
	},
	night: {
		above: () => [
			sky(["#14104a", [0.22, "#43309a"], [0.36, "#d88ad0"]]),
			stars([0, 0, WIDE, 230], 130),
			aurora(90, "#6cf0d0", 3),
			cloudBank([-40, 206, WIDE + 80, 30], 42, "#b890e8", "#6a4cb8"),
		],
		water: ["#7a6ae0", "#1c2070"],
		hung: [
			["full-moon", 1100, 100, 104],
			["star", 930, 150, 44],
			["ringed-planet", 600, 170, 76],
			["star", 1260, 70, 36],
			["star", 1640, 160, 48],
			["comet", 340, 130, 80],
		],
		afloat: [
			["ice-crystals", 1670, 410, 96],
			["jellyfish", 1090, 508, 64],
			["violet-crystals", 500, 334, 84],
			["ice", 1580, 520, 56],
			["whale", 340, 500, 110],
			["ice-crystals", 1880, 500, 110],
		],
		air: drifting([300, 200, 1600, 420], 22, airs.wisps),
	},
};

/**
 * The colour goes from far to near in even steps, 0/5 for the first row and 5/5 for the last. The
 * sway grows from 6 to 16 and changes its sign from row to row, so neighbours move against each
 * other. A thing joins the row whose crest is the last at or above its height: the day boat at 500
 * comes after the wave at 448 and before the one at 538. A height under 250, or from HIGH on,
 * matches no row, and the thing would be dropped silently.
 */
function strips({ water, afloat }: Sea): Part[] {
	return CRESTS.flatMap((y, row) => {
		const colour = mix(...water, row / (CRESTS.length - 1));
		const paint = () => waves(10, STRIP, colour, row * 37, BREADTH, 70 + row * 14);
		const sway = (row % 2 ? 1 : -1) * (6 + 2 * row);
		return [
			{
				picture: prop(`wave${row}`, [BREADTH, STRIP], paint, 0.9),
				at: [0, 10 - y],
				pivot: [0, 0],
				x: toAndFro(6, -sway, sway),
			},
			...afloat.filter(([, , at]) => at >= y && at < (CRESTS[row + 1] ?? HIGH)).map((thing) => bobbing(...thing)),
		];
	});
}

/**
 * Each sea gives two results under its name: the still sky, filled with the near water colour from
 * 270 down, and the living scene with hung things, strips and air in that order.
 */
export const adventureSeas = (): Recipe[] =>
	Object.entries(seas).flatMap(([name, sea]) => [
		backdrop(`image/com/adventure/sky_${name}`, () => sea.above().join("") + rect(0, 270, WIDE, HIGH, 0, sea.water[1])),
		...living(
			`uispine/adventure/sea_${name}`,
			[BREADTH, HIGH],
			[...sea.hung.flatMap((thing) => swinging(...thing)), ...strips(sea), sea.air],
		),
	]);
