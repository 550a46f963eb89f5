export const HOUR = 3600;
export const DAY = 24 * HOUR;
export const WEEK = 7 * DAY;

/** Monday 0:00 of that week, in local time as the client counts its days. All times are seconds since 1970. */
export function weekStart(time: number) {
	const date = new Date(time * 1000);
	date.setHours(0, 0, 0, 0);
	date.setDate(date.getDate() - ((date.getDay() + 6) % 7));
	return date.getTime() / 1000;
}

/** An event that starts each week on `day` (1 Monday): the seconds to its end if it runs, else to its start. */
export function weekly(now: number, day: number, hour: number, seconds: number) {
	const since = (now - weekStart(now) - (day - 1) * DAY - hour * HOUR + WEEK) % WEEK;
	const isRunning = since < seconds;
	return { isRunning, leftTime: (isRunning ? seconds : WEEK) - since };
}
