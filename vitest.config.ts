import { execFileSync } from "node:child_process";
import { readdirSync } from "node:fs";
import { availableParallelism } from "node:os";
import { normalizePath } from "vite";
import { configDefaults, defineConfig } from "vitest/config";
import { BaseSequencer, type TestSpecification } from "vitest/node";

const SHARES = "tests/scenes/shares";
// For a few scenes by name, loading the game once for each share would be most of the time.
const isByName = process.argv.includes("-t");

const exclude = [...configDefaults.exclude, "server/**", ...(isByName ? [`${SHARES}/[!1].*`] : [])];

/** What takes longest begins first, or the rest would wait for it in the end. */
const LONGEST = [
	SHARES,
	"tests/bot",
	"tests/drawing",
	"tests/webPage",
	"tests/release",
	"tests/town",
	"tests/tasks",
	"art",
];

const ROOT = normalizePath(import.meta.dirname);

class LongestFirst extends BaseSequencer {
	override async sort(files: TestSpecification[]) {
		const rankOf = ({ moduleId }: TestSpecification) => {
			const at = LONGEST.findIndex((path) => moduleId.includes(`${ROOT}/${path}`));
			return at < 0 ? LONGEST.length : at;
		};
		const sorted = await super.sort(files);
		// A worker keeps its modules only if the next file is of the same project.
		return sorted.sort((a, b) => rankOf(a) - rankOf(b) || a.project.name.localeCompare(b.project.name));
	}
}

/** Each Node has other options, and ends at once at one that it lacks. */
function known(options: string[]) {
	const list = execFileSync(process.execPath, ["--v8-options"], { encoding: "utf8" });
	return options.filter((option) => list.includes(`  ${option.split("=")[0]} (`));
}

export default defineConfig({
	cacheDir: ".cache/vitest",
	test: {
		projects: [
			// Worlds are plain data, so these files can share a worker's modules. A client is one page, and needs its own.
			{ extends: true, test: { name: "server", include: ["server/**/*.test.ts"], isolate: false } },
			{ extends: true, test: { name: "game", exclude } },
		],
		maxWorkers: availableParallelism(),
		// The other cores have tests of their own, and few files run long enough to repay a rare collection or compilation.
		execArgv: known([
			"--single-threaded-gc",
			"--max-semi-space-size=64",
			"--min-semi-space-size=32",
			"--interrupt-budget=600000",
		]),
		// Few files in place of hundreds.
		deps: { optimizer: { ssr: { enabled: true, include: ["pixi.js", "pixi.js/unsafe-eval"] } } },
		env: { SCENE_SHARES: `${isByName ? 1 : readdirSync(SHARES).length}` },
		sequence: { sequencer: LongestFirst },
		setupFiles: ["tests/page.ts"],
		// With an empty cache a test waits while its figures are drawn.
		testTimeout: 300_000,
		hookTimeout: 300_000,
		silent: "passed-only",
	},
});
