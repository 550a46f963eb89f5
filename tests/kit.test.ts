// Tests the parts of which prefabs are made, such as buttons, tabs and lists.
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import {
	Assets,
	assign,
	Button,
	clone,
	EditBox,
	GhostTrail,
	Input,
	Label,
	Node,
	type NodeSpec,
	PageView,
	Particles,
	RichText,
	ScrollView,
	Sprite,
	Stage,
	Timer,
	Toggle,
	ToggleGroup,
	Tween,
} from "#engine";
import { headless } from "#engine/headless";
import { List, type ListRow } from "../assets/Script/comCom/List";
import { SortZindexCom } from "../assets/Script/comCom/SortZindexCom";
import { Panel } from "../assets/Script/ui/component/Panel";
import { ButtonFace } from "../assets/Script/ui/kit/ButtonFace";
import { kit } from "../assets/Script/ui/kit/kit";
import { Stepper } from "../assets/Script/ui/kit/Stepper";
import { colors } from "../assets/Script/ui/kit/styles";
import { openStage, showPrefab } from "./stage";

const PATH = "Prefab/Trial";

beforeAll(openStage);
afterEach(() => Stage.scene.destroyAllChildren());

function show(spec: NodeSpec) {
	Assets.release(PATH);
	kit.sources[PATH] = JSON.stringify(spec);
	return showPrefab(PATH);
}

function record(node: Node, ...events: string[]) {
	const log: string[] = [];
	for (const event of events) node.on(event, () => log.push(event));
	return log;
}

/**
 * Drags from the node's position by `x` and `y` pixels in ten frames. Waits for `rest` milliseconds before it releases
 * the touch.
 */
function drag(node: Node, x: number, y: number, rest = 0) {
	const from = node.toWorld();
	const at = (share: number) => ({ x: from.x + x * share, y: from.y + y * share });
	Input.down(from);
	for (let i = 1; i <= 10; i++) {
		headless.step();
		Input.move(at(i / 10));
	}
	headless.step(rest);
	Input.up(at(1));
}

test("a pressed button sinks at once, and of nested buttons only the inner one reacts", async () => {
	const row = await show({ use: "Row", width: 400, nodes: [{ _string: "a", name: "ok", use: "Button" }] });
	row.addComponent(Button);
	const ok = row.get("ok");
	const outer = record(row, "click");
	const inner = record(ok, "click");
	const { y } = ok;
	const upperEdge = ok.toWorld({ x: 0, y: ok.height / 2 - 1 });
	Input.down(upperEdge);
	expect([ok.sunk, row.sunk, ok.y, ok.get("Background", Sprite).path]).toEqual([4, 0, y, "image/kit/btn_blue_down"]);
	Input.up(upperEdge);
	expect(ok.sunk).toBe(0);

	row.get("ok", Button).enabled = false;
	headless.touch(ok);
	expect([outer, inner, ok.get("Background", Sprite).path]).toEqual([[], ["click"], "image/kit/btn_off"]);
});

test("the copy of a shut button gets its prefab's colour when it opens", async () => {
	const row = await show({ use: "Row", nodes: [{ _string: "a", name: "ok", use: "Button", color: "gold" }] });
	const picture = (button: Node) => button.get("Background", Sprite).path;
	row.get("ok", ButtonFace).isShut = true;
	const copy = row.addChild(clone(row.get("ok")));
	expect([row.get("ok"), copy].map(picture)).toEqual(["image/kit/btn_grey", "image/kit/btn_grey"]);
	copy.getOrAddComponent(ButtonFace).isShut = false;
	expect(picture(copy)).toBe("image/kit/btn_gold");
});

test("a button that is both shut and dimmed stays grey until both have ended", async () => {
	const row = await show({ use: "Row", nodes: [{ _string: "a", name: "ok", use: "Button", color: "gold" }] });
	const face = row.get("ok", ButtonFace);
	const seen: string[] = [];
	for (const staysShut of [true, false]) {
		face.isShut = true;
		face.dimUntil(Timer.now() + 900);
		face.isShut = staysShut;
		for (const time of [0, 1000]) {
			headless.step(time);
			seen.push(face.Background.path.replace("image/kit/btn_", ""));
		}
	}
	expect(seen).toEqual(["grey", "grey", "grey", "gold"]);
});

test("a window's own close button closes its panel", async () => {
	const window = await show({ use: "Window", height: 300 });
	const panel = Stage.scene.addChild(new Panel());
	const close = vi.spyOn(panel, "close");
	window.parent = panel;
	headless.step();
	headless.touch(window.get("closeBtn"));
	expect(close).toHaveBeenCalledOnce();
});

test("one tab is always selected, and only changes by the player are reported", async () => {
	const tabs = await show({ use: "Tabs", nodes: [{ _string: "a", name: "tab<0..2>", on: [true, false, false] }] });
	const group = tabs.getOrAddComponent(ToggleGroup);
	const log = record(tabs, "toggle");
	tabs.get("tab1", Toggle).isChecked = true;
	headless.touch(tabs.get("tab1"));
	expect([group.index, log]).toEqual([1, []]);
	headless.touch(tabs.get("tab2"));
	expect([group.index, log]).toEqual([2, ["toggle"]]);
	expect(tabs.getComponentsInChildren(Label).map(({ color }) => color)).toEqual([
		colors.pale,
		colors.pale,
		colors.white,
	]);
});

test("an edit box limits and hides the typed text, and a touch outside ends the input", async () => {
	const node = await show({ _string: "hint", use: "Input", kind: "password", maxLength: 3, width: 300 });
	const box = node.getOrAddComponent(EditBox);
	const log = record(node, "editing-did-began", "text-changed", "editing-did-ended");
	box.string = "x";
	headless.touch(node);
	box.type("abcde");
	Input.down({ x: 1, y: 1 });
	expect(log).toEqual(["editing-did-began", "text-changed", "editing-did-ended"]);
	expect([box.string, box.textLabel.string, box.placeholderLabel.node.active]).toEqual(["abc", "•••", false]);
});

test("a stepper counts taps, runs while it is held, and stays within its limits", async () => {
	const node = await show({ use: "Stepper", max: 9 });
	const stepper = node.getOrAddComponent(Stepper);
	headless.touch(node.get("more"));
	expect(stepper.value).toBe(2);
	Input.down(node.get("more").toWorld());
	headless.step(2000);
	Input.cancel();
	expect([stepper.value, stepper.more.enabled]).toEqual([9, false]);
	stepper.box.type("-0x");
	stepper.box.submit();
	expect([stepper.value, stepper.box.string]).toEqual([1, "1"]);
});

test("rich text wraps to its width, moves what follows, and only runs known links", async () => {
	const column = await show({ width: 100, y: 0, column: 0, nodes: [{ _string: "", name: "text", rich: true }] });
	const text = column.get("text", RichText);
	text.string = "一二三<u>四五</u>。<br/>六";
	column.updateLayout();
	expect(column.height).toBe(3 * 28);

	const go = vi.fn();
	text.onLink("go", go);
	for (const name of ["destroy", "go"]) {
		text.string = `<on click='${name}' param='7'>一</on>`;
		column.updateLayout();
		headless.touch(text.node);
	}
	expect(go.mock.calls.map(([param]) => param)).toEqual(["7"]);
});

test("a long text uses a second line if there is room for it, and otherwise shrinks", async () => {
	const text = { _string: "累计贡献 累计贡献", fontSize: 20 };
	const rows = { row: 0, width: 80 };
	const column = await show({
		column: 0,
		nodes: [
			{ ...rows, nodes: [text] },
			{ ...rows, height: 28, nodes: [text] },
		],
	});
	const shrinks = column.getComponentsInChildren(Label).map(({ shrink }) => shrink);
	expect(shrinks).toEqual([0.8, expect.closeTo(0.48, 1)]);
});

const rows = { name: "row<0..19>", use: "Button", height: 92 };

test("a swipe cancels the tap on a row, scrolls on, and stops at the end", async () => {
	const node = await show({ use: "Scroll", width: 300, height: 300, nodes: [rows] });
	const scroll = node.getOrAddComponent(ScrollView);
	const taps = record(node.get("row1"), "click");
	const log = record(node, "scroll-began", "scroll-to-bottom", "scroll-ended");
	headless.step(300);
	drag(node, 0, 4);
	expect([taps, scroll.offset]).toEqual([["click"], 0]);

	drag(node, 0, 120, 200);
	headless.step(500);
	expect([taps.length, Math.round(scroll.offset), log.splice(0)]).toEqual([1, 120, ["scroll-began", "scroll-ended"]]);

	drag(node, 0, 900);
	headless.step(4000);
	expect([scroll.offset, log.splice(0)]).toEqual([
		scroll.maxOffset,
		["scroll-began", "scroll-to-bottom", "scroll-ended"],
	]);

	for (const row of scroll.content.children.slice(4)) row.destroy();
	headless.step(50);
	expect([scroll.offset, log]).toEqual([108, []]);
});

test("a tap on a list that is still moving stops it and presses no row; the next tap does", async () => {
	const node = await show({ use: "Scroll", width: 300, height: 300, nodes: [rows] });
	const scroll = node.getOrAddComponent(ScrollView);
	const taps = scroll.content.children.map((row) => record(row, "click"));
	drag(node, 0, 120);
	headless.step(100);
	headless.touch(node);
	const { offset } = scroll;
	headless.step(500);
	expect([scroll.offset, offset > 120, taps.flat()]).toEqual([offset, true, []]);
	headless.touch(node);
	expect(taps.flat()).toEqual(["click"]);
});

test("of nested scroll views, the one in the direction of the drag moves", async () => {
	const inner = { name: "inner", use: "Scroll", horizontal: true, height: 284, nodes: [rows] };
	const node = await show({ use: "Scroll", width: 300, height: 300, nodes: [inner, { height: 900 }] });
	const offsets = () => node.getComponentsInChildren(ScrollView).map(({ offset }) => Math.round(offset));
	drag(node, -100, 40, 200);
	expect(offsets()).toEqual([0, 100]);
	drag(node, -40, 100, 200);
	expect(offsets()).toEqual([100, 100]);
});

test("pages report each completed turn once, by swipe or by code", async () => {
	const node = await show({ use: "Pages", width: 400, height: 200, nodes: [{ name: "page<0..2>" }] });
	const pages = node.getOrAddComponent(PageView);
	const turns: number[] = [];
	node.on("page-turning", (index: number) => turns.push(index));
	for (const act of [() => drag(node, -60, 0, 200), () => drag(node, -90, 0), () => pages.scrollToPage(9, 0)]) {
		act();
		headless.step(500);
	}
	expect([turns, pages.offset]).toEqual([[1, 2], 800]);
	pages.removePage(node.get("page2"));
	expect([pages.pageIndex, pages.offset]).toEqual([1, 400]);
});

async function showList(row: NodeSpec, keys: NodeSpec = {}) {
	const list = (await show({ use: "List", width: 400, height: 300, ...keys, nodes: [row] })).getOrAddComponent(List);
	const drawn: number[] = [];
	list.render = (_, index) => drawn.push(index);
	return { list, drawn };
}

test("a list draws the visible rows at once, and recycles them without enabling them again", async () => {
	const { list, drawn } = await showList({ height: 92, nodes: [{ _string: "a" }] });
	expect(list.numItems).toBeUndefined();
	list.numItems = 1000;
	list.content.removeAllChildren();
	list.numItems = 1000;
	expect([drawn.splice(0), list.content.children.map(({ width }) => width)]).toEqual([
		[0, 1, 2, 3, 0, 1, 2, 3],
		Array(4).fill(384),
	]);

	const enabled = vi.spyOn(Label.prototype, "onEnable");
	list.scrollTo(50, 2);
	headless.step(2100);
	expect(enabled.mock.calls.length).toBeLessThanOrEqual(1);
	expect(new Set(drawn).size).toBe(drawn.length);
	expect((list.rowAt(50) as ListRow)._listId).toBe(50);
	expect(list.rowAt(50)?.toWorld().y).toBe(360 + 150 - 8 - 46);
	enabled.mockRestore();

	list.numItems = 2;
	expect([list.scrollView.offset, list.content.children.length]).toEqual([0, 2]);
});

test("cells of a class fill as many columns as fit, starting at the first position", async () => {
	class Cell extends Node {
		constructor() {
			super();
			this.setContentSize(92, 92);
		}
	}
	const { list, drawn } = await showList({ height: 20 });
	assign(list, { tmpClass: Cell, first_pos_flag: true, firstpos: 550, numItems: 100 });
	expect([drawn[0], list.rowAt(15) instanceof Cell]).toEqual([15, true]);
	expect(list.rowAt(18)?.x).toBe(list.rowAt(15)?.x);
});

test("rows of different height follow one another, and the list can scroll to the last one", async () => {
	const { list } = await showList({ column: 0, nodes: [{ _string: "", name: "text", rich: true }] }, { varied: true });
	list.render = (row: Node, index) => (row.get("text", RichText).string = "a<br/>".repeat(index % 4));
	list.numItems = 60;
	for (const seconds of [0.2, 0]) {
		list.scrollTo(0);
		list.scrollTo(60, seconds);
		headless.step(300);
		expect([59, 58].map((index) => list.rowAt(index)?.toWorld().y)).toEqual([210 + 8 + 56, 210 + 8 + 112 + 8 + 42]);
	}
});

test("trails and particles end, and leave nothing behind", async () => {
	const layer = await show({});
	const node = layer.addChild(new Node());
	node.addComponent(GhostTrail);
	const particles = layer.addComponent(Particles, { path: "image/kit/glow", rate: 1000, most: 30 });
	Tween.to(node, { x: 500 }, 2000);
	await headless.run(2000);
	expect(layer.children.length).toBeGreaterThan(3);
	expect(layer.children.length).toBeLessThan(10);
	expect(particles.count).toBeGreaterThan(25);
	particles.stop();
	node.destroy();
	headless.step(2100);
	expect([layer.children.length, particles.count, Tween.count]).toEqual([0, 0, 0]);
});

test("children are drawn in the order of the named property", async () => {
	const layer = await show({});
	layer.addComponent(SortZindexCom);
	for (const order of [9999, 1, 300]) layer.addChild(Object.assign(new Node(String(order)), { layer: order }));
	headless.step();
	expect(layer.children.map(({ name }) => name)).toEqual(["1", "300", "9999"]);
});

test("in folders with their own colour, a prefab loads its surfaces in that colour", async () => {
	kit.sources["Prefab/Shop/Trial"] = '{ "skin": "card" }';
	await Assets.load("Prefab/Shop/Trial", "prefab");
	await headless.run();
	expect(Assets.picture("image/kit/card_brown").texture).toBeDefined();
});
