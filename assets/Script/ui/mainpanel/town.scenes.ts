import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	newcomer: { shows: ["MainUIPanel", "DaohangPanel", "haoyou/lock"] },
	veteran: { gm: ["level 60", "heroes 60", "gold 345000", "diamonds 8800", "vip 5", "dot 0"], shows: "RoleLh" },
	portrait: {
		from: "veteran",
		gm: ["looks"],
		way: ["lihui"],
		shows: "lihuiPanel",
		busy: [
			{ drag: [1100, 250], by: [0, 250] },
			{ drag: [1100, 500], by: [0, -250] },
		],
	},
	backgrounds: { from: "portrait", way: ["背景", "lihuiPanel/#1"], shows: "lihuiPanel" },
	worldLevel: { from: "veteran", way: ["WordLv"], shows: "WordLvTipPanel" },
	marquee: { way: [{ gm: "marquee" }], shows: "HorceBroadcastPre" },
	toast: { way: ["shop"], shows: "toasts", rest: 500 },
};
