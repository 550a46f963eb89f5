// The controls that are shown during a battle, and the tutorial's stories, with the real client and the real server.
import { expect, test } from "vitest";
import { Label, ProgressBar, plainText } from "#engine";
import { PlaybackData } from "../assets/Script/module/battle/PlaybackData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { CombatManager } from "../assets/Script/ui/battle/CombatManager";
import { bondIcon, bondsOf, skipDelay } from "../assets/Script/ui/battle/hud/HudRules";
import { StoryData } from "../assets/Script/ui/battle/StoryData";
import { type Line, stories } from "../assets/Script/ui/battle/stories";
import { isInTown, leave, start, until, watch } from "./battles";
import { fastForward } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

test.each([
	["30,3,5", 35, 3, 5000],
	["30,3,5", 35, 2, undefined],
	["30,3,5", 29, 9, undefined],
	["1,1,0", 1, 1, 0],
	["1,1", 9, 9, undefined],
	[undefined, 9, 9, undefined],
])("the skip rule %s at level %i in round %i", (rule, level, round, delay) => {
	expect(skipDelay(rule, level, round)).toBe(delay);
});

test.each([
	["", "wu"],
	["甲,攻击+2%,4|乙,生命+3%,2", "shishi"],
	["甲,攻击+2%,9", "wu"],
])("the bonds '%s' have the picture of the best one", (text, picture) => {
	expect(bondIcon(bondsOf(text))).toBe(`image/cn/embattlepanel/bz_icon_${picture}`);
});

test("the skip button appears after its delay; the next battle keeps the speed and resets everything else", async () => {
	const game = await start();
	await watch(game, "battle 13");
	await game.tap("jiasubtn");
	await fastForward(1500);
	expect([!!game.find("X2"), !!game.find("跳过")]).toEqual([true, false]);
	await until(() => PlaybackData.round === 3, 200);
	await fastForward(750);
	expect(game.find("skillProgress")?.getComponent(ProgressBar)?.progress).toBe(1);
	await game.tap("跳过");
	await until(() => isInTown(game));

	await watch(game, "battle 9");
	await fastForward(5000);
	expect(["X2", "charged", "跳过"].map((path) => !!game.find(path))).toEqual([true, false, false]);
	expect(plainText(game.texts("zd_frame_HuiHe")[0])).toBe("1/15");
	await watch(game, "replay");
	expect(game.find("跳过")).toBeDefined();
});

test("the boss's counter is the sum of the hits, also after a resume", async () => {
	const game = await start();
	const { frames } = await watch(game, "battle 20");
	const entries = frames.flatMap(({ skillList, bufferList }) => [
		...skillList.flatMap(({ hitList, extraList }) => [...hitList, ...extraList]),
		...bufferList.flatMap(({ pos, list }) => list.map(({ attrs }) => ({ pos, attrs }))),
	]);
	const harm = entries.flatMap(({ pos, attrs }) => attrs.filter(({ value }) => pos === 15 && value < 0));
	await until(() => PlaybackData.round === 2, 100);
	await leave(game);
	CombatManager.resumeBattle(20);
	await until(() => BattleData.shown?.stage === "playing");
	await until(() => BattleData.shown?.stage !== "playing", 400);
	expect(game.find("txtHurt")?.getComponent(Label)?.string).toBe(`${-harm.reduce((sum, { value }) => sum + value, 0)}`);
});

test("the tutorial shows all its stories in order, also after a reconnect, and ends in the town", async () => {
	const game = await start();
	await game.command("prologue");
	await walk(game, [{ until: "story" }, "story"]);
	await game.dropConnection();
	await walk(game, ["重新连接", { until: "story" }, { gone: "LoadingPanelNode" }]);
	const lines: Line[] = [];
	for (let step = 0; step < 400 && !isInTown(game); step++) {
		const { line } = StoryData;
		await fastForward(500);
		if (!line) continue;
		// The same line may still be there, because a tap right after a line has appeared is ignored.
		if (line !== lines.at(-1)) lines.push(line);
		await game.tap("story");
	}
	expect(lines).toEqual(Object.values(stories).flat());
	expect([isInTown(game), !!game.find("btn4"), game.find("skipBtn")]).toEqual([true, true, undefined]);
});

test.each([0, 8])("the tutorial can be skipped in the middle of a story, after %i lines", async (lines) => {
	const game = await start();
	await game.command("prologue");
	for (let line = 0; line < lines; line++) await walk(game, [{ until: "story" }, "story", 600]);
	await walk(game, [{ until: "story" }, "skipBtn", 100]);
	expect(game.find("story")).toBeUndefined();
	await until(() => isInTown(game));
});
