/** A function with its `this` and its arguments, to be run later. */
export class Handler {
	private constructor(readonly run: () => void) {}

	static create<Args extends unknown[]>(caller: unknown, fn: (...args: Args) => unknown, args?: Args) {
		return new Handler(() => Reflect.apply(fn, caller, args ?? []));
	}
}
