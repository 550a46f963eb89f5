import { expect, test } from "vitest";
import { Input } from "#engine";
import { Queries } from "../assets/Script/core/Queries";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { DivinationData } from "../assets/Script/ui/divination/DivinationData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { PrizeSlotCom } from "../assets/Script/ui/prizeWheel/PrizeSlotCom";
import { message } from "../server/message";
import { type GameDriver, startGame } from "./game";
import { walk } from "./scenes/steps";

async function at(id: 1401 | 1403, ...commands: string[]) {
	const game = await startGame();
	await game.command("level 60", "diamonds 500", "item 120 40", "item 121 10", ...commands);
	PanelManager.close("RoleLvUpPanel");
	game.dropPopups();
	await game.open(id);
	await game.run(1200);
	return game;
}

/** Taps the button twice before the answer, and once just after it. */
async function tapThrice(game: GameDriver, name: string) {
	const button = game.get(name);
	Input.tap(button);
	Input.tap(button);
	await game.run(150);
	Input.tap(button.activeInHierarchy ? button : game.get("chargeBtn"));
	await game.run(500);
}

const showsGains = () => PanelManager.isOpened("RewardCommonPanel");

test("quick taps pay once; the wheel shows the server's hits, and one reward dialog follows", async () => {
	const game = await at(1401);
	await tapThrice(game, "freeBtn");
	expect(BagData.getAmount(102)).toBe(500);
	await tapThrice(game, "luckyManyBtn");
	await game.run(4000);
	const [, hits] = game.received.last("GC_ZHUANPAN_GET_REWARD");
	await walk(game, [{ until: "flying" }]);
	for (const { prize, multiple } of game.get("luckyNode").getComponentsInChildren(PrizeSlotCom)) {
		const count = hits.filter((id) => id === prize?.id).length;
		expect(multiple.node.active && multiple.string).toBe(count > 0 && `x${count}`);
	}
	expect([BagData.getAmount(120), showsGains()]).toEqual([25, false]);
	await walk(game, [{ until: "再来15次" }, 300, "再来15次", 600]);
	expect([BagData.getAmount(120), game.texts("luckyValue")]).toEqual([10, ["幸运值", "300/1000"]]);
	// The server decides what a draw costs. If the player can't pay, he sees where to get keys.
	await walk(game, ["再来15次", { until: "ToobtainWayPanel" }]);
	expect(game.requests("CG_ZHUANPAN_GET_REWARD")).toHaveLength(3);
});

test("on a slow connection, the late answer to the first query doesn't allow a second refresh", async () => {
	const game = await at(1401);
	await walk(game, ["closeBtn", 600]);
	game.delayRequests(1800);
	await walk(game, [{ open: 1401 }, 1500, "freeBtn", 1200, "freeBtn", 4000]);
	expect([game.requests("CG_ZHUANPAN_REFRESH").length, BagData.getAmount(102)]).toEqual([1, 500]);
});

test("if the server keeps the refresh free, it can be repeated, even if no ping is answered", async () => {
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: {
			GC_UNION_WAR_TIME: () => [],
			GC_ZHUANPAN_QUERY: (way, count, _untilFree, ...rest) => [message("GC_ZHUANPAN_QUERY", way, count, 0, ...rest)],
		},
	});
	await walk(game, [{ open: 1401 }, 1800, "freeBtn", 1500, "freeBtn"]);
	expect(game.requests("CG_ZHUANPAN_REFRESH")).toHaveLength(2);
});

test("closing the spinning wheel shows the rewards, and it works again afterwards; its kind can be changed and is kept", async () => {
	const game = await at(1401);
	await walk(game, ["luckyOnceBtn", "closeBtn", 600]);
	expect(showsGains()).toBe(true);
	PanelManager.close("RewardCommonPanel");
	await walk(game, [
		600,
		{ open: 1401 },
		"introduceTypeBtn",
		"closeBtn",
		{ open: 1401 },
		"skipToggle",
		"luckyManyBtn",
		300,
	]);
	expect([BagData.getAmount(120), BagData.getAmount(121), showsGains()]).toEqual([39, 0, true]);
});

test("a card can be dragged to another place and sold, and the third equal one brings its hero", async () => {
	const game = await at(1403, "cards");
	const hand = () => DivinationData.table.hand.map(({ heroInfo }) => heroInfo.id);
	const [rare, a, b, c, d, e] = hand();
	const owned = HeroListControl.getCountById(rare);
	await walk(game, [{ drag: "held1", to: "held3" }, 600]);
	expect(hand()).toEqual([a, b, rare, c, d, e, rare]);
	await walk(game, ["held2", "btnSell", "offer3", { until: "RewardCommonPanel" }]);
	expect([hand(), HeroListControl.getCountById(rare) - owned, BagData.getAmount(127)]).toEqual([[a, c, d, e], 1, 16]);
});

test("all wishes that are possible are saved, and a double tap opens their list once", async () => {
	const game = await at(1403, "heroes 40");
	const six = Array.from({ length: 6 }, (_, i) => `heroes/list/#${i}`);
	await walk(game, ["btnWishes", ...six, "确定", { until: "心愿已保存" }, { gone: "xinyiPre" }, 600]);
	for (const button of Array(2).fill(game.get("btnWishes"))) Input.tap(button);
	await game.run();
	expect(game.texts("xinyiPre")).toContain("5/5");
});

test("a late answer doesn't reopen the card table", async () => {
	const game = await at(1403);
	Input.tap(game.get("btnDeal"));
	PanelManager.close("ZhanbuPre");
	await game.run(600);
	expect([DivinationData.table.freeDeals, PanelManager.isOpened("ZhanbuPre")]).toEqual([2, false]);
});

test("a selected card stays selected after a refetch, and no card is selected after its sale", async () => {
	const game = await at(1403, "heroes 40", "cards");
	await walk(game, ["hand/held2", { until: "出售" }, Queries.refetchAll, 1500]);
	expect(game.requests("CG_ZHANBU_QUERY").length).toBeGreaterThan(1);
	expect(!!game.find("btnSell")).toBe(true);
	await walk(game, ["btnSell", 1500, Queries.refetchAll, 1500]);
	expect(!!game.find("btnSell")).toBe(false);
});
