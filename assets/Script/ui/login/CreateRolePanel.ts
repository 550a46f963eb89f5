import { Assets } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { toast } from "../Tips/toast";
import { CreateRoleCom } from "./CreateRoleCom";
import { Naming } from "./CreateRoleDefine";
import { LoginReportData } from "./LoginReportData";

/** In milliseconds: how long the panel waits at most until the tutorial's screen has loaded. */
const GUIDE_TIMEOUT = 3000;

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

	GC_ROLE_CREATE_ROLE_CHANGE_MSG(result: number) {
		if (result !== Naming.done)
			return toast(result === Naming.taken ? "这个名字已经有人用了" : "名字最多七个字，不能含有空格和特殊符号");
		ChannelSdk.reportCreateRole();
		LoginReportData.report();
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
