import { Label, type Node, Sprite, View } from "#engine";
import { List } from "../../../comCom/List";
import { colors } from "../../kit/styles";
import { type Bond, bondIcon, bondsOf } from "./HudRules";

/** Those of the medals, light enough for a blue row. */
const QUALITY_COLORS = [colors.white, colors.good, "#b5dcff", "#eac2ff", colors.hi];

function drawBond(row: Node, bond: Bond) {
	row.get("medal", Sprite).path = bondIcon([bond]);
	Object.assign(row.get("title", Label), { string: bond.name, color: QUALITY_COLORS[bond.quality] ?? colors.white });
	row.get("desc", Label).string = bond.desc;
}

export class BattleJiBanPanelCom extends View({ team: Label, list: List }) {
	show(name: string, bonds: string) {
		this.team.string = name;
		this.list.setRows(bondsOf(bonds), drawBond);
		this.list.scrollTo(0);
	}
}
