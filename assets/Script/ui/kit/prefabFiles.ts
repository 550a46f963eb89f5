/** The text of every prefab, by its file. The development server sends them all in this one module. */
export const prefabFiles = import.meta.env.DEV
	? import.meta.glob<string>("/assets/resources/**/*.prefab", { query: "?raw", import: "default", eager: true })
	: import.meta.glob<string>(["/assets/resources/**/*.prefab", "!**/Prefab/preview/**"], {
			query: "?raw",
			import: "default",
			eager: true,
		});
