// Tests that a new player can simply follow the guide's hand.
import { expect, test } from "vitest";
import { Input } from "#engine";
import { CombatType } from "../assets/Script/configs/CombatType";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { GuideStepNet } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { GuajiContro } from "../assets/Script/ui/guajiPanel/GuajiContro";
import { guideManage } from "../assets/Script/ui/guide/guideManage";
import { WeakGuideCom } from "../assets/Script/ui/guide/WeakGuideCom";
import { counted } from "../server/common/counters";
import { lineUpFor } from "../server/features/editor/formations";
import { systemLessons } from "../server/features/guide/lessons";
import { storyOf } from "../server/features/story/story";
import type { GameDriver } from "./game";
import { fastForward, SceneRun } from "./scenes/SceneRun";
import { walk } from "./scenes/steps";

const ASIDE = { x: 40, y: 400 };
const MAX_SECONDS = 900;
/** The most taps that a lesson needs, from the town to its last control. */
const MAX_TAPS = 3;
const isNovice = () => guideManage.guideStep.some(({ id }) => !guideManage.getIdWeakstep(id));

async function arrive() {
	const { game } = await SceneRun.prepare({ address: "", shows: [] });
	await walk(game, ["同意", "btnStart", { until: "BattleMap" }, 3000, "跳过", { until: "CreateRolePanel" }]);
	await walk(game, [{ type: "小锡兵", into: "roleName" }, "btnCreate", { until: "guidePanel" }]);
	return game;
}

const handOf = (panel: "guidePanel" | "WeakGuidePanel") =>
	PanelManager.isOpened(panel) ? PanelManager.peek(panel)?.getComponentsInChildren(WeakGuideCom)[0] : undefined;

function pointedAt(panel: "guidePanel" | "WeakGuidePanel") {
	const hand = handOf(panel);
	return hand?.isReachable && hand.node.drawnInHierarchy ? hand.target : undefined;
}

/**
 * Follows the hand until the guide has ended. While the hand points at nothing, a tap beside the windows closes what is
 * in the way.
 */
async function follow(game: GameDriver, atEachStep?: () => Promise<void>) {
	for (let second = 0; second < MAX_SECONDS && isNovice(); second++) {
		await fastForward(1000);
		await atEachStep?.();
		const isFight = PanelManager.isOpened("BattleMap") || PanelManager.isOpened("BattleEndPanel");
		if (isFight) expect(game.find("shouziMask"), "the guide lies over a fight").toBeUndefined();
		const control = guideManage.behavior[0] === "click" && pointedAt("guidePanel");
		if (control) await game.tap(control);
		else if (PanelManager.isOpened("HeroShowPanel")) await game.tap("HeroShowPanel/back");
		else await game.tapAt(ASIDE);
	}
	expect(isNovice(), `it stands before step ${guideManage.guideStep.at(0)?.id}`).toBe(false);
	const [player] = game.server.accounts.values();
	return ["summon", "levelup", "hang"].map((deed) => counted(player, deed) > 0);
}

test("the guide leads from the tutorial through summon, line-up, fights, equipment, level and idle reward", async () => {
	const game = await arrive();
	expect(await follow(game)).toEqual([true, true, true]);
	expect([Hero.roleBase.name, GuajiContro.nodeName, SceneRun.faults]).toEqual(["小锡兵", "1-5", []]);
	expect(game.requests("CG_HERO_EQUIP_PUTON_QUICK")).toHaveLength(1);
	const [{ role }] = game.server.accounts.values();
	expect(lineUpFor(role, CombatType.mainLine).cells).toHaveLength(5);
}, 300_000);

test("the guide also leads a player to its end who taps its control every 0.3 s, even before the hand points there", async () => {
	const game = await arrive();
	for (let taps = 0; taps < 1000 && isNovice(); taps++) {
		const control = handOf("guidePanel")?.target;
		const place = control ? control.toWorld(control.middle) : ASIDE;
		Input.down(place);
		Input.up(place);
		await game.run(300);
	}
	expect([isNovice(), SceneRun.faults]).toEqual([false, []]);
}, 300_000);

test("the guide doesn't interrupt a series of victories, and leads to the ten summon tickets afterwards", async () => {
	const game = await arrive();
	const [{ role }] = game.server.accounts.values();
	const shown = new Set<number>();
	const done = await follow(game, async () => {
		if (pointedAt("guidePanel")) shown.add(guideManage.step?.id ?? 0);
		while (PanelManager.isOpened("BattleEndPanel") && storyOf(role).won < 4)
			await (game.find("下一关") ? game.tap("下一关") : game.run());
	});
	const steps = [...shown];
	expect([done, steps[steps.indexOf(309) + 1], SceneRun.faults]).toEqual([[true, true, true], 802, []]);
	expect(steps).toContain(904);
}, 300_000);

test("a lost connection at any step doesn't block the guide or bring a second gift", async () => {
	const game = await arrive();
	const cutAt = new Set<number | undefined>([undefined]);
	const done = await follow(game, async () => {
		if (cutAt.has(guideManage.step?.id)) return;
		cutAt.add(guideManage.step?.id);
		await game.dropConnection();
		await walk(game, ["重新连接", { gone: "DisconnectPanel" }, 3000]);
	});
	expect([done, SceneRun.faults]).toEqual([[true, true, true], []]);
	expect(game.requests("CG_GUIDE_STEP_FINISH").filter(([id]) => id === 103)).toHaveLength(1);
}, 400_000);

// Two controls can't be found: the ladder is closed on Mondays, and at this level the forge first shows its page for
// runes.
test("the guide's hand finds the controls of each later system", async () => {
	const { game } = await SceneRun.prepare({ gm: ["level 80", "guild", "stage 3"], shows: [] });
	await walk(game, ["btn4", { until: "GuajiupPanel" }, { gone: "GuajiupPanel" }]);
	for (const { steps } of systemLessons) {
		await game.dropConnection();
		await walk(game, ["重新连接", { gone: "DisconnectPanel" }, 2000]);
		for (let taps = 0; taps < 3; taps++) await game.tapAt({ x: 300, y: 400 });
		if (steps[0].behavior?.includes("jibanBtn")) await game.open(1004);
		guideManage.GC_GUIDE_STEP(steps.map((step) => GuideStepNet.of(step)));
		for (let taps = 0; taps < MAX_TAPS && guideManage.guideStep.length > 0; taps++) {
			await game.run(1500);
			const control = pointedAt("WeakGuidePanel");
			if (control) await game.tap(control);
		}
	}
	const found = game.requests("CG_GUIDE_STEP_FINISH").flat();
	const lost = systemLessons.flatMap(({ steps }) => steps).filter(({ id }) => !found.includes(id));
	const hands = lost.flatMap(({ behavior = "" }) => (behavior.startsWith("click") ? behavior : []));
	expect(hands).toEqual(["click|0|synthesisButton", "click|1001|zjm_icon_tianti|1|1001"]);
}, 300_000);
