import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Countdown } from "../../utils/Countdown";
import { TimeText } from "../../utils/TimeText";

export interface CountdownLook {
	/** Writes the seconds; as 04:12:33 unless given. */
	format?: (seconds: number) => string;
	/** The words around the time: "{1}后刷新". */
	text?: string;
	/** What it says once it has run out; else the last time stays. */
	over?: string;
	/** It counts up, and stands at so many seconds when the countdown runs out. */
	upTo?: number;
	/** Not for one that had run out before it was shown, so that asking the server again makes no loop. */
	onEnd?: () => void;
}

/** Keeps a label at the time of a countdown, for as long as it is on the screen. */
export class CountdownCom extends View({ label: Label }) {
	#countdown?: Countdown;
	#look: CountdownLook = {};
	#ran = false;

	/** A number is seconds from now. */
	show(time: Countdown | number, look: CountdownLook = {}) {
		if (time !== this.#countdown) this.#ran = false;
		this.#countdown = time instanceof Countdown ? time : Countdown.in(time);
		this.#look = look;
		this.#beat();
	}

	/** Stops, and says this instead. */
	stop(text = "") {
		this.#countdown = undefined;
		this.label.string = LangManager.getLang(text);
	}

	override onEnable() {
		this.#beat();
	}

	#beat() {
		if (!this.#countdown) return;
		const { format = TimeText.toClockHMS, text = "{1}", over, upTo, onEnd } = this.#look;
		const left = Math.max(0, this.#countdown.left);
		const time = format(upTo === undefined ? left : upTo - left);
		this.label.string = LangManager.getLangArg(left > 0 ? text : (over ?? text), [time]);
		if (!this.running) return;
		const ends = this.#ran && left === 0;
		this.#ran = left > 0;
		if (left > 0) this.after(this.#countdown.untilChange, this.#beat);
		if (ends) onEnd?.();
	}
}
