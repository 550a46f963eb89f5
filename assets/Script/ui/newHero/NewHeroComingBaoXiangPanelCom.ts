import { Label, Node, ProgressBar, Timer, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { ChestState } from "../../configs/EventDefine";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { DAY_SURPRISE_CHEST } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { MoneyItem } from "../comPrefab/MoneyItem";
import { leaveFor } from "../event/leaveFor";
import type { Answer } from "../event/PageData";
import { RewardButtonCom } from "../kit/RewardButtonCom";
import { toast } from "../Tips/toast";
import { ChestData } from "./ChestData";

const updated = (chest: DAY_SURPRISE_CHEST) => ChestData.updates.get(chest.day) ?? chest;

/** The week's chests, drawn as seven stars. A star is lit once its chest has been claimed. */
export class NewHeroComingBaoXiangPanelCom extends View({
	stars: Node,
	trial: Label,
	progress: ProgressBar,
	count: Label,
	items: ItemRowCom,
	reward: RewardButtonCom,
}) {
	#halo?: Node;

	show([chests, actId, today]: Answer<"GC_ABS_SURPRISE_CHEST_QUERY">) {
		for (const [i, chest] of chests.slice(0, this.stars.children.length).entries()) {
			const star = this.stars.children[i];
			const { state } = updated(chest);
			const isToday = i + 1 === today;
			star.get("halo").active = star.get("today").active = isToday;
			star.get("lit").active = state === ChestState.claimed;
			star.get("toy").grey = state !== ChestState.claimed && !isToday;
			star.get("makeUp").active = state === ChestState.missed;
			star.get("makeUp/num", Label).string = `${chest.yuanbao}`;
			onClick(star.get("makeUp"), () => this.#makeUp(chest, actId));
			if (isToday) this.#drawToday(star, chest, actId);
		}
	}

	override update() {
		if (this.#halo) this.#halo.scale = 1 + 0.14 * Math.sin(Timer.currentTime / 420);
	}

	#drawToday(star: Node, chest: DAY_SURPRISE_CHEST, actId: number) {
		const { cnt, state } = updated(chest);
		const goal = { isReached: cnt >= chest.maxCnt, isClaimed: state === ChestState.claimed };
		this.#halo = star.get("halo");
		this.trial.string = LangManager.getLangArg("{1}之星的考验", [star.get("caption", Label).string]);
		this.progress.progress = Math.min(1, cnt / chest.maxCnt);
		this.count.string = `${cnt}/${chest.maxCnt}`;
		this.items.show(chest.items, (cell) => (cell.grey = goal.isClaimed));
		const claim = () => Msg.CG_ABS_SURPRISE_CHEST_BU_GET(chest.day, actId);
		this.reward.show(goal, { claim, go: () => leaveFor("NewHeroComingPanel", chest.panelID) });
	}

	#makeUp({ day, state, yuanbao }: DAY_SURPRISE_CHEST, actId: number) {
		if (state !== ChestState.missed) return;
		if (MoneyItem.getValue(ItemId.diamonds) < yuanbao) toast("钻石数量不足");
		else Msg.CG_ABS_SURPRISE_CHEST_BU_GET(day, actId);
	}
}
