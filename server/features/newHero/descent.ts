// The summon for the event's new hero.
import { operations } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import { roleState } from "../../world/state";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { itemData } from "../items/itemData";
import { entryOfFeed, openEntry } from "../town/operations";

const { hero, item, one, ten, odds, pity } = operations.newHero;

/**
 * The number of draws until the player gets the event's hero for certain. It isn't reset at the week's end, because the
 * player has paid for the draws.
 */
const descentOf = roleState("hero descent", () => ({ untilCertain: pity }));

export const descentSource = {
	terms: { item, one, ten, odds, diamonds: undefined },
	check: (player: Player) => openEntry(player, entryOfFeed("heroDescent")),
	favourite: () => hero,
	settle(player: Player, drawn: number) {
		const state = descentOf(player.role);
		if (--state.untilCertain > 0 && drawn !== hero) return drawn;
		state.untilCertain = pity;
		return hero;
	},
};

export function descentPage(player: Player) {
	const { untilCertain } = descentOf.peek(player);
	const prices = [itemData(item, one), itemData(item, ten)] as const;
	return message("GC_ABS_ACT_HERO_COME_QUERY", [hero], [heroSimple(sampleHero(hero))], untilCertain, ...prices);
}
