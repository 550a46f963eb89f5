import type { Frame } from "./message";

/** A function is asked once all is undone: what the rule itself has filled was not full. */
type Reason = string | (() => string);

const textOf = (reason: Reason) => (typeof reason === "string" ? reason : reason());

/** A request that the rules do not allow. Its text goes to the player, and whatever the rule changed is undone. */
export class Refusal extends Error {
	constructor(
		private readonly reason: Reason,
		/** They follow the text: what the player must know before trying again. */
		readonly frames: Frame[] = [],
	) {
		super(textOf(reason));
	}

	get text() {
		return textOf(this.reason);
	}
}

export function refuse(reason: Reason, ...frames: Frame[]): never {
	throw new Refusal(reason, frames);
}

export function demand(condition: unknown, reason: Reason = "请求无效"): asserts condition {
	if (!condition) refuse(reason);
}

export function within(value: number, low: number, high: number) {
	demand(value >= low && value <= high, `请输入 {1} 到 {2} 之间的数||${low}||${high}`);
	return value;
}
