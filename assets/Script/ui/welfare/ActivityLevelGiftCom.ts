import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { GoalRowCom } from "../event/GoalRowCom";
import type { Answer } from "../event/PageData";
import { claimableFirst, goalOf } from "../kit/GoalRules";

export class ActivityLevelGiftCom extends View({ list: List, level: Label }) {
	show([, gifts]: Answer<"GC_PRESENT_CHONGJI_QUERY">) {
		const level = Hero.roleBase.lv;
		this.level.string = LangManager.getLangArg("当前等级：{1}", [level]);
		const rows = gifts.map(({ id, maxLv, state, desc, item }) => ({
			...goalOf(state, level, maxLv),
			text: desc,
			progress: Math.min(level, maxLv),
			need: maxLv,
			items: item,
			panelID: PanelId.idle,
			claim: () => Msg.CG_PRESENT_CHONGJI_GET(id),
		}));
		this.list.setRows(rows.sort(claimableFirst), GoalRowCom);
	}
}
