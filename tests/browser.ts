// Controls the game in a real page, by the names of its nodes.
import type { Page } from "playwright-core";
import type { Stage } from "#engine";

declare const engine: { Stage: typeof Stage } | undefined;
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
