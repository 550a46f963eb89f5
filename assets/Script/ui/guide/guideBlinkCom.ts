import { Ease, Node, View } from "#engine";

/** Pairs of a time in seconds, and how far the eyes are open at that time: 0 is shut, and 1 is open. */
// biome-ignore format: a table
const BLINK = [[0, 0], [0.7, 0.5], [1, 0.1], [1.8, 1]];
const [SHUT, OPEN] = [270, 820];

/** Shows eyes that open, blink once and stay open. After that, the node is deactivated. */
export class guideBlinkCom extends View({ blinkDim: Node, blackMask: Node, blinkMark: Node }) {
	#time = 0;

	override onEnable() {
		this.#time = 0;
	}

	override update(seconds: number) {
		this.#time += seconds;
		const next = BLINK.findIndex(([time]) => time > this.#time);
		this.node.active = next > 0;
		if (next <= 0) return;
		const [[since, from], [until, to]] = BLINK.slice(next - 1);
		const open = from + (to - from) * Ease.sineInOut((this.#time - since) / (until - since));
		this.blackMask.y = SHUT + (OPEN - SHUT) * open;
		this.blinkMark.y = -this.blackMask.y;
		this.blinkDim.opacity = 220 * (1 - open);
	}
}
