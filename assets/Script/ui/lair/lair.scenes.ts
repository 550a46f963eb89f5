import type { Scenes } from "../../../../tests/scenes/Scene";
import { skipBattle } from "../battle/battleEnd";

export const scenes: Scenes = {
	guide: { gm: ["level 60", "heroes 90"], way: [{ open: 1713 }], shows: "BingLongGuidePanel", busy: true },
	fresh: { from: "guide", way: ["line2", { gone: "BingLongGuidePanel" }], shows: "未上榜", busy: true },
	story: { from: "fresh", way: ["btnStory"], shows: "古龙吐息", busy: true },
	affixes: { from: "fresh", way: ["citiao1"], shows: "BlCTiaoPanel", busy: true },
	tiers: { from: "fresh", way: ["btnJlExplain"], shows: "BlHurtRewardPanel", busy: true },
	rules: { from: "tiers", way: ["玩法说明"], shows: "~挑战不限次数", busy: true },
	ranks: { from: "fresh", way: ["btnHurtRank"], shows: "BlHurtRankPanel", busy: true },
	fought: {
		from: "fresh",
		way: [
			"btnBattle",
			{ until: "CombatMainPanel" },
			"CombatMainPanel/btnBattle",
			{ until: "BossHurtPanel" },
			5000,
			skipBattle,
			{ until: "BattleWinType20Panel" },
			{ until: "BinglongPanel" },
			3000,
		],
		shows: "txtMyNick",
		busy: true,
	},
};
