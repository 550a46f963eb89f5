import { Node, View } from "#engine";
import type { CombatFinishData } from "../../net/NetData";

export class JWSYBattleEndCom extends View({ tjbtn: Node }) {
	/** A climb may end without a fight to tell of. */
	show({ result }: CombatFinishData) {
		this.tjbtn.active = result.length > 0;
	}
}
