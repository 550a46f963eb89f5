/*
 * Lists scenes of the battle controls for the game's tests. Each entry names the steps that lead
 * to a state and what must be visible there. Most share their settings through `hud` or a variant
 * of it, and some continue from another scene by `from` instead of starting a battle themselves.
 */
import { Input } from "#engine";
import type { GameDriver } from "../../../../../tests/game";
import type { Scenes, Step } from "../../../../../tests/scenes/Scene";
import { fastForward } from "../../../../../tests/scenes/SceneRun";
import { walk } from "../../../../../tests/scenes/steps";
import { PanelManager } from "../../../manager/PanelManager";
import { BattleManager } from "../../../module/battle/BattleManager";
import { PlaybackData } from "../../../module/battle/PlaybackData";
import { begins, plays } from "../battle.scenes";

const MAX_WAIT = 60_000;

/**
 * Moves the game forward in steps of 250 ms until the condition holds. After 240 steps it gives up
 * without an error, so a missed condition shows up only in what follows.
 */
const until = (condition: () => unknown) => async () => {
	for (let passed = 0; passed < MAX_WAIT && !condition(); passed += 250) await fastForward(250);
};
/**
 * The index of the first own unit with a buff, or -1 if there is none.
 */
const buffed = () => BattleManager.atkRoleList.findIndex(({ bufferDatas }) => bufferDatas.length > 0);
const touchesUnit = () => Input.tap(BattleManager.atkRoleList[0]);
/**
 * The index is read when the step runs, because no battle exists yet when the table is built.
 * Index 2 gives the path "mycontent/#2".
 */
const touchesBuffed = (game: GameDriver) => walk(game, [`mycontent/#${buffed()}`]);
/**
 * Waits for the story and taps it, once per line: `reads(3)` gives six steps.
 */
const reads = (lines: number): Step[] => Array.from({ length: lines }, () => [{ until: "story" }, "story"]).flat();

const hud = { gm: ["level 60"], shows: "BattleRtPanel", busy: true as const };
/**
 * The spread comes first, so the keys after it replace those of `hud`.
 */
const climb = { ...hud, gm: ["level 60", "heroes 60"], leave: ["退出"] };
/**
 * For scenes that continue from another one, whose commands have already run.
 */
const later = { ...hud, gm: [] };

export const scenes: Scenes = {
	banner: { ...hud, way: plays("battle 2"), rest: 400, shows: "StartFrightEffect" },
	skip: { ...hud, way: [...plays("battle 1"), "jiasubtn", 4000], shows: ["right/跳过", "X2"] },
	charged: { ...hud, way: [...plays("battle 2"), until(() => PlaybackData.round === 3)], shows: "charged" },
	dragonTip: { ...hud, way: [...plays("battle 2"), "dragonSkillNode"], shows: "HeroSkillTips" },
	bonds: { ...hud, way: [...plays("battle 2"), "btn_jiban1"], shows: "BattleJiBanPanel/medal" },
	noBonds: {
		...hud,
		way: [...plays("battle 11"), () => PanelManager.show("BattleJiBanPanel", { isSelf: false })],
		shows: "~还没有激活羁绊",
	},
	comments: { ...hud, way: [...plays("battle 4"), "btn_switch"], shows: "发送弹幕" },
	tower: { ...hud, way: plays("battle 6"), shows: "DemonTowerBox" },
	abyss: { ...climb, way: [...plays("abyss 0 0"), 3000], shows: ["第1关", "退出"] },
	abyssLimit: {
		...climb,
		way: plays("abyss 0 30"),
		shows: ["lblisAllGet", "可领取"],
		leave: ["退出", { gone: "BattleMap" }],
	},
	lair: { ...hud, way: [...plays("battle 20"), until(() => PlaybackData.bossBuffs.length)], shows: "BossHurtPanel" },
	bossBuffs: { ...later, from: "lair", way: [touchesUnit], shows: "nodeBossView" },
	buffs: { ...hud, way: [...plays("battle 1"), until(() => buffed() >= 0), touchesUnit], shows: "battleBuffAllPanel" },
	buffTip: { ...later, from: "buffs", way: [touchesBuffed], shows: "BattleBuffTipPanel/buff" },
	story: { ...hud, way: begins("prologue"), shows: ["story", "skipBtn"], resumes: true },
	storyFoe: { ...later, from: "story", way: reads(3), shows: "司晨大将", resumes: true },
};
