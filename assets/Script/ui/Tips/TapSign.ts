import { Assets, Component, Faults, Input, type Prefab, Stage, Timer, timer } from "#engine";
import { PanelOrder } from "../../configs/PanelDefine";
import { Tap } from "../../core/Tap";
import { Global } from "../../Global";

const RING = "Prefab/loading/LoadingRingPre";
const SCALE = 0.5;
// Milliseconds.
const DELAY = 300;
const LOOK_AGAIN = 100;

/** Turns on what the player has tapped, or in the middle once that is gone or covered. */
class TapSignCom extends Component {
	tap!: Tap;
	#place = Stage.scene;

	override onEnable() {
		this.#findPlace();
		this.every(LOOK_AGAIN, () => this.#findPlace());
		this.update();
	}

	override update() {
		if (!this.tap.isUnderWay) return this.node.destroy();
		const { x, y } = Global.loadingLayer.fromStage(this.#place.toWorld(this.#place.middle));
		this.node.setPosition(x, y);
		this.node.get("ring").angle = -0.4 * Timer.currentTime;
	}

	#findPlace() {
		const { node } = this.tap;
		const isSeen = node.activeInHierarchy && Input.targetAt(node.toWorld(node.middle)).isBelow(node);
		this.#place = isSeen ? node : Stage.scene;
	}
}

let ring: Prefab | undefined;

const load = () => Assets.load(RING, "prefab").then((loaded) => (ring = loaded), Faults.report);

function show(tap: Tap) {
	if (!tap.isUnderWay) return;
	if (!ring) return load();
	const node = ring.instantiate();
	Object.assign(node, { name: "under way", zIndex: PanelOrder.dialog, scale: SCALE, ownDrawList: true });
	node.addComponent(TapSignCom, { tap });
	Global.loadingLayer.addChild(node);
}

/** A tap that must wait shows so, after a moment. */
export function signTaps() {
	// Now: on a slow line it would come too late.
	load();
	Tap.onWait = (tap) => timer.once(DELAY, tap, show, [tap]);
}
