import type { Frame } from "./message";

/** Thrown for a request that the rules don't allow. The player sees `reason`, and the change is rolled back. */
export class Refusal extends Error {
	constructor(
		reason: string,
		/** Messages that are sent after the reason, such as the current list from which the player can choose again. */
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
