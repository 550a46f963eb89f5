// All times are in seconds since 1970. Days and weeks begin at midnight in the server's time zone.
export const MINUTE = 60;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;
export const WEEK = 7 * DAY;

/**
 * Returns the time of `hour` o'clock, `days` days after the day of `time`. Not every day has 24 hours, so don't add
 * seconds instead.
 */
export function dayStart(time: number, days = 0, hour = 0) {
	const date = new Date(time * 1000);
	return new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, 0, hour * 60).getTime() / 1000;
}

/** Returns 1 for Monday and 7 for Sunday. */
export const weekday = (time: number) => new Date(time * 1000).getDay() || 7;

/** Returns Monday 0:00 of the week of `time`. */
export const weekStart = (time: number) => dayStart(time, 1 - weekday(time));

/** The number of midnights between two times. */
export const daysBetween = (from: number, to: number) => Math.round((dayStart(to) - dayStart(from)) / DAY);

/** Returns the schedule's first time after `after`. `born` is when the world began. */
export type Schedule = (after: number, born: number) => number;

/** Repeats every `seconds`, counted from 0:00 of the world's first day. */
export const every =
	(seconds: number): Schedule =>
	(after, born) =>
		dayStart(born) + (Math.floor((after - dayStart(born)) / seconds) + 1) * seconds;

export const daily =
	(hour: number): Schedule =>
	(after) =>
		dayStart(after, dayStart(after, 0, hour) > after ? 0 : 1, hour);

export const weekly =
	(day: number, hour: number): Schedule =>
	(after) => {
		const days = day - weekday(after);
		return dayStart(after, dayStart(after, days, hour) > after ? days : days + 7, hour);
	};

export const monthly: Schedule = (after) => {
	const date = new Date(after * 1000);
	return new Date(date.getFullYear(), date.getMonth() + 1).getTime() / 1000;
};

/** The end of each season of `days` days. The first season begins with the world's first day. */
export const seasonEnd =
	(days: number): Schedule =>
	(after, born) =>
		dayStart(born, (Math.floor(daysBetween(born, after) / days) + 1) * days);
