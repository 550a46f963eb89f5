import { CombatType } from "../assets/Script/configs/CombatType";
import {
	type Decoded,
	DisconetCode,
	decodeRequest,
	MAX_REQUEST_BYTES,
	type RequestName,
} from "../assets/Script/net/wire/protocol";
import { MalformedFrame } from "../assets/Script/net/wire/Reader";
import { answer } from "./answer";
import type { Feature } from "./Feature";
import { isFighting } from "./features/battle/battles";
import { populate } from "./features/computed/computedPlayers";
import { features } from "./features/features";
import { startRole } from "./features/player/newcomer";
import { message, toast } from "./message";
import type { Connection, Player } from "./Player";
import { newRole } from "./Role";
import { endSession } from "./world/state";
import { World, type WorldOptions } from "./world/World";

export interface GameOptions extends WorldOptions {
	/** Replaces the game's features, for tests. The rules of requests still come from the game's own features. */
	features?: readonly Feature[];
}

export const SILENT_REQUESTS: RequestName[] = ["CG_FMC_STATE", "CG_PHONE_FPS", "CG_CREATE_LOST_OSS"];
export const ERROR_REPORTS: RequestName[] = ["CG_CLIENT_ERROR", "CG_CLIENT_LOAD_ERROR"];

const FIRST_IDENTITY = 100001;
const ACCOUNT = /^\P{C}{1,64}$/u;
const IN_MAINTENANCE = "服务器正在维护";
const LOGIN_FAILED = "登录失败，请稍后再试";

/**
 * Returns the account of a login name. "1-dev1" and "dev1" are the same account, because the number is the server's.
 */
export const accountOf = (login: string) => login.replace(/^\d+-/, "");

/** The game server without its sockets. It manages the logins and passes requests to the features' rules. */
export class Game extends World {
	/** The real players, by account. */
	readonly accounts = new Map<string, Player>();
	isInMaintenance = false;
	private readonly connections = new Map<Connection, Player | undefined>();

	constructor(options: GameOptions = {}) {
		super(options.features ?? features, options);
		for (const player of this.players.values())
			if (!player.isComputed) this.accounts.set(player.readonlyRole.account, player);
		if (!this.change("the start", () => populate(this))) throw new Error("the world could not be started");
	}

	connect(connection: Connection) {
		this.connections.set(connection, undefined);
	}

	receive(connection: Connection, frame: Uint8Array) {
		if (!this.connections.has(connection)) return;
		if (frame.length > MAX_REQUEST_BYTES) {
			connection.send(toast("内容太长了"));
			return;
		}
		try {
			this.dispatch(connection, decodeRequest(frame));
		} catch (error) {
			if (!(error instanceof MalformedFrame)) throw error;
			this.log(`dropped a frame: ${error.message}`);
		}
	}

	/** Ends the session of the connection's player. Called when the connection ends, and at each login. */
	onClose(connection: Connection) {
		const player = this.connections.get(connection);
		this.connections.delete(connection);
		if (!player) return;
		player.connection = undefined;
		this.online.delete(player);
		player.act("logout", () => {
			for (const feature of this.features) feature.logout?.(player);
		});
		endSession(player);
	}

	disconnect({ connection }: Player, code: number, reason: string) {
		if (connection) this.afterCommit(() => this.dismiss(connection, code, reason));
	}

	setMaintenance(isOn: boolean) {
		this.isInMaintenance = isOn;
		if (isOn)
			for (const connection of this.connections.keys())
				this.dismiss(connection, DisconetCode.MAINTENANCE, IN_MAINTENANCE);
	}

	/** Closes all connections without a message, like a server that crashes. */
	dropConnections() {
		for (const connection of this.connections.keys()) this.drop(connection);
	}

	private dispatch(connection: Connection, request: Decoded<RequestName>) {
		const { name, values } = request;
		const player = this.connections.get(connection);
		if (SILENT_REQUESTS.includes(name)) return;
		if (ERROR_REPORTS.includes(name)) this.log(`${name} ${JSON.stringify(values[0])}`);
		else if (name === "CG_ASK_LOGIN") this.login(connection, values[0] as string);
		else if (name === "CG_HEART_BEAT") this.handleHeartbeat(connection, player);
		else if (player) answer(player, request);
		else connection.send(toast("请先登录"));
	}

	private handleHeartbeat(connection: Connection, player?: Player) {
		// An empty change runs the role's due calendar events and `afterChange`.
		if (player) player.act("heart beat", () => {});
		else this.tick();
		connection.send(message("GC_HEART_BEAT", this.now));
	}

	private login(connection: Connection, login: string) {
		const account = accountOf(login);
		if (this.isInMaintenance) return this.dismiss(connection, DisconetCode.MAINTENANCE, IN_MAINTENANCE);
		if (!ACCOUNT.test(account)) return this.dismiss(connection, DisconetCode.REFUSED, "账号无效");

		const player = this.accounts.get(account) ?? this.register(account, login !== account);
		if (!player) return this.dismiss(connection, DisconetCode.REFUSED, LOGIN_FAILED);
		if (player.connection !== connection)
			this.disconnect(player, DisconetCode.LOGGED_IN_ELSEWHERE, "您的账号已在别处登录");
		this.onClose(connection);
		// Run the role's due events while it has no connection, so that they send nothing. The features' `login` sends
		// the results.
		player.act("return", () => {});
		endSession(player);
		this.connections.set(connection, player);
		this.online.add(player);
		player.connection = connection;
		const isIn = player.act("login", () => {
			for (const feature of this.features) feature.login?.(player);
			if (!isFighting(player, CombatType.prologue)) player.send(message("GC_ENTER_CITY"));
		});
		if (!isIn) this.dismiss(connection, DisconetCode.REFUSED, LOGIN_FAILED);
	}

	/** Creates a role for a new account. Returns `undefined` if that fails. */
	private register(account: string, asksForName: boolean) {
		let identity = FIRST_IDENTITY;
		for (const { readonlyRole } of this.accounts.values()) identity = Math.max(identity, readonlyRole.identity + 1);
		this.change("registration", () => {
			const player = this.addRole(newRole(account, identity, this.now));
			startRole(player, { asksForName });
			this.afterCommit(() => this.accounts.set(account, player));
		});
		return this.accounts.get(account);
	}

	private dismiss(connection: Connection, code: number, reason: string) {
		connection.send(message("GC_DISCONNECT", code, reason));
		this.drop(connection);
	}

	private drop(connection: Connection) {
		this.onClose(connection);
		connection.close();
	}
}
