import { defineConfig } from "vite";

export default defineConfig({
	base: "./",
	cacheDir: ".cache/vite",
	build: { target: "es2022" },
});
