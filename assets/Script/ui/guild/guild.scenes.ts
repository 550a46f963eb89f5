/*
 * Describes how to reach each state of the guild screens and what must be visible there. A scene
 * either prepares the game with `gm` commands or continues another scene through `from`, and then
 * takes the steps in `way`. Scenes form chains, such as `found`, `flags` and `founded`, so a
 * change to one affects those that build on it. Steps refer to nodes by name or by visible text,
 * so renaming either breaks them.
 */
import type { Scenes, Step } from "../../../../tests/scenes/Scene";

/**
 * The first step of each scene that doesn't continue another one.
 */
const TAB = "btn6";
/**
 * Enough to found a guild: `FOUNDER_VIP` is 2 and `FOUNDING_PRICE` is 100 diamonds.
 */
const rich = ["level 60", "vip 2", "diamonds 1000", "gold 100000"];
/**
 * Two steps, to be spread into or used as a `way`: typing the text, then tapping the search
 * button.
 */
const search = (text: string): Step[] => [{ type: text, into: "input" }, "搜索"];

export const scenes: Scenes = {
	list: {
		gm: ["level 30"],
		way: [TAB],
		shows: ["GuildListPanel", "晴天事务所"],
		busy: [{ drag: "list", by: [0, 300] }],
	},
	notFound: { from: "list", way: search("没有"), shows: "没有找到公会" },
	found: { gm: rich, way: [TAB, "found"], shows: "GuildCreatPanel" },
	flags: { from: "found", way: ["GuildCreatPanel/flag"], shows: "GuildFlagListPanel" },
	founded: {
		from: "flags",
		way: ["GuildFlagListPanel/list/#4", { type: "发条骑士团", into: "input2" }, "btnjia", "GuildCreatPanel/btn1"],
		shows: ["GuildMainPanel/发条骑士团", "1/20"],
		busy: true,
	},
	camp: {
		gm: [...rich, "guild 1", "clock 48"],
		way: [TAB],
		shows: ["GuildMainPanel", "welfare"],
		busy: true,
	},
	details: { from: "camp", way: ["details"], shows: "解散公会", busy: [{ drag: "scr", by: [0, 300] }] },
	menu: { from: "details", way: ["scr/#2/btn1"], shows: "转让会长", allows: /lies over/ },
	conditions: { from: "details", way: ["bt6", "jia", "需要验证"], shows: "10级" },
	applications: { from: "details", way: [{ gm: "applicants 4" }, "查看申请"], shows: "list/#3/接受" },
	accepted: { from: "applications", way: ["GuildShenqingPanel/list/#3/接受"], shows: "32/34" },
	noApplications: { from: "details", way: ["查看申请"], shows: "暂无申请" },
	log: { from: "details", way: ["bt4"], shows: "~捐献了" },
	donors: { from: "log", way: ["今日捐献"], shows: "GuildLogicListPanel/list/#1" },
	name: { from: "details", way: ["bianji"], shows: "pay/300" },
	notice: { from: "details", way: ["btn_xiugai"], shows: "仅限40字内" },
	mail: { from: "details", way: ["bt5"], shows: "收件人ID：" },
	impeach: {
		gm: ["level 60", "guild", "absent 80"],
		way: [TAB, "details", { drag: "scr", by: [0, 900] }, 1500, "scr/#14/btn1", "弹劾会长"],
		shows: "确认弹劾",
	},
	donation: { gm: [...rich, "guild"], way: [TAB, "donation"], shows: "倾囊相助" },
	tasks: { gm: [...rich, "guild", "count 33 1", "count 18 3", "count 27 2"], way: [TAB, "tasks"], shows: "25/50" },
	taskRewards: { from: "tasks", way: ["rewards"], shows: "GuildTaskRewardPanel/领取" },
};
