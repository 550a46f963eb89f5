import { assign, Button, Node, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { PrayerAction } from "../../configs/EventDefine";
import { Msg } from "../../net/Msg";
import type { YunYingFuncNet } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { Answer } from "../event/PageData";
import { HeroChoiceCom } from "../HeroActivity/HeroChoiceCom";
import { goalOf } from "../kit/GoalRules";
import { RewardButtonCom } from "../kit/RewardButtonCom";

/**
 * The player can pray once a day. The lanterns show how many days in a row he has prayed. When all are lit, he chooses
 * a hero.
 */
export class NewHeroComingQiFuPanelCom extends View({
	list: List,
	lanterns: Node,
	items: ItemRowCom,
	pray: RewardButtonCom,
	take: Button,
}) {
	#picked?: number;

	show(answer: Answer<"GC_ABS_ACT_EVERY_DAY_PRAY_QUERY">, entry: YunYingFuncNet) {
		const [states, canChoose, heroes, reward] = answer;
		const days = states.map((state) => goalOf(state));
		const request = (action: number) => Msg.CG_ABS_ACT_EVERY_DAY_PRAY_GET(action, entry.id, this.#picked ?? 0);
		for (const [i, lantern] of this.lanterns.children.entries()) {
			const { isReached = false, isClaimed = false } = days.at(i) ?? {};
			assign(lantern.get("toy"), { grey: !isReached, opacity: isClaimed ? 255 : 170 });
			lantern.get("glow").active = lantern.get("tick").active = isClaimed;
			lantern.get("today").active = isReached && !isClaimed;
		}

		const hasPrayed = days.every(({ isReached, isClaimed }) => isClaimed || !isReached);
		const texts = { claim: "祈福", claimed: "今日已祈福" };
		this.items.show(reward, (cell) => (cell.grey = hasPrayed));
		this.pray.show({ isReached: true, isClaimed: hasPrayed }, { claim: () => request(PrayerAction.pray) }, texts);

		HeroChoiceCom.fill(this.list, heroes, this.#picked, (id) => {
			this.#picked = id;
			this.show(answer, entry);
		});
		this.take.node.active = canChoose > 0;
		this.take.enabled = this.#picked !== undefined;
		onClick(this.take.node, () => request(PrayerAction.choose));
	}
}
