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

/** A role in the world: online or not, real or computed. */
export class Player {
	connection?: Connection;
	readonly #key: string;

	constructor(
		readonly world: World,
		readonly uuid: string,
	) {
		this.#key = roleKey(uuid);
	}

	/** To read and to change. What the calendar still owes the role happens first. */
	get role(): Role {
		const { world } = this;
		if (world.calendar.isBehind(this, this.readonlyRole))
			world.change("a role's calendar", () => world.calendar.settle(this));
		return world.documents.put(this.#key, this.readonlyRole);
	}

	/** The role as it was left, for looking through many: it costs no commit and settles nothing. */
	get readonlyRole(): Readonly<Role> {
		const role = this.world.documents.peek(this.#key, addNewFields);
		if (!role) throw new Error(`${this.uuid} has no role`);
		playerOf.set(role, this);
		return role;
	}

	get isOnline() {
		return !!this.connection;
	}

	/** It has no account. For choosing whom to show or let act: to a rule it is a role like any other. */
	get isComputed() {
		return this.readonlyRole.account === "";
	}

	get now() {
		return this.world.now;
	}

	pick<Item>(choices: readonly Item[]) {
		return pick(choices, this.world.random);
	}

	/** Eight characters: ten and more of them must fit into one request. */
	newUuid() {
		return Math.floor(this.world.random() * 36 ** 8)
			.toString(36)
			.padStart(8, "0");
	}

	/** They go out once the change is saved; to a player who is away, never. */
	send(...frames: Frame[]) {
		if (!this.connection) return;
		this.world.afterCommit(() => {
			for (const frame of frames) this.connection?.send(frame);
		});
	}

	/** A change of the world that this player asked for: a refusal goes to them. */
	act(what: string, change: () => void) {
		return this.world.change(what, change, this);
	}
}
