export const Faults = {
	/** Called with each error that game code throws in a frame or an event. Tests replace it. */
	report(error: unknown): void {
		console.error(error);
	},
};

/** Calls a function and reports its error, so that the other callbacks of the frame still run. */
export function guarded<Args extends unknown[]>(fn: (...args: Args) => unknown, caller?: unknown, args?: Args) {
	try {
		Reflect.apply(fn, caller, args ?? []);
	} catch (error) {
		Faults.report(error);
	}
}
