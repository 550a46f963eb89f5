const OPEN = 1;

/** The part of a WebSocket that the client uses. */
export interface Socket {
	binaryType: string;
	readonly readyState: number;
	send(frame: Uint8Array<ArrayBuffer>): void;
	close(): void;
	addEventListener(type: "open" | "close" | "error", listener: () => void): void;
	addEventListener(type: "message", listener: (event: { data: ArrayBuffer }) => void): void;
}

interface SocketEvents {
	opened?(): void;
	received(frame: ArrayBuffer): void;
	ended(how: "close" | "error"): void;
}

/**
 * A connection that uses one socket at a time. Late events of earlier sockets are ignored. Otherwise, a late `close`
 * would end the current connection.
 */
export class SocketClient {
	socket?: Socket;
	isConnect = false;
	isConnecting = false;

	constructor(
		private readonly name: string,
		private readonly events: SocketEvents,
	) {}

	get canSend() {
		return this.isConnect && this.socket?.readyState === OPEN;
	}

	open(createSocket: () => Socket) {
		if (this.isConnect || this.isConnecting) {
			console.log(`msg ${this.name} ${this.isConnect ? "连接已存在" : "正在连接中"}`);
			return;
		}
		this.isConnecting = true;
		this.socket = undefined;
		try {
			this.socket = createSocket();
		} catch (error) {
			console.error(`msg ${this.name} 无法连接`, error);
			this.end("error");
			return;
		}
		this.listen(this.socket);
	}

	close() {
		this.isConnect = false;
		this.isConnecting = false;
		this.socket?.close();
	}

	/** Closes the socket and ignores its later events. */
	drop() {
		const { socket } = this;
		this.socket = undefined;
		this.close();
		socket?.close();
	}

	private listen(socket: Socket) {
		socket.binaryType = "arraybuffer";
		socket.addEventListener("open", () => {
			if (socket !== this.socket) return;
			this.isConnecting = false;
			if (socket.readyState !== OPEN || this.isConnect) return;
			this.isConnect = true;
			this.events.opened?.();
		});
		socket.addEventListener("message", ({ data }) => {
			if (socket === this.socket) this.events.received(data);
		});
		for (const how of ["close", "error"] as const) {
			socket.addEventListener(how, () => {
				if (socket === this.socket) this.end(how);
			});
		}
	}

	private end(how: "close" | "error") {
		this.close();
		this.events.ended(how);
	}
}
