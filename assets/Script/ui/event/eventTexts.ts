import { LangManager } from "../../manager/LangManager";
import { TimeText } from "../../utils/TimeText";

/** From the first day to the last: an event that ends at 0:00 does not run on that day. */
export const eventDates = (start: number, end: number) => [start, end - 1].map(TimeText.toDateTwo2).join("-");

export const dayName = (day: number) => LangManager.getLangArg("第{1}天", [day]);

/** The look of an event's countdown. */
export const timeLeft = { text: "剩余时间: {1}", format: TimeText.toDateTwo };
