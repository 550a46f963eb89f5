import { readFileSync } from "node:fs";
import { join, posix } from "node:path";
import { normalizePath, type Plugin, type Rolldown } from "vite";
import { filesIn, projectRoot } from "../art/project";
import { packOf } from "./prefabsPlugin";

const UI = normalizePath(join(projectRoot, "assets/Script/ui"));
const FEATURE = "\0feature:";
/** The endings of most files in which `ui/kit/kit.ts` finds components. */
const COMPONENT = /(Com|Comp|Item|PreConfig|Effect)\.ts$/;
/**
 * Whether this is the file that starts the game. Vite preloads only what this file imports. Everything later goes
 * through `fetchCode`, which can retry.
 */
const isMain = (file: string) => /\/Main-/.test(file);

/** Returns the files of the screens and components below `ui/`, which the game loads by name. */
function lazyModules() {
	const screens = readFileSync(`${UI}/screens.ts`, "utf8").matchAll(/import\("\.\/(.+?)"\)/g);
	const files = [...Array.from(screens, ([, file]) => `${file}.ts`), ...filesIn(UI).filter((f) => COMPONENT.test(f))];
	return new Set(files.map((file) => `${UI}/${file}`));
}

const featureOf = (file: string) => posix.relative(UI, file).split("/")[0];

function featureModule(files: string[]) {
	const prefabs = files.flatMap((file) => [...readFileSync(file, "utf8").matchAll(/preUrl = "(.+)\/\w+"/g)]);
	const packs = [...new Set(prefabs.map(([, folder]) => packOf(folder)))];
	return [
		...packs.map((pack) => `import ${JSON.stringify(pack)};`),
		...files.map((file) => `export * from ${JSON.stringify(file)};`),
	].join("\n");
}

function withImports(file: string, chunks: Record<string, Rolldown.RenderedChunk>, found = new Set<string>()) {
	if (!found.has(file)) {
		found.add(file);
		for (const next of chunks[file]?.imports ?? []) withImports(next, chunks, found);
	}
	return found;
}

/**
 * Splits a build by features. When a screen or component in a folder of `ui/` is first needed, all screens and
 * components of that folder load together, with the folders of their prefabs. Their files go through
 * `web/fetchCode.ts`.
 */
export function featuresPlugin(): Plugin {
	let lazy = new Set<string>();
	return {
		name: "features",
		apply: "build",
		enforce: "pre",
		config: () => ({ build: { modulePreload: { resolveDependencies: (file, all) => (isMain(file) ? all : []) } } }),
		buildStart() {
			lazy = lazyModules();
		},
		async resolveId(source, importer, { kind }) {
			if (kind !== "dynamic-import") return;
			const id = (await this.resolve(source, importer))?.id;
			if (id && lazy.has(id)) return FEATURE + featureOf(id);
		},
		load(id) {
			if (id.startsWith(FEATURE)) return featureModule([...lazy].filter((file) => id === FEATURE + featureOf(file)));
		},
		renderChunk(code, { fileName, moduleIds }, _options, { chunks }) {
			if (!moduleIds.some((id) => id.includes("/assets/Script/"))) return;
			const main = Object.keys(chunks).find(isMain) ?? fileName;
			const here = withImports(fileName, chunks, withImports(main, chunks));
			return code.replace(/\bimport\(["'`]\.\/([^"'`]+\.js)["'`]\)/g, (call, name) => {
				const needed = withImports(posix.join(posix.dirname(fileName), name), chunks);
				const files = [...needed].filter((file) => !here.has(file)).map((file) => posix.basename(file));
				return `fetchCode(import.meta.url, ${JSON.stringify(files)}).then(() => ${call})`;
			});
		},
	};
}
