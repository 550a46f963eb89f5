// In a real Chromium: the page's input over an edit box.
import { expect, onTestFinished, test } from "vitest";
import { launchChromium } from "../tools/chromium";
import { startDevServer } from "../tools/devServer";

test("on an upright phone a tap opens an upright input above the keyboard, which takes an input method and hands its text back", {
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
	const handedBack = () =>
		page.evaluate(
			`import("/engine/index.ts").then(({ Stage, EditBox }) => Stage.scene.get("account", EditBox).string)`,
		);

	await page.touchscreen.tap(spot.x, spot.y);
	const input = page.locator("input");
	const { x = 0, y = 0, width = 0, height = 0 } = (await input.boundingBox()) ?? {};
	expect({ x, y, width, height }).toSatisfy(() => x >= 0 && width > 250 && height > 30 && y + height < 100);

	await page.keyboard.type("hero ");
	const inputMethod = await page.context().newCDPSession(page);
	await inputMethod.send("Input.imeSetComposition", { text: "yingxiong", selectionStart: 9, selectionEnd: 9 });
	expect(await handedBack()).toBe("hero ");
	await inputMethod.send("Input.insertText", { text: "英雄" });
	await page.touchscreen.tap(315, 28);
	expect([await input.count(), await handedBack()]).toEqual([0, "hero 英雄"]);

	await page.touchscreen.tap(spot.x, spot.y);
	expect(await input.inputValue()).toBe("hero 英雄");
	await page.keyboard.press("Enter");
	expect(await input.count()).toBe(0);
});
