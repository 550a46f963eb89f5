import { Component, Timer } from "#engine";

/** Makes the node's children light up and fade, each at its own speed. */
export class TwinkleCom extends Component {
	override update() {
		for (const [i, star] of this.node.children.entries()) {
			const light = Math.max(0, Math.sin(Timer.currentTime / (700 + i * 90) + i * 2));
			star.opacity = 255 * light;
			star.scale = 0.5 + 0.5 * light;
		}
	}
}
