/** The days on which the demon lord is awake: Thursday and Saturday, as `Date.getDay` counts. */
export const EVENINGS = [4, 6];
export const WAKES_AT = 18;

/**
 * Returns when the demon lord wakes up and goes to sleep, in epoch seconds: today if today is one of the `EVENINGS`,
 * otherwise on the next of these days.
 */
export function nextEvening(now: number) {
	const date = new Date(now * 1000);
	let days = 0;
	while (!EVENINGS.includes((date.getDay() + days) % 7)) days++;
	const at = (hour: number) =>
		new Date(date.getFullYear(), date.getMonth(), date.getDate() + days, hour).getTime() / 1000;
	return { wakes: at(WAKES_AT), sleeps: at(24) };
}

export const isAwake = (now: number) => now >= nextEvening(now).wakes;
