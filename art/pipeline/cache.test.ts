/*
 * Makes the rename fail after the draft is written, then checks the result of `cached` and the
 * cache folder.
 */
import fs, { readdirSync } from "node:fs";
import { syncBuiltinESMExports } from "node:module";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { projectRoot } from "../project";
import { cached } from "./cache";

test("if the disk is full, the content is still returned, and no incomplete file is left", async () => {
	vi.spyOn(console, "warn").mockReturnValue();
	vi.spyOn(fs, "renameSync").mockImplementation(() => {
		throw new Error("no space left on device");
	});
	// The cache imports `renameSync` by name, so it sees the mock only after this call. Restoring
	// needs the same step.
	syncBuiltinESMExports();
	onTestFinished(() => {
		vi.restoreAllMocks();
		syncBuiltinESMExports();
	});
	const key = `full-disk-${process.pid}`;
	expect(await cached(key, () => Buffer.from("drawn"))).toEqual(Buffer.from("drawn"));
	// A draft's name begins with the key, so a leftover would be found here.
	expect(readdirSync(join(projectRoot, ".cache/art")).filter((name) => name.startsWith(key))).toEqual([]);
});
