import type { Scenes, Step } from "../../../../tests/scenes/Scene";

const GUIDE = "TreasureShGuidePanel";
const MATERIALS = ["gold 900000", "diamonds 500", ...[116, 113, 141, 142, 143].map((id) => `item ${id} 900`)];
export const meetsGuide: Step[] = [{ open: 2111 }, { until: GUIDE }, { tap: [640, 80] }, { gone: GUIDE }];
const claims = (place: number): Step[] => [
	`goals/#${place}/领取`,
	{ until: "UnsealRewardPanel" },
	600,
	{ tap: [640, 20] },
];

export const scenes: Scenes = {
	seals: { gm: ["level 45", "seal 103", "seal 302"], way: ["btn7"], shows: ["初心之章", "goals/#0/领取"] },
	lockedChapter: { from: "seals", way: ["chapter10"], shows: ["援军之章", "90级解锁"] },
	reached: { from: "seals", way: [{ gm: "seal 102" }], shows: ["SealCompletionTipsPanel", "goals/#1/领取"], rest: 600 },
	claimed: { from: "seals", way: ["goals/#0/领取"], shows: "UnsealRewardPanel" },
	badge: {
		from: "seals",
		gm: ["seal 102", "seal 104"],
		way: [...[0, 1, 2].flatMap(claims), "goals/#3/领取"],
		shows: "徽章奖励",
	},
	complete: { from: "badge", way: [{ tap: [640, 20] }], shows: "徽章已激活" },
	allBonuses: { from: "complete", way: ["btnAll"], shows: "UnsealAllRewardPanel/+90" },

	sealed: { gm: ["level 28"], way: [{ open: 2112 }], shows: "nodeGoLock" },
	woken: {
		from: "sealed",
		way: [{ gm: "seal 402" }, "nodeLock", { until: "UnsealRewardPanel" }, 3000, { tap: [640, 20] }],
		shows: ["txtSkillDes", "守护之龙10级可继续提升"],
	},
	guide: { gm: ["dragon 1"], way: [{ open: 2111 }], shows: GUIDE },
	level: { gm: ["dragon 52", ...MATERIALS], way: meetsGuide, shows: "0/15" },
	held: { from: "level", way: ["btnUpgrade", { hold: "btnUpgrade", ms: 1100 }, 1000], shows: "6/15" },
	levelUp: { from: "level", way: [{ hold: "btnUpgrade", ms: 3100 }], shows: "DragonUpgradePanel/53级" },
	top: { gm: ["dragon 200"], way: meetsGuide, shows: "已达到最高等级" },
	skills: { from: "level", way: ["技能", "skill2", "btnUpgrade"], shows: "txtSkillGrade/2" },
	picker: {
		gm: ["dragon 25"],
		way: [{ open: 1004 }, 1500, "btnSkillSelect", "DragonSkillSelectPanel/list/#2/选择", 1000, "btnSkillSelect"],
		shows: "DragonSkillSelectPanel/list/#2/卸下",
	},
	baptismEmpty: { gm: ["dragon 1"], way: [{ open: 2112 }, "洗练"], shows: "未解锁" },
	baptism: {
		from: "level",
		way: ["洗练", "btnRoll", "btnSave", "part4", "btnRoll", "btnSave", "withDiamonds", "btnRoll"],
		shows: "subjoinAttrNode/攻击加成",
	},
	finery: { from: "level", way: ["精炼", "btnUpgrade"], shows: "txtFineryGrade/1" },
	fineryBarred: {
		gm: ["dragon 1", ...MATERIALS],
		way: [...meetsGuide, "精炼", "btnUpgrade"],
		shows: "请先提升守护之龙等级",
	},
};
