import { CombatType } from "../../configs/CombatType";
import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { BossData } from "../../ui/guildBoss/BossData";
import { Countdown } from "../../utils/Countdown";
import type { Handlers } from "../MsgHandler";
import { CombatFinishData } from "../NetData";

export const UnionBossHandler: Handlers = {
	GC_UNION_ECTYPE_QUERY: (_first, _second, chapters) => BossData.setChapters(chapters),

	GC_UNION_ONE_ECTYPE_QUERY(
		ectypeMsg,
		ectypecurCnt,
		ectypecurBuy,
		ectypeneedZuanShi,
		_killed,
		ectypelastHurt,
		rally,
		buff,
	) {
		const times = { buffTime: Countdown.in(buff.endTime), jijieTime: Countdown.in(rally) };
		BossData.setPage({
			ectypeMsg,
			ectypebuffMsg: buff,
			ectypecurCnt,
			ectypecurBuy,
			ectypeneedZuanShi,
			ectypelastHurt,
			...times,
		});
	},

	GC_UNION_ECTYPE_REWARD(_, sweptHurt, items, double) {
		// Ignore the reward of a fight. It comes in the same message, but the fight has its own result.
		if (!RequestTracker.takeAnswered("CG_UNION_ONE_ECTYPE_SAODANG")) return;
		const data = CombatFinishData.of({ type: CombatType.guildBoss, ret: 1, self: Hero.roleBase, items, double });
		PanelManager.show("BattleWinCommonPanel", { data, isSaodang: true, sweptHurt });
	},
};
