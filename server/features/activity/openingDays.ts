/*
 * Runs the events of a role's first days: goals of the descent, rewards for logins, and newcomer
 * tasks whose points open boxes. Each event is a set of goals that is limited to the days of its
 * panel's entry. The claims share one path, which checks the panel, claims and sends the page
 * again. Two commands move the clock or the role's creation time, so that these events can be
 * tried at a chosen moment.
 */
import { ActivityType } from "../../../assets/Script/configs/ActivityType";
import { KingWorldNet, MengxinReach, MengxinTask, openServerGift } from "../../../assets/Script/net/NetData";
import { operations } from "../../../catalogue";
import { DAY } from "../../calendar";
import { counted } from "../../common/counters";
import { goalWords } from "../../common/eventViews";
import { goals } from "../../common/goals";
import { firstDays } from "../../common/periods";
import type { Feature } from "../../Feature";
import { type Frame, message } from "../../message";
import type { Player } from "../../Player";
import { within } from "../../Refusal";
import { summed } from "../../summed";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { rewardList } from "../items/itemData";
import { entryOfPanel, eventTime, openPanel, resendEntries } from "../town/operations";

const { ZHANSHEN, QITIANDENGLU, MENGXIN } = ActivityType;
const { descent } = operations;
const MAX_DAYS = 60;

/**
 * A panel without an entry gives a span of 0 days, so the module still loads.
 */
const spanOf = (panel: number) => ({ period: firstDays(entryOfPanel(panel)?.days ?? 0) });

const seals = goals("descent", descent.goals, spanOf(ZHANSHEN));
/**
 * Progress is the login counter and not the age of the role: the reward of day 3 needs a count of
 * 3.
 */
const loginDays = goals(
	"seven days",
	operations.sevenDays.map(({ day, reward }) => ({ id: day, need: day, counter: "login", reward })),
	spanOf(QITIANDENGLU),
);
const chores = goals("newcomer tasks", operations.newcomer, spanOf(MENGXIN));
/**
 * The boxes have no counter of their own. Their progress is the points of the tasks, so both must
 * have the same span.
 */
const boxes = goals("newcomer boxes", operations.newcomerPoints, { ...spanOf(MENGXIN), progress: chores.points });

/**
 * Also refuses a closed panel, so a page that shows its time left needs no other check.
 */
const timeLeft = (player: Player, panel: number) => eventTime(player, openPanel(player, panel).days).leftTime;

function descentPage(player: Player) {
	const list = seals.list(player);
	const rows = list.map((goal) => {
		const { id, state, progress: nowCnt, need: maxCnt } = goal;
		return KingWorldNet.of({ id, state, nowCnt, maxCnt, sort: id, item: rewardList(goal.reward), ...goalWords(goal) });
	});
	// The sum over all goals, whether they are claimed or not.
	const all = rewardList(summed(list.flatMap(({ reward }) => reward)));
	const hero = heroSimple(sampleHero(descent.hero));
	return message(
		"GC_PRESENT_KING_WORLD_QUERY",
		timeLeft(player, ZHANSHEN),
		rows,
		counted(player, "seal"),
		all,
		hero,
		0,
	);
}

function loginPage(player: Player) {
	// This page shows no time left, so it has to check the panel itself.
	openPanel(player, QITIANDENGLU);
	const days = loginDays.list(player);
	return message(
		"GC_PRESENT_OPEN_SERVER_QUERY",
		days.map(({ id, state, reward }) => openServerGift.of({ day: id, state, item: rewardList(reward) })),
	);
}

function choresPage(player: Player) {
	const tasks = chores.list(player).map((goal) => {
		const { id, state, progress: nowCnt, need: needCnt } = goal;
		// The part after || is the value for {1}: a task with 10 points gives 积分+{1}||10.
		const name = `积分+{1}||${goal.points}`;
		return MengxinTask.of({ id, name, state, nowCnt, needCnt, item: rewardList(goal.reward), ...goalWords(goal) });
	});
	const steps = boxes
		.list(player)
		.map(({ id, state, need, reward }) => MengxinReach.of({ id, state, jifen: need, item: rewardList(reward) }));
	return message("GC_OA_MENGXIN_QUERY", [], tasks, steps, 0, chores.points(player), timeLeft(player, MENGXIN));
}

interface Claimable {
	claim(player: Player, id: number): unknown;
}

/**
 * The page is passed as a function because it must be built after the claim, or it would show the
 * old state.
 */
function claim(player: Player, panel: number, list: Claimable, id: number, page: (player: Player) => Frame) {
	openPanel(player, panel);
	list.claim(player, id);
	player.send(page(player));
}

/** Moves the clock by one day at a time, so that each day counts as a login. */
function passDays(player: Player, days: number) {
	player.world.moveClock(DAY);
	// The rest waits until this day is committed and then runs as an action of its own. For 3
	// days, the calls get 3, 2 and 1, and the last one plans no more.
	if (days > 1) player.world.afterCommit(() => player.act("days", () => passDays(player, days - 1)));
}

/** Events that only run in a role's first days. */
export const openingDaysFeature: Feature = {
	panelDots: {
		[ZHANSHEN]: seals.canClaim,
		[QITIANDENGLU]: loginDays.canClaim,
		[MENGXIN]: (player) => chores.canClaim(player) || boxes.canClaim(player),
	},
	rules: {
		CG_PRESENT_KING_WORLD_QUERY: (player) => player.send(descentPage(player)),
		CG_PRESENT_KING_WORLD_GET: (player, id) => claim(player, ZHANSHEN, seals, id, descentPage),
		CG_PRESENT_OPEN_SERVER_QUERY: (player) => player.send(loginPage(player)),
		CG_PRESENT_OPEN_SERVER_GIFT_GET: (player, day) => claim(player, QITIANDENGLU, loginDays, day, loginPage),
		CG_OA_MENGXIN_QUERY: (player) => player.send(choresPage(player)),
		CG_GET_MENGXIN_TASK: (player, _page, id) => claim(player, MENGXIN, chores, id, choresPage),
		CG_GET_MENGXIN_REACH: (player, _page, id) => claim(player, MENGXIN, boxes, id, choresPage),
	},
	commands: {
		days: ["COUNT", (player, days) => passDays(player, within(days, 1, MAX_DAYS))],
		newcomer: [
			"SECONDS",
			(player, seconds) => {
				const length = (entryOfPanel(ZHANSHEN)?.days ?? 0) * DAY;
				// Sets the creation time so that the given seconds are left of the descent. If it
				// lasts 604800 seconds, 60 puts the creation 604740 seconds before now.
				player.role.createTime = Math.floor(player.now) + within(seconds, 0, length) - length;
				// The entries depend on the role's age, so the client needs them again.
				resendEntries(player);
			},
		],
	},
};
