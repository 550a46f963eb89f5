/*
 * Binds the controls of the form for founding a guild, including its level requirement and price.
 */
import { EditBox, Node, Sprite, Toggle, View } from "#engine";
import { PriceCom } from "../bag/PriceCom";
import { JoinLevelCom } from "./JoinLevelCom";

export class GuildCreatCom extends View({
	input2: EditBox,
	input3: EditBox,
	level: JoinLevelCom,
	chek2: Toggle,
	flag: Sprite,
	Flagadd: Node,
	btn1: PriceCom,
}) {}
