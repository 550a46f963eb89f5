// Pop-ups that the player hasn't requested wait until he has finished what he is doing.
import { expect, test } from "vitest";
import { EditBox, Input } from "#engine";
import { CombatType } from "../assets/Script/configs/CombatType";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { CombatFinishData, ItemData } from "../assets/Script/net/NetData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { AlertManege } from "../assets/Script/ui/Tips/AlertManege";
import { leave, start, until, watch } from "./battles";
import type { GameDriver } from "./game";
import type { Step } from "./scenes/Scene";
import { fastForward } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const RESULT = "BattleWinType7Panel";
const tellResult = () => PanelManager.openBattleEndPanel(CombatFinishData.of({ type: CombatType.copy, ret: 1 }));
const isTold = () => PanelManager.isInSight(RESULT);

const atWheel: Step[] = [{ gm: "item 120 30" }, { open: 1401 }, 1000, "luckyManyBtn", { until: "multiple" }];
const atSummon: Step[] = [{ gm: "item 118 10" }, { gm: "luck 5" }, { open: 1303 }, "btnCall1", 500];

test.each<[string, (game: GameDriver) => unknown, (game: GameDriver) => unknown]>([
	["a question", () => AlertManege.showAlert("?"), (game) => game.tap("否")],
	[
		"a reward",
		() => PanelManager.openRewardComPanel([ItemData.of({ id: 101, cnt: 1 })]),
		() => PanelManager.close("RewardCommonPanel"),
	],
	[
		"a summon",
		(game) => walk(game, atSummon),
		(game) => walk(game, [{ until: "HeroShowPanel" }, 900, "HeroShowPanel/back"]),
	],
	["the wheel", (game) => walk(game, atWheel), (game) => walk(game, [{ until: "RewardCommonPanel" }, "取消"])],
	["a line-up", () => PanelManager.openBuzhen(null, CombatType.tower, ""), () => PanelManager.close("CombatMainPanel")],
	["a slow tap", (game) => [game.delayRequests(4000), Input.tap(game.get("shop"))], (game) => game.run(4000)],
	["a drag", () => Input.down({ x: 640, y: 360 }), () => Input.up({ x: 640, y: 360 })],
	[
		"typing",
		async (game) => {
			await walk(game, [{ gm: "level 30" }, { open: PanelId.guild }, { until: "GuildListPanel" }]);
			game.type("GuildListPanel/input", "晴");
		},
		() => EditBox.blurAll(),
	],
	["another fight", (game) => watch(game, "battle 5 1"), leave],
	["a lost connection", (game) => game.dropConnection(), (game) => game.tap("重新连接")],
])("the result of a background fight waits for the end of %s", async (_, begin, end) => {
	const game = await start();
	await begin(game);
	game.dropPopups();
	tellResult();
	await game.run(2000);
	expect(PanelManager.isGone(RESULT)).toBe(true);
	await end(game);
	await until(isTold);
});

test("a pop-up that disappears before it can be read returns, and a result is dropped once the next fight of its mode starts", async () => {
	const game = await start();
	tellResult();
	for (const pushAside of [() => PanelManager.openBag(), () => PanelManager.close(RESULT)]) {
		await until(isTold);
		pushAside();
		await until(() => PanelManager.isGone(RESULT));
	}
	await until(isTold);
	await game.run();
	PanelManager.close(RESULT);
	await fastForward(3000);
	expect(isTold()).toBe(false);

	AlertManege.showAlert("?");
	tellResult();
	await game.tap("否", 100);
	await watch(game, "battle 7 1");
	skipBattle();
	await until(isTold);
	await game.run(3000);
	PanelManager.close(RESULT);
	await fastForward(3000);
	expect(isTold()).toBe(false);
});

test("a pop-up that is closed at once returns once more, but no third time", async () => {
	const game = await start();
	let showings = 0;
	PanelManager.queuePopup("guideSpeakPromptPanel");
	for (let time = 0; time < 12_000; time += 300) {
		await game.run(300);
		if (!PanelManager.isOpened("guideSpeakPromptPanel")) continue;
		showings++;
		await game.tapAt({ x: 640, y: 360 });
	}
	expect(showings).toBe(2);
});

test("two goals that are reached in one fight are both announced, after its result", async () => {
	const game = await start();
	for (const goal of ["召唤1次", "召唤2次"])
		PanelManager.queuePopup("TaskCompletionTipsPanel", { text: goal }, { topic: goal });
	tellResult();
	await until(() => game.find("TaskCompletionTipsPanel") ?? isTold());
	expect(isTold()).toBe(true);
	await game.run();
	PanelManager.close(RESULT);
	for (const goal of ["召唤1次", "召唤2次"]) await until(() => game.find(goal));
});

test("a result's countdown pauses while something covers it", async () => {
	const game = await start();
	const seconds = () => game.texts().find((text) => text.includes("秒后关闭"));
	tellResult();
	await until(seconds);
	AlertManege.showAlert("?");
	await game.run(100);
	const left = seconds();
	await game.run(3000);
	expect(seconds()).toBe(left);
	await game.tap("否", 1500);
	expect(seconds()).not.toBe(left);
});
