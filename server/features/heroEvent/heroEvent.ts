/*
 * Combines the hero log, the gifts, the weekly hero link and the elite summon's rules into one
 * feature. A request first proves that its entry belongs to the right tab, then changes the state,
 * and then sends the tab's page again, built from the new state. Goals, boxes, link days and the
 * paid gift count by the current week, and the link choice is reset weekly as well.
 */
import { LinkAction } from "../../../assets/Script/configs/EventDefine";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { HeroLogBox, HeroLogTask } from "../../../assets/Script/net/NetData";
import { items, operations } from "../../../catalogue";
import { weekly } from "../../calendar";
import { counted } from "../../common/counters";
import { boxView, giftsPage, itemGifts, paidGift, taskView } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { thisWeek } from "../../common/periods";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { roleState } from "../../world/state";
import { rewardList } from "../items/itemData";
import { entryOfFeed, isOnShow, namedEntry, openEntry } from "../town/operations";
import { choiceEnds, elitePage, eliteRules, featuredHeroes, featuredRecords } from "./eliteSummon";

const event = operations.heroEvent;

/**
 * Shared by goals and boxes, so that both follow the same week and are open only while the log's
 * panel is on show.
 */
const logTerms = { period: thisWeek, isOpen: (player: Player) => isOnShow(player, PanelId.heroLog) };
const logGoals = goals("hero log", event.goals, logTerms);
const logBoxes = goals("hero log boxes", event.boxes, {
	...logTerms,
	// Boxes count claimed goals, not merely completed ones: with goals 2 and 3 claimed, the
	// progress is 2.
	progress: (player) => logGoals.claimed(player).length,
});

function logPage(player: Player) {
	const tasks = logGoals.list(player).map((goal) => HeroLogTask.of(taskView(goal)));
	const boxes = logBoxes.list(player).map((box) => HeroLogBox.of(boxView(box)));
	return message("GC_ABS_ACT_HERO_LOG_QUERY", tasks, boxes);
}

/**
 * Makes the request handler for either list. The entry is checked before the claim, and the page
 * is built after it, so that it shows the claimed state.
 */
const claimIn = (list: typeof logGoals | typeof logBoxes) => (player: Player, entry: number, id: number) => {
	namedEntry(player, entry, "heroLog");
	list.claim(player, id);
	player.send(logPage(player));
};

const gifts = itemGifts("hero gifts", event.gifts);
const giftEntry = (player: Player) => openEntry(player, entryOfFeed("heroGifts"));
const giftPage = (player: Player) =>
	giftsPage(player, giftEntry(player), [...gifts.list(player), paidGift(player, event.paidGift, thisWeek)]);

/**
 * The hero that the player has chosen for this week, as a position among the featured ones, from 1. He gets fragments
 * of that hero for logging in. 0 without a choice.
 */
const linkOf = roleState("hero link", () => ({ place: 0 }), { reset: weekly(1, 0) });
/**
 * Places count from 1, so 0 is free to mean that no hero is chosen.
 */
const isLinked = (player: Player) => linkOf.peek(player).place > 0;

/**
 * Day n needs n logins within the week: the reward with id 2 can be claimed from the second login
 * day.
 */
const linkDays = goals(
	"hero link",
	Array.from({ length: event.linkDays }, (_, i) => ({ id: i + 1, need: i + 1, counter: "login" })),
	{
		period: thisWeek,
		isOpen: isLinked,
		reward(player) {
			// The page lists the days before a choice too. Place 0 would then look up index -1, so
			// the reward is empty instead.
			if (!isLinked(player)) return [];
			const hero = featuredHeroes(player)[linkOf.peek(player).place - 1];
			const fragment = items.all.find((row) => row.kind === "fragment" && row.hero === hero);
			// A gap in the catalogue isn't the player's mistake, so it raises an error and not a
			// refusal.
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
	calendar: [choiceEnds],
	feeds: { eliteSummon: elitePage, heroLog: logPage, heroGifts: giftPage, heroLink: linkPage },
	giftBuys: { heroGifts: gifts.buy },
	panelDots: {
		[PanelId.heroLog]: (player) => logGoals.canClaim(player) || logBoxes.canClaim(player),
		// Without a choice the dot stays lit, even if nothing can be claimed.
		[PanelId.heroLink]: (player) => !isLinked(player) || linkDays.canClaim(player),
	},
	offers: { [event.paidGift.offer]: { check: giftEntry, start: (player) => player.send(giftPage(player)) } },
	rules: {
		...eliteRules,
		CG_ABS_ACT_GET_HERO_LOG_TASK: claimIn(logGoals),
		CG_ABS_ACT_GET_HERO_LOG_BOX: claimIn(logBoxes),
		// `place` has two meanings: the position of a featured hero from 1 when choosing, and the
		// id of a login day when claiming.
		CG__ABS_ACT_HERO_LOGIN_PICK(player, action, entry, place) {
			namedEntry(player, entry, "heroLink");
			if (action === LinkAction.choose) {
				demand(!isLinked(player), "本周已经选择过英雄");
				// Place 4 reads index 3. Places outside the featured heroes, such as 0, find
				// nothing and are refused before the choice is stored.
				demand(featuredHeroes(player)[place - 1], "这名英雄不在本期活动中");
				linkOf(player.role).place = place;
			} else {
				demand(action === LinkAction.claim, "奖励不存在");
				demand(isLinked(player), "请先选择英雄");
				linkDays.claim(player, place);
			}
			player.send(linkPage(player));
		},
	},
};
