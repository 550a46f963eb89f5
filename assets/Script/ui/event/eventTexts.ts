import { LangManager } from "../../manager/LangManager";
import { TimeText } from "../../utils/TimeText";

/**
 * Inserts the first and the last day of an event into `text`. If the event has no end, returns a text that says so. An
 * event that ends at 0:00 has its last day on the day before.
 */
export function eventDates(start: number, end: number, text = "{1}-{2}") {
	if (end <= 0) return LangManager.getLang("长期有效");
	return LangManager.getLangArg(text, [start > 0 ? TimeText.toDateTwo2(start) : "", TimeText.toDateTwo2(end - 1)]);
}

export const dayName = (day: number) => LangManager.getLangArg("第{1}天", [day]);

/** The text and the time format of an event's countdown. */
export const timeLeft = { text: "剩余时间: {1}", format: TimeText.toDateTwo };
