import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

const rich = ["level 30", "wallet"];
const buys = ["ShopBuyEquitPanel/btn3", ...closeReward];

export const scenes: Scenes = {
	poor: { gm: ["level 7", "gold 0", "diamonds 0"], way: ["shop"], shows: ["ShopPanel", "(2/2)"] },
	soldOut: { gm: rich, way: ["shop", "goodsContent/#2/priceTag", ...buys], shows: "goodsContent/#2/已售完" },
	refreshed: { from: "soldOut", way: ["freeRefreshBtn", "freeRefreshBtn", 1200, "chargeRefreshBtn"], shows: "1/10" },
	delivered: { from: "soldOut", way: [{ gm: "clock 6" }, { gone: "已售完" }], shows: "ShopPanel" },
	items: { gm: rich, way: [{ open: 2002 }], shows: "所有商品买完自动重置" },
	buy: { from: "items", way: ["goodsContent/#2/priceTag", "最大"], shows: "ShopBuyEquitPanel/5" },
	souls: { from: "items", way: ["分解商店"], shows: "重置" },
	reset: { from: "souls", way: ["infiniteRefreshBtn"], shows: "是否消耗100钻石进行重置？", leave: ["否"] },
	battle: { from: "items", way: ["战场商城", "龙族商店"], shows: "goodsContent/兽灵丹" },
	exchange: { gm: rich, way: [{ open: 1306 }], shows: ["ProphetExchangePanel", "每周限购："] },
	exchanged: {
		from: "exchange",
		way: ["ProphetExchangePanel/英雄兑换", "ProphetExchangePanel/list/#1/priceTag", "ShopBuyEquitPanel/btn3"],
		shows: ["RewardCommonPanel", "已售完"],
	},
	gold: {
		gm: ["level 8"],
		way: [{ until: "tongqian/hongdian" }, "tongqian/btnAdd"],
		shows: ["GetGoldPanel", "offer1/hongdian"],
	},
	goldTaken: { from: "gold", way: ["免费", { gone: "tongqian/hongdian" }], shows: "今日剩余0次" },
};
