import type { Scene, Scenes } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

const role = ["level 60", "heroes 40", "stage 130", "tower 64"];
const board = (card: number, shows: string): Scene => ({ from: "list", way: [`cards/#${card}/banner`], shows });
const climbers = (count: number): Scene => ({
	gm: [...role, `climbers ${count}`],
	way: [{ open: 2503 }],
	shows: "RankPanel/通关时间",
	busy: [{ drag: "RankPanel/list", by: [0, 300] }],
});

export const scenes: Scenes = {
	list: { gm: role, way: [{ open: 2501 }], shows: "RankListPanel/~关" },
	stage: board(0, "mine/第130关"),
	guilds: board(2, "暂未加入任何公会"),
	arena: board(3, "竞技场声望"),
	power: board(4, "RankPanel/总战力"),
	empty: { ...climbers(0), shows: ["虚位以待", "mine/未上榜"], busy: undefined },
	of10: climbers(10),
	of100: climbers(100),
	milestones: { from: "list", way: ["cards/#1/btnAim"], shows: "RankRewordPanel/领取" },
	pioneers: { from: "milestones", way: ["RankRewordPanel/list/#0/btnDetail"], shows: "RankLeaderPanel/达成时间" },
	crossServer: { way: [() => PanelManager.openKuafuPvpPanel()], shows: "每周六0点~周日23点开启" },
};
