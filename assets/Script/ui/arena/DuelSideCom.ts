import { Label, Sprite, View } from "#engine";
import { PlayerHeadCom, type PlayerLook } from "../comPrefab/PlayerHeadCom";

export interface DuelSide {
	player: PlayerLook;
	name: string;
	note: string;
	/** If it is undefined, neither a win nor a loss is shown. */
	hasWon?: boolean;
	/** Whether the user has bet on this side, and the fight isn't decided yet. */
	isBacked?: boolean;
}

export class DuelSideCom extends View({ head: PlayerHeadCom, nick: Label, note: Label, mark: Sprite }) {
	show({ player, name, note, hasWon, isBacked = false }: DuelSide) {
		this.head.show(player);
		this.nick.string = name;
		this.note.string = note;
		this.mark.node.active = isBacked || hasWon !== undefined;
		this.mark.path = `image/com/Jingji/${isBacked ? "jj_icon_touzhu" : hasWon ? "ghz_icon_sheng" : "jj_icon_bai"}`;
	}
}
