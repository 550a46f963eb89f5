import type { Frame } from "./message";

/** A request that the rules do not allow. Its text goes to the player, and whatever the rule changed is undone. */
export class Refusal extends Error {
	constructor(
		reason: string,
		/** They follow the text: what the player must know before trying again. */
		readonly frames: Frame[],
	) {
		super(reason);
	}
}

export function refuse(reason: string, ...frames: Frame[]): never {
	throw new Refusal(reason, frames);
}

export function demand(condition: unknown, reason = "请求无效"): asserts condition {
	if (!condition) refuse(reason);
}

export function within(value: number, low: number, high: number) {
	demand(value >= low && value <= high, `请输入 {1} 到 {2} 之间的数||${low}||${high}`);
	return value;
}
