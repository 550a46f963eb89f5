import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Hero } from "../../role/Hero";
import { type DuelSide, DuelSideCom } from "./DuelSideCom";

export interface Duel {
	sides: [DuelSide, DuelSide];
	/** Between the two: the time, the round. */
	caption: string;
	replay?(): void;
}

/** A fight between two players. The player stands left, on whichever side they fought. */
export class DuelRowCom extends View({ left: DuelSideCom, right: DuelSideCom, caption: Label, btn_video: Node }) {
	show({ sides, caption, replay }: Duel) {
		const [left, right] = sides[1].player.uuid === Hero.uuid ? [...sides].reverse() : sides;
		this.left.show(left);
		this.right.show(right);
		this.caption.string = caption;
		this.btn_video.active = !!replay;
		if (replay) onClick(this.btn_video, replay);
	}
}
