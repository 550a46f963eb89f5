import { Queries } from "../core/Queries";
import { LangManager } from "../manager/LangManager";
import { withRequestValues } from "./repeatedValues";
import type { messages } from "./wire/messages";
import { type Decoded, decodeMessage, type MessageName, type MessageValues } from "./wire/protocol";
import { localise } from "./wire/serverString";

/** The handlers of a feature. Each function has the name of a message and is called with its values. */
export type Handlers = { [Name in keyof typeof messages]?: (...values: MessageValues<Name>) => unknown };

type Receiver = (...values: unknown[]) => unknown;

const translate = (text: string) => localise(text, LangManager.getLang);

/**
 * Passes each message to its handler. If a message can't be read or its handler fails, the error is logged, and the
 * connection stays open.
 */
export class MsgHandler {
	static readonly gcFun = new Map<string, Receiver>();

	/** Called when the main socket has opened. Start-up sets it with `Msg.use`. */
	static onConnect = (_account: string) => {};

	static route(modules: readonly Handlers[]) {
		MsgHandler.gcFun.clear();
		for (const [name, receiver] of modules.flatMap((handlers) => Object.entries(handlers))) {
			if (MsgHandler.gcFun.has(name)) throw new Error(`${name} has two handlers`);
			MsgHandler.gcFun.set(name, receiver as Receiver);
		}
	}

	/** Receives the messages of the cross-server socket, and handles them like those of the game server. */
	static onMessageM(frame: ArrayBuffer) {
		MsgHandler.onMessage(frame);
	}

	static onMessage(frame: ArrayBuffer) {
		let message: Decoded<MessageName>;
		try {
			message = decodeMessage(new Uint8Array(frame), translate);
		} catch (error) {
			console.error("msg 消息无法解析", error);
			return;
		}
		try {
			const values = withRequestValues(message.name, message.values);
			Queries.readMessage(message.name, () => MsgHandler.gcFun.get(message.name)?.(...values));
		} catch (error) {
			console.error(`msg ${message.name} 处理失败`, error);
		}
	}
}
