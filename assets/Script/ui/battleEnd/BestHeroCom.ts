import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import type { CombatResultNet } from "../../net/NetData";
import { totalHurt } from "./ResultRules";

export class BestHeroCom extends View({ t1: Label, t3: Label, t4: Label }) {
	/**
	 * Shows the first hero, which must be the one with the most damage, and its share of the damage of all `heroes`.
	 */
	show(heroes: CombatResultNet[]) {
		const [best] = heroes;
		this.node.active = !!best;
		if (!best) return;
		this.t1.string = LangManager.getLang(best.name);
		this.t3.string = best.hurt;
		this.t4.string = `${Math.floor((100 * best.hurt) / totalHurt(heroes)) || 0}%`;
	}
}
