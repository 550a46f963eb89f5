import { Node, View } from "#engine";
import type { CombatFinishData } from "../../net/NetData";
import { isWon } from "./ResultRules";
import { VersusSideCom } from "./VersusSideCom";

export class BattleWinType14Com extends View({
	self_node: VersusSideCom,
	enemy_node: VersusSideCom,
	Magic: Node,
	channels: Node,
}) {
	show(finish: CombatFinishData) {
		const { self, target } = finish;
		this.self_node.show(self, self.lv, isWon(finish));
		this.enemy_node.show(target, target.lv, !isWon(finish));
		this.Magic.active = isWon(finish);
		this.channels.active = false;
	}

	/** Shows or hides the chat channels in which the player can share the replay. */
	unfold() {
		this.channels.active = !this.channels.active;
	}
}
