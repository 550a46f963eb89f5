import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { canTurn, Slab } from "../../configs/RelicDefine";
import { Msg } from "../../net/Msg";
import { skipBattle } from "../battle/battleEnd";
import { RelicData } from "./RelicData";

const explorer = ["level 60", "heroes 90"];
/**
 * Returns the path of the slab of this kind. This works only after the command `relic`, which puts one slab of each
 * kind first, in the order of the kinds' numbers.
 */
const slab = (kind: number) => `board/slab${kind}`;
const turnOne: Step = () => {
	const { kinds } = RelicData;
	const index = kinds.findLastIndex((_, at) => canTurn(kinds, at));
	if (index >= 0) Msg.CG_YJTREASURE_TOUCH_GRID(index);
};

export const scenes: Scenes = {
	noTeam: { gm: explorer, way: ["btn5", "tab1", 1000, "yijiBtn"], shows: ["yjTreasurePanel", "从第1层出发"] },
	team: { from: "noTeam", way: ["一键布阵"], shows: "出战", busy: true },
	board: {
		gm: explorer,
		way: [{ open: 1711 }, "一键布阵", "出战", ...Array.from({ length: 9 }, () => [turnOne, 100]).flat(), 800],
		shows: ["yjTreasureMapPanel", "挑战次数:20"],
		busy: true,
	},
	allOpen: {
		gm: [...explorer, "relic 3", "item 161 2", "item 162 2"],
		way: [{ open: 1711 }],
		shows: "第3层",
		busy: true,
	},
	guard: {
		from: "allOpen",
		way: [slab(Slab.guard), "yjstartBattlePanel/team/content/#1"],
		shows: "遗迹守卫",
		busy: true,
	},
	lost: {
		gm: [...explorer, "relic 900"],
		way: [
			{ open: 1711 },
			slab(Slab.guard),
			"btnFight",
			{ until: "BattleRtPanel" },
			3000,
			skipBattle,
			{ until: "BattleEndPanel" },
			2000,
		],
		shows: "BattleEndPanel",
		resumes: true,
		busy: true,
	},
	lifePotion: { from: "allOpen", way: ["一键挑战", 2000, "lifePotion"], shows: "拥有：2", busy: true },
	deathPotion: { from: "allOpen", way: ["deathPotion", "btnUse", 800], shows: "拥有：1", busy: true },
	box: { from: "allOpen", way: [slab(Slab.box)], shows: "yjTreasureBoxPanel", busy: true },
	riddles: {
		from: "allOpen",
		way: [slab(Slab.riddle), "answer2", 400],
		shows: "yjTreasureDatithreePanel",
		busy: true,
	},
	soul: { from: "allOpen", way: [slab(Slab.soul)], shows: "answer1", busy: true },
	soulGift: { from: "soul", way: ["answer1"], shows: "收下", busy: true },
	dice: { from: "allOpen", way: [slab(Slab.dice), "btnThrow", 1500], shows: "~点！炼出金币", busy: true },
	trader: { from: "allOpen", way: [slab(Slab.trader)], shows: "8折", busy: true },
	allWares: { from: "allOpen", way: ["探险商店"], shows: "8折", busy: true },
	merchant: { from: "allOpen", way: ["遗迹商人"], shows: ["5折", "~后刷新"], busy: true },
	kills: { from: "allOpen", way: ["btnKills"], shows: "消灭15个守卫", busy: true },
	blessings: {
		from: "allOpen",
		way: [slab(Slab.blessing), 2000, "btnBuff"],
		shows: "yjTreasureBuffPanel",
		busy: true,
	},
	ranks: { from: "allOpen", way: ["btnRank"], shows: "~翻开石板", busy: true },
	haul: {
		from: "allOpen",
		way: [slab(Slab.lifePotion), slab(Slab.deathPotion), { gm: "clock 72" }, 1000, { open: 1711 }, 1000],
		shows: "yjRewardallPanel",
	},
};
