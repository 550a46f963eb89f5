/*
 * Leads a game to the idle stage and lists the situations to show there. Scenes build on each
 * other through `from`, so a change to `first` also reaches `editor`, and through that `afterWin`
 * and `backFromEditor`.
 */
import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { Msg } from "../../net/Msg";
import { skipBattle } from "../battle/battleEnd";
import { RoleLvUpData } from "../guide/RoleLvUpData";
import { IdleOffers } from "../idleWindows/IdleOffers";
import { GuajiContro } from "./GuajiContro";

/**
 * Runs before the tab is tapped, because `guajiPanel` looks at the pending level-up and the
 * increase as soon as it is shown.
 */
function forgetNews() {
	RoleLvUpData.take();
	IdleOffers.takeIncrease();
	GuajiContro.isPlay = false;
}

/**
 * Opens the idle stage, without the walk on the world map and the windows about a new level or a higher income.
 * Developer commands can cause them.
 */
export const toIdleStage: Step[] = [() => Msg.CG_BATTLE_QUERY(), forgetNews, 0, "btn4", { until: "timeBox" }];

const field = { shows: ["guajiPanel", "guajiMapPanel"], busy: true as const };

/**
 * `claiming` sets an empty `gm`, while `veteran`, from which it starts, has four commands.
 */
export const scenes: Scenes = {
	first: { ...field, way: toIdleStage, rest: 4500 },
	veteran: { ...field, gm: ["level 60", "heroes 20", "stage 40", "idle 720"], way: toIdleStage, rest: 5200 },
	levelTooLow: { gm: ["stage 12"], way: toIdleStage, shows: "4级可挑战", busy: true },
	editor: { from: "first", way: ["zhandoubtn"], shows: "CombatMainPanel" },
	claiming: { ...field, from: "veteran", gm: [], way: ["guajiTimebtn", "GuajiTimeRewardPanel/领取"], rest: 700 },
	afterWin: {
		from: "editor",
		way: [
			"btnBattle",
			{ until: "BattleRtPanel" },
			4000,
			skipBattle,
			{ until: "BattleEndPanel" },
			4000,
			{ tap: [40, 400] },
		],
		shows: ["timeBox", "1-2"],
		busy: true,
		resumes: true,
	},
	backFromEditor: { ...field, from: "editor", way: ["btnBack"] },
};
