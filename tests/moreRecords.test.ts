// Plays pages with more or fewer records than our own server sends: all of them must be visible and usable.
import { expect, test } from "vitest";
import { ScrollView } from "#engine";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import { NdCustomNet, VipPowerDesc, XyGmGridNet } from "../assets/Script/net/NetData";
import type { MessageName } from "../assets/Script/net/wire/protocol";
import { message } from "../server/message";
import { type MessageReplacements, startGame } from "./game";
import { locate } from "./scenes/locate";
import { closeReward, type Path, type Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

/** Swipes to the end of a list, so that the next step needn't scroll. */
const swipeToEnd =
	(list: Path): Step =>
	async (game) => {
		const [scroll] = locate(list)[0].getComponentsInChildren(ScrollView);
		const by: [number, number] = scroll.horizontal ? [-300, 0] : [0, 300];
		expect(scroll.maxOffset).toBeGreaterThan(0);
		for (let swipes = 0; swipes < 9 && scroll.offset < scroll.maxOffset; swipes++)
			await walk(game, [{ drag: list, by }, 1500]);
		expect(scroll.offset).toBe(scroll.maxOffset);
	};

/** Changes all lists in the messages with these names. */
function changeLists(names: MessageName[], change: (records: unknown[]) => unknown[]): MessageReplacements {
	const replace =
		(name: MessageName) =>
		(...values: unknown[]) => [
			message(name, ...(values.map((value) => (Array.isArray(value) ? change(value) : value)) as never)),
		];
	return Object.fromEntries(names.map((name) => [name, replace(name)]));
}

type Page = [name: string, messages: MessageName[], way: Step[]];

const openMerger: Step[] = [{ gm: "clock 24" }, { open: PanelId.merger }];

// The last record is a copy of the first one, so that our server accepts its request.
// biome-ignore format: a table
test.each<Page>([
	["diamond packs", ["GC_TOPUP_QUERY"], [
		{ open: PanelId.diamondPacks }, { until: "packs" }, swipeToEnd("packs"), "packs/#14", ...closeReward,
	]],
	["login days of the merger", ["GC_ABS_ND_SEVEN_DAY_QUERY"], [
		...openMerger, swipeToEnd("days"), "days/#13/领取", ...closeReward, { until: "days/#13/已领取" },
	]],
	["deals of the merger", ["GC_ABS_HF_SECKILL_GIFT_QUERY"], [
		...openMerger, "限时秒杀", swipeToEnd("deals"), "deals/#11/buy", ...closeReward, { until: "deals/#11/已售罄" },
	]],
	["rebates of the merger", ["GC_ABS_HF_USE_DIAMOND_QUERY"], [
		{ gm: "count 38 900" }, ...openMerger, "消费返利", swipeToEnd("rows"), "rows/#7/领取", ...closeReward,
	]],
	["gifts of the merger", ["GC_ABS_ACT_PREMIUM_GIFT_QUERY"], [
		...openMerger, "合服礼盒", swipeToEnd("gifts"), "gifts/#5/buy", ...closeReward,
	]],
	["wishes of the merger", ["GC_ABS_HF_WISH_CUP_QUERY"], [
		...openMerger, "许愿圣杯", swipeToEnd("wishes"), "wishes/#11", { until: "wishes/#11/tick" },
	]],
	["special gifts", ["GC_ABS_ACT_PREMIUM_GIFT_QUERY"], [
		{ open: PanelId.specialGifts }, swipeToEnd("gifts"), "gifts/#5/buy", ...closeReward,
	]],
	["nobles' packs", ["GC_TEQUANSHOP_QUERY"], [
		{ gm: "diamonds 900" }, { open: PanelId.privileges }, swipeToEnd("packs"), "packs/#5/buy", "是",
		...closeReward, { until: "packs/#5/已激活" },
	]],
	["guild skills", ["GC_UNION_TECHNOLOGY_QUERY"], [
		{ gm: "guild" }, { gm: "item 109 100" }, { gm: "item 101 9000" }, { open: PanelId.guildScience },
		swipeToEnd("skills"), "skills/#7/升级", { until: "skills/#7/~Lv.1" },
	]],
	["red packets for sale", ["GC_UNION_SEND_RED_BAG_QUERY"], [
		{ gm: "guild" }, { open: PanelId.guildPackets }, "发红包",
		swipeToEnd("offers"), "offers/#5/pay", ...closeReward, { until: "offers/#5/今日还可发放2次" },
	]],
	["tasks of the blind boxes", ["GC_ABS_ACT_MANGHE_QUERY"], [
		{ open: PanelId.blindBox }, { until: "nodeTask" }, 1000, swipeToEnd("nodeTask"), "nodeTask/#5", ...closeReward,
		{ until: "nodeTask/#5/tick" },
	]],
])("the last record of twice as many can be used: %s", async (_, names, way) => {
	const replaceMessages = changeLists(names, (records) => [...records, ...records.toReversed()]);
	const game = await startGame({ server: { unlockAll: true }, replaceMessages });
	await walk(game, [{ gm: "level 60" }, 4000, ...way]);
});

test("all resonance slots and VIP privileges are visible, and an 11th slot can be unlocked", async () => {
	const slots = Array.from({ length: 10 }, (_, at) => XyGmGridNet.of({ index: at + 1 }));
	const game = await startGame({
		replaceMessages: {
			GC_XINGYAOMEN_GONGMING_QUERY: (_, ...rest) => [message("GC_XINGYAOMEN_GONGMING_QUERY", slots, ...rest)],
			GC_VIP_POWER_QUERY(power, ...rest) {
				power.descs = Array.from({ length: 9 }, (_, at) => VipPowerDesc.of({ desc: `特权${at}` }));
				return [message("GC_VIP_POWER_QUERY", power, ...rest)];
			},
		},
	});
	await walk(game, [{ gm: "level 60" }, { open: PanelId.resonance }, swipeToEnd("slots"), "slots/#10"]);
	expect(game.requests("CG_XINGYAOMEN_GONGMING_OPEN_QUERY")).toEqual([[11]]);
	await walk(game, [{ open: PanelId.vip }, swipeToEnd("lines"), { until: "特权8" }]);
});

const buttonsIn =
	(page: Path, count: number): Step =>
	(game) =>
		expect(game.texts(page).filter((text) => /^(领取|未达成)$/.test(text))).toHaveLength(count);

// biome-ignore format: a table
test.each<Page>([
	["login days of the merger", ["GC_ABS_ND_SEVEN_DAY_QUERY"], [...openMerger, buttonsIn("HefuRewardPre", 3)]],
	["login days of the festival", ["GC_ABS_ND_SEVEN_DAY_QUERY"], [
		{ open: PanelId.festival }, buttonsIn("FestivalDaysPre", 3),
	]],
	["login days of the month", ["GC_ABS_ND_SEVEN_DAY_QUERY"], [
		{ open: PanelId.cycle }, "登录有礼", buttonsIn("LoginDaysPre", 3),
	]],
	["thrones", ["GC_THE_STARS_QUERY"], [
		{ open: PanelId.throne }, { until: "thrones" }, () => expect(locate("thrones/holder")).toHaveLength(4),
	]],
])("half as many records leave no empty places: %s", async (_, names, way) => {
	const replaceMessages = changeLists(names, (records) => records.slice(0, records.length / 2));
	const game = await startGame({ server: { unlockAll: true }, replaceMessages });
	await walk(game, [{ gm: "level 60" }, 4000, ...way, 1000]);
});

test("a festival's gift follows the one that is sold out, and all its items can be chosen", async () => {
	const game = await startGame({
		server: { unlockAll: true },
		replaceMessages: {
			GC_ABS_ND_CUSTOM_QUERY: ([gift]) => {
				const soldOut = NdCustomNet.of({ ...gift, id: 99, nowCnt: gift.limitCnt });
				const next = NdCustomNet.of({ ...gift, first: [...gift.first, ...gift.first] });
				return [message("GC_ABS_ND_CUSTOM_QUERY", [soldOut, next])];
			},
		},
	});
	await walk(game, [
		...[{ gm: "level 60" }, 4000, { open: PanelId.festival }, "私人定制", "挑选道具"],
		...[{ until: "slot1/任选一件" }, 1000, swipeToEnd("slot1/options"), "slot1/options/#3"],
		...["slot2/options/#0", "slot3/options/#1", "保存选择"],
	]);
	expect(game.requests("CG_ABS_ND_CUSTOM_CHOSE_ITEM")).toEqual([[expect.any(Number), 1, 4, 1, 2]]);
});

test("the second wheel keeps no rewards of the first one", async () => {
	const game = await startGame({
		replaceMessages: {
			GC_ZHUANPAN_QUERY(...values) {
				const [wheel, , , , , , , rewards] = values;
				if (wheel === 2) rewards.length = 2;
				return [message("GC_ZHUANPAN_QUERY", ...values)];
			},
		},
	});
	const rewards = () => locate("progressPrizeNode/button").length;
	await walk(game, [{ gm: "level 60" }, { open: PanelId.wheel }, { until: "progressPrizeNode/button" }]);
	expect(rewards()).toBe(5);
	await walk(game, ["introduceTypeBtn", { until: "寻星10次" }]);
	expect(rewards()).toBe(2);
});
