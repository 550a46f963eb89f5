import { clamp } from "../clamp";
import { callHandler } from "../prefab/View";
import { clone } from "../scene/clone";
import type { Node } from "../scene/Node";
import { ScrollView } from "./ScrollView";

const TURN_SECONDS = 0.3;
/** In pixels a second. A faster swipe turns the page, however short it was. */
const FLICK = 300;
const DIMMED = 90;

/**
 * The children of `content` are its pages, each as wide as the view. Emits "page-turning" with the index after a turn,
 * by swipe or by code. The first child of a node "indicator" is copied for each page.
 */
export class PageView extends ScrollView {
	override horizontal = true;
	/**
	 * The name of a function of a component at or above the node. It is called with the index after each
	 * "page-turning".
	 */
	turn = "";
	#index = 0;
	#announced = 0;
	#turning = false;
	#fitted = { room: 0, count: -1 };

	get pages() {
		return this.content.children;
	}

	/** The index of the page that is shown, or to which the view is turning. */
	get pageIndex() {
		return this.#index;
	}

	addPage(page: Node) {
		this.content.addChild(page);
		this.#fit();
	}

	removePage(page: Node) {
		if (page.parent === this.content) page.removeFromParent();
		this.#fit();
	}

	scrollToPage(index: number, seconds = TURN_SECONDS) {
		this.#announced = -1;
		this.#fit();
		this.#turnTo(index, seconds);
	}

	override onEnable() {
		super.onEnable();
		this.node.updateLayout();
		this.#fit();
		if (!this.#turning) this.offset = this.#index * this.room;
	}

	override update(seconds: number) {
		this.#fit();
		super.update(seconds);
	}

	protected override thrown(speed: number) {
		const at = this.offset / this.room;
		this.#turnTo(speed > FLICK ? Math.ceil(at) : speed < -FLICK ? Math.floor(at) : Math.round(at), TURN_SECONDS);
	}

	protected override wheeled() {}

	protected override settled() {
		this.#turning = false;
		super.settled();
		if (this.#announced === this.#index) return;
		this.#announced = this.#index;
		this.node.emit("page-turning", this.#index);
		if (this.turn) callHandler(this.node, this.turn, this.#index);
	}

	#turnTo(index: number, seconds: number) {
		this.#index = clamp(index, 0, this.pages.length - 1);
		this.#turning = true;
		this.#drawIndicator();
		// Even without an animation, end the turn in `update`, so that "page-turning" is never emitted during this
		// call.
		if (seconds <= 0) this.scrollToOffset(this.#index * this.room);
		this.scrollToOffset(() => this.#index * this.room, Math.max(seconds, Number.EPSILON));
	}

	#fit() {
		const { room, pages } = this;
		if (room === this.#fitted.room && pages.length === this.#fitted.count) return;
		this.#fitted = { room, count: pages.length };
		for (const page of pages) page.width = room;
		this.content.updateLayout();
		this.#index = clamp(this.#index, 0, pages.length - 1);
		if (!this.#turning) this.#announced = this.#index;
		if (!this.isScrolling && !this.#turning) this.offset = this.#index * room;
		this.#drawIndicator();
	}

	#drawIndicator() {
		const indicator = this.node.getChildByName("indicator");
		if (!indicator) return;
		const count = this.pages.length;
		while (indicator.children.length < count) indicator.addChild(clone(indicator.children[0]));
		for (const [i, dot] of indicator.children.entries()) {
			dot.active = count > 1 && i < count;
			dot.opacity = i === this.#index ? 255 : DIMMED;
		}
	}
}
