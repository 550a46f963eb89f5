/*
 * Drives node components through simulated frames in the headless engine and checks where their
 * nodes end up. The tests put fresh nodes on the shared `Stage.scene` with `staged`, advance the
 * clock with `headless.step` or `headless.frame`, and then read the result. The engine starts once
 * for all of them, so the scene is emptied and the stage's width reset after each test.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { assign, Handler, Mask, Node, Stage } from "#engine";
import { headless } from "#engine/headless";
import { ButtonClickLimit } from "./ButtonClickLimit";
import { CDMaskComp } from "./CDMaskComp";
import { FloowMoveComp } from "./FloowMoveComp";
import { MoveAbleComp } from "./MoveAbleComp";
import { MoveBlurComp } from "./MoveBlurComp";
import { NodeEventHanderCom } from "./NodeEventHanderCom";
import { RoundMoveComp } from "./RoundMoveComp";
import { UILayoutComp } from "./UILayoutComp";

beforeAll(() => headless.start());
afterEach(() => {
	Stage.scene.destroyAllChildren();
	Stage.width = 1280;
});

const staged = (settings: Partial<Node> = {}) => Stage.scene.addChild(assign(new Node(), settings));

test("a moving node arrives exactly and calls `onMoveOver` once, and a follower with `lerp` 1 never lags behind", () => {
	const [box, cat] = [staged(), staged()];
	box.addComponent(FloowMoveComp, { target: cat });
	const arrived = vi.fn();
	const walk = cat.addComponent(MoveAbleComp, { speed: 500, onMoveOver: Handler.create(null, arrived) });
	walk.moveTo(300, 400);
	// The way from (0, 0) to (300, 400) is 500 long, so half a second at speed 500 covers half of
	// it. The 1000 ms that follow are more than the rest needs, to show that the node doesn't
	// overshoot.
	headless.step(500);
	expect(cat.x).toBeCloseTo(150);
	expect(box.position).toEqual(cat.position);
	headless.step(1000);
	expect([cat.position, walk.enabled, arrived.mock.calls.length]).toEqual([{ x: 300, y: 400 }, false, 1]);
});

test.each([30, 60, 120])("a camera follows its target at the same speed at %i frames a second", (rate) => {
	const camera = Object.assign(staged({ y: 360 }), { xx: 0 });
	const target = staged({ x: 950 });
	camera.addComponent(FloowMoveComp, {
		target,
		lerp: 0.05,
		attrName: "xx",
		lockY: true,
		valueProvder: (at) => at.x + 50,
	});
	for (let i = 0; i < rate / 2; i++) headless.frame(1000 / rate);
	// The goal is 950 + 50 = 1000. A `lerp` of 0.05 closes 5% of the gap per sixtieth of a second,
	// so 30 times in this half second, at any frame rate: about 785.
	expect(camera.xx).toBeCloseTo(1000 * (1 - 0.95 ** 30), 1);
	expect(camera.position).toEqual({ x: 0, y: 360 });
});

test("a node keeps the angle that was set before its first frame, and circles only while `isMove` is true", () => {
	const round = staged().addComponent(RoundMoveComp, { centerX: 10, radius: 400, startAngle: 135, speed: 90 });
	round.start();
	round.currentAngle = 90;
	headless.step(100);
	expect(round.node.position).toEqual({ x: expect.closeTo(10), y: 400 });
	round.isMove = true;
	// One second at speed 90 turns the node from 90 to 180 degrees, so x becomes 10 - 400 = -390.
	headless.step(1000);
	expect(round.node.position).toEqual({ x: expect.closeTo(-390), y: expect.closeTo(0) });
});

test("a rotating node leaves a trail during the move, and none afterwards", () => {
	const blur = staged().addComponent(MoveBlurComp);
	const turn = () => {
		for (let i = 0; i < 30; i++, headless.frame()) blur.node.angle += 20;
		return Stage.scene.children.length - 1;
	};
	expect(turn()).toBe(0);
	blur.startToMove();
	expect(turn()).toBeGreaterThan(2);
	// Old parts of the trail have to vanish during the move, or 30 more frames would pile them up.
	expect(turn()).toBeLessThan(9);
	blur.endMove();
	expect(turn()).toBe(0);
});

test("a cooldown that is restarted takes its whole time and then disables its mask", () => {
	const cooling = staged().addComponent(CDMaskComp);
	// The second round restarts the cooldown after 1500 of its 2000 ms. The sweep is then 1500 /
	// 2000 = 0.75, not the end of the first run.
	for (let i = 0; i < 2; i++) {
		assign(cooling, { rotation: 0, coolingTime: 2000 });
		headless.step(1500);
	}
	expect(cooling.getComponent(Mask)?.sweep).toBeCloseTo(0.75);
	headless.step(600);
	expect(cooling.getComponent(Mask)?.enabled).toBe(false);
});

test("`finallyX` is the node's place in the layout, even if code has moved it or the stage has grown", () => {
	const layout = staged({ box: { right: 20, width: 200 } }).addComponent(UILayoutComp);
	headless.frame();
	assign(layout.node, { active: false, x: 1000 });
	// x counts from the stage's centre: 1280 / 2 - 20 - 200 / 2 = 520, and 1480 / 2 - 120 = 620 on
	// the wider stage.
	expect(layout.finallyX).toBe(520);
	Stage.width = 1480;
	expect(layout.finallyX).toBe(620);
});

test("a second tap on the same node within half a second is ignored", () => {
	const [fight, other] = [staged(), staged()];
	// True means that the tap counts.
	const taps = [fight, fight, other].map(ButtonClickLimit.isClickToFast);
	headless.step(510);
	expect([...taps, ButtonClickLimit.isClickToFast(fight)]).toEqual([true, false, true, true]);
});

test("the functions run when their node is enabled, disabled and updated", () => {
	const [node, steps] = [staged(), [] as string[]];
	const hooks = node.addComponent(NodeEventHanderCom);
	hooks.setOnEnable(steps, () => steps.push("on"));
	hooks.setOnDisable(steps, () => steps.push("off"));
	hooks.setOnUpdate(steps, function () {
		this.push("frame");
	});
	// The node is active already, so the first `true` changes nothing and adds no "on". While it
	// is inactive, the frame adds no "frame".
	for (const active of [true, false, true]) {
		node.active = active;
		headless.frame();
	}
	expect(steps).toEqual(["frame", "off", "on", "frame"]);
});
