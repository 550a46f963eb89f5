/** The page's local storage. A browser may deny it to an embedded page; the game then only forgets. */
export const saved = {
	get(key: string) {
		try {
			return localStorage.getItem(key) ?? "";
		} catch {
			return "";
		}
	},

	set(key: string, value: string) {
		try {
			localStorage.setItem(key, value);
		} catch (error) {
			console.warn(`"${key}" could not be saved: ${error}`);
		}
	},
};
