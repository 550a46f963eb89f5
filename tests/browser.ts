// Controls the game in a real page, by the names of its nodes.
import type { Page } from "playwright-core";
import type { Engine, Sprite, Stage } from "#engine";

declare const engine: { Engine: typeof Engine; Stage: typeof Stage } | undefined;
declare const PanelManager: { peek(name: string): { initFlag: boolean } | undefined } | undefined;

/**
 * Returns where the middle of a visible node is in the window. Of several names, the first with a visible node counts.
 */
export function placeOf(names: string | string[]) {
	if (typeof engine === "undefined") return undefined;
	const { scene, width, height, turned, overlay } = engine.Stage;
	const nodes = [...scene.walk()];
	const [node] = [names]
		.flat()
		.flatMap((name) => nodes.findLast((one) => one.name === name && one.activeInHierarchy) ?? []);
	const stage = overlay?.getBoundingClientRect();
	if (!node || !stage) return undefined;
	const { x, y } = node.toWorld(node.middle);
	const [across, down] = turned ? [y / height, x / width] : [x / width, 1 - y / height];
	return { name: node.name, x: stage.left + across * stage.width, y: stage.top + down * stage.height };
}

/** Whether a node with this name is visible, or a screen with this name has ever been opened. */
export function hasCome(name: string) {
	if (typeof engine === "undefined" || typeof PanelManager === "undefined") return false;
	if (PanelManager.peek(name)?.initFlag) return true;
	return [...engine.Stage.scene.walk()].some((one) => one.name === name && one.activeInHierarchy);
}

/** Whether a line of the chat has this text. */
export function isHeard(line: string) {
	const texts = [...(engine?.Stage.scene.walk() ?? [])].filter((one) => one.name === "txtContent");
	return texts.some(({ components }) => components.some((part) => "string" in part && part.string === line));
}

/**
 * Draws only the glass behind an icon of the town, as large as the stage. Returns its brightness as a share of the
 * brightness that the browser gives the same picture without WebGL.
 */
export function glassBrightness() {
	if (typeof engine === "undefined") return 0;
	const { scene, width, height } = engine.Stage;
	const sprites = [...scene.walk()].flatMap(({ components }) =>
		components.filter((one) => "sizeMode" in one),
	) as Sprite[];
	const glass = sprites.find(({ path, picture }) => path === "image/com/mainpanel/bubble" && picture?.texture);
	const canvas = document.querySelector("canvas");
	const pen = document.createElement("canvas").getContext("2d", { willReadFrequently: true });
	if (!glass?.picture?.texture || !canvas || !pen) return 0;
	for (const child of scene.children) child.active = false;
	const node = scene.addChild(glass.node);
	node.active = true;
	glass.sizeMode = "stretch";
	node.setPosition(0, 0);
	node.setContentSize(width, height);
	engine.Engine.step();
	const { frame, source } = glass.picture.texture;
	const [drawn, expected] = [
		() => pen.drawImage(canvas, 0, 0, 100, 100),
		() => pen.drawImage(source.resource, frame.x, frame.y, frame.width, frame.height, 0, 0, 100, 100),
	].map((draw) => {
		pen.fillRect(0, 0, 100, 100);
		draw();
		return pen.getImageData(0, 0, 100, 100).data.reduce((sum, value, i) => (i % 4 < 3 ? sum + value : sum), 0);
	});
	return drawn / expected;
}

export const shown = async (page: Page, name: string) => (await page.waitForFunction(placeOf, name)).jsonValue();

export async function gone(page: Page, name: string) {
	while (await page.evaluate(placeOf, name)) await page.waitForTimeout(100);
}

/**
 * Adds a route that matches no request. It keeps the interception of requests on after `page.unrouteAll`, because
 * switching that off while the page is loading could lose requests.
 */
export const keepRouting = (page: Page) => page.context().route(/^$/, (route) => route.fallback());

/** Clicks the node as soon as it is visible and doesn't move. */
export async function click(page: Page, name: string) {
	let [before, place] = [undefined as unknown, await shown(page, name)];
	while (JSON.stringify(before) !== JSON.stringify(place)) {
		await page.evaluate(() => new Promise((next) => requestAnimationFrame(() => requestAnimationFrame(next))));
		[before, place] = [place, await shown(page, name)];
	}
	if (place) await page.mouse.click(place.x, place.y);
}
