/*
 * Tests how nodes, components, drawing and touch input work together, with `headless` advancing
 * frames and time on demand. The tests hang their nodes under the one shared `Stage.scene`, and
 * many of them let hooks, listeners and timers push short words to `log`, whose order is then
 * compared. After each test the scene is emptied and the log replaced, so that the next one starts
 * without leftovers. Some values are compared before a frame has run and others after one, and
 * that difference is part of what is checked.
 */
import { afterEach, beforeAll, describe, expect, test } from "vitest";
import { assign } from "../assign";
import { headless } from "../headless";
import {
	Button,
	Camera,
	Component,
	clone,
	DrawLayer,
	Ellipse,
	Input,
	Label,
	Mask,
	Node,
	NodeEvent,
	RichText,
	Stage,
	TextReveal,
	Tween,
	timer,
} from "../index";

let log: string[] = [];

/**
 * The hooks are fields that hold functions, so `clone` finds them among the settings but skips
 * them, and a copy keeps the hooks it was constructed with.
 */
class Spy extends Component {
	partner?: Node;
	override onLoad = () => log.push("load");
	override onEnable = () => log.push("enable");
	override start = () => log.push("start");
	override update = () => log.push("update");
	override onDisable = () => log.push("disable");
	override onDestroy = () => log.push("destroy");
}

function square(name: string, parent = Stage.scene, size = 100) {
	const node = parent.addChild(new Node(name));
	node.setContentSize(size, size);
	return node;
}

/**
 * Touch events bubble, so a touch on a nested node is also logged by its listening ancestors, the
 * innermost first. `slice(5)` cuts off "touch": "touchstart" becomes "start".
 */
function listening(name: string, parent?: Node) {
	const node = square(name, parent);
	for (const type of ["touchstart", "touchend", "touchcancel"])
		node.on(type, () => log.push(`${name} ${type.slice(5)}`));
	return node;
}

/**
 * The scene's origin in stage coordinates. `square` doesn't move its nodes from there, so a touch
 * here meets them.
 */
const middle = { x: 640, y: 360 };
const names = (node: Node) => node.children.map((child) => child.name).join("");
/**
 * Finds the node of each drawn container by identity, so the result is the order of drawing,
 * independent of the order in `children`.
 */
const drawnOrder = (node: Node) =>
	node.container.children.map((drawn) => node.children.find((c) => c.container === drawn)?.name).join("");

beforeAll(() => headless.start());
// The scene itself stays, so its own listeners must be removed besides its children. The log is
// replaced last, because destroying a node with a `Spy` still writes to it.
afterEach(() => {
	Stage.scene.destroyAllChildren();
	Stage.scene.offAll();
	log = [];
});

describe("nodes", () => {
	test("components follow their node through attach, move, hide and destroy", () => {
		const node = new Node();
		node
			.addChild(new Node())
			.addComponent(Spy)
			.every(1, () => log.push("beat"));
		node.parent = square("a");
		// `splice(0)` also empties the log, so the list at the end doesn't repeat these two.
		// "start" is missing here because it waits for the next frame.
		expect(log.splice(0)).toEqual(["load", "enable"]);
		node.parent = square("b");
		headless.frame();
		node.active = false;
		headless.frame();
		node.active = true;
		headless.frame();
		node.destroy();
		// Neither the move to "b" nor the frame while the node is hidden adds an entry. In the
		// first frame the timer runs before "start" and "update", and "start" isn't repeated when
		// the node is shown again.
		expect(log).toEqual(["beat", "start", "update", "disable", "enable", "update", "disable", "destroy"]);
	});

	test("children are ordered by zIndex, ties by the order of adding, also when drawn", () => {
		const parent = square("parent");
		const [a, b, c] = [..."abc"].map((name) => square(name, parent));
		a.zIndex = 1;
		// Setting the same parent again must not count as adding. Otherwise b would go behind c,
		// and the order would be "cba".
		b.parent = parent;
		expect(names(parent)).toBe("bca");
		// With equal zIndex, a comes first again, because it was added first.
		a.zIndex = 0;
		expect(names(parent)).toBe("abc");
		c.placeBelow(b);
		headless.frame();
		expect([names(parent), drawnOrder(parent)]).toEqual(["acb", "acb"]);
	});

	test("points are converted by position, angle and mirroring, just as the node is drawn", () => {
		// The point is scaled first, then turned, then moved: (5, 1) becomes (-10, 1), a quarter
		// turn counterclockwise makes it (-1, -10), and x = 10 plus the scene's origin at (640,
		// 360) gives (649, 350).
		const node = assign(square("a"), { x: 10, angle: 90, scaleX: -2 });
		const world = node.toWorld({ x: 5, y: 1 });
		expect(world).toEqual({ x: 649, y: 350 });
		for (const { x, y } of [node.toLocal(world), node.fromStage(world)])
			expect([x, y]).toEqual([expect.closeTo(5), expect.closeTo(1)]);
	});

	test("destroying a node ends the timers and tweens below it", () => {
		const before = headless.liveObjects();
		const child = square("child", square("parent"));
		timer.timerLoop(1, child, () => {});
		Tween.to(child, { x: 1 }, 1000);
		// The timer and the tween belong to the child, but its parent is destroyed, so the cleanup
		// has to reach down the tree.
		child.parent?.destroy();
		expect(headless.liveObjects()).toEqual(before);
	});

	test("a clone has its own components, which refer to the cloned nodes", () => {
		const original = square("root");
		original.addComponent(Spy, { partner: square("child", original) });
		original.get("child").addComponent(Label, { string: "text", fontSize: 30 });
		const copy = clone(original);
		// `clone` creates all copies before it transfers any fields, so `partner` can be exchanged
		// for the new child wherever that is in the tree.
		expect(copy.getComponent(Spy)?.partner).toBe(copy.get("child"));
		// The label gives its node the width of the text, 60 for four letters at size 30, in place
		// of the 100 from `square`.
		expect(copy.get("child", Label)).toMatchObject({ string: "text", fontSize: 30, node: { width: 60 } });
	});

	test("a node turns grey when it is added to a grey parent, and is no longer grey when it leaves", () => {
		const parent = assign(square("parent"), { grey: true });
		const child = square("child", parent);
		expect(child.look).not.toBe(0);
		child.parent = Stage.scene;
		expect(child.look).toBe(0);
	});

	test("a custom event is captured, bubbles and can be stopped; a listener that is added twice runs once", () => {
		const child = square("child", square("parent"));
		// `push` returns the new length, which is at least 1, so the part after `&&` runs too.
		const stop = (event: NodeEvent) => log.push(`parent ${event.getUserData()}`) && event.stopPropagation();
		Stage.scene.on("own", () => log.push("capture"), null, true);
		Stage.scene.on("own", () => log.push("too far"));
		child.parent?.on("own", stop);
		child.parent?.on("own", stop);
		const event = new NodeEvent("own", true, 7);
		// The first round sets `stopped` on the event. That must not carry over, or the second
		// round would end early.
		for (const _ of ["once", "and again"]) {
			child.dispatchEvent(event);
			expect(log.splice(0)).toEqual(["capture", "parent 7"]);
		}
	});

	// The scale is the smaller of width / 1280 and height / 720, and spare width widens the stage:
	// an upright 360 × 720 window counts as 720 × 360, which gives the scale 0.5 and the width 720
	// / 0.5 = 1440. The third row shows that this has a limit, as the width stays at 1577 instead
	// of 3000.
	test.each([
		[1920, 1080, { width: 1280, scale: 1.5, turned: false }],
		[1024, 768, { width: 1280, scale: 0.8, turned: false }],
		[3000, 720, { width: 1577, scale: 1, turned: false }],
		[360, 720, { width: 1440, scale: 0.5, turned: true }],
	])("the stage fits into a window of %i × %i", (width, height, fit) =>
		expect(Stage.fit(width, height)).toMatchObject(fit),
	);

	// Insets are in window pixels, the bleed in design pixels. Sideways, the scale is (390 - 21) /
	// 720 = 0.5125, so the width is (844 - 94) / 0.5125 = 1463 and the bleed on the left 47 /
	// 0.5125 = 92. Upright, the stage is turned and its left side lies at the window's top, so the
	// top inset of 47 becomes the left bleed of 87.
	test.each([
		["sideways", 844, 390, [0, 47, 21, 47], { x: 47, y: 0, width: 1463 }, [0, 92, 41, 92]],
		["upright", 390, 844, [47, 0, 21, 0], { x: 390, y: 47, width: 1433 }, [0, 39, 0, 87]],
	])(
		"on a phone held %s, the notch may cover the background but not the stage",
		(_, width, height, unsafe, fit, runsOn) => {
			const sides = ([top, right, bottom, left]: number[]) => ({ top, right, bottom, left });
			const { x, y, ...others } = Stage.fit(width, height, sides(unsafe));
			// Only the position is rounded here, so `fit` itself must return whole numbers for the
			// width and the bleed.
			expect({ x: Math.round(x), y: Math.round(y), ...others }).toMatchObject({ ...fit, bleed: sides(runsOn) });
		},
	);
});

describe("what is drawn", () => {
	const viewOf = (node: Node) => node.container.children[0];

	test("a text fades in completely even if all tweens are stopped meanwhile", () => {
		TextReveal.enabled = true;
		const { node } = square("text").addComponent(Label, { string: "text" });
		TextReveal.enabled = false;
		headless.step(80);
		expect(viewOf(node).alpha).toBeLessThan(0.6);
		// The fade must not depend on the tweens that this ends: 80 + 120 = 200 ms after the
		// start, alpha has to be exactly 1.
		Tween.clearAll();
		headless.step(120);
		expect(viewOf(node).alpha).toBe(1);
	});

	test.each([Label, RichText])("a laid-out text is measured in the call that sets it", (type) => {
		const node = assign(Stage.scene.addChild(new Node()), { box: { x: 0, y: 0 } });
		const text = node.addComponent<Label | RichText>(type, { string: "两字" });
		headless.frame();
		// No frame follows, so the size must be right as soon as the setter returns: 80 for four
		// characters, 20 each.
		text.string = "四个汉字";
		expect([node.width, node.height]).toEqual([80, 26]);
	});

	test("a row of a frozen list grows with a text deep inside it", () => {
		const list = assign(Stage.scene.addChild(new Node()), { box: { frozen: true } });
		const row = assign(list.addChild(new Node()), { box: { hug: true } });
		const cell = assign(row.addChild(new Node()), { box: { row: 0 } });
		const text = assign(cell.addChild(new Node()), { box: {} }).addComponent(Label, { string: "两字" });
		// Called just once, before the text changes. The later growth to 80 must come without
		// another such call, passed up from the text through the cell to the row.
		row.updateLayout();
		headless.frame();
		text.string = "四个汉字";
		headless.frame();
		expect(row.width).toBe(80);
	});

	test("a raised node stays raised when its siblings are sorted, and is lowered when it leaves its parent", () => {
		const [unit, other] = ["unit", "other"].map((name) => square(name));
		const layer = square("top").addComponent(DrawLayer);
		// Pixi sets `parentRenderLayer` while a container is attached to a render layer.
		const raised = () => [unit, other].map(({ container }) => !!container.parentRenderLayer);
		for (const node of [unit, other]) layer.raise(node);
		unit.zIndex = 5;
		headless.frame();
		other.removeFromParent();
		expect(raised()).toEqual([true, false]);
		layer.node.active = false;
		expect(raised()).toEqual([false, false]);
	});

	test("a colour's alpha is drawn", () => {
		const { node } = square("shadow").addComponent(Ellipse, { color: "#33333399" });
		// The last two hex digits are the alpha: 0x99 is 153, and 153 / 255 = 0.6.
		expect(viewOf(node).alpha).toBeCloseTo(0.6);
	});
});

describe("touches", () => {
	test.each<[string, (top: Node) => unknown, string]>([
		["goes to the topmost listener", () => {}, "top"],
		["goes there even if it is transparent", (top) => (top.opacity = 0), "top"],
		["doesn't go there if it is inactive", (top) => (top.active = false), "low"],
		["doesn't go there if its scale is 0", (top) => (top.scale = 0), "low"],
		["doesn't go there if it lets touches through", (top) => (top.passesTouches = true), "low"],
		[
			"doesn't go there if a mask hides that part",
			(top) => assign(top.parent ?? top, { x: 30 }).addComponent(Mask),
			"low",
		],
	])("a touch %s", (_, change, taker) => {
		// "low" and the holder of "top" are siblings, so bubbling can't log both, and the log
		// names a single taker. In the mask case the holder, 20 wide, moves by 30, which takes its
		// visible part away from the touched point.
		listening("low");
		change(listening("top", square("holder", Stage.scene, 20)));
		Input.down(middle);
		Input.up(middle);
		expect(log).toEqual([`${taker} start`, `${taker} end`]);
	});

	test("a node that blocks input keeps touches from its ancestors, but not from the root's capture listeners", () => {
		square("wall", listening("behind")).isBlockInputEvents = true;
		Stage.scene.on("touchstart", (event) => log.push(`saw ${event.touched?.name}`), null, true);
		// Capture starts at the root, so the scene hears the touch although "behind" doesn't. The
		// wall has no listener; blocking is enough to make it `touched`.
		headless.touch(Stage.scene);
		expect(log).toEqual(["saw wall"]);
	});

	test.each<[string, (node: Node) => void]>([
		["the finger lifts outside", () => Input.up({ x: 0, y: 0 })],
		["it is hidden under the finger", (node) => (node.active = false)],
		["its list takes over the touch", (node) => Input.takeOver(node.parent ?? node)],
	])("a button is released without a click when %s", (_, interrupt) => {
		const node = square("button", square("list"));
		const button = node.addComponent(Button);
		node.on("click", () => log.push("click"));
		Input.down(middle);
		// Makes sure that the press arrived, since otherwise the final `false` would prove
		// nothing.
		expect(button.pressed).toBe(true);
		interrupt(node);
		headless.frame();
		Input.up(middle);
		expect([button.pressed, log]).toEqual([false, []]);
	});

	test("when a touched node is destroyed, it and its ancestors get a cancel", () => {
		const held = listening("held", square("row", listening("list")));
		Input.down(middle);
		held.parent?.destroy();
		// Leaves out "held start" and "list start". The destroyed row lies between the two
		// listeners, yet the cancel still reaches the list.
		expect(log.slice(2)).toEqual(["held cancel", "list cancel"]);
	});

	test("a camera stops moving a map that leaves the scene, and moves it again when it is back", () => {
		const map = assign(square("map"), { group: "map" });
		assign(square("eye"), { x: 1000 }).addComponent(Camera);
		// Takes the map out and back in, with a frame after each step for the camera to act. The
		// eye at x = 1000 shifts the map's container to -1000.
		const drawnAt = [Stage.scene, null, Stage.scene].map((parent) => {
			map.parent = parent;
			headless.frame();
			return [map.container.x, Node.grouped.has(map)];
		});
		expect(drawnAt).toEqual([
			[-1000, true],
			[0, false],
			[-1000, true],
		]);
	});

	test("touches go through the camera of a node's group, while world coordinates don't", () => {
		const map = assign(square("map"), { group: "map" });
		const unit = assign(listening("unit", map), { x: 1100 });
		assign(square("eye", map), { x: 1000 }).addComponent(Camera, { zoomRatio: 2 });
		headless.frame();
		// The unit is 100 to the right of the camera, which the zoom doubles to 200. The further
		// 90 still hit it because its size is doubled as well. Its world x ignores the camera: 640
		// + 1100 = 1740.
		Input.down({ x: 640 + 200 + 90, y: 360 });
		// Ends the touch before the next test. This may log as well, so just the first entry is
		// compared.
		Input.cancel();
		expect([log[0], unit.toWorld().x]).toEqual(["unit start", 1740]);
	});
});
