// Tasks in which the simulated player collects rewards, opens boxes and buys things.
import { ReachKind } from "../../assets/Script/configs/ActivityType";
import { CarnivalKind, PrayerAction } from "../../assets/Script/configs/EventDefine";
import type { RequestName, RequestValues } from "../../assets/Script/net/wire/protocol";
import { modestTeam } from "../../assets/Script/ui/bounty/BountyRules";
import { adventures, arena, growth, guild, heroes, items, operations, shops, story, tasks } from "../../catalogue";
import { weekday } from "../../server/calendar";
import { inSteps } from "../../server/common/goals";
import { milestones } from "../../server/features/billboard/milestones";
import { tableOf } from "../../server/features/fortune/divination";
import { heroesOf } from "../../server/features/heroes/heroes";
import { Item } from "../../server/features/items/itemData";
import { stepId } from "../../server/features/races/cycle";
import { boardOf, isWaiting, jobRow } from "../../server/features/tasks/bountyBoard";
import { entryOfFeed } from "../../server/features/town/operations";
import type { PlayerTask } from "./FreePlayer";
import { favourites, PLAIN_SCROLL } from "./heroes";

/**
 * A limit for `gifts` only: a gift is bought while the player holds more than this. The gift's
 * price isn't part of the check, so a purchase may still take him below the limit.
 */
const SPARE_DIAMONDS = 300;
const NEWCOMER_PAGE = 0;
/**
 * The only goods for which `isWorth` lets the player spend gold.
 */
const GROWS_TEAM = [Item.fruit, PLAIN_SCROLL];

/** Returns a task that sends the request for each row. The server refuses what the player hasn't earned. */
const each =
	<Name extends RequestName, Row>(
		name: Name,
		rows: readonly Row[],
		values: (row: Row) => RequestValues<Name>,
	): PlayerTask =>
	(me) => {
		// The result of the request is ignored on purpose. Most rows are refused on a typical day,
		// and a refused row must not keep the later ones from being claimed.
		for (const row of rows) me.request(name, ...values(row));
	};

/**
 * Gives 0 if no entry has this feed. The request is then sent all the same, with 0 as the id of
 * the event.
 */
const entry = (feed: string) => entryOfFeed(feed)?.id ?? 0;
const entries = (feed: string) => operations.entries.filter((row) => row.feed === feed);
/**
 * Counts from 1, as the ids of days, floors and steps do in these requests: `upTo(3)` is [1, 2,
 * 3].
 */
const upTo = (last: number) => Array.from({ length: last }, (_, at) => at + 1);

/** Claims the rewards for the story's stages, which often contain summon scrolls. */
export const takeGoals = each("CG_BATTLE_TONGGUAN_REWARD_GET", story.goals, ({ id }) => [id]);

/**
 * The list is built once, when the module is loaded, so its rows are fixed from then on. The
 * functions that make the values run again for each request, and so do their calls of `entry`.
 */
const claims: PlayerTask[] = [
	each("CG_DAILYTASK_GET_REWARD", tasks.daily, ({ id }) => [id]),
	each("CG_DAILYTASK_GET_HUOYUEBOX", tasks.boxes, ({ id }) => [id]),
	each("CG_LILIAN_GET", tasks.trials.flatMap(inSteps), ({ type, id }) => [type, id]),
	each(
		"CG_CHENGJIU_GET",
		tasks.seals.flatMap((chapter) => chapter.tasks),
		({ id }) => [id],
	),
	each("CG_PRESENT_CHONGJI_GET", operations.levelGifts, ({ id }) => [id]),
	each("CG_ONLINE_GET_REWARD", tasks.online, ({ id }) => [id]),
	each("CG_LOGIN_SIGN_GET_REWARD", operations.signIn, ({ day }) => [day]),
	each("CG_PRESENT_OPEN_SERVER_GIFT_GET", operations.sevenDays, ({ day }) => [day]),
	each("CG_GET_MENGXIN_TASK", operations.newcomer, ({ id }) => [NEWCOMER_PAGE, id]),
	each("CG_GET_MENGXIN_REACH", operations.newcomerPoints, ({ id }) => [NEWCOMER_PAGE, id]),
	each("CG_PRESENT_KING_WORLD_GET", operations.descent.goals, ({ id }) => [id]),
	each("CG_OPEN_SERVER_REACH_GET", operations.openServer.summon, ({ id }) => [
		entry("openSummon"),
		ReachKind.summons,
		id,
	]),
	each("CG_OPEN_SERVER_REACH_GET", operations.openServer.spend, ({ id }) => [
		entry("openSpend"),
		ReachKind.diamonds,
		id,
	]),
	each("CG_HUANGJINGTOWER_REWARD_GET", adventures.towerRewards, ({ id }) => [1, id]),
	each("CG_HUANGJINGTOWER_REWARD_GET", upTo(adventures.tower.daily.floors.length), (id) => [2, id]),
	each("CG_LIANYU_FIRST_REWARD_GET", adventures.abyss.first, ({ floor }) => [floor, 0]),
	each("CG_JJC_CHAMPION_BOX_GET", arena.league.chests, ({ id }) => [id]),
	each("CG_UNION_DONATE_REWARD_GET", guild.donateBoxes, ({ id }) => [id]),
	each("CG_UNION_LIVENESS_REWARD_GET", guild.liveness, ({ id }) => [id]),
	each("CG_BILLBOARD_AIM_GET", milestones, ({ id }) => [id]),
	each("CG_HERO_BOOK_LIEZHUAN_GET", heroes.all, ({ id }) => [id]),
	each("CG_HERO_GROWUP_TASK_GET", operations.workTasks, ({ id }) => [id]),
	each("CG_HERO_GROWUP_LV_GET", [0], (all) => [all]),
	each("CG_ABS_ACT_GET_HERO_LOG_TASK", operations.heroEvent.goals, ({ id }) => [entry("heroLog"), id]),
	each("CG_ABS_ACT_GET_HERO_LOG_BOX", operations.heroEvent.boxes, ({ id }) => [entry("heroLog"), id]),
	each("CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK", operations.newHero.tasks, ({ id }) => [id, entry("exclusiveTasks")]),
	each("CG_ABS_ACT_GET_EXCLUSIVE_TASK_BOX", operations.newHero.boxes, ({ id }) => [id, entry("exclusiveTasks")]),
	each("CG_ABS_ACT_MANGHE_MR_GET", operations.blindBox.tasks, ({ id }) => [id]),
	each("CG_ABS_ND_DRUM_GET", operations.festival.drums, ({ id }) => [CarnivalKind.drum, id, entry("carnival")]),
	each("CG_ABS_ND_DRUM_GET", operations.festival.firecrackers, ({ id }) => [
		CarnivalKind.firecracker,
		id,
		entry("carnival"),
	]),
	each("CG_ABS_ND_DRUM_GET", operations.festival.boxes, ({ id }) => [CarnivalKind.box, id, entry("carnival")]),
	...entries("loginDays").map(({ id }) => each("CG_ABS_ND_SEVEN_DAY_GET", upTo(7), (day) => [day, id])),
	...operations.cycle.map(({ page, steps }) => {
		// The event's entry is found by its panel, not by its feed. The steps have no ids of their
		// own here: `stepId` makes one from the page and the step's number, which starts at 1.
		const { id = 0 } = operations.entries.find(({ panel }) => panel === page) ?? {};
		return each("CG_ABS_XS_REACH_GET", upTo(steps.length), (step) => [id, stepId(page, step)]);
	}),
	each(
		"CG_JINBI_EXCHANGE_DO",
		growth.gold.filter(({ diamonds }) => diamonds === 0),
		({ id }) => [id],
	),
	each("CG_ABS_ACT_DROP_SHOP_BUY", operations.relicShop.goods, ({ id }) => [id, 1]),
	(me) => {
		me.request("CG_DAILY_LIBAO_FREE_GET");
		me.request("CG_MAIL_ALL_GET");
		me.request("CG_ABS_ACT_EVERY_DAY_PRAY_GET", PrayerAction.pray, entry("prayer"), 0);
		me.request(
			"CG_ABS_ACT_EVERY_DAY_PRAY_GET",
			PrayerAction.choose,
			entry("prayer"),
			operations.newHero.prayerHeroes[0],
		);
		me.request("CG_ABS_SURPRISE_CHEST_BU_GET", weekday(me.time), entry("surpriseChests"));
		// These loops have no body and no counter. The request is the whole step, and the loops
		// end only when it fails, so each request must be one that the server refuses at some
		// point.
		while (me.request("CG_ABS_ZHAN_BU_LUA_PAN_GET", entry("augury")));
		while (me.request("CG_ABS_ACT_MANGHE_DO", 1));
		while (me.request("CG_ABS_ACT_MANGHE_CJ_GET"));
	},
];

/**
 * Sweeps at most three times a call, which makes nine a day with the three visits in `playPace`.
 * The diamonds are counted again before each sweep, because a sweep may have used some.
 */
const idle: PlayerTask = (me) => {
	me.request("CG_BATTLE_HANG_GET");
	for (let sweeps = 0; sweeps < 3 && me.held(Item.diamonds) > 100; sweeps++) me.request("CG_BATTLE_MOPUP_FIGHT");
};

const friends: PlayerTask = (me) => {
	me.request("CG_FRIEND_AGREE_ALL");
	// The list must be requested first, because the loop reads the answer to this request. Without
	// an answer, nobody is added.
	me.request("CG_FRIEND_RECOMMEND_LIST");
	for (const { roleBase } of me.answer("GC_FRIEND_RECOMMEND_LIST")?.[0] ?? [])
		me.request("CG_FRIEND_ADD", roleBase.uuid);
	me.request("CG_FRIEND_HEARTONETOUCH");
};

const bounties: PlayerTask = (me) => {
	me.request("CG_BARTASK_QUERY");
	me.request("CG_BARTASK_FINISH_ALL");
	// The board is read after the two requests above, so the loop works on what they left.
	// `filter` makes a new array, which stays the same while bounties are taken.
	for (const bounty of boardOf.peek(me.player).bounties.filter(isWaiting)) {
		// Read anew for each bounty, because the team sent to the previous one is now away too. If
		// this moved out of the loop, the same heroes would be offered twice.
		const away = boardOf.peek(me.player).bounties.flatMap((other) => other.heroes ?? []);
		const free = heroesOf.peek(me.player).bag.filter(({ uuid }) => !away.includes(uuid));
		// `modestTeam` compares stars and camps, and the camp comes from the catalogue. The index
		// goes along because the request below names heroes by index, while `away` holds uuids.
		const members = free.map(({ id, star, index }) => ({ star, index, camp: heroes.get(id).camp }));
		const team = modestTeam(members, { star: jobRow(bounty).heroStar, camps: bounty.camps });
		me.request(
			"CG_BARTASK_GET_DO",
			bounty.id,
			team.map(({ index }) => index),
			[],
		);
	}
};

/**
 * Opens the boxes in the bag, and turns fragments into heroes. If a box offers a choice of heroes, the player prefers
 * copies of his favourites.
 */
export const openBag: PlayerTask = (me) => {
	// Goes through the catalogue, not the bag, and counts each item when its turn comes. What a
	// box yields is thus used in the same call if its row comes later, and otherwise in the next
	// call.
	for (const row of items.all) {
		// Fragments are turned in only in full sets. With 130 fragments and a need of 50, the
		// request asks for 100, and 30 stay in the bag.
		const count = me.held(row.id);
		if (row.kind === "fragment" && count >= row.need)
			me.request("CG_SUIPIAN_SUMMON", row.id, count - (count % row.need));
		if (!("use" in row) || !row.use || count === 0) continue;
		// One request uses at most 100 pieces. Of 250, the rest waits for later calls, which come
		// several times in a visit.
		me.request("CG_ITEM_USE", row.id, Math.min(count, 100));
		const choices = me.answer("GC_BOX_QUERY")?.[0];
		// If no favourite is on offer, the first choice is taken. If the item offers no choice,
		// `chosen` stays undefined and the second request isn't sent.
		const chosen = choices?.find(({ id }) => favourites(me).some((hero) => hero.id === id)) ?? choices?.[0];
		if (chosen) me.request("CG_BOX_GET_ITEM", row.id, chosen.id, 1);
	}
};

/** Whether the player buys the item for this currency. He saves his diamonds for summons, and his gold for the team. */
const isWorth = (price: number, item: number) =>
	price !== Item.diamonds && (price !== Item.gold || GROWS_TEAM.includes(item));

/** Buys the most expensive things first, but always keeps some gold. */
const shop: PlayerTask = (me) => {
	for (const { type } of shops.shops) {
		me.request("CG_SHOP_QUERY", type);
		const wares = me.answer("GC_SHOP_QUERY")?.[2] ?? [];
		// The order depends on the bare number in the price, whatever the currency is. Note that
		// `sort` also reorders the array inside the stored answer.
		for (const { itemIndex, itemData, needItem, nowBuy, maxCanBuy } of wares.sort(
			(a, b) => b.needItem.cnt - a.needItem.cnt,
		))
			for (let left = maxCanBuy - nowBuy; left > 0 && isWorth(needItem.id, itemData.id); left--) {
				// Gold is spent only if four more times the price would remain. For a price of
				// 1000 the player needs 5000: with 5600 he buys one piece, and then stops at 4600.
				// Pieces are bought singly so that this is checked before each. Other currencies
				// have no reserve.
				const reserve = needItem.id === Item.gold ? 4 * needItem.cnt : 0;
				if (me.held(needItem.id) < needItem.cnt + reserve) break;
				me.request("CG_SHOP_BUY", type, itemIndex, itemData.id, 1);
			}
	}
};

const wheels: PlayerTask = (me) => {
	for (const { way, many } of adventures.wheels) {
		// The request for `many` is tried first in every step, and the single one only if that
		// fails. The loop therefore ends when not even a single spin is possible.
		while (me.request("CG_ZHUANPAN_GET_REWARD", way, many) || me.request("CG_ZHUANPAN_GET_REWARD", way, 1));
		for (const { id } of adventures.lucky) me.request("CG_ZHUANPAN_GET_LUCK", way, id);
	}
};

/** Buys cards while the hand has room. If it is full, the player first sells a card that is in it only once. */
const divination: PlayerTask = (me) => {
	me.request("CG_ZHANBU_QUERY");
	// The cards on the table at the start count as a deal too, hence `<=`: with three free deals,
	// the player sees four offers and refreshes three times.
	for (let deal = 0; deal <= adventures.divination.freeDeals; deal++) {
		const { hand } = tableOf.peek(me.player);
		// Finds the first card without a twin. In the hand [4, 4, 7, 9] this is index 2, so the
		// request sells card 7 at position 3, because positions start at 1 there.
		const single = hand.findIndex((id) => hand.indexOf(id) === hand.lastIndexOf(id));
		if (hand.length === adventures.divination.hand) me.request("CG_ZHANBU_SELL_CARD", single + 1, hand[single]);
		// The table is read again, since the sale above may have changed it. Places without a card
		// are skipped, but still count for the position.
		for (const [at, id] of tableOf.peek(me.player).offer.entries())
			if (id) me.request("CG_ZHANBU_BUY_CARD", at + 1, id);
		// After the last offer there is no refresh, because nobody would look at the new cards.
		if (deal < adventures.divination.freeDeals) me.request("CG_ZHANBU_REFRESH_POOL");
	}
};

const gifts: PlayerTask = (me) => {
	for (const { id } of operations.welfareGifts)
		if (me.held(Item.diamonds) > SPARE_DIAMONDS) me.request("CG_WELFARE_GIFT_BUY", id);
};

/**
 * A visit calls this at its start and again at its end, so that rewards earned during the visit
 * don't have to wait for the next one.
 */
export const collect: PlayerTask = (me) => {
	for (const task of claims) task(me);
};
/**
 * These run once in a visit, after the first `collect` and before the tasks that improve the team,
 * which can then use what was gained here.
 */
export const chores = [idle, friends, bounties, shop, wheels, divination, gifts];
