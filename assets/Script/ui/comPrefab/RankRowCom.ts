import { Label, Node, View } from "#engine";
import { NumberText } from "../../utils/NumberText";
import { PlayerHeadCom, type PlayerLook } from "./PlayerHeadCom";
import { RankMarkCom } from "./RankMarkCom";

export interface Rank {
	/** A rank below 1 means "not ranked". */
	rank: number;
	name: string;
	/** Without a player, the row shows no head. */
	player?: PlayerLook;
	/** The text below the name, such as the name of the guild. */
	note?: string;
	/** The text above the value. */
	caption?: string;
	value: number | string;
	/** Whether this is the player's own row, which is golden. */
	isOwn?: boolean;
	/** Called for a tap on the head, instead of opening the player's card. */
	onHead?(): void;
}

export class RankRowCom extends View({
	checkmark: Node,
	mark: RankMarkCom,
	head: PlayerHeadCom,
	nick: Label,
	note: Label,
	caption: Label,
	value: Label,
}) {
	show({ rank, name, player, note = "", caption = "", value, isOwn = false, onHead }: Rank) {
		this.checkmark.active = isOwn;
		this.mark.show(rank);
		this.head.node.active = !!player;
		if (player) this.head.show(player, onHead);
		this.nick.string = name;
		this.note.string = note;
		this.note.node.active = note !== "";
		this.caption.string = caption;
		this.caption.node.active = caption !== "";
		this.value.string = typeof value === "number" ? NumberText.numberFix(value) : value;
	}
}
