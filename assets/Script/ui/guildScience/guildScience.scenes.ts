import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	poor: { gm: ["level 40", "guild 3"], way: [{ open: 1602 }], shows: ["GuildSciencePanel", "公会10级解锁"] },
	raised: {
		gm: ["level 40", "guild 3", "item 109 5000", "item 101 900000"],
		way: [{ open: 1602 }, "法师", "skills/#0/升级", "skills/#0/升级", "skills/#1/升级"],
		shows: ["科技总等级3，对所有法师英雄生效"],
	},
	reset: { from: "raised", way: ["btnReset"], shows: "GuildScienceResetPanel" },
};
