import { Changed } from "./Changed";

const resets: (() => void)[] = [];

/**
 * Makes a store out of its start values. Methods among them change it through `this` and emit `changed`.
 * `resetStores` brings all stores back to their start when another account logs in.
 */
export function store<State extends object>(
	start: () => State & ThisType<State & { readonly changed: Changed }>,
): State & { readonly changed: Changed } {
	const state = Object.assign(start(), { changed: new Changed() });
	resets.push(() => {
		const fresh = start();
		// A value that has come later, such as an answer, may be the other account's.
		for (const [key, { value }] of Object.entries(Object.getOwnPropertyDescriptors(state)))
			if (!(key in fresh) && key !== "changed" && typeof value !== "function") Reflect.deleteProperty(state, key);
		Object.defineProperties(state, Object.getOwnPropertyDescriptors(fresh));
		state.changed.emit();
	});
	return state;
}

export function resetStores() {
	for (const reset of resets) reset();
}
