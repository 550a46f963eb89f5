import { tasks } from "../../catalogue";
import type { Feature } from "../Feature";
import type { Player } from "../Player";
import { within } from "../Refusal";
import { addCount, countIn, ever, type Period, today } from "./periods";

const names = new Set(tasks.counters.map(({ id }) => id));

/** Returns the counter. Throws if `tasks.counters` has no such row. */
export function knownCounter(counter: string) {
	if (!names.has(counter)) throw new Error(`no counter is called "${counter}"`);
	return counter;
}

/** Adds to a counter in all running periods, such as the day and the week, and to its total. */
export const count = (player: Player, counter: string, amount = 1) => addCount(player, knownCounter(counter), amount);

export const counted = (player: Player, counter: string, period = ever) =>
	countIn(player, knownCounter(counter), period);

/**
 * Raises a counter that is a record, such as the highest floor. It never falls, and a period counts by how much it
 * rose.
 */
export const raiseTo = (player: Player, counter: string, value: number) =>
	count(player, counter, Math.max(0, value - counted(player, counter)));

/**
 * Like `today`, for rewards that need nothing but a login. If unclaimed, they are only mailed to players who were
 * online on that day. With `today`, others could get them, too, because a fight may end while its player is away.
 */
export const dayOfLogin: Period = {
	...today,
	// Check `today` first, because that is faster: `counted` runs the role's due calendar events.
	isIdle: (player) => today.isIdle(player) || counted(player, "login", today) === 0,
};

function countDay(player: Player) {
	if (counted(player, "login", today) === 0) count(player, "login");
}

export const countersFeature: Feature = {
	login: countDay,
	newDay: countDay,
	afterChange(player) {
		for (const { counters } of player.world.features) {
			for (const counter in counters) raiseTo(player, counter, counters[counter](player));
		}
	},
	commands: {
		count: [
			"COUNTER AMOUNT",
			(player, place, amount) =>
				count(player, tasks.counters[within(place, 1, tasks.counters.length) - 1].id, within(amount, 1, 1e9)),
		],
	},
};
