// Tests that runs of the trial, the abyss and the relics survive interruptions, and that simultaneous battles don't get
// mixed up.
import { describe, expect, test } from "vitest";
import { Slab } from "../assets/Script/configs/RelicDefine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { AbyssData } from "../assets/Script/ui/abyss/AbyssData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { BraveManTriedControl as trial } from "../assets/Script/ui/trial/BraveManTriedControl";
import { RelicData } from "../assets/Script/ui/yjTreasure/RelicData";
import { Game, type GameOptions } from "../server/Game";
import { seeded } from "../server/random";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import type { Changes } from "../server/world/Documents";
import { leave, until } from "./battles";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const COPY = 7;
const ABYSS = 8;
const TRIAL = 9;
const RELIC = 10;
const MEDALS = 107;

const plays = (type: number) => until(() => BattleData.type === type && BattleData.shown?.stage === "playing");
const upperIslands = () => PanelManager.show("MaoxianMapTopPanel");

/** Starts a game with an experienced player. The server's data survives a restart. */
async function veteran(...commands: string[]) {
	const saved = new Map<string, string>();
	function save(changes: Changes) {
		for (const [key, json] of changes) json === undefined ? saved.delete(key) : saved.set(key, json);
	}
	const storage = { loadAll: () => saved, save };
	const server: GameOptions = { developer: true, unlockAll: true, random: seeded(1), storage };
	server.now = () => MONDAY_NOON;
	const game = await startGame({ server });
	await game.command("level 60", "heroes 100", ...commands);
	game.dropPopups();
	return { game, server };
}

async function reconnect(game: GameDriver) {
	await walk(game, [600, "重新连接", 2000]);
	return game;
}

const breaks: Record<string, (game: GameDriver, server: GameOptions) => Promise<GameDriver>> = {
	"a cut line"(game) {
		game.server.dropConnections();
		return reconnect(game);
	},
	"a restart"(game, server) {
		game.server.dropConnections();
		game.server = new Game(server);
		return reconnect(game);
	},
	"a reload"(game, server) {
		game.server.dropConnections();
		return startGame({ server });
	},
};

describe.each(Object.entries(breaks))("with %s at each step", (_, interrupt) => {
	async function player(...commands: string[]) {
		let { game, server } = await veteran(...commands);
		const does = (...steps: Step[]) => walk(game, steps);
		async function comesBack(...steps: Step[]) {
			game = await interrupt(game, server);
			await does(...steps);
		}
		return { does, comesBack };
	}

	test("the trial keeps its stage and the heroes' injuries, and pays once", async () => {
		const { does, comesBack } = await player("trial 6");
		await does({ open: 1710 }, "jianTou", "combatBtn", { until: "CombatMainPanel" });
		await comesBack({ open: 1710 }, "jianTou", "combatBtn", "btnBattle", () => plays(TRIAL));
		await comesBack({ open: 1710 }, () => plays(TRIAL), skipBattle, { until: "BattleWinType7Panel" });
		await comesBack({ open: 1710 }, { until: "BraveManTriedPanel" }, 600);
		expect([trial.drillId, trial.dayGet.find(({ id }) => id === MEDALS)?.cnt]).toEqual([7, 12]);
		expect(trial.heroHpList.some(({ hp, hpMax }) => hp < hpMax)).toBe(true);
	});

	test("the abyss keeps its floor, its choice and its blessing", async () => {
		const { does, comesBack } = await player();
		await does({ open: 1709 }, "btnBegin", "btnBattle", () => plays(ABYSS));
		await comesBack({ open: 1709 }, () => plays(ABYSS), { until: "第1关" }, skipBattle, { until: "JWSYBuffPanel" });
		await comesBack({ open: 1709 }, "JWSYBuffPanel/防御", () => plays(ABYSS));
		await comesBack({ open: 1709 }, () => plays(ABYSS), { until: "第2关" }, { until: "坚韧祝福" }, "退出");
		await comesBack({ open: 1709 }, { until: "JWShenYuanPanel/今日已通1关" });
		expect([BattleData.isRunning(ABYSS), AbyssData.bufferList]).toEqual([false, []]);
	});

	test("the relics keep their slabs, and a fight counts once", async () => {
		const { does, comesBack } = await player("relic 1");
		await does({ open: 1711 }, `board/slab${Slab.riddle}`, "answer1");
		await comesBack({ open: 1711 }, `board/slab${Slab.riddle}`, 600);
		expect(RelicData.riddles?.questions.map(({ answer }) => answer)).toEqual([1, 0, 0]);
		await comesBack({ open: 1711 }, `board/slab${Slab.guard}`, "btnFight", () => plays(RELIC));
		await comesBack(upperIslands, "yijiBtn", () => plays(RELIC), skipBattle, { until: "yjTreasureMapPanel" });
		await comesBack({ open: 1711 }, { until: "挑战次数:19" });
		expect([RelicData.kills.nowCnt, RelicData.kinds[Slab.guard - 1] === Slab.guard]).toEqual([1, false]);
	});
});

const RESULTS = ["BattleWinType6Panel", "BattleWinType7Panel", "BattleWinType20Panel"] as const;

test("battles of six modes run in the background at once, and each shows its own result", async () => {
	const { game } = await veteran("trial 1", "relic 1");
	const begins = { 6: "1|5", [COPY]: "101", [ABYSS]: "", [TRIAL]: "1", [RELIC]: `${Slab.guard - 1}`, 20: "" };
	for (const [type, parameter] of Object.entries(begins)) {
		Msg.CG_COMBAT_BEGIN(parameter, Number(type));
		await plays(Number(type));
	}
	await leave(game);
	expect(BattleData.datas.size).toBe(6);

	// End all fights at the same moment.
	for (const session of BattleData.datas.values()) session.requestResult();
	const results = new Set<string>();
	for (let look = 0; look < 10; look++) {
		await game.run(3000);
		for (const name of RESULTS.filter(PanelManager.isOpened)) {
			const { type, items = [] } = PanelManager.peek(name)?.data ?? {};
			results.add(`${type}${items.some(({ id }) => id === MEDALS) ? " with medals" : ""}`);
			PanelManager.close(name);
		}
	}
	expect([...results].sort()).toEqual(["20", "6", "7", "9 with medals"]);
	expect([RelicData.kills.nowCnt, AbyssData.next.floor, !!game.find("btnJWSYBuff")]).toEqual([1, 2, true]);
	expect([BattleData.datas.size, BattleData.shown]).toEqual([0, undefined]);
});

test("the result of a background battle waits until the visible battle and its result have ended", async () => {
	const { game } = await veteran("trial 1");
	Msg.CG_COMBAT_BEGIN("101", COPY);
	await plays(COPY);
	Msg.CG_COMBAT_BEGIN("1", TRIAL);
	await walk(game, [() => plays(TRIAL), () => BattleData.datas.get(COPY)?.requestResult(), 3000]);
	expect([BattleData.datas.has(COPY), PanelManager.isOpened("BattleWinType7Panel")]).toEqual([false, false]);
	await walk(game, [skipBattle, { until: "BattleWinType7Panel" }, 3000]);
	expect(PanelManager.peek("BattleWinType7Panel")?.data.type).toBe(TRIAL);
	await walk(game, [() => PanelManager.close("BattleWinType7Panel"), 4000]);
	expect([BattleData.shown, PanelManager.isOpened("BraveManTriedPanel")]).toEqual([undefined, true]);
	expect([PanelManager.isInSight("BattleWinType7Panel"), PanelManager.peek("BattleWinType7Panel")?.data.type]).toEqual([
		true,
		COPY,
	]);
});
