import { Assets } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { GameWorld } from "../../GameWorld";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { DisconetCode } from "../../net/wire/protocol";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { CreateRoleCom } from "./CreateRoleCom";
import { LoginReportData } from "./LoginReportData";

/** In milliseconds: how long the panel waits at most until the tutorial's screen has loaded. */
const GUIDE_TIMEOUT = 3000;
/** In milliseconds: how long the server may take to send the role again after it has accepted the name. */
const ROLE_TIMEOUT = 1000;

/** Covers the town while a new player chooses a name. */
export class CreateRolePanel extends Panel {
	override preUrl = "Prefab/login/CreateRolePre";
	override staysOpen = true;
	override view = CreateRoleCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;

	/** Also loads the skeletons of the figures. */
	override async fetch() {
		await super.fetch();
		await Assets.get(this.preUrl, "prefab")?.loadSkeletons();
	}

	override onShow() {
		super.onShow();
		// Remove the black cover of the scene change now, although the town may still be loading behind this panel.
		UIManager.endChangeSenceBlackEffect();
		// Show toasts lower, because they would cover the input in the middle.
		CenterBroadcast.isLow = true;
		this.watch(Hero.changed, () => Hero.roleBase.name && this.#leave());
		ChannelSdk.reportEnterCreateRole();
		ChannelSdk.reportFirstEnterGame();
		// Prefetch the tutorial's screen, which opens when the role has a name, and the summoning screen, to which the
		// tutorial leads.
		PanelManager.prefetchWithPictures("guidePanel", "DrawMainPanel");
	}

	override onLeave() {
		CenterBroadcast.isLow = false;
		MassLoader.clearRes(this.preUrl);
	}

	/** Called when the server has accepted the name. */
	GC_ROLE_CREATE_ROLE_CHANGE_MSG() {
		ChannelSdk.reportCreateRole();
		LoginReportData.report();
		this.after(ROLE_TIMEOUT, () => {
			// The server hasn't sent the role again. Log in again, because each login brings the role.
			if (!Hero.roleBase.name) GameWorld.instance.reconnect(DisconetCode.DISCONNECT_NORMAL);
		});
	}

	/**
	 * Closes the panel when the tutorial's screen has loaded, or after `GUIDE_TIMEOUT`. Until then, the panel hides the
	 * town.
	 */
	#leave() {
		this.isShowloadingbear(true);
		PanelManager.whenFetched("guidePanel", () => this.close());
		this.after(GUIDE_TIMEOUT, () => this.close());
	}
}
