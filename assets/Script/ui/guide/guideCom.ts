import { assign, Node, plain, RichText, Sprite, Stage, View } from "#engine";
import { beside, EDGE } from "./speaker";
import { WeakGuideCom } from "./WeakGuideCom";

const FAR = 1000;

export class guideCom extends View({
	shouziMask: Node,
	pointer: WeakGuideCom,
	meizilh: Node,
	places: [Node],
	talk: Node,
	words: RichText,
	goOn: Node,
	clickMask: Node,
	skipBtn: Node,
	blink: Node,
}) {
	/** Adds four dark areas that take the touches. Only what is between them can be pressed. */
	override onLoad() {
		for (let i = 0; i < 4; i++) {
			const shade = this.shouziMask.addChild(assign(new Node("shade"), { isBlockInputEvents: true }));
			shade.setAnchor(0, 0);
			shade.addComponent(Sprite, { sizeMode: "stretch", picture: plain, color: "#0a0d2a" });
		}
	}

	/**
	 * Darkens everything except the spot. `dialog` is the number of the speech bubble's place in `places`, from 1. If
	 * there is no such place, the bubble is near the spot, or at the first place if there is no spot either.
	 */
	light(spot: Node | undefined, dialog: number) {
		const { x, y, width, height } = spot ?? { x: 0, y: 0, width: 0, height: 0 };
		const left = x - width / 2;
		const right = x + width / 2;
		const bottom = y - height / 2;
		const top = y + height / 2;
		const shades = [
			[-FAR, top, FAR, FAR],
			[-FAR, -FAR, FAR, bottom],
			[-FAR, bottom, left, top],
			[right, bottom, FAR, top],
		];
		for (const [i, [x0, y0, x1, y1]] of shades.entries()) {
			this.shouziMask.children[i].setPosition(x0, y0);
			this.shouziMask.children[i].setContentSize(x1 - x0, y1 - y0);
		}

		const { talk, skipBtn } = this;
		const place = (Stage.width - skipBtn.width) / 2 - EDGE;
		const isInItsWay = top > skipBtn.y - skipBtn.height / 2 - EDGE && right > place - skipBtn.width / 2 - EDGE;
		skipBtn.x = isInItsWay ? -place : place;

		talk.position = this.places[dialog - 1]?.position ?? (spot ? beside(spot, talk) : this.places[0].position);
	}
}
