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
	time: Label,
	cap: Label,
	timeBar: ProgressBar,
	full: Node,
	rates: [Node],
	bonus: Label,
	listcontent: ItemRowCom,
	btnClaim: Node,
	sack: UnpackCom,
}) {
	/**
	 * The last claim. `seconds` is the idle time that was claimed. `states` is the value of `GuajiContro.states` at
	 * that time: a higher value means that new data has arrived.
	 */
	#claim?: { seconds: number; states: number; isGranted: boolean };

	override onEnable() {
		this.#claim = undefined;
		this.watch(IdleOffers.changed, () => this.#draw());
		this.watch(GuajiContro.changed, () => {
			if (GuajiContro.states > (this.#claim?.states ?? Infinity)) this.#finishClaim(GuajiContro.time);
		});
	}

	claim() {
		const { seconds = 0 } = IdleOffers.income ?? {};
		this.#claim = { seconds, states: GuajiContro.states, isGranted: false };
		Msg.CG_BATTLE_HANG_GET();
	}

	/** Opens the sack, from which the items jump into their cells. */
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
		this.#finishClaim(seconds);
		if (this.#claim?.isGranted) return;
		this.time.string = TimeText.toClockHMS(seconds);
		this.cap.string = LangManager.getLangArg("最多累积{1}", [TimeText.toClockHMS(cap)]);
		this.timeBar.progress = seconds / cap;
		this.full.active = seconds >= cap;
		for (const [at, rate] of this.rates.entries()) rate.get("rate", Label).string = perMinute(rates[at]);
		this.bonus.string = `+${vipBonus}%`;
		this.listcontent.show(items);
	}

	/**
	 * Closes the window if the server has granted the claim. The idle time is then shorter than the time that was
	 * claimed.
	 */
	#finishClaim(seconds: number) {
		if (!this.#claim || this.#claim.isGranted || seconds >= this.#claim.seconds) return;
		this.#claim.isGranted = true;
		pickAllToBag(this.listcontent.cells);
		PanelManager.close("GuajiTimeRewardPanel");
	}
}
