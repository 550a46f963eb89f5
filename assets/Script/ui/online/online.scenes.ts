/*
 * Test scenes that open the online rewards from the idle stage, once while the countdown runs and
 * once after a claim.
 */
import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";
import { toIdleStage } from "../guajiPanel/idle.scenes";

const way = [...toIdleStage, "lineReward"];

export const scenes: Scenes = {
	waiting: { way, shows: "OnlineRewordPanel/~后可领取", busy: true },
	ready: {
		gm: ["online 1000"],
		way: [...way, "OnlineRewordPanel/take", ...closeReward],
		shows: ["cell1/taken", "cell2/light"],
		busy: true,
	},
};
