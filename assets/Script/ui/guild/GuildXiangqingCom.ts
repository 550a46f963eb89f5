/*
 * Declares the nodes of the guild details screen, including the four buttons of the member menu.
 */
import { Node, View } from "#engine";
import { List } from "../../comCom/List";

export class GuildXiangqingCom extends View({
	scr: List,
	listContent: Node,
	xiangqingBox: Node,
	btnfanhui: Node,
	bt1: Node,
	bt2: Node,
	bt3: Node,
	bt4: Node,
	zrBox: Node,
	setBtn1: Node,
	setBtn2: Node,
	setBtn3: Node,
	setBtn4: Node,
}) {}
