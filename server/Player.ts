import type { Frame } from "./message";
import { newRole, type Role } from "./Role";
import { pick } from "./random";
import { playerOf, roleKey } from "./world/state";
import type { World } from "./world/World";

/** The server's end of a socket. */
export interface Connection {
	send(frame: Frame): void;
	close(): void;
}

const addNewFields = (role: Role) =>
	Object.assign(role, { ...newRole(role.account, role.identity, role.createTime), ...role });

/** A role in the world: online or not, real or computer-controlled. */
export class Player {
	connection?: Connection;
	readonly #key: string;

	constructor(
		readonly world: World,
		readonly uuid: string,
	) {
		this.#key = roleKey(uuid);
	}

	/** The role, for reading and changing. Runs the role's due calendar events first. */
	get role(): Role {
		const { world } = this;
		if (world.calendar.isBehind(this, this.readonlyRole))
			world.change("a role's calendar", () => world.calendar.settle(this));
		return world.documents.put(this.#key, this.readonlyRole);
	}

	/**
	 * The role for reading, without running its due calendar events. Faster than `role`, so use it to look through many
	 * players.
	 */
	get readonlyRole(): Readonly<Role> {
		const role = this.world.documents.peek(this.#key, addNewFields);
		if (!role) throw new Error(`${this.uuid} has no role`);
		playerOf.set(role, this);
		return role;
	}

	get isOnline() {
		return !!this.connection;
	}

	/**
	 * Whether the server has made this player up, as an opponent or partner for real players. Computer-controlled
	 * players have no account.
	 */
	get isComputed() {
		return this.readonlyRole.account === "";
	}

	get now() {
		return this.world.now;
	}

	pick<Item>(choices: readonly Item[]) {
		return pick(choices, this.world.random);
	}

	/** Returns a random id of eight characters. */
	newUuid() {
		return Math.floor(this.world.random() * 36 ** 8)
			.toString(36)
			.padStart(8, "0");
	}

	/** Sends the messages once the running change is saved. Does nothing if the player is offline. */
	send(...frames: Frame[]) {
		if (!this.connection) return;
		this.world.afterCommit(() => {
			for (const frame of frames) this.connection?.send(frame);
		});
	}

	/** Runs a change that this player requested. If it is refused, the player gets the reason. */
	act(what: string, change: () => void) {
		return this.world.change(what, change, this);
	}
}
