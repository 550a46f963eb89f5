import { readFileSync } from "node:fs";
import { join } from "node:path";
import { filesIn, projectRoot } from "./project";

export interface Source {
	/** Relative to the project's root. */
	path: string;
	text: string;
}

/**
 * Returns the texts that decide which characters are in the main file of each font, and which drawings become icons.
 */
export function readSources(): Source[] {
	return ["assets", "server", "catalogue", "engine", "web"]
		.flatMap((folder) => filesIn(join(projectRoot, folder)).map((name) => `${folder}/${name}`))
		.filter((path) => /(?<!\.test|\.scenes)\.(ts|prefab|json|txt)$/.test(path))
		.filter((path) => path !== "assets/paths.json")
		.concat("index.html")
		.map((path) => ({ path, text: readFileSync(join(projectRoot, path), "utf8") }));
}
