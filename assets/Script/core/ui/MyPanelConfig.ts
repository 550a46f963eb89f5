import { Component, type Node, type PointerInput, Stage, Tween } from "#engine";
import { makeMask } from "../../ui/component/PanelLogic";

const TIPS = 5;

interface Trigger {
	node: Node;
	onNotSelect(): void;
}

/**
 * A component for the root of a pop-up that a `MyButton` opens and closes. Times are in seconds; 0 means the default.
 */
export class MyPanelConfig extends Component {
	static defaultInTime = 0.3;
	static defaultOutTime = 0.3;

	/** The kind of pop-up. Only 5, a tip, behaves differently: a touch outside closes it. */
	panelType = TIPS;
	inTime = 0;
	outTime = 0;
	blackMask = false;
	deleteOnClose = false;
	triggerButton?: Trigger;
	#isOpen = false;
	#mask?: Node;

	doOpen(button: Trigger) {
		if (this.#isOpen) return;
		this.#isOpen = true;
		this.triggerButton = button;
		this.node.opacity = 0;
		this.#fade(255, this.inTime || MyPanelConfig.defaultInTime, () => this.onShowOver());
		if (!this.blackMask) return;
		this.#mask = makeMask();
		this.#mask.setBox({ x: 0, y: 0, width: 2 * Stage.maxWidth, height: 2 * Stage.height });
		this.#mask.get("shade").opacity = 180;
		this.#mask.get("hint").active = false;
		this.#mask.placeBelow(this.node);
	}

	doClose(button: Trigger) {
		if (!this.#isOpen) return;
		this.#isOpen = false;
		this.triggerButton = button;
		this.#fade(0, this.outTime || MyPanelConfig.defaultOutTime, () => this.onRemove());
		this.#letGo();
	}

	onShowOver() {
		if (this.panelType !== TIPS) return;
		this.node.on("touchend", this.onTouchEndThis, this);
		// Listens in the capture phase, because a screen may stop the touch before it bubbles up to the scene.
		Stage.scene.on("touchend", this.onTouchEndMain, this, true);
	}

	onTouchEndThis(touch: PointerInput) {
		touch.stopPropagation();
	}

	onTouchEndMain({ target }: PointerInput) {
		const button = this.triggerButton;
		if (button && !target.isBelow(this.node) && !target.isBelow(button.node)) button.onNotSelect();
	}

	/** If the pop-up isn't destroyed, it must become inactive, because a transparent one would still take touches. */
	onRemove() {
		if (this.deleteOnClose) this.node.destroy();
		else this.node.active = false;
	}

	override onDestroy() {
		this.#letGo();
	}

	#fade(opacity: number, seconds: number, then: () => void) {
		Tween.to(this.node, { opacity }, seconds * 1000, "quadOut", then, 0, true);
	}

	#letGo() {
		this.node.off("touchend", this.onTouchEndThis, this);
		Stage.scene.off("touchend", this.onTouchEndMain, this, true);
		this.#mask?.destroy();
		this.#mask = undefined;
	}
}
