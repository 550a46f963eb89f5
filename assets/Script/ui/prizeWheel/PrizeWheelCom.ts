import { assign, Node, Tween, View } from "#engine";
import { MathUtils } from "../../core/MathUtils";
import type { Script } from "../../core/Script";
import { type Prize, PrizeSlotCom } from "./PrizeSlotCom";

const RADIUS = 178;
const FEWEST_TURNS = 4;

/**
 * A ring of prizes that turn around the middle, each at its own speed. If an animation is cancelled, call `show` to
 * reset the prizes.
 */
export class PrizeWheelCom extends View({ prizeNode: [PrizeSlotCom], dial: Node }) {
	get #slots() {
		return this.prizeNode.filter(({ node }) => node.active);
	}

	/** Places the prizes clockwise from the bottom. Of eight prizes, the fifth and the sixth are at the top. */
	show(prizes: readonly Prize[]) {
		for (const [at, slot] of this.prizeNode.entries()) {
			slot.node.active = at < prizes.length;
			if (!slot.node.active) continue;
			const bearing = 180 + (360 * (at - 0.5)) / prizes.length;
			const radians = bearing * MathUtils.angle_to_degree;
			slot.place({ x: RADIUS * Math.sin(radians), y: RADIUS * Math.cos(radians) }, bearing);
			slot.show(prizes[at]);
		}
	}

	/** Returns the nodes of the prizes with these ids. */
	placesOf(ids: readonly number[]) {
		return this.#slots.filter(({ prize }) => prize && ids.includes(prize.id)).map(({ equit }) => equit);
	}

	/**
	 * Turns the prizes. Those that were won stop first, light up and count how often they were won. `hitIds` can
	 * contain an id several times.
	 */
	spin(script: Script, hitIds: readonly number[]) {
		this.dial.angle = 0;
		script.tween(Tween.to(this.dial, { angle: 720 }, 4400, "sineInOut"));
		return this.#each(script, async (arm, slot, at) => {
			const hits = hitIds.filter((id) => id === slot.prize?.id).length;
			await arm.wait(100 * at);
			await slot.turn(arm, { angle: -360 * (FEWEST_TURNS + at) }, hits > 0 ? 3000 - 300 * at : 3000 + 100 * at);
			slot.node.angle = 0;
			if (hits > 0) await slot.countHits(arm, hits);
		});
	}

	/** Animates new prizes, one after another. */
	ripple(script: Script) {
		return this.#each(script, async (arm, slot, at) => {
			await arm.wait(40 * at);
			await slot.bounce(arm, 160);
		});
	}

	swingOut(script: Script) {
		return this.#each(script, (arm, slot) => slot.turn(arm, { angle: -180, opacity: 0 }, 500));
	}

	swingIn(script: Script) {
		return this.#each(script, (arm, slot, at) => {
			assign(slot.node, { angle: 180, opacity: 0 });
			return slot.turn(arm, { angle: 0, opacity: 255 }, 500 + 120 * at);
		});
	}

	#each(script: Script, act: (arm: Script, slot: PrizeSlotCom, at: number) => Promise<unknown>) {
		return script.all(...this.#slots.map((slot, at) => (arm: Script) => act(arm, slot, at)));
	}
}
