import type { Scenes } from "../../../../tests/scenes/Scene";

export const scenes: Scenes = {
	hall: { gm: ["level 60"], way: ["btncymz"], shows: ["玩家1", "skNode"], busy: true },
	traits: { from: "hall", way: ["citiao2"], shows: "珠介绍", busy: true },
};
