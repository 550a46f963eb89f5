import { expect, test, vi } from "vitest";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { GOODS, ItemData } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { BagData } from "../assets/Script/ui/bag/BagData";
import { Stepper } from "../assets/Script/ui/kit/Stepper";
import { startGame } from "./game";
import { walk } from "./scenes/steps";

test("on a slow connection, taps on the last free refresh never pay for one", async () => {
	const game = await startGame();
	await game.command("level 30");
	await game.open(2001);
	await walk(game, ["freeRefreshBtn", { until: "(1/2)" }, 600]);
	const diamonds = Hero.zuanshi;
	game.delayRequests(2000);
	await walk(game, ["freeRefreshBtn", "freeRefreshBtn", 4000]);
	expect([Hero.zuanshi, game.texts("chargeRefreshBtn")]).toEqual([diamonds, expect.arrayContaining(["0/10"])]);
});

test("when the day's refreshes are used up, the message doesn't blame a lack of diamonds", async () => {
	const game = await startGame();
	await game.command("level 30", "diamonds 200");
	await game.open(2001);
	for (let refresh = 0; refresh < 12; refresh++) Msg.CG_SHOP_REFRESH(1);
	await walk(game, [{ until: "10/10" }, "chargeRefreshBtn", { until: "今日刷新次数已用完" }]);
	expect(Hero.zuanshi).toBe(0);
});

test("a link to another shop changes the open one", async () => {
	const game = await startGame();
	await game.command("level 30");
	await game.open(2001);
	await game.open(2008);
	await walk(game, [{ until: "竞技商店" }]);
	expect([PanelManager.peek("ShopPanel")?.shopType, PanelManager.getPanelOpen(2001)]).toEqual([8, false]);
});

test("最大 chooses what the player can pay for, and an invalid typed number is corrected before the purchase", async () => {
	const game = await startGame();
	await game.command("level 30", "item 101 1000");
	const ware = Object.assign(new GOODS(), { itemData: ItemData.of({ id: 203, cnt: 1 }), maxCanBuy: 99, shopType: 1 });
	const request = vi.fn();
	const price = ItemData.of({ id: 101, cnt: Math.ceil(BagData.getAmount(101) / 7.5) });
	PanelManager.show("ShopBuyEquitPanel", { ware: Object.assign(ware, { needItem: price, request }) });
	await walk(game, [600, "btnMost"]);
	await game.run();
	const stepper = game.get("ShopBuyEquitPanel/stepper").getComponent(Stepper);
	expect(stepper?.value).toBe(7);
	stepper?.box.type("80");
	await game.tap("btn3");
	expect([request.mock.calls, game.texts()]).toEqual([[], expect.arrayContaining(["请输入正确的数量"])]);
	await game.tap("btn3");
	expect(request.mock.calls).toEqual([[7]]);
});
