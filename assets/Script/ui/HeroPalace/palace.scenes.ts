/*
 * Lists scenes for the tabs of the hero palace, each with the commands that prepare the player,
 * the steps to take and what must then be on the screen. A scene with "from" continues where
 * another one ends, so a change to that one also affects its successors. Steps and expectations
 * refer to node names and visible texts, which must be kept in line with the panels and with
 * conversions.ts.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";

const PALACE = "HeroPalacePanel";
const REWARD = "RewardCommonPanel";
const PICKER = "HeroPalaceSelectMaterialsPanel";
/**
 * Opens the picker, takes its first hero and confirms. Scenes that use this must create a suitable
 * hero beforehand.
 */
const picksFirst = ["selectButton", `${PICKER}/list/#0`, "selectBtn"];
/**
 * Gives each fragment a different amount, rising by 17: 25, 42, 59, 76, 93 and 110.
 */
const FRAGMENTS = [1105004, 1205005, 1305006, 1000024, 1000005, 1000003].map((id, at) => `item ${id} ${25 + at * 17}`);

/**
 * In regressionAsked the first tap on goBackButton is meant to fail with the toast from
 * conversions.ts. Only after the step that adds more of item 133 does the second tap reach
 * GoBackConfirmationPanel.
 */
export const scenes: Scenes = {
	evolution: { gm: ["level 15"], way: ["yingHunDian"], shows: [PALACE, "(0/6)"] },
	evolutionReady: {
		gm: ["level 90", "hero 204001 1 4 6", "hero 203001 1 3 8"],
		way: [{ open: 1201 }, "camp2", "list/#2"],
		shows: "(6/6)",
	},
	evolved: { from: "evolutionReady", way: ["btnEvolve"], shows: REWARD },
	evolutionOfHero: {
		gm: ["level 15", "hero 304002"],
		way: [{ open: 1201, with: { heroId: 304002 } }, "tabs/回退", { until: "~90" }],
		shows: "3星英雄",
	},
	detail: { from: "evolution", way: ["btnDetail"], shows: "HeroDetailPanel" },

	decompose: { gm: ["level 15"], way: [{ open: 1202 }], shows: "已选择 0/20" },
	decomposeChosen: {
		gm: ["level 90", "heroes 10", "hero 101002 1 1 5"],
		way: [{ open: 1202 }, "btnPlain", "list/#12"],
		shows: ["已选择 6/20", "remains/Grid"],
	},
	decomposed: { from: "decomposeChosen", way: ["btnDecompose", "btnConfirm"], shows: [REWARD, "已选择 0/20"] },
	shards: { gm: ["level 15"], way: [{ open: 1203 }], shows: "暂无英雄碎片" },
	shardsChosen: { gm: ["level 90", ...FRAGMENTS], way: [{ open: 1203 }, "list/#1", "btnAll"], shows: "remains/Grid" },
	shardsDone: { from: "shardsChosen", way: ["btnDecompose", "btnConfirm"], shows: [REWARD, "请选择碎片"] },

	rebirth: { gm: ["level 42"], way: [{ open: 1204 }], shows: "点击选择英雄" },
	rebirthChosen: {
		gm: ["level 90", "hero 305004 150 8", "item 132 12"],
		way: [{ open: 1204 }, ...picksFirst],
		shows: "goBackButton/重生",
	},
	reborn: { from: "rebirthChosen", way: ["goBackButton", "btnConfirm"], shows: [REWARD, "点击选择英雄"] },
	regression: {
		gm: ["level 100", "hero 105004 230 12", "item 133 2"],
		way: [{ open: 1205 }, ...picksFirst],
		shows: "180级",
	},
	regressionAsked: {
		from: "regression",
		way: ["goBackButton", { until: "时空沙漏数量不足" }, { gm: "item 133" }, 2500, "goBackButton"],
		shows: "GoBackConfirmationPanel",
	},
	regressed: { from: "regressionAsked", way: ["btnGoBack"], shows: [REWARD, "点击选择英雄"] },
	returnedHero: { from: "regression", way: ["heroRow/content/#1"], shows: "HeroBookDetailPanel" },
	nextRite: { from: "regression", way: ["tabs/置换", "list/#0"], shows: ["~(0/6)", "goBackButton/置换"] },
	replacement: { gm: ["level 100"], way: [{ open: 1206 }], shows: "没有符合条件的英雄" },
	replacementChosen: {
		gm: ["level 100", "hero 105004 200 10", "hero 405003 1 10", "hero 205004 1 5 3", "item 133 2"],
		way: [{ open: 1206 }, "list/#0", "copiesButton", ...[0, 1, 2].map((at) => `${PICKER}/list/#${at}`), "selectBtn"],
		shows: "~(3/3)",
	},
	replaced: { from: "replacementChosen", way: ["goBackButton", "btnConfirm"], shows: [REWARD, "点击选择英雄"] },
};
