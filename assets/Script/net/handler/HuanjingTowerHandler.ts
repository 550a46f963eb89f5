import { BattleEndData } from "../../ui/battleEnd/BattleEndData";
import type { Handlers } from "../MsgHandler";

export const HuanjingTowerHandler: Handlers = {
	GC_HUANGJINGTOWER_QUERY(floor) {
		BattleEndData.mylv = floor;
	},
};
