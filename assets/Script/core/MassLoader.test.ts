import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Assets, assign, Node, placeholder, realTime, Sheet, Sprite, Stage } from "#engine";
import { headless } from "#engine/headless";
import { MassLoader } from "./MassLoader";

const { getURL, getcomRes } = MassLoader;
const picture = (file: string) => ({
	file,
	frame: [0, 0, 8, 8] as [number, number, number, number],
	size: [4, 4] as [number, number],
});
const warn = vi.spyOn(console, "warn").mockImplementation(() => {});

function answer<Value>(file: string, value: Value) {
	if (file === "hangs") return new Promise<Value>(() => {});
	return file === "fails" ? Promise.reject(new Error("refused")) : Promise.resolve(value);
}

beforeEach(() => {
	headless.start();
	Assets.timeout = 50;
	Assets.use({
		index: {
			pictures: { "set/a": picture("a"), "set/b": picture("b"), "set/deep/c": picture("a"), broken: picture("fails") },
			files: {
				text: { note: "fine", slow: "hangs", bad: "fails" },
				skeleton: {},
				prefab: {},
				font: {},
				json: {},
				audio: {},
			},
		},
		bytes: (file) => answer(file, new TextEncoder().encode(file).buffer as ArrayBuffer),
		image: (file) => answer(file, { width: 8, height: 8 } as ImageBitmap),
		addFont: async () => {},
	});
});
afterEach(() => {
	Stage.scene.destroyAllChildren();
	warn.mockClear();
});

test.each([
	[["note"], undefined],
	[["note", "missing"], 'no text at "missing"'],
	[["bad", "note"], "refused"],
	[["note", "slow"], '"slow" took too long to load'],
])("loading %s completes once, after the call, with every step of progress", async (paths, message) => {
	const [completion, progress] = [vi.fn(), vi.fn()];
	MassLoader.load(
		paths.map((path) => getURL(path, "text")),
		completion,
		progress,
	);
	expect([completion.mock.calls, getcomRes("note", "text")]).toEqual([[], undefined]);
	await headless.run(50);
	expect(completion.mock.calls.map(([error]) => error?.message)).toEqual([message]);
	expect(progress.mock.calls).toEqual(paths.map((_, i) => [i + 1, paths.length]));
	expect(getcomRes("note", "text")?.text).toBe("fine");
});

test("an atlas contains only the pictures directly in its folder", async () => {
	expect([...(await Assets.load("set/set", "atlas")).frames.keys()]).toEqual(["a", "b"]);
});

const shownSprite = () => Stage.scene.addChild(new Node()).addComponent(Sprite, { onComplete: vi.fn() });

test.each([
	["an older path that loads late is ignored", ["set/a", "set/b"], "set/b", 0],
	["a missing picture shows the placeholder", ["set/a", "nowhere"], placeholder.path, 1],
	["a picture that fails shows it, too", ["set/a", "broken"], placeholder.path, 1],
])("sprite: %s", async (_, paths, shown, lines) => {
	const sprite = shownSprite();
	for (const path of paths) sprite.path = path;
	await headless.run(50);
	expect([sprite.picture?.path, sprite.loading, warn.mock.calls.length]).toEqual([shown, false, lines]);
	expect(sprite.onComplete).toHaveBeenCalledOnce();
});

test("a sheet is evicted some time after its last sprite was hidden, and loads again when the sprite is shown", async () => {
	const sprite = assign(shownSprite(), { path: "set/a" });
	const isLoadedLater = async () => {
		await headless.run();
		headless.frame(Sheet.maxIdleTime);
		return !!Assets.picture("set/a").texture;
	};
	await Assets.load("set/deep/c", "picture");
	MassLoader.clearRes("set/deep/c");
	expect(await isLoadedLater()).toBe(true);
	sprite.node.active = false;
	expect(await isLoadedLater()).toBe(false);
	sprite.node.active = true;
	expect(await isLoadedLater()).toBe(true);
});

test("when unused sheets take too much memory, the one unused for longest is evicted, and loads again on request", async () => {
	const paths = ["set/a", "set/b"];
	const isLoaded = () => paths.map((path) => !!Assets.picture(path).texture);
	for (const path of paths) await Assets.load(path, "picture");
	const { maxIdleBytes } = Sheet;
	Sheet.maxIdleBytes = 8 * 8 * 4 * 2;
	headless.frame(Sheet.maxIdleTime);
	Sheet.maxIdleBytes = maxIdleBytes;
	expect([...isLoaded(), Assets.hasAllPictures("set/a", "picture")]).toEqual([false, true, false]);
	await Assets.load("set/a", "picture");
	expect(isLoaded()).toEqual([true, true]);
});

test("a sheet that was just requested is kept for a moment, even if unused sheets take too much memory", async () => {
	const paths = ["set/a", "set/b"];
	for (const path of paths) await Assets.load(path, "picture");
	headless.frame(5000);
	Assets.load("set/a", "picture");
	const { maxIdleBytes } = Sheet;
	Sheet.maxIdleBytes = 0;
	const isWholeAfter = (time: number) => {
		headless.frame(time);
		return paths.map((path) => Assets.hasAllPictures(path, "picture"));
	};
	expect([isWholeAfter(500), isWholeAfter(500)]).toEqual([
		[true, false],
		[false, false],
	]);
	Sheet.maxIdleBytes = maxIdleBytes;
});

test("unused sheets don't push out a requested one, but after half a minute it counts as unused, too", async () => {
	await Assets.load("set/b", "picture");
	const sprite = assign(shownSprite(), { path: "set/a" });
	await headless.run();
	sprite.node.active = false;
	const { maxIdleBytes } = Sheet;
	Sheet.maxIdleBytes = 8 * 8 * 4 * 2 - 1;
	const areLoadedAfter = (time: number) => {
		headless.frame(time);
		return ["set/a", "set/b"].map((path) => !!Assets.picture(path).texture);
	};
	expect([areLoadedAfter(20_000), areLoadedAfter(10_000)]).toEqual([
		[true, true],
		[true, false],
	]);
	Sheet.maxIdleBytes = maxIdleBytes;
});

test("a file may take longer than the timeout while other files arrive", async () => {
	const limits: (() => void)[] = [];
	const clock = vi.spyOn(realTime, "setTimeout").mockImplementation((end) => {
		limits.push(end as () => void);
		return 0 as never;
	});
	const reachLimit = () => {
		for (const end of limits.splice(0)) end();
	};
	const ended = vi.fn();
	const slow = Assets.load("slow", "text").catch(ended);
	for (let arrival = 0; arrival < 4; arrival++) {
		Assets.release("note");
		await Assets.load("note", "text");
		await new Promise((next) => setImmediate(next));
		reachLimit();
	}
	expect(ended).not.toHaveBeenCalled();
	reachLimit();
	await slow;
	expect(ended).toHaveBeenCalledOnce();
	clock.mockRestore();
});
