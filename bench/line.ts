import type { Page } from "playwright-core";
import { panelIds } from "../assets/Script/configs/PanelDefine";
import type { PanelManager as Manager } from "../assets/Script/manager/PanelManager";
import { gameServerOf, pageSetting } from "../server/node/vitePlugin";
import { gone, shown } from "../tests/browser";
import { openTab } from "../tools/devServer";
import { hostRelease } from "../tools/release";
import type { Result, Workbench } from "./run";

declare const PanelManager: typeof Manager;
declare const gm: (...lines: string[]) => void;

const LINE = { offline: false, latency: 50, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };
const MOST = { town: 4000, screen: 1000 };
/** In milliseconds: how long to wait for a screen to open. */
const OPENING_TIMEOUT = 3000;
const SLOWEST_TOLD = 5;
const QUIET_MS = 150;
const VETERAN = ["level 80", "heroes 30", "stage 120", "guild"];

/**
 * Runs in the page. Opens a screen, and returns its name and how many milliseconds that took. Returns undefined if no
 * new screen opens within `timeout` milliseconds.
 */
async function timeOpening({ id, known, timeout }: { id: number; known: string[]; timeout: number }) {
	const before = PanelManager.getPanel(id);
	if (!PanelManager.canOpen(id) || before?.isOpened || known.includes(`${before?.name}`)) return undefined;
	const began = performance.now();
	PanelManager.open(id);
	while (!PanelManager.getPanel(id)?.isOpened) {
		if (performance.now() - began > timeout) return undefined;
		await new Promise((next) => setTimeout(next, 5));
	}
	return { name: `${PanelManager.getPanel(id)?.name}`, time: performance.now() - began };
}

/**
 * Returns a function that resolves when the page has received all files, including prefetched ones, and has requested
 * no more for this many milliseconds. Call it before the page opens an address.
 */
export function watchNetwork(page: Page, quiet: number) {
	let requested = 0;
	let received = 0;
	const end = () => received++;
	page.on("request", () => requested++);
	page.on("requestfinished", end);
	page.on("requestfailed", end);
	return async () => {
		for (let before = -1; received < requested || before < requested; await page.waitForTimeout(quiet))
			before = requested;
	};
}

/**
 * Measures how long a release takes to show the town and other screens, on a connection of 10 Mbit/s with a latency of
 * 50 ms. The browser's cache is empty at first.
 */
export async function line({ browser, server, open }: Workbench): Promise<Result[]> {
	const workshop = await open("?account=veteran");
	await shown(workshop, "MainUIPanel");
	await workshop.evaluate((lines) => gm(...lines), VETERAN);
	await workshop.waitForTimeout(1000);
	await workshop.close();

	const { url, close } = await hostRelease();
	const enter = async (account: string, isSlow: boolean) => {
		// A tiny canvas, so that software drawing does not hold the frames up.
		const { page } = await openTab(browser, "about:blank", [128, 72]);
		const untilIdle = watchNetwork(page, QUIET_MS);
		if (isSlow) await (await page.context().newCDPSession(page)).send("Network.emulateNetworkConditions", LINE);
		await page.addInitScript(`${pageSetting(gameServerOf(server.vite))} window.__name = (fn) => fn;`);
		await page.goto(`${url}?account=${account}`, { waitUntil: "commit" });
		await shown(page, "MainUIPanel");
		await gone(page, "LoadingPanelNode");
		const time = await page.evaluate(() => performance.now());
		await untilIdle();
		return { page, time, untilIdle };
	};
	const tour = async (isSlow: boolean) => {
		const town = await enter("newcomer", isSlow);
		await town.page.close();
		const { page, untilIdle } = await enter("veteran", isSlow);
		const firstOpenings = new Map<string, number>();
		for (const id of panelIds) {
			const known = [...firstOpenings.keys()];
			const opening = await page.evaluate(timeOpening, { id, known, timeout: OPENING_TIMEOUT });
			if (!opening) continue;
			firstOpenings.set(opening.name, opening.time);
			await untilIdle();
			await page.evaluate((id) => PanelManager.getPanel(id)?.dismiss(), id);
			await page.evaluate(() => PanelManager.open(1001));
		}
		await page.close();
		return { town: town.time, screens: [...firstOpenings].sort(([, a], [, b]) => b - a) };
	};

	try {
		// During the first tour, the host draws the requested pictures, so that the second doesn't wait for them.
		const expected = (await tour(false)).screens;
		const { town, screens } = await tour(true);
		const missing = expected.filter(([name]) => !screens.some(([opened]) => opened === name));
		const row = (name: string, time: number, most: number) => ({
			name: `line/${name}`,
			value: `${(time / 1000).toFixed(2)} s`,
			failed: time > most,
		});
		return [
			row("to the town", town, MOST.town),
			row(`the median of ${screens.length} screens`, screens[screens.length >> 1][1], MOST.screen),
			...screens
				.filter(([, time], place) => place < SLOWEST_TOLD || time > MOST.screen)
				.map(([name, time]) => row(name, time, MOST.screen)),
			...missing.map(([name]) => ({ name: `line/${name}`, value: "did not open in time", failed: true })),
		];
	} finally {
		close();
	}
}
