import { assign, clone, Label, Node, ProgressBar, Sprite, Timer, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { ItemData } from "../../net/NetData";
import { unwrap, type Wrapping } from "../comPrefab/Unwrapping";
import { itemIcon } from "../grid/GridData";
import { barFill, type Goal, rattle } from "../kit/GoalRules";

export interface Box extends Goal {
	need: number;
	items: readonly ItemData[];
	/** `picture` replaces the picture of the gift box, and `wrapping` selects the opening animation. */
	picture?: string;
	wrapping?: Wrapping;
	claim(): void;
	/**
	 * Called for a tap while the box can't be claimed. By default, such a tap shows the details of the box's first
	 * item.
	 */
	preview?(): void;
}

/** A progress bar with boxes along it. A box shakes while it can be claimed. */
export class BoxBarCom extends View({ points: Label, track: ProgressBar, stops: Node, spare: Node }) {
	#ready: Node[] = [];

	show(points: number, boxes: readonly Box[]) {
		const { stops } = this;
		this.points.string = `${points}`;
		this.track.progress = barFill(
			points,
			boxes.map(({ need }) => need),
		);
		while (stops.children.length < boxes.length)
			stops.addChild(clone(this.spare)).name = `stop${stops.children.length}`;
		this.#ready = [];
		for (const [i, stop] of stops.children.entries()) {
			stop.active = i < boxes.length;
			if (stop.active) this.#drawBox(stop.get("box"), boxes[i]);
		}
	}

	override update() {
		for (const toy of this.#ready) toy.angle = rattle(Timer.currentTime);
	}

	#drawBox(
		node: Node,
		{ need, items: [first], isReached, isClaimed, claim, preview, picture, wrapping = "gift" }: Box,
	) {
		const isReady = isReached && !isClaimed;
		const toy = assign(node.get("toy"), { grey: isClaimed, angle: 0 });
		if (picture) node.get("toy", Sprite).path = picture;
		if (isReady) this.#ready.push(toy);
		node.get("glow").active = node.get("hongdian").active = isReady;
		node.get("tick").active = isClaimed;
		node.get("need", Label).string = `${need}`;
		node.get("prize", Sprite).path = first && !isClaimed ? itemIcon(first.icon) : "";
		const look = preview ?? (() => first && GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, first));
		onClick(node, () => (isReady ? unwrap(wrapping, claim) : look()));
	}
}
