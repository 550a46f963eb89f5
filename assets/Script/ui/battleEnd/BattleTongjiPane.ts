import { Msg } from "../../net/Msg";
import { CombatFinishData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { BattleTongjiCom } from "./BattleTongjiCom";

/** Shows the damage that each unit of a battle has dealt and taken, and its healing. */
export class BattleTongjiPane extends TipsPanel {
	override preUrl = "Prefab/Battle/BattleTongjiPre";
	override view = BattleTongjiCom;
	override isshowblackText = false;
	data = CombatFinishData.of({});
	/** Starts the replay of this battle. If null, the last battle of the same mode is replayed. */
	ownReplay: (() => void) | null = null;

	override onShow() {
		super.onShow();
		this.com.show(this.data);
	}

	replay() {
		this.close();
		if (this.ownReplay) this.ownReplay();
		else Msg.CG_COMBAT_LOOK_VIDEO("", this.data.type);
	}
}
