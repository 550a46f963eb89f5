import { Label, Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { Hero } from "../../role/Hero";
import { type DuelSide, DuelSideCom } from "./DuelSideCom";

export interface Duel {
	sides: [DuelSide, DuelSide];
	/** The text between the two players, such as the time or the round. */
	caption: string;
	replay?(): void;
}

/** A fight between two players. If the user is one of them, he is shown on the left. */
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
