import { expect, test } from "vitest";
import { SceneRun } from "./SceneRun";
import { sceneNamed } from "./table";

test("a result that was left before its countdown ended does not start a fight from the next one", async () => {
	const begins = [];
	for (const keepsScreens of [false, true]) {
		const run = await SceneRun.prepare(sceneNamed("battleEnd/towerRun"), keepsScreens);
		await run.walk();
		await run.arrive();
		begins.push(run.game.requests("CG_COMBAT_BEGIN"));
	}
	expect(begins[1]).toEqual(begins[0]);
});
