import { Component, Timer } from "#engine";

const BREATH = { time: 1600, depth: 0.14 };

/** Makes the node grow and shrink endlessly, in step with all others that have this component. */
export class Breathing extends Component {
	override update() {
		this.node.scale = 1 + BREATH.depth * Math.sin((Timer.currentTime / BREATH.time) * 2 * Math.PI);
	}
}
