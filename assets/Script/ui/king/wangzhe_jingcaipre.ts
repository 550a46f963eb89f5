import { Label, Node, View } from "#engine";
import { Msg } from "../../net/Msg";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { TipsPanel } from "../component/TipsPanel";
import { Slider } from "../kit/Slider";
import { Stepper } from "../kit/Stepper";
import { toast } from "../Tips/toast";
import { KingData } from "./KingData";
import { KingPhase, winnings } from "./KingRules";

const FIRST_STAKE = 100;

/** Lets the player bet coins on one of the two players in the match that is open to bets. */
export class wangzhe_jingcaipre extends TipsPanel {
	override preUrl = "Prefab/JingjiPrefab/wangzhe/wangzhe_jingcaiPre";
	override view = View({
		head: PlayerHeadCom,
		nick: Label,
		stepper: Stepper,
		slider: Slider,
		most: Label,
		gain: Label,
		atLimit: Node,
	});
	side = 0;

	get #most() {
		const { jingcaiBi = 0, limit = 0 } = KingData.jingcai_data ?? {};
		return Math.min(jingcaiBi, limit);
	}

	override onfrist() {
		this.com.slider.node.on("slide", (share: number) => this.#stake(Math.round(share * this.#most)));
	}

	override onShow() {
		super.onShow();
		const { head, nick, stepper, most } = this.com;
		const player = KingData.jingcai_data?.teams[this.side].roleBase;
		if (player) head.show(player, null);
		nick.string = player?.name ?? "";
		most.string = this.#most;
		stepper.max = Math.max(1, this.#most);
		this.#stake(FIRST_STAKE);
		this.watch(KingData.changed, () => KingData.jingcai_data?.state.jieDuan === KingPhase.betting || this.close());
	}

	showGain() {
		const { stepper, slider, gain, atLimit } = this.com;
		slider.value = stepper.value / stepper.max;
		gain.string = winnings(stepper.value, KingData.jingcai_data?.odds[this.side] ?? 0);
		atLimit.opacity = stepper.value >= this.#most ? 255 : 0;
	}

	stakeAll() {
		this.#stake(this.#most);
	}

	confirm() {
		const backed = KingData.jingcai_data?.teams[this.side].roleBase.uuid;
		if (!backed || this.#most < 1) return toast("竞猜币不足");
		Msg.CG_JJCGODWAR_JINGCAI_YA(backed, this.com.stepper.value);
		this.close();
	}

	#stake(coins: number) {
		this.com.stepper.value = coins;
		this.showGain();
	}
}
