/*
 * Tests how skeletons load, play, blend and are drawn, using small definitions kept in memory.
 * Before each test, `Assets` gets these definitions as JSON bytes and a new node joins the scene;
 * `shown` then adds a skeleton to it and waits for the load. Time moves when a test calls
 * `headless`, so poses and events can be compared with exact numbers. Results are read back from
 * the node's display containers through `slots` and `hand`.
 */
import type { Container, Mesh } from "pixi.js";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Assets } from "../assets/Assets";
import { Sheet } from "../assets/Picture";
import type { PictureEntry } from "../assets/ResourceIndex";
import { headless } from "../headless";
import { clone } from "../scene/clone";
import { Node } from "../scene/Node";
import { Stage } from "../scene/Stage";
import { Skeleton } from "./Skeleton";
import type { SkeletonFile } from "./SkeletonFile";

/**
 * "toy" takes its animations from "moves", which has no bones itself. Tracks are bound by bone
 * name, and one for a bone that the toy lacks, such as "tail", is dropped. The events of "walk"
 * are out of order, and `Rig` sorts them. "broken" has a slot on a bone that doesn't exist, which
 * makes the constructor of `Rig` throw.
 */
const files: Record<string, SkeletonFile> = {
	moves: {
		bones: [],
		slots: [],
		animations: {
			idle: { length: 1, bones: { tail: { x: [[0, 5]] } } },
			walk: {
				length: 1,
				events: [
					{ name: "late", time: 0.8 },
					{ name: "early", time: 0.2 },
				],
				bones: { root: { x: { baked: [0, 100] } } },
			},
			raise: { length: 0.5, bones: { arm: { angle: [[0, 90]], white: [[0, 1]] } } },
			twirl: { length: 0.1, bones: { arm: { angle: [[0, 360]] } } },
		},
	},
	toy: {
		size: [40, 80],
		bones: [{ name: "root" }, { name: "arm", parent: "root", y: 10 }],
		slots: [
			{ name: "hand", bone: "arm", picture: "red", size: [10, 10], at: [20, 0] },
			{ bone: "root", picture: "red", size: [10, 20], at: [0, 10], bend: { root: [1, 0], arm: [0, 1] } },
			{ name: "hat", bone: "root", picture: "", size: [10, 10] },
		],
		skins: { cold: { hand: "blue", hat: "blue" } },
		animationsFrom: "moves",
		animations: { run: "walk" },
	},
	broken: { bones: [], slots: [{ bone: "none", picture: "red", size: [1, 1] }] },
};
const entry = (file: string): PictureEntry => ({ file, frame: [0, 0, 20, 20], size: [10, 10] });

let node: Node;

beforeEach(() => {
	headless.start();
	// Each skeleton's file has the skeleton's own name, so `bytes` can look it up in `files`.
	const skeleton = Object.fromEntries(Object.keys(files).map((name) => [name, name]));
	Assets.use({
		index: {
			pictures: { red: entry("a"), blue: entry("b") },
			files: { skeleton, prefab: {}, font: {}, text: {}, json: {}, audio: {} },
		},
		bytes: async (file) => new TextEncoder().encode(JSON.stringify(files[file])).buffer,
		addFont: async () => {},
	});
	node = Stage.scene.addChild(new Node());
});
afterEach(() => node.destroy());

async function shown(settings: Partial<Skeleton> = {}) {
	const skeleton = node.addComponent(Skeleton, { path: "toy", ...settings });
	await headless.run(0);
	return skeleton;
}

/**
 * The skeleton's view is the first child of the node's container, and its children follow the
 * order of the slots. The second slot bends, so it is a mesh.
 */
const slots = (of = node) => of.container.children[0].children as [Container & Mesh, Mesh];

/** Returns the middle of the slot "hand" as [x, y], with y pointing up. */
function hand(of = node) {
	// The picture's frame is 20 × 20, so (10, 10) is its middle before the slot's transform is
	// applied.
	const { x, y } = slots(of)[0].localTransform.apply({ x: 10, y: 10 });
	// Adding 0 turns -0 into 0, which `toEqual` tells apart.
	return [Math.round(x) + 0, Math.round(-y) + 0];
}

test("an animation that is set before the skeleton has loaded plays then, even by a second name and from another skeleton", async () => {
	const skeleton = await shown({ animation: "run", timeScale: 2 });
	// At double speed, 250 ms are 0.5 s of the animation. The root is then halfway from 0 to 100,
	// and the hand is 20 further right: 70. Its height of 10 is that of the arm.
	headless.step(250);
	expect(hand()).toEqual([70, 10]);
	expect(node.width).toBe(40);
	expect(skeleton.data?.events("run").map(({ name }) => name)).toEqual(["early", "late"]);

	skeleton.paused = true;
	headless.step(100);
	expect(skeleton.time).toBeCloseTo(0.5);
	skeleton.play("walk", true);
	// In a loop of 1 s, 1.1 wraps to 0.1, so the root is at 10 and the hand at 30. The pose
	// follows at once, without a frame and although the skeleton is paused.
	skeleton.time = 1.1;
	expect(hand()).toEqual([30, 10]);
});

// Each case runs for 2100 ms. In the third, "raise" ends at 0.5 s, so the events of "walk" come at
// 0.7, 1.3 and 1.7 s, and the next one, at 2.3 s, is too late.
test.each([
	["a single play ends once", ["walk", false], ["early", "late", "end walk"], "walk"],
	["a loop never ends", ["walk", true], ["early", "late", "early", "late"], "walk"],
	["the next one loops", ["raise", false, "walk"], ["end raise", "early", "late", "early"], "walk"],
	["an unknown name ends too", ["Walk", false], ["end Walk"], "Walk"],
] as [string, Parameters<Skeleton["play"]>, string[], string][])("%s", async (_, request, expected, last) => {
	const skeleton = await shown();
	const events: string[] = [];
	skeleton.setEventListener(({ name }) => events.push(name));
	skeleton.setCompleteListener((name) => events.push(`end ${name}`));
	skeleton.play(...request);
	headless.step(2100);
	expect(events).toEqual(expected);
	expect(skeleton.animation).toBe(last);
});

test("poses blend over 60 ms and turn the shorter way, while a flash shows at once", async () => {
	const skeleton = await shown({ animation: "twirl" });
	skeleton.play("raise");
	expect(slots()[0]._roundPixels).toBeGreaterThan(0);
	expect(slots()[1]._roundPixels).toBe(0);
	// Halfway through the blend, the arm goes from 360 to 90 degrees by way of 45, since 360
	// equals 0. The hand is 20 from the arm's joint at (0, 10), so it is at (14, 24). The longer
	// way would lead through 225 degrees.
	headless.frame(30);
	expect(hand()).toEqual([14, 24]);
	headless.frame(30);
	expect(hand()).toEqual([0, 30]);

	// In the mesh, y points down. The first corner, (-5, 0), follows the root and stays. The last,
	// (5, 20), follows the arm: a quarter turn makes it (-20, 5), and the arm's height of 10 lifts
	// it to (-20, 15).
	const corners = [...slots()[1].geometry.positions].map((value) => Math.round(value) + 0);
	expect([corners.slice(0, 2), corners.slice(-2)]).toEqual([
		[-5, 0],
		[-20, -15],
	]);
	expect(slots()[1].batched).toBe(true);
});

test.each(["nowhere", "broken"])(
	"skeleton %s fails to load: a placeholder is shown, and the listeners are still called",
	async (path) => {
		const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
		const [loaded, ended] = [vi.fn(), vi.fn()];
		const skeleton = node.addComponent(Skeleton, { path });
		skeleton.whenLoaded(loaded);
		skeleton.setCompleteListener(ended);
		skeleton.play("attack");
		await headless.run(50);
		// One warning for the failed load, and one end for "attack", although there is no data to
		// play it from. Code that waits for either listener therefore goes on.
		expect([loaded, ended, warn].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
		expect(slots()[0].texture.label).toBe("placeholder");
		warn.mockRestore();
	},
);

test("a load is ignored if another path has been set meanwhile", async () => {
	const skeleton = node.addComponent(Skeleton, { path: "toy" });
	skeleton.path = "moves";
	await headless.run();
	expect(skeleton.data?.path).toBe("moves");
});

test("the pictures of a skin load when it is set", async () => {
	const skeleton = await shown();
	const look = () => [...node.container.children[0].children].map(({ visible }) => visible);
	expect([look(), skeleton.data?.sheets.length]).toEqual([[true, true, false], 1]);
	skeleton.skin = "cold";
	// The hat stays hidden until the sheet with the blue picture has loaded, because at first just
	// the sheet of the red one is there.
	expect(look()).toEqual([true, true, false]);
	await headless.run();
	expect([look(), slots()[0].texture.label]).toEqual([[true, true, true], "blue"]);
});

test("loading a skeleton again also reloads its evicted pictures", async () => {
	const { sheets } = await Assets.load("toy", "skeleton");
	const { maxIdleBytes } = Sheet;
	// In tests, pictures take no memory. A negative limit evicts them nevertheless.
	Sheet.maxIdleBytes = -1;
	headless.frame(1000);
	// Restored before the reload, so that the negative limit doesn't affect the sheets that come
	// back.
	Sheet.maxIdleBytes = maxIdleBytes;
	const areThere = () => sheets.map(({ source }) => !!source);
	expect(areThere()).toEqual([false]);
	await Assets.load("toy", "skeleton");
	expect(areThere()).toEqual([true]);
});

test("the pictures of a hidden skeleton are evicted, and reloaded when it is shown; a clone shares its data", async () => {
	const skeleton = await shown({ animation: "idle", skin: "cold" });
	node.grey = true;
	node.active = false;
	Assets.release("toy");
	// One more than the idle time, so that the limit is passed.
	headless.frame(Sheet.maxIdleTime + 1);
	expect(skeleton.data?.sheets.some((sheet) => sheet.source)).toBe(false);

	node.active = true;
	await headless.run();
	// As a child of `node`, the copy is destroyed along with it after the test. No load is awaited
	// before its data is compared.
	const copy = node.addChild(clone(node));
	expect(copy.getComponent(Skeleton)?.data).toBe(skeleton.data);
	for (const each of [node, copy]) {
		const [{ texture, _roundPixels }] = slots(each);
		expect([texture.label, texture.source.destroyed, _roundPixels]).toEqual(["blue", false, node.look]);
	}
});
