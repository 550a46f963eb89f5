import { closeReward, type Scenes } from "../../../../tests/scenes/Scene";

const member = ["level 40", "guild 3"];

export const scenes: Scenes = {
	empty: { gm: member, way: [{ open: 1605 }], shows: "packets/现在没有红包可抢" },
	full: {
		gm: [...member, "packet", "packet", "clock 1", "packet", "packet", "packet", "buy 71"],
		way: [{ open: 1605 }],
		shows: "packets/#0/抢",
	},
	taken: { from: "full", way: ["packets/#0", ...closeReward], shows: "packets/已领取" },
	takers: { from: "taken", way: ["packets/已领取"], shows: "GuildRedRewardPanel/list/#0" },
	send: { from: "full", way: ["发红包"], shows: "今日还可发放2次" },
	senders: { from: "full", way: ["红包榜"], shows: "senders/#0" },
};
