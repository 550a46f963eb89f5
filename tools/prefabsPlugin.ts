import { readFileSync } from "node:fs";
import { join, posix } from "node:path";
import type { Plugin } from "vite";
import { filesIn, projectRoot } from "../art/project";

const MODULE = "/assets/Script/ui/kit/prefabFiles.ts";
const RESOURCES = join(projectRoot, "assets/resources");
const PACK = "\0prefabs:";

const isPrefab = (file: string) => file.endsWith(".prefab");
const quoted = (value: unknown) => JSON.stringify(value);

const prefabPaths = () =>
	filesIn(RESOURCES)
		.filter(isPrefab)
		.map((file) => file.replace(/\.prefab$/, ""));

const textsOf = (paths: string[]) =>
	quoted(Object.fromEntries(paths.map((path) => [path, readFileSync(join(RESOURCES, `${path}.prefab`), "utf8")])));

/** Returns the id of the module that adds the prefabs of a folder in a build. */
export const packOf = (folder: string) => PACK + folder;

/**
 * Generates the module `prefabFiles.ts`. In development, it contains all prefabs, so that none needs a request. In a
 * build, it contains only the paths of the game's own prefabs. A folder's prefabs load together when one of them is
 * first needed.
 */
export function prefabsPlugin(): Plugin {
	const folders = new Map<string, string[]>();
	return {
		name: "prefabs",
		buildStart() {
			folders.clear();
			for (const path of prefabPaths().filter((path) => !path.startsWith("Prefab/preview/")))
				folders.set(posix.dirname(path), [...(folders.get(posix.dirname(path)) ?? []), path]);
		},
		resolveId: (id) => (id.startsWith(PACK) ? id : undefined),
		load(id) {
			if (id.startsWith(PACK)) {
				const paths = folders.get(id.slice(PACK.length)) ?? [];
				return `import { sources } from "${MODULE}"; Object.assign(sources, ${textsOf(paths)});`;
			}
			if (!id.endsWith(MODULE)) return;
			if (this.environment.mode === "dev") return `export const sources = ${textsOf(prefabPaths())}, fetchers = {};`;
			const rows = [...folders].map(([folder, paths]) => `[${quoted(paths)}, () => import(${quoted(packOf(folder))})]`);
			return `export const sources = {}, fetchers = {};
				for (const [paths, fetch] of [${rows}]) for (const path of paths) fetchers[path] = fetch;`;
		},
		hotUpdate({ file }) {
			const { moduleGraph, config } = this.environment;
			const joined = moduleGraph.getModuleById(config.root + MODULE);
			if (joined && isPrefab(file)) return [joined];
		},
	};
}
