// The screen on which an item is used. The bag links to it.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { adventures, operations, shops, summon } from "../../../catalogue";

type Place = [panel: number, ...items: number[]];

const SUMMONS: Record<number, number> = {
	1: PanelId.summon,
	2: PanelId.advancedSummon,
	3: PanelId.friendshipSummon,
	4: PanelId.fateSummon,
};
const { augury, blindBox, newHero, relicShop } = operations;

// biome-ignore format: a table
const places: Place[] = [
	...summon.types.map(({ id, item }): Place => [SUMMONS[id], item]),
	...adventures.wheels.map(({ way, key: [key] }): Place => [1400 + way, key]),
	[PanelId.divination, adventures.divination.clay],
	// Items for heroes: experience, fruits, the items for rebirth and regression, and the two currencies that can be
	// exchanged for heroes.
	[PanelId.heroes, 111, 112], [PanelId.rebirth, 132], [PanelId.regression, 133], [PanelId.crystalExchange, 125], [PanelId.fateExchange, 126],
	// Items for the dragon, equipment and runes.
	[PanelId.dragon, 113, 116, 141, 142], [PanelId.reroll, 143, 174], [PanelId.runes, 135, 136],
	// Items for other features, such as tickets and potions.
	[PanelId.league, 115], [PanelId.bounties, 122], [PanelId.king, 129, 167], [PanelId.relic, 161, 162, 166], [PanelId.card, 168], [PanelId.tower, adventures.tower.ticket[0]],
	[PanelId.confetti, relicShop.item], [PanelId.heroDescent, newHero.item], [PanelId.workPass, 539], [PanelId.blindBox, blindBox.item], [PanelId.augury, augury.item],
	...shops.shops.map(({ panel, currency }): Place => [panel, currency]),
];

/** The id of the panel on which the item is used, or 0 if there is none. */
export const placeOfUse = (id: number) => places.find(([, ...items]) => items.includes(id))?.[0] ?? 0;
