// Enters players into the rankings of payments and summons, and pays the rewards.
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { DAY, daily, every, HOUR, weekly } from "../../calendar";
import { mailRank } from "../../common/boards";
import { counted } from "../../common/counters";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { roleState } from "../../world/state";
import type { World } from "../../world/World";
import { assignHonours } from "../arena/honours";
import { award } from "../social/wardrobe";
import { isOnShow } from "../town/operations";
import { OPENING_DAYS, placeOf, type Race, races, standings } from "./races";

const racesOf = (span: Race["span"]) => races.filter((race) => race.span === span);

/** Pays the rewards of a daily or weekly race. Its titles last until the next race of that kind ends. */
function finish(world: World, race: Race) {
	const places = standings(world, race, world.now - 1);
	for (const { holder, rank, reward } of places) if (holder) mailRank(holder.player, race.subject, rank, reward);
	const ranking = places.map(({ holder }) => holder?.player.uuid ?? "");
	assignHonours(world, race.honours, ranking);
	race.board(world).clear();
}

const finishAll = (span: Race["span"]) => (world: World) => {
	for (const race of racesOf(span)) finish(world, race);
};

const openingOf = roleState("opening races", () => ({ isPaid: false }));

/** If the races of the role's first days are over, pays the player for them, once. Their titles are permanent. */
function finishOpening(player: Player) {
	if (isOnShow(player, PanelId.races) || openingOf.peek(player).isPaid) return;
	openingOf(player.role).isPaid = true;
	for (const race of racesOf("opening")) {
		const place = placeOf(standings(player.world, race), player);
		if (!place) continue;
		mailRank(player, race.subject, place.rank, place.reward);
		for (const { id, to } of race.honours) if (place.rank <= to) award(player, id);
	}
}

/**
 * Pays the players whose first days have ended. They stay in the ranking for another `OPENING_DAYS` days, so that
 * players who began later still compete with them.
 */
function sweepOpenings(world: World) {
	for (const race of racesOf("opening")) {
		for (const { id } of race.board(world).top()) {
			const player = world.players.get(id);
			if (player) finishOpening(player);
			if (!player || world.now >= player.readonlyRole.createTime + 2 * OPENING_DAYS * DAY) race.board(world).remove(id);
		}
	}
}

export const racePrizesFeature: Feature = {
	afterChange(player) {
		if (player.isComputed) return;
		for (const { counter, period, panel, board } of races) {
			const value = counted(player, counter, period);
			if (value > 0 && isOnShow(player, panel)) board(player.world).set(player.uuid, value);
		}
		finishOpening(player);
	},
	calendar: [
		{ name: "the day's races end", when: daily(0), world: finishAll("day") },
		{ name: "the week's races end", when: weekly(1, 0), world: finishAll("week") },
		{ name: "openings end", when: every(HOUR), world: sweepOpenings },
	],
};
