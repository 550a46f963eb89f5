import { HeroLogBox, HeroLogTask } from "../../../assets/Script/net/NetData";
import { items, operations } from "../../../catalogue";
import { weekly } from "../../calendar";
import { counted } from "../../common/counters";
import { goalWords, itemGift, paidGift } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { limit } from "../../common/limits";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { reward, spend } from "../goods";
import { rewardList } from "../itemData";
import { entryOfFeed, eventTime, isOnShow, namedEntry, openEntry } from "../operations";
import { elitePage, eliteRules, featuredHeroes, featuredRecords } from "./eliteSummon";

const event = operations.heroEvent;
const GROUP = 3704;
const Pick = { choose: 1, claim: 2 };

const logGoals = goals("hero log", event.goals, { period: thisWeek });
const logBoxes = goals("hero log boxes", event.boxes, {
	period: thisWeek,
	progress: (player) => logGoals.claimed(player).length,
});

function logPage(player: Player) {
	const tasks = logGoals.list(player).map((goal) => {
		const { id, state, progress: nowCnt, need: maxCnt } = goal;
		return HeroLogTask.of({ id, state, nowCnt, maxCnt, item: rewardList(goal.reward), ...goalWords(goal) });
	});
	const boxes = logBoxes
		.list(player)
		.map((box) => HeroLogBox.of({ id: box.id, state: box.state, item: rewardList(box.reward) }));
	return message("GC_ABS_ACT_HERO_LOG_QUERY", tasks, boxes);
}

const claimIn = (list: typeof logGoals | typeof logBoxes) => (player: Player, entry: number, id: number) => {
	namedEntry(player, entry, "heroLog");
	list.claim(player, id);
	player.send(logPage(player));
};

const giftLimit = limit("hero gifts", thisWeek, "已达到购买上限");
const giftEntry = (player: Player) => openEntry(player, entryOfFeed("heroGifts"));

function giftPage(player: Player) {
	const gifts = [
		...event.gifts.map((gift) => itemGift(gift, giftLimit.used(player, gift.id))),
		paidGift(player, event.paidGift, thisWeek),
	];
	const { startTime, endTime } = eventTime(player);
	const { panel, id } = giftEntry(player);
	return message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, startTime, endTime, panel, id, 0, 0);
}

/** The place of the linked hero among the week's, from 1. */
const linkOf = roleState("hero link", () => ({ place: 0 }), { anew: weekly(1, 0) });
const isLinked = (player: Player) => linkOf.peek(player).place > 0;

const linkDays = goals(
	"hero link",
	Array.from({ length: event.linkDays }, (_, i) => ({ id: i + 1, need: i + 1, counter: "login" })),
	{
		period: thisWeek,
		isOpen: isLinked,
		reward(player) {
			if (!isLinked(player)) return [];
			const hero = featuredHeroes(player)[linkOf.peek(player).place - 1];
			const fragment = items.all.find((row) => row.kind === "fragment" && row.hero === hero);
			if (!fragment) throw new Error(`hero ${hero} has no fragment`);
			return [[fragment.id, event.linkFragments]];
		},
	},
);

function linkPage(player: Player) {
	const days = linkDays.list(player);
	return message(
		"GC_ABS_ACT_HERO_LOGIN_PICK_QUERY",
		days.map(({ state }) => state),
		linkOf.peek(player).place,
		featuredRecords(player),
		rewardList(days.flatMap((day) => day.reward)),
		[],
		counted(player, "login", thisWeek),
	);
}

export const heroEventFeature: Feature = {
	feeds: { eliteSummon: elitePage, heroLog: logPage, heroGifts: giftPage, heroLink: linkPage },
	giftBuys: {
		heroGifts(player, id) {
			const gift = event.gifts.find((row) => row.id === id);
			demand(gift, "商品不存在");
			giftLimit.take(player, gift.limit, id);
			spend(player, gift.price);
			reward(player, gift.give);
		},
	},
	panelDots: {
		3705: (player) => logGoals.canClaim(player) || logBoxes.canClaim(player),
		3708: (player) => !isLinked(player) || linkDays.canClaim(player),
	},
	offers: { [event.paidGift.offer]: { check: giftEntry, start: (player) => player.send(giftPage(player)) } },
	newDay(player) {
		if (!isOnShow(player, GROUP)) return;
		player.send(elitePage(player), logPage(player), giftPage(player), linkPage(player));
	},
	rules: {
		...eliteRules,
		CG_ABS_ACT_GET_HERO_LOG_TASK: claimIn(logGoals),
		CG_ABS_ACT_GET_HERO_LOG_BOX: claimIn(logBoxes),
		CG__ABS_ACT_HERO_LOGIN_PICK(player, deed, entry, place) {
			namedEntry(player, entry, "heroLink");
			if (deed === Pick.choose) {
				demand(!isLinked(player), "本周已经选择过英雄");
				demand(featuredHeroes(player)[place - 1], "这名英雄不在本期活动中");
				linkOf(player.role).place = place;
			} else {
				demand(deed === Pick.claim, "奖励不存在");
				demand(isLinked(player), "请先选择英雄");
				linkDays.claim(player, place);
			}
			player.send(linkPage(player));
		},
	},
};
