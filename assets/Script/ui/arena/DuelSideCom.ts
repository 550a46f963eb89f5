import { Label, Sprite, View } from "#engine";
import { PlayerHeadCom, type PlayerLook } from "../comPrefab/PlayerHeadCom";

export interface DuelSide {
	player: PlayerLook;
	name: string;
	note: string;
	/** Unset while the fight is not decided. */
	hasWon?: boolean;
}

export class DuelSideCom extends View({ head: PlayerHeadCom, nick: Label, note: Label, mark: Sprite }) {
	show({ player, name, note, hasWon }: DuelSide) {
		this.head.show(player);
		this.nick.string = name;
		this.note.string = note;
		this.mark.node.active = hasWon !== undefined;
		this.mark.path = `image/com/Jingji/${hasWon ? "ghz_icon_sheng" : "jj_icon_bai"}`;
	}
}
