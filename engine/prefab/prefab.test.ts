/*
 * Tests prefabs from their text to laid-out nodes on a headless stage. `show` stores a spec under
 * the name "Test", loads and instantiates it, and runs a frame, so that the tests can check
 * finished boxes, components and error messages. The kit is registered once for all tests, while
 * the nodes are destroyed after each one.
 */
import { afterEach, beforeAll, describe, expect, test } from "vitest";
import { assign } from "../assign";
import { headless } from "../headless";
import { Assets, Keys, Label, Node, optional, Prefab, part, Skeleton, Stage, View } from "../index";

class ShopCom extends View({ title: Label, tabs: [Node], row: Prefab, spare: optional(Node) }) {
	bought: string[] = [];

	buy(_event: unknown, goods: string) {
		this.bought.push(goods);
	}
}

/**
 * `Prefab.use` receives this same object, and `show` writes "Test" into it later.
 */
const sources: Record<string, string> = {
	"cells/Row": '{ "width": 10, "nodes": [{ "_string": "row", "name": "label" }] }',
};
/**
 * `_string` is a key of the part here, so it becomes the text of "title" instead of a label on the
 * root. Line keys and children from the user go to "body".
 */
const Titled = part({ _string: Keys.text, size: Keys.one("small", "big") }, ({ _string }) => ({
	column: 0,
	nodes: [
		{ _string, name: "title" },
		{ name: "body", inside: true, grow: 1 },
	],
}));

async function show(spec: object | string) {
	// A string is used as it stands, which allows broken JSON and gives control over the line
	// numbers.
	sources.Test = typeof spec === "string" ? spec : JSON.stringify(spec);
	// Each spec reuses the name "Test", so the one loaded before is released first.
	Assets.release("Test");
	const root = Stage.scene.addChild((await Assets.load("Test", "prefab")).instantiate());
	headless.frame();
	return root;
}

/** Returns left, top, width and height, measured from the parent's upper left corner. */
function boxOf({ x, y, width, height, anchorX, anchorY, parent }: Node) {
	// Positions count from the parent's middle with y upwards. In a parent of 200 × 100, a node of
	// 10 × 10 at x 20, y 10 with its anchors at 0.5 has left 20 - 5 + 100 = 115 and top 50 - 10 -
	// 5 = 35.
	return [
		x - anchorX * width + (parent?.width ?? 0) / 2,
		(parent?.height ?? 0) / 2 - y - (1 - anchorY) * height,
		width,
		height,
	];
}

beforeAll(() => {
	headless.start();
	Prefab.use({
		parts: { Titled },
		shorthands: [],
		styles: { text: { fontSize: 20, lineHeight: 20 } },
		colors: {},
		folders: { skin: "", icon: "" },
		sources,
		components: { ShopCom: async () => ({ ShopCom }), HangingCom: () => new Promise(() => {}) },
	});
});
afterEach(() => Stage.scene.destroyAllChildren());

describe("layout in a box of 200 × 100", () => {
	// Four characters at font size 20 are 80 wide. With a gap of 5, a box of 10 and a pad of 2 on
	// both sides, the row below becomes 99 wide.
	const text = { _string: "四个汉字" };
	const ten = { width: 10, height: 10 };

	// Each case has a title, keys for the root, its children and their expected boxes. For the
	// growing children, 200 less the fixed 10 and two gaps of 10 leaves 170, shared 1 to 2. In the
	// grid, each column is (200 - 20) / 2 = 90 wide, so a box of 10 in the middle of the first
	// starts at 40.
	test.each([
		["a node without a size fills it", {}, [{}], [[0, 0, 200, 100]]],
		["edges", {}, [{ left: 10, right: 20, bottom: 5, height: 30 }], [[10, 65, 170, 30]]],
		["x and y count from the middle, y up", {}, [{ x: 20, y: 10, ...ten }], [[115, 35, 10, 10]]],
		[
			"one edge takes the content's size",
			{},
			[{ right: 0, top: 0, row: 5, pad: 2, nodes: [text, ten] }],
			[[101, 0, 99, 24]],
		],
		[
			"growing children share the rest of a row",
			{ row: 10 },
			[ten, { grow: 1 }, { grow: 2 }],
			[
				[0, 45, 10, 10],
				[20, 0, 170 / 3, 100],
				[30 + 170 / 3, 0, 340 / 3, 100],
			],
		],
		["a hidden child leaves no gap", { row: 10, align: "end" }, [ten, { ...ten, active: false }], [[190, 45, 10, 10]]],
		[
			"a text shrinks in a full row",
			{ row: 0 },
			[{ width: 160 }, text],
			[
				[0, 0, 160, 100],
				[160, 40, 40, 20],
			],
		],
		[
			"a text wraps in a column",
			{ column: 0, pad: [70, 0] },
			[{ ...text, wrap: true }, ten],
			[
				[70, 0, 60, 40],
				[95, 40, 10, 10],
			],
		],
		[
			"a grid",
			{ grid: 2, gap: 20 },
			[ten, ten, ten],
			[
				[40, 0, 10, 10],
				[150, 0, 10, 10],
				[40, 30, 10, 10],
			],
		],
	])("%s", async (_, keys, nodes, boxes) => {
		const root = await show({ width: 200, height: 100, ...keys, nodes });
		// Some of the widths are thirds, which floating-point numbers can't hold exactly.
		const close = boxes.map((box) => box.map((value) => expect.closeTo(value)));
		expect(root.children.filter((child) => child.active).map(boxOf)).toEqual(close);
	});

	test("a new text is measured at once; its neighbours move by the difference and keep what code has added", async () => {
		const root = await show({
			width: 200,
			height: 100,
			row: 0,
			nodes: [
				{ ...text, name: "text" },
				{ ...ten, name: "next" },
			],
		});
		// The text shrinks from 80 to 40, so "next" moves from 80 + 7 to 40 + 7 = 47.
		root.get("next").x += 7;
		root.get("text", Label).string = "两字";
		// Read before the next frame, to show that measuring doesn't wait for the layout.
		expect(root.get("text").width).toBe(40);
		headless.frame();
		expect(boxOf(root.get("next"))[0]).toBe(47);
	});

	test("nodes added by code join a line, and edges follow the stage's width", async () => {
		const root = await show({ nodes: [{ name: "line", right: 0, top: 0, row: 0 }] });
		// The row replaces the x of 99. It is 50 wide and ends at 1577, so it starts at 1527, and
		// the middles of its children are at 1542 and 1567.
		for (const width of [30, 20]) assign(root.get("line").addChild(new Node()), { x: 99, width, height: 10 });
		Stage.width = 1577;
		headless.frame();
		expect(root.get("line").children.map((child) => child.toWorld().x)).toEqual([1542, 1567]);
		// The stage is shared with the tests that follow.
		Stage.width = 1280;
	});
});

test("parts, other prefabs, ranges, declared nodes and clicks work together, and each copy is independent", async () => {
	// `tabs` names "body", the node that receives the children, so all three become tabs. The
	// width from `each` replaces the 10 that "Row" sets itself, and the list in `click` gives each
	// tab its own goods.
	const root = await show({
		_string: "Shop",
		use: "Titled",
		com: { ShopCom: { row: "Row", tabs: "body" } },
		row: 0,
		each: { width: 50 },
		nodes: [
			{ name: "tab<1..2>", click: ["buy sword", "buy shield"] },
			{ use: "Row", set: { label: { _string: "changed" } } },
		],
	});
	const shop = root.getComponent(ShopCom);
	headless.touch(root.get("tab2"));
	expect(shop).toMatchObject({ title: { string: "Shop" }, bought: ["shield"] });
	expect(shop?.tabs.map((tab) => [tab.name, tab.width])).toEqual([
		["tab1", 50],
		["tab2", 50],
		["Row", 50],
	]);
	// `set` changed only the copy inside this prefab; a new instance of "Row" still has the
	// original text.
	expect([root, shop?.row.instantiate()].map((node) => node?.get("label", Label).string)).toEqual(["changed", "row"]);
});

// Each text is put alone on the second line of the file, inside the list `nodes`, which is why a
// case may hold two objects.
test.each([
	['{ "widht": 1 }', 'unknown key "widht"'],
	['{ "width": "1" }', '"width" must be a number'],
	['{ "x": 1, "x": 2 }', '"x" stands twice'],
	['{ "x": 1 }{', "CommaExpected"],
	['{ "name": "a" }, { "name": "a" }', 'two siblings are named "a"'],
	['{ "use": "Nothing" }', 'no part or prefab "Nothing"'],
	['{ "use": "Titled", "size": "huge" }', '"size" must be one of small, big'],
	['{ "use": "Row", "set": { "a": {} } }', 'no node "a" to set'],
	['{ "show": "a" }', 'no child "a" to show'],
	['{ "_string": "a", "style": "loud" }', 'no style "loud"'],
	['{ "com": "NoCom" }', 'no component "NoCom"'],
	['{ "com": "ShopCom" }', 'ShopCom needs "title"'],
])("the error of a broken prefab names its file and line: %s", async (line, problem) => {
	await expect(show(`{ "nodes": [\n${line}\n] }`)).rejects.toThrow(`Test.prefab:2: ${problem}`);
});

test("a skeleton repeats its animation unless the prefab sets `loop` to false", async () => {
	// The first child has no `loop` key, so the component's own default applies.
	const root = await show({ active: false, each: { spine: "toy", animation: "wave" }, nodes: [{}, { loop: false }] });
	expect(root.getComponentsInChildren(Skeleton).map(({ loop }) => loop)).toEqual([true, false]);
});

test("a prefab fails instead of loading forever if the code of a component never arrives", async () => {
	const { timeout } = Assets;
	// Keeps the wait short; the old value is put back below.
	Assets.timeout = 20;
	await expect(show({ com: "HangingCom" })).rejects.toThrow('"HangingCom" took too long');
	Assets.timeout = timeout;
});
