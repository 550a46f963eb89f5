import { expect, test } from "vitest";
import { locate, middleOf } from "./locate";
import { SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed } from "./table";

test("a result that was closed during its countdown doesn't start a fight when the next result opens", async () => {
	const begins = [];
	for (const keepsScreens of [false, true]) {
		const run = await SceneRun.prepare(sceneNamed("battleEnd/towerRun"), keepsScreens);
		await run.walk();
		await run.arrive();
		begins.push(run.game.requests("CG_COMBAT_BEGIN"));
	}
	expect(begins[1]).toEqual(begins[0]);
});

test.each([
	["gear/dressed", "list/#0/穿戴"],
	["palace/decomposed", "btnConfirm"],
])("%s: on a slow connection, a second tap at the same place is no error", async (name, button) => {
	const scene = sceneNamed(name);
	const { game } = await SceneRun.prepare(scene);
	await walk(game, scene.way?.slice(0, scene.way.indexOf(button)) ?? []);
	await game.run();
	game.delayRequests(900);
	const toastCount = game.received.toasts.length;
	const [{ x, y }] = locate(button).map(middleOf);
	await walk(game, [{ tap: [x, y] }, 180, { tap: [x, y] }, 3000]);
	expect(game.received.toasts.slice(toastCount)).toEqual([]);
});
