// The built game in a real Chromium.
import { expect, onTestFinished, test } from "vitest";
import { gameServerOf, pageSetting } from "../server/node/vitePlugin";
import { launchChromium } from "../tools/chromium";
import { openTab, startDevServer } from "../tools/devServer";
import { packOf } from "../tools/prefabsPlugin";
import { hostRelease } from "../tools/release";
import { gone, shown } from "./browser";

test("a feature comes when it is first opened, and again after a file of it was lost", {
	timeout: 600_000,
}, async () => {
	const release = await hostRelease();
	const [server, browser] = await Promise.all([startDevServer(), launchChromium()]);
	onTestFinished(async () => void (await Promise.all([release.close(), server.close(), browser.close()])));
	const { page } = await openTab(browser, "about:blank", [640, 360]);
	await page.addInitScript(pageSetting(gameServerOf(server.vite)));
	await page.goto(`${release.url}?account=ann`);
	await shown(page, "MainUIPanel");
	await gone(page, "LoadingPanelNode");
	expect(release.sent.filter(({ path }) => /Help/.test(path))).toEqual([]);

	const openHelp = () =>
		page.evaluate('PanelManager.call("HelpTipCommonPanel", "openHelpTip", "帮助", "饕餮", { x: 0, y: 0 })');
	// The file of its prefabs: were that lost in an import, the browser would never ask for it again.
	const pack = release.code.find((file) => file.type === "chunk" && file.moduleIds.includes(packOf("Prefab/Help")));
	await page.route(`**/${pack?.fileName}`, (route) => route.abort());
	await Promise.all([
		page.waitForEvent("console", (line) => line.type() === "warning" && /fetch/.test(line.text())),
		openHelp(),
	]);
	await page.unrouteAll();
	await openHelp();
	await shown(page, "HelpTipCommonPanel");
	expect(await page.locator("#retry").isVisible()).toBe(false);
});
