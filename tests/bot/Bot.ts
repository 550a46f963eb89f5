// A player without purchases, who comes three times a day and does each errand that is due.
import { Timer } from "#engine";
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
import type { Errands } from "./Errand";
import { fightErrands } from "./fightErrands";
import { shows, tap, tappable, until, wait } from "./hand";
import { heroErrands } from "./heroErrands";
import { rareErrands } from "./rareErrands";
import { townErrands } from "./townErrands";

const FIRST_MIDNIGHT = MONDAY_NOON - 12 * HOUR;
const VISITS = [8, 13, 20];
/** After a round of errands that has won so many stages, the team grows and tries again. */
const [GOOD_ROUND, MOST_ROUNDS] = [6, 6];

export const errands: Errands = { ...townErrands, ...rareErrands, ...heroErrands, ...fightErrands };

/** All that a later run needs to go on. */
export interface Diary {
	days: number;
	world: [key: string, json: string][];
	/** By errand: how often the server has granted it. */
	used: Record<string, number>;
}

export class Bot {
	readonly faults: string[] = [];
	/** It hears a line for each errand: what the server granted, and what it said. */
	journal?: (line: string) => void;
	readonly granted = new Set<string>();
	game!: GameDriver;
	days: number;
	readonly used: Diary["used"];
	readonly #world: Map<string, string>;
	/** Errands that have met a fault: once told is enough. */
	readonly #broken = new Set<string>();
	readonly #doneOn = new Map<string, number>();
	#clock = { world: 0, page: 0 };

	constructor(
		private readonly seed: number,
		{ days, world, used }: Diary = { days: 0, world: [], used: {} },
	) {
		this.days = days;
		this.used = used;
		this.#world = new Map(world);
	}

	get diary(): Diary {
		return { days: this.days, world: [...this.#world], used: this.used };
	}

	get player() {
		return [...this.game.server.accounts.values()][0];
	}

	async playDay() {
		for (const hour of VISITS) {
			this.#clock = { world: FIRST_MIDNIGHT + this.days * DAY + hour * HOUR, page: Timer.now() };
			await (this.game ? this.#comeBack() : this.#arrive());
			await this.#visit();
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
		const server = { developer: false, random: seeded(this.seed + this.days), now, storage };
		({ game: this.game } = await SceneRun.prepare({ server, shows: [] }));
		const world = this.game.server;
		const change = world.change.bind(world);
		world.change = (what, ...rest) => {
			const isDone = change(what, ...rest);
			if (isDone && what.startsWith("CG_")) this.granted.add(what);
			return isDone;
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
		if (this.#broken.has(name) || (system && systems.get(system).lv > Hero.roleBase.lv) || (isDue && !isDue())) return;
		this.#doneOn.set(name, this.days);
		this.granted.clear();
		this.game.forgetTraffic();
		const began = performance.now();
		try {
			await run(this.days);
			SceneRun.faults.push(...brokenTexts());
		} catch (error) {
			SceneRun.faults.push((error as Error).message);
		}
		const told = new Set(this.game.received.toasts);
		this.journal?.(
			`day ${this.days + 1}, ${name}, ${Math.round(performance.now() - began)} ms: ${[...this.granted]} | ${[...told]}`,
		);
		if ([proof].flat().some((request) => this.granted.has(request))) this.used[name] = (this.used[name] ?? 0) + 1;
		if (SceneRun.faults.length === 0) return;
		const faults = [...new Set(SceneRun.faults.splice(0))];
		this.faults.push(
			[`day ${this.days + 1}, ${name}:`, ...faults, describeStage(), `  to tap: ${tappable()}`].join("\n"),
		);
		this.#broken.add(name);
		this.game.server.dropAll();
		await this.#comeBack();
	}
}
