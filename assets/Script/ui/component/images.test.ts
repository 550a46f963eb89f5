import { beforeAll, expect, test, vi } from "vitest";
import { Assets, Node, Skeleton, Sprite, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "../../../../tests/stage";
import { Utils } from "../../utils/Utils";
import { Imageskin } from "./Imageskin";

beforeAll(openStage);

const newNode = () => Stage.scene.addChild(new Node());
const pathOf = (node: Node) => node.getComponent(Sprite)?.path;

test("onComplete is called only for the last of two pictures, and again for the same path", async () => {
	const node = newNode();
	const seen: unknown[] = [];
	node.addComponent(Imageskin).onComplete = (skin) => seen.push(skin.url);
	for (const id of [101, 102]) Utils.setImgUrl(node, `image/equipment/${id}`);
	await headless.run(100);
	Utils.setImgUrl(node, "image/equipment/102");
	expect(seen).toEqual(["image/equipment/102", "image/equipment/102"]);
});

test("a frame without a path comes from the atlas that was set last", () => {
	const node = newNode();
	const shown = [["cm_tag_N1"], ["105004", "image/head/head"], ["304002"], ["image/equipment/101"], [""]].map(
		([frame, atlas]) => {
			Utils.setatlasImgUrl(node, frame, atlas);
			return pathOf(node);
		},
	);
	expect(shown).toEqual([
		"image/comHeroGrid/cm_tag_N1",
		"image/head/105004",
		"image/head/304002",
		"image/equipment/101",
		"",
	]);
});

test.each([
	["played once, at its end", "uispine/levelup", true, false, [0, 1]],
	["looping, never", "uispine/hand", true, true, [0, 0]],
	["not played, once it is there", "uispine/reward", false, false, [1, 1]],
])("a skeleton completes: %s", async (_, path, plays, loops, counts) => {
	const node = newNode();
	const [superseded, complete] = [vi.fn(), vi.fn()];
	Assets.release("uispine/present");
	Utils.setspine(node, "uispine/present", false, false, "animation", superseded);
	Utils.setspine(node, path, plays, loops, "animation", complete);
	await headless.run(100);
	const early = complete.mock.calls.length;
	node.getComponent(Skeleton)?.play("animation", loops);
	await headless.run(3000);
	expect([early, complete.mock.calls.length]).toEqual(counts);
	expect(superseded).not.toHaveBeenCalled();
});

test("a reused head only shows the effect of its current frame, at the right size", () => {
	const node = newNode();
	const effectAfter = (...frame: [id: number, loadMagic?: boolean, small?: boolean]) => {
		Utils.setHeadFrameImgUrl(node, ...frame);
		return node.children.map((effect) => [effect.getComponent(Skeleton)?.path, effect.scale]);
	};
	expect(effectAfter(6005)).toEqual([["uispine/headFrame/6005", 1]]);
	expect(effectAfter(6009, true, true)).toEqual([["uispine/headFrame/6009", 0.7]]);
	expect([effectAfter(6009, false), effectAfter(6000), effectAfter(0), pathOf(node)]).toEqual([[], [], [], ""]);
	Utils.setTitleImgUrl(node, 7004);
	expect([pathOf(node), node.children.length]).toEqual(["image/title/7004", 1]);
});
