/*
 * Turns the bond text of one side into list rows: `bondsOf` splits the text, and `drawBond` fills
 * the medal, title and description of a row.
 */
import { assign, Label, type Node, Sprite, View } from "#engine";
import { List } from "../../../comCom/List";
import { LangManager } from "../../../manager/LangManager";
import { bondQuality } from "../../formation/BondRules";
import { type Bond, bondIcon, bondsOf } from "./HudRules";

/**
 * `bondIcon` and `bondQuality` rate a whole list of bonds, so a single bond goes in as a list of
 * one.
 */
function drawBond(row: Node, bond: Bond) {
	row.get("medal", Sprite).path = bondIcon([bond]);
	assign(row.get("title", Label), { string: LangManager.getLang(bond.name), color: bondQuality([bond]).title });
	// Translate the names of attributes, which the server puts into braces.
	const desc = bond.desc.replace(/\{(.+?)\}/g, (_, word) => LangManager.getLang(word));
	row.get("desc", Label).string = LangManager.getLang(desc);
}

export class BattleJiBanPanelCom extends View({ team: Label, list: List }) {
	show(name: string, bonds: string) {
		this.team.string = name;
		this.list.setRows(bondsOf(bonds), drawBond);
		this.list.scrollTo(0);
	}
}
