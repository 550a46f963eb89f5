import { fileKinds } from "../art/plugin";
import { gameServerOf, pageSetting } from "../server/node/vitePlugin";
import { gone, shown } from "../tests/browser";
import { openTab } from "../tools/devServer";
import { hostRelease } from "../tools/release";
import { watchNetwork } from "./line";
import type { Result, Workbench } from "./run";

const MAX_BYTES = 2_500_000;
const QUIET_MS = 3000;
const NOT_FOR_PLAYERS = /(?<!node_modules.*)\/(preview|bench|tests|tools|art|server|Script\/lang)\//;

/** Runs in the page before its scripts. Delays `PanelManager.prefetch` until `goAhead()` is called. */
const HOLD_BACK = `
	const allowed = new Promise((allow) => (window.goAhead = allow));
	Object.defineProperty(window, "PanelManager", {
		set(manager) {
			const { prefetch } = manager;
			manager.prefetch = (...all) => (window.ahead = allowed.then(() => prefetch(...all)));
		},
	});`;

/**
 * Measures what a new player's browser downloads from a release until the town is complete, and what it prefetches
 * then.
 */
export async function download({ browser, server }: Workbench): Promise<Result[]> {
	const { url, code, sent, close } = await hostRelease();
	try {
		const { page, problems } = await openTab(browser, "about:blank");
		const untilIdle = watchNetwork(page, QUIET_MS);
		await page.addInitScript(pageSetting(gameServerOf(server.vite)) + HOLD_BACK);
		await page.goto(`${url}?account=newcomer`);
		await shown(page, "MainUIPanel");
		await gone(page, "LoadingPanelNode");
		// Press a key, because music is fetched only after the player's first touch or key press.
		await Promise.all([page.waitForResponse(/town\.\w+\.mp3/), page.keyboard.press("a")]);
		await untilIdle();
		const town = [...sent];
		await page.evaluate("goAhead(), ahead");
		const ahead = sent.slice(town.length);

		const bytesOf = (files: typeof sent) => files.reduce((sum, { bytes }) => sum + bytes, 0);
		const row = (name: string, files: typeof sent) => ({
			name: `download/${name}, in ${files.length} files`,
			value: `${Math.round(bytesOf(files) / 1000)} kB`,
		});
		const inTown = (names: RegExp) => town.filter(({ path }) => names.test(path));
		const strays = code
			.flatMap((file) => (file.type === "chunk" ? file.moduleIds : []))
			.filter((id) => NOT_FOR_PLAYERS.test(id.replace(server.vite.config.root, "")));
		return [
			...fileKinds.map(([name, names]) => row(name, inTown(names))),
			{ ...row("to the town", town), failed: bytesOf(town) > MAX_BYTES },
			row("fetched ahead", ahead),
			...[...strays, ...problems].map((value) => ({ name: "download/fault of the build", value, failed: true })),
		];
	} finally {
		close();
	}
}
