/*
 * Builds the tower's four pages from the player's progress, the floor tables and the world's
 * board. The functions only read and return a message; checking the floor or tab and sending are
 * left to the caller. Players are shown through `cardOf`, and a row whose player isn't found is
 * left out.
 */
import {
	HuangJingTowerRecord,
	HuangJingTowerReward,
	HuangJingTowerThreeRank,
	HuanJingTowerData,
} from "../../../assets/Script/net/NetData";
import { adventures } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { World } from "../../world/World";
import type { Win } from "../battle/bestWins";
import { npcCard } from "../battle/teams";
import { gradeAt, heroSimple } from "../heroes/heroes";
import { rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import {
	clearedBy,
	firstReward,
	foesOn,
	hasReward,
	rewardTabs,
	staminaOf,
	sweepReward,
	sweepsLeft,
	TOP_FLOOR,
	towerBoard,
} from "./floors";
import { guardsOf } from "./foes";

const { tower } = adventures;
/** Only this many floors ahead are sent with their reward, because an item's record is long. */
const IN_REACH = 10;
const PODIUM = 3;

/**
 * Built once when the module loads, since the guards depend only on the floor. Index 0 is floor 1.
 */
const guards = Array.from({ length: TOP_FLOOR }, (_, at) => guardsOf(at + 1));

/**
 * Returns a list of one card or none, so that `flatMap` drops the row of an unknown player.
 */
const cardOf = (world: World, uuid: string) => {
	const player = world.players.get(uuid);
	return player ? [roleBase(player.readonlyRole)] : [];
};

export function towerPage(player: Player) {
	const { world } = player;
	const cleared = clearedBy(player);
	const { stamina, toNext } = staminaOf(player);
	const floors = guards.map((head, below) => {
		// `below` is the number of floors under this one. With 12 cleared, 12 to 21 are in reach,
		// which are floors 13 to 22. The others get an empty reward.
		const isInReach = below >= cleared && below < cleared + IN_REACH;
		const reward = isInReach ? rewardList(firstReward(below + 1)) : [];
		return HuanJingTowerData.of({ lv: below + 1, head, body: head[0], reward });
	});
	// The top places are taken before unknown players are dropped, so there can be fewer than
	// `PODIUM` rows.
	const best = towerBoard(world)
		.top(PODIUM)
		.flatMap(({ id, value }) =>
			cardOf(world, id).map((roleBase) => HuangJingTowerThreeRank.of({ roleBase, lv: value })),
		);
	const [dot, isKing] = [hasReward(player), cleared >= tower.king.floor].map(Number);
	// The first value is the next floor to fight. Once the top floor is cleared, it is `TOP_FLOOR
	// + 1`.
	return message(
		"GC_HUANGJINGTOWER_QUERY",
		cleared + 1,
		stamina,
		tower.stamina.max,
		toNext,
		dot,
		floors,
		best,
		isKing,
		TOP_FLOOR,
	);
}

export function floorPage(player: Player, floor: number) {
	const foes = foesOn(floor);
	// Foes have no hero record of their own, so index, uuid and lock get fixed values, and the
	// grade follows from the level.
	const defenders = foes.fighters.map(({ id, level, star }) =>
		heroSimple({ id, level, star, index: 0, uuid: "", grade: gradeAt(level), isLocked: false }),
	);
	return message(
		"GC_HUANGJINGTOWER_FIGHT_QUERY",
		floor,
		npcCard("", foes).zhandouli,
		Number(floor <= clearedBy(player)),
		sweepsLeft(player),
		Number(hasReward(player)),
		defenders,
		rewardList(firstReward(floor)),
		rewardList(sweepReward(floor)),
	);
}

/**
 * `tab` counts from 1 and isn't checked here, so the caller must pass one that exists.
 */
export function rewardsPage(player: Player, tab: number) {
	const rows = rewardTabs[tab - 1]
		.list(player)
		.map(({ id, need, state, reward }) =>
			HuangJingTowerReward.of({ id, needLv: need, status: state, reward: rewardList(reward) }),
		);
	return message("GC_HUANGJINGTOWER_REWARD_QUERY", tab, clearedBy(player), rows, 0, 0, 0, []);
}

/**
 * A win can lack power, time or duration; 0 is sent in its place.
 */
export const recordsPage = (world: World, floor: number, wins: readonly Win[]) =>
	message(
		"GC_HUANGJINGTOWER_QUERY_FIGHT_DATA",
		floor,
		wins.flatMap(({ kind, uuid, power = 0, time = 0, seconds = 0 }) =>
			cardOf(world, uuid).map((roleBase) =>
				HuangJingTowerRecord.of({ index: kind, roleBase, zhanli: power, time, useTime: seconds }),
			),
		),
	);
