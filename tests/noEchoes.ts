import { echoes } from "../assets/Script/net/echoes";
import { MailNet } from "../assets/Script/net/NetData";
import { messages } from "../assets/Script/net/wire/messages";
import type { MessageName } from "../assets/Script/net/wire/protocol";
import { Writer } from "../assets/Script/net/wire/Writer";
import { message } from "../server/message";
import type { Stranger } from "./game";

const writer = new Writer(1 << 16);
const nothing = (value: unknown) => (typeof value === "string" ? "" : 0);

function withoutEchoes(name: MessageName, places: string[]) {
	return (...values: unknown[]) => {
		const said = values.map((value, at) => (places.includes(`${at}`) ? nothing(value) : value));
		return [writer.frame(messages[name], said).slice()];
	};
}

/** A server that never repeats what it was asked. */
export const noEchoes: Stranger = {
	...Object.fromEntries(
		Object.entries(echoes).map(([name, requests]) => [
			name,
			withoutEchoes(name as MessageName, Object.values(requests).flatMap(Object.keys)),
		]),
	),
	GC_MAIL_QUERY: (last, mails, dot) => [
		message(
			"GC_MAIL_QUERY",
			last,
			mails.map((mail) => MailNet.of({ ...mail, type: 0 })),
			dot,
		),
	],
};
