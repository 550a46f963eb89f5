import { readdirSync } from "node:fs";
import { configDefaults, defineConfig } from "vitest/config";
import { BaseSequencer, type TestSpecification } from "vitest/node";

const SHARES = "tests/scenes/shares";
// For a few scenes by name, loading the game once for each share would be most of the time.
const isByName = process.argv.includes("-t");

/** The shares take longest, although their files are the smallest. */
class SharesFirst extends BaseSequencer {
	override async sort(files: TestSpecification[]) {
		const isShare = ({ moduleId }: TestSpecification) => Number(moduleId.includes(SHARES));
		return (await super.sort(files)).sort((a, b) => isShare(b) - isShare(a));
	}
}

export default defineConfig({
	cacheDir: ".cache/vitest",
	test: {
		include: ["**/*.test.ts"],
		exclude: [...configDefaults.exclude, ...(isByName ? [`${SHARES}/[!1].*`] : [])],
		env: { SCENE_SHARES: `${isByName ? 1 : readdirSync(SHARES).length}` },
		sequence: { sequencer: SharesFirst },
		setupFiles: ["tests/page.ts"],
		// With an empty cache a test waits while its figures are drawn.
		testTimeout: 300_000,
		hookTimeout: 300_000,
		silent: "passed-only",
	},
});
