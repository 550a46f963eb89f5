import { defineConfig } from "vitest/config";

export default defineConfig({
	cacheDir: ".cache/vitest",
	test: { include: ["**/*.test.ts"], testTimeout: 60_000, hookTimeout: 300_000 },
});
