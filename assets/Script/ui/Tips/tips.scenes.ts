import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	reward: { way: [{ gm: "reward 102 500" }], shows: "RewardCommonPanel" },
	item: { from: "reward", way: ["RewardCommonPanel/Grid"], shows: "ItemGridTip" },
};
