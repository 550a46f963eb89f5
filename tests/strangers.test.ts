// Servers that others run: they speak the same messages, and differ from ours wherever they may.
import { expect, test, vi } from "vitest";
import { timer } from "#engine";
import { CombatType } from "../assets/Script/configs/CombatType";
import { Slab } from "../assets/Script/configs/RelicDefine";
import { System } from "../assets/Script/configs/SystemDefine";
import { Tap } from "../assets/Script/core/Tap";
import { GameWorld } from "../assets/Script/GameWorld";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { MsgHandler } from "../assets/Script/net/MsgHandler";
import {
	BillboardItemNet,
	BillboardUnionNet,
	CombatFinishData,
	CombatPosAttrNet,
	EquipHechengData,
	HeroSimple,
	ItemData,
	MoshouSkill,
	RoleBase,
	UnionWarTeamNet,
	YjGridDataNet,
	YjGridNet,
	YjQuestionNet,
	YunYingFuncNet,
} from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { FuwenData } from "../assets/Script/ui/bag/FuwenData";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { BountyData } from "../assets/Script/ui/bounty/BountyData";
import { CopyData } from "../assets/Script/ui/copies/CopyData";
import { CombatControl } from "../assets/Script/ui/formation/CombatControl";
import { HeroGrid } from "../assets/Script/ui/grid/HeroGrid";
import { HeroUnlock } from "../assets/Script/ui/grid/HeroUnlock";
import { GuildWarData } from "../assets/Script/ui/guildWar/GuildWarData";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { isHeld } from "../assets/Script/ui/HeroPalace/heldHeroes";
import { TaskData } from "../assets/Script/ui/tasks/TaskData";
import { toTowerFight } from "../assets/Script/ui/tower/tower.scenes";
import { RelicData } from "../assets/Script/ui/yjTreasure/RelicData";
import { ServerClock } from "../assets/Script/utils/ServerClock";
import { type Frame, message } from "../server/message";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import { type Stranger, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const THURSDAY_EVENING = MONDAY_NOON + (3 * 24 + 7) * 3600;

/** A server whose event entries differ from ours in these fields. */
const listing = (change: (entry: YunYingFuncNet, group: number) => Partial<YunYingFuncNet>): Stranger => ({
	GC_YUNYING_GROUP_LIST(group, entries) {
		const changed = entries.map((entry) => YunYingFuncNet.of({ ...entry, ...change(entry, group) }));
		return [message("GC_YUNYING_GROUP_LIST", group, changed)];
	},
	GC_YUNYING_GROUP_UPDATE: () => [],
});

test("a role that is told after the town is named only if it has no name, and keeps the clock", async () => {
	const report = vi.fn();
	vi.stubGlobal("cvgReport", report);
	let role: Frame[] = [];
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO(...[base, union, vip, a, b, , ...rest]) {
				role = [message("GC_ZZ_HUMAN_INFO", base, union, vip, a, b, 7, ...rest)];
				return [];
			},
			GC_ENTER_CITY: () => [message("GC_ENTER_CITY"), ...role],
		},
	});
	expect([Hero.roleBase.name, game.find("CreateRolePanel")]).toEqual(["tester", undefined]);
	expect(report.mock.calls.at(-1)).toMatchObject([{ action: "enterGame", rolename: "tester" }]);
	expect(ServerClock.now).toBeGreaterThan(1e9);
	vi.unstubAllGlobals();
});

test("the naming screen leaves when the name comes by itself", async () => {
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, ...rest) => [message("GC_ZZ_HUMAN_INFO", RoleBase.of({ ...role, name: "" }), ...rest)],
		},
	});
	expect(game.find("CreateRolePanel")).toBeDefined();
	Hero.changeRole({ name: "ann" });
	await game.run();
	expect(game.find("CreateRolePanel")).toBeUndefined();
});

test("a newcomer gets in, whatever number says yes, and also if the role does not come again", async () => {
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, ...rest) =>
				Hero.isKnown ? [] : [message("GC_ZZ_HUMAN_INFO", RoleBase.of({ ...role, name: "" }), ...rest)],
			GC_ROLE_CREATE_ROLE_CHANGE_MSG: (result) => [message("GC_ROLE_CREATE_ROLE_CHANGE_MSG", Number(!result))],
		},
	});
	Object.assign(game.server.players.get(Hero.uuid)?.role ?? {}, { name: "" });
	await walk(game, [{ type: "a{b}", into: "roleName" }, "btnCreate", { until: "~特殊符号" }]);
	await walk(game, ["女", { type: "小锡兵", into: "roleName" }, "btnCreate", { gone: "CreateRolePanel" }]);
	expect([Hero.roleBase.name, Hero.roleBase.sex]).toEqual(["小锡兵", 2]);
});

test("a server that keeps the own card from its player tells the name at the next login", async () => {
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, ...rest) => {
				const name = Hero.isKnown ? role.name : "";
				const isLogin = !GameWorld.instance.isGameEnterOver;
				return isLogin ? [message("GC_ZZ_HUMAN_INFO", RoleBase.of({ ...role, name }), ...rest)] : [];
			},
			GC_CHAT_PLAYER_INFO: () => [],
		},
	});
	Object.assign(game.server.players.get(Hero.uuid)?.role ?? {}, { name: "" });
	await walk(game, [{ type: "a{b}", into: "roleName" }, "btnCreate", { until: "~特殊符号" }]);
	await walk(game, [
		{ type: "小锡兵", into: "roleName" },
		"btnCreate",
		{ gone: "CreateRolePanel" },
		{ until: "小锡兵" },
	]);
});

test("events without an end stay open: the hub, the welfare, the store, the races", async () => {
	const game = await startGame({
		stranger: {
			...listing(() => ({ leftTime: 0, endTime: 0 })),
			GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, _start, _end, ...rest) => [
				message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, 0, 0, ...rest),
			],
			GC_OPEN_SERVER_REACH_QUERY: (kind, value, steps) => [
				message("GC_OPEN_SERVER_REACH_QUERY", kind, value, steps, 0),
			],
		},
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3301 }, { until: "前往充值" }]);
	expect(game.texts("ActivityPanel")).toEqual(expect.arrayContaining(["超值基金", "占卜轮盘"]));
	expect(game.texts("ActivityPanel").filter((text) => /铂金周卡|特惠礼盒|剩余/.test(text))).toEqual([]);
	await walk(game, ["backBtn", { open: 3501 }, { until: "等级礼包" }, { open: 3100 }, { until: "每周礼包" }]);
	await walk(game, ["每周礼包", { until: "RechargePanel/长期有效" }]);
	await walk(game, [{ open: 5000 }, { until: "长期有效" }]);
	await walk(game, [{ open: 7000 }, 2000, { until: "ZVkaifuPanel/长期有效" }]);
});

test("the activities open on the first that the server lists", async () => {
	const game = await startGame({
		stranger: {
			GC_YUNYING_GROUP_LIST: (group, entries) => [message("GC_YUNYING_GROUP_LIST", group, entries.toReversed())],
		},
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3301 }, { until: "第15天" }]);
});

test("an event that the server leaves without a name has its usual one", async () => {
	const game = await startGame({ stranger: listing(() => ({ name: "" })) });
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3301 }, { until: "铂金周卡" }, "backBtn"]);
	await walk(game, [{ open: 5000 }, { until: "举国欢庆" }, { open: 5020 }, { until: "许愿圣杯" }]);
});

test("gifts show in the open event, and are bought for it, whatever else their list names", async () => {
	const game = await startGame({
		stranger: {
			GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, start, end, panel) => [
				message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, start, end, panel === 3707 ? panel : 0, 0, 0, 0),
			],
		},
	});
	await walk(game, [
		{ gm: "level 20" },
		{ gm: "diamonds 5000" },
		4000,
		{ open: 3706 },
		"list/#0/box",
		{ until: "限购(5/6)" },
	]);
	await walk(game, [
		() => PanelManager.close("RewardCommonPanel"),
		() => PanelManager.close("HeroActivityPanel"),
		{ gm: "variant 1" },
		{ open: 3707 },
	]);
	await walk(game, ["tab2", "list/#0/box", { until: "限购(2/3)" }]);
});

test("a tab of the opening event has a dot exactly while one of its rows can be claimed", async () => {
	const game = await startGame({ stranger: listing(({ red }) => ({ red: 1 - red })) });
	await walk(game, [{ gm: "level 20" }, { gm: "count 13 10" }, 4000, { open: 7000 }, { until: "tab1/hongdian" }]);
	await walk(game, ["first_list/#0/领取", 1500, { tap: [100, 100] }, { gone: "tab1/hongdian" }]);
	await walk(game, [{ until: "tab3/hongdian" }, "tab3", { gone: "tab3/hongdian" }]);
});

test("a board of players names players, also where a row has their guild; a stronghold names its own holder", async () => {
	const inReverse = (team: UnionWarTeamNet) => UnionWarTeamNet.of({ ...team, list: team.list.toReversed() });
	const game = await startGame({
		stranger: {
			GC_BILLBOARD_QUERY: (kind, rows, own) => {
				const unionData = [BillboardUnionNet.of({ name: "积木堆" })];
				const members = rows.map((row) => BillboardItemNet.of({ ...row, unionData }));
				return [message("GC_BILLBOARD_QUERY", kind, members, own)];
			},
			GC_UNION_WAR_QUERY: (own, foe, ...rest) => [
				message("GC_UNION_WAR_QUERY", inReverse(own), inReverse(foe), ...rest),
			],
		},
	});
	await walk(game, [{ gm: "level 120" }, 4000, { open: 2506 }, 600]);
	expect([game.texts("RankPanel").includes("积木堆"), game.texts("RankPanel/list").length > 9]).toEqual([false, true]);
	await walk(game, ["btnBack", { gm: "guild" }, { gm: "war 3" }, { open: 1606 }, { until: "field/#0/site" }]);
	const holder = GuildWarData.answers.hall?.defender.list[0].name;
	await walk(game, ["field/#0/site", { until: `${holder}的据点` }]);
});

test("details are asked for by the number that names the activity in each group", async () => {
	const byId = (group: number, panel: number) => group === 5010 || group === 5020 || panel === 3106;
	const game = await startGame({
		stranger: listing(({ id, panelID }, group) => (byId(group, panelID) ? { param: 9 } : { id: 9 + id })),
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 5013 }, { until: "限购(3/3)" }, "btnClose"]);
	await walk(game, [{ open: 3100 }, "打赏返利", { until: "已充值0元" }, "每日礼包", { until: "限购(1/1)" }]);
	expect(game.requests("CG_ABS_ACT_DETAIL_QUERY")).toEqual([[163], [141], [142]]);
});

test.each([
	["2.5 s late", 2500, 1],
	["every other time", 0, 2],
])("heart beats that are answered %s hold up no button", async (_, late, each) => {
	let beats = 0;
	const game = await startGame({
		stranger: {
			GC_HEART_BEAT(time) {
				const echo = message("GC_HEART_BEAT", time).slice().buffer;
				if (beats++ % each === 0) timer.once(late, {}, () => Tap.heard(() => MsgHandler.onMessage(echo)));
				return [];
			},
		},
	});
	await walk(game, [{ gm: "level 30" }, { gm: "diamonds 9999" }, 6000, { open: 2001 }, "freeRefreshBtn", 600]);
	for (let taps = 0; taps < 8; taps++)
		await game.tap(game.find("freeRefreshBtn") ? "freeRefreshBtn" : "chargeRefreshBtn", 1000);
	expect(game.requests("CG_SHOP_REFRESH")).toHaveLength(9);
});

test.each<[habit: string, beats: number[], fences: number[]]>([
	["each tenth heart beat, from the first on", [0, 10, 20], []],
	["each tenth heart beat, from the tenth on", [9, 19], []],
	["one fence a login, and no heart beat", [], [0]],
	["one fence a login, and each tenth heart beat", [0, 10, 20], [0]],
])("a server that answers only %s is not given up, and holds up no button", async (_, ...answered) => {
	const count = [0, 0];
	const answers = (kind: 0 | 1) => answered[kind].includes(count[kind]++);
	const game = await startGame({
		stranger: {
			GC_HEART_BEAT: (time) => (answers(0) ? [message("GC_HEART_BEAT", time)] : []),
			GC_UNION_WAR_TIME: (...war) =>
				answered[1].length === 0 || answers(1) ? [message("GC_UNION_WAR_TIME", ...war)] : [],
		},
	});
	await walk(game, [{ gm: "level 30" }, { open: 2001 }, 70_000]);
	expect(game.find("DisconnectPanel")?.name).toBeUndefined();
	await walk(game, ["freeRefreshBtn", 600, "freeRefreshBtn", 600]);
	expect(game.requests("CG_SHOP_REFRESH")).toHaveLength(2);
});

test("a hero that is made two thousand million times over is shown a hundred times", async () => {
	const game = await startGame();
	const hero = HeroSimple.of({ id: 405006, star: 5, cnt: 2 ** 31 - 1 });
	const show = vi.spyOn(PanelManager, "openRewardComPanel").mockImplementation(() => {});
	MsgHandler.onMessage(message("GC_SUIPIAN_SUMMON", 1, [hero], [], []).slice().buffer);
	await game.run();
	expect(show.mock.calls[0][0]).toHaveLength(100);
	show.mockRestore();
});

test.each<[what: string, stranger: Stranger, way: Step[]]>([
	[
		"of what it never locks",
		{
			GC_ROLESYSTEM_QUERY: (systems) => [
				message(
					"GC_ROLESYSTEM_QUERY",
					systems.filter(({ id }) => ![System.timetable, System.fragments].includes(id)),
				),
			],
		},
		["task", "活动日历", { until: "day1/今天" }, { open: 1203 }, { until: "ShardDecomposePre" }],
	],
	[
		"of the equipment that a recipe makes",
		{
			GC_EQUIP_HECHENG_QUERY: (slot, recipes, ...rest) => [
				message(
					"GC_EQUIP_HECHENG_QUERY",
					slot,
					recipes.map(({ itemData: [product, material], ...recipe }) =>
						EquipHechengData.of({ ...recipe, itemData: [ItemData.of({ ...product, equip: [] }), material] }),
					),
					...rest,
				),
			],
		},
		["duanZao", { until: "0/10" }],
	],
	[
		"of a chapter's badge, or a number for the chapter",
		{
			GC_CHENGJIU_QUERY: (records, chapters, attrs, _shown, kind) => [
				message(
					"GC_CHENGJIU_QUERY",
					records.filter(({ taskID }) => taskID > 0),
					chapters,
					attrs,
					0,
					kind,
				),
			],
		},
		["btn7", { until: "chapterName/第1章" }, "chapter2", { until: "chapterName/第2章" }],
	],
])("a server without a record %s", async (_, stranger, way) => {
	const game = await startGame({ stranger });
	await walk(game, [{ gm: "level 30" }, 4000, ...way]);
});

test("a hero who has left his formations is free, though no line-up comes along", async () => {
	let lineUps = true;
	const game = await startGame({
		stranger: {
			GC_COMBAT_POS_QUERY: (...lineUp) => (lineUps ? [message("GC_COMBAT_POS_QUERY", ...lineUp)] : []),
		},
	});
	lineUps = false;
	const [hero] = HeroListControl.dataArr.filter(isHeld);
	const cell = new HeroGrid().setData(hero);
	HeroUnlock.onHeroGridClick(cell, 0);
	await walk(game, ["是", { until: "英雄下阵成功" }]);
	expect([isHeld(hero), cell.gridCom.imgLock.active]).toEqual([false, false]);
});

test("who stood in a mode's own team is free once that is stored as the main line's", async () => {
	let lineUps = true;
	const game = await startGame({
		stranger: {
			GC_COMBAT_POS_QUERY: (...lineUp) => (lineUps || lineUp[8] ? [message("GC_COMBAT_POS_QUERY", ...lineUp)] : []),
		},
	});
	await game.command("level 60", "heroes 40");
	lineUps = false;
	const spare = HeroListControl.dataArr.find((hero) => hero.job < 5 && !isHeld(hero)) as HeroSimple;
	const [{ pos, bagIndex }] = HeroListControl.battleAll[CombatType.mainLine];
	const stands = [];
	for (const hero of [spare, HeroListControl.getHeroByIndex(bagIndex) as HeroSimple]) {
		await walk(game, [() => PanelManager.openBuzhen(null, CombatType.tower, "1"), 1000]);
		CombatControl.lineUp.pieces.set(pos, { hero });
		CombatControl.save(false);
		await walk(game, ["CombatMainPanel/btnBack", 600]);
		stands.push(isHeld(spare));
	}
	expect(stands).toEqual([true, false]);
});

test.each<[what: string, stranger: Stranger, way: Step[]]>([
	[
		"a recast rune can be kept, and then has nothing more to keep",
		{
			GC_FUWEN_REFRESH_QUERY: (now, rolled, price, isRolled) => [
				message("GC_FUWEN_REFRESH_QUERY", now, rolled, price, 1 - isRolled, 0),
			],
		},
		[
			{ gm: "item 80004" },
			{ gm: "item 134 150" },
			() => PanelManager.openfuWenGridTip(FuwenData.getDatasByType()[0]),
			"重铸",
			{ until: "试试手气吧" },
			"btnRoll",
			{ gone: "试试手气吧" },
			"btnSave",
			{ until: "试试手气吧" },
		],
	],
	[
		"a swept guild boss has a result, and a fight its own",
		{
			GC_UNION_ECTYPE_REWARD: (isSweep, ...rest) => [message("GC_UNION_ECTYPE_REWARD", 1 - isSweep, ...rest)],
		},
		[
			{ gm: "heroes 20" },
			{ gm: "guild 2" },
			{ open: 1603 },
			"btn2",
			{ until: "CombatMainPanel" },
			"btnBattle",
			{ until: "BattleRtPanel" },
			3000,
			skipBattle,
			{ until: "BattleWinCommonPanel/tjbtn" },
			{ gone: "BattleWinCommonPanel" },
			1000,
			"扫荡",
			"是",
			{ until: "BattleWinCommonPanel/txtHurt" },
		],
	],
	[
		"a weekly card sends once it is bought, and not before",
		{
			GC_ABS_WEEK_LYCARD_QUERY: (left, gift, days, isBought) => [
				message("GC_ABS_WEEK_LYCARD_QUERY", left, gift, days, isBought, 0),
			],
		},
		[
			"zjm_icon_huodong",
			"铂金周卡",
			{ until: "第1天奖励预览" },
			{ gone: "已发送" },
			"btnBuy",
			{ until: "day7/已发送" },
		],
	],
	[
		"the third of three equal cards makes a hero, and no other",
		{ GC_ZHANBU_BUY_CARD: (isSet) => [message("GC_ZHANBU_BUY_CARD", 1 - isSet)] },
		[
			{ gm: "heroes 40" },
			{ gm: "cards" },
			{ open: 1403 },
			1200,
			"offer1",
			2000,
			{ gone: "RewardCommonPanel" },
			"offer3",
			{ until: "RewardCommonPanel" },
		],
	],
	[
		"the resonance page comes also without a level of its own",
		{
			GC_XINGYAOMEN_GONGMING_QUERY: (slots, _level, ...rest) => [
				message("GC_XINGYAOMEN_GONGMING_QUERY", slots, 0, ...rest),
			],
		},
		[{ gm: "heroes 40" }, "btn2", "共鸣", { until: "slot1" }],
	],
	[
		"the sheet knows the day that can be signed",
		{ GC_LOGIN_SIGN_QUERY: (days) => [message("GC_LOGIN_SIGN_QUERY", days, 0, 0, 0, 0)] },
		[{ open: 3501 }, "立即签到", { until: "今日已签到" }],
	],
	[
		"who founds a guild leads it",
		{ GC_UNION_QUERY: (_post, ...rest) => [message("GC_UNION_QUERY", 0, ...rest)] },
		[{ gm: "guild 1" }, "btn6", { until: "GuildMainPanel" }, "details", { until: "解散公会" }],
	],
	[
		"the first prize of a bounty can be chosen",
		{
			GC_BARTASK_CHOOSE_REWARD: (...prize) =>
				BountyData.bounties ? [message("GC_BARTASK_CHOOSE_REWARD", ...prize)] : [],
		},
		[{ open: 1003 }, "RewordPanel/list/#0/swap", "choice1/选择", { until: "choice1/已选择" }],
	],
	[
		"the cabinet follows a hero's level",
		{
			GC_HERO_BAG_ADD: (hero) => (HeroListControl.getHeroByIndex(hero.index) ? [] : [message("GC_HERO_BAG_ADD", hero)]),
		},
		[{ gm: "supplies" }, "btn2", "cabinet/list/#0", "btnUpLv", "btnBack", { until: "level/6" }],
	],
	[
		"a bounty without heroes has not begun",
		{
			GC_BARTASK_QUERY(...page) {
				for (const bounty of page[10]) bounty.leftTime = Math.max(0, bounty.leftTime);
				return [message("GC_BARTASK_QUERY", ...page)];
			},
		},
		[{ gm: "heroes 40" }, { open: 1003 }, "list/#0/派遣", "一键上阵", "出发", { until: "RewordPanel/加速" }],
	],
	[
		"a finished task that has not been claimed can be",
		{
			GC_DAILYTASK_QUERY(...page) {
				for (const row of [...page[1], ...page[2]]) row.isGet = Number(row.isGet === 2);
				return [message("GC_DAILYTASK_QUERY", ...page)];
			},
		},
		[
			"task",
			"list/#0/领取",
			{ until: "RewardCommonPanel" },
			1200,
			{ tap: [640, 60] },
			{ until: "points/10" },
			{ gone: "list/领取" },
			// A page that is loaded anew has seen no unclaimed row.
			() => Object.assign(TaskData, { isGetClaimed: false }),
			"活动日历",
			"日常任务",
			1500,
			() => expect(TaskData.daily?.tasks[0].isGet).toBe(2),
		],
	],
	[
		"the tower's run goes up to the highest floor that is listed",
		{
			GC_HUANGJINGTOWER_QUERY: (next, a, b, c, d, floors, best) => [
				message("GC_HUANGJINGTOWER_QUERY", next, a, b, c, d, floors.toReversed(), best, 0, 0),
			],
		},
		[{ gm: "heroes 60" }, { gm: "tower 10" }, ...toTowerFight, 3000, skipBattle, { until: "挑战5层" }],
	],
	[
		"who has monsters is a guard, and a riddle is open until it is answered",
		{
			GC_YJTREASURE_QUERY: (a, b, team, c, slabs, ...rest) => {
				const swapped = ({ index, gridData: [slab] }: YjGridNet) => {
					const type = { [Slab.guard]: Slab.dice, [Slab.dice]: Slab.guard }[slab.type] ?? slab.type;
					return YjGridNet.of({ index, gridData: [YjGridDataNet.of({ ...slab, type })] });
				};
				return [message("GC_YJTREASURE_QUERY", a, b, team, c, slabs.map(swapped), ...rest)];
			},
			GC_YJTREASURE_QUESTION: (questions, ...rest) => [
				message(
					"GC_YJTREASURE_QUESTION",
					questions.map((one, at) => YjQuestionNet.of({ ...one, rightSelect: Number(at > 0) })),
					...rest,
				),
			],
			GC_YJTREASURE_QUESTION_SELECT: (slab, id) => [message("GC_YJTREASURE_QUESTION_SELECT", slab, id, 0)],
		},
		[
			{ gm: "heroes 60" },
			{ gm: "relic 1" },
			{ open: 1711 },
			`board/slab${Slab.guard}`,
			{ until: "btnFight" },
			() => PanelManager.close("yjstartBattlePanel"),
			() => expect(RelicData.slabs.find((slab) => slab?.type === Slab.guard && !slab.monster.length)).toBe(undefined),
			`board/slab${Slab.riddle}`,
			"answer1",
			1500,
			"answer1",
			1500,
			"answer1",
			{ gone: "answer1" },
			() => expect(RelicData.riddles?.questions.map(({ answer }) => answer)).toEqual([1, 1, 1]),
		],
	],
	[
		"any dragon skill can be chosen where none is marked as open, and a camp may give nothing",
		{
			GC_COMBAT_POS_ATTR_QUERY: ([first, ...auras], ...rest) => [
				message("GC_COMBAT_POS_ATTR_QUERY", [CombatPosAttrNet.of({ ...first, list: [] }), ...auras], ...rest),
			],
			GC_MOSHOU_COMBAT_SKILL_QUERY: (skills) => [
				message(
					"GC_MOSHOU_COMBAT_SKILL_QUERY",
					skills.map((skill) => MoshouSkill.of({ ...skill, state: 0 })),
				),
			],
		},
		[
			{ gm: "dragon 1" },
			{ open: 1004 },
			1000,
			"阵营克制",
			{ until: "CombatRingPanel/auras" },
			() => PanelManager.close("CombatRingPanel"),
			"btnSkillSelect",
			"DragonSkillSelectPanel/list/#2/选择",
			{ gone: "DragonSkillSelectPanel" },
		],
	],
	[
		"a result that names no screen leads back to where the fight began",
		{ GC_COMBAT_FINISH: (finish) => [message("GC_COMBAT_FINISH", CombatFinishData.of({ ...finish, panelIDs: [] }))] },
		[
			{ gm: "heroes 60" },
			{ gm: "guild 2" },
			{ open: 1706 },
			"挑战",
			{ until: "BattleRtPanel" },
			3000,
			skipBattle,
			{ until: "BattleWinType7Panel" },
			{ until: "FuBenPanel", within: 20_000 },
			() => expect(CopyData.pages.has(3)).toBe(true),
			...Object.entries({ 9: "BraveManTriedSelectPanel", 10: "yjTreasurePanel", 11: "GuildBossPanel" }).flatMap(
				([type, screen]): Step[] => [
					{ gm: `battle ${type} 1` },
					{ until: "BattleRtPanel" },
					3000,
					skipBattle,
					{ until: screen, within: 20_000 },
				],
			),
		],
	],
	[
		"a climb that ends unseen is told by its own word alone",
		{ GC_COMBAT_FINISH: () => [] },
		[
			{ gm: "heroes 60" },
			{ gm: "abyss 900 30" },
			{ until: "BattleRtPanel" },
			3000,
			"DaohangPanel/btn1",
			3000,
			() => BattleData.datas.get(CombatType.abyss)?.askResult(),
			{ until: "JWSYBattleEndPanel" },
			() => expect(BattleData.isRunning(CombatType.abyss)).toBe(false),
		],
	],
	[
		"a won floor of the abyss is told by its blessings alone",
		{ GC_COMBAT_FINISH: () => [] },
		[
			{ gm: "heroes 60" },
			{ open: 1709 },
			1500,
			"btnBegin",
			1500,
			"btnBattle",
			{ until: "BattleRtPanel" },
			3000,
			skipBattle,
			9000,
			{ until: "JWSYBuffPanel" },
			() => expect(BattleData.datas.size).toBe(0),
		],
	],
])("numbers that differ from ours decide nothing: %s", async (_, stranger, way) => {
	const game = await startGame({ server: { unlockAll: true }, stranger });
	await walk(game, [{ gm: "level 60" }, 4000, ...way]);
});

test("the merged servers' pages go by their place in the list", async () => {
	const game = await startGame({ stranger: listing(() => ({ panelID: 5020, param: 0 })) });
	await walk(game, [{ open: 5020 }, { until: "本周已登录1天" }, "消费返利", { until: "返利大奖：" }]);
});

test("steps that are only counted fill the page that has asked", async () => {
	const game = await startGame({
		stranger: {
			GC_ABS_XS_REACH_QUERY: (amount, steps) => [
				message(
					"GC_ABS_XS_REACH_QUERY",
					amount,
					steps.map((step, i) => ({ ...step, id: i + 1 })),
				),
			],
		},
	});
	await walk(game, [{ gm: "level 20" }, 4000, { open: 7010 }, { until: "本周已高级召唤0次" }]);
	await walk(game, ["累计消费", { until: "本周已消耗0钻石" }]);
	game.delayRequests(1000);
	await walk(game, [{ gm: "count 38 900" }, 1500, "累计召唤", 750]);
	expect(game.find("本周已高级召唤0次"), "the page that is asked again fills no other").toBeDefined();
});

test("a battle at a place that nobody has drawn is fought at another", async () => {
	const game = await startGame({
		stranger: {
			GC_COMBAT_BEGIN: (a, b, c, units, helps, _map, ...rest) => [
				message("GC_COMBAT_BEGIN", a, b, c, units, helps, 9999, ...rest),
			],
		},
	});
	await walk(game, [{ gm: "level 60" }, { gm: "battle 1" }, { until: "BattleMap" }]);
});

test("the demon lord is fought on the server's evening, whatever day the device has", async () => {
	const game = await startGame({
		server: { now: () => THURSDAY_EVENING },
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, union, vip, a, b, _time, ...rest) => [
				message("GC_ZZ_HUMAN_INFO", role, union, vip, a, b, 0, ...rest),
			],
		},
	});
	await walk(game, ["btncymz", { gm: "level 60" }, { gm: "heroes 90" }, "btnBattle", { until: "CombatMainPanel" }]);
});
