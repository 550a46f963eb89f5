import { Label, Node, View } from "#engine";
import { List } from "../../comCom/List";

export class ForgeRuneSelectPanelCom extends View({
	titleLabel: Label,
	selectNumberLabel: Label,
	tipLabel: Node,
	runeSelectScrollView: List,
}) {}
