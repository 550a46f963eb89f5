import { commandLine } from "../../assets/Script/configs/developerCommand";
import type { Socket } from "../../assets/Script/net/SocketClient";
import {
	type Decoded,
	decodeMessage,
	type MessageName,
	type MessageValues,
	type RequestName,
	type RequestValues,
} from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { localise } from "../../assets/Script/net/wire/serverString";
import { Writer } from "../../assets/Script/net/wire/Writer";

/** The buffer is larger than the client's, so that tests can send requests that no client would. */
const writer = new Writer(4096);

/** The received messages in their order. */
export class Answers {
	constructor(readonly list: Decoded<MessageName>[]) {}

	get names() {
		return this.list.map(({ name }) => name);
	}

	all<Name extends MessageName>(name: Name) {
		return this.list.filter((message) => message.name === name).map(({ values }) => values as MessageValues<Name>);
	}

	last<Name extends MessageName>(name: Name) {
		const values = this.all(name).at(-1);
		if (!values) throw new Error(`no ${name} among [${this.names}]`);
		return values;
	}

	get toasts() {
		return this.all("GC_BROADCAST").map(([, , text]) => text);
	}
}

/** Sends requests and reads the answers over any socket, without a client. */
export class HeadlessPlayer {
	isClosed = false;
	private inbox: Decoded<MessageName>[] = [];
	private readonly opened: Promise<void>;
	private wake = () => {};

	constructor(private readonly socket: Socket) {
		socket.binaryType = "arraybuffer";
		this.opened = new Promise((resolve, reject) => {
			socket.addEventListener("open", resolve);
			socket.addEventListener("error", () => reject(new Error("the socket did not open")));
		});
		socket.addEventListener("message", ({ data }) => {
			const message = decodeMessage(new Uint8Array(data), (text) => localise(text, (source) => source));
			if (message.name === "GC_HEART_BEAT") this.wake();
			else this.inbox.push(message);
		});
		socket.addEventListener("close", () => {
			this.isClosed = true;
			this.wake();
		});
	}

	login(account: string) {
		return this.request("CG_ASK_LOGIN", account, 0, "", "cn", "CN", "127.0.0.1", "{}");
	}

	/** Sends a developer command, as a line in the world chat. */
	command(command: string) {
		return this.request("CG_CHAT", 1, "", "", commandLine(command), 0);
	}

	async request<Name extends RequestName>(name: Name, ...values: RequestValues<Name>) {
		await this.opened;
		this.socket.send(writer.frame(requests[name], values));
		return this.received();
	}

	/**
	 * Returns all messages since the last call. The server answers in order, so the answer to a heart beat marks their
	 * end.
	 */
	async received() {
		await this.opened;
		if (!this.isClosed) {
			await new Promise<void>((resolve) => {
				this.wake = resolve;
				this.socket.send(writer.frame(requests.CG_HEART_BEAT, []));
			});
		}
		return new Answers(this.inbox.splice(0));
	}

	close() {
		this.socket.close();
	}
}
