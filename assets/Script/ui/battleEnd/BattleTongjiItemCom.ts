import { Label, Node, ProgressBar, View } from "#engine";
import { isYuanJun } from "../../module/battle/places";
import { type CombatResultNet, HeroSimple } from "../../net/NetData";
import { NumberText } from "../../utils/NumberText";
import { DataHero } from "../grid/GridData";
import { HeroGridCom } from "../grid/HeroGridCom";
import { isDragon } from "./ResultRules";

/** Damage dealt, damage taken, healing. */
const KINDS = ["hurt", "beHurt", "hp"] as const;

export class BattleTongjiItemCom extends View({ heroGrid: HeroGridCom, dragon: Node }) {
	/** Each bar stands against the largest of its kind among all. */
	show({ unit, all }: { unit: CombatResultNet; all: CombatResultNet[] }) {
		for (const kind of KINDS) {
			this.node.get(kind, ProgressBar).progress = unit[kind] / Math.max(...all.map((one) => one[kind]));
			this.node.get(`${kind}/label`, Label).string = NumberText.numberFix(unit[kind]);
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
