import { assign, Label, Node, View } from "#engine";
import type { HeroSimple } from "../../net/NetData";
import { CAMPS, ofCamp } from "../HeroListPanel/HeroOrderRules";
import { colors } from "../kit/styles";

/** Shows which camp beats which, and how many of the given heroes belong to each camp. */
export class CombatRingCom extends View({ camps: [Node] }) {
	show(heroes: readonly HeroSimple[]) {
		for (const [i, camp] of CAMPS.entries()) {
			const count = ofCamp(heroes, camp).length;
			assign(this.camps[i].get("count", Label), {
				string: String(count),
				color: count ? colors.good : colors.faint,
			});
		}
	}
}
