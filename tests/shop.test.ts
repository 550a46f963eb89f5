import { expect, test } from "vitest";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Hero } from "../assets/Script/role/Hero";
import { startGame } from "./game";
import { walk } from "./scenes/steps";

test("on a slow line, taps on the last free refresh never pay for one", async () => {
	const game = await startGame();
	await game.command("level 30");
	await game.open(2001);
	await walk(game, ["freeRefreshBtn", { until: "(1/2)" }, 600]);
	const diamonds = Hero.zuanshi;
	game.delayRequests(2000);
	await walk(game, ["freeRefreshBtn", "freeRefreshBtn", 4000]);
	expect([Hero.zuanshi, game.texts("chargeRefreshBtn")]).toEqual([diamonds, expect.arrayContaining(["0/10"])]);
});

test("a link to another shop turns the open one", async () => {
	const game = await startGame();
	await game.command("level 30");
	await game.open(2001);
	await game.open(2008);
	await walk(game, [{ until: "竞技商店" }]);
	expect([PanelManager.peek("ShopPanel")?.shopType, PanelManager.getPanelOpen(2001)]).toEqual([8, false]);
});
