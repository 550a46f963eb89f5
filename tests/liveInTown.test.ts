import { expect, test, vi } from "vitest";
import { Owner } from "#engine";
import { ItemId } from "../assets/Script/configs/ItemId";
import { Script } from "../assets/Script/core/Script";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { ItemData } from "../assets/Script/net/NetData";
import { spend } from "../assets/Script/ui/bag/spend";
import { Countdown } from "../assets/Script/utils/Countdown";
import { ServerClock } from "../assets/Script/utils/ServerClock";
import { startGame } from "./game";

const tooMuch = { id: ItemId.diamonds, cnt: 1e9 };

test("if the player lacks something, its sources are shown, and a script can wait until that window has closed", async () => {
	const game = await startGame();
	const paid = vi.fn();
	spend(tooMuch, paid);
	await game.run();
	expect(PanelManager.isOpened("ToobtainWayPanel")).toBe(true);
	PanelManager.peek("ToobtainWayPanel")?.dismiss();

	const script = Script.run(new Owner(), async (script) => {
		spend(ItemData.of({ ...tooMuch, name: "钻石", icon: tooMuch.id, mainType: 1, rare: 4 }), paid);
		await script.until(() => PanelManager.isGone("ToobtainWayPanel"));
	});
	await game.run();
	expect([script.running, !!game.find("ways")]).toEqual([true, true]);
	PanelManager.peek("ToobtainWayPanel")?.close();
	await game.run();
	expect([script.running, paid.mock.calls]).toEqual([false, []]);
});

test("the client's server time and its countdowns follow the server's clock", async () => {
	const game = await startGame();
	const before = ServerClock.now;
	const countdowns = [Countdown.in(3 * 3600), Countdown.until(before + 3 * 3600)];
	await game.command("clock 2");
	for (const { left } of countdowns) expect(left / 3600).toBeCloseTo(1, 2);
	expect((ServerClock.now - before) / 3600).toBeCloseTo(2, 1);
});
