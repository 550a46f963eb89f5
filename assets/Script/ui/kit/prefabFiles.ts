// This is the module as tests see it, with every prefab at hand; tools/prefabsPlugin.ts writes it for the browser.
const files = import.meta.glob<string>("/assets/resources/**/*.prefab", {
	query: "?raw",
	import: "default",
	eager: true,
});

/** The text of each prefab that is here, by resource path. */
export const sources = Object.fromEntries(
	Object.entries(files).map(([file, text]) => [file.replace(/^\/assets\/resources\/|\.prefab$/g, ""), text]),
);

/** For each of the others: fetches its folder into `sources`. */
export const fetchers: Record<string, () => Promise<unknown>> = {};
