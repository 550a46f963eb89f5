import { Queries } from "../core/Queries";
import { PendingRequest, RequestTracker } from "../core/RequestTracker";
import { Tap } from "../core/Tap";
import { LangManager } from "../manager/LangManager";
import { Device } from "../sdk/Device";
import { MiddleFilter } from "./MiddleFilter";
import { MsgHandler } from "./MsgHandler";
import { answerTo, isReport, kindOf } from "./requestKinds";
import { type Socket, SocketClient } from "./SocketClient";
import { DisconetCode, MAX_REQUEST_BYTES, type RequestName, type RequestValues } from "./wire/protocol";
import { requests } from "./wire/requests";
import { OversizeFrame, Writer } from "./wire/Writer";

/** Functions that the connection calls. Set them with `Msg.use`. */
export interface ConnectionHooks {
	/** Begins the login. Called when the connection to the game server has opened. */
	login(account: string): void;
	/** Called after `login`, if the socket is still open. */
	onConnect(): void;
	/**
	 * Called when the connection has ended or couldn't be opened, sometimes twice. `reason` is a text for the player,
	 * and may be empty.
	 */
	onDisConnect(code: number, reason: string): void;
	/** Called when a request was too long to be sent, except for the login request. */
	onOversize(): void;
	/** Creates the socket. Tests replace this function. */
	createSocket(url: string): Socket;
}

const writer = new Writer(MAX_REQUEST_BYTES);
const hooks: Omit<ConnectionHooks, "login"> = {
	onConnect() {},
	onDisConnect() {},
	onOversize() {},
	createSocket: Device.openSocket,
};

function receive(read: () => void) {
	Tap.readMessage(() => {
		read();
		Queries.refetchStale();
	});
}

const main = new SocketClient("connect", {
	opened() {
		MsgHandler.onConnect(Connection.account);
		if (main.isConnect) hooks.onConnect();
	},
	received(frame) {
		RequestTracker.markAlive();
		receive(() => MsgHandler.onMessage(frame));
	},
	ended(how) {
		RequestTracker.reset();
		// Close the cross-server socket, too.
		if (middle.isConnect) middle.close();
		if (how === "close" && Connection.isInitiative) Connection.isInitiative = false;
		else hooks.onDisConnect(DisconetCode.DISCONNECT_NORMAL, "");
	},
});

const middle = new SocketClient("connectM", {
	received: (frame) => receive(() => MsgHandler.onMessageM(frame)),
	ended: (how) => console.log((how === "close" ? "onCloseM" : "onErrorM") + ">".repeat(26)),
});

class Connection {
	static account = "";
	/**
	 * If it is true, the next close of the socket doesn't count as a lost connection. The client itself never sets it
	 * to true.
	 */
	static isInitiative = false;

	static readonly route = MsgHandler.route;

	static get isConnect() {
		return main.isConnect;
	}

	static get isConnectM() {
		return middle.isConnect;
	}

	static use({ login, ...handedDown }: Partial<ConnectionHooks>) {
		if (login) MsgHandler.onConnect = login;
		Object.assign(hooks, handedDown);
	}

	static connect(url: string, account: string) {
		main.open(() => {
			Connection.account = account;
			Connection.isInitiative = false;
			RequestTracker.reset();
			Queries.reset();
			return hooks.createSocket(url);
		});
	}

	static connectM(url: string) {
		middle.open(() => new WebSocket(url));
	}

	/** Closes the connection without calling `onDisConnect`. Later events of its sockets are ignored. */
	static close() {
		main.drop();
		middle.drop();
		RequestTracker.reset();
	}

	/** Closes the connection and calls `onDisConnect`. */
	static disconnect(code: number, reason: string) {
		Connection.close();
		hooks.onDisConnect(code, reason);
	}
}

function send(name: RequestName, values: unknown[]) {
	const request = sendUntracked(name, values);
	if (!request.isPending || isReport(name)) return request;
	if (kindOf(name, values) === "query") Queries.querySent(request, answerTo(name), () => sendUntracked(name, values));
	else if (request.isAction) Queries.actionSent(request);
	Tap.track(request);
	return request;
}

/** Sends a request without assigning it to a button or a screen. Refetches call it directly. */
function sendUntracked(name: RequestName, values: unknown[]) {
	const request = new PendingRequest(name, values, kindOf(name, values) === "action");
	if (trySend(name, values)) RequestTracker.sent(request);
	else request.complete();
	return request;
}

function trySend(name: RequestName, values: unknown[]) {
	if (!main.canSend) return false;
	const row = requests[name];
	const client = middle.isConnect && MiddleFilter.isToMiddle(row[0]) ? middle : main;
	try {
		client.socket?.send(writer.frame(row, values));
		return true;
	} catch (error) {
		if (!(error instanceof OversizeFrame)) throw error;
		console.log(`msg ${name} 超过 ${MAX_REQUEST_BYTES} 字节，未发送`);
		if (name !== "CG_ASK_LOGIN") hooks.onOversize();
		else Connection.disconnect(DisconetCode.REFUSED, LangManager.getLang("登录信息过长，无法登录"));
		return false;
	}
}

type Requests = { [Name in keyof typeof requests]: (...values: RequestValues<Name>) => PendingRequest };

const names = Object.keys(requests) as RequestName[];
const writers = Object.fromEntries(names.map((name) => [name, (...values: unknown[]) => send(name, values)]));

/** The connection, and a function for each request. While the socket is not open, requests are dropped. */
export const Msg = Object.assign(Connection, writers as unknown as Requests);
