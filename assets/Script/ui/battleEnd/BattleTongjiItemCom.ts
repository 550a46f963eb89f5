import { Label, Node, ProgressBar, Sprite, View } from "#engine";
import { isYuanJun } from "../../module/battle/places";
import { type CombatResultNet, HeroSimple } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { DataHero } from "../grid/GridData";
import { HeroGridCom } from "../grid/HeroGridCom";
import { isDragon } from "./ResultRules";

/** The values that have a bar: damage dealt, damage taken, and healing. */
const KINDS = ["hurt", "beHurt", "hp"] as const;

export class BattleTongjiItemCom extends View({ heroGrid: HeroGridCom, dragon: Node }) {
	/**
	 * Each bar is relative to the highest value of its kind among all units. The unit with that value gets a crown.
	 * There is no bar for 0.
	 */
	show({ unit, all }: { unit: CombatResultNet; all: CombatResultNet[] }) {
		for (const kind of KINDS) {
			const most = Math.max(1, ...all.map((one) => one[kind]));
			const bar = this.node.get(kind, ProgressBar);
			bar.node.getOrAddComponent(Sprite).enabled = unit[kind] > 0;
			bar.progress = unit[kind] / most;
			bar.node.get("most").active = unit[kind] === most;
			const label = bar.node.get("label", Label);
			label.string = NumberText.numberFix(unit[kind]);
			label.node.opacity = unit[kind] > 0 ? 255 : 90;
		}
		this.dragon.active = isDragon(unit);
		this.heroGrid.node.active = !isDragon(unit);
		if (isDragon(unit)) return;
		const { head, star, lv, camp, grade, pos } = unit;
		this.heroGrid.reset();
		this.heroGrid.showHero(new DataHero().setData(HeroSimple.of({ icon: head, star, lv, camp, grade })));
		this.heroGrid.setYuan(isYuanJun(pos));
	}
}
