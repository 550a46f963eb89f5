import { defineConfig } from "vite";
import { resourcesPlugin } from "./art/plugin";
import { gameServer } from "./server/node/vitePlugin";

export default defineConfig({
	base: "./",
	cacheDir: ".cache/vite",
	plugins: [resourcesPlugin(), gameServer()],
	build: { target: "es2022" },
});
