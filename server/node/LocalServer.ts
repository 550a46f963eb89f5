import { once } from "node:events";
import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { type WebSocket, WebSocketServer } from "ws";
import { Game, type GameOptions } from "../Game";
import { answerHttp, formOf } from "../http";
import { demandPort, portFailure } from "./OperationalError";
import { sqliteStorage } from "./sqliteStorage";

export interface LocalServerOptions extends Omit<GameOptions, "storage"> {
	/** The port to use. With 0, the server chooses a free one and keeps it when it restarts. */
	port: number;
	/** Uses the next free port if `port` isn't available. */
	isAnyPort?: boolean;
	/** The folder of the database. */
	data: string;
}

const HOST = "127.0.0.1";
const TICK_MS = 1000;
const MAX_BYTES = 64 * 1024;

/** A client with more unread bytes than this is disconnected when it sends its next request. */
const MAX_UNREAD_BYTES = 32 << 20;
const OWN_MACHINE = /^(https?:\/\/)?(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/**
 * Whether the request's `host` and `origin` are this machine. Without this check, any website in the player's browser
 * could log in, because a login needs no password. Requests from other programs may have no `origin`.
 */
const isFromOwnMachine = ({ headers: { host = "", origin = host } }: IncomingMessage) =>
	OWN_MACHINE.test(host) && OWN_MACHINE.test(origin);

/** Serves the game on a real port: its WebSocket and its web services. */
export class LocalServer {
	port: number;
	private running?: { game: Game; http: Server; sockets: WebSocketServer; end(): void };

	constructor(private readonly options: LocalServerOptions) {
		this.port = options.port;
	}

	get url() {
		return `ws://${HOST}:${this.port}/`;
	}

	get game() {
		if (!this.running) throw new Error("the game server is not running");
		return this.running.game;
	}

	/** Loads the world from the database and starts to listen. Can be called again after `stop`. */
	async start() {
		demandPort("GAME_PORT", this.port);
		const storage = sqliteStorage(this.options.data);
		try {
			return await this.listen(new Game({ ...this.options, storage }), storage.close);
		} catch (error) {
			storage.close();
			throw error;
		}
	}

	private async listen(game: Game, closeStorage: () => void) {
		const http = createServer((request, response) =>
			this.serve(game, request, response).catch((error) => {
				game.log(`${request.method} failed: ${error}`);
				response.writeHead(400).end();
			}),
		);
		await this.takePort(http);
		const sockets = new WebSocketServer({
			server: http,
			maxPayload: MAX_BYTES,
			verifyClient: ({ req }: { req: IncomingMessage }) => isFromOwnMachine(req),
		});
		sockets.on("connection", (socket) => accept(game, socket));
		const ticking = setInterval(() => game.tick(), TICK_MS);
		const end = () => {
			clearInterval(ticking);
			closeStorage();
		};
		this.running = { game, http, sockets, end };
		return this;
	}

	private async takePort(http: Server): Promise<void> {
		try {
			await once(http.listen(this.port, HOST), "listening");
		} catch (error) {
			const failure = portFailure("GAME_PORT", this.port, error);
			if (!failure || !this.options.isAnyPort) throw failure ?? error;
			this.port++;
			return this.takePort(http);
		}
		this.port = (http.address() as AddressInfo).port;
	}

	/** Stops the server. Its clients see a lost connection. */
	async stop() {
		if (!this.running) return;
		const { game, http, sockets, end } = this.running;
		this.running = undefined;
		for (const socket of sockets.clients) socket.terminate();
		game.dropConnections();
		sockets.close();
		const closed = once(http.close(), "close");
		http.closeAllConnections();
		await closed;
		end();
	}

	private async serve(game: Game, request: IncomingMessage, response: ServerResponse) {
		if (!isFromOwnMachine(request)) return response.writeHead(403).end();
		response.setHeader("Access-Control-Allow-Origin", "*");
		response.setHeader("Access-Control-Allow-Headers", "*");
		const { method = "GET", url = "/" } = request;
		if (method === "OPTIONS") return response.writeHead(204).end();
		const { pathname, searchParams } = new URL(url, this.url);
		const query = new URLSearchParams([...searchParams, ...(await readForm(request))]);
		const { status, json } = answerHttp(pathname, { game, method, query, socketUrl: this.url });
		return response.writeHead(status, { "Content-Type": "application/json; charset=utf-8" }).end(JSON.stringify(json));
	}
}

function accept(game: Game, socket: WebSocket) {
	game.connect(socket);
	socket.on("message", (frame: Buffer) => {
		if (socket.bufferedAmount > MAX_UNREAD_BYTES) socket.terminate();
		else game.receive(socket, frame);
	});
	socket.on("close", () => game.onClose(socket));
	socket.on("error", (error) => game.log(`socket: ${error.message}`));
}

async function readForm(request: IncomingMessage) {
	let body = "";
	for await (const chunk of request.setEncoding("utf8")) {
		body += chunk;
		if (body.length > MAX_BYTES) throw new Error("the body is too long");
	}
	return formOf(body);
}
