import { defineConfig } from "vite";
import { resourcesPlugin } from "./art/plugin";
import { gameServer } from "./server/node/vitePlugin";
import { featuresPlugin } from "./tools/featuresPlugin";
import { prefabsPlugin } from "./tools/prefabsPlugin";

export default defineConfig({
	base: "./",
	cacheDir: ".cache/vite",
	plugins: [resourcesPlugin(), prefabsPlugin(), featuresPlugin(), gameServer()],
	// Panels and components go by the names of their classes.
	build: { target: "es2022", rolldownOptions: { output: { keepNames: true } } },
});
