// Tests touches, and the HTML input above an edit box, in a real Chromium.
import type { Browser } from "playwright-core";
import { afterAll, beforeAll, expect, test } from "vitest";
import { launchChromium } from "../tools/chromium";
import { startDevServer } from "../tools/devServer";

/**
 * All tests share one server and one browser. Each test opens a page of its own, so no state of
 * the game passes from one to the next.
 */
let server: Awaited<ReturnType<typeof startDevServer>>;
let browser: Browser;

beforeAll(async () => {
	[server, browser] = await Promise.all([startDevServer(), launchChromium()]);
});
afterAll(() => Promise.all([server.close(), browser.close()]));

/**
 * Returns once the page has marked its root element as shown; before that, the nodes that the
 * tests look up may not exist. Without `isPhone`, the page has neither touch nor a mobile
 * viewport.
 */
async function openKit([width, height]: [number, number], isPhone = true) {
	const page = await browser.newPage({ viewport: { width, height }, hasTouch: isPhone, isMobile: isPhone });
	// Applies to each later wait on this page, including the loading of the stage. It stays below
	// the 300 seconds of a test, so that a stuck wait is reported by its own name.
	page.setDefaultTimeout(180_000);
	await page.goto(`${server.url}preview/stage.html?show=KitPre`);
	await page.waitForSelector("html[data-state=shown]", { state: "attached" });
	return page;
}

test("on an upright phone, a tap opens an upright input above the keyboard; it supports input methods and returns its text", {
	timeout: 300_000,
}, async () => {
	const page = await openKit([360, 640]);
	const middle = await page.evaluate<{ x: number; y: number }>(
		`import("/engine/index.ts").then(({ Stage }) => Stage.scene.get("account").toWorld())`,
	);
	// On an upright phone the stage lies on its side, so its axes change places. Its 1280 by 720
	// units fill 640 by 360 pixels, hence the halves: a node at (800, 600) is tapped at (300,
	// 400).
	const spot = { x: middle.y / 2, y: middle.x / 2 };
	const handedBack = () =>
		page.evaluate(
			`import("/engine/index.ts").then(({ Stage, EditBox }) => Stage.scene.get("account", EditBox).string)`,
		);

	await page.touchscreen.tap(spot.x, spot.y);
	const input = page.locator("input");
	const { x = 0, y = 0, width = 0, height = 0 } = (await input.boundingBox()) ?? {};
	// Wider than high means that the input isn't turned with the stage. Its lower edge must be
	// within the top 100 of 640 pixels, out of the keyboard's reach. A missing input gives only
	// zeros and fails too.
	expect({ x, y, width, height }).toSatisfy(() => x >= 0 && width > 250 && height > 30 && y + height < 100);

	await page.keyboard.type("hero ");
	// Playwright's keyboard can't leave a composition open, so the input method is simulated
	// through the DevTools protocol.
	const inputMethod = await page.context().newCDPSession(page);
	await inputMethod.send("Input.imeSetComposition", { text: "yingxiong", selectionStart: 9, selectionEnd: 9 });
	// Text that is still being composed is visible in the input, but must not reach the edit box
	// yet.
	expect(await handedBack()).toBe("hero ");
	await inputMethod.send("Input.insertText", { text: "英雄" });
	await inputMethod.send("Input.imeSetComposition", { text: "lai", selectionStart: 3, selectionEnd: 3 });
	// The game sets the box's text in the middle of a composition. The input must keep showing
	// "hero 英雄lai" for now, since a new value would break the composition off.
	await page.evaluate(
		`import("/engine/index.ts").then(({ Stage, EditBox }) => { Stage.scene.get("account", EditBox).string = "大英雄"; })`,
	);
	expect(await input.inputValue()).toBe("hero 英雄lai");
	await inputMethod.send("Input.insertText", { text: "来" });
	// With the end of the composition, the text set by the game takes the place of the old one,
	// and the composed "来" is added to it.
	expect([await input.inputValue(), await handedBack()]).toEqual(["大英雄来", "大英雄来"]);
	// A tap beside the input ends the typing, but not before the player can have seen what lies there.
	const isSeen = () =>
		page.evaluate(
			`import("/engine/index.ts").then(({ Stage, Timer }) => Timer.now() > Stage.scene.get("shade").shownSince + 200)`,
		);
	// The shade must have been there for more than 200 milliseconds by the game's clock. Polling
	// that clock, not waiting a fixed time, keeps the test right on a slow machine.
	await expect.poll(isSeen, { timeout: 60_000 }).toBe(true);
	await page.touchscreen.tap(315, 28);
	expect([await input.count(), await handedBack()]).toEqual([0, "大英雄来"]);

	await page.touchscreen.tap(spot.x, spot.y);
	expect(await input.inputValue()).toBe("大英雄来");
	await page.keyboard.press("Enter");
	expect(await input.count()).toBe(0);
});

test("a notch covers nothing, and the input keeps its place when the keyboard shrinks the window, until the phone is turned", {
	timeout: 300_000,
}, async () => {
	const page = await openKit([844, 390]);
	const phone = await page.context().newCDPSession(page);
	const placeOf = async (selector: string) =>
		(await page.locator(selector).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
	// Sets the insets at both sides, then waits until the stage lies between them, with one pixel
	// of tolerance for rounding. The function runs in the page and can't see `left` and `right`,
	// so it gets them as an argument.
	const cover = async (left: number, right: number) => {
		await phone.send("Emulation.setSafeAreaInsetsOverride", { insets: { top: 0, right, bottom: 21, left } });
		await page.waitForFunction(
			([from, to]) => {
				const stage = document.querySelector("canvas + div")?.getBoundingClientRect();
				return stage && stage.left > from - 1 && stage.right < to + 1;
			},
			[left, 844 - right],
		);
	};
	// When the phone is turned by 180 degrees, its notch is on the other side.
	await cover(0, 47);
	await cover(47, 0);
	await cover(47, 47);
	const stage = await placeOf("canvas + div");
	// With 47 pixels covered on each side, the stage must reach from 47 to 844 - 47 = 797. The
	// lower inset of 21 leaves 390 - 21 = 369 pixels of height, while the canvas still fills the
	// whole window.
	expect([stage.x, stage.x + stage.width]).toEqual([expect.closeTo(47, 0), expect.closeTo(797, 0)]);
	expect(stage.y + stage.height).toBeLessThan(370);
	expect(await placeOf("canvas")).toMatchObject({ x: expect.closeTo(0, 0), width: expect.closeTo(844, 0) });

	// The place is a share of the stage, because its size in pixels depends on the insets. Stage
	// coordinates grow upwards and those of the page downwards, hence `1 -`.
	const { x, y } = await page.evaluate<{ x: number; y: number }>(
		`import("/engine/index.ts").then(({ Stage }) => {
			const { x, y } = Stage.scene.get("account").toWorld();
			return { x: x / Stage.width, y: 1 - y / Stage.height };
		})`,
	);
	await page.touchscreen.tap(stage.x + x * stage.width, stage.y + y * stage.height);
	const before = await placeOf("input");
	// The input must already lie within the 170 pixels that remain when the keyboard takes its
	// part of the window below.
	expect(before.y + before.height).toBeLessThan(170);
	await page.setViewportSize({ width: 844, height: 170 });
	expect(await placeOf("input")).toEqual(before);
	// Here the width changes too, which tells a turned phone from a keyboard. The input closes,
	// and the stage is laid out along the long side: unturned, it would be only about 219 pixels
	// high.
	await page.setViewportSize({ width: 390, height: 844 });
	await page.locator("input").waitFor({ state: "detached" });
	expect((await placeOf("canvas + div")).height).toBeGreaterThan(600);
});

test("if the input stays open, the next text is added at the end of the entered one, wherever the caret was", {
	timeout: 300_000,
}, async () => {
	const page = await openKit([1280, 720], false);
	await page.evaluate(
		`import("/engine/index.ts").then(({ Stage, EditBox }) => {
			const account = Stage.scene.get("account", EditBox);
			account.staysOpen = true;
			account.focus();
		})`,
	);
	// After "ab", the arrow puts the caret between the letters. Enter hands the text over but
	// leaves the input open, with the caret at the end. Otherwise the result would be "acb".
	for (const key of ["a", "b", "ArrowLeft", "Enter", "c"]) await page.keyboard.press(key);
	expect(await page.locator("input").inputValue()).toBe("abc");
});

test("the last finger counts, and so does a short tap that it interrupts, but nothing interrupts a drag", {
	timeout: 300_000,
}, async () => {
	const page = await openKit([1280, 720]);
	const phone = await page.context().newCDPSession(page);
	// From here on, the game's clock moves only through `wait`, and clicks are recorded by the
	// button's name. `takeClicks` also empties the record, so each check below sees only the
	// clicks since the previous one.
	const { color1, color2, color3, list } = await page.evaluate<Record<string, { x: number; y: number }>>(
		`import("/engine/index.ts").then(({ Button, ScrollView, Stage, Timer }) => {
			// Otherwise, a slow machine would make the taps longer.
			performance.now = () => 0;
			const clicks = [];
			Button.wrapClick = ({ node }) => clicks.push(node.name);
			window.takeClicks = () => clicks.splice(0);
			window.offset = () => Math.round(Stage.scene.get("scroll", ScrollView).offset);
			window.wait = (milliseconds) => {
				const time = Timer.now() + milliseconds;
				Timer.now = () => time;
			};
			const placeOf = (name) => {
				const node = Stage.scene.get(name);
				const { x, y } = node.toWorld(node.middle);
				return { x, y: Stage.height - y };
			};
			return { color1: placeOf("color1"), color2: placeOf("color2"), color3: placeOf("color3"), list: placeOf("scroll") };
		})`,
	);
	const clicks = () => page.evaluate("takeClicks()");
	const wait = (milliseconds: number) => page.evaluate(`wait(${milliseconds})`);
	/** Returns a simulated finger. Several fingers with different ids can touch the page at once. */
	const finger = (id: number, place: { x: number; y: number }) => {
		// The finger keeps its id and its x, so it can only move up and down. Each event names
		// this finger alone.
		const send = (type: "touchStart" | "touchMove" | "touchEnd", y = place.y) =>
			phone.send("Input.dispatchTouchEvent", { type, touchPoints: [{ id, x: place.x, y }] });
		return { down: () => send("touchStart"), moveTo: (y: number) => send("touchMove", y), up: () => send("touchEnd") };
	};

	const resting = finger(1, color1);
	await resting.down();
	// A second is too long for a tap, so "color1" must be missing from the clicks below even
	// though its finger is lifted there.
	await wait(1000);
	for (const place of [color2, color3]) {
		const tapping = finger(2, place);
		await tapping.down();
		await tapping.up();
	}
	await resting.up();
	expect(await clicks(), "beside a resting finger").toEqual(["color2", "color3"]);

	const thumbs = [finger(1, color1), finger(2, color2)];
	// The first thumb is down for 50 milliseconds when the second lands, and for 100 when it is
	// lifted. Both taps are short enough to count.
	for (const thumb of thumbs) {
		await thumb.down();
		await wait(50);
	}
	for (const thumb of thumbs) await thumb.up();
	expect(await clicks(), "two thumbs that overlap").toEqual(["color1", "color2"]);

	const scrolling = finger(1, list);
	await scrolling.down();
	await scrolling.moveTo(list.y - 20);
	const other = finger(2, color1);
	await other.down();
	await scrolling.moveTo(list.y - 50);
	await other.up();
	// The list has followed the first finger for the whole 50 pixels, and the tap on the button
	// during the drag has clicked nothing.
	expect([await clicks(), await page.evaluate("offset()")], "beside a scrolling finger").toEqual([[], 50]);
	await scrolling.up();
	// The same tap works once the dragging finger is up, so the drag leaves nothing blocked
	// behind.
	await other.down();
	await other.up();
	expect(await clicks(), "after the scrolling").toEqual(["color1"]);
});
