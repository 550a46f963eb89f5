// The messages that show a war to the guild's members.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import {
	UnionWarAtkLogNet,
	UnionWarDefLogNet,
	UnionWarDiff,
	UnionWarMatchNet,
	UnionWarMemberNet,
	UnionWarRankNet,
	UnionWarRankRewardNet,
	UnionWarTeamNet,
	UnionWarThreeRankNet,
} from "../../../assets/Script/net/NetData";
import { WarLog } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue, combat } from "../../../catalogue";
import { tierOf } from "../../common/boards";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Frozen } from "../../world/state";
import type { Team } from "../battle/Fight";
import { findReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { powerOf } from "../heroes/attributes";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { attrList, rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { termsOf } from "./attacks";
import { hasNewWares } from "./shop";
import { achievements, hasChest } from "./spoils";
import {
	type Attack,
	allWars,
	attacksLeft,
	battleFront,
	buffAttrs,
	byMerit,
	distantWarsOf,
	hasWon,
	holderOf,
	type Side,
	stateFor,
	totalOf,
} from "./state";
import { warEnds, warStarts } from "./warTime";

const rules = catalogue.war;
// The maximum number of rows in three lists: the attacks of the war, the attacks on one stronghold, and the wars of
// other guilds.
const LOG_LINES = 100;
const DEFENCE_LINES = 20;
const PAIRINGS = 100;

/**
 * Builds the net form of one side. The list keeps the order of `holds`, so `index` is the same
 * number by which an attack names its attacker and target, and `rank` is only that position plus
 * one, not a place by merit. Without a side, the team is built from no values at all.
 */
function sideNet(side?: Frozen<Side>) {
	if (!side) return UnionWarTeamNet.of({});
	const { id: unionUuid, name, flag: bannerID, server: svrName, holds } = side;
	const list = holds.map((hold, index) =>
		UnionWarMemberNet.of({
			index,
			rank: index + 1,
			uuid: hold.uuid,
			name: hold.name,
			star: hold.stars,
			zhandouli: hold.power,
		}),
	);
	// The team's `star` adds up the stars its members have won, while each member's `star` above
	// is what is left of that member's own stronghold.
	return UnionWarTeamNet.of({ unionUuid, name, bannerID, svrName, star: totalOf(side, "starsWon"), list });
}

export function buffPage(player: Player) {
	const level = battleFront(player)?.own.buff ?? 0;
	// At the maximum level the next list stays empty, so that no level past `rules.buff.max` is
	// looked up.
	const next = level < rules.buff.max ? buffAttrs(level + 1) : [];
	return message("GC_UNION_WAR_BUFF", level, rules.buff.max, attrList(buffAttrs(level)), attrList(next));
}

/**
 * The order is part of the protocol: `dotsPage` spreads the flags into the message by position.
 * They stand for attacks left, news at the player's stronghold, a chest, an achievement to claim
 * and new wares.
 */
export const warDots = (player: Player) =>
	[
		attacksLeft(player) > 0,
		battleFront(player)?.hold?.hasNews ?? false,
		hasChest(player),
		achievements.canClaim(player),
		hasNewWares(player),
	].map(Number) as [number, number, number, number, number];

export const dotsPage = (player: Player) => message("GC_UNION_WAR_RED", ...warDots(player));

export function hallPages(player: Player) {
	const { now } = player;
	const front = battleFront(player);
	// Without a war all three are undefined, and the values below fall back to empty teams, an
	// empty list and zeros.
	const { own, foe, hold } = front ?? {};
	const best = (own ? byMerit(own) : [])
		.slice(0, 3)
		.map(({ name }, at) => UnionWarThreeRankNet.of({ name, rank: at + 1 }));
	// Whichever comes first is the next change: the end while a war is running, otherwise the next
	// start. Right after the start of a war of 8 hours, this gives 8 hours.
	const seconds = Math.min(warStarts(now), warEnds(now)) - now;
	const isWon = Number(!!front && hasWon(front.war, front.side));
	// A member without a stronghold gets 0 for both the attacks made and the attacks allowed.
	return [
		message(
			"GC_UNION_WAR_QUERY",
			sideNet(own),
			sideNet(foe),
			best,
			seconds,
			hold?.attacks ?? 0,
			hold ? rules.attacks : 0,
		),
		message("GC_UNION_WAR_STATE", stateFor(player), isWon, 0, 0, 0, 0, 0, 0),
		buffPage(player),
		dotsPage(player),
	];
}

/**
 * Returns the team's power, and its heroes in the order of their cells. The reinforcement, a reserve hero, comes last.
 */
function lineUpOf({ fighters }: Team) {
	// Sorts a copy, because `defencePage` passes teams that belong to stored replays, whose order
	// must stay as it is.
	const placed = fighters.toSorted((a, b) => a.cell - b.cell);
	return {
		power: placed.reduce((sum, { attrs }) => sum + powerOf(attrs), 0),
		heroes: placed.map(({ id, star, level }) => heroSimple(sampleHero(id, star, level))),
	};
}

/**
 * Returns the stronghold that a request names, and the team that defends it. Refuses if it isn't in the war of the
 * player's guild.
 */
function strongholdNamed(player: Player, uuid: string, sideId: string) {
	const war = battleFront(player)?.war;
	// Both searches give -1 when they fail, and a side of -1 makes the next search fail too. The
	// single check of `index` therefore covers a missing war, an unknown guild, and a member who
	// belongs to the other side.
	const side = war?.sides.findIndex(({ id }) => id === sideId) ?? -1;
	const index = war?.sides[side]?.holds.findIndex((hold) => hold.uuid === uuid) ?? -1;
	demand(war && index >= 0, "据点不存在");
	const hold = war.sides[side].holds[index];
	return {
		war,
		side,
		index,
		hold,
		...lineUpOf(teamOf(holderOf(player.world, hold).readonlyRole, CombatType.guildWar)),
	};
}

export function strongholdPage(player: Player, uuid: string, sideId: string) {
	const { index, hold, power, heroes } = strongholdNamed(player, uuid, sideId);
	const { stars, ruinFights, defended } = hold;
	const diffs = rules.diffs.map(({ id }) => {
		// A stronghold without stars is a ruin, which has terms of its own.
		const { power: percent, star, merit, reward } = termsOf(id, stars === 0);
		// The stars offered never exceed those left: terms of 3 stars against a stronghold with 1
		// star show 1.
		return UnionWarDiff.of({
			diff: id,
			rate: percent * 100,
			star: Math.min(star, stars),
			jifen: merit,
			item: rewardList(reward),
		});
	});
	return message(
		"GC_UNION_WAR_INFO",
		uuid,
		sideId,
		index,
		stars,
		ruinFights,
		defended,
		power,
		heroes,
		diffs,
		0,
		0,
		0,
		0,
	);
}

export function defencePage(player: Player, uuid: string, sideId: string) {
	const { war, side, index, power, heroes } = strongholdNamed(player, uuid, sideId);
	// Both sides number their strongholds from 0, so the target alone is ambiguous. `attack.side`
	// is the attacker's side and must differ from the defender's.
	const attacks = war.attacks.filter((attack) => attack.side !== side && attack.target === index);
	// `id` is the position among the lines cut out here. An attack whose replay can't be found is
	// dropped afterwards, so the ids may have gaps, and fewer than 20 lines may remain.
	const lines = attacks.slice(-DEFENCE_LINES).flatMap(({ attacker, difficulty, isWon, time, replay }, id) => {
		const team = findReplay(player.world, replay)?.fight.teams[0];
		if (!team) return [];
		const { power: zhandouli, heroes: list } = lineUpOf(team);
		// With two sides, `1 - side` is the other one: 0 becomes 1, and 1 becomes 0.
		const { name } = war.sides[1 - side].holds[attacker];
		const formation = combat.formations.find((row) => row.id === team.formation)?.name;
		const fight = { diff: difficulty, result: Number(isWon), time, videoIndex: replay };
		return UnionWarDefLogNet.of({ id, name, zhandouli, formation, list, ...fight });
	});
	return message("GC_UNION_WAR_DEFLOG", power, heroes, lines.reverse());
}

/** Lists only the attacks that took stars or won against a ruin. */
export function logPage(player: Player, kind: number) {
	const front = battleFront(player);
	if (!front) return message("GC_UNION_WAR_ATKLOG", [], kind);
	const { sides, attacks } = front.war;
	// For a player at place 2 of side 0, both an attack by attacker 2 of side 0 and an attack by
	// side 1 on target 2 count as own.
	const isOwn = ({ side, attacker, target }: Attack) => (side === front.side ? attacker : target) === front.place;
	// Filtering comes before the cut to `LOG_LINES`, so that attacks which aren't shown don't use
	// up lines.
	const shown = attacks.filter(
		(one) => one.isWon && (one.isRuin || one.stars > 0) && (kind === WarLog.all || isOwn(one)),
	);
	// `ret` can be a constant, because only won attacks pass the filter.
	const lines = shown.slice(-LOG_LINES).map(({ time, side, attacker, target, stars, merit, buff, total }) =>
		UnionWarAtkLogNet.of({
			upTime: time,
			ret: 1,
			star: stars,
			jifen: merit,
			buffLv: buff,
			atkUnionStar: total,
			unionUuid: sides[side].id,
			name: sides[side].holds[attacker].name,
			defName: sides[1 - side].holds[target].name,
		}),
	);
	return message("GC_UNION_WAR_ATKLOG", lines.reverse(), kind);
}

const pairingNet = ([left, right]: readonly Pick<Side, "name" | "rank" | "server">[]) =>
	UnionWarMatchNet.of({
		nameLeft: left.name,
		rankLeft: left.rank,
		svrNameLeft: left.server,
		nameRight: right.name,
		rankRight: right.rank,
		svrNameRight: right.server,
	});

/** Lists the war of the player's guild first, then others. Without a war of its own, the guild gets an empty list. */
export function pairingsPage(player: Player) {
	const front = battleFront(player);
	// The guild's own war is left out here, because it is put in front below. Otherwise it would
	// appear twice.
	const wars = allWars(player.world).flatMap(({ id, sides }) => (id === front?.war.id ? [] : [sides]));
	const others = [...wars, ...distantWarsOf.peek(player.world).pairs];
	// The limit applies to the others only, so the list can hold 101 pairs. The player's guild is
	// on the left of its own.
	const pairs = front ? [[front.own, front.foe], ...others.slice(0, PAIRINGS)] : [];
	return message("GC_UNION_WAR_MATCH", pairs.map(pairingNet));
}

export function rankingPage(player: Player) {
	const own = battleFront(player)?.own;
	// Ranks follow the order of `byMerit`, so equal merit still gives different ranks. A member
	// whom no tier fits gets an empty reward.
	const rows = (own ? byMerit(own) : []).map((hold, at) =>
		UnionWarRankNet.of({
			uuid: hold.uuid,
			rank: at + 1,
			jifen: hold.merit,
			star: hold.starsWon,
			roleBase: roleBase(holderOf(player.world, hold).readonlyRole, hold.power),
			items: rewardList(tierOf(catalogue.warRanks, { rank: at + 1, value: hold.merit })?.reward ?? []),
		}),
	);
	return message("GC_UNION_WAR_RANK", rows);
}

export const tiersPage = () =>
	message(
		"GC_UNION_WAR_RANK_REWARD",
		catalogue.warRanks.map(({ from, to, reward }, at) =>
			UnionWarRankRewardNet.of({ id: at + 1, minRank: from, maxRank: to, items: rewardList(reward) }),
		),
	);
