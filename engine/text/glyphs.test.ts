/*
 * Checks that the character pictures of `counter` labels are freed once no label uses them and
 * made again on demand. Spies on `BitmapFont` mirror installs and uninstalls in a set, while
 * labels are shown and destroyed and time is stepped forward.
 */
import { BitmapFont } from "pixi.js";
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { headless } from "../headless";
import { Label, Node, Stage } from "../index";

beforeAll(() => headless.start());
afterAll(() => vi.restoreAllMocks());

/** Returns a set with the names of the installed glyph fonts. It changes whenever one is installed or uninstalled. */
function watchPages() {
	const pages = new Set<string>();
	// Taken before the spies replace them, so that the mocks can still do the real work.
	const { install, uninstall } = BitmapFont;
	vi.spyOn(BitmapFont, "install").mockImplementation((...values: unknown[]) => {
		pages.add((values[0] as { name: string }).name);
		Reflect.apply(install, BitmapFont, values);
	});
	vi.spyOn(BitmapFont, "uninstall").mockImplementation((name) => {
		pages.delete(name);
		uninstall.call(BitmapFont, name);
	});
	return pages;
}

test("the glyphs of a look are freed when no text uses them, and made again for the next one", () => {
	const pages = watchPages();
	const show = (color: string) => {
		const node = Stage.scene.addChild(new Node());
		node.addComponent(Label, { counter: true, color, string: "123" });
		headless.frame();
		return node;
	};
	const [gold, red] = [show("#ffd700"), show("#ff0000")];
	expect(pages.size).toBe(2);
	red.destroy();
	// `sweepGlyphs` frees a look only when two calls in a row find it unused, so a single
	// `SWEEP_INTERVAL` of 30,000 ms wouldn't be enough.
	headless.step(120_000);
	expect([...pages]).toEqual([expect.stringContaining("#ffd700")]);
	const next = show("#ff0000");
	expect(pages.size).toBe(2);
	for (const node of [gold, next]) node.destroy();
	headless.step(120_000);
	expect(pages.size).toBe(0);
});
