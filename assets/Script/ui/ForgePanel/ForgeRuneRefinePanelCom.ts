import { Node, RichText, Skeleton, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";

export class ForgeRuneRefinePanelCom extends View({
	helpBtn: Node,
	selectRuneBtn: Node,
	refineBtn: Node,
	fuwenZhiLingRichtext: RichText,
	fuwenJingLianShiRichtext: RichText,
	oldRuneNode: ItemRowCom,
	lv: [Node],
	sparks: Skeleton,
}) {}
