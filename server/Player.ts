import { type Frame, toast } from "./message";
import { Refusal } from "./Refusal";
import type { Role } from "./Role";

/** The server's end of a socket. */
export interface Link {
	send(frame: Frame): void;
	close(): void;
}

export interface Settings {
	/** Developer commands and test purchases. */
	developer: boolean;
	/** Opens every system whatever the level. */
	unlockAll: boolean;
}

/** What a rule may know beyond its own player. */
export interface World {
	readonly settings: Settings;
	/** By account, online or not. */
	readonly players: ReadonlyMap<string, Player>;
	/** Seconds since 1970. */
	now(): number;
	random(): number;
	log(line: string): void;
	save(uuid: string, json: string): void;
	disconnect(player: Player, code: number, reason: string): void;
}

export class Player {
	link?: Link;
	private outbox?: Frame[];

	/** `saved` is the role as it stands in the storage; a new role has none. */
	constructor(
		readonly world: World,
		public role: Role,
		private saved = "",
	) {}

	get now() {
		return this.world.now() + this.role.clockShift;
	}

	pick<Item>(choices: readonly Item[]) {
		return choices[Math.floor(this.world.random() * choices.length)];
	}

	/** Eight characters: ten and more of them must fit into one request. */
	newUuid() {
		return Math.floor(this.world.random() * 36 ** 8)
			.toString(36)
			.padStart(8, "0");
	}

	send(...frames: Frame[]) {
		if (this.outbox) this.outbox.push(...frames);
		else for (const frame of frames) this.link?.send(frame);
	}

	/**
	 * All or nothing: the change is saved and then its messages go out, or the role is as before and the player is
	 * told why. Gives whether it was done.
	 */
	act(what: string, change: () => void) {
		if (this.outbox) {
			change();
			return true;
		}
		const before = this.saved || JSON.stringify(this.role);
		let frames: Frame[] = [];
		let isDone = true;
		this.outbox = frames;
		try {
			change();
			const json = JSON.stringify(this.role);
			if (json !== this.saved) this.world.save(this.role.uuid, json);
			this.saved = json;
		} catch (error) {
			isDone = false;
			this.role = JSON.parse(before);
			if (!(error instanceof Refusal)) this.world.log(`${what} failed: ${(error as Error).stack}`);
			frames = [toast(error instanceof Refusal ? error.message : "服务器出了点问题，请稍后再试")];
		}
		this.outbox = undefined;
		this.send(...frames);
		return isDone;
	}
}
