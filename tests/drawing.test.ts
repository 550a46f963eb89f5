// Tests what the engine draws, in a real Chromium.
import type { Browser, Page } from "playwright-core";
import sharp from "sharp";
import { afterAll, beforeAll, expect, test } from "vitest";
import { launchChromium } from "../tools/chromium";
import { openTab, startDevServer } from "../tools/devServer";

const KINDS = 6;
let server: Awaited<ReturnType<typeof startDevServer>>;
let browser: Browser;

beforeAll(async () => {
	[server, browser] = await Promise.all([startDevServer(), launchChromium()]);
});
afterAll(() => Promise.all([server.close(), browser.close()]));

/**
 * Returns how each kind of drawing in a row of the gallery looks: "colour", "grey" or "white", like most of its bright
 * pixels, or "nothing" if there are too few.
 */
async function looksIn(page: Page, row: number, turned: boolean) {
	const picture = sharp(await page.screenshot()).rotate(turned ? -90 : 0);
	const { data, info } = await sharp(await picture.toBuffer())
		.removeAlpha()
		.raw()
		.toBuffer({ resolveWithObject: true });
	return Array.from({ length: KINDS }, (_, kind) => {
		const counts = { colour: 0, grey: 0, white: 0 };
		for (let y = row * 180; y < (row + 1) * 180; y++)
			for (let x = 40 + kind * 200; x < 240 + kind * 200; x++) {
				const [r, g, b] = data.subarray((y * info.width + x) * 3);
				if (r > 110) counts[Math.max(r, g, b) - Math.min(r, g, b) > 24 ? "colour" : r > 250 ? "white" : "grey"]++;
			}
		const [look, count] = Object.entries(counts).sort((a, b) => b[1] - a[1])[0];
		return count > 500 ? look : "nothing";
	});
}

test.each([
	["lying", false],
	["upright", true],
])(
	"with the window %s, every kind of drawing can turn grey or white, also after it has been drawn",
	{ timeout: 300_000 },
	async (_, turned) => {
		const { page, problems } = await openTab(
			browser,
			`${server.url}preview/stage.html?show=looks`,
			turned ? [720, 1280] : [1280, 720],
		);
		const expectRow = (row: number, look: string) =>
			expect.poll(() => looksIn(page, row, turned), { timeout: 120_000 }).toEqual(Array(KINDS).fill(look));
		await expectRow(2, "colour");
		await expectRow(1, "grey");
		await page.mouse.click(10, 10);
		await expectRow(2, "grey");
		await expectRow(3, "white");
		await expectRow(0, "colour");
		expect(problems).toEqual([]);
		await page.close();
	},
);

test("the texts of a closed screen are removed from the graphics memory, and return with the screen", {
	timeout: 300_000,
}, async () => {
	const { page, problems } = await openTab(browser, `${server.url}preview/stage.html?show=KitPre&still=100`);
	await page.waitForSelector("html[data-state]", { state: "attached" });
	const engine = await page.evaluateHandle<typeof import("#engine")>('import("/engine/index.ts")');
	const [soon, later, back] = await engine.evaluate(({ Engine, Stage, Timer }) => {
		const gl = WebGL2RenderingContext.prototype;
		const { createTexture, deleteTexture } = gl;
		let textures = 0;
		gl.createTexture = function () {
			textures++;
			return createTexture.call(this);
		};
		gl.deleteTexture = function (texture) {
			textures--;
			deleteTexture.call(this, texture);
		};
		const screen = Stage.scene.get("preview");
		return [null, null, Stage.scene].map((parent) => {
			const time = Timer.currentTime + 31_000;
			Timer.now = () => time;
			screen.parent = parent;
			Engine.step();
			return textures;
		});
	});
	expect(soon).toBeGreaterThan(-10);
	expect(later).toBeLessThan(-40);
	expect([back > -10, problems]).toEqual([true, []]);
	await page.close();
});

test("texts for which a frame has no time follow later, and the final picture is the same", {
	timeout: 300_000,
}, async () => {
	const { page, problems } = await openTab(browser, `${server.url}preview/stage.html?show=KitPre&still=1000`);
	await page.waitForSelector("html[data-state]", { state: "attached" });
	const engine = await page.evaluateHandle<typeof import("#engine")>('import("/engine/index.ts")');
	const alike = await engine.evaluate(({ Engine, FrameBudget, Stage, Timer }) => {
		const screen = Stage.scene.get("preview");
		const pictureAfter = (frames: number) => {
			for (let i = 0; i < frames; i++) Engine.step();
			return document.querySelector("canvas")?.toDataURL();
		};
		const whole = pictureAfter(1);
		// Hide the screen for so long that its texts lose their textures.
		screen.parent = null;
		for (let sweep = 0; sweep < 2; sweep++) {
			const time = Timer.currentTime + 31_000;
			Timer.now = () => time;
			Engine.step();
		}
		screen.parent = Stage.scene;
		let time = 0;
		performance.now = () => ++time;
		FrameBudget.enabled = true;
		return [pictureAfter(1) === whole, pictureAfter(30) === whole];
	});
	expect([alike, problems]).toEqual([[false, true], []]);
	await page.close();
});

test("the texts of the newest window are drawn first", { timeout: 300_000 }, async () => {
	const { page, problems } = await openTab(browser, `${server.url}preview/stage.html?show=KitPre&still=1000`);
	await page.waitForSelector("html[data-state]", { state: "attached" });
	const engine = await page.evaluateHandle<typeof import("#engine")>('import("/engine/index.ts")');
	const [older, newer] = await engine.evaluate(({ Engine, Label, Node, FrameBudget, Stage }) => {
		Stage.scene.get("preview").destroy();
		let time = 0;
		performance.now = () => ++time;
		FrameBudget.enabled = true;
		for (const side of [-1, 1]) {
			const window = Stage.scene.addChild(Object.assign(new Node(), { ownDrawList: true, x: side * 300 }));
			for (let line = 0; line < 20; line++) {
				const node = window.addChild(Object.assign(new Node(), { y: 300 - line * 30 }));
				node.addComponent(Label, { string: `${side} ${line}`, fontSize: 24 });
			}
		}
		Engine.step();
		const canvas = document.querySelector("canvas") as HTMLCanvasElement;
		const pen = new OffscreenCanvas(canvas.width, canvas.height).getContext("2d", {
			willReadFrequently: true,
		}) as OffscreenCanvasRenderingContext2D;
		pen.drawImage(canvas, 0, 0);
		return [0, canvas.width / 2].map((x) => {
			const { data } = pen.getImageData(x, 0, canvas.width / 2, canvas.height);
			return data.filter((value, at) => at % 4 === 0 && value > 128).length;
		});
	});
	expect(newer).toBeGreaterThan(100);
	expect(older).toBeLessThan(newer / 2);
	expect(problems).toEqual([]);
	await page.close();
});

test("a picture that is larger than the browser's textures may be is drawn from a smaller one", {
	timeout: 300_000,
}, async () => {
	const { page, problems } = await openTab(browser, "about:blank");
	const draw = async () => {
		await page.goto(`${server.url}preview/stage.html?show=Prefab/mapprefabs/1101&still=100`);
		await page.waitForSelector("html[data-state=shown]", { state: "attached" });
		const picture = sharp(await page.screenshot()).resize(32, 18);
		return picture.removeAlpha().raw().toBuffer();
	};
	const whole = await draw();
	await page.addInitScript(() => {
		const gl = WebGL2RenderingContext.prototype;
		const { getParameter, texImage2D } = gl;
		gl.getParameter = function (name) {
			return name === this.MAX_TEXTURE_SIZE ? 1024 : getParameter.call(this, name);
		};
		gl.texImage2D = function (...values: unknown[]) {
			if (Number(values[3]) <= 1024) Reflect.apply(texImage2D, this, values);
		};
	});
	const small = await draw();
	expect(Math.max(...whole.map((value, i) => Math.abs(value - small[i])))).toBeLessThan(16);
	expect(problems).toEqual([]);
	await page.close();
});
