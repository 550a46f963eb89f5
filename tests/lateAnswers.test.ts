// Tests that a late answer isn't shown for something else that the player has chosen since.
import { expect, test } from "vitest";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import type { MessageName } from "../assets/Script/net/wire/protocol";
import { heroesOf } from "../server/features/heroes/heroes";
import { type GameDriver, startGame } from "./game";
import type { Step } from "./scenes/Scene";
import { walk } from "./scenes/steps";

interface Case {
	answer: MessageName;
	page: Step[];
	/** Two choices, whose answers differ. */
	first: Step[];
	second: Step[];
	/** Where the answer is shown. */
	place: string;
}

const closeWindow = (name: string): Step[] => [{ tap: [20, 700] }, { gone: name }];
const giveEachHeroAnotherLevel = ({ server }: GameDriver) => {
	for (const { role } of server.online) for (const hero of heroesOf(role).bag) hero.level = hero.index;
};
const packets: Step[] = [
	{ gm: "guild 3" },
	{ gm: "packet" },
	{ gm: "packet" },
	{ gm: "clock 1" },
	{ open: PanelId.guildPackets },
];
const takeShare: Step[] = ["packets/抢", { until: "RewardCommonPanel" }, 2000, ...closeWindow("RewardCommonPanel")];

const cases: Record<string, Case> = {
	"the scores of a hero": {
		answer: "GC_HERO_STRONG_QUERY",
		page: [{ gm: "heroes" }, giveEachHeroAnotherLevel, { open: 2402 }, { until: "武将等级" }],
		first: ["team/content/#1"],
		second: ["team/content/#2"],
		place: "aspects",
	},
	"the statistics of a fight": {
		answer: "GC_WAR_REPROT_HARM",
		page: [{ gm: "heroes" }, { gm: "reports" }, { open: 1018 }],
		first: ["list/#0/数据"],
		second: ["list/#1/数据"],
		place: "BattleTongjiPane",
	},
	"the conditions of a bounty": {
		answer: "GC_BARTASK_GET_QUERY",
		page: [{ gm: "heroes" }, { open: 1003 }],
		first: ["RewordPanel/list/#0/派遣"],
		second: [...closeWindow("ActivetePanel"), "RewordPanel/list/#1/派遣"],
		place: "ActivetePanel",
	},
	"the holder of a throne": {
		answer: "GC_THE_STARS_THRONE_QUERY",
		page: [{ open: 1804 }],
		first: ["throne1"],
		second: ["throne2"],
		place: "zhanshenFightPanel",
	},
	"the takers of a red packet": {
		answer: "GC_UNION_SINGLE_RED_BAG_QUERY",
		page: [...packets, ...takeShare, ...takeShare],
		first: ["packets/#0"],
		second: [...closeWindow("GuildRedRewardPanel"), "packets/#1"],
		place: "GuildRedRewardPanel",
	},
	"the takers of a red packet that the server sends by itself": {
		answer: "GC_UNION_SINGLE_RED_BAG_QUERY",
		page: [...packets, ...takeShare],
		first: ["packets/抢"],
		second: ["packets/已领取"],
		place: "GuildRedRewardPanel",
	},
};

test.each(Object.entries(cases))("%s", async (_, { answer, page, first, second, place }) => {
	const game = await startGame({ server: { unlockAll: true } });
	await walk(game, [{ gm: "level 60" }, 4000, ...page, 1500]);
	const shown = () => (game.find(place) ? game.texts(place) : []);
	const answers = () => game.received.all(answer).length;
	async function receiveAnswer() {
		const count = answers();
		for (let waited = 0; waited < 9000 && answers() === count; waited += 100) await game.run(100);
		expect(answers()).toBe(count + 1);
		await game.run(500);
	}

	game.delayRequests(5000);
	await walk(game, [...first, ...second, 600]);
	const before = shown();
	await receiveAnswer();
	expect(shown()).toEqual(before);
	await receiveAnswer();
	expect(shown()).not.toEqual(before);
});
