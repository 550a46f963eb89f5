import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser } from "playwright-core";
import { createServer } from "vite";

/** Starts the development server on free ports. Its accounts are deleted when it closes. */
export async function startDevServer(headers?: Record<string, string>) {
	const data = mkdtempSync(join(tmpdir(), "kingdom-"));
	Object.assign(process.env, { GAME_PORT: "0", GAME_DATA: data, VITE_CONFIG_NATIVE_IGNORE_WARNING: "true" });
	const vite = await createServer({
		logLevel: "warn",
		server: { port: 0, host: "127.0.0.1", hmr: false, watch: null, headers },
	});
	await vite.listen();
	return {
		vite,
		url: vite.resolvedUrls?.local[0] ?? "",
		async close() {
			await vite.close();
			rmSync(data, { recursive: true, force: true });
		},
	};
}

/** Opens a page of this size. Its errors and warnings are collected in `problems`. */
export async function openTab(browser: Browser, url: string, [width, height] = [1280, 720], deviceScaleFactor = 1) {
	const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor });
	const problems: string[] = [];
	page.setDefaultTimeout(180_000);
	page.on("pageerror", (error) => problems.push(error.stack ?? error.message));
	page.on("console", (line) => {
		const fromDriver = /GPU stall|GL Driver|swiftshader/i.test(line.text());
		if (["error", "warning"].includes(line.type()) && !fromDriver) problems.push(line.text());
	});
	await page.goto(url);
	return { page, problems };
}
