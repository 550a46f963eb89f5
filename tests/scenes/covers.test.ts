import { expect, test } from "vitest";
import { Global } from "../../assets/Script/Global";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import type { ScreenName } from "../../assets/Script/manager/Screens";
import type { Step } from "./Scene";
import { SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed } from "./table";

const toFirstFight: Step[] = ["btnStart", { until: "BattleMap" }, 3000];

test.each<[scene: string, way: Step[], button: string, next: ScreenName]>([
	["arena/won", [1500], "btn_sure", "guanjunPanel"],
	["battleEnd/stage", [1500], "nextBtn/确定", "guajiPanel"],
	["login/start", toFirstFight, "跳过", "CreateRolePanel"],
])("%s: on a slow line nothing shows between the fight and what it leads to", async (scene, way, button, next) => {
	const run = await SceneRun.prepare(sceneNamed(scene));
	const { game } = run;
	await run.walk();
	await run.arrive();
	await walk(game, way);
	game.delayRequests(400);
	await walk(game, [button, 0]);
	const seen = new Set<string>();
	for (let frame = 0; frame < 120; frame++) {
		await game.run(16);
		const isBlack = Global.loadingLayer.getChildByName("sceneCover")?.opacity === 255;
		const shown = (["BattleMap", next] as const).find((name) => PanelManager.isOpened(name));
		if (!isBlack) seen.add(shown ?? "something else");
	}
	expect([...seen]).toEqual(["BattleMap", next]);
});
