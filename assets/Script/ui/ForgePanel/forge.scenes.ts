import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";
import { FuwenData } from "../bag/FuwenData";

const smith = ["level 50", "item 101 900000"];
const materials = ["item 151 25", "item 152 55", "item 153 40", "item 154 12"];
const pieces = ["20101 6", "20202 5", "20304 4", "20406 3", "20109 2", "20114", "20213"].map((what) => `item ${what}`);
const runes = ["80001 7", "80002 4", "80003 2", "80004 5", "80006"].map((what) => `item ${what}`);
const check = (place: number) => `runeSelectScrollView/#${place}/forgeRuneSelectTogglepre`;
const openBestRune = () => PanelManager.openfuWenGridTip(FuwenData.getDatasByType()[0]);

export const scenes: Scenes = {
	first: { gm: ["level 5"], way: ["duanZao"], shows: "0/10" },
	closed: { way: [{ open: 1502 }], shows: ["ForgePanel", "46级解锁"] },
	noMaterials: { from: "closed", way: ["btn_equip"], shows: "0/10" },
	noLog: { from: "noMaterials", way: ["合成记录"], shows: "暂无记录" },
	noPieces: { from: "closed", way: ["btn_equipDecompose"], shows: "仓库里没有装备" },
	noReset: { from: "closed", way: ["btn_equipReset"], shows: "~蓝色" },
	noRunes: { from: "closed", way: ["places/#0"], shows: "~女巫森林" },
	noChaos: { from: "closed", way: ["符文精炼", "selectRuneBtn"], shows: "还没有英雄佩戴混沌符文" },

	equipment: { gm: [...smith, ...materials], way: [{ open: 1502 }, "btn_equip", "gridScrollview/#2"], shows: "55/20" },
	forged: { from: "equipment", way: ["synthesisButton"], shows: "15/20" },
	oneKey: { from: "equipment", way: ["一键合成"], shows: "是否消耗" },
	log: {
		from: "oneKey",
		way: ["determineBtn", ...closeReward, "合成记录"],
		shows: "合成物品：",
	},
	salvage: { gm: [...smith, ...pieces], way: [{ open: 1503 }, "白色", "蓝色", "pieces/#7"], shows: "已选择 11/50" },
	reset: {
		gm: [...smith, ...pieces, "item 143 9", "item 174 3"],
		way: [{ open: 1504 }, "master", "btnRoll"],
		shows: "7/2",
	},

	picker: {
		gm: [...smith, ...runes, "smelt 520"],
		way: [{ open: 1502 }, "places/#0", ...[0, 1, 2, 3].map(check)],
		shows: "（已选择4/5）",
	},
	runes: { from: "picker", way: ["确定"], shows: "成功率 80%" },
	exchange: { from: "runes", way: ["btnExchange"], shows: "LingliRewardPanel" },
	skills: { from: "runes", way: ["技能预览", "superButton"], shows: "荆棘·超" },
	recast: { gm: [...runes, "item 134 1200"], way: [openBestRune, "重铸", "btnRoll"], shows: "700/500" },
	wornRunes: {
		gm: [...smith, "chaos", "item 135 200", "item 136 700"],
		way: [{ open: 1502 }, "符文精炼", "selectRuneBtn", check(1)],
		shows: "符文精炼选择",
	},
	refining: {
		from: "wornRunes",
		way: ["确定", "refineBtn", "是", { until: "FuwenTip" }, { tap: [20, 20] }],
		shows: "~/60",
	},
};
