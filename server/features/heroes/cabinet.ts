/*
 * Tells the client which heroes of the main line-up can be improved, sells bag places and offers a
 * command that fills the bag with heroes. Both kinds of dot run the checks in `hints` on the same
 * heroes. The dot for the whole system keeps its last result in session state, while a request for
 * the dots of single heroes works them out afresh.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { HeroBagDotNet } from "../../../assets/Script/net/NetData";
import { growth } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import type { Role } from "../../Role";
import { sessionState } from "../../world/state";
import { lineUpsOf } from "../editor/formations";
import { bagOf } from "../items/bag";
import { spend } from "../items/goods";
import { hints } from "./changes";
import { addHero, heroCapacity, heroesOf, type OwnHero, ownableHeroes } from "./heroes";

/**
 * `undefined` means not worked out yet, which forces the first check even if no state has changed.
 */
const lastDotOf = sessionState("hero dot", () => ({ isLit: undefined as boolean | undefined }));

function mainLine(role: Role) {
	// Without a main line-up there are no cells, so no hero matches and the dot stays dark.
	const cells = lineUpsOf(role)[CombatType.mainLine]?.cells ?? [];
	return heroesOf(role).bag.filter((hero) => cells.some(({ bagIndex }) => bagIndex === hero.index));
}

const hasHint = (role: Role, hero: OwnHero) => hints.some((hint) => hint(role, hero));

/**
 * Whether a hero of the main line-up can be improved. Called often, so it checks the heroes again only if heroes, bags
 * or line-ups have changed.
 */
function canGrow(player: Player) {
	const last = lastDotOf(player);
	if (last.isLit === undefined || [heroesOf, bagOf, lineUpsOf].some((state) => state.hasChanged(player))) {
		const { role } = player;
		last.isLit = mainLine(role).some((hero) => hasHint(role, hero));
	}
	return last.isLit;
}

export const cabinetFeature: Feature = {
	dots: { [System.heroes]: canGrow },
	rules: {
		CG_HERO_BAG_DOTS(player) {
			const { role } = player;
			const dots = mainLine(role).map((hero) =>
				HeroBagDotNet.of({ bagIndex: hero.index, isDot: Number(hasHint(role, hero)) }),
			);
			// The last number is 1 as soon as one hero in the list has a dot.
			player.send(message("GC_HERO_BAG_DOTS", dots, Number(dots.some(({ isDot }) => isDot))));
		},
		CG_HERO_CAP_BUY(player) {
			const own = heroesOf(player.role);
			const { step, price, max } = growth.bag;
			demand(own.places < max, "英雄背包已达上限");
			spend(player, [price]);
			// The last purchase can bring fewer places than `step`, at the same price, because
			// `max` caps the sum.
			own.places = Math.min(max, own.places + step);
			player.send(heroCapacity(player.role));
		},
	},
	commands: {
		cabinet: [
			"HEROES",
			(player, count) => {
				const own = heroesOf(player.role);
				const total = within(count, 1, growth.bag.max);
				// Raise the places before adding heroes, because `addHero` refuses when the bag is
				// full. A smaller count never takes places away.
				own.places = Math.max(own.places, total);
				player.send(heroCapacity(player.role));
				// Give the heroes different levels, so that copies of a hero aren't all alike.
				for (let at = own.bag.length; at < total; at++)
					addHero(player, ownableHeroes[(at * 7) % ownableHeroes.length].id, 1 + (at % 19));
			},
		],
	},
};
