import { clamp, Node, Sprite, Timer, View } from "#engine";
import { PanelOrder, ZIndexPanel } from "../../configs/PanelDefine";
import { Panel } from "../component/Panel";

/** In milliseconds. If a load takes less time, the ring isn't shown. */
const RING_DELAY = 150;

/** Everything that the ring is shown for. The ring disappears when this set is empty. */
const waiting = new Set<unknown>();

class RingCom extends View({ ring: Node }) {
	#since = 0;

	override onEnable() {
		this.#since = Timer.currentTime;
		this.update();
	}

	override update() {
		const waited = Timer.currentTime - this.#since;
		this.node.opacity = clamp((waited - RING_DELAY) * 2, 0, 255);
		this.ring.angle = -waited * 0.4;
	}
}

/** A ring that turns while the player waits for something to load. It takes no touches. */
export class loadingProgressPanel extends Panel {
	override preUrl = "Prefab/loading/LoadingRingPre";
	override view = RingCom;
	override zIndexPanel = ZIndexPanel.loadingLayer;
	override isBlockInputEvents = false;
	override isplaydefultMusic = false;

	/** Keeps the ring's pictures in memory. Otherwise, they could be missing just when the connection is slow. */
	override onfrist() {
		for (const { picture } of this.ui.getComponentsInChildren(Sprite)) picture?.sheet.retain();
	}

	static showLoading(show: boolean, who?: unknown) {
		if (waiting.has(who) === show) return;
		const ring = Panel.of(loadingProgressPanel);
		ring.zIndex = PanelOrder.dialog;
		if (show) waiting.add(who);
		else waiting.delete(who);
		if (waiting.size > 0) ring.open();
		else ring.close();
	}
}
