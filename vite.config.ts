import { defineConfig } from "vite";
import { resourcesPlugin } from "./art/plugin";

export default defineConfig({
	base: "./",
	cacheDir: ".cache/vite",
	plugins: [resourcesPlugin()],
	build: { target: "es2022" },
});
