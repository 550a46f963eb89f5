import { tasks } from "../../catalogue";
import type { Feature } from "../Feature";
import type { Player } from "../Player";
import { within } from "../Refusal";
import { ever, type Period, tallied, tally, today } from "./periods";

const names = new Set(tasks.counters.map(({ id }) => id));

/** A counter is a row of `tasks.counters`. */
export function knownCounter(counter: string) {
	if (!names.has(counter)) throw new Error(`no counter is called "${counter}"`);
	return counter;
}

/** A deed counts for ever, for the day, for the week and for each event that runs. */
export const count = (player: Player, counter: string, amount = 1) => tally(player, knownCounter(counter), amount);

export const counted = (player: Player, counter: string, period = ever) =>
	tallied(player, knownCounter(counter), period);

/** For a counter that is a record, such as a floor: it never falls, and a period holds what it has risen by. */
export const reach = (player: Player, counter: string, value: number) =>
	count(player, counter, Math.max(0, value - counted(player, counter)));

/** For what a day brings without a deed. It is for those who were there; a fight that ends without them is no login. */
export const dayOfLogin: Period = {
	...today,
	// Counting settles a role, so who was not there at all is left alone.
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
			for (const counter in counters) reach(player, counter, counters[counter](player));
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
