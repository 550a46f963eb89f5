import { PanelId } from "../../configs/PanelDefine";
import { store } from "../../core/Store";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { YunyingData } from "../mainpanel/YunyingData";
import { guideManage } from "./guideManage";

const ZHANDOU = 1;
/** From this level on the player knows his way. */
const GROWN_UP = 10;

/** The client's own hints, as a panel id and a node's path: the sortie tab, then the idle screen's battle button. */
const hints: Record<number, [panelId: number, path: string] | undefined> = {
	[ZHANDOU]: [0, "btn4"],
	[ZHANDOU + 1]: [PanelId.idle, "battleBtn"],
};

/** Points the way to the next battle while no step of the server's runs. */
export const WeakGuideManage = store(() => ({
	ZHANDOU,
	/** 0 is none. */
	step: 0,

	get hint(): [panelId: number, path: string] | undefined {
		return Hero.roleBase.lv < GROWN_UP ? hints[this.step] : undefined;
	},
	get isHaveLevelGift(): boolean {
		return (
			(YunyingData.groups.get(PanelId.welfare)?.find(({ panelID }) => panelID === PanelId.levelGifts)?.red ?? 0) > 0
		);
	},

	/** Without a step, the running one shows again, if it doesn't. */
	init(step?: number) {
		if (step === undefined && !PanelManager.isGone("WeakGuidePanel")) return;
		this.step = step ?? this.step;
		if (!guideManage.isNovice && (guideManage.step || this.hint)) PanelManager.show("WeakGuidePanel");
	},

	/** Only the hint closes; the step stays. */
	forceClose() {
		PanelManager.peek("WeakGuidePanel")?.directClose();
	},
}));
