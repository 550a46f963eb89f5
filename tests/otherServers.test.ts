// Tests the client with other game servers. They send the same messages, but may use other numbers for states and kinds,
// or leave out values that the client could do without.
import { expect, test } from "vitest";
import { ItemId } from "../assets/Script/configs/ItemId";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import { Slab } from "../assets/Script/configs/RelicDefine";
import { System } from "../assets/Script/configs/SystemDefine";
import { RequestTracker } from "../assets/Script/core/RequestTracker";
import { GameWorld } from "../assets/Script/GameWorld";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import {
	AbsDabiaoNet,
	CombatFinishData,
	DrawCardOpNet,
	EquipHechengData,
	ItemData,
	MoshouSkill,
	YunYingFuncNet,
} from "../assets/Script/net/NetData";
import { Hero } from "../assets/Script/role/Hero";
import { skipBattle } from "../assets/Script/ui/battle/battleEnd";
import { HeroListControl } from "../assets/Script/ui/HeroListPanel/HeroListControl";
import { HeroControl } from "../assets/Script/ui/HeroPanel/HeroControl";
import { meetsGuide } from "../assets/Script/ui/TreasurePanel/treasure.scenes";
import { toTowerFight } from "../assets/Script/ui/tower/tower.scenes";
import { ServerClock } from "../assets/Script/utils/ServerClock";
import { HOUR } from "../server/calendar";
import { warCommands } from "../server/features/guildWar/commands";
import { runOf } from "../server/features/relic/run";
import { boardOf } from "../server/features/tasks/bountyBoard";
import { message } from "../server/message";
import type { Player } from "../server/Player";
import { type MessageReplacements, startGame } from "./game";
import { closeReward, type Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

interface Case {
	replaceMessages: MessageReplacements;
	way: Step[];
}

const markClaimed = (state: number) => (state === 2 ? 2 : 0);
const closeHero: Step[] = [{ until: "HeroShowPanel" }, 1500, "HeroShowPanel/back", 600];
/** Replaces values of all events, and sends no updates of events. */
const changeEvents = (change: (event: YunYingFuncNet) => Partial<YunYingFuncNet>): MessageReplacements => ({
	GC_YUNYING_GROUP_LIST: (group, events) => [
		message(
			"GC_YUNYING_GROUP_LIST",
			group,
			events.map((event) => YunYingFuncNet.of({ ...event, ...change(event) })),
		),
	],
	GC_YUNYING_GROUP_UPDATE: () => [],
});
/** Changes the role on the server, without a message to the client. */
const changeRole =
	(change: (player: Player) => void): Step =>
	({ server }) => {
		const player = server.players.get(Hero.uuid);
		player?.act("a test", () => change(player));
	};

const cases: Record<string, Case> = {
	"a battle on a map that doesn't exist here": {
		replaceMessages: {
			GC_COMBAT_BEGIN: (a, b, c, units, helps, _map, ...rest) => [
				message("GC_COMBAT_BEGIN", a, b, c, units, helps, 9999, ...rest),
			],
		},
		way: [{ gm: "battle 1" }, { until: "BattleMap" }],
	},
	"heroes who gain levels and stars, or lose them, without a new record": {
		replaceMessages: {
			GC_HERO_BAG_ADD: (hero) => (HeroListControl.getHeroByIndex(hero.index) ? [] : [message("GC_HERO_BAG_ADD", hero)]),
		},
		way: [
			...[{ gm: "supplies" }, { gm: "hero 103001 1 3 4" }, 1000],
			() => PanelManager.openHeroMain(HeroListControl.dataArr.filter(({ id }) => id === 103001)[0]),
			...["btnUpLv", "tab3", "btnUpStar", { until: "HeroUpgradeStarPanel" }],
			() => expect(HeroControl.dataHero).toMatchObject({ lv: 6, star: 4 }),
			...[{ gm: "hero 305004 150 8" }, { gm: "item 132 12" }, { open: PanelId.rebirth }, "selectButton"],
			...["HeroPalaceSelectMaterialsPanel/list/#0", "selectBtn", "goBackButton", "btnConfirm", ...closeReward],
			...[{ until: "点击选择英雄" }],
		],
	},
	"a guild war whose strongholds are only sent on request": {
		replaceMessages: {
			GC_UNION_WAR_QUERY: (...hall) =>
				RequestTracker.pending.some(({ name }) => name === "CG_UNION_WAR_QUERY")
					? [message("GC_UNION_WAR_QUERY", ...hall)]
					: [],
		},
		way: [
			...[
				{ gm: "heroes 60" },
				{ gm: "guild" },
				{ gm: "war 3" },
				{ open: PanelId.guildWar },
				{ until: "field/#0" },
				1000,
			],
			({ server }) => {
				for (const player of server.online) player.act("a ruin", () => warCommands.ruin[1](player, 1));
			},
			...[1000, "field/#0/site", { until: "GuildWarFight/~的废墟" }],
		],
	},
	"summons that also give items": {
		replaceMessages: {
			GC_DRAWCARD_OP: (result, ...rest) => {
				const items = [ItemData.of({ id: ItemId.hearts, cnt: 5 })];
				return [message("GC_DRAWCARD_OP", DrawCardOpNet.of({ ...result, items }), ...rest)];
			},
		},
		way: [
			...[{ gm: "diamonds 9000" }, { open: PanelId.advancedSummon }, "btnCall1", ...closeHero],
			...["RewardCommonPanel/btnSummon/200", ...closeHero, { until: "RewardCommonPanel/btnSummon" }],
			() => expect(Hero.zuanshi).toBe(8800),
			...[...closeReward, { gm: "item 118" }, { open: PanelId.eliteSummon }, "drawOne", ...closeHero],
			...[{ until: "RewardCommonPanel" }, { gone: "btnSummon" }],
		],
	},
	"a guard of the relics has monsters, and a riddle can be answered without being told the right answer": {
		replaceMessages: {
			GC_YJTREASURE_QUERY(a, b, team, c, slabs, ...rest) {
				const swapped: Record<number, number> = {
					...{ [Slab.guard]: Slab.box, [Slab.box]: Slab.guard },
					...{ [Slab.riddle]: Slab.soul, [Slab.soul]: Slab.riddle },
				};
				for (const { gridData } of slabs) for (const slab of gridData) slab.type = swapped[slab.type] ?? slab.type;
				return [message("GC_YJTREASURE_QUERY", a, b, team, c, slabs, ...rest)];
			},
			GC_YJTREASURE_QUESTION(riddles, prize, slab) {
				for (const riddle of riddles) riddle.answer = riddle.rightSelect = 99;
				return [message("GC_YJTREASURE_QUESTION", riddles, prize, slab)];
			},
			GC_YJTREASURE_QUESTION_SELECT: (slab, id) => [message("GC_YJTREASURE_QUESTION_SELECT", slab, id, 0)],
		},
		way: [
			...[{ gm: "heroes 60" }, { gm: "relic 1" }, { open: PanelId.relic }, `board/slab${Slab.guard}`],
			...[{ until: "btnFight" }, () => PanelManager.close("yjstartBattlePanel")],
			...[`board/slab${Slab.riddle}`, "answer1", 1500, "answer1", 1500, "answer1", { gone: "answer1" }],
		],
	},
	"recipes without the attributes of their product": {
		replaceMessages: {
			GC_EQUIP_HECHENG_QUERY: (slot, recipes, ...rest) => {
				const plain = recipes.map(({ itemData: [product, material], ...recipe }) =>
					EquipHechengData.of({ ...recipe, itemData: [ItemData.of({ ...product, equip: [] }), material] }),
				);
				return [message("GC_EQUIP_HECHENG_QUERY", slot, plain, ...rest)];
			},
		},
		way: ["duanZao", "btn_equip", { until: "0/10" }],
	},
	"a new roll of a piece that the answer doesn't name": {
		replaceMessages: {
			GC_EQUIP_RAMDOM_QUERY: (_piece, rolled, price) => [
				message("GC_EQUIP_RAMDOM_QUERY", ItemData.of({}), rolled, price),
			],
		},
		way: [
			...[
				{ gm: "item 20109 2" },
				{ gm: "item 143 9" },
				{ gm: "item 101 90000" },
				{ open: PanelId.reroll },
				{ until: "试试手气吧" },
			],
			...["btnRoll", { gone: "试试手气吧" }],
		],
	},
	"bounties with another price and more rewards, which any hero can do": {
		replaceMessages: {
			GC_BARTASK_GET_QUERY: (star) => [message("GC_BARTASK_GET_QUERY", star, [])],
			GC_BARTASK_QUERY(...page) {
				for (const bounty of page[10]) bounty.zuanshiNeed *= 7;
				return [message("GC_BARTASK_QUERY", ...page)];
			},
			GC_BARTASK_REWARD_QUERY: (star, items) => [
				message("GC_BARTASK_REWARD_QUERY", star, [
					...items,
					...[107, 108].map((id) => ItemData.of({ ...items[0], id })),
				]),
			],
		},
		way: [
			...[{ gm: "heroes 40" }, { open: PanelId.bounties }, "RewordPanel/list/#0/swap", "choices/#3/选择", "closeBtn"],
			(game) => expect(game.requests("CG_BARTASK_CHOOSE_REWARD")[0][0]).toBe(108),
			...["RewordPanel/list/#0/派遣", "ActivetePanel/heroes/#0"],
			...[{ until: "英雄 1/1" }, "出发", 1000, "ActivetePanel/closeBtn"],
			(game) => expect(game.requests("CG_BARTASK_GET_DO")).toHaveLength(1),
			changeRole(({ role, now }) =>
				Object.assign(boardOf(role).bounties[0], { heroes: ["somebody"], ends: now + HOUR + 5 }),
			),
			...[{ gm: "level 60" }, { until: "hurry/140" }],
			(game) => game.clearTraffic(),
			...[{ until: "hurry/70" }, 2000],
			(game) => expect(game.requests("CG_BARTASK_QUERY")).toHaveLength(1),
			...["hurry", { until: "~是否花费70钻石" }],
		],
	},
	"friends' heroes with other limits, whose offers don't say that they are hired": {
		replaceMessages: {
			GC_DRILL_FRIEND_HELP_QUERY(hired, offers, own) {
				for (const offer of offers) offer.state = Number(offer.state === 2);
				return [message("GC_DRILL_FRIEND_HELP_QUERY", hired, offers, own)];
			},
			GC_LIANYU_HELP_FRIEND_QUERY(offers, ...rest) {
				for (const { heroSimple } of offers) heroSimple.zhandouli *= 1000;
				return [message("GC_LIANYU_HELP_FRIEND_QUERY", offers, ...rest)];
			},
		},
		way: [
			...[{ gm: "heroes 60" }, { gm: "level 24" }, { gm: "friends 10" }, { gm: "trial 1" }, { open: PanelId.trial }],
			...["assistantBtn", "雇佣", "雇佣", "雇佣", "雇佣", 600],
			(game) => expect(game.requests("CG_DRILL_FRIEND_CHOSE")).toHaveLength(4),
			(game) => expect(game.texts("FriendsSupportPanel").filter((text) => text === "已雇佣")).toHaveLength(3),
			...["closeBtn", { open: PanelId.abyss }, "btnZhu", "JWSYSupportPanel/战力超出范围", { until: "已选择" }],
		],
	},
	"slabs of the relics that may be turned from afar": {
		replaceMessages: {},
		way: [
			...[{ gm: "heroes 60" }, { gm: "relic 1" }],
			changeRole((player) => {
				for (const tile of runOf(player).tiles.slice(2)) tile.isOpen = false;
			}),
			...[{ open: PanelId.relic }, "board/slab15", 600],
			(game) => expect(game.requests("CG_YJTREASURE_TOUCH_GRID")).toEqual([[14]]),
		],
	},
	"donations and red packets with unknown states": {
		replaceMessages: {
			GC_UNION_DONATE_QUERY(a, b, c, d, e, kinds, chests) {
				for (const kind of kinds) kind.state = 99;
				return [message("GC_UNION_DONATE_QUERY", a, b, c, d, e, kinds, chests)];
			},
			GC_UNION_RED_BAG_QUERY(packets) {
				for (const packet of packets) packet.statu = 99;
				return [message("GC_UNION_RED_BAG_QUERY", packets)];
			},
		},
		way: [
			...[{ gm: "guild" }, { gm: "packet" }, { gm: "item 101 90000" }, { open: PanelId.guildPackets }],
			...["packets/#0/抢", ...closeReward, { open: PanelId.guildDonation }, "gifts/#0/give"],
			(game) => expect(game.requests("CG_UNION_DONATE_DO")).toHaveLength(1),
		],
	},
	"seals without a record of the chapter's badge": {
		replaceMessages: {
			GC_CHENGJIU_QUERY: (records, ...rest) => [
				message(
					"GC_CHENGJIU_QUERY",
					records.filter(({ taskID }) => taskID > 0),
					...rest,
				),
			],
		},
		way: ["btn7", { until: "chapterName/第1章" }, "chapter2", { until: "chapterName/第2章" }],
	},
	"chapters of seals without red dots": {
		replaceMessages: {
			GC_CHENGJIU_QUERY(records, chapters, ...rest) {
				for (const chapter of chapters) chapter.dot = 0;
				return [message("GC_CHENGJIU_QUERY", records, chapters, ...rest)];
			},
		},
		way: ["btn7", { until: "goals/#0/领取" }, { gone: "btnList/strip/#0/icon_HongDian" }],
	},
	"the next refinement of the dragon, without the highest level that is allowed": {
		replaceMessages: {
			GC_MOSHOU_JINGLIAN_QUERY: (_highest, ...rest) => [message("GC_MOSHOU_JINGLIAN_QUERY", 0, ...rest)],
		},
		way: [{ gm: "dragon 1" }, ...meetsGuide, "精炼", { until: "0/5" }],
	},
	"goals without their progress": {
		replaceMessages: {
			GC_OA_MENGXIN_QUERY(dots, tasks, ...rest) {
				for (const task of tasks) task.nowCnt = 0;
				return [message("GC_OA_MENGXIN_QUERY", dots, tasks, ...rest)];
			},
		},
		way: ["zjm_icon_kaifu", "萌新福利", "list/#0/领取", ...closeReward],
	},
	"new points in the work pass while its page is open": {
		replaceMessages: {},
		way: [
			...[{ open: PanelId.workPass }, { until: "hitworkPre" }, 1000],
			({ server }) => server.players.get(Hero.uuid)?.send(message("GC_HERO_GROWUP_BUY_JIFEN", 1, 0, 100)),
			1000,
			(game) => expect(game.requests("CG_HERO_GROWUP_REWARD_QUERY")).toHaveLength(2),
		],
	},
	"events without names": {
		replaceMessages: changeEvents(() => ({ name: "" })),
		way: [
			...[{ open: PanelId.activities }, { until: "铂金周卡" }, "backBtn"],
			...[{ open: PanelId.festival }, { until: "举国欢庆" }],
		],
	},
	"a list of the first days' events with wrong red dots": {
		replaceMessages: changeEvents(({ red }) => ({ red: 1 - red })),
		way: [
			...[{ gm: "count 13 10" }, { open: PanelId.races }, { until: "tab1/hongdian" }],
			...["tab4", { gone: "tab4/hongdian" }],
		],
	},
	"goals of the week that are just numbered": {
		replaceMessages: {
			GC_ABS_XS_REACH_QUERY: (amount, goals) => [
				message(
					"GC_ABS_XS_REACH_QUERY",
					amount,
					goals.map((goal, i) => AbsDabiaoNet.of({ ...goal, id: i + 1 })),
				),
			],
		},
		way: [{ open: PanelId.cycle }, { until: "本周已高级召唤0次" }, "累计消费", { until: "本周已消耗0钻石" }],
	},
	"gifts of the hero event whose list names a panel of the store": {
		replaceMessages: {
			GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, start, end, _panel, ...rest) => [
				message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, start, end, PanelId.dailyGifts, ...rest),
			],
		},
		way: [
			...[{ gm: "diamonds 5000" }, { open: PanelId.dailyGifts }, { until: "限购(1/1)" }],
			() => PanelManager.close("RechargePanel"),
			...[{ open: PanelId.heroGifts }, "HeroActivityPanel/list/#0/box", { until: "限购(5/6)" }],
		],
	},
	"gifts of the confetti event after those of the month had no answer": {
		replaceMessages: {
			GC_ABS_ACT_PREMIUM_GIFT_QUERY: (gifts, start, end, panel, ...rest) =>
				panel === PanelId.monthlyGifts
					? []
					: [message("GC_ABS_ACT_PREMIUM_GIFT_QUERY", gifts, start, end, panel, ...rest)],
		},
		way: [
			...[{ open: PanelId.monthlyGifts }, 2000, () => PanelManager.close("RechargePanel")],
			...[{ open: PanelId.confetti }, { until: "限购(3/3)" }],
		],
	},
	"dragon skills of which none is marked as unlocked": {
		replaceMessages: {
			GC_MOSHOU_COMBAT_SKILL_QUERY: (skills) => [
				message(
					"GC_MOSHOU_COMBAT_SKILL_QUERY",
					skills.map((skill) => MoshouSkill.of({ ...skill, state: 0 })),
				),
			],
		},
		way: [
			...[{ gm: "dragon 1" }, { open: PanelId.formation }, 1000, "btnSkillSelect"],
			...["DragonSkillSelectPanel/list/#2/选择", { gone: "DragonSkillSelectPanel" }],
		],
	},
	"results that name no screen lead back to where the fight began": {
		replaceMessages: {
			GC_COMBAT_FINISH: (finish) => [message("GC_COMBAT_FINISH", CombatFinishData.of({ ...finish, panelIDs: [] }))],
		},
		way: [
			...[{ gm: "heroes 60" }, { gm: "guild 2" }, { open: PanelId.dragonCopy }, "挑战"],
			...[{ until: "BattleRtPanel" }, 3000, skipBattle, { until: "FuBenPanel/~幼龙", within: 20_000 }],
			...Object.entries({ 9: "BraveManTriedSelectPanel", 10: "yjTreasurePanel", 11: "GuildBossPanel" }).flatMap(
				([type, screen]): Step[] => [
					...[{ gm: `battle ${type} 1` }, { until: "BattleRtPanel" }, 3000],
					...[skipBattle, { until: screen, within: 20_000 }],
				],
			),
		],
	},
	"floors of the tower in another order": {
		replaceMessages: {
			GC_HUANGJINGTOWER_QUERY: (next, a, b, c, d, floors, ...rest) => [
				message("GC_HUANGJINGTOWER_QUERY", next, a, b, c, d, floors.toReversed(), ...rest),
			],
		},
		way: [{ gm: "heroes 60" }, { gm: "tower 10" }, ...toTowerFight, 3000, skipBattle, { until: "挑战5层" }],
	},
	"a guild war without its state, and strongholds without their names": {
		replaceMessages: {
			GC_UNION_WAR_INFO(_uuid, _guild, _index, _star, ...rest) {
				for (const difficulty of rest[4]) difficulty.diff = 99;
				return [message("GC_UNION_WAR_INFO", "", "", 99, 0, ...rest)];
			},
			GC_UNION_WAR_STATE: () => [],
		},
		way: [
			...[{ gm: "heroes 60" }, { gm: "guild" }, { gm: "war 3" }, { open: PanelId.guildWar }],
			...["field/#0/site", "first/#1/挑战", { until: "BattleRtPanel" }],
			(game) => expect(game.requests("CG_COMBAT_BEGIN")[0][0]).toMatch(/\w\|2$/),
		],
	},
	"a guild war that hasn't begun, with goals that can't be claimed yet": {
		replaceMessages: {
			GC_UNION_WAR_STATE: (_state, ...rest) => [message("GC_UNION_WAR_STATE", 9, ...rest)],
			GC_UNION_WAR_CHENGJIU(kind, goals) {
				for (const goal of goals) goal.cnt = goal.maxCnt;
				return [message("GC_UNION_WAR_CHENGJIU", kind, goals)];
			},
		},
		way: [
			...[{ gm: "heroes 60" }, { gm: "guild" }, { gm: "war 3" }, { open: PanelId.guildWar }, "field/#0/site"],
			(game) => expect(game.texts("GuildWarFight")).not.toContain("挑战"),
			...["GuildWarFight/closeBtn", "成就", { until: "GuildWarAchieve/list/#0" }],
			(game) => expect(game.texts("GuildWarAchieve")).not.toContain("领取"),
		],
	},
	"a server that doesn't send its time": {
		replaceMessages: {
			GC_ZZ_HUMAN_INFO: (role, guild, vip, a, b, _time, ...rest) => [
				message("GC_ZZ_HUMAN_INFO", role, guild, vip, a, b, 0, ...rest),
			],
		},
		way: [() => expect(new Date(ServerClock.now * 1000).getFullYear()).toBeGreaterThan(2024)],
	},
	"a server that only confirms the name of a new role": {
		replaceMessages: {
			GC_ZZ_HUMAN_INFO: (...role) => (GameWorld.instance.isGameEnterOver ? [] : [message("GC_ZZ_HUMAN_INFO", ...role)]),
			GC_ROLE_CREATE_ROLE_CHANGE_MSG: () => [message("GC_ROLE_CREATE_ROLE_CHANGE_MSG", 99)],
		},
		way: [
			({ server }) => Object.assign(server.players.get(Hero.uuid)?.role ?? {}, { name: "" }),
			(game) => game.dropConnection(),
			...["重新连接", { until: "CreateRolePanel" }, { type: "小锡兵", into: "roleName" }, "btnCreate"],
			...[{ gone: "CreateRolePanel" }, { until: "小锡兵" }],
		],
	},
	"a server that only marks what has been claimed or bought": {
		replaceMessages: {
			GC_MONTH_CARD_QUERY(cards, ...extra) {
				for (const card of cards) card.state = markClaimed(card.state);
				return [message("GC_MONTH_CARD_QUERY", cards, ...extra)];
			},
			GC_VIP_POWER_QUERY(power, states) {
				power.libaoState = markClaimed(power.libaoState);
				return [message("GC_VIP_POWER_QUERY", power, states)];
			},
			GC_DAILYTASK_QUERY(reached, tasks, boxes, points) {
				for (const row of [...tasks, ...boxes]) row.isGet = markClaimed(row.isGet);
				return [message("GC_DAILYTASK_QUERY", reached, tasks, boxes, points)];
			},
			GC_HERO_GROWUP_REWARD_QUERY(standing, levels, extra) {
				for (const level of levels) level.state = markClaimed(level.state);
				return [message("GC_HERO_GROWUP_REWARD_QUERY", standing, levels, extra)];
			},
			GC_PRESENT_CHONGJI_QUERY(next, gifts) {
				for (const gift of gifts) gift.state = markClaimed(gift.state);
				return [message("GC_PRESENT_CHONGJI_QUERY", next, gifts)];
			},
		},
		way: [
			...[{ gm: "buy 21" }, ...closeReward, { open: 3303 }, { until: "card1/领取钻石" }, "backBtn"],
			...[{ gm: "vip 2" }, { gm: "diamonds 5000" }, { open: 3102 }, "buyBtn", "是", ...closeReward],
			...[{ until: "已售罄" }, "fanhuiBtn", { gm: "count 2 2" }, { gm: "count 3 1" }, "task"],
			...["list/#0/领取", ...closeReward, "list/#0/领取", ...closeReward, "boxes/stops/#0/box", ...closeReward],
			...[{ open: PanelId.levelGifts }, "WelfarePanel/list/#0/领取", ...closeReward],
			...[{ gm: "item 539 40" }, { open: PanelId.workPass }, "list_yulan/#0/claim", ...closeReward],
		],
	},
	"resonance from a lower level": {
		replaceMessages: {},
		way: [() => Object.assign(Hero.roleBase, { lv: 40 }), "btn2", "共鸣", { until: "共鸣等级" }],
	},
	"no records of systems that need none": {
		replaceMessages: {
			GC_ROLESYSTEM_QUERY(systems) {
				const unsent = [System.forge, System.fragments, System.timetable];
				const sent = systems.filter(({ id }) => !unsent.includes(id));
				return [message("GC_ROLESYSTEM_QUERY", sent)];
			},
		},
		way: [
			...["task", "活动日历", { until: "day1/今天" }, { open: 1203 }, { until: "ShardDecomposePre" }],
			...[() => PanelManager.openduanZao(0), { until: "ForgeEquipSynthesisPre" }, { gone: "closed" }],
		],
	},
};

test.each(Object.entries(cases))("%s", async (_, { replaceMessages, way }) => {
	const game = await startGame({ server: { unlockAll: true }, replaceMessages });
	await walk(game, [{ gm: "level 60" }, 4000, ...way]);
});
