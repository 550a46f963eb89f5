import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, Label, Node, Prefab, Skeleton, Sprite, Stage } from "#engine";
import { headless } from "#engine/headless";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Role } from "../assets/Script/role/Role";
import { kit } from "../assets/Script/ui/kit/kit";
import { lacksLetters } from "../engine/text/slices";
import { diskSource, openStage } from "./stage";

const asked: string[] = [];
let isLineDown = false;

function over<Result>(file: string, answer: () => Promise<Result>) {
	asked.push(file);
	return isLineDown ? Promise.reject(new Error("no line")) : answer();
}

const onStage = () => Stage.scene.addChild(new Node());

async function showAgain(node: Node) {
	isLineDown = node.active = false;
	node.active = true;
	await headless.run(50);
}

beforeAll(() => {
	openStage();
	const disk = diskSource();
	Assets.use({
		...disk,
		bytes: (file) => over(file, () => disk.bytes(file)),
		image: (file) => over(file, async () => ({ width: 2048, height: 2048 }) as ImageBitmap),
	});
	vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => Stage.scene.destroyAllChildren());

test("a picture that failed to load is requested again when it is shown again", async () => {
	isLineDown = true;
	const sprite = onStage().addComponent(Sprite, { path: "image/equipment/101" });
	await headless.run(50);
	expect(sprite.picture?.path).toBe("placeholder");
	await showAgain(sprite.node);
	expect([sprite.picture?.path, sprite.loading]).toEqual(["image/equipment/101", false]);
});

test("visible nodes get their missing pictures and letters when the connection is back", async () => {
	isLineDown = true;
	const sprite = onStage().addComponent(Sprite, { path: "image/icon/dna" });
	const label = onStage().addComponent(Label, { string: "饕" });
	await headless.run(Assets.retryAfter + 500);
	const state = () => [sprite.picture?.path, lacksLetters(label.string, label.font)];
	expect(state()).toEqual(["placeholder", true]);
	isLineDown = false;
	await headless.run(Assets.retryAfter);
	expect(state()).toEqual(["image/icon/dna", false]);
});

test("visible figures and skeletons are loaded when the connection is back, and an animation ends only once", async () => {
	isLineDown = true;
	const role = onStage().addChild(Role.of(105004));
	const [skeleton, ended] = [onStage().addComponent(Skeleton, { path: "uispine/reward" }), vi.fn()];
	skeleton.setCompleteListener(ended);
	skeleton.play("animation");
	await headless.run(Assets.retryAfter + 500);
	expect([role.hasFailed, skeleton.hasFailed]).toEqual([true, true]);
	isLineDown = false;
	await headless.run(2 * Assets.retryAfter);
	expect([role.hasFailed, skeleton.hasFailed]).toEqual([false, false]);
	expect([role.children.length, role.skeleton?.playing, ended.mock.calls.length]).toEqual([1, true, 1]);
});

test("a text loads its part of the font when it becomes visible, again after a failure, and is measured again", async () => {
	const label = onStage().addComponent(Label, { string: "，" });
	await headless.run(50);
	asked.length = 0;
	label.node.active = false;
	label.string = "жжжж";
	await headless.run(50);
	expect(asked).toEqual([]);

	isLineDown = label.node.active = true;
	await headless.run(50);
	const withoutSlice = label.node.width;
	await showAgain(label.node);
	await showAgain(label.node);
	expect(asked).toEqual([expect.stringMatching(/woff2$/), asked[0]]);
	expect(label.node.width).toBeLessThan(withoutSlice);
});

test("a prefab loads the prefabs that it uses from other folders, again after a failure", async () => {
	const far = {
		"A/Outer": '{ "nodes": [{ "use": "Middle" }] }',
		"B/Middle": '{ "nodes": [{ "use": "Inner" }] }',
		"C/Inner": "{}",
	};
	const sources: Record<string, string> = {};
	const fetchers = Object.entries(far).map(([path, text]) => [
		path,
		() => over(path, async () => (sources[path] = text)),
	]);
	Prefab.use({ ...kit, sources, fetchers: Object.fromEntries(fetchers) });
	isLineDown = true;
	await expect(Assets.load("A/Outer", "prefab")).rejects.toThrow("no line");
	isLineDown = false;
	expect((await Assets.load("A/Outer", "prefab")).instantiate().find("Middle/Inner")).toBeTruthy();
});

test("a prefetch only fills the browser's cache, and is interrupted by any load", async () => {
	const { source, asked } = { source: diskSource(), asked: [] as string[] };
	Assets.use({
		...source,
		image: async () => ({ width: 2048, height: 2048 }) as ImageBitmap,
		prefetch: async (file, signal) => {
			asked.push(file);
			await new Promise<void>((come, callOff) => {
				signal.onabort = callOff;
				setTimeout(come, 50);
			});
		},
	});
	const [path, { file }] = ["image/skill/202", source.index.pictures["image/skill/202"]];
	const coming = Assets.prefetch(path);
	await Assets.load("image/icon/dna", "picture");
	await coming;
	expect([asked, Assets.isCached(path)]).toEqual([[file], false]);
	await Assets.prefetch(path);
	expect([asked, Assets.isCached(path), Assets.picture(path).texture]).toEqual([[file, file], true, undefined]);
});

test("a prefetch stops when the connection is lost, and the next call continues it", async () => {
	const image = async () => ({ width: 2048, height: 2048 }) as ImageBitmap;
	Assets.use({ ...diskSource(), image, prefetch: (file) => over(file, async () => {}) });
	const paths = ["image/skill/202", "image/equipment/101"];
	asked.length = 0;
	for (isLineDown of [true, false]) {
		PanelManager.prefetch([], () => paths);
		await headless.run(100);
		expect([asked.length, ...paths.map(Assets.isCached)]).toEqual(isLineDown ? [1, false, false] : [3, true, true]);
	}
});
