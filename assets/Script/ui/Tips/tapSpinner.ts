import { Assets, assign, Component, Faults, Input, type Node, type Prefab, Stage, Timer, timer } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { Tap } from "../../core/Tap";
import { Global } from "../../Global";

const RING = "Prefab/loading/LoadingRingPre";
const LOOK = { scale: 0.46, opacity: 225 };
// In milliseconds: how long a request must be pending before the spinner appears, and how often the spinner's place
// is checked.
const DELAY = 300;
const LOOK_AGAIN = 100;

/**
 * A spinner on the button that the player has tapped, until the answer arrives. If the button has been hidden or
 * covered for a moment, the spinner moves to the middle of the screen. It disappears if the player has tapped something
 * else by then.
 */
class TapSpinnerCom extends Component {
	tap!: Tap;
	#place?: Node;
	/** `#since` is when the spinner came to its current place, and `#seenAt` when the button was last visible. */
	#since = 0;
	#seenAt = -Infinity;

	override onEnable() {
		this.#findPlace();
		this.every(LOOK_AGAIN, () => this.#findPlace());
		this.update();
	}

	override update() {
		if (!this.tap.isPending) return this.node.destroy();
		const place = this.#place ?? Stage.scene;
		const { x, y } = Global.loadingLayer.fromStage(place.toWorld(place.middle));
		this.node.setPosition(x, y);
		// Hide the spinner in the middle while a screen's loading indicator is there.
		const isDouble = place === Stage.scene && !!Global.loadingLayer.getChildByName("loadingProgressPanel");
		const isHidden = isDouble || !this.#place;
		this.node.opacity = isHidden ? 0 : Math.min(LOOK.opacity, 2 * (Timer.currentTime - this.#since));
		this.node.get("ring").angle = -0.4 * Timer.currentTime;
	}

	#findPlace() {
		const { node, isLatest } = this.tap;
		const isSeen = node.activeInHierarchy && Input.targetAt(node.toWorld(node.middle)).isBelow(node);
		if (isSeen) this.#seenAt = Timer.currentTime;
		// Don't move the spinner to the middle at once: the answer itself may cover the button while its pictures are
		// loading.
		const isAwaited = isLatest && Timer.currentTime >= this.#seenAt + DELAY;
		const place = isSeen ? node : isAwaited ? Stage.scene : undefined;
		if (place !== this.#place) this.#since = Timer.currentTime;
		this.#place = place;
	}
}

let spinnerPrefab: Prefab | undefined;
const spinners = new WeakMap<Node, TapSpinnerCom>();

const load = () => Assets.load(RING, "prefab").then((loaded) => (spinnerPrefab = loaded), Faults.report);

function addSpinner(node: Node, tap: Tap) {
	assign(node, { name: "tap spinner", zIndex: PanelOrder.dialog, scale: LOOK.scale, ownDrawList: true });
	const sign = node.addComponent(TapSpinnerCom, { tap });
	Global.loadingLayer.addChild(node);
	return sign;
}

function show(tap: Tap) {
	if (!tap.isPending) return;
	if (!spinnerPrefab) return load();
	const known = spinners.get(tap.node);
	// Several quick taps on a button share one spinner, which stays until the last one is done.
	if (known?.running) known.tap = tap;
	else spinners.set(tap.node, addSpinner(spinnerPrefab.instantiate(), tap));
}

/** Shows a spinner for each tap that is still pending after a moment. */
export function showTapSpinners() {
	// Load the spinner at once, because it would come too late on a slow connection.
	load();
	Tap.onPending = (tap) => timer.once(DELAY, tap, show, [tap]);
}
