// How battles are shown, with the real client and the real server.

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

test("a battle reports its progress, requests its result once, and ends in the town if it has no result screen", async () => {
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

test("the digits for the damage are loaded while the teams enter", async () => {
	const game = await start();
	await game.command("battle 1");
	await until(() => Assets.get(DIGITS, "atlas"));
	expect(BattleData.shown?.stage).toBe("entering");
});

test.each([
	["while they come in", 13, false, [13]],
	["in the fight", 13, true, [13]],
	["in a mode without a result", 22, true, []],
])("a skip %s ends the battle once", async (_, mode, isFighting, requests) => {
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

test("without an answer, the battle closes and the request is repeated; a result that arrives early waits for the end of the fight", async () => {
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

test("a battle that the player has left goes on with the next round, also after a reconnect; the idle tab returns to it", async () => {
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

test("a battle marks the tab of its mode, and only the figures of the last battle stay loaded", async () => {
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

test("a battle that isn't shown ends after an estimated time, and a tab stays marked until its last battle has ended", async () => {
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

test("a replay shows the defending player on the left, sends nothing to the server, and doesn't end the running battle", async () => {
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
	// After the replay, the client opens the guild war. A player without a guild gets the list of guilds instead.
	await until(() => game.find("GuildListPanel") && !BattleData.isRunning(13));
});

test("frames that arrive some seconds late are still shown", async () => {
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

test("if a battle's map can't be loaded, the town stays open and the battle continues in the background", async () => {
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

test("the guide of a game mode closes for a fight, and returns at each visit until it has been read", async () => {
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

test("a login during the tutorial starts it again without the town, which opens after it", async () => {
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
