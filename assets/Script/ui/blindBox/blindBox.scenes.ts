/*
 * Describes test scenes for the blind box shop, from buying boxes and the gift to claiming prizes.
 * The expected texts follow from the amounts: 25 keys become 24 after one box and 15 after ten.
 */
import type { Scenes } from "../../../../tests/scenes/Scene";

/**
 * Waits for the boxes to open, then taps near the corner to close the rewards.
 */
const unpacked = [2500, { tap: [100, 100] as [number, number] }];
const draws = ["立即下单", ...unpacked];
const claims = ["milestone", ...unpacked];

/**
 * In `milestones`, two orders of ten and one single box make the 21 draws in "21/30抽".
 */
export const scenes: Scenes = {
	shop: {
		gm: ["level 20", "item 540 25", "banners 8"],
		way: ["bannerPg"],
		shows: ["剩余60抽必出红装", "25/1"],
		busy: [500],
	},
	noKeys: {
		gm: ["level 20"],
		way: [{ open: 3702 }, "立即下单", { until: "盲盒钥匙不足，是否前往购买？" }, "是"],
		shows: ["限购2/3", "10/1"],
		busy: [500],
	},
	one: { from: "shop", way: ["立即下单"], shows: ["RewardCommonPanel", "24/1"], busy: [500] },
	ten: { from: "shop", way: ["select10", "立即下单", 2500], shows: ["node10/itemName", "15/10"], busy: [500] },
	milestones: {
		from: "shop",
		way: ["select10", ...draws, ...draws, "select1", ...draws, ...claims, ...claims, ...claims, ...claims, "milestone"],
		shows: ["21/30抽", "50抽"],
		busy: [500],
	},
	odds: { from: "shop", way: ["偷看一眼"], shows: "0.25%", busy: [500] },
	soldOut: {
		gm: ["level 20"],
		way: [
			{ gm: "buy 61" },
			{ gm: "buy 61" },
			{ gm: "buy 61" },
			...unpacked,
			{ open: 3702 },
			"nodeTask/#0",
			...unpacked,
		],
		shows: ["已售罄", "nodeTask/#0/tick", "31/1"],
		busy: [500],
	},
};
