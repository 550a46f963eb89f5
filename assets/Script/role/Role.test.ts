/*
 * Puts figures on a headless stage, lets a stated number of milliseconds pass and compares action,
 * size and position with what loading, animation ends and moves should have left. The stage is
 * opened once and shared, so the cleanup after each test removes the figures and restores the
 * global speed and the mocks.
 */
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { Assets, Owner, Stage } from "#engine";
import { headless } from "#engine/headless";
import { openStage } from "../../../tests/stage";
import { Script } from "../core/Script";
import { Global } from "../Global";
import { Action } from "./Action";
import { Role } from "./Role";

const HERO = 105004;

beforeAll(openStage);
afterEach(() => {
	Stage.scene.destroyAllChildren();
	Global.playSpeed = 1;
	vi.restoreAllMocks();
});

test("a script waits for a figure that is loading, for an event and for the end of an animation, after which the figure rests", async () => {
	const role = Stage.scene.addChild(Role.of(HERO, { side: -1, scale: 0.5 }));
	const seen: unknown[] = [];
	Script.run(new Owner(), async (script) => {
		role.play(Action.JUMP1, false);
		await script.played(role, "jump1over");
		seen.push(role.action, (role.skeleton?.time ?? 0) >= role.hasSkeactionTimeOver(Action.JUMP1));
		await script.played(role);
		seen.push(role.action);
	});
	await headless.run(2000);
	expect(seen).toEqual([Action.JUMP1, true, Action.STAND]);
	expect([role.preSp?.scaleX, role.scaleX, role.roleHeight]).toEqual([-0.5, 1, (role.preSp?.height ?? 0) / 2]);

	// The end of this animation asks for the resting one, but `play` ignores calls after
	// `Action.DEAD`, so neither that nor the hit replaces it.
	role.play(Action.DEAD, false);
	await headless.run(2000);
	role.play(Action.HIT, false);
	expect(role.skeleton?.animation).toBe(Action.DEAD);
});

test("a figure that can't be loaded has a placeholder, whose animations end, too", async () => {
	vi.spyOn(Assets, "report").mockImplementation(() => {});
	const role = Stage.scene.addChild(Role.of("nobody"));
	role.playOverCom = vi.fn();
	role.play(Action.ATTACT, false);
	await headless.run(100);
	expect([role.preSp?.name, role.action]).toEqual(["missing", Action.STAND]);
	expect(role.playOverCom).toHaveBeenCalledOnce();
});

test("a run to an attack follows the battle's speed, and `arrived` isn't called for a replaced move or a disposed figure", async () => {
	const [role, arrived] = [Stage.scene.addChild(Role.of(HERO)), vi.fn()];
	Global.playSpeed = 2;
	role.moveTo({ x: -50, y: 0 }, 50, arrived);
	// Replaces the first run before a frame has passed, so the distance is still 1800: 1000 ms at
	// normal speed, 500 at double speed, within the 520 below.
	role.moveToAttack({ x: 1800, y: 0 });
	await headless.run(520);
	expect([role.x, role.action]).toEqual([1800, Action.RUN]);
	role.moveTo({ x: 0, y: 0 }, 50, arrived);
	// The move was given 50 × 2 = 100 ms, so the 200 below leave time for a wrong call to show.
	role.dispose();
	await headless.run(200);
	expect(arrived).not.toHaveBeenCalled();
});
