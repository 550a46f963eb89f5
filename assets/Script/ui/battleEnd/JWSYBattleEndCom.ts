import { Node, View } from "#engine";
import type { CombatFinishData } from "../../net/NetData";

export class JWSYBattleEndCom extends View({ tjbtn: Node }) {
	/** Hides the button for the statistics if there was no fight. */
	show({ result }: CombatFinishData) {
		this.tjbtn.active = result.length > 0;
	}
}
