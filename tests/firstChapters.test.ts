// A new role's first hour, by taps alone. It goes where the red dots lead.
import { expect, test } from "vitest";
import { PanelManager as go } from "../assets/Script/manager/PanelManager";
import { GuajiContro } from "../assets/Script/ui/guajiPanel/GuajiContro";
import type { GameDriver } from "./game";
import { isInReach, locate } from "./scenes/locate";
import type { Step } from "./scenes/Scene";
import { hurry, SceneRun } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const MOST_LOSSES = 30;
const TEAM = 5;
const BAG_DOT = "cm_tab_CangKu1/hongdian";
const TEN_SCROLLS_AT = [3, 24];
const ASIDE: Step = { tap: [40, 400] };

let game: GameDriver;
const play = (...steps: Step[]) => walk(game, [...steps, 800]);
const shows = (path: string) => locate(path).length > 0;
const offers = (path: string) => locate(path).some(isInReach);

/** Taps beside whatever lies over the control. */
async function clearWayTo(path: string) {
	for (let taps = 0; taps < 30 && !offers(path); taps++) await play(ASIDE);
}

async function toField() {
	await play("btn4", { until: "timeBox" });
	await clearWayTo("zhandoubtn");
}

async function fight() {
	await clearWayTo("zhandoubtn");
	await play("zhandoubtn", "btnBattle");
	for (let seconds = 0; seconds < 300 && !shows("BattleEndPanel"); seconds++) await hurry(1000);
	await play(2500, ASIDE, 1500);
	if (go.isOpened("WorldMapPanel")) {
		await play({ until: "WorldMapPanel/Role" }, { gone: "WorldMapPanel/Role" }, "img_biaotidi", { until: "timeBox" });
	}
	expect(shows("RoleLvUpPanel") && shows("GuajiupPanel")).toBe(false);
	await clearWayTo("zhandoubtn");
}

async function claim(...steps: Step[]) {
	await play(...steps);
	await clearWayTo("zhandoubtn");
}

/** From the level that opens it, and for diamonds too. */
async function sweep() {
	await play("saodang");
	if (offers("btnSweep")) await claim("btnSweep", 1500);
}

async function summon() {
	await play("btn1", "zjm_btn_zhaohuan", "tabBtn_2", "btnCall10", 2000);
	await clearWayTo("btnbackNode");
	await play("btnbackNode");
}

async function openBoxes() {
	await play("btn3");
	for (let place = 0; place < 8; place++) {
		await play(`vir_list/#${place}`);
		if (!offers("ItemGridTip/使用")) {
			await clearWayTo("btn2");
			continue;
		}
		await play("ItemGridTip/使用");
		if (offers("UseItemPanel/btn3")) await play("UseItemPanel/btn3");
		await clearWayTo("btn2");
		place = -1;
	}
	expect(shows(BAG_DOT)).toBe(false);
}

async function grow() {
	if (shows(BAG_DOT)) await openBoxes();
	await play("btn2", "btnBuzhen", "btnYJBZ", 1500, "btnBattle", "btnBack", "cabinet/list/#0");
	await play("tab2");
	if (offers("一键穿戴")) await play("一键穿戴");
	await play("tab1");
	// Down the team and back, so that all get their share.
	for (const onwards of ["btnNext", "btnPre"])
		for (let hero = 1; hero <= TEAM; hero++) {
			if (shows("btnJinJie/imgHongDian")) await play("btnJinJie", "btnConfirm", 1500);
			await clearWayTo(onwards);
			if (shows("btnUpLv/imgHongDian")) await play("btnUpLv");
			if (hero < TEAM) await play(onwards);
		}
	await play("btnBack");
	await toField();
}

test("a new role fights, claims, summons and trains its way into the third chapter", async () => {
	({ game } = await SceneRun.prepare({ shows: [] }));
	expect(shows(BAG_DOT)).toBe(true);
	await toField();
	for (let losses = 0; GuajiContro.mapID < 3 && losses < MOST_LOSSES; ) {
		const stage = GuajiContro.nowBattleID;
		await fight();
		if (shows("tgReword/statu")) await claim("tgReword/statu");
		if (GuajiContro.nowBattleID === stage) {
			losses++;
			if (shows("timeBox/invite")) await claim("guajiTimebtn", "GuajiTimeRewardPanel/领取");
			await sweep();
			await grow();
		} else if (TEN_SCROLLS_AT.includes(stage)) {
			await summon();
			await grow();
		}
	}
	expect([GuajiContro.nodeName, SceneRun.faults]).toEqual(["3-1", []]);
}, 400_000);
