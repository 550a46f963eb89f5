// All around the showing of a battle: the real client against the real server.

import { afterEach, expect, test, vi } from "vitest";
import { Assets, Timer, timer } from "#engine";
import { PendingRequest } from "../assets/Script/core/RequestTracker";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { DIGITS } from "../assets/Script/module/battle/DamageNumber";
import { stateAfter } from "../assets/Script/module/battle/FrameRules";
import { PlaybackData } from "../assets/Script/module/battle/PlaybackData";
import { Msg } from "../assets/Script/net/Msg";
import { decodeMessage } from "../assets/Script/net/wire/protocol";
import { GameUnitManager } from "../assets/Script/role/GameUnitManager";
import { Hero } from "../assets/Script/role/Hero";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import type { CombatData } from "../assets/Script/ui/battle/CombatData";
import { CombatManager } from "../assets/Script/ui/battle/CombatManager";
import { isMarked } from "../assets/Script/ui/battle/modes";
import { BattleEndData } from "../assets/Script/ui/battleEnd/BattleEndData";
import { TownData } from "../assets/Script/ui/mainpanel/TownData";
import type { Frame } from "../server/message";
import { isInTown, leave, start, until, watch } from "./battles";
import type { GameDriver } from "./game";
import type { Step } from "./scenes/Scene";
import { fastForward } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

afterEach(() => {
	vi.restoreAllMocks();
	Timer.forcedFps = undefined;
});

const lifeOnField = () => new Map(GameUnitManager.fighters.map(({ id, hp }) => [id, hp]));
const lifeAfter = ({ heros, frames }: CombatData, count: number) =>
	new Map([...stateAfter(heros, frames.slice(0, count))].map(([pos, { hp }]) => [pos, hp]));
const asked = (game: GameDriver) => game.requests("CG_COMBAT_CLIENT_FINISH").flat();

test("a battle reports its progress, asks once for its result, and without a panel ends in the town", async () => {
	const game = await start();
	const { frames } = await watch(game, "battle 13");
	expect([game.find("MainUIPanel"), isMarked("gongHuiBattle")]).toEqual([undefined, true]);
	await until(() => isInTown(game), 400);
	const reported = new Set(game.requests("CG_COMBAT_CLIENT_PASS_TIME").map(([, time]) => time));
	expect([...reported]).toEqual([0, ...frames.map((_, at) => 5 * at + 5)]);
	expect([asked(game), isMarked("gongHuiBattle")]).toEqual([[13], false]);
});

test.each([
	["runs in on a fast device", 7, 60, 1492],
	["stands still on a slow one", 7, 50, 0],
	["jumps in", 13, 60, 0],
])("the team %s", async (_, mode, fps, center) => {
	const game = await start();
	Timer.forcedFps = fps;
	PanelManager.setIfLoaded("BattleMap", { isMapMove: false });
	await watch(game, `battle ${mode}`);
	const astray = GameUnitManager.fighters.filter(({ x, y, home, opacity }) => x !== home.x || y !== home.y || !opacity);
	expect([BattleData.BattleCenterPosX, PanelManager.peek("BattleMap")?.com.camera.x, astray]).toEqual([
		center,
		center,
		[],
	]);
});

test("the first blow's numbers come while the teams do", async () => {
	const game = await start();
	await game.command("battle 1");
	await until(() => Assets.get(DIGITS, "atlas"));
	expect(BattleData.shown?.stage).toBe("entering");
});

test.each([
	["while they come in", 13, false, [13]],
	["in the fight", 13, true, [13]],
	["in a mode without a result", 22, true, []],
])("a skip %s ends it once", async (_, mode, isFighting, requests) => {
	const game = await start();
	await (isFighting ? watch(game, `battle ${mode}`) : game.command(`battle ${mode}`));
	const session = BattleData.shown as CombatData;
	expect(session.stage).toBe(isFighting ? "playing" : "entering");
	skipBattle();
	skipBattle();
	expect(lifeOnField()).toEqual(lifeAfter(session, Infinity));
	await until(() => isInTown(game));
	expect([asked(game), BattleData.datas.size]).toEqual([requests, 0]);
});

test("without an answer the scene is left and the request repeats; a result that comes unasked waits for the fight's end", async () => {
	const game = await start();
	await watch(game, "battle 13");
	const ask = vi.spyOn(Msg, "CG_COMBAT_CLIENT_FINISH").mockReturnValue(new PendingRequest("CG_COMBAT_CLIENT_FINISH"));
	skipBattle();
	await fastForward(4500);
	expect(BattleData.type).toBe(13);
	await until(() => isInTown(game), 2);
	await until(() => ask.mock.calls.length === 3, 8);
	ask.mockRestore();
	await until(() => !BattleData.isRunning(13), 4);

	await watch(game, "battle 7 1");
	Msg.CG_COMBAT_CLIENT_FINISH(7);
	await game.run();
	expect(BattleData.shown?.stage).toBe("playing");
	game.clearTraffic();
	skipBattle();
	await until(() => PanelManager.isOpened("BattleWinType7Panel"));
	expect([asked(game), BattleData.isRunning(7)]).toEqual([[], false]);
});

test("a battle that is left skips its round, survives a cut line, and the sortie tab finds it as its frames say", async () => {
	const game = await start();
	const { frames } = await watch(game, "battle 1");
	await until(() => PlaybackData.round === 2, 60);
	await leave(game);
	await fastForward(1000);
	const third = frames.findIndex(({ round }) => round === 3);
	expect(BattleData.datas.get(1)?.nowFrame).toBe(third);

	await game.dropConnection();
	await walk(game, ["重新连接", { until: "MainUIPanel" }, 2000]);
	expect([isInTown(game), isMarked("chuJiBattle")]).toEqual([true, true]);
	await game.tap("btn4", 0);
	await until(() => BattleData.shown?.stage === "playing", 2);
	const session = BattleData.shown as CombatData;
	expect(lifeOnField()).toEqual(lifeAfter(session, third));

	await game.tap("btn4", 1500);
	expect([BattleData.shown, session.stage]).toEqual([session, "playing"]);
});

test("a battle lights its mode's tab, and the loader keeps the last battle's figures but no older ones", async () => {
	const game = await start();
	const figuresOf = async (command: string, tab: number) => {
		await watch(game, command);
		expect(TownData.selectBtn).toBe(tab);
		const paths = GameUnitManager.fighters.map(({ skeleton }) => skeleton?.path ?? "");
		await leave(game);
		expect(TownData.selectBtn).toBe(1);
		return paths;
	};
	const [older, last] = [await figuresOf("battle 1", 4), await figuresOf("battle 11", 6)];
	const kept = new Set([...older, ...last].filter((path) => Assets.get(path, "skeleton")));
	expect(kept).toEqual(new Set(last));
});

test("an unwanted battle runs unseen by the estimate, and a tab stays marked until its last battle has ended", async () => {
	const game = await start();
	BattleEndData.isBattleIngOpen.tower = false;
	await game.command("battle 6");
	const tower = CombatManager.getBattleData(6) as CombatData;
	await fastForward(tower.heros.length * 3000 - 2000);
	expect([isInTown(game), tower.nowFrame]).toEqual([true, 0]);
	await fastForward(3000);
	expect(tower.nowFrame).toBe(tower.frames.findIndex(({ round }) => round === 2));

	await watch(game, "battle 7");
	skipBattle();
	await until(() => !BattleData.isRunning(7));
	expect(isMarked("maoXianBattle")).toBe(true);
	await until(() => !isMarked("maoXianBattle"), 800);
	expect(asked(game)).toEqual([7, 6]);
});

test("a defender's replay stands left, tells the server nothing, and leaves the live battle its own end", async () => {
	const game = await start();
	const live = await watch(game, "battle 13");
	const replay = await watch(game, "replay 1");
	const bodyAt = ({ heros }: CombatData, pos: number) => heros.find((hero) => hero.pos === pos)?.body;
	expect([replay.atkName, replay.atkJibanDesc, replay.atkFormation, bodyAt(replay, 10), replay.helps[1].pos]).toEqual([
		Hero.roleBase.name,
		live.defJibanDesc,
		live.defFormation,
		bodyAt(live, 20),
		21,
	]);
	await fastForward(3000);
	skipBattle();
	await until(() => isInTown(game));
	const reported = game.requests("CG_COMBAT_CLIENT_PASS_TIME").at(-1);
	expect([asked(game), reported, BattleData.replay]).toEqual([[], [13, 5 * live.nowFrame], undefined]);
	expect(CombatManager.resumeBattle(13)).toBe(true);
	await until(() => live.stage === "playing");
	skipBattle();
	// The guild war is for members.
	await until(() => game.find("GuildListPanel") && !BattleData.isRunning(13));
});

test("frames that come some seconds late are shown all the same", async () => {
	const game = await start();
	const [{ connection }] = game.server.online;
	if (!connection) throw new Error("the player has no line");
	const send = connection.send.bind(connection);
	const isPage = (frame: Frame) => decodeMessage(frame).name === "GC_COMBAT_FRAME";
	connection.send = (frame) => (isPage(frame) ? timer.once(8000, connection, () => send(frame)) : send(frame));
	const session = await watch(game, "battle 13");
	await fastForward(3000);
	expect([session.frames.length, session.stage]).toEqual([0, "playing"]);
	await until(() => session.nowFrame > 1, 15);
	expect(asked(game)).toEqual([]);
});

test("a map that fails leaves the town standing, and the battle going on", async () => {
	const game = await start();
	const load = Assets.load;
	vi.spyOn(console, "error").mockImplementation(() => {});
	vi.spyOn(Assets, "load").mockImplementation((path, kind) =>
		path.endsWith("mapprefabs/2011") ? Promise.reject(new Error("no line")) : load(path, kind),
	);
	await game.command("battle 4");
	await game.run();
	expect([isInTown(game), BattleData.datas.get(4)?.stage, game.find("sceneCover")]).toEqual([
		true,
		"unseen",
		undefined,
	]);
});

test("a mode's guide leaves the stage to the fight, whichever comes first, and comes back until it has been read", async () => {
	const game = await start();
	const guide = "BingLongGuidePanel";
	const visit: Step[] = [{ open: 1713 }, { until: guide }];
	await walk(game, visit);
	await watch(game, "battle 13");
	expect(game.find(guide)).toBeUndefined();
	await walk(game, [() => PanelManager.show(guide), 1000]);
	expect(game.find(guide)).toBeUndefined();
	await leave(game);
	await walk(game, [...visit, 1000, () => PanelManager.close(guide), 1000, "btnBack", 1000, { open: 1713 }, 1000]);
	expect([PanelManager.isInSight("BinglongPanel"), game.find(guide)]).toEqual([true, undefined]);
});

test("a login during the tutorial shows it from its start, without the town, which comes after it", async () => {
	const game = await start();
	await game.command("prologue");
	await fastForward(8000);
	await game.dropConnection();
	await walk(game, ["重新连接", { until: "BattleMap" }, { gone: "LoadingPanelNode", within: 3000 }]);
	expect([BattleData.shown?.nowFrame, game.find("MainUIPanel")]).toEqual([0, undefined]);
	await fastForward(31_000);
	skipBattle();
	await until(() => isInTown(game) && game.find("btn1"));
	expect([game.find("DisconnectPanel"), BattleData.datas.size]).toEqual([undefined, 0]);
});
