import type { Socket } from "../../assets/Script/net/SocketClient";
import type { Game } from "../Game";
import type { Connection } from "../Player";

const State = { connecting: 0, open: 1, closing: 2, closed: 3 };

/** Resolves when all pending frames in this process, and the answers to them, have arrived. */
export const settled = () => new Promise((resolve) => setImmediate(resolve));

/**
 * A WebSocket to a game server in the same process. Like a real one, it delivers a message later, not within the call
 * that causes it.
 */
export class InProcessSocket implements Socket {
	binaryType = "blob";
	readyState = State.connecting;
	private readonly listeners: [type: string, listener: (event: { data: ArrayBuffer }) => void][] = [];
	private readonly connection: Connection = {
		send: (frame) =>
			queueMicrotask(() => {
				if (this.readyState === State.open) this.emit("message", frame.slice().buffer);
			}),
		close: () => queueMicrotask(() => this.end()),
	};

	/** Without a game, the connection fails like one to a closed port. */
	constructor(private readonly game?: Game) {
		queueMicrotask(() => {
			if (!game || this.readyState !== State.connecting) return this.fail();
			game.connect(this.connection);
			this.readyState = State.open;
			this.emit("open");
		});
	}

	addEventListener(type: string, listener: (event: { data: ArrayBuffer }) => void) {
		this.listeners.push([type, listener]);
	}

	send(frame: Uint8Array) {
		if (this.readyState === State.open) queueMicrotask(() => this.game?.receive(this.connection, frame));
	}

	close() {
		if (this.readyState >= State.closing) return;
		this.readyState = State.closing;
		queueMicrotask(() => this.end());
	}

	/** Emits an error event now, and the close event a moment later. */
	fail() {
		if (this.readyState === State.closed) return;
		this.close();
		this.emit("error");
	}

	private end() {
		if (this.readyState === State.closed) return;
		this.readyState = State.closed;
		this.game?.onClose(this.connection);
		this.emit("close");
	}

	private emit(type: string, data = new ArrayBuffer(0)) {
		for (const [listenedTo, listener] of this.listeners) if (listenedTo === type) listener({ data });
	}
}
