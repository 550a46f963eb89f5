// The idle stage's pop-ups. Each is drawn by the component of its prefab.
import { Timer } from "#engine";
import { Msg } from "../../net/Msg";
import { TipsPanel } from "../component/TipsPanel";
import { IdleOffers } from "./IdleOffers";

/** In milliseconds; after that a sweep counts as refused. */
const LATEST_ANSWER = 3000;

export class GuajiTimeRewardPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiTimeRewardPre";
}

export class GuajiSaodangPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiSaodangPre";
}

export class GuajiSaodangRewardPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiSaodangRewardPre";
	override musicwindows = "get" as const;
	#asked = { offer: undefined as object | undefined, at: 0 };

	/** It opens with the answer. An offer is taken once: the next sweep may have another price. */
	sweep() {
		const { offer, at } = this.#asked;
		if (offer === IdleOffers.sweep && Timer.currentTime - at < LATEST_ANSWER) return;
		this.#asked = { offer: IdleOffers.sweep, at: Timer.currentTime };
		Msg.CG_BATTLE_MOPUP_FIGHT();
	}
}

export class GuajiTgRewardPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiTgRewardPre";
}

export class GuajizhanbaoPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajizhanbaoPre";
}

export class GuajiupPanel extends TipsPanel {
	override preUrl = "Prefab/idleWindows/GuajiupPre";
	override musicwindows = "ZbUp" as const;
	override maskopacity = 205;
}
