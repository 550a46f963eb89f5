/*
 * Collects the skills of the worn runes and lists them again whenever `HeroControl` changes.
 */
import { View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import { drawRuneSkill } from "../Tips/FuwenTipsCom";
import { HeroControl } from "./HeroControl";

/** The tab "战 意": the skills of the runes that the hero wears. */
export class WarSpiritCom extends View({ list: List }) {
	readonly openShop = () => PanelManager.open(PanelId.spiritShop);
	readonly openPreview = () => PanelManager.show("ForgeWarspiritPanel");

	override onEnable() {
		this.watch(HeroControl.changed, () => {
			const { fuwens, lockFuwen } = HeroControl;
			// `toSorted` copies, so the shared `fuwens` keep their order. A rune without an entry
			// or skills adds no row.
			const skills = fuwens.toSorted((a, b) => a.pos - b.pos).flatMap(({ fuwen }) => fuwen.fuwen.at(0)?.skills ?? []);
			// While `lockFuwen` is missing, the list gets that value, not an empty array.
			this.list.setRows(lockFuwen && skills, drawRuneSkill);
		});
	}
}
