import { randomUUID } from "node:crypto";
import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from "node:fs";
import { readFile } from "node:fs/promises";
import { dirname, join } from "node:path";
import { projectRoot } from "../project";

const pending = new Map<string, Promise<Uint8Array>>();

const fileOf = (key: string) => join(projectRoot, ".cache/art", key);

export const isCached = (key: string) => existsSync(fileOf(key));

let hasWarned = false;

/**
 * Stores a file in the cache. It is written under another name first, so that other processes never read half a file.
 * If this fails, the content is made again next time.
 */
function keep(file: string, content: Uint8Array | string) {
	const draft = `${file}.${randomUUID()}`;
	try {
		mkdirSync(dirname(file), { recursive: true });
		writeFileSync(draft, content);
		renameSync(draft, file);
	} catch (error) {
		rmSync(draft, { force: true });
		if (!hasWarned) console.warn(`Drawings cannot be kept, and later starts are slow: ${(error as Error).message}`);
		hasWarned = true;
	}
}

/** Returns the bytes cached under `key`. Makes and stores them first if they are missing. */
export function cached(key: string, make: () => Uint8Array | Promise<Uint8Array>): Promise<Uint8Array> {
	const file = fileOf(key);
	const fetch = async () => {
		if (existsSync(file)) return readFile(file);
		const bytes = await make();
		keep(file, bytes);
		return bytes;
	};
	const bytes = pending.get(key) ?? fetch().finally(() => pending.delete(key));
	pending.set(key, bytes);
	return bytes;
}

export function cachedText(key: string, make: () => string): string {
	const file = fileOf(key);
	if (existsSync(file)) return readFileSync(file, "utf8");
	const text = make();
	keep(file, text);
	return text;
}
