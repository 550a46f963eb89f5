import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin, Rolldown } from "vite";
import { typefaces } from "../art/lettering";
import { projectRoot } from "../art/project";

const FILE = "credits.txt";
const PACKAGE = /^(?:.*\/node_modules\/)?((?:@[^/]+\/)?[^/]+)\//;

/** In CREDITS.md, everything below this heading is only used for development and not part of a release. */
const TOOLS = "\n## Tools";

function codeIn(bundle: Rolldown.OutputBundle) {
	const chunks = Object.values(bundle).flatMap((file) => (file.type === "chunk" ? Object.entries(file.modules) : []));
	return chunks.flatMap(([id, { renderedLength }]) => (renderedLength && id.includes("/node_modules/") ? id : []));
}

function licenceOf(name: string) {
	const folder = join(projectRoot, "node_modules", name);
	const file = readdirSync(folder).find((one) => /^licen[cs]e/i.test(one));
	if (!file) throw new Error(`the package ${name} brings no licence`);
	return `## ${name}\n\n${readFileSync(join(folder, file), "utf8").trim()}`;
}

/** Adds the credits to a build, with the licences of its fonts and packages, which require this. */
export function creditsPlugin(): Plugin {
	return {
		name: "credits",
		apply: "build",
		generateBundle(_options, bundle) {
			const files = [...Object.values(typefaces), ...codeIn(bundle)];
			const packages = new Set(files.map((file) => PACKAGE.exec(file)?.[1] ?? file));
			const [credits] = readFileSync(join(projectRoot, "CREDITS.md"), "utf8").split(TOOLS);
			const source = [credits.trim(), ...[...packages].map(licenceOf)].join("\n\n\n");
			this.emitFile({ type: "asset", fileName: FILE, source: `${source}\n` });
		},
	};
}
