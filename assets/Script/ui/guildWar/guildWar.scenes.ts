/*
 * Describes the guild war's screens as data for scene tests. A scene starts either from `gm`
 * commands or, with `from`, where another scene ended; `way` lists the steps through the interface
 * and `shows` what should then be visible. The number after `war` in a command matches `WarState`,
 * so `war 3` is a running war.
 */
import type { Scenes, Step } from "../../../../tests/scenes/Scene";

/**
 * Each scene with its own `gm` list starts with these commands, and the others inherit them
 * through `from`.
 */
const member = ["level 70", "heroes 60", "guild", "item 109 1000"];
const toHall: Step[] = ["btn6", "GuildMainPanel/war"];
const HALL = "GuildWarHallPre";

/**
 * Scenes build on each other: `chestOpened` needs `chests`, which needs `ended`. A change to
 * `field` therefore reaches many others, and its `ruin 2` is why the scene `ruin` expects 2/5.
 */
export const scenes: Scenes = {
	peace: { gm: [...member, "war 1"], way: toHall, shows: "公会战暂未开始" },
	bye: { gm: [...member, "war 2"], way: toHall, shows: "~轮空" },
	noPairing: { from: "bye", way: ["对阵"], shows: "暂无对阵" },
	noLog: { from: "bye", way: [`${HALL}/日志`], shows: "暂无数据" },
	noTargets: { from: "bye", way: ["进攻"], shows: "暂无可进攻的据点" },
	noChests: { from: "bye", way: ["战果宝箱"], shows: "~尚未结算" },
	shop: { from: "bye", way: ["公会商城"], shows: "GuildWarShopPanel/list/#5" },
	buy: { from: "shop", way: ["list/#3/priceTag"], shows: "GuildWarBuyPanel" },
	tiers: { from: "bye", way: ["奖励"], shows: "GuildWarzhanjijiangli/list/#3" },
	field: { gm: [...member, "war 3 18000", "ruin 2"], way: ["zjm_icon_ghz"], shows: "挑战次数 3/3", busy: true },
	full: {
		gm: [...member, "war 3", "strongholds 48", "war 3 25000"],
		way: toHall,
		shows: "field/#8",
		busy: [{ drag: "field", by: [-700, 0] }],
	},
	home: { from: "field", way: ["我方阵地"], shows: "敌方阵地", busy: true },
	stronghold: { from: "field", way: ["field/#1/site"], shows: "120%", busy: true },
	ruin: { from: "field", way: ["field/#0/site"], shows: "2/5", busy: true },
	defence: {
		from: "field",
		way: ["进攻", "GuildWarzhanjingongyilan/list/#12/挑战", "防守记录"],
		shows: "回放",
		busy: true,
	},
	overview: { from: "field", way: ["进攻"], shows: "剩余挑战次数:3", busy: true },
	log: { from: "field", way: [`${HALL}/日志`], shows: "GuildWarRizhi/list/#2", busy: true },
	pairings: { from: "field", way: ["对阵"], shows: ["rank_item/fighting", "GuildWarduizhen/list/#1"], busy: true },
	ranking: { from: "field", way: ["best"], shows: "GuildWarrankPre/list/#2", busy: true },
	buff: { from: "field", way: ["buff"], shows: "GuildWarBuffTip", busy: true },
	goals: { from: "field", way: ["成就", "公会成就"], shows: "~推土机", busy: true },
	ended: { gm: [...member, "war 4"], way: toHall, shows: "本轮已结束", busy: true },
	chests: { from: "ended", way: ["战果宝箱"], shows: "点击开启" },
	chestOpened: { from: "chests", way: ["点击开启"], shows: "RewardCommonPanel" },
};
