// Tests which screens are visible, with mock screens above the real town and navigation bar, also on a slow connection.
import { afterEach, expect, test, vi } from "vitest";
import { Assets, assign } from "#engine";
import { CombatType } from "../assets/Script/configs/CombatType";
import { ZIndexPanel } from "../assets/Script/configs/PanelDefine";
import { battles } from "../assets/Script/manager/gates";
import { MySoundManager } from "../assets/Script/manager/MySoundManager";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import type { ScreenName } from "../assets/Script/manager/Screens";
import { AbyssData } from "../assets/Script/ui/abyss/AbyssData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { Panel } from "../assets/Script/ui/component/Panel";
import { ScreenStack } from "../assets/Script/ui/component/ScreenStack";
import { kit } from "../assets/Script/ui/kit/kit";
import { TownData } from "../assets/Script/ui/mainpanel/TownData";
import { screens } from "../assets/Script/ui/screens";
import { type GameDriver, startGame } from "./game";

const { mapLayer, broadcastLayer } = ZIndexPanel;
const hud = { isBlockInputEvents: false, preUrl: "Bare" };
const standIns = {
	list: ["HeroListPanel", {}],
	bag: ["BagPanel", {}],
	forge: ["ForgePanel", { hides: ["bar"] }],
	shop: ["ShopPanel", { hides: ["head", "money"], musicScreen: "shop" }],
	hub: ["ActivityPanel", { zIndexPanel: broadcastLayer }],
	chat: ["ChatPanel", { zIndexPanel: broadcastLayer, hides: ["portrait"] }],
	reward: ["HeroShowPanel", { zIndexPanel: broadcastLayer, staysOpen: true }],
	field: ["guajiMapPanel", { zIndexPanel: mapLayer, musicScreen: "idle" }],
	idle: ["guajiPanel", { ...hud, hides: ["money"] }],
	battle: ["BattleMap", { zIndexPanel: mapLayer, musicScreen: "fight" }],
	hud: ["BattleRtPanel", hud],
} satisfies Record<string, [ScreenName, Partial<Panel>]>;
type StandIn = keyof typeof standIns;

/**
 * Takes steps in the town. `slow` is a mock screen whose code or prefab only loads at the step "arrive", or fails to
 * load at the step "fail".
 */
async function play(steps: string, slow?: [StandIn, "code" | "prefab"]) {
	const game = await startGame({ server: { unlockAll: true } });
	const music = vi.spyOn(MySoundManager, "playMusic");
	let arrive = () => {};
	let fail = () => {};
	const line = new Promise<void>((done, failed) => ([arrive, fail] = [done, () => failed(new Error("no line"))]));
	const load = Assets.load;
	const waits = new Map([["Slow", line]]);
	vi.spyOn(Assets, "load").mockImplementation(async (path, kind) => {
		await waits.get(path);
		return load(path, kind);
	});
	let townComes = () => {};
	// Don't track the loads, or the headless clock would wait for them.
	vi.spyOn(Assets, "track").mockImplementation((loading) => loading);
	assign(kit.sources, { Bare: "{}", Slow: "{}" });
	const built: Record<string, () => Promise<object>> = {};
	for (const [word, [name, fields]] of Object.entries(standIns)) {
		const isSlow = (part: string) => slow?.[0] === word && slow[1] === part;
		class Screen extends Panel {
			constructor() {
				super();
				Object.assign(this, { name: word, preUrl: isSlow("prefab") ? "Slow" : "Bare" }, fields);
			}
		}
		built[name] = async () => ({ [name]: await (isSlow("code") ? line.then(() => Screen) : Screen) });
	}
	const late = slow?.[1] === "code" ? standIns[slow[0]][0] : undefined;
	const { [late ?? ""]: _, ...atHand } = built;
	await PanelManager.use({ ...screens, loaders: { ...screens.loaders, ...atHand } });
	if (late) {
		const peek = PanelManager.peek;
		let isHere = false;
		line.then(
			() => (isHere = true),
			() => {},
		);
		vi.spyOn(PanelManager, "peek").mockImplementation((name) => (name === late && !isHere ? undefined : peek(name)));
		PanelManager.use({ ...screens, loaders: { ...screens.loaders, ...built } });
	}

	const acts: Record<string, (game: GameDriver, what: string) => unknown> = {
		tab: (_, number) => PanelManager.call("DaohangPanel", "openSelectBtn", Number(number)),
		link: (_, id) => PanelManager.open(Number(id)),
		show: (_, word) => PanelManager.show(standIns[word as StandIn][0]),
		close: (_, word) => PanelManager.close(standIns[word as StandIn][0]),
		idleMap: () => PanelManager.openGuajiMap(),
		askIdle: () => PanelManager.showOnAnswer("guajiPanel", () => {}),
		answerIdle: () => PanelManager.isSuperseded("guajiPanel") || PanelManager.openGuajiMap(),
		hideMain: (_, isShown) => PanelManager.hideMain(isShown === "true"),
		hideByHand() {
			for (const name of ["herolh", "DaohangPanel"]) game.get(name).active = false;
		},
		fighting: () =>
			vi.spyOn(battles, "resumeBattle").mockImplementation(() => {
				PanelManager.show("BattleMap");
				PanelManager.show("BattleRtPanel");
				return true;
			}),
		replaying() {
			Object.assign(BattleData, { shown: { type: CombatType.mainLine, isVideo: true, stage: "playing" } });
			PanelManager.show("BattleMap");
			PanelManager.show("BattleRtPanel");
		},
		reconnect: () => game.dropConnection().then(() => game.tap("重新连接", 2500)),
		arrive,
		fail,
		/** Hides the town, whose pictures must then load again. They arrive at the step "townComes". */
		freeTown() {
			const town = PanelManager.peek("MainUIPanel");
			town?.directClose();
			waits.set(town?.preUrl ?? "", new Promise((done) => (townComes = done)));
			vi.spyOn(Assets, "hasAllPictures").mockImplementation((path) => !waits.has(path));
		},
		townComes: () => townComes(),
		async tapAsItArrives(game, number) {
			await game.tap(`btn${number}`, 0);
			arrive();
		},
	};
	for (const step of steps.split(" ")) {
		const [act, what] = step.split(":");
		await acts[act](game, what);
		await game.run();
	}
	const fixtures = { bar: "btn1", head: "heroHead", money: "moneyBox", page: "mianPanel", portrait: "herolh" };
	return {
		game,
		stage: ScreenStack.openPanels
			.flatMap(({ name }) => (name === "DaohangPanel" ? [] : name.replace("MainUIPanel", "town")))
			.join(" "),
		missing: Object.entries(fixtures)
			.flatMap(([word, node]) => (game.find(node) ? [] : word))
			.join(" "),
		music: music.mock.lastCall?.[0] ?? "town",
	};
}

afterEach(() => {
	vi.restoreAllMocks();
	return PanelManager.use(screens);
});

// biome-ignore format: a table
test.each([
	["link:1101 link:1502", "town list forge", "bar head money", "town"],
	["link:1101 link:1502 link:1101", "town forge list", "head", "town"],
	["show:bag show:shop", "town bag shop", "head money", "shop"],
	["show:bag show:shop show:bag", "town shop bag", "head", "town"],
	["show:bag show:shop show:bag close:bag", "town shop", "head money", "shop"],
	["show:forge close:forge", "town", "", "town"],
	["show:forge reconnect", "town", "", "town"],
	["show:chat", "town chat", "portrait", "town"],
	["show:chat show:reward show:bag", "town bag reward", "head", "town"],
	["show:bag show:chat show:bag", "town bag chat", "head portrait", "town"],
	["show:bag show:chat link:1010", "town bag", "head", "town"],
	["show:hub hideMain:false", "town hub", "bar head money page portrait", "town"],
	["show:hub hideMain:false hideMain:true", "town hub", "", "town"],
	["show:hub hideMain:false link:1001", "town", "", "town"],
	["hideMain:false link:1001", "town", "", "town"],
	["show:hub hideMain:false reconnect", "town", "", "town"],
	["show:hub hideMain:false idleMap", "field idle", "money page portrait", "idle"],
	["idleMap show:shop close:shop", "field idle", "money page portrait", "idle"],
	["idleMap show:bag close:field close:idle close:bag", "town", "", "town"],
	["askIdle answerIdle", "field idle", "money page portrait", "idle"],
	["askIdle tab:3 answerIdle", "town bag", "head", "town"],
	["askIdle tab:3 answerIdle idleMap", "field idle", "money page portrait", "idle"],
	["hideByHand reconnect", "town", "", "town"],
	["tab:3 fighting tab:4", "battle hud", "head page portrait", "fight"],
	["fighting tab:4 show:shop tab:4", "battle hud", "head page portrait", "fight"],
])("%s → %s", async (steps, stage, missing, music) => {
	expect(await play(steps)).toMatchObject({ stage, missing, music });
});

test.each(
	(["code", "prefab"] as const).flatMap((part) =>
		(
			[
				["list", "tab:2 arrive", "town list"],
				["list", "tab:2 tab:1 arrive", "town"],
				["field", "tab:4 tapAsItArrives:3", "town bag"],
				["list", "tab:2 tab:1 tab:2 arrive", "town list"],
				["shop", "show:shop tab:3 arrive", "town bag"],
				["shop", "show:shop idleMap arrive", "field idle"],
				["shop", "show:shop close:shop arrive", "town"],
				["shop", "show:shop show:bag arrive", "town shop bag"],
				["shop", "show:shop show:chat arrive", "town shop chat"],
				["chat", "show:chat show:bag arrive", "town bag"],
				["field", "idleMap tab:3 arrive", "town bag"],
			] as const
		).map(([slow, steps, stage]) => [slow, part, steps, stage] as const),
	),
)("with the %s's %s slow, %s → %s", async (slow, part, steps, stage) => {
	expect((await play(steps, [slow, part])).stage).toBe(stage);
});

test.each([
	["code", "tab:2 fail", "town", 1],
	["prefab", "tab:2 fail", "town", 1],
	["prefab", "tab:3 tab:2 fail", "town bag", 3],
	["prefab", "tab:2 fail show:bag", "town bag", 3],
	["prefab", "idleMap show:shop tab:2 fail", "field idle shop", 4],
] as const)("when the list's %s fails, %s → %s, and tab %i is marked", async (part, steps, stage, tab) => {
	vi.spyOn(console, "warn").mockImplementation(() => {});
	const played = await play(steps, ["list", part]);
	expect([played.stage, TownData.selectBtn]).toEqual([stage, tab]);
	expect(played.game.get("taiyang").x).toBe(played.game.get(`btn${tab}`).x);
});

test.each([
	["freeTown tab:1 show:bag townComes", "town bag", 3],
	["freeTown tab:1 idleMap townComes arrive", "field idle", 4],
	["idleMap freeTown tab:1 tab:4 townComes", "field idle", 4],
	["replaying freeTown tab:1 tab:4 townComes", "battle hud", 4],
])("when the town loads late, %s → %s, and tab %i is marked", async (steps, stage, tab) => {
	const played = await play(steps, steps.includes("arrive") ? ["field", "prefab"] : undefined);
	expect([played.stage, TownData.selectBtn]).toEqual([stage, tab]);
});

test("the mark of the tabs doesn't wait for a screen whose loading a map has cancelled", async () => {
	const { stage } = await play("tab:2 idleMap arrive", ["list", "prefab"]);
	expect([stage, TownData.selectBtn]).toEqual(["field idle", 4]);
});

test("closing a tab's screen marks the town's tab; a tap on a tab resets the editor's way back and the abyss's battle", async () => {
	const { game } = await play("tab:3 close:bag");
	expect(TownData.selectBtn).toBe(1);

	const editor = { lastPanel: {} };
	AbyssData.isBattle = true;
	const peek = PanelManager.peek;
	const fakes: Record<string, unknown> = { CombatMainPanel: editor };
	vi.spyOn(PanelManager, "peek").mockImplementation((name) => (fakes[name] ?? peek(name)) as never);
	await game.tap("btn3");
	expect([...Object.values(editor), AbyssData.isBattle]).toEqual([null, false]);
});
