import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	shop: { gm: ["level 20", "item 537 160", "diamonds 500", "banners 10"], way: ["bannerPg"], shows: "限购(3/3)" },
	count: { from: "shop", way: ["goods/#0/priceTag"], shows: "ShopBuyEquitPanel" },
	bought: { from: "count", way: ["ShopBuyEquitPanel/购买"], shows: ["RewardCommonPanel", "9/10"] },
	tabs: { gm: ["level 20", "diamonds 500", "variant 1"], way: [{ open: 3707 }], shows: "ActivityyiwuTapPre/goods" },
	gift: { from: "tabs", way: ["tab2", "list/#0/box", ...closeReward], shows: "限购(2/3)" },
};
