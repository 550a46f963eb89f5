import { Label, type Node, Sprite, View } from "#engine";
import { List } from "../../../comCom/List";
import { bondQuality } from "../../formation/BondRules";
import { type Bond, bondIcon, bondsOf } from "./HudRules";

function drawBond(row: Node, bond: Bond) {
	row.get("medal", Sprite).path = bondIcon([bond]);
	Object.assign(row.get("title", Label), { string: bond.name, color: bondQuality([bond]).title });
	row.get("desc", Label).string = bond.desc;
}

export class BattleJiBanPanelCom extends View({ team: Label, list: List }) {
	show(name: string, bonds: string) {
		this.team.string = name;
		this.list.setRows(bondsOf(bonds), drawBond);
		this.list.scrollTo(0);
	}
}
