// Tests the functions that open screens, with mock screens.
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { headless } from "#engine/headless";
import { ZIndexPanel } from "../assets/Script/configs/PanelDefine";
import { resetStores } from "../assets/Script/core/Store";
import { Global } from "../assets/Script/Global";
import { buildLaunchScene } from "../assets/Script/launchScene";
import { battles } from "../assets/Script/manager/gates";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import type { ScreenName } from "../assets/Script/manager/Screens";
import { showQueuedPopups } from "../assets/Script/manager/showQueuedPopups";
import { Msg } from "../assets/Script/net/Msg";
import { CombatFinishData, GuideStepNet } from "../assets/Script/net/NetData";
import { type AfterFight, BattleEndData } from "../assets/Script/ui/battleEnd/BattleEndData";
import { Panel } from "../assets/Script/ui/component/Panel";
import { guideManage } from "../assets/Script/ui/guide/guideManage";
import { kit } from "../assets/Script/ui/kit/kit";
import { screens } from "../assets/Script/ui/screens";
import { openStage } from "./stage";

const log: string[] = [];

const standIn = (name: string) =>
	class extends Panel {
		override preUrl = "StandIn";
		override zIndexPanel = /Map(Panel)?$/.test(name) ? ZIndexPanel.mapLayer : ZIndexPanel.topuiLayer;
		override isplaydefultMusic = false;
		setdata() {}
		nextZhuxian = () => log.push("next stage");
		gotoBattle = () => log.push("next floor");
		override onShow() {
			log.push(name);
			super.onShow();
		}
		override onClose = () => log.push(`closed ${name}`);
	};

async function showing(...names: ScreenName[]) {
	for (const name of names) PanelManager.show(name);
	await headless.run(50);
	log.length = 0;
}

beforeAll(async () => {
	openStage();
	buildLaunchScene();
	kit.sources.StandIn = "{}";
	const names = Object.keys(screens.loaders);
	const loaders = Object.fromEntries(names.map((name) => [name, async () => ({ [name]: standIn(name) })]));
	await PanelManager.use({ loaders, routes: screens.routes });
	showQueuedPopups();
});

beforeEach(() => {
	Global.resetlayer();
	resetStores();
	vi.restoreAllMocks();
});

test("the idle map closes the screens above it only when it is visible itself", async () => {
	await showing("BagPanel", "ShopPanel", "ForgePanel");
	PanelManager.openGuajiMap();
	expect(log).toEqual([]);
	await headless.run(50);
	expect(log).toEqual(["guajiMapPanel", "closed BagPanel", "closed ShopPanel", "closed ForgePanel", "guajiPanel"]);
});

interface Situation {
	shown?: ScreenName;
	watched?: number;
	state?: Partial<typeof BattleEndData>;
	step?: number;
	round?: number;
}
const halfKnown = () => ({ league: { afterFight: {} as AfterFight } });
const auto = { state: { isAutoBattle: true } };

// biome-ignore format: a table
test.each<[string, number, number, string, Situation, string[]]>([
	["a stage won by hand", 1, 1, "3|x|1", {}, ["BattleEndPanel"]],
	["a stage won unseen in auto battle", 1, 1, "3|x|1", auto, ["next stage"]],
	["the same behind another mode's battle", 1, 1, "3|x|1", { ...auto, shown: "BattleMap", watched: 6 }, ["next stage"]],
	["the same, watched", 1, 1, "3|x|1", { ...auto, shown: "BattleMap", watched: 1 }, ["BattleEndPanel"]],
	["the same on the idle stage", 1, 1, "3|x|1", { ...auto, shown: "guajiPanel" }, ["BattleEndPanel"]],
	["the same with no next stage", 1, 1, "3|x|0", auto, ["BattleEndPanel"]],
	["the same, lost", 1, 0, "3|x|1", auto, ["BattleEndPanel"]],
	["the league's first half", 2, 1, "", {}, []],
	["the league's second half", 2, 1, "", { state: halfKnown() }, ["BattleJJCEndPanel"]],
	["the league in the novice guide", 2, 1, "", { state: halfKnown(), step: 101 }, []],
	["a single floor", 6, 1, "0", {}, ["BattleWinType6Panel"]],
	["an unseen third floor", 6, 1, "3", { state: { mylv: 4 }, round: 3 }, ["next floor"]],
	["the same where no next floor is known", 6, 1, "3", { round: 3 }, ["BattleWinType6Panel"]],
	["a watched third floor", 6, 1, "3", { watched: 6, round: 3 }, ["BattleWinType6Panel"]],
	["a lost third floor", 6, 0, "3", {}, ["BattleWinType6Panel"]],
	["the fifth floor", 6, 1, "5", { state: { currentRound: 4 } }, ["BattleWinType6Panel"]],
	["the brave trial", 9, 1, "", {}, ["BattleWinType7Panel"]],
	["a relic fight won", 10, 1, "", {}, ["relic map"]],
	["a relic fight lost", 10, 0, "", {}, ["BattleEndPanel"]],
	["the first fight", 18, 1, "", {}, []],
])("the result of %s", async (_, type, ret, param, { shown, watched = 0, state, step, round = 0 }, expected) => {
	await showing(...(shown ? [shown] : []));
	vi.spyOn(Msg, "isConnect", "get").mockReturnValue(true);
	vi.spyOn(battles, "shownType").mockReturnValue(watched);
	vi.spyOn(battles, "continueRelics").mockImplementation(() => void log.push("relic map"));
	Object.assign(BattleEndData, state);
	guideManage.step = step ? GuideStepNet.of({ id: step }) : undefined;
	PanelManager.openBattleEndPanel(CombatFinishData.of({ type, ret, param }));
	// Most of these battles run in the background, so their results open after a short wait.
	await headless.run(1200);
	expect([log, BattleEndData.currentRound]).toEqual([expected, round]);
});

test("a link presets fields of its screen only if the screen can open", () => {
	const resume = vi.spyOn(battles, "resumeBattle").mockReturnValue(true);
	const isPreset = () => {
		PanelManager.open(1802);
		return Reflect.get(PanelManager.getPanel(1802) ?? {}, "direction_enter");
	};
	expect(isPreset()).toBeUndefined();
	resume.mockReturnValue(false);
	expect(isPreset()).toBe(true);
});
