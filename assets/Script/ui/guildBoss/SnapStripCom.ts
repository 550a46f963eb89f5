import { type PointerInput, ScrollView } from "#engine";
import { nearestPlace } from "./BossRules";

/** In seconds: after a swipe, the strip moves on as far as it would at the same speed in this time. */
const MOMENTUM = 0.12;
const GLIDE = 0.25;
/**
 * The mouse wheel moves the strip by one place when it has turned this far. Touch pads send many small steps, which are
 * added up.
 */
const NOTCH = 50;

/** A scroll view that always stops at one of its places. */
export class SnapStripCom extends ScrollView {
	/** In pixels, from one place to the next. */
	step = 110;
	limit = 0;
	onPick?: (place: number) => void;
	#place = 0;
	#turned = 0;

	/**
	 * The index of the place that is nearest at the moment. While the player drags the strip, it can be beyond `limit`.
	 */
	get passing() {
		return nearestPlace(this.offset, this.step, Infinity);
	}

	glideTo(place: number) {
		this.#place = place;
		this.scrollToOffset(place * this.step, GLIDE);
	}

	protected override thrown(speed: number) {
		this.#snap(this.offset + speed * MOMENTUM);
	}

	protected override wheeled({ delta }: PointerInput) {
		this.#turned += delta.y;
		if (Math.abs(this.#turned) < NOTCH) return;
		this.#snap((this.#place + Math.sign(this.#turned)) * this.step);
		this.#turned = 0;
	}

	#snap(offset: number) {
		const place = nearestPlace(offset, this.step, this.limit);
		this.glideTo(place);
		this.onPick?.(place);
	}
}
