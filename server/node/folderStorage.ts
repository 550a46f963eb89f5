import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { Storage } from "../Game";

/** A file for each role, named by its uuid: nothing that a player typed becomes a path. */
export function folderStorage(folder: string): Storage {
	mkdirSync(folder, { recursive: true });
	return {
		loadAll: () =>
			readdirSync(folder)
				.filter((name) => name.endsWith(".json"))
				.map((name) => readRole(join(folder, name))),
		save(uuid, json) {
			const file = join(folder, `${uuid}.json`);
			writeFileSync(`${file}.part`, json, { flush: true });
			renameSync(`${file}.part`, file);
		},
	};
}

// Passing over a damaged file would give its account a new role, and the next save might overwrite the old one.
function readRole(file: string) {
	const json = readFileSync(file, "utf8");
	try {
		if (`${JSON.parse(json).uuid}.json` !== basename(file)) throw new Error("it holds no role of its name");
	} catch (cause) {
		throw new Error(`${file} is damaged: mend it or remove it`, { cause });
	}
	return json;
}
