import { afterEach, expect, test, vi } from "vitest";
import { Assets, timer } from "#engine";
import { Global } from "../../assets/Script/Global";
import { PanelManager } from "../../assets/Script/manager/PanelManager";
import type { ScreenName } from "../../assets/Script/manager/Screens";
import { UIManager } from "../../assets/Script/manager/UIManager";
import type { Panel } from "../../assets/Script/ui/component/Panel";
import { HEAD_OF_SEX } from "../../server/features/player/looks";
import type { Step } from "./Scene";
import { SceneRun } from "./SceneRun";
import { walk } from "./steps";
import { sceneNamed } from "./table";

const toFirstFight: Step[] = ["btnStart", { until: "BattleMap" }, 3000];

const hasRing = () => !!Global.loadingLayer.getChildByName("loadingProgressPanel");

afterEach(() => vi.restoreAllMocks());

/** From now on, loading this prefab takes longer, while frames continue. */
function delayLoad(slow: string, milliseconds: number) {
	const { load, hasAllPictures } = Assets;
	vi.spyOn(Assets, "busy", "get").mockReturnValue(false);
	vi.spyOn(Assets, "hasAllPictures").mockImplementation((path, kind) => path !== slow && hasAllPictures(path, kind));
	vi.spyOn(Assets, "load").mockImplementation(async (path, kind) => {
		if (path === slow) await new Promise<void>((arrive) => timer.once(milliseconds, {}, arrive));
		return load(path, kind);
	});
}

test.each<[scene: string, way: Step[], button: string, next: ScreenName]>([
	["arena/won", [1500], "btn_sure", "guanjunPanel"],
	["battleEnd/stage", [1500], "nextBtn/确定", "guajiPanel"],
	["login/start", toFirstFight, "跳过", "CreateRolePanel"],
])(
	"%s: on a slow connection, nothing else is visible between the fight and the next screen",
	async (scene, way, button, next) => {
		const run = await SceneRun.prepare(sceneNamed(scene));
		const { game } = run;
		await run.walk();
		await run.arrive();
		await walk(game, way);
		game.delayRequests(1600);
		await walk(game, [button, 0]);
		const seen = new Set<string>();
		for (let frame = 0; frame < 300; frame++) {
			await game.run(16);
			const isBlack = Global.loadingLayer.getChildByName("sceneCover")?.opacity === 255;
			const shown = (["BattleMap", next] as const).find((name) => PanelManager.isOpened(name));
			if (!isBlack) seen.add(shown ?? "something else");
		}
		expect([...seen]).toEqual(["BattleMap", next]);
	},
);

test("on a slow phone, nothing else is visible between the end of the first fight and the naming screen", async () => {
	const { game } = await SceneRun.prepare({ address: "login=servers&account=watcher", shows: [] });
	await walk(game, ["同意", ...toFirstFight]);
	delayLoad("Prefab/login/CreateRolePre", 1500);
	const seen = new Set<string>();
	for (let frame = 0; frame < 3000 && !seen.has("CreateRolePanel"); frame++) {
		// A tap continues the story.
		if (frame % 60 === 0 && PanelManager.isOpened("BattleMap")) await game.tapAt({ x: 640, y: 300 });
		await game.run(16);
		const isBlack = Global.loadingLayer.getChildByName("sceneCover")?.opacity === 255;
		const shown = (["CreateRolePanel", "MainUIPanel", "BattleMap"] as const).find((name) =>
			PanelManager.isOpened(name),
		);
		// The town must not open below the cover, because that would delay the naming screen.
		if (!isBlack || shown === "MainUIPanel") seen.add(shown ?? "something else");
	}
	expect([...seen]).toEqual(["BattleMap", "CreateRolePanel"]);
});

test("the figures of the naming screen are prefetched during the first fight, and the summon screen during the naming", async () => {
	const { game } = await SceneRun.prepare({ address: "login=servers&account=newcomer", shows: [] });
	const pilots = Object.values(HEAD_OF_SEX).map((body) => `spine/portrait/${body}`);
	await walk(game, ["同意", ...toFirstFight]);
	expect(pilots.filter((path) => !Assets.get(path, "skeleton"))).toEqual([]);
	await walk(game, ["跳过", { until: "CreateRolePanel" }, 3000]);
	expect(Assets.get("Prefab/DrawCard/drawCardPre", "prefab")).toBeDefined();
});

test.each([
	["line", 0],
	["phone", 1000],
])("on a slow %s, a new player doesn't see the town before the guide's opening eyes", async (_, loads) => {
	const { game } = await SceneRun.prepare({ address: "login=servers&account=newcomer", shows: [] });
	await walk(game, ["同意", ...toFirstFight, "跳过", { until: "CreateRolePanel" }, 1000]);
	if (loads > 0) delayLoad("Prefab/guide/guidePrefab", loads);
	else game.delayRequests(400);
	await walk(game, [{ type: "小锡兵", into: "roleName" }, "btnCreate", 0]);
	const screens = ["CreateRolePanel", "guidePanel"] as const;
	for (let frame = 0; frame < 180; frame++) {
		await game.run(16);
		expect(
			screens.some((name) => PanelManager.isOpened(name)),
			`frame ${frame}`,
		).toBe(true);
	}
});

test("after the naming, a loading ring turns until the guide is open, and a second tap isn't refused", async () => {
	const { game } = await SceneRun.prepare({ address: "login=servers&account=newcomer", shows: [] });
	await walk(game, ["同意", ...toFirstFight, "跳过", { until: "CreateRolePanel" }, 1000]);
	delayLoad("Prefab/guide/guidePrefab", 1000);
	await walk(game, [{ type: "小锡兵", into: "roleName" }, "btnCreate", 500, "btnCreate"]);
	expect([hasRing(), game.requests("CG_ROLE_CREATE_ROLE_CHANGE_MSG").length]).toEqual([true, 1]);
	await walk(game, [{ gone: "CreateRolePanel" }, 1000]);
	expect(hasRing()).toBe(false);
});

test("the loading ring turns as long as the cover or the screen below it is waiting", async () => {
	const { game } = await SceneRun.prepare({ shows: [] });
	const town = PanelManager.peek("MainUIPanel") as Panel;
	town.isShowloadingbear(true);
	UIManager.showChangeSenceBlackEffect(null, null, 3000);
	await game.run(1200);
	town.isShowloadingbear(false);
	await game.run(600);
	expect(hasRing()).toBe(true);
	town.isShowloadingbear(true);
	UIManager.endChangeSenceBlackEffect();
	await game.run(600);
	expect(hasRing()).toBe(true);
	town.isShowloadingbear(false);
	await game.run(600);
	expect(hasRing()).toBe(false);
});
