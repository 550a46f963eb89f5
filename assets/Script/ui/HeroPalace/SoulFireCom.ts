/*
 * Draws a flame whose size follows the selected share, and spreads the returned items over two
 * rows. The method show stores the share and redraws at once. Later changes of HeroPalaceControl
 * redraw through the same #draw, which reuses the last share.
 */
import { Label, Node, Skeleton, Tween, View } from "#engine";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { fly } from "../component/fly";
import { HeroPalaceControl } from "./HeroPalaceControl";

const [EMBER, BLAZE] = [0.6, 1.1];

/** A fire that grows with the selection, and below it the items that decomposing the selection returns. */
export class SoulFireCom extends View({
	flame: Skeleton,
	mouth: Node,
	caption: Label,
	remains: ItemRowCom,
	others: ItemRowCom,
	hint: Node,
}) {
	#share = 0;

	override onEnable() {
		this.flame.node.scale = EMBER;
		this.watch(HeroPalaceControl.changed, this.#draw);
	}

	/** `share` is the selected part of the maximum, from 0 to 1. */
	show(caption: string, share: number) {
		this.caption.string = caption;
		this.#share = share;
		if (share === 0) HeroPalaceControl.setRemains([]);
		// The square root makes small selections visible: a share of 0.25 already gives half the
		// growth, 0.6 + 0.5 * 0.5 = 0.85.
		Tween.to(this.flame.node, { scale: EMBER + (BLAZE - EMBER) * Math.sqrt(share) }, 360, "backOut", null, 0, true);
		this.#draw();
	}

	feed(picture: string, from: Node) {
		fly(this, { picture, from, to: this.mouth, size: 72, time: 420, onArrive: () => this.flare() });
	}

	flare() {
		this.flame.play("flare", false, "idle");
	}

	readonly #draw = () => {
		const remains = this.#share > 0 ? HeroPalaceControl.remains : [];
		const { size, gap, node } = this.remains;
		// The last item needs no gap after it, hence the added gap: with width 500, size 90 and
		// gap 10, floor(510 / 100) = 5 items fit.
		const fitting = Math.floor((node.width + gap) / (size + gap));
		this.remains.show(remains.slice(0, fitting));
		this.others.node.active = remains.length > fitting;
		this.others.show(remains.slice(fitting));
		this.hint.active = remains.length === 0;
	};
}
