import { execFileSync } from "node:child_process";
import { readdirSync } from "node:fs";
import { normalizePath } from "vite";
import { configDefaults, defineConfig } from "vitest/config";
import { BaseSequencer, type TestSpecification } from "vitest/node";

const SHARES = "tests/scenes/shares";
// A run of a few scenes by name needs only one share, because loading the game takes most of its time.
const isByName = process.argv.includes("-t");

const exclude = [...configDefaults.exclude, "server/**", ...(isByName ? [`${SHARES}/[!1].*`] : [])];

/** The tests that take longest. They start first, so that the run doesn't have to wait for them in the end. */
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

/** Returns the options that this version of Node knows, because Node doesn't start with an unknown one. */
function known(options: string[]) {
	const list = execFileSync(process.execPath, ["--v8-options"], { encoding: "utf8" });
	return options.filter((option) => list.includes(`  ${option.split("=")[0]} (`));
}

export default defineConfig({
	cacheDir: ".cache/vitest",
	test: {
		projects: [
			// Server tests can share a worker's modules, because their worlds are plain data. Each file with a client
			// needs its own, because a client is a whole page.
			{ extends: true, test: { name: "server", include: ["server/**/*.test.ts"], isolate: false } },
			{ extends: true, test: { name: "game", exclude } },
		],
		// Collect garbage and optimise code less often, because few test files run long enough to profit from it. The
		// collector gets no threads of its own, because the other cores run tests, too.
		execArgv: known([
			"--single-threaded-gc",
			"--max-semi-space-size=64",
			"--min-semi-space-size=32",
			"--interrupt-budget=600000",
		]),
		// Bundles PixiJS into a few files instead of hundreds.
		deps: { optimizer: { ssr: { enabled: true, include: ["pixi.js", "pixi.js/unsafe-eval"] } } },
		env: { SCENE_SHARES: `${isByName ? 1 : readdirSync(SHARES).length}` },
		sequence: { sequencer: LongestFirst },
		setupFiles: ["tests/page.ts"],
		// With an empty cache, a test waits until its pictures have been drawn.
		testTimeout: 300_000,
		hookTimeout: 300_000,
		silent: "passed-only",
	},
});
