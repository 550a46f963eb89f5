/*
 * Runs a real `Game` on a map instead of a disk, with a clock that by default moves only when a
 * test sets `time`. The constructor starts the first game through `restart`, and `join` brings
 * players in over in-process sockets. Commits to the default storage pass through `#save`, which
 * shows them to the current watcher while `saved` still holds the state before them.
 */
import { accountOf, Game, type GameOptions } from "../Game";
import { seeded } from "../random";
import type { Changes } from "../world/Documents";
import { HeadlessPlayer } from "./HeadlessPlayer";
import { InProcessSocket } from "./InProcessSocket";
import { MONDAY_NOON } from "./mondayNoon";
import { watchEndlessGains } from "./watchEndlessGains";
import { watchSilentChanges } from "./watchSilentChanges";

/** A server in memory. Tests set its clock, and its storage survives `restart`. */
export class TestWorld {
	time = MONDAY_NOON;
	readonly saved = new Map<string, string>();
	/** How many commits have written something. */
	saves = 0;
	isDiskFull = false;
	readonly logged: string[] = [];
	game: Game;
	#watched: (changes: Changes) => void = () => {};
	/**
	 * Belongs to the world and not to a game, so a restarted game goes on in the sequence instead
	 * of repeating it.
	 */
	readonly #random = seeded(1);

	constructor(private readonly options: GameOptions = {}) {
		this.game = this.restart();
	}

	restart() {
		const storage = { loadAll: () => this.saved, save: (changes: Changes) => this.#save(changes) };
		const log = (line: string) => this.logged.push(line);
		// `this.options` comes last, so a test can replace any of these defaults.
		const options = { developer: true, now: () => this.time, random: this.#random, storage, log, ...this.options };
		this.game = new Game(options);
		watchEndlessGains(this.game);
		this.#watched = watchSilentChanges(this.game, this.saved);
		return this.game;
	}

	player(account: string) {
		const player = this.game.accounts.get(account);
		if (!player) throw new Error(`no account "${account}"`);
		return player;
	}

	/**
	 * Logs in, then sends these developer commands. The returned `push` contains the messages that the server sent at
	 * the login.
	 */
	async join(account: string, ...commands: string[]) {
		const client = new HeadlessPlayer(new InProcessSocket(this.game));
		const push = await client.login(account);
		for (const [, reason] of push.all("GC_DISCONNECT")) throw new Error(`"${account}" may not log in: ${reason}`);
		for (const line of commands) {
			const { toasts } = await client.command(line);
			// Any toast counts as a refusal, so a command that reports success by a toast cannot
			// be used here.
			if (toasts.length > 0) throw new Error(`"${line}": ${toasts}`);
		}
		return Object.assign(client, { push, player: this.player(accountOf(account)) });
	}

	#save(changes: Changes) {
		// Throws before the first write, so `saved` keeps the last commit whole.
		if (this.isDiskFull) throw new Error("the disk is full");
		this.saves++;
		this.#watched(changes);
		for (const [key, json] of changes) {
			if (json === undefined) this.saved.delete(key);
			else this.saved.set(key, json);
		}
	}
}
