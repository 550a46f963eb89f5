// An event in which the player chooses one of the week's featured heroes, and gets that hero after `certainAt` draws at
// the latest. A tab and a separate window show it, and share its state.
import { SummonSource } from "../../../assets/Script/configs/SummonSource";
import { looks, operations, summon } from "../../../catalogue";
import { weekly } from "../../calendar";
import type { CalendarRow, Rules } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { itemData } from "../items/itemData";
import { entryOfFeed, eventTime, namedEntry, openEntry, weekNumber } from "../town/operations";

const { heroes: FEATURED, certainAt } = operations.heroEvent;
const ADVANCED = summon.types[1];

/**
 * `place` is the index of the chosen hero among the featured ones. `untilCertain` is the number of draws until the
 * player gets that hero for certain. Only `place` is reset at the end of the week.
 */
const eliteOf = roleState("elite summon", () => ({ place: 0, untilCertain: certainAt }));
export const choiceEnds: CalendarRow = {
	name: "elite choice ends",
	when: weekly(1, 0),
	role(player) {
		if (eliteOf.peek(player).place > 0) eliteOf(player.role).place = 0;
	},
};
/** Whether the player skips the animation of summons: 1 if he does, else 0. */
export const drawSkipOf = roleState("draw skip", () => ({ skip: 0 }));

export function featuredHeroes(player: Player) {
	const first = FEATURED * weekNumber(player);
	return Array.from({ length: FEATURED }, (_, i) => looks.heroBanners[(first + i) % looks.heroBanners.length]);
}

export const featuredRecords = (player: Player) => featuredHeroes(player).map((id) => heroSimple(sampleHero(id)));

export const chosenHero = (player: Player) => featuredHeroes(player)[eliteOf(player.role).place];

export const demandEliteSummon = (player: Player) => openEntry(player, entryOfFeed("eliteSummon"));

/**
 * Counts one draw of the event. Returns the hero that the player gets: the drawn one, or the chosen one when
 * `untilCertain` reaches 0.
 */
export function countEliteDraw(player: Player, drawn: number) {
	const state = eliteOf(player.role);
	const chosen = chosenHero(player);
	if (--state.untilCertain > 0 && drawn !== chosen) return drawn;
	state.untilCertain = certainAt;
	return chosen;
}

export function elitePage(player: Player) {
	const [one, ten] = [ADVANCED.one, ADVANCED.ten].map((count) => itemData(ADVANCED.item, count));
	const { untilCertain } = eliteOf(player.role);
	return message("GC_ABS_ACT_PERPLE_HERO_QUERY", [chosenHero(player)], featuredRecords(player), untilCertain, one, ten);
}

function windowPage(player: Player) {
	const state = [chosenHero(player), eliteOf(player.role).untilCertain, eventTime(player).leftTime] as const;
	return message("GC_OA_LIMIT_PERPLEHERO_QUERY", SummonSource.eliteWindow, featuredRecords(player), ...state);
}

function choose(player: Player, heroId: number) {
	const place = featuredHeroes(player).indexOf(heroId);
	demand(place >= 0, "这名英雄不在本期活动中");
	eliteOf(player.role).place = place;
}

function enterWindow(player: Player, id: number) {
	demand(id === SummonSource.eliteWindow, "活动不存在");
	demandEliteSummon(player);
}

export const eliteRules: Rules = {
	CG_ABS_ACT_PERPLE_HERO_SET(player, entry, heroId) {
		namedEntry(player, entry, "eliteSummon");
		choose(player, heroId);
		player.send(elitePage(player));
	},
	CG_OA_LIMIT_PERPLEHERO_QUERY(player, id) {
		enterWindow(player, id);
		player.send(windowPage(player));
	},
	CG_OA_LIMIT_PERPLE_HERO_SET(player, id, heroId) {
		enterWindow(player, id);
		choose(player, heroId);
		player.send(windowPage(player));
	},
	CG_DRAWCARD_SKIP_SET({ role }, skip) {
		drawSkipOf(role).skip = Number(skip !== 0);
	},
};
