/*
 * Shows and hands out the gifts of the hall and of members, and remembers on the role which were
 * taken. `giftsOf` builds the gifts anew for each request from the role and the present day, and
 * `stateOf` compares them with the stored record. `take` is the one place that writes this record
 * and gives the goods. After a claim, the gifts are built again for the page and the dots.
 */
import { Tencent_daily, Tencent_lvup_reward_msg } from "../../assets/Script/net/NetData";
import { GiftState, Privilege } from "../../assets/Script/ui/qq/PrivilegeDefine";
import type { Pairs } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { roleState } from "../world/state";
import { reward } from "./goods";
import { Item, rewardList } from "./itemData";
import { roleBase } from "./role";

const HERO_EXP = 111;
const SUMMON_SCROLL = 118;
const LEVELS = [10, 20, 30, 50, 80];
const MEMBER_LEVELS = [1, 2, 3, 4, 5, 6, 7, 8];

const newcomerGift: Pairs = [
	[Item.diamonds, 100],
	[Item.gold, 20_000],
	[SUMMON_SCROLL, 1],
];
/**
 * Member level 8 gives 5000 + 2000 * 8 = 21,000 gold and 5,000 of `HERO_EXP`.
 */
const dailyGift = (memberLevel: number): Pairs => [
	[Item.gold, 5000 + 2000 * memberLevel],
	[HERO_EXP, 1000 + 500 * memberLevel],
];
const extraGift: Pairs = [[Item.diamonds, 10]];
/**
 * Level 50 gives 100 diamonds and 25,000 of `HERO_EXP`.
 */
const levelGift = (level: number): Pairs => [
	[Item.diamonds, 2 * level],
	[HERO_EXP, 500 * level],
];

/** For each gift that was taken, when: a daily one names its day. */
const takenBy = roleState("privileges", () => ({}) as Record<string, string | undefined>);

/**
 * A gift as it stands for one player at the moment of a request.
 */
interface Gift {
	/**
	 * The record is stored under this key. If its format changed, gifts already taken would count
	 * as new.
	 */
	key: string;
	/**
	 * A gift without a period can be taken once. With one, it can be taken again as soon as the
	 * period has another name.
	 */
	period?: string;
	/**
	 * Includes the membership, so a member's gift is never earned without a blue diamond.
	 */
	isEarned: boolean;
	goods: Pairs;
}

/** The hall's gifts are for everybody; the members' go by the role's blue diamond. */
function giftsOf({ role, now }: Player, kind: number) {
	demand(kind === Privilege.hall || kind === Privilege.member);
	const { blue } = roleBase(role);
	const isMember = kind === Privilege.member;
	const belongs = !isMember || blue.lv > 0;
	// `now` is in seconds and `Date` takes milliseconds. The day changes at midnight in the
	// server's time zone.
	const today = new Date(now * 1000).toDateString();
	const gift = (name: string, goods: Pairs, isEarned: boolean, period?: string): Gift => ({
		key: `${kind} ${name}`,
		goods,
		isEarned: belongs && isEarned,
		period,
	});
	// Built for either kind, but added to the daily list only for members.
	const extras = [gift("lux", extraGift, blue.lux > 0, today), gift("year", extraGift, blue.year > 0, today)];
	return {
		newcomer: gift("newcomer", newcomerGift, true),
		daily: [gift("daily", dailyGift(isMember ? blue.lv : 0), true, today), ...(isMember ? extras : [])],
		levels: LEVELS.map((level) => gift(`level ${level}`, levelGift(level), role.level >= level)),
	};
}

function stateOf({ role }: Player, { key, period = "once", isEarned }: Gift) {
	// This comes before the check of `isEarned`, so a gift that was taken stays taken even if the
	// membership ends. A daily gift holds the date on which it was taken, which no longer matches
	// the next day.
	if (takenBy(role)[key] === period) return GiftState.taken;
	return isEarned ? GiftState.ready : GiftState.notYet;
}

/**
 * `gift` is undefined if the client sends a position outside the list, and that is refused like a
 * gift that isn't ready.
 */
function take(player: Player, gift: Gift | undefined) {
	demand(gift && stateOf(player, gift) === GiftState.ready, "现在不能领取");
	// Recorded before the goods are given, so the gift already counts as taken while `reward`
	// runs.
	takenBy(player.role)[gift.key] = gift.period ?? "once";
	reward(player, gift.goods);
}

function dots(player: Player, kind: number) {
	const { newcomer, daily, levels } = giftsOf(player, kind);
	// The dot is 1 if at least one gift of the list can be taken now, otherwise 0.
	const dot = (gifts: Gift[]) => Number(gifts.some((gift) => stateOf(player, gift) === GiftState.ready));
	return message("GC_QQ_TEQUAN_CHECK_DOT", kind, dot([newcomer]), dot(daily), dot(levels));
}

function newcomerPage(player: Player, kind: number) {
	const { newcomer } = giftsOf(player, kind);
	const text = "每个角色可领取一次";
	return message("GC_QQ_TEQUAN_VIP_XINSHOU_QUERY", rewardList(newcomer.goods), text, stateOf(player, newcomer));
}

function dailyPage(player: Player, kind: number) {
	const { daily } = giftsOf(player, kind);
	// The hall has no extras, so both are undefined there and are sent as empty rewards.
	const [, lux, year] = daily;
	return message(
		"GC_QQ_TEQUAN_VIP_DAILY_QUERY",
		(kind === Privilege.member ? MEMBER_LEVELS : [0]).map((vipLv) =>
			Tencent_daily.of({ vipLv, reward: rewardList(dailyGift(vipLv)) }),
		),
		rewardList(lux?.goods ?? []),
		rewardList(year?.goods ?? []),
		daily.map((gift) => stateOf(player, gift)),
	);
}

/**
 * The id of a row is its position in `LEVELS`, and a claim sends the same number back.
 */
const levelPage = (player: Player, kind: number) =>
	message(
		"GC_QQ_TEQUAN_VIP_LVUP_QUERY",
		giftsOf(player, kind).levels.map((gift, id) =>
			Tencent_lvup_reward_msg.of({ id, lv: LEVELS[id], reward: rewardList(gift.goods), isGet: stateOf(player, gift) }),
		),
	);

/** The gifts of the QQ game hall. Each request names the platform, then whose gifts it means, then which. */
export const privilegesFeature: Feature = {
	rules: {
		CG_QQ_TEQUAN_CHECK_DOT: (player, _, kind) => player.send(dots(player, kind)),
		CG_QQ_TEQUAN_VIP_XINSHOU_QUERY: (player, _, kind) => player.send(newcomerPage(player, kind)),
		CG_QQ_TEQUAN_VIP_DAILY_QUERY: (player, _, kind) => player.send(dailyPage(player, kind)),
		CG_QQ_TEQUAN_VIP_LVUP_QUERY: (player, _, kind) => player.send(levelPage(player, kind)),
		CG_QQ_TEQUAN_VIP_XINSHOU_GET(player, _, kind) {
			take(player, giftsOf(player, kind).newcomer);
			// `giftsOf` runs again inside both calls, so they see what `take` has just recorded.
			player.send(newcomerPage(player, kind), dots(player, kind));
		},
		// `which` is a position in the daily list: 0 for the daily gift, then 1 for `lux` and 2
		// for `year`, which only members have.
		CG_QQ_TEQUAN_VIP_DAILY_GET(player, _, kind, which) {
			take(player, giftsOf(player, kind).daily[which]);
			player.send(dailyPage(player, kind), dots(player, kind));
		},
		CG_QQ_TEQUAN_VIP_LVUP_GET(player, _, kind, id) {
			take(player, giftsOf(player, kind).levels[id]);
			player.send(levelPage(player, kind), dots(player, kind));
		},
	},
};
