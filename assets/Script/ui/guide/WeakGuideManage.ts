import { PanelId } from "../../configs/PanelDefine";
import { store } from "../../core/Store";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { YunyingData } from "../mainpanel/YunyingData";
import { guideManage } from "./guideManage";

const ZHANDOU = 1;
/** From this level on, the client's own hints are not shown. */
const NO_HINTS_FROM = 10;

/**
 * The controls that the client's own hints point at, in the form of `WeakGuideCom.pointAt`: the navigation bar's tab
 * for battles, and the battle button of the idle stage.
 */
const hints: Record<number, [panelId: number, path: string] | undefined> = {
	[ZHANDOU]: [0, "btn4"],
	[ZHANDOU + 1]: [PanelId.idle, "battleBtn"],
};

/** Shows the player the way to the next battle while the server's guide has no current step. */
export const WeakGuideManage = store(() => ({
	ZHANDOU,
	/** The number of the current hint, or 0 for none. */
	step: 0,

	get hint(): [panelId: number, path: string] | undefined {
		return Hero.roleBase.lv < NO_HINTS_FROM ? hints[this.step] : undefined;
	},
	get isHaveLevelGift(): boolean {
		return (
			(YunyingData.groups.get(PanelId.welfare)?.find(({ panelID }) => panelID === PanelId.levelGifts)?.red ?? 0) > 0
		);
	},

	/**
	 * Shows the hint with the number `step`. Without a number, it shows the current hint or guide step again if its
	 * window has closed.
	 */
	init(step?: number) {
		if (step === undefined && !PanelManager.isGone("WeakGuidePanel")) return;
		this.step = step ?? this.step;
		if (!guideManage.isNovice && (guideManage.step || this.hint)) PanelManager.show("WeakGuidePanel");
	},

	/** Closes the window with the hand, but keeps `step`, so that `init` can show the hint again. */
	forceClose() {
		PanelManager.peek("WeakGuidePanel")?.directClose();
	},
}));
