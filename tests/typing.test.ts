// In a real Chromium: the page's input over an edit box.
import { expect, onTestFinished, test } from "vitest";
import { launchChromium } from "../tools/chromium";
import { startDevServer } from "../tools/devServer";

test("on an upright phone a tap opens an input on the turned box, and its text stays", {
	timeout: 300_000,
}, async () => {
	const [server, browser] = await Promise.all([startDevServer(), launchChromium()]);
	onTestFinished(async () => void (await Promise.all([server.close(), browser.close()])));
	const page = await browser.newPage({ viewport: { width: 360, height: 640 }, hasTouch: true, isMobile: true });
	page.setDefaultTimeout(180_000);
	await page.goto(`${server.url}preview/stage.html?show=KitPre&still=100`);
	await page.waitForSelector("html[data-state=shown]", { state: "attached" });
	const middle = await page.evaluate<{ x: number; y: number }>(
		`import("/engine/index.ts").then(({ Stage }) => Stage.scene.get("account").toWorld())`,
	);
	const spot = { x: middle.y / 2, y: middle.x / 2 };

	await page.touchscreen.tap(spot.x, spot.y);
	const input = page.locator("input");
	const { x = 0, y = 0, width = 0, height = 0 } = (await input.boundingBox()) ?? {};
	expect([x + width / 2, y + height / 2, width]).toEqual([spot.x, spot.y, 24].map((value) => expect.closeTo(value, 0)));
	await page.keyboard.type("hero 英雄");
	await page.keyboard.press("Enter");
	expect(await input.count()).toBe(0);
	await page.touchscreen.tap(spot.x, spot.y);
	expect(await input.inputValue()).toBe("hero 英雄");
});
