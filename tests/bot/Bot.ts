// A player without purchases, who comes three times a day and does each errand that is due.
import { Timer } from "#engine";
import { decodeRequest, type RequestName } from "../../assets/Script/net/wire/protocol";
import { Hero } from "../../assets/Script/role/Hero";
import { systems } from "../../catalogue";
import { DAY, HOUR } from "../../server/calendar";
import { storyOf } from "../../server/features/story/story";
import { seeded } from "../../server/random";
import { MONDAY_NOON } from "../../server/testing/TestWorld";
import type { Changes } from "../../server/world/Documents";
import type { GameDriver } from "../game";
import { brokenTexts } from "../scenes/locate";
import { SceneRun } from "../scenes/SceneRun";
import { describeStage } from "../scenes/steps";
import { lookAround, type Tried } from "./curiosity";
import type { Errands } from "./Errand";
import { shows, tappable } from "./eyes";
import { fightErrands, timedErrands } from "./fightErrands";
import { gearErrands } from "./gearErrands";
import { guildErrands } from "./guildErrands";
import { tap, until, wait } from "./hand";
import { heroErrands } from "./heroErrands";
import { socialErrands } from "./socialErrands";
import { townErrands } from "./townErrands";
import { noteUse, type Uses } from "./uses";

const FIRST_MIDNIGHT = MONDAY_NOON - 12 * HOUR;
const FREQUENT: RequestName[] = ["CG_HEART_BEAT", "CG_COMBAT_CLIENT_PASS_TIME"];
/** The last one sees the tournaments. */
const VISITS = [8, 13, 20.8];
/** After a round of errands that has won so many stages, the team grows and tries again. */
const [GOOD_ROUND, MOST_ROUNDS] = [6, 6];

/** What players write to the makers is logged too. */
const FEEDBACK = " | ";
/** Taps after an errand, out of curiosity. The first day is full enough. */
const LOOKS = 8;

export const errands: Errands = {
	...timedErrands,
	...townErrands,
	...socialErrands,
	...guildErrands,
	// Whatever gold is left goes into the heroes.
	...gearErrands,
	...heroErrands,
	...fightErrands,
};

/** All that a later run needs to go on. */
export interface Diary {
	days: number;
	world: [key: string, json: string][];
	/** By errand: how often the server has granted it. */
	used: Uses;
	/** By request. */
	uses: Uses;
	tried: Tried;
}

export class Bot {
	readonly faults: string[] = [];
	/** It hears a line for each errand: what the server granted, and what it said. */
	journal?: (line: string) => void;
	readonly granted = new Set<string>();
	/** What each brought: stages, levels, power, and things that were never done before. */
	readonly visits: number[][] = [];
	game!: GameDriver;
	days: number;
	readonly used: Uses;
	readonly uses: Uses;
	readonly #tried: Tried;
	readonly #world: Map<string, string>;
	/** Errands that have met a fault, by the day: the next day they are tried again. */
	readonly #broken = new Map<string, number>();
	readonly #doneOn = new Map<string, number>();
	#clock = { world: 0, page: 0 };

	constructor(
		private readonly seed: number,
		{ days, world, used, uses, tried }: Diary = { days: 0, world: [], used: {}, uses: {}, tried: {} },
	) {
		this.days = days;
		this.used = used;
		this.uses = uses;
		this.#tried = tried;
		this.#world = new Map(world);
	}

	get diary(): Diary {
		return { days: this.days, world: [...this.#world], used: this.used, uses: this.uses, tried: this.#tried };
	}

	get player() {
		return [...this.game.server.accounts.values()][0];
	}

	get #progress() {
		const { level, power } = this.player.known;
		return [storyOf.peek(this.player).won, level, power, Object.keys(this.uses).length];
	}

	async playDay() {
		for (const hour of VISITS) {
			this.#clock = { world: FIRST_MIDNIGHT + this.days * DAY + hour * HOUR, page: Timer.now() };
			await (this.game ? this.#comeBack() : this.#arrive());
			const before = this.#progress;
			await this.#visit();
			this.visits.push(this.#progress.map((value, at) => value - before[at]));
			this.game.server.dropAll();
		}
		this.days++;
	}

	async #arrive() {
		const save = (changes: Changes) => {
			for (const [key, json] of changes) json === undefined ? this.#world.delete(key) : this.#world.set(key, json);
		};
		const now = () => this.#clock.world + Math.floor((Timer.now() - this.#clock.page) / 1000);
		const storage = { loadAll: () => this.#world, save };
		const log = (line: string) => line.includes(FEEDBACK) || SceneRun.faults.push(`server: ${line}`);
		const server = { developer: false, random: seeded(this.seed + this.days), now, storage, log };
		({ game: this.game } = await SceneRun.prepare({ server, shows: [] }));
		const world = this.game.server;
		const [change, receive] = [world.change.bind(world), world.receive.bind(world)];
		let [isGranted, frequent] = [false, 0];
		world.change = (...parts) => {
			isGranted = change(...parts);
			return isGranted;
		};
		world.receive = (link, frame) => {
			const request = decodeRequest(frame);
			// In long frames these would be most of the server's work.
			if (FREQUENT.includes(request.name) && ++frequent % 10 > 0) return;
			isGranted = false;
			receive(link, frame);
			if (!isGranted) return;
			this.granted.add(request.name);
			noteUse(this.uses, request);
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
			for (const name of Object.keys(errands)) await this.#attend(name);
			if (storyOf.peek(this.player).won < before + GOOD_ROUND) break;
		}
		await this.#attend("tasks");
	}

	async #attend(name: string) {
		const { system, days, isDue, proof, run } = errands[name];
		if (days && this.days < (this.#doneOn.get(name) ?? -days) + days) return;
		if (
			this.#broken.get(name) === this.days ||
			(system && systems.get(system).lv > Hero.roleBase.lv) ||
			(isDue && !isDue())
		)
			return;
		this.#doneOn.set(name, this.days);
		this.granted.clear();
		this.game.forgetTraffic();
		const began = performance.now();
		const looked: string[] = [];
		try {
			await run(this.days);
			SceneRun.faults.push(...brokenTexts());
			if (this.days > 0) await lookAround(this.days, this.#tried, LOOKS, (button) => looked.push(button));
		} catch (error) {
			SceneRun.faults.push((error as Error).message);
		}
		const told = new Set(this.game.received.toasts);
		this.journal?.(
			`day ${this.days + 1}, ${name}, ${Math.round(performance.now() - began)} ms: ${[...this.granted]} | ${[...told]} | ${looked}`,
		);
		if ([proof].flat().some((request) => this.granted.has(request))) this.used[name] = (this.used[name] ?? 0) + 1;
		if (SceneRun.faults.length === 0) return;
		const faults = [...new Set(SceneRun.faults.splice(0))];
		this.faults.push(
			[
				`day ${this.days + 1}, ${[name, ...looked].join(", ")}:`,
				...faults,
				describeStage(),
				`  to tap: ${tappable()}`,
			].join("\n"),
		);
		this.#broken.set(name, this.days);
		this.game.server.dropAll();
		await this.#comeBack();
	}
}
