import fs, { readdirSync } from "node:fs";
import { syncBuiltinESMExports } from "node:module";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { projectRoot } from "../project";
import { cached } from "./cache";

test("what a full disk cannot keep is given all the same, and leaves no half file", async () => {
	vi.spyOn(console, "warn").mockReturnValue();
	vi.spyOn(fs, "renameSync").mockImplementation(() => {
		throw new Error("no space left on device");
	});
	syncBuiltinESMExports();
	onTestFinished(() => {
		vi.restoreAllMocks();
		syncBuiltinESMExports();
	});
	const key = `full-disk-${process.pid}`;
	expect(await cached(key, () => Buffer.from("drawn"))).toEqual(Buffer.from("drawn"));
	expect(readdirSync(join(projectRoot, ".cache/art")).filter((name) => name.startsWith(key))).toEqual([]);
});
