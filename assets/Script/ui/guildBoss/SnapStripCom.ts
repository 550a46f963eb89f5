import { type PointerInput, ScrollView } from "#engine";
import { nearestPlace } from "./BossRules";

/**
 * In seconds. After a swipe, the strip moves on by the swipe's speed times this time, and stops at the nearest place.
 */
const MOMENTUM = 0.12;
const GLIDE = 0.25;
/**
 * In pixels of scrolling. After this much, the mouse wheel moves the strip by one place. The small steps of touch pads
 * are added up.
 */
const NOTCH = 50;

/** A scroll view that comes to rest at fixed places, which are `step` pixels apart. */
export class SnapStripCom extends ScrollView {
	/** In pixels, from one place to the next. */
	step = 110;
	limit = 0;
	onPick?: (place: number) => void;
	#place = 0;
	#turned = 0;

	/**
	 * The index of the place that is nearest to the current scroll position. It can be above `limit` while the player
	 * drags the strip.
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
