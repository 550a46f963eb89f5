import { Label, Node, Skeleton, Sprite, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

export class RoleLvUpCom extends View({
	light: Skeleton,
	label_oldLevel: Label,
	label_newLevel: Label,
	grid: ItemRowCom,
	feature: Node,
	icon_function: Sprite,
	label_name: Label,
	label_desc: Label,
	label_level: Label,
	btn_go: Node,
}) {}
