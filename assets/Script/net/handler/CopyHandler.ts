import { PanelManager } from "../../manager/PanelManager";
import { LairData } from "../../ui/lair/LairData";
import type { Handlers } from "../MsgHandler";

export const CopyHandler: Handlers = {
	GC_COPY_DRAGON_QUERY: (_top, _own, _flag, _dayHurt, _nextHurt, _items, _isTripled, _dayReward, ...affixes) =>
		LairData.setAffixes(affixes),
	GC_COPY_DRAGON_FIGHT_END: (rank, hurt, dayHurt, nextHurt, data) =>
		PanelManager.show("BattleWinType20Panel", { data, damage: { rank, hurt, dayHurt, nextHurt } }),
};
