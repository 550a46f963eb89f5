/*
 * Child process that draws SVGs, cuts fonts down to given characters and makes sounds. Each
 * message names a task and its arguments, and is answered with either `bytes` or `error`.
 */
import { readFile } from "node:fs/promises";
import { Resvg } from "@resvg/resvg-js";
import subsetFont from "subset-font";
import { tsImport } from "tsx/esm/api";

/** Removes what the game doesn't use, such as vertical text and alternative shapes of characters. */
const LEAN = { targetFormat: "woff2", keepFeatures: ["kern"], dropTables: ["vhea", "vmtx", "BASE", "STAT"] };

let sounds;

const tasks = {
	render: (svg) => new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng(),
	subset: async (file, characters) => subsetFont(await readFile(file), characters, LEAN),
	async sound(path) {
		// Keeps the promise, so the recipes are imported at the first sound and reused after that.
		sounds ??= tsImport("../sound/soundRecipes.ts", import.meta.url);
		return (await sounds).makeSound(path);
	},
};

process.on("message", async ([task, ...args]) => {
	try {
		process.send({ bytes: await tasks[task](...args) });
	} catch (error) {
		process.send({ error: error.message });
	}
});
