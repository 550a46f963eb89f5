import { Label, Node, ProgressBar, View } from "#engine";
import type { Script } from "../../core/Script";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { TimeText } from "../../utils/TimeText";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { bestQuality } from "../comPrefab/RewardRules";
import { UnpackCom } from "../comPrefab/UnpackCom";
import { pickAllToBag } from "../guajiPanel/claimShow";
import { GuajiContro } from "../guajiPanel/GuajiContro";
import { IdleOffers } from "./IdleOffers";
import { perMinute } from "./rateText";

export class GuajiTimeRewardCom extends View({
	...{ time: Label, cap: Label, timeBar: ProgressBar, full: Node, rates: [Node], bonus: Label },
	...{ listcontent: ItemRowCom, btnClaim: Node, sack: UnpackCom },
}) {
	/** How many states had come when the claim was sent. */
	#claimedAt = Infinity;

	override onEnable() {
		this.#claimedAt = Infinity;
		this.watch(IdleOffers.changed, () => this.#draw());
		this.watch(GuajiContro.changed, () => this.#finishClaim());
	}

	claim() {
		this.#claimedAt = GuajiContro.states;
		Msg.CG_BATTLE_HANG_GET();
	}

	/** The sack opens, and all leaps into its cells. */
	async empty(script: Script) {
		const { node, scroll } = this.listcontent;
		script.own(() => (node.opacity = 255));
		node.opacity = 0;
		await this.sack.open(script, "sack", bestQuality(IdleOffers.income?.items ?? []));
		node.opacity = 255;
		await this.sack.fill(script, scroll);
	}

	#draw() {
		if (!IdleOffers.income) return;
		const { seconds, cap, items, rates, vipBonus } = IdleOffers.income;
		this.time.string = TimeText.toClockHMS(seconds);
		this.cap.string = LangManager.getLangArg("最多累积{1}", [TimeText.toClockHMS(cap)]);
		this.timeBar.progress = seconds / cap;
		this.full.active = seconds >= cap;
		for (const [at, rate] of this.rates.entries()) rate.get("rate", Label).string = perMinute(rates[at]);
		this.bonus.string = `+${vipBonus}%`;
		this.listcontent.show(items);
	}

	/** A refused claim brings no state with the time at 0, and so no show. */
	#finishClaim() {
		if (GuajiContro.states <= this.#claimedAt || GuajiContro.time > 0) return;
		this.#claimedAt = Infinity;
		pickAllToBag(this.listcontent.cells);
		PanelManager.close("GuajiTimeRewardPanel");
	}
}
