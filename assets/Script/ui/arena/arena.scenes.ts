import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { ends } from "../battleEnd/battleEnd.scenes";

const strong = ["level 60", "heroes 100"];
const attack: Step[] = ["opponent3/btnFree", "btnBattle", { until: "BattleMap" }, 3000];
const challenge: Step[] = ["btnFight", { until: "BattleMap" }, 3000];

export const scenes: Scenes = {
	hubLocked: { gm: ["level 12"], way: ["zjm_btn_jingji"], shows: "JingjiPanel", busy: true },
	hub: { gm: [...strong, "league 1500", "fights 42"], way: ["zjm_btn_jingji"], shows: "JingjiPanel", busy: true },
	league: { from: "hub", way: ["guanjunNode"], shows: "opponent3/btnFree", busy: true },
	chest: { from: "league", way: ["stop7/box"], shows: "baoxiangTipsPanel", busy: true },
	ranking: {
		from: "league",
		way: ["btn_item/排行榜"],
		shows: "ownRow",
		busy: [{ drag: "item_rank_node/list", by: [0, 300] }],
	},
	daily: { from: "league", way: ["日常奖励"], shows: "我的排名" },
	seasonUnranked: { gm: ["level 12"], way: [{ open: 1802 }, "排名奖励"], shows: "unranked" },
	noRecords: { from: "league", way: ["btn_record"], shows: "none_node", busy: true },
	records: {
		gm: ["level 30", "heroes 40", "league 1300", "attacked", "attacked", "attacked", "attacked", "attacked"],
		way: [{ open: 1802 }, "btn_record"],
		shows: "item_record",
		busy: true,
	},
	won: {
		gm: strong,
		way: [{ open: 1802 }, ...attack, ...ends("BattleJJCEndPanel")],
		shows: "BattleJJCEndPanel",
		resumes: true,
	},
	lost: {
		gm: ["level 12", "league 2100"],
		way: [{ open: 1802 }, ...attack, ...ends("BattleJJCEndPanel")],
		shows: "BattleJJCEndPanel",
		resumes: true,
	},
	thrones: { from: "hub", way: ["zhanshenNode"], shows: "zhanshenPanel", busy: true },
	throne: { from: "thrones", way: ["throne1"], shows: "have_node", busy: true },
	vacantThrone: {
		gm: ["level 200", "hero 405006 200 12", "hero 205004 200 12", "hero 105007 200 12", "heroes 100", "league 2000"],
		way: [{ open: 1804 }, "throne8"],
		shows: "zhanshenFightPanel/vacant",
		busy: true,
	},
	throneWon: {
		from: "vacantThrone",
		way: [...challenge, ...ends("BattleJJCzhanshenEndPanel")],
		shows: "BattleJJCzhanshenEndPanel",
		rest: 500,
		resumes: true,
	},
	throneRecords: {
		from: "throneWon",
		way: [{ until: "zhanshenPanel" }, 1500, "throne8", "记录"],
		shows: "zhanshenRecordPanel/btn_video",
		busy: true,
	},
	throneLost: {
		gm: ["level 40", "league 2000"],
		way: [{ open: 1804 }, "throne1", ...challenge, ...ends("BattleJJCzhanshenEndPanel")],
		shows: "BattleJJCzhanshenEndPanel",
		resumes: true,
	},
};
