// A simulated player who spends no real money. He plays three times a day, and does each task that is due.
import { Timer } from "#engine";
import { decodeRequest, type RequestName } from "../../assets/Script/net/wire/protocol";
import { Hero } from "../../assets/Script/role/Hero";
import { systems } from "../../catalogue";
import { DAY, HOUR } from "../../server/calendar";
import { kingRun } from "../../server/features/king/timetable";
import { storyOf } from "../../server/features/story/story";
import { seeded } from "../../server/random";
import { MONDAY_NOON } from "../../server/testing/mondayNoon";
import type { Changes } from "../../server/world/Documents";
import type { GameDriver } from "../game";
import { brokenTexts } from "../scenes/locate";
import { SceneRun } from "../scenes/SceneRun";
import { describeStage } from "../scenes/steps";
import { tap, until, wait } from "./actions";
import type { BotTasks } from "./BotTask";
import { explore, type Tried } from "./explore";
import { fightTasks, timedTasks } from "./fightTasks";
import { gearTasks } from "./gearTasks";
import { guildTasks } from "./guildTasks";
import { heroTasks } from "./heroTasks";
import { shows, tappable } from "./observe";
import { socialTasks } from "./socialTasks";
import { townTasks } from "./townTasks";
import { noteUse, type Uses } from "./uses";

const FIRST_MIDNIGHT = MONDAY_NOON - 12 * HOUR;
/** Requests that the client sends very often. To save time, the server only receives every n-th of them. */
const FREQUENT: Partial<Record<RequestName, number>> = { CG_HEART_BEAT: 3, CG_COMBAT_CLIENT_PASS_TIME: 10 };
const [EVENING, NIGHT] = [19, 23];
const VISITS = [8, 13, EVENING];
/** If a round of tasks has won `GOOD_ROUND` stages, another round follows. A visit has at most `MOST_ROUNDS` rounds. */
const [GOOD_ROUND, MOST_ROUNDS] = [6, 6];

/** A log line that contains this text is feedback from a player, not a fault. */
const FEEDBACK = " | ";
/** How many buttons the bot tries out at most after a task. On the first day, it tries none. */
const LOOKS = 8;

export const tasks: BotTasks = {
	...timedTasks,
	...townTasks,
	...socialTasks,
	...guildTasks,
	// Do the tasks for heroes after those for gear, because levelling up heroes may use up the gold.
	...gearTasks,
	...heroTasks,
	...fightTasks,
};

interface Notes {
	days: number;
	/** For each task, how often it has succeeded. */
	used: Uses;
	/** For each kind of request, how often the server has granted it. */
	uses: Uses;
	tried: Tried;
	/** For each task, the last day on which it was due. */
	doneOn: Record<string, number | undefined>;
	/** For each task, on how many days it was due. */
	dueDays: Record<string, number | undefined>;
}

/** The bot's notes and the server's data, with which a later run can continue. */
export interface Diary extends Notes {
	world: [key: string, json: string][];
}

export class Bot {
	readonly notes: Notes;
	readonly faults: string[] = [];
	/** What each visit has brought: stages, levels, power, and requests that were granted for the first time. */
	readonly visits: number[][] = [];
	/**
	 * Called with a line for each task: which requests the server has granted, which toasts appeared, and which buttons
	 * were tried out.
	 */
	journal?: (line: string) => void;
	game!: GameDriver;
	readonly #granted = new Set<string>();
	readonly #world: Map<string, string>;
	/** For each task that has failed, the day when it did. It is tried again on the next day. */
	readonly #broken = new Map<string, number>();
	#clock = { world: 0, page: 0 };

	constructor(
		private readonly seed: number,
		{ world = [], ...notes }: Partial<Diary> = {},
	) {
		this.notes = { days: 0, used: {}, uses: {}, tried: {}, doneOn: {}, dueDays: {}, ...notes };
		this.#world = new Map(world);
	}

	get diary(): Diary {
		return { ...this.notes, world: [...this.#world] };
	}

	get player() {
		return [...this.game.server.accounts.values()][0];
	}

	get #progress() {
		const { level, power } = this.player.readonlyRole;
		return [storyOf.peek(this.player).won, level, power, Object.keys(this.notes.uses).length];
	}

	async playDay() {
		for (const hour of VISITS) {
			const time = FIRST_MIDNIGHT + this.notes.days * DAY + hour * HOUR;
			this.#clock = { world: hour === EVENING ? this.#evening(time) : time, page: Timer.currentTime };
			await (this.game ? this.#comeBack() : this.#arrive());
			const before = this.#progress;
			await this.#visit();
			this.visits.push(this.#progress.map((value, at) => value - before[at]));
			this.game.server.dropConnections();
		}
		this.notes.days++;
	}

	/** Returns the time of the evening visit. If a king tournament begins soon, the bot comes for it. */
	#evening(now: number) {
		const { leftTime } = kingRun({ now, born: this.game.server.born });
		return leftTime < (NIGHT - EVENING) * HOUR ? now + leftTime : now + HOUR;
	}

	async #arrive() {
		const save = (changes: Changes) => {
			for (const [key, json] of changes) json === undefined ? this.#world.delete(key) : this.#world.set(key, json);
		};
		const now = () => this.#clock.world + Math.floor((Timer.currentTime - this.#clock.page) / 1000);
		const storage = { loadAll: () => this.#world, save };
		const log = (line: string) => line.includes(FEEDBACK) || SceneRun.faults.push(`server: ${line}`);
		const server = { developer: false, random: seeded(this.seed + this.notes.days), now, storage, log };
		({ game: this.game } = await SceneRun.prepare({ server, shows: [] }));
		const world = this.game.server;
		const [change, receive] = [world.change.bind(world), world.receive.bind(world)];
		let isGranted = false;
		const counts: Partial<Record<RequestName, number>> = {};
		world.change = (...parts) => {
			isGranted = change(...parts);
			return isGranted;
		};
		world.receive = (connection, frame) => {
			const request = decodeRequest(frame);
			const times = (counts[request.name] ?? 0) + 1;
			counts[request.name] = times;
			if (times % (FREQUENT[request.name] ?? 1) > 0) return;
			isGranted = false;
			receive(connection, frame);
			if (!isGranted) return;
			this.#granted.add(request.name);
			noteUse(this.notes.uses, request);
		};
	}

	async #comeBack() {
		await tap("重新连接");
		await until("the login", () => !shows("DisconnectPanel"));
		await wait(3000);
	}

	async #visit() {
		for (let round = 0; round < MOST_ROUNDS; round++) {
			const before = storyOf.peek(this.player).won;
			for (const name of Object.keys(tasks)) await this.#attend(name);
			if (storyOf.peek(this.player).won < before + GOOD_ROUND) break;
		}
		await this.#attend("tasks");
	}

	#isDue(name: string) {
		const { days, doneOn } = this.notes;
		const task = tasks[name];
		const last = doneOn[name];
		if (this.#broken.get(name) === days || (task.days && last !== undefined && days < last + task.days)) return false;
		if (task.system && systems.get(task.system).lv > Hero.roleBase.lv) return false;
		return !task.isDue || !!task.isDue();
	}

	async #attend(name: string) {
		if (!this.#isDue(name)) return;
		const { days, used, tried, doneOn, dueDays } = this.notes;
		const { goal, run } = tasks[name];
		if (doneOn[name] !== days) dueDays[name] = (dueDays[name] ?? 0) + 1;
		doneOn[name] = days;
		this.#granted.clear();
		this.game.clearTraffic();
		const began = performance.now();
		const looked: string[] = [];
		try {
			await run(days);
			SceneRun.faults.push(...brokenTexts());
			if (days > 0) await explore(days, tried, LOOKS, (button) => looked.push(button));
		} catch (error) {
			SceneRun.faults.push((error as Error).message);
		}
		const took = Math.round(performance.now() - began);
		const toasts = new Set(this.game.received.toasts);
		this.journal?.([`day ${days + 1}, ${name}, ${took} ms: ${[...this.#granted]}`, [...toasts], looked].join(" | "));
		if ([goal].flat().some((request) => this.#granted.has(request))) used[name] = (used[name] ?? 0) + 1;
		if (SceneRun.faults.length > 0) await this.#report(name, looked);
	}

	async #report(name: string, looked: string[]) {
		const heading = `day ${this.notes.days + 1}, ${[name, ...looked].join(", ")}:`;
		const faults = new Set(SceneRun.faults.splice(0));
		this.faults.push([heading, ...faults, describeStage(), `  to tap: ${tappable()}`].join("\n"));
		this.#broken.set(name, this.notes.days);
		this.game.server.dropConnections();
		await this.#comeBack();
	}
}
