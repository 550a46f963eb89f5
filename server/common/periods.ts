// A period is a page of each role on which counts, claims and purchases are written. The calendar turns it.
import { DAY, daily, every, HOUR, monthly, type Schedule, weekly } from "../calendar";
import type { Player } from "../Player";
import { roleState } from "../world/state";

interface Page {
	counts: Record<string, number | undefined>;
	/** Ids, by the name of their list. */
	marks: Record<string, number[] | undefined>;
}

export interface Period {
	page(player: Player): Page;
	isRunning(player: Player): boolean;
	/** Nothing was done in it: the player has been away. */
	isIdle(player: Player): boolean;
	/** When it next ends, for anybody. */
	ends: Schedule;
	/** For this player, if each has an end of their own. */
	endFor?(player: Player): number;
}

const periods: Period[] = [];
const never: Schedule = () => Infinity;
const hourly = every(HOUR);

/** Declares an event's time: it starts `anew` by a schedule, or lasts for the role's first `days`. */
export function period(name: string, { reset, days }: { reset?: Schedule; days?: number }) {
	const pageOf = roleState(`period ${name}`, (): Page => ({ counts: {}, marks: {} }), { reset });
	const declared: Period = {
		page: (player) => pageOf(player.role),
		isRunning: () => true,
		isIdle: (player) => Object.keys(pageOf.peek(player).counts).length === 0,
		ends: reset ?? never,
	};
	if (days) Object.assign(declared, lasting(days));
	periods.push(declared);
	return declared;
}

function lasting(days: number) {
	const endFor = ({ readonlyRole }: Player) => readonlyRole.createTime + days * DAY;
	return { endFor, ends: hourly, isRunning: (player: Player) => player.now < endFor(player) };
}

export const ever = period("ever", {});
export const today = period("day", { reset: daily(0) });
export const thisWeek = period("week", { reset: weekly(1, 0) });
export const thisMonth = period("month", { reset: monthly });

/** A role's first days, for what it has done in all. */
export const firstDays = (days: number): Period => ({ ...ever, ...lasting(days) });

/** By the catalogue's `per`. Events start anew each Monday. */
export function periodOf(per: string) {
	const found = { day: today, week: thisWeek, event: thisWeek, month: thisMonth }[per];
	if (!found) throw new Error(`no period is called "${per}"`);
	return found;
}

export const tallied = (player: Player, key: string, within: Period) => within.page(player).counts[key] ?? 0;

/** Adds to a count in each of these periods that runs; without any, in all. */
export function tally(player: Player, key: string, amount: number, within: readonly Period[] = periods) {
	if (!Number.isSafeInteger(amount) || amount < 0) throw new Error(`"${key}" cannot grow by ${amount}`);
	if (amount === 0) return;
	for (const one of within) {
		if (!one.isRunning(player)) continue;
		const { counts } = one.page(player);
		counts[key] = (counts[key] ?? 0) + amount;
	}
}
