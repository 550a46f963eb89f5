import { expect, test } from "vitest";
import { ItemId } from "../assets/Script/configs/ItemId";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { toIdleStage } from "../assets/Script/ui/guajiPanel/idle.scenes";
import { message } from "../server/message";
import { startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";
import { sendOnlyAnswers } from "./sendOnlyAnswers";

const gold = () => BagData.getAmount(ItemId.gold);

async function playing(...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	return game;
}

test("claiming idle rewards in the town pays the displayed amount once; a refused claim leaves the window open", async () => {
	const game = await playing("idle 720");
	const before = gold();
	await walk(game, [{ open: 1012 }, { until: "btnClaim" }, 600]);
	const [, , [offered]] = game.received.last("GC_BATTLE_HANG_QUERY");
	await game.tap("btnClaim", 16);
	await game.tap("btnClaim", 2500);
	expect([gold() - before, game.requests("CG_BATTLE_HANG_GET").length]).toEqual([offered.cnt, 1]);
	expect([PanelManager.isOpened("GuajiTimeRewardPanel"), PanelManager.getPanelOpen(1001)]).toEqual([false, true]);

	await walk(game, [() => Msg.CG_BATTLE_HANG_QUERY(), "btnClaim", { until: "需要累积一定收益才能领取哦!" }]);
	expect([PanelManager.isOpened("GuajiTimeRewardPanel"), game.find("flying")]).toEqual([true, undefined]);
});

test.each([
	["town", [{ open: 1012 }]],
	["field", [...toIdleStage, "guajiTimebtn"]],
] satisfies [string, Step[]][])(
	"a claim in the %s closes its window, even if the server only answers queries, and late",
	async (_, way) => {
		const game = await playing("idle 720");
		sendOnlyAnswers(game);
		await walk(game, [...way, { until: "btnClaim" }, 600]);
		game.delayRequests(1500);
		await walk(game, ["btnClaim", { until: "flying", within: 8000 }, { gone: "GuajiTimeRewardPanel" }, 3000]);
		expect(PanelManager.isOpened("GuajiTimeRewardPanel")).toBe(false);
	},
);

test("on a slow connection, many taps pay for one sweep, and its new offer doesn't reopen the closed window", async () => {
	const game = await playing("level 30", "wallet");
	await walk(game, [{ open: 1011 }, { until: "btnSweep" }, 600]);
	game.delayRequests(2000);
	await walk(game, ["btnSweep", 600, "btnSweep", 100, "closeBtn", { until: "GuajiSaodangRewardPanel" }, 3000]);
	expect(game.requests("CG_BATTLE_MOPUP_FIGHT")).toHaveLength(1);
	expect(PanelManager.isOpened("GuajiSaodangPanel")).toBe(false);
});

test("all rewards of a sweep on a double day are visible without scrolling", async () => {
	const game = await playing("level 200", "stage 300", "vip 12", "wallet", "clock 120");
	const sweeps: Step[] = ["btnSweep", { until: "GuajiSaodangRewardPanel" }, 600];
	await walk(game, [{ open: 1011 }, { until: "btnSweep" }, ...sweeps, "确定", 1200]);
	expect([game.texts("preview").length, game.find("preview/scrollbar")]).toEqual([10, undefined]);
	await walk(game, sweeps);
	expect([game.texts("items").length, game.find("items/scrollbar")]).toEqual([8, undefined]);
});

test("a sweep can't be repeated until a new offer has arrived, or the window has been opened again", async () => {
	let isSilent = false;
	const game = await startGame({
		replaceMessages: {
			GC_BATTLE_MOPUP_QUERY: (...offer) => (isSilent ? [] : [message("GC_BATTLE_MOPUP_QUERY", ...offer)]),
		},
	});
	const sweeps = () => game.requests("CG_BATTLE_MOPUP_FIGHT").length;
	await walk(game, [{ gm: "level 30" }, { gm: "wallet" }, { open: 1011 }, { until: "btnSweep" }, 600]);
	isSilent = true;
	await walk(game, ["btnSweep", { until: "GuajiSaodangRewardPanel" }, 600]);
	PanelManager.close("GuajiSaodangRewardPanel");
	await walk(game, [600, "btnSweep", 600]);
	expect(sweeps()).toBe(1);
	isSilent = false;
	await walk(game, ["GuajiSaodangPanel/closeBtn", 600, { open: 1011 }, "btnSweep", 600]);
	expect(sweeps()).toBe(2);
});

test("claimed goals disappear from the list, and a stage that nobody has won has no reports", async () => {
	const game = await playing("stage 7");
	const claims = ["list/#0/领取", 2000, () => PanelManager.close("RewardCommonPanel"), { gone: "RewardCommonPanel" }];
	await walk(game, [{ open: 1009 }, ...claims, ...claims, { until: "list/#0/通关第9关" }]);
	expect(game.requests("CG_BATTLE_TONGGUAN_REWARD_GET")).toEqual([[1], [2]]);
	await walk(game, [() => Msg.CG_BATTLE_SHARK_QUERY(9999), { until: "当前关卡未产生战报数据" }]);
	expect(PanelManager.isOpened("GuajizhanbaoPanel")).toBe(false);
});

test("a drag over an island opens nothing, a slightly moving tap does, and closing the map during the walk leaves no figure", async () => {
	const game = await playing("stage 12");
	await walk(game, [
		() => PanelManager.openWordMap(true),
		{ until: "Role" },
		() => PanelManager.close("WorldMapPanel"),
	]);
	await walk(game, [() => PanelManager.openWordMap(), { until: "node2/fight" }, 2000]);
	expect([game.find("Role"), game.find("WorldMapPanel/btn")]).toEqual([undefined, undefined]);
	await walk(game, [{ drag: "node2/nameBg", by: [-120, 40] }, 1000]);
	expect(PanelManager.isOpened("WorldTgMapPanel")).toBe(false);
	await walk(game, [{ drag: "node2/nameBg", by: [2, 0] }, { until: "WorldTgMapPanel/未通关" }]);
});

test("a report's replay and the world map both lead back to the idle screen", async () => {
	const game = await playing("level 20", "stage 5");
	const isBack = [{ until: "timeBox" }, 1500];
	await walk(game, [...toIdleStage, "zhanbao", "btnReplay", { until: "BattleMap" }, { gone: "BattleMap" }, ...isBack]);
	expect(PanelManager.isOpened("GuajizhanbaoPanel")).toBe(false);
	for (const way of [["img_biaotidi"], ["node1/nameBg", "前往"]]) {
		await walk(game, ["minmapbg", { gone: "guajiMapPanel" }, ...way, ...isBack]);
		expect([PanelManager.isOpened("WorldMapPanel"), !!game.find("btn4")]).toEqual([false, true]);
	}
});
