// Tests what happens after a battle: the real client against the real server.
import { expect, test, vi } from "vitest";
import { Assets, assign, timer } from "#engine";
import { CombatType } from "../assets/Script/configs/CombatType";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import type { ScreenName } from "../assets/Script/manager/Screens";
import { Msg } from "../assets/Script/net/Msg";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { CombatManager } from "../assets/Script/ui/battle/CombatManager";
import { BattleEndData } from "../assets/Script/ui/battleEnd/BattleEndData";
import { guideManage } from "../assets/Script/ui/guide/guideManage";
import { toTowerFight } from "../assets/Script/ui/tower/tower.scenes";
import { heroesOf } from "../server/features/heroes/heroes";
import { isInTown, leave, start, until, watch } from "./battles";
import { type GameDriver, startGame } from "./game";
import { fastForward } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const begins = (game: GameDriver) => game.requests("CG_COMBAT_BEGIN").map(([parameter]) => parameter);
const isPlaying = () => BattleData.shown?.stage === "playing";

async function finish(panel: ScreenName, entrance = 2000) {
	await until(isPlaying);
	skipBattle();
	await until(() => PanelManager.isOpened(panel));
	await fastForward(entrance);
}

async function result(battle: string, panel: ScreenName, entrance?: number) {
	const game = await start();
	await watch(game, `battle ${battle}`);
	await finish(panel, entrance);
	return game;
}

/** Fights a stage of the story with a new role, without unlocking all systems first. */
async function fightStage(...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	await walk(game, [{ open: 1004 }, "btnBattle"]);
	await finish("BattleEndPanel");
	return game;
}

test("the result of a won stage ignores touches while it appears, and starts the next stage once", async () => {
	const game = await result("1 1", "BattleEndPanel", 0);
	PanelManager.call("BattleEndPanel", "nextZhuxian");
	expect(begins(game)).toEqual([]);
	await fastForward(2000);
	await game.tap("togAutoBattle");
	PanelManager.call("BattleEndPanel", "nextZhuxian");
	PanelManager.call("BattleEndPanel", "nextZhuxian");
	PanelManager.close("BattleEndPanel");
	await until(isPlaying);
	expect([begins(game), PanelManager.isOpened("BattleEndPanel")]).toEqual([[""], false]);
});

test.each(["BattleJJCEndPanel", "BattleTianTiEndPanel"] as const)(
	"%s ignores touches until its heroes are visible",
	async (panel) => {
		const game = await result(`${panel === "BattleJJCEndPanel" ? CombatType.league : CombatType.ladder} 1`, panel, 0);
		const stays = [];
		for (const time of [500, 100]) {
			await game.run(time);
			await game.tapAt({ x: 400, y: 60 });
			stays.push(PanelManager.isOpened(panel));
		}
		expect(stays).toEqual([true, false]);
	},
);

test.each<[number, ScreenName]>([
	[CombatType.mainLine, "BattleEndPanel"],
	[CombatType.lair, "BattleWinType20Panel"],
])(
	"the result screen of mode %i is prefetched with its banner early in the fight, and again if it was evicted",
	async (mode, panel) => {
		const game = await start();
		Assets.release("uispine/win_tx");
		const session = await watch(game, `battle ${mode}`);
		const isFetched = () => PanelManager.peek(panel) && Assets.get("uispine/win_tx", "skeleton");
		await until(isFetched);
		Assets.release("uispine/win_tx");
		session.setCurrentTrun(session.frames.length);
		await until(isFetched);
		expect([session.stage, PanelManager.isOpened(panel)]).toEqual(["playing", false]);
	},
);

test("a late result that arrives while its battle is closing stays open, and closes the battle itself", async () => {
	const game = await start();
	await watch(game, "battle 7 1");
	game.delayRequests(5050, "CG_COMBAT_CLIENT_FINISH");
	skipBattle();
	await game.run(8000);
	expect([PanelManager.isInSight("BattleWinType7Panel"), !!game.find("sceneCover")]).toEqual([true, false]);
	PanelManager.close("BattleWinType7Panel");
	await until(() => isInTown(game));
});

test("a tap on the idle tab while the result arrives leads to the idle screen", async () => {
	const game = await start();
	await watch(game, "battle 1 1");
	skipBattle();
	await game.tap("btn4");
	await until(() => PanelManager.isInSight("guajiPanel"));
});

test("auto battle continues when the countdown ends, and without a result screen while the town is open", async () => {
	const game = await result("1 1", "BattleEndPanel");
	await game.tap("togAutoBattle");
	await until(isPlaying, 15);
	await leave(game);
	await until(() => begins(game).length === 2, 200);
	await fastForward(1000);
	expect([isInTown(game), PanelManager.isOpened("BattleEndPanel"), BattleData.isRunning(1)]).toEqual([
		true,
		false,
		true,
	]);
});

test("the result of a background battle waits until the player has closed the chat", async () => {
	const game = await start();
	await watch(game, "battle 7 1");
	await leave(game);
	await game.open(2201);
	BattleData.datas.get(7)?.requestResult();
	await fastForward(3000);
	expect([BattleData.isRunning(7), PanelManager.isOpened("BattleWinType7Panel")]).toEqual([false, false]);
	PanelManager.close("ChatPanel");
	await until(() => PanelManager.isOpened("BattleWinType7Panel"));
});

test("a result that arrives while the player returns to its fight isn't left under the black cover", async () => {
	const game = await start();
	const session = await watch(game, "battle 7 1");
	await leave(game);
	CombatManager.resumeBattle(7);
	session.requestResult();
	await game.run(1000);
	expect([session.stage, game.find("sceneCover")]).toEqual(["over", undefined]);
});

test("of two results of background battles, the second waits until the first is closed", async () => {
	const game = await start();
	for (const battle of ["7 1", "5 1"]) await watch(game, `battle ${battle}`);
	await leave(game);
	for (const type of [7, 5]) BattleData.datas.get(type)?.requestResult();
	await until(() => PanelManager.isOpened("BattleWinType7Panel"));
	await fastForward(3000);
	expect(PanelManager.isOpened("BattleJJCzhanshenEndPanel")).toBe(false);
	PanelManager.close("BattleWinType7Panel");
	await until(() => PanelManager.isInSight("BattleJJCzhanshenEndPanel"));
});

test("a stage above the player's level isn't requested", async () => {
	const game = await fightStage("heroes 60", "stage 11");
	await game.tap("b2");
	expect(game.find("等级不足，无法挑战")).toBeDefined();
	await until(() => !BattleData.shown);
	expect(begins(game)).toEqual([""]);
});

async function climb(...commands: string[]) {
	const game = await start();
	await game.command("heroes 60", ...commands);
	await walk(game, toTowerFight);
	await finish("BattleWinType6Panel");
	return game;
}

test("after a lost series of fights, the tower starts at the lost floor; its records can be replayed", async () => {
	const game = await climb("tower 10");
	await game.tap("btnThreat5");
	await until(isPlaying);
	// The server has already computed the current fight. Make the heroes too weak for the next one.
	const player = [...game.server.online][0];
	player.act("weaken", () => {
		for (const hero of heroesOf(player.role).bag) assign(hero, { level: 1, grade: 1 });
	});
	await finish("BattleWinType6Panel", 1000);
	await until(() => !PanelManager.isOpened("BattleWinType6Panel"));
	await finish("BattleWinType6Panel");
	expect(BattleEndData.currentRound).toBe(0);
	await walk(game, toTowerFight);
	expect(begins(game)).toEqual(["11|0", "12|1", "13|2", "13|0"]);

	await finish("BattleWinType6Panel");
	await walk(game, [{ open: 1703 }, "list/#289/door", "btnRecords", "btnFast/btnReplay", { until: "BattleMap" }]);
	await until(isPlaying);
	skipBattle();
	await until(() => PanelManager.isInSight("DemonTowerPanel") && !BattleData.shown);
});

test("a series of fights in the tower has five floors, also in the background, and a stopped series starts from the beginning", async () => {
	const game = await climb("tower 10");
	await game.tap("btnThreat5");
	await finish("BattleWinType6Panel", 1000);
	await until(isPlaying);
	await leave(game);
	await until(() => PanelManager.isOpened("BattleWinType6Panel"), 1500);
	expect(begins(game)).toEqual(["11|0", "12|1", "13|2", "14|3", "15|4", "16|5"]);

	await fastForward(2000);
	await game.tap("btnConfirm");
	await until(() => !PanelManager.isOpened("BattleWinType6Panel"));
	await walk(game, toTowerFight);
	await finish("BattleWinType6Panel");
	await game.tap("btnThreat5");
	await finish("BattleWinType6Panel", 1000);
	PanelManager.open(1010);
	await until(() => PanelManager.isOpened("BagPanel"));
	expect([BattleEndData.currentRound, BattleData.shown]).toEqual([0, undefined]);
});

test.each<[string, ScreenName, string?]>([
	["1 0", "BattleEndPanel", "btn2"],
	["2 0", "BattleJJCEndPanel", "btn_back"],
	["5 1", "BattleJJCzhanshenEndPanel"],
	["23", "BattleWinType20Panel"],
])("the scene of battle %s closes with its result", async (battle, panel, button) => {
	const game = await result(battle, panel);
	if (button) await game.tap(`${panel}/${button}`);
	await until(() => !PanelManager.isOpened(panel) && !BattleData.shown && !game.find("BattleMap"));
});

test("during the novice guide, the end of a league fight leads to the town", async () => {
	const game = await start();
	const lessons = vi.spyOn(guideManage, "isNovice", "get").mockReturnValue(true);
	await watch(game, "battle 2 1");
	skipBattle();
	await until(() => isInTown(game));
	expect(PanelManager.isOpened("BattleJJCEndPanel")).toBe(false);
	lessons.mockRestore();
});

test("the damage to a boss waits for the end of the fight if it arrives early, and appears once on a slow connection", async () => {
	const game = await start();
	const isTold = () => PanelManager.isOpened("BattleWinType20Panel");
	await watch(game, "battle 20");
	Msg.CG_COMBAT_CLIENT_FINISH(20);
	await game.run(1500);
	expect(isTold()).toBe(false);
	skipBattle();
	await until(isTold);
	await until(() => isInTown(game), 20);

	await watch(game, "battle 23");
	const [{ connection }] = game.server.online;
	if (!connection) throw new Error("the player has no line");
	const send = connection.send.bind(connection);
	connection.send = (frame) => timer.once(4000, connection, () => send(frame));
	game.clearTraffic();
	await leave(game);
	await until(isTold, 400);
	PanelManager.close("BattleWinType20Panel");
	await fastForward(10_000);
	expect([game.requests("CG_COMBAT_CLIENT_FINISH"), isTold()]).toEqual([[[23], [23]], false]);
});

test("the shortcuts after a lost fight open their screens, and a locked one only explains why it doesn't", async () => {
	const game = await fightStage("stage 9");
	await game.tap("sl_btn_shenmo");
	expect([!!game.find("10级解锁"), PanelManager.isInSight("BattleEndPanel")]).toEqual([true, true]);
	await game.tap("sl_btn_zhuangbei");
	await until(() => PanelManager.isOpened("BagPanel") && !BattleData.shown);
});

test.each<[string, ScreenName, ScreenName]>([
	["1 0", "BattleEndPanel", "guajiPanel"],
	["2 0", "BattleJJCEndPanel", "guanjunPanel"],
	["6 0", "BattleWinType6Panel", "DemonTowerPanel"],
	["15 0", "BattleTianTiEndPanel", "tiantiPanel"],
])(
	"after a lost battle %s, the strategy guide opens above the screen from which the player fights",
	async (battle, panel, home) => {
		const game = await result(battle, panel, 3000);
		await game.tap("sl_btn_peiyang");
		await until(() => PanelManager.isInSight("UserInfoGameGongLuePanel"));
		await fastForward(2000);
		expect([BattleData.shown, PanelManager.isInSight("UserInfoGameGongLuePanel")]).toEqual([undefined, true]);
		await walk(game, ["UserInfoGameGongLuePanel/closeBtn", 1000]);
		expect(PanelManager.isInSight(home)).toBe(true);
	},
);

test("open statistics pause the countdown, and their replay doesn't start the next stage", async () => {
	const game = await result("1 1", "BattleEndPanel");
	await game.tap("togAutoBattle");
	await game.tap("tongji");
	await fastForward(12_000);
	expect(PanelManager.isOpened("BattleEndPanel")).toBe(true);
	await game.tap("seeBack");
	await until(() => BattleData.shown?.isVideo);
	expect([begins(game), PanelManager.isOpened("BattleEndPanel")]).toEqual([[], false]);
});

test("sharing a duel shows a confirmation", async () => {
	const game = await result("14 1", "BattleWinType14Panel");
	await walk(game, ["allBtn", "worldShareBtn", { until: "分享成功", within: 1000 }]);
});

test.each<[string, ScreenName]>([
	["1 1", "BattleEndPanel"],
	["15 0", "BattleTianTiEndPanel"],
	["20 1", "BattleWinType20Panel"],
])("a result that is lost with the connection arrives after the reconnect: battle %s", async (battle, panel) => {
	const game = await start();
	await watch(game, `battle ${battle}`);
	const [{ connection }] = game.server.online;
	if (connection) connection.send = () => {};
	skipBattle();
	await until(() => game.requests("CG_COMBAT_CLIENT_FINISH").length === 1);
	game.server.dropConnections();
	await fastForward(1000);
	await game.tap("重新连接");
	await until(() => PanelManager.isInSight(panel));
});

test.each<[string, ScreenName]>([
	["1 1", "BattleEndPanel"],
	["2 1", "BattleJJCEndPanel"],
	["15 0", "BattleTianTiEndPanel"],
	["20 1", "BattleWinType20Panel"],
])(
	"a result that arrives long before the end of the fight survives a lost connection: battle %s",
	async (battle, panel) => {
		const game = await start();
		const session = await watch(game, `battle ${battle}`);
		BattleEndData.isAutoBattle = true;
		Msg.CG_COMBAT_CLIENT_FINISH(session.type);
		await fastForward(6000);
		expect(session.stage).toBe("playing");
		await game.dropConnection();
		await game.tap("重新连接");
		await until(() => PanelManager.isInSight(panel));
	},
);
