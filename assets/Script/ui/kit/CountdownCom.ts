import { Label, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { Countdown } from "../../utils/Countdown";
import { TimeText } from "../../utils/TimeText";

export interface CountdownLook {
	/** Converts the seconds to text. By default: 04:12:33. */
	format?: (seconds: number) => string;
	/** The text around the time, such as "{1}后刷新". The time replaces `{1}`. */
	text?: string;
	/** The text after the end. By default, it is `text` with the final time, such as 00:00:00. */
	over?: string;
	/** Counts up instead, and ends at this number of seconds. */
	upTo?: number;
	/**
	 * Called once when the countdown has ended, but only if it was visible before the end. Otherwise, a request that is
	 * sent here could repeat for ever.
	 */
	onEnd?: () => void;
}

/** Shows the remaining time in a label and updates it while it is visible. */
export class CountdownCom extends View({ label: Label }) {
	#countdown?: Countdown;
	#look: CountdownLook = {};
	#wasRunning = false;

	/** `time` can also be a number of seconds from now. */
	show(time: Countdown | number, look: CountdownLook = {}) {
		if (time !== this.#countdown) this.#wasRunning = false;
		this.#countdown = time instanceof Countdown ? time : Countdown.in(time);
		this.#look = look;
		this.#beat();
	}

	/** Stops the countdown and shows this text instead. */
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
		const ends = this.#wasRunning && left === 0;
		this.#wasRunning = left > 0;
		if (left > 0) this.after(this.#countdown.untilChange, this.#beat);
		if (ends) onEnd?.();
	}
}
