import { Label, View } from "#engine";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { VIPManager } from "../../manager/VIPManager";
import { Msg } from "../../net/Msg";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { PageData } from "../event/PageData";
import { goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { vipWord } from "./RechargeDefine";

/** Shows the extra items that a month card gives each day, at the VIP level that the VIP page shows. */
export class MonthCardRewardPanel extends TipsPanel {
	override preUrl = "Prefab/RechargePanel/MonthCardRewardPre";
	override view = View({ words: Label, items: ItemRowCom, reward: RewardButtonCom });

	override onShow() {
		super.onShow();
		this.watch(PageData.changed, () => this.#draw());
	}

	#draw() {
		const [power] = PageData.of("GC_VIP_POWER_QUERY", PanelId.vip) ?? [];
		if (!power) return;
		const goal = goalOf(power.yuekaState);
		this.com.words.string = LangManager.getLangArg("{1}{2}持有月卡，每天额外领取", [vipWord(), power.lv]);
		this.com.items.show(power.yuekaItems, (cell) => (cell.grey = goal.isClaimed));
		const isOwnLevel = power.lv === Math.max(1, VIPManager.vipLv);
		const go = isOwnLevel ? () => PanelManager.open(PanelId.monthCards) : undefined;
		this.com.reward.show(goal, { claim: Msg.CG_VIP_YUEKAITEM_GET, go }, { go: "待激活", notYet: "非当前等级" });
	}
}
