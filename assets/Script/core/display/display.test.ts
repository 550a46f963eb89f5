/*
 * Checks how pictures, texts and grey looks spread their size or state between a node and its
 * children. The stage is opened once, and nodes left in the scene are destroyed after each test.
 * Most checks read the result at once, without a frame in between; only the one for loading lets
 * time pass.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, assign, Node, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "../../../../tests/stage";
import { NodeLooks } from "../../utils/NodeLooks";
import { GrayCom } from "../comps/GrayCom";
import { DisplayUtils } from "./DisplayUtils";
import { Image } from "./Image";
import { Text } from "./Text";

const PICTURE = "image/common/yaheidise";
const sizeOf = ({ width, height }: { width: number; height: number }) => [width, height];

beforeAll(openStage);
afterEach(() => Stage.scene.destroyAllChildren());

test("an image takes its picture's size or stretches the picture to its own, in whatever order the properties are set", () => {
	const made = (settings: Partial<Image>) => assign(new Image(), settings);
	expect(sizeOf(made({ skin: PICTURE }))).toEqual(sizeOf(Assets.picture(PICTURE)));
	for (const image of [
		made({ skin: PICTURE, scaleToSize: true, width: 20, height: 30 }),
		made({ width: 20, height: 30, skin: PICTURE, scaleToSize: true }),
		made({ scaleToSize: true, height: 30, width: 20, skin: PICTURE }),
	])
		expect([...sizeOf(image), ...sizeOf(image.spNode)]).toEqual([20, 30, 20, 30]);
});

test("a text and its background get their size at once", () => {
	const text = assign(new Text(), {
		bgskin: PICTURE,
		fontsize: 18,
		lineHeight: 20,
		string: "五星英雄<br/>眩晕",
	});
	// The longer line has four characters of 18, which makes 72, and two lines of 20 make 40. No
	// frame runs before the sizes are read.
	expect([...sizeOf(text), ...sizeOf(text.bgnode)]).toEqual([72, 40, 72, 40]);
});

test("`waitPanelLoading` waits for the page's pictures, and a second call replaces the first", async () => {
	const page = Stage.scene.addChild(new Node());
	page.addChild(new Image()).skin = PICTURE;
	const [first, second] = [vi.fn(), vi.fn()];
	DisplayUtils.waitPanelLoading(page, first);
	DisplayUtils.waitPanelLoading(page, second);
	// These frames run synchronously, so a pending load can't finish between them. The awaited
	// `run` below gives it the chance.
	headless.step(100);
	expect(second).not.toHaveBeenCalled();
	await headless.run(100);
	expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
});

test("the last call of `setGray` counts for all nodes below, and switching it off restores the opacity", () => {
	const parent = new Node();
	const child = parent.addChild(new Node());
	const after = (node: Node, grey: boolean) => {
		NodeLooks.setGray(node, grey);
		return [parent, child].map(({ look }) => (look ? "grey" : "colour")).join();
	};
	// The child's own setting holds only until the parent is set again.
	expect([after(parent, true), after(child, false), after(parent, true)]).toEqual([
		"grey,grey",
		"grey,colour",
		"grey,grey",
	]);
	expect([after(child, true), after(parent, false)]).toEqual(["grey,grey", "colour,colour"]);

	const com = parent.addComponent(GrayCom);
	com.setGray(true, 80);
	com.setGray(false);
	// Grey was switched on with 80, so 255 shows that no trace of it stays.
	expect(parent.opacity).toBe(255);
});
