/*
 * Lets players draw prizes from several wheels for keys; each draw also adds luck, which unlocks
 * milestone rewards. Requests pass through `openWheel`, which checks the system and the level, and
 * most of them end with `query`, which builds the whole screen. Luck and layout are kept for each
 * role and wheel, while the records are shared by the whole world. The layout is emptied daily and
 * shuffled again when it is next needed, so other code should read it through `layout`.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { DrawChance, LuckData, RewardData, RewardRecord } from "../../../assets/Script/net/NetData";
import { adventures, items } from "../../../catalogue";
import { daily, HOUR } from "../../calendar";
import { count } from "../../common/counters";
import { gainOrMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { drawDistinct, pickWeighted } from "../../random";
import { summed } from "../../summed";
import { roleState, sessionState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { computedPlayers } from "../computed/computedPlayers";
import { bagOf } from "../items/bag";
import { reward, spend } from "../items/goods";
import { itemData, rewardList } from "../items/itemData";
import { WHEEL_BANNER } from "../town/operations";
import { demandOpen, isOpen } from "../town/systems";

type Wheel = (typeof adventures.wheels)[number];
type Prize = Wheel["prizes"][number];

const SYSTEM = WHEEL_BANNER.system;
const MILESTONES = adventures.lucky;
/**
 * The highest milestone is also the length of a round: this much luck is taken off when all
 * milestones are claimed.
 */
const FULL_LUCK = Math.max(...MILESTONES.map(({ id }) => id));
/** How many prizes at the start of the list keep their places when the others are shuffled. */
const FIXED_PRIZES = 2;
const RECORDS = 10;

/**
 * Calls `start` once for each wheel, so that the wheels don't share one object.
 */
const byWay = <Value>(start: () => Value): Record<number, Value> =>
	Object.fromEntries(adventures.wheels.map(({ way }) => [way, start()]));

/**
 * `claimed` contains the ids of the milestones taken in this round. `freeAt` is the time of the
 * next free refresh; it starts at 0, so the first one is free.
 */
export const luckOf = roleState("wheel luck", () => byWay(() => ({ value: 0, claimed: [] as number[], freeAt: 0 })));
/**
 * `order` contains the ids of the prizes in their order on the wheel. It is empty until the first shuffle of the day.
 * `won` contains the ids of prizes that can't be won again before the next shuffle.
 */
const layoutOf = roleState("wheel layout", () => byWay(() => ({ order: [] as number[], won: [] as number[] })), {
	reset: daily(0),
});
const recordsOf = worldState("wheel records", () => byWay(() => [] as { tips: string; timer: number }[]));
/**
 * 0 means that no wheel has been looked at in this session.
 */
const sessionOf = sessionState("wheel", () => ({ lastWay: 0 }));

const isAllowed = (player: Player, { level }: Wheel) =>
	player.world.settings.unlockAll || player.readonlyRole.level >= level;

function openWheel(player: Player, way: number) {
	const wheel = adventures.wheels.find((row) => row.way === way);
	demandOpen(player, SYSTEM);
	demand(wheel, "没有这种寻星");
	demand(isAllowed(player, wheel), `等级需要达到 {1} 级||${wheel.level}`);
	return wheel;
}

/**
 * Also clears the won prizes, so a refresh makes unique prizes available again.
 */
function shuffle(player: Player, { way, prizes }: Wheel) {
	const ids = prizes.map(({ id }) => id);
	const order = [...ids.slice(0, FIXED_PRIZES), ...drawDistinct(ids.slice(FIXED_PRIZES), player.world.random)];
	layoutOf(player.role)[way] = { order, won: [] };
}

function layout(player: Player, wheel: Wheel) {
	if (layoutOf(player.role)[wheel.way].order.length === 0) shuffle(player, wheel);
	return layoutOf(player.role)[wheel.way];
}

const weightOf = ({ id, weight }: Prize, won: number[]) => (won.includes(id) ? 0 : weight);

/**
 * Returns 2 for a claimed milestone, 1 for one that can be claimed and 0 for one that is still
 * ahead. With a luck of 390 and 200 claimed, 200 gives 2 and 400 gives 0.
 */
function statusOf(player: Player, way: number, milestone: number) {
	const { value, claimed } = luckOf.peek(player)[way];
	return claimed.includes(milestone) ? 2 : Number(value >= milestone);
}

/**
 * True if the keys are enough for a single draw or if a reached milestone is unclaimed.
 */
const isWaiting = (player: Player, wheel: Wheel) =>
	isAllowed(player, wheel) &&
	((bagOf.peek(player).counts[wheel.key[0]] ?? 0) >= wheel.key[1] ||
		MILESTONES.some(({ id }) => statusOf(player, wheel.way, id) === 1));

const hasDot = (player: Player) =>
	adventures.wheels.some((wheel) => isWaiting(player, wheel)) && isOpen(player, SYSTEM);

function query(player: Player, wheel: Wheel) {
	const { way, prizes, key, refresh, many } = wheel;
	const { value, freeAt } = luckOf(player.role)[way];
	const { order, won } = layout(player, wheel);
	// Only prizes that can still be won count. With weights of 10, 30 and 60, and the first one
	// won, the chances below are 0, 33.3 and 66.7, which again make 100.
	const whole = prizes.reduce((sum, prize) => sum + weightOf(prize, won), 0);
	const milestones = MILESTONES.map(({ id, reward: [item, cnt] }) =>
		LuckData.of({ id, item: itemData(item, cnt), status: statusOf(player, way, id) }),
	);
	// `toSorted` returns a new list, so the catalogue keeps its order, which decides the fixed
	// prizes in `shuffle`.
	const slots = prizes
		.toSorted((a, b) => order.indexOf(a.id) - order.indexOf(b.id))
		.map(({ id, item: [item, cnt], weight, max }) =>
			RewardData.of({ id, item: itemData(item, cnt), chance: weight, getCnt: Number(won.includes(id)), maxCnt: max }),
		);
	const chances = prizes.map((prize) =>
		DrawChance.of({ tips: `{1}x{2}||${wordsOf(prize)}`, chance: (100 * weightOf(prize, won)) / whole }),
	);
	const records = filledRecords(player.world, wheel).map((row, at) =>
		RewardRecord.of({ ...row, id: at + 1, order: at }),
	);
	// The answer contains the dots of both wheels, whichever was asked for. This needs the
	// advanced wheel to be the second in the catalogue.
	const [lucky, advanced] = adventures.wheels;
	sessionOf(player).lastWay = way;
	// The stored luck may exceed the last milestone, but the client gets at most `FULL_LUCK`. The
	// wait is rounded up, so it doesn't show 0 before the refresh is really free.
	return message(
		"GC_ZHUANPAN_QUERY",
		way,
		0,
		Math.max(0, Math.ceil(freeAt - player.now)),
		itemData(key[0], key[1]),
		[],
		refresh[1],
		Math.min(value, FULL_LUCK),
		milestones,
		records,
		slots,
		many,
		player.world.settings.unlockAll ? 0 : advanced.level,
		0,
		chances,
		Number(isWaiting(player, lucky)),
		Number(isWaiting(player, advanced)),
	);
}

const wordsOf = ({ item: [id, cnt] }: Prize) => `${items.get(id).name}||${cnt}`;

/**
 * Runs once per draw, so a unique prize that is won early in a batch is already excluded from the
 * later draws of that batch.
 */
function drawPrize(player: Player, wheel: Wheel) {
	const { won } = layout(player, wheel);
	const left = wheel.prizes.filter(({ id }) => !won.includes(id));
	const prize = pickWeighted(left, ({ weight }) => weight, player.world.random);
	if (prize.max === 1) won.push(prize.id);
	return prize;
}

/** Adds a line to the wheel's records: the player's name and the rarest of the drawn prizes. */
function record(player: Player, way: number, hits: Prize[]) {
	// The smallest weight is the rarest.
	const [rarest] = hits.toSorted((a, b) => a.weight - b.weight);
	const records = recordsOf(player.world)[way];
	records.unshift({
		tips: `{1}获得{2}x{3}||${player.readonlyRole.name}||${wordsOf(rarest)}`,
		timer: Math.floor(player.now),
	});
	// New lines are added at the front, so this drops the oldest ones beyond ten.
	records.splice(RECORDS);
}

/**
 * Returns the records of the wheel's latest prizes. If there are none yet, it first adds made-up ones for some
 * computer-controlled players.
 */
function filledRecords(world: World, wheel: Wheel) {
	if (recordsOf(world)[wheel.way].length === 0) {
		// A computer-controlled player needs the same system and level as anyone else, and gives
		// at most one line. If none qualifies, the records stay empty.
		const able = computedPlayers(world).filter((one) => isOpen(one, SYSTEM) && isAllowed(one, wheel));
		for (const one of drawDistinct(able, world.random, RECORDS))
			record(one, wheel.way, [pickWeighted(wheel.prizes, ({ weight }) => weight, world.random)]);
	}
	return recordsOf(world)[wheel.way];
}

export const wheelFeature: Feature = {
	// Show this red dot for the divination, too, because its screen leads to the wheel.
	dots: { [SYSTEM]: hasDot, [System.divination]: hasDot },
	panelDots: { [WHEEL_BANNER.panel]: hasDot },
	newDay(player) {
		// Finds no wheel if the player hasn't looked at one in this session, and then sends
		// nothing.
		const wheel = adventures.wheels.find(({ way }) => way === sessionOf(player).lastWay);
		if (wheel) player.send(query(player, wheel));
	},
	rules: {
		CG_ZHUANPAN_QUERY: (player, way) => player.send(query(player, openWheel(player, way))),
		CG_ZHUANPAN_GET_REWARD(player, way, draws) {
			const wheel = openWheel(player, way);
			// Also keeps negative and zero counts away from the price and the luck below.
			demand(draws === 1 || draws === wheel.many, "数量无效");
			spend(player, [[wheel.key[0], wheel.key[1] * draws]]);
			const hits = Array.from({ length: draws }, () => drawPrize(player, wheel));
			// Kept apart because the answer lists them separately, although they are added to the
			// bag together.
			const [goods, extra] = [hits.map(({ item }) => item), [[wheel.extra[0], wheel.extra[1] * draws]]];
			const luck = luckOf(player.role)[way];
			// Don't limit the value, because what goes beyond the last milestone counts for the next round.
			luck.value += wheel.lucky * draws;
			gainOrMail(player, summed([...goods, ...extra]));
			count(player, "wheel", draws);
			record(player, way, hits);
			const ids = hits.map(({ id }) => id);
			player.send(message("GC_ZHUANPAN_GET_REWARD", way, ids, rewardList(extra), rewardList(goods)));
		},
		CG_ZHUANPAN_REFRESH(player, way) {
			const wheel = openWheel(player, way);
			const luck = luckOf(player.role)[way];
			// A paid refresh leaves `freeAt` alone. With a wait of 6 hours, a free refresh at 0:00
			// and a paid one at 1:00, the next free one is still at 6:00.
			if (luck.freeAt > player.now) spend(player, [wheel.refresh]);
			else luck.freeAt = player.now + wheel.hours * HOUR;
			shuffle(player, wheel);
			player.send(query(player, wheel));
		},
		CG_ZHUANPAN_GET_LUCK(player, way, id) {
			const wheel = openWheel(player, way);
			const milestone = MILESTONES.find((row) => row.id === id);
			const luck = luckOf(player.role)[way];
			demand(milestone, "奖励不存在");
			demand(!luck.claimed.includes(id), "奖励已领取");
			demand(luck.value >= id, "幸运值不足");
			luck.claimed.push(id);
			// The last claim ends the round. A luck of 1150 with a last milestone of 1000 leaves
			// 150 for the next one, and all milestones can be claimed again. The result can't be
			// negative, because the highest milestone was among those claimed.
			if (luck.claimed.length >= MILESTONES.length) Object.assign(luck, { value: luck.value - FULL_LUCK, claimed: [] });
			reward(player, [milestone.reward]);
			player.send(query(player, wheel));
		},
	},
	commands: {
		lucky: [
			"VALUE",
			(player, value) => {
				for (const luck of Object.values(luckOf(player.role)))
					Object.assign(luck, { value: within(value, 0, FULL_LUCK), claimed: [] });
				// Without a wheel looked at in this session, wheel 1 is shown.
				player.send(query(player, openWheel(player, sessionOf(player).lastWay || 1)));
			},
		],
	},
};
