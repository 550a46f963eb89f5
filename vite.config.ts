import { defineConfig } from "vite";
import { resourcesPlugin } from "./art/plugin";
import { gameServer } from "./server/node/vitePlugin";
import { creditsPlugin } from "./tools/creditsPlugin";
import { featuresPlugin } from "./tools/featuresPlugin";
import { prefabsPlugin } from "./tools/prefabsPlugin";

export default defineConfig({
	base: "./",
	// Vite watches all but this folder; the thousands of drawings would be too many for some systems.
	// Tests bundle the packages differently, and a server hangs when another replaces its bundles.
	cacheDir: process.env.NODE_ENV === "test" ? ".cache/vite-test" : ".cache",
	plugins: [resourcesPlugin(), prefabsPlugin(), featuresPlugin(), creditsPlugin(), gameServer()],
	build: {
		target: "es2022",
		// `npm run bench -- download` watches the sizes.
		chunkSizeWarningLimit: Infinity,
		rolldownOptions: {
			// Panels and components go by the names of their classes.
			output: { keepNames: true },
			// Any component may be both imported and asked for by name; and drawing takes its time.
			checks: { ineffectiveDynamicImport: false, bundlerTimings: false },
		},
	},
});
