import { expect, onTestFinished, test, vi } from "vitest";
import { headless } from "#engine/headless";
import { Queries } from "../../assets/Script/core/Queries";
import { RequestTracker } from "../../assets/Script/core/RequestTracker";
import { TouchHistory } from "../../assets/Script/core/TouchHistory";
import { AlertManege } from "../../assets/Script/ui/Tips/AlertManege";
import { toast } from "../../server/message";
import { until } from "../battles";
import type { Play } from "../game";
import { locate } from "./locate";
import { SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed } from "./table";
import { tapAllTwice } from "./taps";

const SLOW = 1000;

async function at(name: string, play?: Play) {
	const run = await SceneRun.prepare({ ...sceneNamed(name), ...play });
	await run.walk();
	await run.arrive();
	return run.game;
}

test.each(["shop/gold"])("%s: on a slow connection, two taps on a button have the effect of one", async (name) => {
	expect(await tapAllTwice(name)).toEqual([]);
});

test("a chat message is sent once, whether by the button or by the return key", async () => {
	const game = await at("chat/world");
	game.delayRequests(SLOW);
	const before = game.requests("CG_CHAT").length;
	await walk(game, [{ type: "你好", into: "edit", submit: true }, 100, "sendBtn", 100, "sendBtn", 2500]);
	expect(game.requests("CG_CHAT").length - before).toBe(1);
});

test.each([
	["dressed with one key", "gear/undressed", "btnChuanDai", "一键脱装"],
	["locked", "hero/training", "imgSuo", "英雄锁定成功"],
	["collected", "warReport/list", "list/#0/collect", "已收藏"],
])("what has been %s stays so at a second tap 0.4 s later", async (_, scene, button, shown) => {
	const game = await at(scene);
	const [node] = locate(button);
	for (const _ of [1, 2]) {
		headless.touch(node);
		await game.run(400);
	}
	await game.run(300);
	expect(game.texts()).toContain(shown);
	expect(game.texts()).not.toContain("英雄解锁成功");
});

test("a second tap pays nothing while the answer is pending and others chat", async () => {
	const game = await at("shop/refreshed");
	const paid = () => game.requests("CG_SHOP_REFRESH").length;
	game.clearTraffic();
	game.delayRequests(2000);
	await walk(game, [{ gm: "say 1 5" }, 600, "chargeRefreshBtn", 1500]);
	expect(game.received.all("GC_CHAT")).toHaveLength(5);
	await walk(game, ["chargeRefreshBtn", 1500]);
	expect(paid()).toBe(1);
	await game.tap("chargeRefreshBtn");
	expect(paid()).toBe(2);
});

test.each([
	["with a daily limit", [], "chargeRefreshBtn"],
	["without a limit", ["寻宝商店", 600, "freeRefreshBtn"], "infiniteRefreshBtn"],
])(
	"in a shop %s, quick taps only pay for other goods once the player has seen the last ones",
	async (_, way, button) => {
		const game = await at("shop/refreshed");
		await walk(game, [{ gm: "item 108 1000" }, ...way, 1500]);
		game.clearTraffic();
		game.delayRequests(300);
		const node = game.get(button);
		for (let tap = 0; tap < 8; tap++) {
			headless.touch(node);
			await game.run(400);
		}
		expect(game.requests("CG_SHOP_REFRESH")).toHaveLength(2);
	},
);

test.each([
	["recharge/packs", "packs/#2"],
	["cabinet/resonance", "slots/#0"],
])("a row that shows the same after a refetch doesn't count as new: %s", async (scene, row) => {
	const game = await at(scene);
	const changed = vi.spyOn(TouchHistory, "contentChanged");
	onTestFinished(() => changed.mockRestore());
	Queries.refetchAll();
	await game.run(1000);
	expect(changed.mock.calls.flat()).not.toContain(locate(row)[0]);
});

test("a refused action can be repeated at once, however slow the connection was before", async () => {
	const game = await at("summon/normal", { replaceMessages: { GC_DRAWCARD_OP: () => [toast("金币不足")] } });
	const draws = () => game.requests("CG_DRAWCARD_OP").length;
	const { receive } = game.server;
	game.delayRequests(2000);
	await walk(game, ["btnCall1", 4500]);
	// Requests must not overtake delayed ones.
	await until(() => RequestTracker.pending.length === 0);
	game.server.receive = receive;
	for (const _ of [1, 2]) await walk(game, ["btnCall1", 900]);
	expect(draws()).toBe(3);
});

test("a tapped button shows a ring while it waits, unless the wait is short", async () => {
	const game = await at("hero/training");
	game.delayRequests(SLOW);
	headless.touch(game.get("btnUpLv"));
	const seen = [];
	for (const time of [250, 150, 800]) {
		await game.run(time);
		seen.push(!!game.find("tap spinner"));
	}
	expect(seen).toEqual([false, true, false]);
});

test("the ring does not follow the player to another screen", async () => {
	const game = await at("summon/normal");
	game.delayRequests(3000);
	const opacities = [];
	for (const step of ["btnCall1", "btnBack", { open: 1301 }]) {
		await walk(game, [step, 700]);
		opacities.push(game.get("tap spinner").opacity);
	}
	expect(opacities).toEqual([225, 0, 225]);
});

test("a window that covers the tapped button shows the ring only if the answer takes even longer", async () => {
	const game = await at("summon/normal");
	game.delayRequests(3000);
	await walk(game, ["btnCall1", 700, () => AlertManege.showAlert("?")]);
	const opacities = [];
	for (const time of [150, 600]) {
		await game.run(time);
		opacities.push(game.get("tap spinner").opacity);
	}
	expect(opacities).toEqual([0, 225]);
});
