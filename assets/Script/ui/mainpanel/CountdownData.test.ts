/*
 * Checks the countdown texts of the town's icons against a clock that the tests move by hand. Each
 * test sets remaining times or icons, then lets `says` advance the clock and update the texts. The
 * clock, the stores and the unlocked systems are set anew before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { Timer } from "#engine/time";
import { resetStores } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { RoleSystemNet, YunYingIconNet } from "../../net/NetData";
import { CountdownData, type CountdownIcon } from "./CountdownData";

const TUESDAY_NOON = new Date(2025, 0, 7, 12).getTime();
let now = 0;
Timer.now = () => now;

const unlock = (isOpen: number, ...ids: number[]) =>
	RoleSystemDefiine.GC_ROLESYSTEM_QUERY(ids.map((id) => RoleSystemNet.of({ id, isOpen })));

/** Returns the icon's text after each of these pauses, in seconds. */
const says = (icon: CountdownIcon, ...pauses: number[]) =>
	pauses.map((seconds) => {
		// The pauses add up, and nothing is updated within one, so a long pause acts like a hidden
		// page.
		now += seconds * 1000;
		CountdownData.updataTime();
		return CountdownData.texts[icon];
	});

beforeEach(() => {
	now = TUESDAY_NOON;
	resetStores();
	unlock(1, 1006, 1302, 1401);
});

// In the last case, 7210 seconds pass with 10 left, so the season began 7200 seconds ago: 172800 -
// 7200 = 165600 seconds, or 1 day and 22 hours.
test.each([
	["the icon says when the season is over", 2, 1, [1, 1, 9000], ["剩余5天1时", "已结束", "已结束"]],
	[
		"the countdown is hidden and doesn't run while a whole day of the pause is left",
		3,
		86_400,
		[1, 5000],
		[undefined, undefined],
	],
	[
		"the countdown of the pause's last day is followed by that of the season",
		3,
		86_399,
		[1, 86_398, 1],
		["23时59分", "2天0时", "剩余1天23时"],
	],
	[
		"a season that began while the page was hidden is shorter by that time",
		3,
		10,
		[7210, 1],
		["1天22时", "剩余1天21时"],
	],
])("the ladder: %s", (_, state, seconds, pauses, texts) => {
	CountdownData.setTiantiTime(seconds, state);
	expect(says("tianti", ...pauses)).toEqual(texts);
});

test("a ladder without a state is shown while the icon list has it and its system is open", () => {
	CountdownData.takeIcons([YunYingIconNet.of({ panelID: 3402 })]);
	expect(says("tianti", 1)).toEqual([""]);
	unlock(0, 1401);
	expect(says("tianti", 1)).toEqual([undefined]);
});

// On Tuesday the clock stands still at 100 seconds. A day later it is Wednesday, so it starts with
// all 100, then shows 100 - 41 = 59.
test("the guild war's countdown only runs on the days of the war", () => {
	CountdownData.setGhzTime(100);
	expect(says("ghz", 1, 86_400, 41, 59)).toEqual([undefined, "1分40秒", "59秒", undefined]);
});

test("the guild war uses the server's weekday if it is known", () => {
	CountdownData.setGhzTime(100);
	const days = [1, 2].map((day) => RoleSystemNet.of({ id: day, doubleDay: day, dobule: Number(day === 1) }));
	RoleSystemDefiine.GC_ROLESYSTEM_QUERY([...days, RoleSystemNet.of({ id: 1006, isOpen: 1 })]);
	expect(says("ghz", 1)).toEqual(["1分40秒"]);
});

// 90000 seconds are more than a day, so the clock stands still and never reaches the last day by
// itself. With 200 it runs even while locked: 200 - 100 - 1 = 99 seconds.
test("the king tournament's countdown only runs on the last day, also while its system is locked", () => {
	CountdownData.setWangZheTime(90_000);
	expect(says("wangzhe", 1, 10_000)).toEqual([undefined, undefined]);
	CountdownData.setWangZheTime(200);
	unlock(0, 1302);
	expect(says("wangzhe", 100)).toEqual([undefined]);
	unlock(1, 1302);
	expect(says("wangzhe", 1)).toEqual(["1分39秒"]);
});

// The first two panels share one countdown, so 5 replaces 500.
test("the last of two limited events sets their countdown, and other countdowns go on when it ends", () => {
	const icon = (panelID: number, leftTime: number) => YunYingIconNet.of({ panelID, leftTime });
	CountdownData.takeIcons([icon(7010, 500), icon(7021, 5), icon(7041, 60)]);
	expect(says("xianshi", 1, 3, 1)).toEqual(["4秒", "1秒", undefined]);
	expect(CountdownData.texts.kfzh).toBe("55秒");
});
