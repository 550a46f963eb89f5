/*
 * Checks that a node's effects start from the right offsets, run in the right order and give the
 * resting values back. `staged` puts a node with its effects on the stage, which starts entrance
 * effects by itself. The tests then step the headless clock and compare properties. An effect
 * lasts 500 ms by default, so a step of 600 ms outlasts it.
 */
import { afterEach, beforeAll, expect, test } from "vitest";
import { assign, Label, Node, Stage } from "#engine";
import { headless } from "#engine/headless";
import { WindowEffect } from "../../ui/component/WindowEffect";
import { NodeEffectComp } from "./NodeEffectComp";
import type { NodeEffectSettings } from "./NodeEffectConfig";

beforeAll(() => headless.start());
afterEach(() => Stage.scene.destroyAllChildren());

function staged(effects: Partial<NodeEffectSettings>[], setup: Partial<Node> = {}, children = 0) {
	const node = assign(new Node(), setup);
	for (let i = 0; i < children; i++) node.addChild(assign(new Node(`${i}`), { width: 10, height: 10 }));
	node.addComponent(NodeEffectComp, { effects });
	return Stage.scene.addChild(node);
}
/**
 * Returns one digit for each child, 1 if it is visible. The limit isn't 0, because a hidden node
 * keeps a tiny opacity above zero.
 */
const shown = (node: Node) => node.children.map((child) => Number(child.opacity > 1)).join("");

test.each([
	[{}, { opacity: 0 }, { opacity: 200 }],
	[{ xoff: -0.5 }, { x: 200 }, { x: 100 }],
	[
		{ xoff: 30, rotationOff: 90 },
		{ x: 70, angle: -90 },
		{ x: 100, angle: 0 },
	],
	[{ isOff: true }, { opacity: 200 }, { opacity: 400 }],
])("%o starts at %o and ends at %o, also when it is interrupted and played again", (effect, start, end) => {
	const node = staged([effect], { x: 100, width: 200, opacity: 200 });
	// The second `play` interrupts the first run after 100 ms. The start must still be derived
	// from the resting values, for example x = 100 + 0.5 * 200 = 200.
	for (const time of [100, 600]) {
		node.getComponent(NodeEffectComp)?.play(0);
		expect(node.opacity).toBeLessThan(1);
		headless.frame();
		expect(node).toMatchObject(start);
		headless.step(time);
	}
	expect(node).toMatchObject(end);
});

test("children appear one after another, row by row; excluded and surplus children aren't animated", () => {
	// These children start at 0, 80, 160, 200 and 280 ms, because the second row counts from the
	// start of the first.
	const rows = staged([{ activeChiren: true, chirenRowNum: 3, duration: 10 }], {}, 5);
	// Exclusion comes before the limit of two, so children 1 and 2 are hidden.
	const some = staged([{ activeChiren: true, activeChirenNum: 2, exclude: ["0"] }], {}, 5);
	expect(shown(some)).toBe("10011");
	const seen = new Set<string>();
	for (let time = 0; time < 300; time += 10) {
		headless.frame(10);
		seen.add(shown(rows));
		if (time === 210) expect(shown(rows)).toBe("11110");
	}
	expect([...seen]).toEqual(["00000", "10000", "11000", "11100", "11110", "11111"]);
});

test("a row that gets another child during its entrance ends with the right layout", () => {
	const row = staged([{ activeChiren: true, xoff: 50, scaleYOff: 1 }], { box: { row: 0, x: 0, y: 0 } }, 2);
	headless.step(150);
	row.addChild(assign(new Node(), { width: 10 }));
	headless.step(700);
	expect(row.children.map((child) => child.x)).toEqual([-10, 0, 10]);
});

test("a child that code moves during its entrance ends at its new place", () => {
	const list = staged([{ activeChiren: true, yoff: 40 }], {}, 1);
	headless.step(100);
	list.children[0].y = 300;
	headless.step(600);
	expect(list.children[0].y).toBe(300);
});

test("an effect waits for the node that it follows, but not for ever", () => {
	// The followed effects start after 300 ms and 60 s. The second follower gives up waiting after
	// `MAX_WAIT` (5000 ms).
	const [late, never] = [300, 60_000].map((delay) => staged([{ floow: staged([{ delay }]) }]));
	headless.step(250);
	expect(late.opacity).toBeLessThan(1);
	headless.step(700);
	expect([late.opacity, never.opacity < 1]).toEqual([255, true]);
	headless.step(5000);
	expect(never.opacity).toBe(255);
});

test("removing a node after its window's exit effect restores its values", () => {
	// With `isOff`, the node stays at the offsets, here opacity 255 - 255 = 0 and text 10 + 5 =
	// 15, until its removal disables the component.
	const node = staged([{ when: 1, isOff: true, alphaOff: -1, yoff: 60, textOff: 5 }]);
	const label = node.addComponent(Label, { string: "10" });
	WindowEffect.notify(node, WindowEffect.Event_CloseWindow);
	headless.step(600);
	expect([node.opacity, node.y, label.string]).toEqual([0, 60, "15"]);
	node.removeFromParent();
	expect([node.opacity, node.y, label.string]).toEqual([255, 0, "10"]);
	expect(headless.liveObjects()).toMatchObject({ tweens: 0, timers: 0 });
});
