// Only tests load this file, which contains all prefabs. For the browser, tools/prefabsPlugin.ts generates another one.
const files = import.meta.glob<string>("/assets/resources/**/*.prefab", {
	query: "?raw",
	import: "default",
	eager: true,
});

/** The text of each prefab that has been loaded, by resource path. */
export const sources = Object.fromEntries(
	Object.entries(files).map(([file, text]) => [file.replace(/^\/assets\/resources\/|\.prefab$/g, ""), text]),
);

/** Functions that load the other prefabs, by resource path. Each adds a whole folder to `sources`. */
export const fetchers: Record<string, () => Promise<unknown>> = {};
