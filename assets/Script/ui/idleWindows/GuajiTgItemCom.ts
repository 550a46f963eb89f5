import { Label, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { Tongguan } from "../../net/NetData";
import { GoalRowCom } from "../event/GoalRowCom";
import { stageIn } from "../guajiPanel/GuajiContro";
import { goalOf } from "../kit/GoalRules";

export class GuajiTgItemCom extends View({ goal: GoalRowCom, stage: Label }) {
	show({ index, status, levelName, nowBattle, reward, heroReward }: Tongguan) {
		const need = stageIn(levelName);
		this.stage.string = need;
		this.goal.show({
			...goalOf(status),
			text: LangManager.getLangArg("通关{1}", [levelName]),
			progress: Math.min(stageIn(nowBattle), need),
			need,
			items: [...reward, ...heroReward],
			panelID: PanelId.idle,
			claim: () => Msg.CG_BATTLE_TONGGUAN_REWARD_GET(index),
		});
	}
}
