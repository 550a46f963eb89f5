import { Label, Node, Sprite, Tween, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { TouchHistory } from "../../core/TouchHistory";

export interface Like {
	count: number;
	mayLike: boolean;
	/** Called for a tap even if no like is possible, so that the screen can explain why. */
	onTap(): void;
}

export class LikeCom extends View({ btn_zan: Node, hand: Sprite, zan_label: Label }) {
	#mayLike = false;

	show({ count, mayLike, onTap }: Like) {
		// Treat the button as a new one, because a tap on it no longer gives a like.
		if (this.#mayLike && !mayLike) TouchHistory.contentChanged(this.node);
		this.#mayLike = mayLike;
		this.btn_zan.active = mayLike;
		this.hand.path = mayLike ? "image/common/jj_icon_dianzan_on2" : "image/common/jj_icon_dianzan_off1";
		this.zan_label.string = `${count}`;
		this.zan_label.node.opacity = mayLike ? 255 : 178;
		onClick(this.node, () => {
			if (mayLike && !Tween.isAnimating(this.hand.node, "scale"))
				Tween.yoyo(this.hand.node, { scale: 1.7, angle: 20 }, 160, 1, "quadOut");
			onTap();
		});
	}
}
