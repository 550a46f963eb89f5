// Tests the page in a real Chromium, with a real connection to the game server.
import { expect, onTestFinished, test } from "vitest";
import { gameServerOf } from "../server/node/vitePlugin";
import { launchChromium } from "../tools/chromium";
import { openTab, startDevServer } from "../tools/devServer";
import { click, gone, keepRouting, shown } from "./browser";

test("an older, upright phone with a bad connection can log in, and again after the server has restarted", {
	timeout: 600_000,
}, async () => {
	const [server, browser] = await Promise.all([startDevServer(), launchChromium()]);
	onTestFinished(async () => void (await Promise.all([server.close(), browser.close()])));
	const gameServer = gameServerOf(server.vite);
	const isOnline = () =>
		expect.poll(() => !!gameServer.game.accounts.get("ann")?.connection, { timeout: 120_000 }).toBe(true);
	const { page, problems } = await openTab(browser, "about:blank", [390, 844]);
	await keepRouting(page);
	async function logIn() {
		const input = page.locator("input:focus");
		// A tap has no effect while the start picture or an animation still covers the field.
		const takesFocus = () => click(page, "label3").then(() => input.count());
		await expect.poll(takesFocus, { interval: 1000, timeout: 180_000 }).toBe(1);
		await input.fill("ann");
		await page.keyboard.press("Enter");
	}

	await page.addInitScript(`delete AbortSignal.timeout;
		for (const name of ["toSorted", "toReversed", "toSpliced", "with", "findLast", "findLastIndex"]) delete Array.prototype[name];`);

	// The page starts without its picture, but shows a dialog if a font is missing.
	await page.route(/loginBg_R18\.jpg|\.woff2$/, (route) => route.abort());
	await page.goto(`${server.url}?login=debug`);
	await page.getByText("资源加载失败").waitFor();
	await page.unrouteAll();
	await page.route(/MainUIPanel\.ts/, (route) => route.abort());
	await page.getByText("重试", { exact: true }).click();
	await logIn();

	// Some browsers remember a failed import, so this retry must reload the page.
	await page.getByText("资源加载失败").waitFor();
	await page.unrouteAll();
	await Promise.all([page.waitForEvent("load"), page.getByText("重新载入").click()]);
	problems.length = 0;
	await logIn();
	await isOnline();
	await gone(page, "LoadingPanelNode");
	expect(await page.locator("#loadingBg").count()).toBe(0);

	await gameServer.stop();
	await shown(page, "DisconnectPanel");
	await gameServer.start();
	await click(page, "btnReconnect");
	await isOnline();
	await gone(page, "LoadingPanelNode");
	expect(problems).toEqual([]);

	// The page offers to reload until the browser has restored the graphics.
	const graphics = await page.evaluateHandle(() => {
		const canvas = document.querySelector("canvas");
		return canvas?.getContext("webgl2")?.getExtension("WEBGL_lose_context") as WEBGL_lose_context;
	});
	await graphics.evaluate((context) => context.loseContext());
	await page.getByText("画面显示不了").waitFor();
	await graphics.evaluate((context) => context.restoreContext());
	await page.getByText("画面显示不了").waitFor({ state: "hidden" });

	// Without a server's address in its settings, the page shows the login.
	await page.addInitScript(`Object.defineProperty(window, "LOCAL_SERVER", { value: undefined })`);
	await page.goto(server.url);
	await shown(page, "loginBtn");

	// This edition has its own start picture, which must stay until the game has loaded.
	await page.addInitScript(`Global = { GLOBAL_APPID: "brenwick2" }`);
	await page.route(/Main\.ts/, (route) => route.abort());
	await page.reload();
	await page.getByText("游戏启动失败").waitFor();
	const { pictures } = await (await fetch(`${server.url}res/index.json`)).json();
	expect(await page.locator("#loadingPicture").getAttribute("src")).toContain(
		pictures["image/bigImage/Brenwick/brenwick2/bg"].file,
	);
});
