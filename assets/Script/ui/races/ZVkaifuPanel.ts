import { RaceType, ReachKind } from "../../configs/ActivityType";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { YunyingData } from "../mainpanel/YunyingData";
import { openingEntry, RaceData } from "./RaceData";
import { ZVkaifuCom } from "./ZVkaifuCom";

/** The request that loads each tab. Tabs with a ranking load today's ranking first. */
const questions = [
	() => Msg.CG_OPEN_SERVER_REACH_QUERY(ReachKind.summons),
	() => Msg.CG_OPEN_SERVER_RANK_QUERY(RaceType.summonsToday),
	() => Msg.CG_OPEN_SERVER_SINGLE_CHARGE_QUERY(),
	() => Msg.CG_OPEN_SERVER_REACH_QUERY(ReachKind.diamonds),
	() => Msg.CG_OPEN_SERVER_RANK_QUERY(RaceType.rechargeToday),
];

/**
 * Rankings and goals for a player's first days. A tap on a tab marks it at once, but the page changes with the answer.
 */
export class ZVkaifuPanel extends TipsPanel {
	override preUrl = "Prefab/ZVkaifu/ZVkaifuPanel";
	override view = ZVkaifuCom;
	override isshowblackText = false;
	override maskopacity = 232;
	shownGroup?: number;

	override onShow() {
		super.onShow();
		RaceData.page = undefined;
		for (const { changed } of [RaceData, RoleSystemDefiine]) this.watch(changed, () => this.com.draw());
		this.com.toggleContainer.open(this, {
			tabs: () => questions.map((request, id) => ({ id, dot: !!openingEntry(id)?.red, request })),
			changed: [YunyingData.changed, RaceData.changed],
		});
		const hasEnd = !!openingEntry(0)?.ends;
		if (hasEnd) this.own(YunyingData.changed.watch(() => openingEntry(0)?.ends || this.close()));
	}

	onBoard(_touch: unknown, type: string) {
		Msg.CG_OPEN_SERVER_RANK_QUERY(Number(type));
	}

	onRewards() {
		const board = RaceData.page?.board;
		if (board) PanelManager.showOnAnswer("ZVrankPanel", () => Msg.CG_OPEN_SERVER_RANK_REWARD_QUERY(board.type));
	}
}
