/*
 * Offers two sets of gifts, one for the hall and one for members, and answers the requests to see
 * and claim them. Each set holds three lists of goals, and these lists decide what is ready or
 * claimed. Both sets are built once and shared by all players, so whatever depends on a player is
 * worked out in callbacks. A request picks its set with `giftsOf`, and a claim is followed by a
 * fresh page and fresh dots.
 */
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { Tencent_daily, Tencent_lvup_reward_msg } from "../../../assets/Script/net/NetData";
import { GiftState, Privilege } from "../../../assets/Script/ui/qq/PrivilegeDefine";
import type { Pairs } from "../../../catalogue";
import { dayOfLogin } from "../../common/counters";
import { type Goal, GoalState, goals } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { Item, rewardList } from "../items/itemData";
import { roleBase } from "./role";

const LEVELS = [10, 20, 30, 50, 80];
const MEMBER_LEVELS = [1, 2, 3, 4, 5, 6, 7, 8];

const newcomerGift: Pairs = [
	[Item.diamonds, 100],
	[Item.gold, 20_000],
	[ItemId.advancedScroll, 1],
];
/**
 * Member level 3 gives 5000 + 2000 * 3 = 11,000 gold and 2,500 `heroExp`. Level 0 stands for the
 * hall and gives the base amounts.
 */
const dailyGift = (memberLevel: number): Pairs => [
	[Item.gold, 5000 + 2000 * memberLevel],
	[ItemId.heroExp, 1000 + 500 * memberLevel],
];
const extraGift: Pairs = [[Item.diamonds, 10]];
/**
 * Level 30 gives 60 diamonds and 15,000 `heroExp`.
 */
const levelGift = (level: number): Pairs => [
	[Item.diamonds, 2 * level],
	[ItemId.heroExp, 500 * level],
];

/**
 * The goals have their own states, which must be translated before they go to the client.
 */
const GIFT_STATES = {
	[GoalState.inProgress]: GiftState.notYet,
	[GoalState.ready]: GiftState.ready,
	[GoalState.claimed]: GiftState.taken,
};

/**
 * Declares the gifts for newcomers, for each day and for levels. Everybody can claim those of the game hall. Those for
 * members need the blue diamond, which is the platform's membership.
 */
function gifts(name: string, isMember: boolean) {
	const blue = ({ role }: Player) => roleBase(role).blue;
	const isOpen = (player: Player) => !isMember || blue(player).lv > 0;
	// With a need of 1, these two are ready only if their value in `progress` below is at least 1.
	const extras = isMember ? [1, 2].map((id) => ({ id, need: 1, reward: extraGift })) : [];
	return {
		newcomer: goals(`${name} newcomer`, [{ id: 0, need: 0, reward: newcomerGift }], { isOpen }),
		daily: goals<Goal>(`${name} daily`, [{ id: 0, need: 0 }, ...extras], {
			isOpen,
			period: dayOfLogin,
			// Id 1 is measured by `lux` and id 2 by `year`. Id 0 gets `year` too, which doesn't
			// matter because it needs 0.
			progress: (player, { id }) => blue(player)[id === 1 ? "lux" : "year"],
			// The extras bring a fixed reward. The row with id 0 has none, so its reward follows
			// the present member level.
			reward: (player, row) => row.reward ?? dailyGift(isMember ? blue(player).lv : 0),
		}),
		levels: goals(
			`${name} levels`,
			LEVELS.map((need, id) => ({ id, need, counter: "role", reward: levelGift(need) })),
			{ isOpen },
		),
	};
}

/**
 * The names must differ, because they keep the goals of the two sets apart.
 */
const [hallGifts, memberGifts] = [gifts("hall", false), gifts("member", true)];

function giftsOf(kind: number) {
	// Without this check, any unknown kind would be treated as the members'.
	demand(kind === Privilege.hall || kind === Privilege.member);
	return kind === Privilege.hall ? hallGifts : memberGifts;
}

function dots(player: Player, kind: number) {
	const { newcomer, daily, levels } = giftsOf(kind);
	const [first, second, third] = [newcomer, daily, levels].map((list) => Number(list.canClaim(player)));
	return message("GC_QQ_TEQUAN_CHECK_DOT", kind, first, second, third);
}

function newcomerPage(player: Player, kind: number) {
	const [{ reward, state }] = giftsOf(kind).newcomer.list(player);
	return message("GC_QQ_TEQUAN_VIP_XINSHOU_QUERY", rewardList(reward), "每个角色可领取一次", GIFT_STATES[state]);
}

/**
 * Members see the daily gift of all eight levels, whatever their own level is. The hall has just
 * one row, for level 0.
 */
function dailyPage(player: Player, kind: number) {
	const daily = giftsOf(kind).daily.list(player);
	// The hall's list has a single row, so `lux` and `year` are undefined there and become empty
	// rewards.
	const [, lux, year] = daily;
	return message(
		"GC_QQ_TEQUAN_VIP_DAILY_QUERY",
		(kind === Privilege.member ? MEMBER_LEVELS : [0]).map((vipLv) =>
			Tencent_daily.of({ vipLv, reward: rewardList(dailyGift(vipLv)) }),
		),
		rewardList(lux?.reward ?? []),
		rewardList(year?.reward ?? []),
		daily.map(({ state }) => GIFT_STATES[state]),
	);
}

const levelPage = (player: Player, kind: number) =>
	message(
		"GC_QQ_TEQUAN_VIP_LVUP_QUERY",
		giftsOf(kind)
			.levels.list(player)
			.map(({ id, need, reward, state }) =>
				Tencent_lvup_reward_msg.of({
					id,
					lv: need,
					reward: rewardList(reward),
					isGet: Number(state === GoalState.claimed),
				}),
			),
	);

/**
 * The gifts for players in the QQ game hall and for members of the platform. The first value of each request says
 * whether the game runs in the hall, and is ignored. The second is the kind of gifts, a `Privilege`.
 */
export const privilegesFeature: Feature = {
	rules: {
		CG_QQ_TEQUAN_CHECK_DOT: (player, _, kind) => player.send(dots(player, kind)),
		CG_QQ_TEQUAN_VIP_XINSHOU_QUERY: (player, _, kind) => player.send(newcomerPage(player, kind)),
		CG_QQ_TEQUAN_VIP_DAILY_QUERY: (player, _, kind) => player.send(dailyPage(player, kind)),
		CG_QQ_TEQUAN_VIP_LVUP_QUERY: (player, _, kind) => player.send(levelPage(player, kind)),
		CG_QQ_TEQUAN_VIP_XINSHOU_GET(player, _, kind) {
			giftsOf(kind).newcomer.claim(player, 0);
			// The messages are built after the claim, so that they show the new state. The dots
			// can change with it.
			player.send(newcomerPage(player, kind), dots(player, kind));
		},
		// `which` is the id of a daily goal: 0 for the daily gift, 1 for `lux` and 2 for `year`.
		CG_QQ_TEQUAN_VIP_DAILY_GET(player, _, kind, which) {
			giftsOf(kind).daily.claim(player, which);
			player.send(dailyPage(player, kind), dots(player, kind));
		},
		// `id` is a position in `LEVELS`, so 2 means the gift for level 30.
		CG_QQ_TEQUAN_VIP_LVUP_GET(player, _, kind, id) {
			giftsOf(kind).levels.claim(player, id);
			player.send(levelPage(player, kind), dots(player, kind));
		},
	},
};
