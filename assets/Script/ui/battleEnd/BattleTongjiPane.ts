import { Msg } from "../../net/Msg";
import { CombatFinishData } from "../../net/NetData";
import { TipsPanel } from "../component/TipsPanel";
import { BattleTongjiCom } from "./BattleTongjiCom";

/** What each unit of a battle has dealt, taken and healed. */
export class BattleTongjiPane extends TipsPanel {
	override preUrl = "Prefab/Battle/BattleTongjiPre";
	override view = BattleTongjiCom;
	override isshowblackText = false;
	data = CombatFinishData.of({});
	/** The opener's own way to the replay; without one it is the last battle of that mode. */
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
