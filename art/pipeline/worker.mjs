import { readFile } from "node:fs/promises";
import { Resvg } from "@resvg/resvg-js";
import subsetFont from "subset-font";

const tasks = {
	render: (svg) => new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng(),
	subset: async (file, characters) => subsetFont(await readFile(file), characters, { targetFormat: "woff2" }),
};

process.on("message", async ([task, ...args]) => {
	try {
		process.send({ bytes: await tasks[task](...args) });
	} catch (error) {
		process.send({ error: error.message });
	}
});
