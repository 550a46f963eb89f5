import { defineConfig } from "vite";
import { resourcesPlugin } from "./art/plugin";
import { gameServer } from "./server/node/vitePlugin";
import { creditsPlugin } from "./tools/creditsPlugin";
import { featuresPlugin } from "./tools/featuresPlugin";
import { prefabsPlugin } from "./tools/prefabsPlugin";

export default defineConfig({
	base: "./",
	// Vite doesn't watch its cache folder, which also holds the thousands of drawn pictures: too many to watch on some
	// systems. Tests have a folder of their own, because they bundle the packages differently, and a running server
	// hangs when its bundles are replaced.
	cacheDir: process.env.NODE_ENV === "test" ? ".cache/vite-test" : ".cache",
	plugins: [resourcesPlugin(), prefabsPlugin(), featuresPlugin(), creditsPlugin(), gameServer()],
	build: {
		target: "es2022",
		// `npm run bench -- download` checks the sizes.
		chunkSizeWarningLimit: Infinity,
		rolldownOptions: {
			// The game finds panels and components by their class names.
			output: { keepNames: true },
			// Components may be imported both statically and by name, and the plugins take long because they draw
			// pictures.
			checks: { ineffectiveDynamicImport: false, bundlerTimings: false },
		},
	},
});
