import { DAY, dayStart } from "../calendar";
import type { Feature } from "../Feature";
import { toast } from "../message";
import { Player } from "../Player";
import { Refusal } from "../Refusal";
import type { Role } from "../Role";
import { Calendar, clockOf, EventFault } from "./Calendar";
import { Documents, NonNumber, type Storage } from "./Documents";
import { roleKey, uuidIn } from "./state";

export interface Settings {
	/** Allows developer commands and test purchases. */
	developer: boolean;
	/** Unlocks the systems at every level, except for those that are closed to everybody. */
	unlockAll: boolean;
}

export interface WorldOptions extends Partial<Settings> {
	/** Without storage, nothing is saved. */
	storage?: Storage;
	/** Returns the machine's time in seconds since 1970. */
	now?: () => number;
	random?: () => number;
	log?: (line: string) => void;
}

const CALENDAR = "the calendar";
/**
 * In days. If the world has missed at least this many days, the server logs it, because catching up may take a while.
 */
const MIN_LOGGED_DAYS = 30;
const LEAD_DECAY = 0.1;
const FAULT = "服务器出了点问题，请稍后再试";

/** All roles and the state that they share, with one clock. Change them only within `change`. */
export abstract class World {
	readonly settings: Settings;
	readonly documents: Documents;
	readonly calendar: Calendar;
	/** All players by uuid: online and offline, real and computer-controlled. */
	readonly players = new Map<string, Player>();
	readonly online = new Set<Player>();
	readonly random: () => number;
	readonly log: (line: string) => void;
	/** In seconds since 1970. It stays the same during a change, except while calendar events run. */
	now: number;
	/** The time that `now` is moved to. It is later than `now` while missed events run. */
	targetTime: number;
	readonly #machineTime: () => number;
	#lastSentDay: number;
	/** The callbacks of the running change: `done` for after the commit, `undone` for a rollback. */
	#pending?: { done: (() => void)[]; undone: (() => void)[] };

	constructor(
		readonly features: readonly Feature[],
		{ storage, now, random, log, developer = false, unlockAll = false }: WorldOptions,
	) {
		this.settings = { developer, unlockAll };
		this.random = random ?? Math.random;
		this.log = log ?? ((line) => console.log(`[server] ${line}`));
		this.#machineTime = now ?? (() => Math.floor(Date.now() / 1000));
		this.now = this.#machineTime();
		this.documents = new Documents(storage);
		this.calendar = new Calendar(
			this,
			features.flatMap((feature) => feature.calendar ?? []),
		);
		for (const key of this.documents.keys()) {
			const uuid = uuidIn(key);
			if (uuid && key === roleKey(uuid)) this.players.set(uuid, new Player(this, uuid));
		}
		this.now = this.targetTime = Math.max(clockOf(this).settled, this.documents.savedAt);
		this.#lastSentDay = dayStart(this.now);
		this.documents.commit(this.now);
	}

	abstract disconnect(player: Player, code: number, reason: string): void;

	get born() {
		return clockOf.peek(this).born;
	}

	/**
	 * Runs a transaction. If `run` throws, everything is rolled back and the actor gets an error message. Otherwise,
	 * all changes are saved together, and only then are the messages sent. Within another change, `run` becomes part of
	 * that one. Returns whether it succeeded.
	 */
	change(what: string, run: () => void, actor?: Player) {
		if (this.#pending) {
			run();
			return true;
		}
		this.tick();
		return this.#attempt(what, run, actor);
	}

	/**
	 * Runs `effect` once the running change is saved. For what can't be rolled back, such as a message or a closed
	 * socket.
	 */
	afterCommit(effect: () => void) {
		if (this.#pending) this.#pending.done.push(effect);
		else effect();
	}

	addRole(role: Role) {
		const player = new Player(this, role.uuid);
		this.documents.put(roleKey(role.uuid), role);
		this.players.set(role.uuid, player);
		this.#pending?.undone.push(() => this.players.delete(role.uuid));
		return player;
	}

	moveClock(seconds: number) {
		clockOf(this).shift += seconds;
		this.afterCommit(() => {
			// Move the target time, too. Otherwise, `#readClock` would conclude that a machine clock that was set back
			// has caught up.
			this.targetTime += seconds;
			this.#lastSentDay = 0;
			this.tick();
		});
	}

	/**
	 * Returns the world's new time. After the machine's clock was set back, the world is ahead of it, and runs a tenth
	 * slower until both agree. Until then it never moves by more than a day at once, because a wrong clock may be
	 * corrected in steps, the year first.
	 */
	#readClock() {
		const time = this.#machineTime();
		const { shift, lead, setBackAt } = clockOf.peek(this);
		const own = Math.floor(time + shift);
		const due = Math.floor(time + shift + Math.max(0, lead - (time - setBackAt) * LEAD_DECAY));
		const present = own >= this.targetTime ? own : Math.max(this.targetTime, Math.min(due, this.targetTime + DAY));
		const runOn = () => Object.assign(clockOf(this), { lead: present - time - shift, setBackAt: time });
		if (present !== due) this.#attempt("the clock", runOn);
		return present;
	}

	/** Runs the world's due events and moves the world to the current time. */
	tick() {
		this.targetTime = this.#readClock();
		const { calendar } = this;
		const days = Math.floor((this.targetTime - this.now) / DAY);
		if (days >= MIN_LOGGED_DAYS) this.log(`playing the ${days} days that the world has missed`);
		while (calendar.next <= this.targetTime) {
			const isDone = this.#attempt(CALENDAR, () => {
				// Commit once for all events up to the next one that touches a role.
				do calendar.step();
				while (calendar.next <= this.targetTime && ![...this.documents.touched].some(uuidIn));
			});
			if (!isDone) return;
		}
		this.now = this.targetTime;
		if (dayStart(this.now) === this.#lastSentDay) return;
		this.#lastSentDay = dayStart(this.now);
		for (const player of this.online) {
			const sendNewDay = () => {
				for (const feature of this.features) feature.newDay?.(player);
			};
			this.#attempt("the new day", sendNewDay, player);
		}
	}

	#attempt(what: string, run: () => void, actor?: Player): boolean {
		const { now, calendar } = this;
		calendar.checksEvents = false;
		for (;;) {
			const pending = { done: [] as (() => void)[], undone: [] as (() => void)[] };
			this.#pending = pending;
			try {
				if (actor) calendar.settle(actor);
				run();
				// A faulty `afterChange` must not stop the calendar. So when failed calendar events are repeated, it is
				// skipped, and runs at the role's next change.
				if (what !== CALENDAR || !calendar.checksEvents) this.#follow(actor);
				this.documents.commit(this.now);
			} catch (error) {
				this.#pending = undefined;
				this.now = now;
				this.documents.undo();
				for (const undo of pending.undone) undo();
				if (error instanceof EventFault) continue;
				const isRefusal = error instanceof Refusal;
				if (!isRefusal || !actor) this.log(`${what} failed: ${(error as Error).stack}`);
				if (!calendar.checksEvents && (error instanceof NonNumber || what === CALENDAR)) {
					calendar.checksEvents = true;
					continue;
				}
				actor?.send(...(isRefusal ? [toast(error.message), ...error.frames] : [toast(FAULT)]));
				return false;
			}
			this.#pending = undefined;
			for (const effect of pending.done) {
				try {
					effect();
				} catch (error) {
					this.log(`${what} is saved, but an effect of it failed: ${(error as Error).stack}`);
				}
			}
			return true;
		}
	}

	/** Runs `afterChange` for the actor, then for each role that has changed, also by another role's `afterChange`. */
	#follow(actor?: Player) {
		const followed = new Set<string>();
		const follow = (player: Player) => {
			followed.add(player.uuid);
			for (const feature of this.features) feature.afterChange?.(player);
		};
		if (actor) follow(actor);
		for (let before = -1; followed.size > before; ) {
			before = followed.size;
			for (const key of this.documents.touched) {
				const player = this.players.get(uuidIn(key) ?? "");
				if (player && !followed.has(player.uuid) && this.documents.hasChanged(key)) follow(player);
			}
		}
	}
}
