export const Faults = {
	/** Where an error thrown by game code inside a frame or an event goes. */
	report(error: unknown): void {
		console.error(error);
	},
};

/** One faulty callback must not stop the others of its frame. */
export function guarded<Args extends unknown[]>(fn: (...args: Args) => unknown, caller?: unknown, args?: Args) {
	try {
		Reflect.apply(fn, caller, args ?? []);
	} catch (error) {
		Faults.report(error);
	}
}
