import { LangManager } from "../manager/LangManager";

type Field = number | string;

const DAY = 86400;
const padded = (field: number) => String(field).padStart(2, "0");

/** Year, month, day, hours, minutes and seconds in the device's time zone. */
function calendar(timestamp: number) {
	const at = new Date(timestamp * 1000);
	return [at.getFullYear(), at.getMonth() + 1, at.getDate(), at.getHours(), at.getMinutes(), at.getSeconds()];
}

/** Days, hours, minutes and seconds. Without days the hours grow beyond 23. */
function duration(time: number, withDays = true) {
	const seconds = Math.max(0, Math.floor(time));
	const days = withDays ? Math.floor(seconds / DAY) : 0;
	return [days, Math.floor((seconds - days * DAY) / 3600), Math.floor(seconds / 60) % 60, seconds % 60];
}

/** Returns the index of the largest unit that isn't zero, or that of the seconds. */
function largestUnit(fields: number[]) {
	return fields.findIndex((field, unit) => field > 0 || unit === 3);
}

/** Four functions, for durations whose largest unit is days, hours, minutes or seconds. */
type Phrases = ((fields: Field[]) => string)[];

const twoUnits: Phrases = [
	(fields) => LangManager.getLangArg("{1}天{2}时", fields),
	(fields) => LangManager.getLangArg("{1}时{2}分", fields),
	(fields) => LangManager.getLangArg("{1}分{2}秒", fields),
	(fields) => LangManager.getLangArg("{1}秒", fields),
];
const threeUnits: Phrases = [
	(fields) => LangManager.getLangArg("{1}天{2}时{3}分", fields),
	(fields) => LangManager.getLangArg("{1}时{2}分{3}秒", fields),
	...twoUnits.slice(2),
];
const twoFields: Phrases = twoUnits.map(() => (fields) => fields.slice(0, 2).join(":"));
const ago: Phrases = [
	(fields) => LangManager.getLangArg("{1}天前", fields),
	(fields) => LangManager.getLangArg("{1}小时前", fields),
	(fields) => LangManager.getLangArg("{1}分钟前", fields),
	(fields) => LangManager.getLangArg("{1}秒前", fields),
];

function phrase(phrases: Phrases, fields: number[], write: (field: number) => Field = String) {
	const unit = largestUnit(fields);
	return phrases[unit](fields.slice(unit).map(write));
}

const dateUnits = () => [LangManager.getLang("年"), LangManager.getLang("月"), LangManager.getLang("日")];
const clockUnits = () => [LangManager.getLang("时"), LangManager.getLang("分"), LangManager.getLang("秒")];

function joined(fields: number[], separator: string, units: string[]) {
	return separator ? fields.join(separator) : fields.map((field, at) => field + units[at]).join("");
}

/**
 * Converts timestamps and durations, both in seconds, to text. The comments of most functions are examples of what they
 * return.
 */
export const TimeText = {
	/** 2024-03-05 07:08:09 */
	toDateTime(timestamp: number) {
		const fields = calendar(timestamp).map(padded);
		return `${fields.slice(0, 3).join("-")} ${fields.slice(3).join(":")}`;
	},
	/** 03-05 07:08 */
	toClockNYRHMS: (timestamp: number): string => TimeText.toDateTime(timestamp).slice(-14, -3),
	/** 2024年3月5日 */
	toDate(timestamp: number, separator = "", withYear = true) {
		const first = withYear ? 0 : 1;
		return joined(calendar(timestamp).slice(first, 3), separator, dateUnits().slice(first));
	},
	/** 2024.3.5 */
	toDateTwo2: (timestamp: number): string => TimeText.toDate(timestamp, "."),
	/** 7时8分9秒 */
	toDateminute: (timestamp: number, separator = "") => joined(calendar(timestamp).slice(3), separator, clockUnits()),

	/** 100:02:05 */
	toClockHMS: (seconds: number) => duration(seconds, false).slice(1).map(padded).join(":"),
	/** 2:05, without the hours */
	toClockMS(seconds: number) {
		const [, , minutes, rest] = duration(seconds);
		return `${minutes}:${padded(rest)}`;
	},
	/** 1时2分: the two largest units */
	toDateTwo: (seconds: number) => phrase(twoUnits, duration(seconds)),
	/** 1时2分5秒: the three largest units */
	toDateTwo1: (seconds: number) => phrase(threeUnits, duration(seconds)),
	/** 1时2分5秒, without the days */
	toDateminute1: (seconds: number, separator = "") => joined(duration(seconds).slice(1), separator, clockUnits()),
	/** 01时02分 or 01:02 */
	tocountdown: (seconds: number, withUnits = true, withDays = false) =>
		phrase(withUnits ? twoUnits : twoFields, duration(seconds, withDays), padded),

	/** 3小时前, at most 30天前. Empty for less than a second. */
	toClockHMSBefore: (seconds: number) => (seconds < 1 ? "" : phrase(ago, duration(Math.min(seconds, 30 * DAY)))),
	/** Like `toClockHMSBefore`, but with minutes as the smallest unit. */
	toClockHMSBeforeForFriend(seconds: number): string {
		if (seconds >= 31 * DAY) return LangManager.getLang("30天前");
		if (seconds >= 1 && seconds < 60) return LangManager.getLang("1分钟前");
		return TimeText.toClockHMSBefore(seconds);
	},
};
