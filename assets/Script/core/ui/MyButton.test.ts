/*
 * Builds small prefabs from JSON, touches their buttons and checks which functions ran and which
 * nodes are visible. `show` writes the prefab "Test" into `sources`, from which the engine loads
 * it, and the functions of `Minified` record their arguments in `calls`. Both objects are shared
 * by the tests, so `calls` is emptied before each one.
 */
import { afterEach, beforeAll, beforeEach, expect, test } from "vitest";
import { Assets, Component, Input, Prefab, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openStage, showPrefab } from "../../../../tests/stage";
import { kit } from "../../ui/kit/kit";
import { MyButton } from "./MyButton";

const calls: unknown[][] = [];

// The class name differs from the one in the prefab, as it does in minified code.
class Minified extends Component {
	/**
	 * Returns undefined, which tells the button not to change its state. `buy` returns the new
	 * length of `calls`, which is truthy, so its button becomes selected.
	 */
	onClose = (...args: unknown[]) => void calls.push(args);
	buy = (...args: unknown[]) => calls.push(args);
}

const sources: Record<string, string> = {
	"test/Tip": JSON.stringify({ name: "tip", width: 200, height: 200, isBlockInputEvents: true, com: "MyPanelConfig" }),
};

/**
 * `selected` makes the "on" node active in the prefab, which a button takes in `start` as being
 * selected from the beginning.
 */
const button = (name: string, x: number, settings: object, selected = false) => ({
	name,
	x,
	y: 300,
	width: 80,
	height: 40,
	com: { MyButton: { btConfig: { stateDefault: "off", stateSelect: "on" }, ...settings } },
	nodes: [{ name: "off" }, { name: "on", active: selected }],
});

function show(...nodes: object[]) {
	sources.Test = JSON.stringify({ com: "ShopCom", isBlockInputEvents: true, nodes });
	// Without this, a "Test" that an earlier call loaded could be used again instead of the new
	// JSON.
	Assets.release("Test");
	return showPrefab("Test");
}

beforeAll(() => {
	openStage();
	Prefab.use({ ...kit, sources, components: { ...kit.components, ShopCom: async () => ({ ShopCom: Minified }) } });
});
// Empties the array in place, because the functions of `Minified` hold on to this very array.
beforeEach(() => void calls.splice(0));
afterEach(() => Stage.scene.destroyAllChildren());

test.each([
	["a function named after the node, which doesn't select the button", "close", {}, [["close"]], false],
	["no such function", "other", {}, [], true],
	["a function with arguments", "b", { funcType: 2, runFunction: "buy(3, gold)" }, [[3, "gold", "b"]], true],
	["a parenthesis left open", "b", { funcType: 2, runFunction: "buy(3" }, [], false],
	[
		"a named component's function",
		"b",
		{ funcType: 3, runHandler: { component: "ShopCom", handler: "buy", customEventData: "1,2" } },
		[[1, 2]],
		true,
	],
	["an event", "b", { funcType: 4, sendEvent: "bought" }, [["heard"]], true],
])("a click: %s", async (_, name, settings, expected, selected) => {
	const root = await show(button(name, 0, settings));
	root.on("bought", () => calls.push(["heard"]));
	headless.touch(root.get(name));
	expect([calls, root.get(name, MyButton).isSelect]).toEqual([expected, selected]);
});

// Both tabs start as selected, and the second gives way to the first. The group is found by its
// name, so the second run also shows that destroyed buttons leave no selection behind.
test.each([1, 2])("exactly one button of a group is selected, and only its page is visible (screen %i)", async () => {
	const tab = (name: string, x: number) => button(name, x, { groupName: "tabs", openUiByNode: `${name}Page` }, true);
	const page = (name: string) => ({ name: `${name}Page`, height: 200, com: { MyPanelConfig: { panelType: 4 } } });
	const root = await show(tab("a", -100), tab("b", 100), page("a"), page("b"));
	const shown = () => ["a/on", "a/off", "aPage", "b/on", "b/off", "bPage"].filter((path) => root.get(path).active);
	expect(shown()).toEqual(["a/on", "aPage", "b/off"]);
	// The last touch hits the selected button again, which must stay selected because it is in a
	// group.
	for (const name of ["b", "a", "b", "b"]) headless.touch(root.get(name));
	headless.step(400);
	expect(shown()).toEqual(["a/off", "b/on", "bPage"]);
});

test("a tip closes on a touch outside it, even in a screen that stops touches, and leaves nothing alive", async () => {
	const root = await show(button("help", 0, { openUiByPrefab: "Tip" }));
	const before = headless.liveObjects();
	const open = [];
	// The first touch opens the tip, the second lands inside it, and the third near the stage's
	// corner, outside it.
	for (const at of [root.get("help").toWorld(), root.toWorld(), { x: 5, y: 5 }]) {
		Input.down(at);
		Input.up(at);
		await headless.run(400);
		open.push(!!root.find("tip"));
	}
	expect(open).toEqual([true, true, false]);
	expect(headless.liveObjects()).toEqual(before);
});
