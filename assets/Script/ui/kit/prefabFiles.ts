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

/**
 * In a build for the browser, functions that load the other prefabs, by resource path. Empty here, because `sources`
 * contains all prefabs.
 */
export const fetchers: Record<string, () => Promise<unknown>> = {};
