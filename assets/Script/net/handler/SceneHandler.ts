import { Comopen } from "../../Comopen";
import { MassLoader } from "../../core/MassLoader";
import { GameWorld } from "../../GameWorld";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { BattleData } from "../../ui/battle/BattleData";
import { RoleLvUpData } from "../../ui/guide/RoleLvUpData";
import { LoginReportData } from "../../ui/login/LoginReportData";
import { ServerClock } from "../../utils/ServerClock";
import { Msg } from "../Msg";
import type { Handlers } from "../MsgHandler";

/** In epoch seconds. A server that doesn't send its time sends 0 or another small number. */
const YEAR_2001 = 1e9;

/** Called in this order when the server sends the player to the town: after a login, or after the tutorial's fight. */
const onEnterCity: (() => unknown)[] = [
	() => GameWorld.instance.endLoginWait(),
	() => LoginReportData.report(),
	() => MassLoader.clearRes("uispine/denglu/HB_BG"),
	() => Comopen.clearbattleMap(),
	promptForName,
];

function enter() {
	for (const step of onEnterCity) step();
}

const showTown = () => PanelManager.show("MainUIPanel");

function enterFromFight() {
	enter();
	// Open the dialog for the player's name before the town, because loading the town would delay the dialog on a slow
	// phone.
	const isNamingHere = () => PanelManager.isOpened("CreateRolePanel") || PanelManager.isGone("CreateRolePanel");
	UIManager.showChangeSenceBlackEffect(showTown, null, undefined, isNamingHere);
}

function promptForName() {
	if (!Hero.roleBase.name) PanelManager.openCreateRolePanel();
}

export const SceneHandler: Handlers = {
	GC_ZZ_HUMAN_INFO(role, unionName, vipLv, _a, _b, serverTime) {
		if (serverTime > YEAR_2001) ServerClock.set(serverTime);
		Hero.setRole(role, unionName, vipLv);
	},

	GC_DISCONNECT: Msg.disconnect,

	GC_HEART_BEAT() {},

	GC_ENTER_CITY() {
		// If a fight is still visible, as at the end of the tutorial, the town opens behind the black cover.
		if (BattleData.shown) return UIManager.showChangeSenceBlackEffect(enterFromFight);
		enter();
		showTown();
	},

	GC_LEVEL_UP(levelUp) {
		// Change the level before `reportRoleLevelUp` reads it. The attributes, which also contain it, may arrive
		// later.
		Hero.changeRole({ lv: levelUp.newLv });
		RoleLvUpData.GC_LEVEL_UP(levelUp);
		ChannelSdk.reportRoleLevelUp();
	},
};
