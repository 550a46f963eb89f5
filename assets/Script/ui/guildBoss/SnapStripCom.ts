import { ScrollView } from "#engine";
import { nearestPlace } from "./BossRules";

/** How far a throw carries, in seconds of its speed. */
const CARRY = 0.12;
const GLIDE = 0.25;

/** A strip that comes to rest on one of its places, up to a limit. */
export class SnapStripCom extends ScrollView {
	/** From one place to the next. */
	step = 110;
	limit = 0;
	onPick?: (place: number) => void;

	/** Also one beyond the limit, while the finger holds it there. */
	get passing() {
		return nearestPlace(this.offset, this.step, Infinity);
	}

	glideTo(place: number) {
		this.scrollToOffset(place * this.step, GLIDE);
	}

	protected override thrown(speed: number) {
		this.#snap(this.offset + speed * CARRY);
	}

	/** The mouse's wheel leaves it anywhere. */
	protected override settled() {
		super.settled();
		if (Math.abs(this.offset - nearestPlace(this.offset, this.step, this.limit) * this.step) > 1)
			this.#snap(this.offset);
	}

	#snap(offset: number) {
		const place = nearestPlace(offset, this.step, this.limit);
		this.glideTo(place);
		this.onPick?.(place);
	}
}
