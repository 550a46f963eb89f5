import { defineConfig } from "vitest/config";

export default defineConfig({
	cacheDir: ".cache/vitest",
	test: {
		include: ["**/*.test.ts"],
		setupFiles: ["tests/page.ts"],
		testTimeout: 60_000,
		hookTimeout: 300_000,
		silent: "passed-only",
	},
});
