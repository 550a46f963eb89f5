import type { Schedule } from "../calendar";
import type { CalendarRow } from "../Feature";
import type { Player } from "../Player";
import type { Role } from "../Role";
import { resets, roleKey, type StateName, worldState } from "./state";
import type { World } from "./World";

export const clockOf = worldState("clock", (world) => ({
	born: world.now,
	/** In seconds: how far developers have moved the world's clock ahead of the machine's. */
	shift: 0,
	/**
	 * In seconds: how far the world was ahead of the machine's clock (not counting `shift`) at the time `setBackAt`.
	 * The world is ahead after that clock was set back.
	 */
	lead: 0,
	/** The machine's time when `lead` was stored, in seconds since 1970. */
	setBackAt: 0,
	/** The world's events up to this time have happened. */
	settled: world.now,
}));

/** The one-time events that still have to happen, the earliest first. */
const alarmsOf = worldState("alarms", (): { name: string; time: number; json: string }[] => []);
const alarmRules = new Map<string, (world: World, data: never) => void>();

/**
 * Declares an event that happens once. Returns the function that schedules it, such as `answerComes(world, time, {
 * from, to })`.
 */
export function alarm<Data extends object>(alarmName: StateName<Data>, happen: (world: World, data: Data) => void) {
	const name = String(alarmName);
	if (alarmRules.has(name)) throw new Error(`two alarms are called "${name}"`);
	alarmRules.set(name, happen);
	return (world: World, time: number, data: Data) => {
		const alarms = alarmsOf(world);
		alarms.splice(alarms.findLastIndex((other) => other.time <= time) + 1, 0, {
			name,
			time,
			json: JSON.stringify(data),
		});
	};
}

/** Thrown when a calendar event has failed. The change is rolled back and repeated without that event. */
export class EventFault extends Error {}

const REMEMBERED = 500;

/**
 * Returns a function that finds the calendar rows which are due next after a time. It caches the answers, because most
 * roles need the same few.
 */
function timetable<Row extends { when: Schedule }>(rows: Row[], born: () => number) {
	const answers = new Map<number, { time: number; rows: Row[] }>();
	return (after: number) => {
		let next = answers.get(after);
		if (!next) {
			const times = rows.map(({ when }) => when(after, born()));
			const time = Math.min(...times);
			if (!(time > after)) throw new Error(`a schedule stands still at ${after}`);
			next = { time, rows: rows.filter((_, at) => times[at] === time) };
			if (answers.size >= REMEMBERED) answers.clear();
			answers.set(after, next);
		}
		return next;
	};
}

/**
 * Runs the world's events in the order of their times, and those of a role when the role is next used. Skips events
 * that fail. The time of the last event, `settled`, is saved together with the event's effects, so that none runs
 * twice. When an event starts, `world.now` is its time.
 */
export class Calendar {
	/**
	 * Checks all opened documents before and after each event, to find the event that writes a number that can't be
	 * saved. This is slow, so it is only on while a failed change is repeated.
	 */
	checksEvents = false;
	readonly #nextForWorld;
	readonly #nextForRole;
	readonly #settling = new Set<Player>();
	readonly #failed = new Set<string>();

	constructor(
		private readonly world: World,
		rows: CalendarRow[],
	) {
		const resetRows = resets.map(({ name, when }) => ({
			name: `${name} anew`,
			when,
			role: ({ uuid }: Player) => world.documents.remove(roleKey(uuid, name)),
		}));
		const born = () => world.born;
		this.#nextForWorld = timetable(
			rows.filter((row) => "world" in row),
			born,
		);
		// The features' rows come before the resets. If both are due at the same time, the rows still see the old
		// state.
		this.#nextForRole = timetable([...rows.filter((row) => "role" in row), ...resetRows], born);
	}

	/** The time of the world's next event. */
	get next() {
		const { world } = this;
		return Math.min(this.#nextForWorld(clockOf.peek(world).settled).time, alarmsOf.peek(world)[0]?.time ?? Infinity);
	}

	/**
	 * Runs the world's next events: all calendar rows with the earliest time, or the first alarm if it is due before
	 * them.
	 */
	step() {
		const { world, next } = this;
		const clock = clockOf(world);
		const { time, rows } = this.#nextForWorld(clock.settled);
		world.now = clock.settled = Math.max(next, clock.settled);
		if (time === next) {
			for (const row of rows) this.happen(`${row.name} at ${time}`, () => row.world(world));
			return;
		}
		const [{ name, json }] = alarmsOf(world).splice(0, 1);
		this.happen(`${name} ${json} at ${next}`, () => {
			const happen = alarmRules.get(name);
			if (!happen) throw new Error("no feature has this alarm");
			happen(world, JSON.parse(json) as never);
		});
	}

	isBehind(player: Player, { settled }: Role) {
		return this.#nextForRole(settled).time <= this.world.now && !this.#settling.has(player);
	}

	settle(player: Player) {
		const { world } = this;
		const { now } = world;
		this.#settling.add(player);
		try {
			const { role } = player;
			for (let next = this.#nextForRole(role.settled); next.time <= now; next = this.#nextForRole(next.time)) {
				world.now = role.settled = next.time;
				for (const row of next.rows) this.happen(`${row.name} of ${role.uuid} at ${next.time}`, () => row.role(player));
			}
		} finally {
			world.now = now;
			this.#settling.delete(player);
		}
	}

	/**
	 * Runs an event. If it has failed before, skips it, because it would otherwise stop the calendar or lock a role out
	 * for good. `event` contains the event's time, so a daily event runs again on the next day.
	 */
	happen(event: string, happen: () => void) {
		if (this.#failed.has(event)) return;
		if (this.checksEvents) this.world.documents.check();
		try {
			happen();
			if (this.checksEvents) this.world.documents.check();
		} catch (cause) {
			if (cause instanceof EventFault) throw cause;
			this.#failed.add(event);
			this.world.log(`an event failed: ${event} is left out. ${(cause as Error).stack}`);
			throw new EventFault(event, { cause });
		}
	}
}
