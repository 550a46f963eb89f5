import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { normalizePath, type Plugin } from "vite";

const MODULE = "/assets/Script/ui/kit/prefabFiles.ts";
const FOLDER = "/assets/resources";

const isPrefab = (file: string) => file.endsWith(".prefab");

/** In development each prefab would cost the page a request before it can start; this joins them, as a build does. */
export function prefabsPlugin(): Plugin {
	return {
		name: "prefabs",
		apply: "serve",
		load(id) {
			if (!id.endsWith(MODULE)) return;
			const folder = join(this.environment.config.root, FOLDER);
			const files = readdirSync(folder, { recursive: true, encoding: "utf8" }).filter(isPrefab);
			const texts = files.map((file) => [`${FOLDER}/${normalizePath(file)}`, readFileSync(join(folder, file), "utf8")]);
			return `export const prefabFiles = ${JSON.stringify(Object.fromEntries(texts))};`;
		},
		hotUpdate({ file }) {
			const { moduleGraph, config } = this.environment;
			const joined = moduleGraph.getModuleById(config.root + MODULE);
			if (joined && isPrefab(file)) return [joined];
		},
	};
}
