/*
 * Names the parts of the hero picker's window, which `HeroPalaceSelectMaterialsPanel` fills and
 * controls.
 */
import { Label, Node, View } from "#engine";
import { HeroListCom } from "../HeroListPanel/HeroListCom";

export class HeroPalaceSelectMaterialsPanelCom extends View({
	title: Label,
	tips: Label,
	heroes: HeroListCom,
	addHeroBtn: Node,
	countLabel: Label,
	selectLabel: Label,
}) {}
