// Runs the real client, in Node or a browser, with a server in the same process. Only one game can run at a time.

import { assign, EditBox, Input, Label, type Node, type Point, RichText, Stage, Timer, timer } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "#stage";
import { commandLine } from "../assets/Script/configs/developerCommand";
import type { PanelId } from "../assets/Script/configs/PanelDefine";
import { Queries } from "../assets/Script/core/Queries";
import { resetStores } from "../assets/Script/core/Store";
import { GameWorld } from "../assets/Script/GameWorld";
import { start } from "../assets/Script/Main";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { PopupQueue } from "../assets/Script/manager/PopupQueue";
import { Msg } from "../assets/Script/net/Msg";
import {
	DisconetCode,
	decodeMessage,
	decodeRequest,
	type MessageName,
	type MessageValues,
	type RequestName,
} from "../assets/Script/net/wire/protocol";
import { page } from "../assets/Script/sdk/host";
import { Game, type GameOptions } from "../server/Game";
import { answerHttp, formOf } from "../server/http";
import type { Frame } from "../server/message";
import type { Connection } from "../server/Player";
import { seeded } from "../server/random";
import { Answers, HeadlessPlayer } from "../server/testing/HeadlessPlayer";
import { InProcessSocket } from "../server/testing/InProcessSocket";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import { localHost } from "../web/localHost";
import { GLANCE, isNew } from "./glance";

const SOCKET_URL = "ws://127.0.0.1:8192/";
const fetchFromPage = fetch.bind(globalThis);
const WORLD_CHANNEL = 1;
/** In milliseconds: enough for an answer, for loading, and for a window's entrance. */
const A_MOMENT = 600;

/** Each function gets the values of a message that the server sends, and returns the messages to send instead. */
export type MessageReplacements = { [Name in MessageName]?: (...values: MessageValues<Name>) => Frame[] };

export interface Play {
	/** The query of the page's address: "account=ann&login=servers". */
	address?: string;
	/** Overrides settings of the page. */
	settings?: Record<string, unknown>;
	server?: GameOptions;
	replaceMessages?: MessageReplacements;
	/** The length of a frame in milliseconds. By default, a second has 60 frames. */
	frame?: number;
}

const shownBelow = (root: Node) => [...root.walk()].filter((node) => node.activeInHierarchy);
const textOf = (node: Node) => (node.getComponent(Label) ?? node.getComponent(RichText))?.string;

export class GameDriver {
	server: Game;
	/** Set it to false to imitate a server that is down. */
	isServerUp = true;
	/** The messages that the client has received since the last `clearTraffic`, oldest first. */
	readonly received = new Answers([]);
	/** The page's retry dialog, while it is open. */
	retryDialog?: { text: string; retry(): Promise<void> };
	/** The requests that the client has sent since the last `clearTraffic`, oldest first. */
	readonly sent: ReturnType<typeof decodeRequest>[] = [];
	/** Called with each request before the server receives it. */
	onRequest?: (name: RequestName) => void;
	private readonly sockets: InProcessSocket[] = [];
	private readonly frame?: number;

	constructor({ address = "account=tester", settings, server, replaceMessages, frame }: Play) {
		this.frame = frame;
		const began = Timer.currentTime;
		const now = () => MONDAY_NOON + Math.floor((Timer.currentTime - began) / 1000);
		// The server logs to the console, whose output is shown if a test fails.
		this.server = new Game({ developer: true, now, random: seeded(1), ...server });
		if (replaceMessages) this.replaceMessages(replaceMessages);
		page.LOCAL_SERVER = new URL(SOCKET_URL).host;
		const host = localHost(new URLSearchParams(address));
		Object.assign(host.Global, settings);
		Object.assign(page, host, { fetch: this.fetch.bind(this), askRetry: this.askRetry.bind(this) });
		Msg.use({ createSocket: (url) => this.createSocket(url) });
	}

	/** Lets the game run: frames, loads and the server's answers. */
	run(milliseconds = A_MOMENT) {
		return headless.run(milliseconds, this.frame);
	}

	/** Returns the front visible node at a path ("btnSell", "tab/item"), or else with that text. */
	find(what: string) {
		const [name, ...below] = what.split("/");
		const shown = shownBelow(Stage.scene).reverse();
		const named = shown.filter((node) => node.name === name);
		const found = below.length > 0 ? named.map((node) => node.find(below.join("/"))) : named;
		return found.find((node) => node?.activeInHierarchy) ?? shown.find((node) => textOf(node) === what);
	}

	get(what: string) {
		const node = this.find(what);
		if (!node) throw new Error(`"${what}" is not on the stage, which shows: ${this.texts().join(" | ")}`);
		return node;
	}

	/** Returns all visible texts, below a node or on the whole stage. */
	texts(below?: string) {
		return shownBelow(below ? this.get(below) : Stage.scene).flatMap((node) => textOf(node) || []);
	}

	/** Waits a moment if the node has just appeared, because people look at a new window before they tap in it. */
	async lookAt(node: Node) {
		if (isNew(node)) await this.run(GLANCE);
	}

	/** Taps the node. Throws an error if something covers it. */
	async tap(what: string | Node, milliseconds = A_MOMENT) {
		const node = typeof what === "string" ? this.get(what) : what;
		await this.lookAt(node);
		const target = Input.targetAt(node.toWorld(node.middle));
		if (!target.isBelow(node) && !node.isBelow(target)) throw new Error(`"${target.name}" lies over "${node.name}"`);
		headless.touch(node);
		await this.run(milliseconds);
	}

	/** Replaces the text of an input. */
	type(what: string, text: string) {
		const input = this.get(what).getComponent(EditBox);
		if (!input) throw new Error(`"${what}" is no input`);
		input.type(text);
	}

	/** Opens a screen by its id, as a link does. */
	async open(id: PanelId) {
		PanelManager.open(id);
		await this.run();
	}

	/** Taps a point of the stage, whatever is there. */
	async tapAt(location: Point) {
		Input.down(location);
		Input.up(location);
		await this.run();
	}

	/** Sends developer commands, like "level 30" or "item 115 10". */
	async command(...lines: string[]) {
		for (const line of lines) Msg.CG_CHAT(WORLD_CHANNEL, "", "", commandLine(line), 0);
		Queries.refetchAll();
		await this.run();
	}

	/** Returns the values of each request with this name. */
	requests(name: RequestName) {
		return this.sent.filter((request) => request.name === name).map(({ values }) => values);
	}

	/** Empties the lists `received` and `sent`, which would otherwise keep growing. */
	clearTraffic() {
		this.sent.length = this.received.list.length = 0;
	}

	/** Delays all further requests, or only those with the name `only`. */
	delayRequests(milliseconds: number, only?: RequestName) {
		const { server } = this;
		const receive = server.receive.bind(server);
		server.receive = (connection, frame) => {
			const copy = frame.slice();
			if (only && decodeRequest(frame.slice()).name !== only) return receive(connection, frame);
			timer.once(milliseconds, server, () => receive(connection, copy));
		};
	}

	/**
	 * Logs in another player, without a client. The returned `push` contains the messages that the server sent at the
	 * login.
	 */
	async join(account: string) {
		const player = new HeadlessPlayer(new InProcessSocket(this.server));
		return Object.assign(player, { push: await player.login(account) });
	}

	/** Removes all queued pop-ups, so that they don't open during the next steps. */
	dropPopups() {
		assign(PopupQueue, { waiting: [], current: undefined });
	}

	/** Closes all connections to the server without a message. */
	async dropConnection() {
		this.server.dropConnections();
		await this.run();
	}

	/** Counts living objects, to find leaks. */
	liveObjects() {
		return { ...headless.liveObjects(), sockets: this.sockets.filter((socket) => socket.readyState < 2).length };
	}

	private replaceMessages(replacements: MessageReplacements) {
		const { server } = this;
		const connect = server.connect.bind(server);
		server.connect = (connection: Connection) => {
			const send = connection.send.bind(connection);
			connection.send = (frame) => {
				const { name, values } = decodeMessage(frame);
				const replace = replacements[name] as ((...values: unknown[]) => Frame[]) | undefined;
				for (const sent of replace?.(...values) ?? [frame]) send(sent);
			};
			connect(connection);
		};
	}

	private createSocket(url: string) {
		const socket = new InProcessSocket(this.isServerUp && url === SOCKET_URL ? this.server : undefined);
		const send = socket.send.bind(socket);
		socket.send = (frame) => {
			const request = decodeRequest(frame);
			this.sent.push(request);
			this.onRequest?.(request.name);
			send(frame);
		};
		socket.addEventListener("message", ({ data }) => this.received.list.push(decodeMessage(new Uint8Array(data))));
		this.sockets.push(socket);
		return socket;
	}

	private async fetch(address: string, { method = "GET", body = "" } = {}) {
		if (!address.startsWith("http")) return fetchFromPage(address);
		if (!this.isServerUp) throw new TypeError("Failed to fetch");
		const { pathname, searchParams } = new URL(address);
		const query = new URLSearchParams([...searchParams, ...formOf(body)]);
		const { status, json } = answerHttp(pathname, { game: this.server, method, query, socketUrl: SOCKET_URL });
		return { status, text: async () => JSON.stringify(json) };
	}

	private askRetry(text: string, retry: () => void, { signal }: { signal?: AbortSignal } = {}) {
		const dialog = {
			text,
			retry: () => {
				this.retryDialog = undefined;
				retry();
				return this.run();
			},
		};
		this.retryDialog = dialog;
		signal?.addEventListener("abort", () => {
			if (this.retryDialog === dialog) this.retryDialog = undefined;
		});
	}
}

let isPageOpen = false;

/**
 * Starts the client like on a new device, with a new server, and waits until it has finished loading. By default, it is
 * Monday noon, the player is in the town, and the game's random numbers are the same in each run.
 */
export async function startGame(play: Play = {}) {
	Math.random = seeded(1);
	localStorage.clear();
	const game = new GameDriver(play);
	if (isPageOpen) {
		resetStores();
		GameWorld.instance.initPF();
		GameWorld.instance.reconnect(DisconetCode.REFUSED);
	} else {
		isPageOpen = true;
		await openStage();
		start();
	}
	await game.run(3 * A_MOMENT);
	return game;
}
