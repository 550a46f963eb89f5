import { expect, test, vi } from "vitest";
import { Input } from "#engine";
import { PanelManager } from "../assets/Script/manager/PanelManager";
import { Msg } from "../assets/Script/net/Msg";
import { MsgHandler } from "../assets/Script/net/MsgHandler";
import { AbsRechargeBackNet, YunYingFuncNet } from "../assets/Script/net/NetData";
import { ChannelSdk } from "../assets/Script/sdk/ChannelSdk";
import { PageData } from "../assets/Script/ui/event/PageData";
import { DotData } from "../assets/Script/ui/mainpanel/DotData";
import { YunyingData } from "../assets/Script/ui/mainpanel/YunyingData";
import { message } from "../server/message";
import { MONDAY_NOON } from "../server/testing/mondayNoon";
import { type MessageReplacements, startGame } from "./game";
import { walk } from "./scenes/steps";

async function play(...commands: string[]) {
	const game = await startGame();
	await game.command(...commands);
	await game.run(1500);
	game.dropPopups();
	for (const window of ["RoleLvUpPanel", "guideSpeakPromptPanel", "RewardCommonPanel"] as const)
		PanelManager.close(window);
	await game.run(500);
	return game;
}

const isHubOpen = () => PanelManager.isOpened("ActivityPanel");

test("a link to a tab that the server doesn't list shows one toast and the first tab", async () => {
	const game = await play("level 2");
	PanelManager.openActivityPanelByPanelId(3307);
	await walk(game, [{ until: "功能暂未开放" }, { until: "前往充值" }, "backBtn", { gone: "功能暂未开放" }]);
	await walk(game, ["zjm_icon_huodong", { until: "前往充值" }]);
	expect(game.find("功能暂未开放")).toBeFalsy();
});

test("the screen of the first days closes when they end; the other activities and a battle stay open", async () => {
	const game = await play("newcomer 10");
	await walk(game, ["zjm_icon_kaifu", { until: "解封进度" }, { gone: "ActivityPanel" }, { gone: "zjm_icon_kaifu" }]);
	await walk(game, [{ gm: "newcomer 6" }, "zjm_icon_kaifu", "backBtn", "zjm_icon_huodong", 8000]);
	expect(isHubOpen()).toBe(true);
	await walk(game, ["backBtn", { gm: "newcomer 6" }, "zjm_icon_kaifu", "backBtn", 8000, "zjm_icon_huodong", 2000]);
	expect(isHubOpen()).toBe(true);
	await walk(game, ["backBtn", { gm: "newcomer 6" }, "zjm_icon_kaifu", "backBtn", "zjm_icon_huodong", "btnPlay", 5000]);
	expect([isHubOpen(), PanelManager.isOpened("BattleMap")]).toEqual([false, true]);
	await walk(game, [{ gone: "BattleMap" }, { until: "zjm_icon_huodong" }]);
});

test("in its last hour an event's tab counts the seconds", async () => {
	const game = await startGame({ server: { now: () => MONDAY_NOON + 155.5 * 3600 } });
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3301 }, 2000]);
	const seen = new Set<string>();
	for (let second = 0; second < 3; second++) {
		seen.add(game.texts("ActivityPanel").find((text) => /^剩余:29分\d+秒$/.test(text)) ?? "");
		await game.run(1000);
	}
	expect([seen.size, seen.has("")]).toEqual([3, false]);
});

test("the screen of the first days also closes when the server's clock jumps past their end", async () => {
	const game = await play("level 2");
	await walk(game, ["zjm_icon_kaifu", "萌新福利", { gm: "clock 170" }, { until: "解封进度", within: 2000 }]);
	await walk(game, [{ gm: "clock 510" }, { gone: "ActivityPanel", within: 2000 }]);
});

test("a red dot that changes while the list is loading doesn't cancel the requested tab", async () => {
	const game = await play("level 10");
	await walk(game, ["zjm_icon_huodong", "backBtn", 500]);
	game.delayRequests(500);
	Msg.CG_ABS_365CARD_DRAW(110);
	PanelManager.openActivityPanelByPanelId(3307);
	await walk(game, [{ until: "当前召唤积分", within: 3000 }]);
});

test("the delivery of one fund doesn't fill the page of the other", async () => {
	const game = await play("level 10");
	await walk(game, ["zjm_icon_huodong", "无限召唤", { gm: "buy 25" }, 1000]);
	expect(game.texts("ActivityUnlimitedCallPre")).toEqual(expect.arrayContaining(["第1天", "待激活"]));
});

test("the first recharge can be claimed, and again on the next day while its page is open", async () => {
	const game = await play("charge 1");
	await walk(game, [{ open: 3302 }, "累充98元", { until: "前往充值" }, "首充6元", "getBtn", { until: "明天再来" }]);
	await walk(game, [{ gm: "days 1" }, { until: "getBtn" }]);
});

test("the weekly card is paid once, however often it is tapped", async () => {
	const game = await play("level 5");
	await walk(game, ["zjm_icon_huodong", "铂金周卡", { until: "btnBuy" }]);
	const [button, pay] = [game.get("btnBuy"), vi.spyOn(ChannelSdk, "pay")];
	for (const pause of [0, 1500]) {
		Input.tap(button);
		await game.run(pause);
	}
	PanelManager.close("RewardCommonPanel");
	await walk(game, [1000, () => Input.tap(button), { until: "每日凌晨0点邮件发放奖励" }]);
	expect(pay).toHaveBeenCalledOnce();
});

test("the icon's red dot disappears when the new tabs have been opened and nothing is left to claim", async () => {
	const game = await play("level 5");
	const isLit = () => DotData.lit.has("setHuoDongHongDian");
	await walk(game, ["zjm_icon_huodong", "365王卡", "collect", 2000, "backBtn", 500]);
	expect(isLit()).toBe(true);
	await walk(game, ["zjm_icon_huodong", "铂金周卡", "backBtn", 500]);
	expect(isLit()).toBe(false);
});

test("on a slow connection, a double tap exchanges one hero; the back button leads to the exchange", async () => {
	const game = await play("level 10", "score 1200");
	await walk(game, [
		{ open: 3307 },
		1000,
		() => game.delayRequests(1500),
		"list/#0/兑换",
		"btnConfirm",
		"list/#0/兑换",
	]);
	await walk(game, [{ until: "HeroShowPanel" }, 3000]);
	expect(isHubOpen()).toBe(false);
	PanelManager.close("HeroShowPanel");
	await walk(game, [1500, "btnbackNode", { until: "限购(1/2)" }]);
});

test("a link to the store's gifts waits for their list; a link to the diamonds changes the tab of the open store", async () => {
	const game = await play("level 30");
	await walk(game, [{ open: 3104 }, { until: "限购(2/2)" }, { open: 3100 }, { until: "6480钻石" }]);
	// The player taps another tab while the link still waits for its data. That tab must stay open.
	await walk(game, ["fanhuiBtn", () => YunyingData.groups.clear(), () => game.delayRequests(1000)]);
	await walk(game, [{ open: 3104 }, "尊贵VIP", 3000]);
	expect(PanelManager.peek("RechargePanel")?.shownTab).toBe(3102);
});

test("the rows of both rebate messages appear in one list", async () => {
	const game = await play("level 30");
	await walk(game, [{ open: 3101 }, "打赏返利", { until: "已充值0元" }]);
	const steps = (need: number) => [AbsRechargeBackNet.of({ id: need, need })];
	MsgHandler.onMessage(message("GC_ABS_RECHARGE_BACK_QUERY", steps(7), 5, 2, 0, 0, 0, 3106).buffer);
	MsgHandler.onMessage(message("GC_RECHARGE_BACK_QUERY", steps(9), 5, 2, 1).buffer);
	await game.run();
	expect(game.texts("RechargePanel")).toEqual(expect.arrayContaining(["已充值5元", "累计充值7元", "累计充值9元"]));
});

test("the answer to a claim doesn't fill the page that is opened before it arrives", async () => {
	const game = await play("level 20", "count 13 12");
	await walk(game, [{ open: 7010 }, { until: "list/#0/领取" }, () => game.delayRequests(1000)]);
	await walk(game, ["list/#0/领取", 500, "累计消费", 700]);
	const goalsOf = (panel: number) => PageData.of("GC_ABS_XS_REACH_QUERY", panel)?.[1].map(({ state }) => state);
	expect([goalsOf(7011)?.[0], goalsOf(7012)]).toEqual([2, undefined]);
	await walk(game, [{ until: "本周已消耗0钻石" }]);
});

test("late gifts of the store don't appear in the hero event", async () => {
	const game = await play("level 20");
	await walk(game, [{ open: 3706 }, { until: "限购(6/6)" }, { open: 3100 }, { until: "每周礼包" }]);
	await walk(game, [() => game.delayRequests(600), "每周礼包", 100, () => PanelManager.close("RechargePanel"), 2000]);
	expect(game.texts("HeroActivityPanel/list")).toContain("限购(6/6)");
	// A payment may also be completed after the store has closed. The server then sends the store's list of gifts.
	await walk(game, [{ gm: "buy 33" }, 900]);
	expect(game.texts("HeroActivityPanel/list")).toContain("限购(6/6)");
});

test("further taps on the tab of an event don't delay its page", async () => {
	const game = await play("level 30");
	await walk(game, [{ open: 3301 }, { until: "前往充值" }, () => game.delayRequests(1000)]);
	await walk(game, ["铂金周卡", 400, "铂金周卡", 400, "铂金周卡", { until: "btnBuy", within: 400 }]);
});

test("an event shows its gifts after the connection was lost while those of the store were loading", async () => {
	const game = await play("level 30");
	await walk(game, [{ open: 3100 }, { until: "每周礼包" }, () => game.delayRequests(1000), "每周礼包", 100]);
	await game.dropConnection();
	await walk(game, ["重新连接", 3000, { open: 3707 }, { until: "彩带纸×60", within: 3000 }]);
});

/** Changes fields of the event entries that the server sends. */
const listing = (change: (entry: YunYingFuncNet, group: number) => Partial<YunYingFuncNet>): MessageReplacements => ({
	GC_YUNYING_GROUP_LIST(group, entries) {
		const changed = entries.map((entry) => YunYingFuncNet.of({ ...entry, ...change(entry, group) }));
		return [message("GC_YUNYING_GROUP_LIST", group, changed)];
	},
	GC_YUNYING_GROUP_UPDATE: () => [],
});

test("events without an end stay open: the hub, the welfare, the store, the races", async () => {
	const game = await startGame({
		replaceMessages: {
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
		replaceMessages: {
			GC_YUNYING_GROUP_LIST: (group, entries) => [message("GC_YUNYING_GROUP_LIST", group, entries.toReversed())],
		},
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 3301 }, { until: "第15天" }]);
});

test("details are requested with the number that identifies the activity in its group", async () => {
	const byId = (group: number, panel: number) => group === 5010 || group === 5020 || panel === 3106;
	const game = await startGame({
		replaceMessages: listing(({ id, panelID }, group) => (byId(group, panelID) ? { param: 9 } : { id: 9 + id })),
	});
	await walk(game, [{ gm: "level 30" }, 4000, { open: 5013 }, { until: "限购(3/3)" }, "btnClose"]);
	await walk(game, [{ open: 3100 }, "打赏返利", { until: "已充值0元" }, "每日礼包", { until: "限购(1/1)" }]);
	expect(game.requests("CG_ABS_ACT_DETAIL_QUERY")).toEqual([[163], [141], [142]]);
});

test("the pages for merged servers are matched by their place in the list", async () => {
	const game = await startGame({ replaceMessages: listing(() => ({ panelID: 5020, param: 0 })) });
	await walk(game, [{ open: 5020 }, { until: "本周已登录1天" }, "消费返利", { until: "返利大奖：" }]);
});
