// Other servers send the same messages, but may differ from ours in everything else.
import { expect, test, vi } from "vitest";
import { CombatType } from "../assets/Script/configs/CombatType";
import { GameWorld } from "../assets/Script/GameWorld";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { MsgHandler } from "../assets/Script/net/MsgHandler";
import { CombatFinishData, HeroSimple, RoleBase, YunYingFuncNet } from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { BattleData } from "../assets/Script/ui/battle/BattleData";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { CopyData } from "../assets/Script/ui/copies/CopyData";
import { CombatControl } from "../assets/Script/ui/formation/CombatControl";
import { HeroGrid } from "../assets/Script/ui/grid/HeroGrid";
import { HeroUnlock } from "../assets/Script/ui/grid/HeroUnlock";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { isInUse } from "../assets/Script/ui/HeroPalace/heroesInUse";
import { message } from "../server/message";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import { type Stranger, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

const THURSDAY_EVENING = MONDAY_NOON + (3 * 24 + 7) * 3600;

/** Imitates a server whose event entries differ from ours in these fields. */
const listing = (change: (entry: YunYingFuncNet, group: number) => Partial<YunYingFuncNet>): Stranger => ({
	GC_YUNYING_GROUP_LIST(group, entries) {
		const changed = entries.map((entry) => YunYingFuncNet.of({ ...entry, ...change(entry, group) }));
		return [message("GC_YUNYING_GROUP_LIST", group, changed)];
	},
	GC_YUNYING_GROUP_UPDATE: () => [],
});

test("the naming screen closes when the server sends a name", async () => {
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

test("a new player can name his role whatever the result number is, even if the server doesn't send the role again", async () => {
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, ...rest) =>
				Hero.uuid ? [] : [message("GC_ZZ_HUMAN_INFO", RoleBase.of({ ...role, name: "" }), ...rest)],
			GC_ROLE_CREATE_ROLE_CHANGE_MSG: (result) => [message("GC_ROLE_CREATE_ROLE_CHANGE_MSG", Number(!result))],
		},
	});
	Object.assign(game.server.players.get(Hero.uuid)?.role ?? {}, { name: "" });
	await walk(game, [{ type: "a{b}", into: "roleName" }, "btnCreate", { until: "~特殊符号" }]);
	await walk(game, ["女", { type: "小锡兵", into: "roleName" }, "btnCreate", { gone: "CreateRolePanel" }]);
	expect([Hero.roleBase.name, Hero.roleBase.sex]).toEqual(["小锡兵", 2]);
});

test("if the server doesn't send the player's own card, the name arrives at the next login", async () => {
	const game = await startGame({
		stranger: {
			GC_ZZ_HUMAN_INFO: (role, ...rest) => {
				const name = Hero.uuid ? role.name : "";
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

test("the activities open with the first tab that the server lists", async () => {
	const game = await startGame({
		stranger: {
			GC_YUNYING_GROUP_LIST: (group, entries) => [message("GC_YUNYING_GROUP_LIST", group, entries.toReversed())],
		},
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3301 }, { until: "第15天" }]);
});

test("details are requested with the number that identifies the activity in its group", async () => {
	const byId = (group: number, panel: number) => group === 5010 || group === 5020 || panel === 3106;
	const game = await startGame({
		stranger: listing(({ id, panelID }, group) => (byId(group, panelID) ? { param: 9 } : { id: 9 + id })),
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 5013 }, { until: "限购(3/3)" }, "btnClose"]);
	await walk(game, [{ open: 3100 }, "打赏返利", { until: "已充值0元" }, "每日礼包", { until: "限购(1/1)" }]);
	expect(game.requests("CG_ABS_ACT_DETAIL_QUERY")).toEqual([[163], [141], [142]]);
});

test("a reward of two thousand million copies of a hero shows a hundred of them", async () => {
	const game = await startGame();
	const hero = HeroSimple.of({ id: 405006, star: 5, cnt: 2 ** 31 - 1 });
	const show = vi.spyOn(PanelManager, "openRewardComPanel").mockImplementation(() => {});
	MsgHandler.onMessage(message("GC_SUIPIAN_SUMMON", 1, [hero], [], []).slice().buffer);
	await game.run();
	expect(show.mock.calls[0][0]).toHaveLength(100);
	show.mockRestore();
});

test("a hero who has left his formations is free, even if the server sends no line-ups", async () => {
	let lineUps = true;
	const game = await startGame({
		stranger: {
			GC_COMBAT_POS_QUERY: (...lineUp) => (lineUps ? [message("GC_COMBAT_POS_QUERY", ...lineUp)] : []),
		},
	});
	lineUps = false;
	const [hero] = HeroListControl.dataArr.filter(isInUse);
	const cell = new HeroGrid().setData(hero);
	HeroUnlock.onHeroGridClick(cell, 0);
	await walk(game, ["是", { until: "英雄下阵成功" }]);
	expect([isInUse(hero), cell.gridCom.imgLock.active]).toEqual([false, false]);
});

test("a hero in a mode's own team is free when the main line's team replaces it", async () => {
	let lineUps = true;
	const game = await startGame({
		stranger: {
			GC_COMBAT_POS_QUERY: (...lineUp) => (lineUps || lineUp[8] ? [message("GC_COMBAT_POS_QUERY", ...lineUp)] : []),
		},
	});
	await game.command("level 60", "heroes 40");
	lineUps = false;
	const spare = HeroListControl.dataArr.find((hero) => hero.job < 5 && !isInUse(hero)) as HeroSimple;
	const [{ pos, bagIndex }] = HeroListControl.battleAll[CombatType.mainLine];
	const stands = [];
	for (const hero of [spare, HeroListControl.getHeroByIndex(bagIndex) as HeroSimple]) {
		await walk(game, [() => PanelManager.openBuzhen(null, CombatType.tower, "1"), 1000]);
		CombatControl.lineUp.pieces.set(pos, { hero });
		CombatControl.save(false);
		await walk(game, ["CombatMainPanel/btnBack", 600]);
		stands.push(isInUse(spare));
	}
	expect(stands).toEqual([true, false]);
});

test.each<[what: string, stranger: Stranger, way: Step[]]>([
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
			() => BattleData.datas.get(CombatType.abyss)?.requestResult(),
			{ until: "JWSYBattleEndPanel" },
			() => expect(BattleData.isRunning(CombatType.abyss)).toBe(false),
		],
	],
])("numbers that differ from ours don't matter: %s", async (_, stranger, way) => {
	const game = await startGame({ server: { unlockAll: true }, stranger });
	await walk(game, [{ gm: "level 60" }, 4000, ...way]);
});

test("the pages for merged servers are matched by their place in the list", async () => {
	const game = await startGame({ stranger: listing(() => ({ panelID: 5020, param: 0 })) });
	await walk(game, [{ open: 5020 }, { until: "本周已登录1天" }, "消费返利", { until: "返利大奖：" }]);
});

test("the demon lord can be fought on the server's evening, whatever the device's date is", async () => {
	const game = await startGame({
		server: { now: () => THURSDAY_EVENING },
	});
	await walk(game, ["btncymz", { gm: "level 60" }, { gm: "heroes 90" }, "btnBattle", { until: "CombatMainPanel" }]);
});
