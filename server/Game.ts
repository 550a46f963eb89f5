import {
	type Decoded,
	DisconetCode,
	decodeRequest,
	MAX_REQUEST_BYTES,
	type RequestName,
} from "../assets/Script/net/wire/protocol";
import { MalformedFrame } from "../assets/Script/net/wire/Reader";
import { answer } from "./answer";
import { features } from "./features/features";
import { startRole } from "./features/newcomer";
import { message, toast } from "./message";
import { type Link, Player, type Settings, type World } from "./Player";
import type { Role } from "./Role";

/** Where roles outlive the server: one JSON text each, written whole or not at all. */
export interface Storage {
	loadAll(): string[];
	save(uuid: string, json: string): void;
}

export interface GameOptions extends Partial<Settings> {
	/** Without it, nothing is kept. */
	storage?: Storage;
	now?: () => number;
	random?: () => number;
	log?: (line: string) => void;
}

export const SILENT_REQUESTS: RequestName[] = ["CG_FMC_STATE", "CG_PHONE_FPS", "CG_CREATE_LOST_OSS"];
export const ERROR_REPORTS: RequestName[] = ["CG_CLIENT_ERROR", "CG_CLIENT_LOAD_ERROR"];

const FIRST_IDENTITY = 100001;
const ACCOUNT = /^\P{C}{1,64}$/u;
const IN_MAINTENANCE = "服务器正在维护";
const LOGIN_FAILED = "登录失败，请稍后再试";

/** "1-dev1" and "dev1" are one account: the number is the server's. */
export const accountOf = (login: string) => login.replace(/^\d+-/, "");

/** The game server without its sockets: who is logged in, and which rule a frame reaches. */
export class Game implements World {
	readonly settings: Settings;
	readonly players = new Map<string, Player>();
	readonly now: () => number;
	readonly random: () => number;
	readonly log: (line: string) => void;
	isInMaintenance = false;
	private readonly storage?: Storage;
	private readonly links = new Map<Link, Player | undefined>();

	constructor({ storage, now, random, log, developer = false, unlockAll = false }: GameOptions = {}) {
		this.settings = { developer, unlockAll };
		this.storage = storage;
		this.now = now ?? (() => Math.floor(Date.now() / 1000));
		this.random = random ?? Math.random;
		this.log = log ?? ((line) => console.log(`[server] ${line}`));
		for (const json of storage?.loadAll() ?? []) {
			const role: Role = JSON.parse(json);
			this.players.set(role.account, new Player(this, role, json));
		}
	}

	connect(link: Link) {
		this.links.set(link, undefined);
	}

	receive(link: Link, frame: Uint8Array) {
		if (!this.links.has(link)) return;
		if (frame.length > MAX_REQUEST_BYTES) {
			link.send(toast("内容太长了"));
			return;
		}
		try {
			this.dispatch(link, decodeRequest(frame));
		} catch (error) {
			if (!(error instanceof MalformedFrame)) throw error;
			this.log(`dropped a frame: ${error.message}`);
		}
	}

	/** The socket has closed. */
	leave(link: Link) {
		const player = this.links.get(link);
		if (player) player.link = undefined;
		this.links.delete(link);
	}

	disconnect({ link }: Player, code: number, reason: string) {
		if (link) this.dismiss(link, code, reason);
	}

	setMaintenance(isOn: boolean) {
		this.isInMaintenance = isOn;
		if (isOn) for (const link of this.links.keys()) this.dismiss(link, DisconetCode.MAINTENANCE, IN_MAINTENANCE);
	}

	/** Cuts every line without a word, as a server that goes down does. */
	dropAll() {
		for (const link of this.links.keys()) this.drop(link);
	}

	save(uuid: string, json: string) {
		this.storage?.save(uuid, json);
	}

	private dispatch(link: Link, request: Decoded<RequestName>) {
		const { name, values } = request;
		const player = this.links.get(link);
		if (SILENT_REQUESTS.includes(name)) return;
		if (ERROR_REPORTS.includes(name)) this.log(`${name} ${JSON.stringify(values[0])}`);
		else if (name === "CG_ASK_LOGIN") this.login(link, values[0] as string);
		else if (name === "CG_HEART_BEAT") this.beat(link, player);
		else if (player) answer(player, request);
		else link.send(toast("请先登录"));
	}

	private beat(link: Link, player?: Player) {
		player?.act("heart beat", () => {
			for (const feature of features) feature.beat?.(player);
		});
		link.send(message("GC_HEART_BEAT", player?.now ?? this.now()));
	}

	private login(link: Link, login: string) {
		const account = accountOf(login);
		if (this.isInMaintenance) return this.dismiss(link, DisconetCode.MAINTENANCE, IN_MAINTENANCE);
		if (!ACCOUNT.test(account)) return this.dismiss(link, DisconetCode.REFUSED, "账号无效");

		const player = this.players.get(account) ?? this.register(account, login !== account);
		if (!player) return this.dismiss(link, DisconetCode.REFUSED, LOGIN_FAILED);
		if (player.link !== link) this.disconnect(player, DisconetCode.LOGGED_IN_ELSEWHERE, "您的账号已在别处登录");
		this.leave(link);
		this.links.set(link, player);
		player.link = link;
		const isIn = player.act("login", () => {
			for (const feature of features) feature.login?.(player);
			player.send(message("GC_ENTER_CITY"));
		});
		if (!isIn) this.dismiss(link, DisconetCode.REFUSED, LOGIN_FAILED);
	}

	/** Done before the role has a socket: the login push tells all that it was given. */
	private register(account: string, asksForName: boolean) {
		const player = new Player(this, this.newRole(account));
		if (!player.act("registration", () => startRole(player, { asksForName }))) return undefined;
		this.players.set(account, player);
		return player;
	}

	private newRole(account: string): Role {
		let identity = FIRST_IDENTITY;
		for (const { role } of this.players.values()) identity = Math.max(identity, role.identity + 1);
		return {
			account,
			uuid: `r${String(identity).padStart(7, "0")}`,
			identity,
			name: "",
			sex: 1,
			createTime: this.now(),
			level: 1,
			exp: 0,
			vipExp: 0,
			clockShift: 0,
			features: {},
		};
	}

	private dismiss(link: Link, code: number, reason: string) {
		link.send(message("GC_DISCONNECT", code, reason));
		this.drop(link);
	}

	private drop(link: Link) {
		this.leave(link);
		link.close();
	}
}
