// Where an item is used: the bag leads there.
import { adventures, operations, shops, summon } from "../../../catalogue";

type Place = [panel: number, ...items: number[]];

const SUMMONS: Record<number, number> = { 1: 1301, 2: 1303, 3: 1302, 4: 1304 };
const { augury, blindBox, newHero, relicShop } = operations;

// biome-ignore format: a table
const places: Place[] = [
	...summon.types.map(({ id, item }): Place => [SUMMONS[id], item]),
	...adventures.wheels.map(({ way, key: [key] }): Place => [1400 + way, key]),
	[1403, adventures.divination.clay],
	// Heroes: experience, fruits, the stones that turn them back, the crystals of fate.
	[1101, 111, 112], [1204, 132], [1205, 133], [1306, 125], [1307, 126],
	// The dragon, the forge, runes.
	[2111, 113, 116, 141, 142], [1504, 143, 174], [1502, 135, 136],
	// Tickets and what is drunk on the way.
	[1802, 115], [1003, 122], [1803, 129], [1711, 161, 162, 166], [2203, 167], [2301, 168], [1703, adventures.tower.ticket[0]],
	[3707, relicShop.item], [5012, newHero.item], [3610, 539], [3702, blindBox.item], [3308, augury.item],
	...shops.shops.map(({ panel, currency }): Place => [panel, currency]),
];

/** The panel, or 0. */
export const placeOfUse = (id: number) => places.find(([, ...items]) => items.includes(id))?.[0] ?? 0;
