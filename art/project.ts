import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync, statSync } from "node:fs";
import { createRequire } from "node:module";
import { join, sep } from "node:path";

export const projectRoot = join(import.meta.dirname, "..");

/** Loads a package at the time of the call. Use it for large packages, so that listing the recipes stays fast. */
export const requirePackage = createRequire(join(projectRoot, "package.json"));

const inProcess: typeof globalThis & { loadedPackages?: Map<string, unknown> } = globalThis;

/**
 * Loads the contents of a large package once per process. A module's own variables are not enough: the development
 * server loads the modules of this folder anew at each restart, and Node never frees the old ones.
 */
export function loadOnce<T>(name: string, load: () => T): T {
	inProcess.loadedPackages ??= new Map();
	if (!inProcess.loadedPackages.has(name)) inProcess.loadedPackages.set(name, load());
	return inProcess.loadedPackages.get(name) as T;
}

export function digest(...parts: (string | Uint8Array)[]): string {
	const hash = createHash("sha1");
	for (const part of parts) hash.update(part).update("\0");
	return hash.digest("hex").slice(0, 16);
}

/** Returns the paths of all files in a folder and its subfolders, sorted and relative to the folder. */
export function filesIn(folder: string): string[] {
	if (!existsSync(folder)) return [];
	return readdirSync(folder, { recursive: true, encoding: "utf8" })
		.filter((name) => statSync(join(folder, name), { throwIfNoEntry: false })?.isFile())
		.map((name) => name.replaceAll(sep, "/"))
		.sort();
}

/**
 * Returns a hash of the contents of these files and folders of the project, without tests: `sourceKey("art/sound")`.
 */
export function sourceKey(...paths: string[]): string {
	const files = paths
		.map((path) => join(projectRoot, path))
		.flatMap((path) => (statSync(path).isFile() ? [path] : filesIn(path).map((name) => join(path, name))));
	return digest(...files.filter((file) => !file.endsWith(".test.ts")).map((file) => readFileSync(file)));
}
