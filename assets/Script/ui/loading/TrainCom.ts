import { Node, View } from "#engine";

const WHEEL_DEGREES_PER_PIXEL = 180 / Math.PI / 22;
/** In seconds: how long a cloud of smoke is visible. */
const PUFF_LIFE = 1.8;

/** Animates the toy train. The loading bar moves it. */
export class TrainCom extends View({ locomotive: Node, wheels: [Node], passengers: [Node], puffs: [Node] }) {
	#time = 0;

	override update(seconds: number) {
		this.#time += seconds;
		const time = this.#time;
		this.locomotive.angle = Math.sin(time * 12) * 0.8;
		for (const wheel of this.wheels) wheel.angle = -this.node.x * WHEEL_DEGREES_PER_PIXEL;
		for (const [i, passenger] of this.passengers.entries()) passenger.y = Math.abs(Math.sin(time * 5 - i * 0.9)) * 8;
		for (const [i, puff] of this.puffs.entries()) {
			const age = (time / PUFF_LIFE + i / this.puffs.length) % 1;
			puff.setPosition(-190 * age ** 1.5, 130 * age ** 0.7);
			puff.scale = 0.3 + 0.9 * age;
			puff.opacity = 255 * Math.min(age * 10, 1, (1 - age) * 3);
		}
	}
}
