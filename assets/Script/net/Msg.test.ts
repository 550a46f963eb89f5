/*
 * Tests the client's connection from opening to loss by running the real `Msg` against a game
 * server in the same process. `beforeEach` gives `Msg` a socket factory that joins it to a new
 * `Game`, and hooks that write to `events`. The tests then compare that list, or the requests
 * decoded from a socket, with what they expect. `Msg` is one object for all tests, so its routes
 * and these hooks are set again before each test, and its sockets are dropped afterwards. What the
 * server causes is read after awaiting `settled`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Game } from "../../../server/Game";
import { message } from "../../../server/message";
import { HeadlessPlayer } from "../../../server/testing/HeadlessPlayer";
import { InProcessSocket, settled } from "../../../server/testing/InProcessSocket";
import { Device } from "../sdk/Device";
import { Msg } from "./Msg";
import { type Handlers, MsgHandler } from "./MsgHandler";
import { decodeRequest } from "./wire/protocol";

let game: Game;
let socket: InProcessSocket;
let events: string[];

const listening: Handlers = { GC_ENTER_CITY: () => events.push("town"), GC_DISCONNECT: Msg.disconnect };
const logIn = (account: string, key = "") => Msg.CG_ASK_LOGIN(account, 0, key, "cn", "CN", "", "{}");

/**
 * Works for one socket object, so call it again after a reconnect, and before the requests that it
 * should see. The returned function decodes the frames sent up to that moment.
 */
function spyOnRequests(on: InProcessSocket) {
	const send = vi.spyOn(on, "send");
	return () => send.mock.calls.map(([frame]) => decodeRequest(frame).name);
}

/**
 * A successful login adds "open" and "town" to `events`. Tests that care only about what follows
 * skip these two with `slice(2)`.
 */
async function enter() {
	Msg.connect("ws://game", "ann");
	await settled();
}

beforeEach(() => {
	game = new Game({ log() {} });
	events = [];
	vi.spyOn(console, "error").mockImplementation(() => {});
	vi.spyOn(console, "log").mockImplementation(() => {});
	Msg.route([listening]);
	Msg.use({
		login: logIn,
		onConnect: () => events.push("open"),
		// Code and reason are joined without a space, so code 3 with "kicked" gives "lost
		// 3kicked".
		onDisConnect: (code, reason) => events.push(`lost ${code}${reason}`),
		createSocket(url) {
			if (!url.startsWith("ws:")) throw new SyntaxError("no socket address");
			socket = new InProcessSocket(game);
			return socket;
		},
	});
});

afterEach(async () => {
	// Without this, `Msg` would still count as connected, and the next test's `connect` would
	// return early.
	Msg.close();
	await settled();
	vi.restoreAllMocks();
	vi.unstubAllGlobals();
});

test("connects only once, logs in when the socket opens, and can reconnect after a loss", async () => {
	Msg.connect("ws://game", "ann");
	await enter();
	await enter();
	expect(vi.mocked(console.log).mock.calls.flat()).toEqual(["msg connect 正在连接中", "msg connect 连接已存在"]);
	game.dropConnections();
	await settled();
	// Sent between two connections, so it is dropped and not queued. That is why the new socket
	// carries the login alone.
	Msg.CG_ROLE_HEAD_SET(204003, 5);
	Msg.connect("ws://game", "ann");
	// `connect` creates the socket synchronously, so `socket` is already the new one here, and its
	// login has not been sent yet.
	const sent = spyOnRequests(socket);
	await settled();
	expect(events).toEqual(["open", "town", "lost 0", "open", "town"]);
	expect(sent()).toEqual(["CG_ASK_LOGIN"]);
});

test("an error and the close that follows it both call `onDisConnect`", async () => {
	await enter();
	socket.fail();
	await settled();
	expect(events.slice(2)).toEqual(["lost 0", "lost 0"]);
});

test("the late close of a failed socket doesn't affect the next one", async () => {
	await enter();
	socket.fail();
	await enter();
	expect(events.slice(2)).toEqual(["lost 0", "open", "town"]);
	expect(Msg.isConnect).toBe(true);
});

test("an invalid address counts as a loss and doesn't block the next attempt", async () => {
	Msg.connect("127.0.0.1", "ann");
	await enter();
	expect(events).toEqual(["lost 0", "open", "town"]);
});

test("after a login elsewhere, `onDisConnect` is called once, with the reason", async () => {
	await enter();
	await new HeadlessPlayer(new InProcessSocket(game)).login("ann");
	await settled();
	expect(events.slice(2)).toEqual(["lost 1您的账号已在别处登录"]);
});

test("after `disconnect`, the client can connect at once, and the next loss is reported", async () => {
	await enter();
	Msg.disconnect(3, "kicked");
	await enter();
	game.dropConnections();
	await settled();
	expect(events.slice(2)).toEqual(["lost 3kicked", "open", "town", "lost 0"]);
});

test.each([
	["disconnect", () => Msg.disconnect(1, "bye"), ["lost 1bye"]],
	["close", Msg.close, []],
])("after %s, an error of that socket is ignored", async (_, end, expected) => {
	await enter();
	// Swallows the close that `drop` makes, so that the error comes from a socket that the client
	// has already let go.
	vi.spyOn(socket, "close").mockImplementationOnce(() => {});
	end();
	socket.fail();
	await settled();
	expect(events.slice(2)).toEqual(expected);
});

test.each([
	["a browser", undefined, ["ws://game"]],
	["a native shell", { callStaticMethod() {} }, ["ws://game", [], "ca.pem"]],
])("%s creates a socket with its own arguments", (_, bridge, args) => {
	const made = vi.fn();
	for (const [name, value] of Object.entries({ WebSocket: made, NativeBridge: bridge, pemUrl: "ca.pem" }))
		vi.stubGlobal(name, value);
	Device.openSocket("ws://game");
	expect(made.mock.calls).toEqual([args]);
});

test("a body of 508 bytes is sent, one of 509 is not, and the next one is", async () => {
	await enter();
	const sent = spyOnRequests(socket);
	const onOversize = vi.fn();
	Msg.use({ onOversize });
	// The text's own two extra bytes make 506 letters a body of 508, and 507 letters one of 509.
	Msg.CG_CLIENT_ERROR("x".repeat(506));
	Msg.CG_CLIENT_LOAD_ERROR("x".repeat(507));
	Msg.CG_HEART_BEAT();
	expect(sent()).toEqual(["CG_CLIENT_ERROR", "CG_HEART_BEAT"]);
	expect(onOversize).toHaveBeenCalledOnce();
});

test("the player is told if the login request is too long", async () => {
	// The refusal happens inside `login`, which leaves the socket closed, so `onConnect` is
	// skipped and "open" is missing from `events`.
	Msg.use({ login: (account) => logIn(account, "k".repeat(500)) });
	await enter();
	expect(events).toEqual(["lost 3登录信息过长，无法登录"]);
});

test("the cross-server socket sends all requests but two, and closes with the main one", async () => {
	await enter();
	const middle = new InProcessSocket(game);
	// `connectM` calls `new WebSocket` itself instead of the `createSocket` hook, so the global
	// has to be replaced.
	vi.stubGlobal("WebSocket", new Proxy(InProcessSocket, { construct: () => middle }));
	Msg.connectM("ws://middle");
	await settled();
	const [toMain, toMiddle] = [socket, middle].map(spyOnRequests);
	Msg.CG_HEART_BEAT();
	Msg.CG_HEART_BEAT_M();
	Msg.CG_MIDDLE_PLAYING_STATUS(1);
	expect([toMain(), toMiddle()]).toEqual([["CG_HEART_BEAT", "CG_MIDDLE_PLAYING_STATUS"], ["CG_HEART_BEAT_M"]]);
	socket.close();
	await settled();
	expect(Msg.isConnectM).toBe(false);
});

test("a message that fails doesn't affect the next ones", () => {
	const GC_BROADCAST = vi.fn();
	Msg.route([{ GC_BROADCAST, GC_ENTER_CITY: () => JSON.parse("") }]);
	const good = message("GC_BROADCAST", 1, 2, "得到{1}||剑");
	const unknownId = Uint8Array.of(0, 0, 0x7f, 0);
	// The first two frames fail in decoding and the third in its handler, which makes three
	// errors. `GC_TIPS_SEND` has no handler and is skipped silently. `slice` copies, so the
	// shortened frame's `buffer` really lacks the last byte.
	for (const frame of [unknownId, good.slice(0, -1), message("GC_ENTER_CITY"), message("GC_TIPS_SEND", ""), good]) {
		MsgHandler.onMessage(frame.buffer);
	}
	expect(GC_BROADCAST.mock.calls).toEqual([[1, 2, "得到剑"]]);
	expect(console.error).toHaveBeenCalledTimes(3);
});

test("two handlers for one message throw an error", () => {
	expect(() => Msg.route([listening, { GC_ENTER_CITY() {} }])).toThrow("GC_ENTER_CITY has two handlers");
});
