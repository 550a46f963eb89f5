import { type PointerInput, ScrollView } from "#engine";
import { nearestPlace } from "./BossRules";

/** How far a throw carries, in seconds of its speed. */
const CARRY = 0.12;
const GLIDE = 0.25;
/** A wheel turns it by one place when it has gone this far; a touch pad gets there in small steps. */
const NOTCH = 50;

/** A strip that comes to rest on one of its places, up to a limit. */
export class SnapStripCom extends ScrollView {
	/** From one place to the next. */
	step = 110;
	limit = 0;
	onPick?: (place: number) => void;
	#place = 0;
	#turned = 0;

	/** Also one beyond the limit, while the finger holds it there. */
	get passing() {
		return nearestPlace(this.offset, this.step, Infinity);
	}

	glideTo(place: number) {
		this.#place = place;
		this.scrollToOffset(place * this.step, GLIDE);
	}

	protected override thrown(speed: number) {
		this.#snap(this.offset + speed * CARRY);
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
