import { expect, test, vi } from "vitest";
import { timer } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { BannerNet } from "../assets/Script/net/NetData";
import { page } from "../assets/Script/sdk/host";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { BannerData } from "../assets/Script/ui/mainpanel/BannerData";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import { startGame } from "./game";
import { closeReward } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const THURSDAY_EVENING = MONDAY_NOON + (3 * 24 + 7) * 3600;
const [TICKET, DIAMONDS] = [538, 102];
const gm = (...commands: string[]) => commands.map((command) => ({ gm: command }));

test("a double tap summons once, and the result leads back to the event", async () => {
	const game = await startGame();
	await walk(game, [...gm("level 20", `item ${TICKET} 3`), { open: 5012 }, { until: "featured/RoleLh" }]);
	await walk(game, ["drawTen", 100, { until: "道具不足!" }]);
	game.delayRequests(1000);
	await walk(game, ["drawOne", 100, "drawOne", { gone: "NewHeroComingPanel" }, 4000]);
	await walk(game, [{ tap: [640, 80] }, { until: "次必得此英雄" }]);
	expect(BagData.getAmount(TICKET)).toBe(2);
});

test("after a week of prayers in the open window, the player gets the selected hero", async () => {
	const game = await startGame();
	await walk(game, [...gm("level 20"), { open: 5010 }, "祈福", ...closeReward]);
	for (let day = 2; day <= 7; day++) await walk(game, [...gm("clock 24"), "祈福", ...closeReward]);
	const before = HeroListControl.dataArr.length;
	await walk(game, ["list/#3", "领取英雄", { gone: "领取英雄" }]);
	expect([HeroListControl.dataArr.length - before, HeroListControl.dataArr.some(({ id }) => id === 404001)]).toEqual([
		1,
		true,
	]);
});

test("a link keeps the tab of the open window; a drag over the gifts buys nothing, a tap does", async () => {
	const game = await startGame();
	await walk(game, [...gm("level 20"), { open: 5013 }, { until: "限购(3/3)" }, { open: 5012 }]);
	await walk(game, [{ drag: "list/#0/box", by: [0, 120] }, 1500]);
	expect([BagData.getAmount(TICKET), PanelManager.peek("NewHeroComingPanel")?.shownTab]).toEqual([0, 5013]);
	await walk(game, [
		"list/#0/box",
		{ until: "限购(2/3)" },
		...closeReward,
		"btnClose",
		{ open: 5010 },
		{ until: "pray" },
	]);
	expect(BagData.getAmount(TICKET)).toBe(5);
});

test("the trial fight closes the window and ends in the town", async () => {
	const game = await startGame();
	await walk(game, [
		...gm("level 20"),
		{ open: 5012 },
		"试玩英雄",
		{ until: "BattleMap" },
		{ gone: "BattleMap" },
		1000,
	]);
	expect([PanelManager.isInSight("MainUIPanel"), PanelManager.isOpened("NewHeroComingPanel")]).toEqual([true, false]);
});

test("a claimed festival task moves to the end, and returns the next day while the window is open", async () => {
	const game = await startGame();
	await walk(game, [...gm("level 20"), { open: 5000 }, "举国欢庆", "每日击鼓", "list/#0/领取", ...closeReward]);
	await walk(game, [{ until: "list/#2/已领取" }, ...gm("clock 24"), { until: "list/#0/领取" }]);
	expect(game.find("list/#2/已领取")).toBeUndefined();
});

test("the demon lord can only be fought on his evenings, and his screen shows the rewards for the damage", async () => {
	const game = await startGame();
	await walk(game, ["btncymz", ...gm("level 60", "heroes 90"), "btnBattle", 1000]);
	expect(PanelManager.isGone("CombatMainPanel")).toBe(true);
	const untilThursdayEvening = 3 * 24 + 7;
	const boards = () => game.requests("CG_BILLBOARD_QUERY").length;
	const before = boards();
	await walk(game, [...gm(`clock ${untilThursdayEvening}`), { until: "~结束倒计时" }]);
	expect(boards(), "he wakes to new boards").toBeGreaterThan(before);
	await walk(game, ["btnBattle"]);
	await walk(game, [
		{ until: "CombatMainPanel" },
		"CombatMainPanel/btnBattle",
		{ until: "BattleMap" },
		5000,
		skipBattle,
	]);
	await walk(game, [{ until: "BattleWinType20Panel" }, { until: "MozhuPanel" }, 1000]);
	await walk(game, ["btnBossReward", "list/#0/领取", ...closeReward, { until: "list/#4/已领取" }]);
});

test.each([
	[5000, "guoqingPre"],
	[5010, "NewHeroComingPanel"],
	[3702, "BlindBoxPanel"],
] as const)(
	"the late answer to link %i doesn't open %s over the screen that the player has opened since",
	async (open, screen) => {
		const game = await startGame();
		await walk(game, gm("level 20"));
		game.delayRequests(2000);
		await walk(game, [{ open }, "btn2", 6000]);
		expect([PanelManager.isOpened(screen), PanelManager.isInSight("HeroListPanel")]).toEqual([false, true]);
	},
);

test("the late answer to a claim updates its own page, not the one that is open now", async () => {
	const game = await startGame();
	await walk(game, [...gm("level 20", "count 13 12"), { open: 7010 }, { until: "list/#0/领取" }]);
	game.delayRequests(2000);
	await walk(game, ["list/#0/领取", 1500, "累计消费", 1000]);
	expect(game.texts().filter((text) => text.includes("高级召唤10次"))).toEqual([]);
	await walk(game, [{ until: "本周已消耗0钻石" }]);
});

test("a purchase whose answer was lost can be retried, and is delivered once", async () => {
	const game = await startGame();
	await walk(game, [...gm("diamonds 0"), { open: 3100 }, { until: "300钻石" }]);
	const post = page.fetch as typeof fetch;
	vi.spyOn(console, "warn").mockImplementationOnce(() => {});
	page.fetch = (...call: Parameters<typeof fetch>) => post(...call).then(() => Promise.reject(new TypeError("lost")));
	await walk(game, ["300钻石", ...closeReward]);
	page.fetch = post;
	await game.retryDialog?.retry();
	expect([BagData.getAmount(DIAMONDS), game.retryDialog]).toEqual([600, undefined]);
	await walk(game, ["300钻石", 1000]);
	expect(BagData.getAmount(DIAMONDS)).toBe(930);
});

test.each([
	["before", 0, closeReward],
	["after", 6000, []],
])("a pack that is paid %s the return from the store fulfils the goal that led there", async (_, lasts, paid) => {
	const game = await startGame();
	await walk(game, [...gm("level 20"), { open: 7021 }, "单笔充值", "list/#0/前往", { until: "60钻石" }]);
	const post = page.fetch as typeof fetch;
	page.fetch = async (...call: Parameters<typeof fetch>) => {
		await new Promise((resolve) => timer.once(lasts, game, resolve));
		return post(...call);
	};
	await walk(game, ["60钻石", ...paid, "fanhuiBtn", { until: "list/#0/领取" }]);
	page.fetch = post;
});

test.each([
	[5010, true],
	[3601, false],
])(
	"leaving the new hero's event with rewards to claim gives the banner of %i a red dot: %s",
	async (panelID, isRed) => {
		const game = await startGame();
		await walk(game, [...gm("level 20"), { open: 5010 }, { until: "祈福" }]);
		BannerData.fill([BannerNet.of({ panelID })]);
		await walk(game, [300, "btnClose", { gone: "NewHeroComingPanel" }]);
		expect(BannerData.isRed).toBe(isRed);
	},
);

test("the demon lord can be fought on the server's evening, whatever the device's date is", async () => {
	const game = await startGame({
		server: { now: () => THURSDAY_EVENING },
	});
	await walk(game, ["btncymz", { gm: "level 60" }, { gm: "heroes 90" }, "btnBattle", { until: "CombatMainPanel" }]);
});
