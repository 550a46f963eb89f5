import { messages } from "../assets/Script/net/wire/messages";
import type { MessageName, MessageValues } from "../assets/Script/net/wire/protocol";
import { Writer } from "../assets/Script/net/wire/Writer";

export type Frame = Uint8Array<ArrayBuffer>;

const writer = new Writer(4 << 20);

const encode = (name: MessageName, values: readonly unknown[]): Frame => writer.frame(messages[name], values);

/** Encodes a message to a client. */
export const message = <Name extends MessageName>(name: Name, ...values: MessageValues<Name>) => encode(name, values);

export const toast = (text: string) => message("GC_BROADCAST", 0, 0, text);
