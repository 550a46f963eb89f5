export const Faults = {
	/** Called with errors that game code has thrown, for example in a frame or an event. Tests replace it. */
	report(error: unknown): void {
		console.error(error);
	},
};

/** Calls a function. If it throws, reports the error, so that the other callbacks still run. */
export function guarded<Args extends unknown[]>(fn: (...args: Args) => unknown, caller?: unknown, args?: Args) {
	try {
		Reflect.apply(fn, caller, args ?? []);
	} catch (error) {
		Faults.report(error);
	}
}
