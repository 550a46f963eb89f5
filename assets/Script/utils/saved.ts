/** The values that couldn't be stored. */
const unsaved = new Map<string, string>();

/**
 * The page's local storage. It may be full, or forbidden for an embedded page. The values are then kept until the page
 * closes.
 */
export const saved = {
	get(key: string) {
		const kept = unsaved.get(key);
		if (kept !== undefined) return kept;
		try {
			return localStorage.getItem(key) ?? "";
		} catch {
			return "";
		}
	},

	set(key: string, value: string) {
		try {
			localStorage.setItem(key, value);
			unsaved.delete(key);
		} catch (error) {
			unsaved.set(key, value);
			console.warn(`"${key}" could not be saved: ${error}`);
		}
	},
};
