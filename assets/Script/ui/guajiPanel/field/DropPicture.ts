/*
 * Shows a drop that jumps from a fallen enemy to its resting place. `FieldCom` pools these nodes,
 * so `tumble` must reset whatever an earlier use changed.
 */
import { assign, Node, Sprite, Tween } from "#engine";
import type { Drop } from "./catAi";

export const DROP_SIZE = 46;
const HEIGHT = { start: 60, top: 150, rest: DROP_SIZE / 2 };

/** A dropped item on the ground, with its shadow. */
export class DropPicture extends Node {
	layer = 1;
	readonly thing = this.addChild(assign(new Node("thing"), { zIndex: 1 }));

	constructor() {
		super("drop");
		const shadow = this.addChild(assign(new Node("shadow"), { opacity: 150 }));
		shadow.addComponent(Sprite, { sizeMode: "stretch", path: "image/kit/glow", color: "#0a0d2a" });
		shadow.resize(64, 26);
		this.thing.addComponent(Sprite, { sizeMode: "contain" });
		this.thing.resize(DROP_SIZE, DROP_SIZE);
	}

	tumble(fromX: number, { x, y, picture }: Drop) {
		const { thing } = this;
		// `collectLoot` sets the opacity to 0 before the picture returns to the pool.
		Object.assign(this, { x: fromX, y, opacity: 255 });
		thing.getOrAddComponent(Sprite).path = picture;
		thing.y = HEIGHT.start;
		Tween.to<Node>(this, { x }, 750, "sineOut");
		// Rises for 250 ms and falls for 500, so it lands as the 750 ms slide ends.
		Tween.to(thing, { y: HEIGHT.top }, 250, "quadOut", () => Tween.to(thing, { y: HEIGHT.rest }, 500, "bounceOut"));
	}
}
