/*
 * Checks the texts for times, numbers and typed messages against fixed examples. The table covers
 * functions that return a text, and the last test covers the two that return a number.
 */
import { expect, test } from "vitest";
import { NumberText } from "./NumberText";
import { TimeText } from "./TimeText";
import { TypedText } from "./TypedText";

const DAY = 86400;
/**
 * Built from local time, in seconds. Months count from 0, so 2 is March.
 */
const morning = new Date(2024, 2, 5, 7, 8, 9).getTime() / 1000;

// The calls run while the table is being built, so one that throws stops the whole file, not just
// its own row.
test.each([
	[TimeText.toDateTime(morning), "2024-03-05 07:08:09"],
	[TimeText.toClockNYRHMS(morning), "03-05 07:08"],
	[TimeText.toDate(morning, "", false), "3月5日"],
	[TimeText.toDateTwo2(morning), "2024.3.5"],
	[TimeText.toDateminute(morning), "7时8分9秒"],
	[TimeText.toClockHMS(3725), "01:02:05"],
	[TimeText.toClockHMS(360_000), "100:00:00"],
	[TimeText.toClockHMS(-3), "00:00:00"],
	[TimeText.toClockMS(3725), "2:05"],
	[TimeText.toDateTwo(3725), "1时2分"],
	[TimeText.toDateTwo(0), "0秒"],
	[TimeText.toDateTwo1(DAY + 61), "1天0时1分"],
	[TimeText.toDateminute1(DAY + 61, ":"), "0:1:1"],
	[TimeText.tocountdown(3725), "01时02分"],
	[TimeText.tocountdown(90_000, false), "25:00"],
	[TimeText.tocountdown(90_000, true, true), "01天01时"],
	[TimeText.tocountdown(7, false), "07"],
	[TimeText.toClockHMSBefore(0), ""],
	[TimeText.toClockHMSBefore(40 * DAY), "30天前"],
	[TimeText.toClockHMSBeforeForFriend(7200), "2小时前"],
	[TimeText.toClockHMSBeforeForFriend(5), "1分钟前"],
	[NumberText.numberFix(99_999), "99999"],
	[NumberText.numberFix(123_456), "12万"],
	[NumberText.numberFix(123_456_789), "1.23亿"],
	[NumberText.ItemCountFix(12_345), "1万"],
	[NumberText.toPercent(5), "0.05%"],
	[TypedText.setStremoj("##10##11###99"), "##10<img src='s11'/>#<img src='s99'/>"],
])("%s is %s", (text, expected) => expect(text).toBe(expected));

test("typed text is measured by width and by its emoji", () => {
	expect(TypedText.stringLength("ab^国")).toBe(6);
	// `map` passes the bare function, with an index and the array as further arguments, so
	// `findemjNum` must need no `this` and ignore them.
	expect(["##12##50", "##xx##12", "####12", "##10"].map(TypedText.findemjNum)).toEqual([2, 2, 1, 0]);
});
