// Tests the screens of tasks, bounties and welfare: the real client against the real server.
import { beforeAll, beforeEach, describe, expect, test } from "vitest";
import { Label } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import type { ScreenName } from "../assets/Script/manager/Screens";
import { Hero } from "../assets/Script/role/Hero";
import { toIdleStage } from "../assets/Script/ui/guajiPanel/idle.scenes";
import { tasks } from "../catalogue";
import { HOUR } from "../server/calendar";
import { boardOf } from "../server/features/tasks/bountyBoard";
import { message } from "../server/message";
import { type GameDriver, startGame } from "./game";
import { closeReward, type Path, type Step } from "./scenes/Scene";
import { fastForward, panelsOverTown, SceneRun } from "./scenes/SceneRun";
import { describeStage, walk } from "./scenes/steps";

const veteran = async (...gm: string[]) =>
	(await SceneRun.prepare({ gm: ["level 80", "heroes 40", "diamonds 1000", ...gm], shows: [] })).game;

/** Screens that `PanelManager.getPanelOpen` doesn't find by the id of the link that opens them. */
const ENTRANCES: Record<number, ScreenName | undefined> = {
	1710: "BraveManTriedSelectPanel",
	1713: "BinglongPanel",
	1606: "GuildWarHallPre",
	3100: "RechargePanel",
};
const links = new Set([...tasks.counters, ...tasks.week, ...tasks.contests].map(({ panel }) => panel));

describe("a link from the task screen leads to", () => {
	let game: GameDriver;
	beforeAll(async () => {
		game = await veteran("guild 1", "clock 120");
	});

	beforeEach(async () => {
		PanelManager.open(1001);
		await fastForward(1000);
		for (const panel of panelsOverTown()) panel.dismiss();
		await fastForward(1000);
	});

	test.each([...links].filter(Boolean))("%i", async (panel) => {
		await walk(game, ["task", { until: "TaskPanel/前往" }]);
		PanelManager.open(panel);
		await fastForward(3000);
		const entrance = ENTRANCES[panel];
		const isThere = entrance ? PanelManager.isOpened(entrance) : PanelManager.getPanelOpen(panel);
		expect([isThere, SceneRun.faults], describeStage()).toEqual([true, []]);
	});
});

test.each<[string, Step[], Path]>([
	["of the day's tasks", ["task", { drag: "list", by: [0, 400] }], "TaskPanel/16级解锁"],
	["of the guild's tasks", [{ open: 1607 }], "GuildTaskPanel/18级解锁"],
	["of the calendar's events", ["task", "活动日历", "day3/公会战"], "ActivityDetailsPanel/70级解锁"],
	["of the days that pay double", [() => PanelManager.openWelfareDayPanel()], "WelfareDayPanel/16级解锁"],
	["of the sources in the game's advice", [{ open: 2403 }, "advice/#0/heading"], "advice/18级解锁"],
])("a button %s says when the locked screen opens", async (_, way, button) => {
	const { game } = await SceneRun.prepare({ gm: ["level 15", "guild"], shows: [] });
	await walk(game, [...way, { until: button, within: 3000 }]);
});

test("the calendar names all events of a day", async () => {
	const game = await veteran();
	await walk(game, ["task", "活动日历", { until: "day1/今天" }]);
	for (const { day, name } of tasks.week) {
		const contests = tasks.contests.filter(({ days }) => days.includes(day));
		expect(game.texts(`day${day}/events`)).toEqual([name, ...contests.map((contest) => contest.name)]);
	}
});

test("a bounty can be started, finished early and claimed, and the idle screen shows its state", async () => {
	const game = await veteran();
	await walk(game, [...toIdleStage, "guajiPanel/悬赏", "list/#0/派遣", "一键上阵", "出发", "加速", "是", 600]);
	expect(Hero.zuanshi).toBeLessThan(1000);
	await walk(game, ["RewordPanel/btnBack", { until: "guajiPanel/right/hongdian" }, "guajiPanel/悬赏"]);
	await walk(game, ["list/#0/领取", ...closeReward, "RewordPanel/btnBack", 600]);
	expect([game.texts("xuanshangBar"), game.find("guajiPanel/right/hongdian")]).toEqual([["4"], undefined]);
});

test("×2 marks the bounties that pay double, also if they are claimed the next morning", async () => {
	const game = await veteran("clock 5");
	await walk(game, [{ open: 1003 }, 1000]);
	const [player] = game.server.accounts.values();
	// How many hours each bounty still takes, by its number in the catalogue. The day on which rewards are doubled ends
	// in seven hours.
	const hours = { 7: 4, 8: 2, 9: 5, 11: 8, 13: 6 };
	player.act("they are under way", () => {
		const underWay = Object.entries(hours).map(([row, left]) => ({ id: 100 + +row, ends: player.now + left * HOUR }));
		boardOf(player.role).bounties = underWay.map((bounty) => ({ ...bounty, camps: [0], heroes: ["somebody"] }));
	});
	const due = tasks.bounties.filter(({ id }) => id in hours);
	function signed() {
		const signs = [...game.get("RewordPanel/list").walk()].filter((node) => node.name === "double" && node.active);
		const names = signs.map((sign) => sign.parent?.parent?.get("title", Label).string);
		return due.flatMap(({ id, name }) => (names.includes(name) ? id : []));
	}
	await walk(game, ["RewordPanel/btnBack", { open: 1003 }, 1000]);
	expect(signed()).toEqual([7, 8, 9]);
	await walk(game, [{ gm: "clock 6" }, 1000]);
	expect(signed()).toEqual([7, 9, 13]);
	await walk(game, ["RewordPanel/list/#3/领取", { until: "RewardCommonPanel" }]);
	PanelManager.close("RewardCommonPanel");
	expect(game.received.last("GC_BARTASK_FINISH_TASK")[1][0]).toMatchObject({ id: 102, cnt: 20 });
	expect(signed()).toEqual([7, 9, 13]);

	await walk(game, [{ gm: "clock 10" }, 1000, "claimAll", { until: "RewardCommonPanel" }]);
	const [diamonds] = game.received.last("GC_BARTASK_FINISH_ALL")[0];
	expect(diamonds).toMatchObject({ id: 102, cnt: 2 * (20 + 35 + 80) });
});

test("on a slow connection, a second tap on the free refresh doesn't pay for another one", async () => {
	const game = await veteran();
	await walk(game, [{ open: 1003 }, 1000, () => game.delayRequests(1000), "refresh", "refresh", 3000]);
	expect(game.requests("CG_BARTASK_REFRESH")).toHaveLength(1);
});

test("after midnight, yesterday's bounties disappear while the new ones are loading", async () => {
	const game = await veteran();
	await walk(game, [{ open: 1003 }, 1000, "RewordPanel/btnBack", 600, { gm: "clock 12" }, 1000]);
	game.delayRequests(1000);
	await walk(game, [{ open: 1003 }, 500]);
	expect(game.find("派遣")).toBeUndefined();
	await walk(game, [{ until: "RewordPanel/list/#0/派遣" }]);
});

test("a task that is done in a window updates the list below it, and a trial keeps the red dot in the town", async () => {
	const game = await veteran("clock 2");
	await walk(game, ["task", "list/#0/领取", ...closeReward, "list/#0/前往", "GuajiTimeRewardPanel/领取"]);
	await fastForward(5000);
	expect(game.texts("DailyTaskPre")).toContain("1/2");
	await walk(game, ["TaskPanel/btnBack", { until: "task/hongdian", within: 2000 }]);
});

test("open pages update when a new day begins", async () => {
	const game = await veteran();
	await walk(game, [
		"zjm_icon_FuLi",
		{ until: "tab1/hongdian" },
		"立即签到",
		...closeReward,
		{ gone: "tab1/hongdian" },
	]);
	await walk(game, [{ gm: "clock 24" }, { until: "立即签到", within: 3000 }, "WelfarePanel/btnBack"]);
	await walk(game, ["task", "list/#0/领取", ...closeReward, { until: "points/10", within: 3000 }]);
	await walk(game, [{ gm: "clock 24" }, { until: "points/0", within: 3000 }]);
	expect(SceneRun.faults).toEqual([]);
});

test("a bounty without heroes has not started, whatever time it has left", async () => {
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: {
			GC_BARTASK_QUERY(...page) {
				for (const bounty of page[10]) bounty.leftTime = Math.max(0, bounty.leftTime);
				return [message("GC_BARTASK_QUERY", ...page)];
			},
		},
	});
	await walk(game, [{ gm: "heroes 40" }, { open: 1003 }, "list/#0/派遣", "一键上阵", "出发"]);
	await walk(game, [{ until: "RewordPanel/加速" }]);
});
