import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { IdleOffers } from "../../ui/idleWindows/IdleOffers";
import { toast } from "../../ui/Tips/toast";
import { WorldMapData } from "../../ui/worldMap/WorldMapData";
import type { Handlers } from "../MsgHandler";

/** Opens the window for an answer. If it is open already, it redraws by itself. */
function present(window: ScreenName) {
	if (!PanelManager.isSuperseded(window) && !PanelManager.isOpened(window)) PanelManager.show(window);
}

export const IdleWindowsHandler: Handlers = {
	GC_BATTLE_HANG_QUERY(...offer) {
		IdleOffers.GC_BATTLE_HANG_QUERY(...offer);
		present("GuajiTimeRewardPanel");
	},
	GC_BATTLE_MOPUP_QUERY(...offer) {
		IdleOffers.GC_BATTLE_MOPUP_QUERY(...offer);
		// Open the window only on request, because the server also sends this message after each sweep.
		if (PanelManager.takeRequest("GuajiSaodangPanel")) present("GuajiSaodangPanel");
	},
	GC_BATTLE_MOPUP_FIGHT(...result) {
		IdleOffers.GC_BATTLE_MOPUP_FIGHT(...result);
		PanelManager.openGuajisdReward();
	},
	GC_BATTLE_SHARK_QUERY(reports) {
		IdleOffers.GC_BATTLE_SHARK_QUERY(reports);
		if (reports.length > 0) present("GuajizhanbaoPanel");
		else toast("当前关卡未产生战报数据");
	},
	GC_BATTLE_REWARD_UP: (...rates) => IdleOffers.GC_BATTLE_REWARD_UP(...rates),

	GC_BATTLE_WORLD_MAP_QUERY: (chapters) => WorldMapData.GC_BATTLE_WORLD_MAP_QUERY(chapters),
	GC_BATTLE_WORLD_MAP_ROLELIST_QUERY(players) {
		WorldMapData.GC_BATTLE_WORLD_MAP_ROLELIST_QUERY(players);
		if (PanelManager.isOpened("WorldMapPanel")) present("GuajiZhangjiePanel");
	},
};
