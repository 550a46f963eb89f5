import { expect, test, vi } from "vitest";
import { Assets, Input } from "#engine";
import { CombatType } from "../assets/Script/configs/CombatType";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { DrillFriendHeroInfo, HeroSimple } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { CombatControl } from "../assets/Script/ui/formation/CombatControl";
import type { Piece } from "../assets/Script/ui/formation/LineUp";
import { GuajiContro } from "../assets/Script/ui/guajiPanel/GuajiContro";
import { toIdleStage } from "../assets/Script/ui/guajiPanel/idle.scenes";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { isFree } from "../assets/Script/ui/HeroPalace/PickRules";
import { BraveManTriedControl } from "../assets/Script/ui/trial/BraveManTriedControl";
import { DAY } from "../server/calendar";
import { lineUpsOf } from "../server/features/editor/formations";
import type { Player } from "../server/Player";
import { type GameDriver, startGame } from "./game";
import { middleOf } from "./scenes/locate";
import type { Step } from "./scenes/Scene";
import { SceneRun } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";
import { sceneNamed } from "./scenes/table";

const idOn = (cell: number) => CombatControl.lineUp.pieces.get(cell)?.hero.id;
const figures = (game: GameDriver) => game.get("panelHero").children.length;

async function editing(...commands: string[]) {
	const game = await startGame();
	await game.command("level 60", "heroes 40", "reinforce 1", ...commands);
	await walk(game, ["btn2", "btnBuzhen", 1500]);
	return game;
}

test("drags swap and remove heroes, a removed hero can return at once, and the displayed power is the saved one", async () => {
	const game = await editing();
	expect(game.requests("CG_PHONE_FPS").map(([tag]) => tag)).toContain("buzhen");
	const before = [idOn(2), idOn(9)];
	await walk(game, [{ drag: "grid_2", to: "grid_9" }, { drag: "grid_4", by: [0, 150] }, 1000]);
	expect([idOn(9), idOn(2), idOn(4), figures(game)]).toEqual([...before, undefined, 4]);

	await walk(game, ["heroList/list/#7", 50, { drag: "grid_4", by: [0, 150] }, 1000]);
	expect(figures(game), "taken off in its hop").toBe(4);
	await walk(game, ["heroList/list/#7", 50, "heroList/list/#7", 50, "heroList/list/#7", 1500]);
	expect(figures(game)).toBe(5);
	await walk(game, ["btnBattle"]);
	expect(game.texts("txtPower")).toEqual([String(Hero.roleBase.zhandouli)]);
	expect(HeroListControl.battleAll[1]).toEqual(CombatControl.lineUp.toPositions());

	const saved = CombatControl.lineUp.toSlots();
	await game.dropConnection();
	await walk(game, ["重新连接", { until: "btn2" }, { open: 1004 }]);
	expect(CombatControl.lineUp.toSlots()).toBe(saved);
});

test("while a hero is dragged, other fingers are ignored", async () => {
	const game = await editing();
	const { x, y } = middleOf(game.get("grid_2"));
	Input.down({ x, y });
	expect(Input.isDragging).toBe(false);
	Input.move({ x: x + 20, y });
	expect(Input.isDragging).toBe(true);
	Input.cancel();
});

test("a second tap at the place that has opened the editor doesn't remove a hero", async () => {
	const game = await editing();
	const { x, y } = middleOf(game.get("grid_4"));
	const tap: Step = { tap: [x, y] };
	const hero = idOn(4);
	await walk(game, ["btnBack", 1500, tap, 0, { open: 1004 }, 600, tap, 300]);
	expect([hero, idOn(4)]).toEqual([expect.any(Number), hero]);
	await walk(game, [1000, tap, 300]);
	expect(idOn(4)).toBeUndefined();
});

test("when heroes jump onto the board, their life bars and shadows stay on the ground", async () => {
	const game = await startGame();
	await game.command("level 60", "heroes 40");
	await walk(game, [{ open: 1004 }, 0, { until: "CombatMainPanel" }, 0]);
	const ways = new Map<string, { x: Set<number>; y: Set<number> }>();
	for (let frame = 0; frame < 60; frame++) {
		await game.run(20);
		const board = game.get("panelHero");
		for (const figure of board.children)
			for (const part of ["HpPanel", "shadow"]) {
				const { x, y } = board.toLocal(figure.get(part).toWorld());
				const way = ways.get(`${figure.name} ${part}`) ?? { x: new Set(), y: new Set() };
				ways.set(`${figure.name} ${part}`, { x: way.x.add(Math.round(x)), y: way.y.add(Math.round(y)) });
			}
	}
	expect([...ways.values()].map(({ x, y }) => [x.size > 5, y.size])).toEqual(Array(10).fill([true, 1]));
});

test("a reinforcement alone is no line-up, and the back button returns to the previous screen", async () => {
	const game = await editing();
	await walk(game, [{ drag: "grid_2", to: "arrowRein" }, "grid_4", "grid_6", "grid_7", "grid_9", "btnBattle"]);
	expect([...CombatControl.lineUp.pieces.keys()]).toEqual([10]);
	await walk(game, [{ until: "至少选择1个英雄出战" }]);
	expect(game.requests("CG_COMBAT_POS_UPDATE")).toEqual([]);
	await walk(game, ["CombatMainPanel/btnBack", 600]);
	expect([PanelManager.isOpened("CombatMainPanel"), PanelManager.isOpened("HeroListPanel")]).toEqual([false, true]);
});

test("a bond from the bond screen works in the battle, and its hero can only be placed after a confirmation", async () => {
	const game = await startGame();
	await game.command("level 60", "heroes 40");
	await walk(game, [{ open: 1004 }, "jibanBtn", "jiBanScr/#0/heroLayout/content/#0", 20, "fanhuiBtn"]);
	expect(game.requests("CG_COMBAT_BEGIN")).toEqual([]);
	await walk(game, ["btnBattle", { until: "BattleRtPanel" }]);
	expect(BattleData.shown?.atkJibanDesc).toContain("月下双牙");
	expect(PanelManager.isOpened("CombatMainPanel")).toBe(false);

	await walk(game, [{ open: 1004 }, 1500, "grid_2", "血裔", 400]);
	const bound = HeroListControl.jiBanAll[1][0].hero;
	const at = PanelManager.peek("CombatMainPanel")?.com.nodeHerList.shown.findIndex(({ id }) => id === bound.id);
	await walk(game, [`heroList/list/#${at}`, "btnConfirm"]);
	expect([idOn(2), HeroListControl.getIsJiBan(bound)]).toEqual([bound.id, false]);
});

test("a hired hero is sent before the line-up; after a refused start, the back button still works", async () => {
	const game = await startGame();
	await game.command("level 60");
	const heroSimple = HeroSimple.of({ ...HeroListControl.dataArr[0], id: 105006, job: 4, uuid: "hired" });
	BraveManTriedControl.helpHeroList = [DrillFriendHeroInfo.of({ uuid: "lender", heroSimple })];
	await walk(game, [() => PanelManager.openBuzhen(null, 9, "0"), "heroList/list/#0", "jibanBtn", "fanhuiBtn", 600]);
	game.clearTraffic();
	await walk(game, ["btnBattle", 600]);
	expect(game.requests("CG_DRILL_SET_HELP_COMBATPOS")).toEqual([["lender", 9]]);
	expect(game.requests("CG_COMBAT_POS_UPDATE")).toEqual([[9, 1, expect.not.stringContaining("hired"), "0"]]);
	expect(game.requests("CG_COMBAT_BEGIN")).toEqual([["0", 9]]);
	await walk(game, ["CombatMainPanel/btnBack", { gone: "CombatMainPanel" }, { until: "btn2" }]);
});

test.each<[string, Step[]]>([
	["another tab", [{ open: 1004 }, "btn3"]],
	[
		"back from another mode",
		["btn2", "btnBuzhen", { until: "tabContent" }, "tabContent/#1", "CombatMainPanel/btnBack"],
	],
	["back twice from the bonds", [{ open: 1004 }, "jibanBtn", "fanhuiBtn", "CombatMainPanel/btnBack"]],
	["a battle that begins over the bonds", [{ open: 1004 }, "btnBattle", "jibanBtn"]],
])("on a slow connection, the editor stays closed after %s", async (_, way) => {
	const game = await startGame();
	await game.command("level 60", "heroes 20");
	game.delayRequests(2000);
	await walk(game, [...way, 5000]);
	expect(PanelManager.isOpened("CombatMainPanel")).toBe(false);
});

test("the abyss's borrowed hero returns to the place that the saved line-up leaves empty", async () => {
	const { game } = await SceneRun.prepare(sceneNamed("abyss/lent"));
	await walk(game, sceneNamed("abyss/lent").way ?? []);
	await walk(game, [600, "btnBegin", "grid_2", "heroList/list/#0", 600]);
	const before = [...CombatControl.lineUp.pieces.keys()].sort();
	const [lent] = CombatControl.helpHeroList;
	expect([before.length, CombatControl.lineUp.hired?.lender]).toEqual([5, lent.lender]);
	CombatControl.save(false);
	await walk(game, ["CombatMainPanel/btnBack", 1000, "btnBegin", 1000]);
	expect([...CombatControl.lineUp.pieces.keys()].sort()).toEqual(before);
	expect(CombatControl.lineUp.hired?.lender).toBe(lent.lender);
});

test("when the player changes the mode, a changed line-up is saved, and an unchanged one isn't", async () => {
	const game = await editing();
	const [before, after] = [idOn(9), idOn(2)];
	await walk(game, ["tabContent/#1", 600, "tabContent/#0", 600]);
	expect(game.requests("CG_COMBAT_POS_UPDATE")).toEqual([]);
	await walk(game, [{ drag: "grid_2", to: "grid_9" }, 600, "tabContent/#1", 600, "tabContent/#0", 600]);
	expect([idOn(2), idOn(9), game.requests("CG_COMBAT_POS_UPDATE").length]).toEqual([before, after, 1]);
});

test("nothing is saved for a mode whose line-up hasn't been loaded yet", async () => {
	const game = await editing();
	game.delayRequests(2000);
	await walk(game, ["tabContent/#1", "btnBattle", 3000, "btnBattle"]);
	expect(game.requests("CG_COMBAT_POS_UPDATE").map(([mode]) => mode)).toEqual([3]);
});

test("the editor prefetches the stage's opponents, and a drag loads nothing", async () => {
	const game = await startGame();
	await game.command("level 60", "heroes 20", "stage 40");
	await walk(game, [...toIdleStage, 1000]);
	const load = vi.spyOn(Assets, "load");
	await walk(game, ["zhandoubtn", 2000]);
	for (const { body } of GuajiContro.enemyAllBody)
		expect(load).toHaveBeenCalledWith(`Prefab/HeroPrefab/${body}`, "prefab");
	load.mockClear();
	await walk(game, [{ drag: "grid_2", to: "grid_9" }, 1000]);
	expect(load.mock.calls.filter(([, kind]) => kind !== "audio")).toEqual([]);
	load.mockRestore();
});

test("opening the bonds saves a team that has lost a dead hero, and no unchanged team", async () => {
	const game = await editing();
	const [{ bagIndex }] = HeroListControl.battleAll[CombatType.mainLine];
	const fallen = HeroSimple.of({ ...HeroListControl.getHeroByIndex(bagIndex), hp: 0, hpMax: 9 });
	BraveManTriedControl.heroHpList = [fallen];
	for (const mode of [CombatType.leagueDefence, CombatType.trial])
		await walk(game, [() => PanelManager.openBuzhen(null, mode, "1"), 1000, "jibanBtn", "fanhuiBtn", 600]);
	expect(game.requests("CG_COMBAT_POS_UPDATE").map(([mode]) => mode)).toEqual([CombatType.trial]);
});

test("client and server always agree on which heroes are in a team", async () => {
	const game = await startGame();
	await game.command("level 60", "heroes 40");
	const [{ pos, bagIndex }] = HeroListControl.battleAll[CombatType.mainLine];
	const own = HeroListControl.getHeroByIndex(bagIndex) as HeroSimple;
	const spare = HeroListControl.dataArr.find((hero) => hero.job < 5 && isFree(hero)) as HeroSimple;
	const lent = { hero: HeroSimple.of({ ...spare, uuid: "lent" }), lender: "friend" };
	const lineUp = async (mode: number, ...pieces: Piece[]) => {
		await walk(game, [() => PanelManager.openBuzhen(null, mode, "1"), 1000]);
		for (const piece of pieces) {
			CombatControl.lineUp.pieces.set(pos, piece);
			CombatControl.save(false);
		}
		await walk(game, ["CombatMainPanel/btnBack", 600]);
	};
	const bind = () => {
		Msg.CG_JIBAN_UPDATE(CombatType.leagueDefence, `${spare.uuid},,,,`);
		return game.run();
	};
	const midnight = () => game.command("clock 24");
	const midnightAway = async () => {
		await game.dropConnection();
		game.server.moveClock(DAY);
		await walk(game, ["重新连接", { until: "btn2" }]);
	};
	for (const [what, change, count] of [
		["a team of its own", () => lineUp(CombatType.tower, { hero: spare }), 6],
		["the main line's again", () => lineUp(CombatType.tower, { hero: own }), 5],
		["another right after it", () => lineUp(CombatType.tower, { hero: own }, { hero: spare }), 6],
		["no other in the end", () => lineUp(CombatType.tower, { hero: spare }, { hero: own }), 5],
		["a trial's team", () => lineUp(CombatType.trial, { hero: spare }), 6],
		["the next day's trial", midnight, 5],
		["another one", () => lineUp(CombatType.trial, { hero: spare }), 6],
		["a night without a line", midnightAway, 5],
		["a lent hero in the place of an own one", () => lineUp(CombatType.abyss, lent), 5],
		["the lent hero's way home", midnight, 5],
		["bonds that begin a defence", bind, 5],
		["another main line than the defence", () => lineUp(CombatType.mainLine, { hero: spare }), 6],
	] as const) {
		await change();
		const { role } = game.server.accounts.get("tester") as Player;
		const places = Object.values(lineUpsOf(role)).flatMap((one) => one?.cells ?? []);
		const taken = new Set(places.map((place) => place.bagIndex));
		const shown = HeroListControl.dataArr.filter((hero) => HeroListControl.getIsBattle(hero));
		expect([what, new Set(shown.map(({ index }) => index))]).toEqual([what, taken]);
		expect([what, taken.size]).toEqual([what, count]);
	}
});
