import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { CombatType } from "../../configs/CombatType";
import { PanelManager } from "../../manager/PanelManager";
import { DrillFriendHeroInfo, HeroSimple } from "../../net/NetData";
import { BattleData } from "../battle/BattleData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { BraveManTriedControl } from "../trial/BraveManTriedControl";
import { CombatControl } from "./CombatControl";

const fromHeroList: Step[] = ["btn2", "btnBuzhen", 1500];
const thereAndBack: Step[] = [
	{ drag: "grid_2", to: "grid_9", ms: 1000 },
	{ drag: "grid_9", to: "grid_2", ms: 1000 },
];

function openTrial() {
	const [hurt, fallen, ...others] = HeroListControl.onHeroSortByHeroDataArr(9, false);
	const heroSimple = HeroSimple.of({ ...others[8], uuid: "hired" });
	BraveManTriedControl.helpHeroList = [DrillFriendHeroInfo.of({ uuid: "lender", heroSimple })];
	BraveManTriedControl.heroHpList = [
		HeroSimple.of({ ...hurt, hp: hurt.hpMax / 3 }),
		HeroSimple.of({ ...fallen, hp: 0 }),
	];
	PanelManager.openBuzhen(null, CombatType.trial, "1");
}

/** Shows the editor with a menu of all modes, which needs the most room. */
function listAllModes() {
	CombatControl.CombatTypeMenuList = [...BattleData.menu.values()];
	PanelManager.show("CombatMainPanel");
}

export const scenes: Scenes = {
	first: { way: [{ open: 1004 }, 1500], shows: ["CombatMainPanel", "出战"] },
	full: {
		gm: ["level 90", "heroes 60", "dragon 20", "reinforce 1"],
		way: [...fromHeroList, "heroList/list/#6"],
		shows: ["一键布阵", "主线关卡", "援 军"],
		busy: thereAndBack,
	},
	locked: { gm: ["level 90"], way: [{ open: 1004 }, 1500], shows: "lockRein" },
	swapped: { from: "full", way: [{ drag: "grid_2", to: "grid_9" }, "btnBattle"], shows: "保存布阵成功" },
	shapes: { gm: ["level 45"], way: [{ open: 1004 }, "btnFm", "疾风阵"], shows: ["当前", "60级开启"] },
	shapeGains: { from: "shapes", way: ["helpBtn"], shows: "~天攻阵：" },
	reshaped: { from: "full", way: ["btnFm", "天攻阵", "确定", "btnYJBZ", 1500], shows: "天攻阵" },
	allModes: { from: "full", way: [listAllModes, 600], shows: "tabContent" },
	camps: { from: "full", way: ["btnRing"], shows: "总加成效果：" },
	dragonSkill: {
		from: "full",
		way: ["btnSkillSelect", "DragonSkillSelectPanel/list/#1/btnChoose", "btnBattle", "btnSkillSelect"],
		shows: "DragonSkillSelectPanel/卸下",
	},
	trial: { gm: ["level 30", "heroes 30"], way: [openTrial, 1500], shows: "已阵亡" },

	noBonds: { gm: ["level 22"], way: [{ open: 1004 }, "jibanBtn", 1500], shows: ["CombatJiBanPanel", "40级开启"] },
	bondPicker: { from: "full", way: ["jibanBtn", "hero0/tianjiaBtn"], shows: "请选择羁绊英雄" },
	bonds: { from: "full", way: ["jibanBtn", "jiBanScr/#0/heroLayout/content/#0"], shows: "已激活1个羁绊" },
	bound: { from: "bonds", way: ["fanhuiBtn"], shows: "一键布阵" },
};
