import { Changed } from "./Changed";

const resets: (() => void)[] = [];

/**
 * Creates a store from its initial values. Its methods change it through `this`, and `changed.emit()` redraws the views
 * that watch it. When the player logs in to another account or server, `resetStores` restores the initial values.
 */
export function store<State extends object>(
	start: () => State & ThisType<State & { readonly changed: Changed }>,
): State & { readonly changed: Changed } {
	const state = Object.assign(start(), { changed: new Changed() });
	resets.push(() => {
		const fresh = start();
		// Delete the fields that were added later, such as answers of the server, because they may belong to the
		// previous account.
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
