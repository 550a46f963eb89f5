import { repeatedValues } from "../assets/Script/net/repeatedValues";
import { messages } from "../assets/Script/net/wire/messages";
import type { MessageName } from "../assets/Script/net/wire/protocol";
import { Writer } from "../assets/Script/net/wire/Writer";
import type { MessageReplacements } from "./game";

const writer = new Writer(1 << 20);

/** Returns a replacement that changes each value of this message. `place` counts from 0. */
export const changing = (
	name: MessageName,
	change: (value: unknown, place: number) => unknown,
): MessageReplacements => ({
	[name]: (...values: unknown[]) => [writer.frame(messages[name], values.map(change)).slice()],
});

/** Imitates a server that doesn't repeat the values of requests: it writes 99 in their place. */
export const withoutRepeatedValues: MessageReplacements = Object.assign(
	{},
	...Object.entries(repeatedValues).map(([name, requests]) => {
		const places = Object.values(requests).flatMap(Object.keys).map(Number);
		return changing(name as MessageName, (value, place) => (places.includes(place) ? 99 : value));
	}),
);
