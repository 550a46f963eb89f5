// A period holds each role's counts, claims and purchases for a time, such as a day. At the end of most periods, the
// calendar resets them.
import { DAY, daily, every, HOUR, monthly, type Schedule, weekly } from "../calendar";
import type { Player } from "../Player";
import { roleState } from "../world/state";

interface Page {
	counts: Record<string, number | undefined>;
	/**
	 * The ids of marked rows, such as claimed goals. A key consists of the list's name and the mark:
	 * `milestones/claimed`.
	 */
	marks: Record<string, number[] | undefined>;
}

export interface Period {
	page(player: Player): Page;
	isRunning(player: Player): boolean;
	/**
	 * Whether the player has done nothing that counts in the period. Unclaimed rewards are usually not mailed to such
	 * players.
	 */
	isIdle(player: Player): boolean;
	/** The times at which to look for players whose period has ended. */
	ends: Schedule;
	/** When the period ends for this player, if that differs between players. */
	endFor?(player: Player): number;
}

const periods: Period[] = [];
const never: Schedule = () => Infinity;
const hourly = every(HOUR);

/**
 * Declares a period. It restarts by the schedule `reset`, or lasts for the role's first `days` days. Without either, it
 * never ends.
 */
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

/** Returns a period that lasts for a role's first `days` days. It uses the counts of `ever`. */
export const firstDays = (days: number): Period => ({ ...ever, ...lasting(days) });

/** Returns the period that the catalogue calls `per`. Events restart each Monday. */
export function periodOf(per: string) {
	const found = { day: today, week: thisWeek, event: thisWeek, month: thisMonth }[per];
	if (!found) throw new Error(`no period is called "${per}"`);
	return found;
}

export const countIn = (player: Player, key: string, within: Period) => within.page(player).counts[key] ?? 0;

/** Adds to a count in each period of `within` that is running. By default, `within` contains all declared periods. */
export function addCount(player: Player, key: string, amount: number, within: readonly Period[] = periods) {
	if (!Number.isSafeInteger(amount) || amount < 0) throw new Error(`"${key}" cannot grow by ${amount}`);
	if (amount === 0) return;
	for (const one of within) {
		if (!one.isRunning(player)) continue;
		const { counts } = one.page(player);
		counts[key] = (counts[key] ?? 0) + amount;
	}
}
