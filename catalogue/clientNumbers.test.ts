// The client can't read the catalogue, so it repeats these numbers. Whoever changes one must change the other.

import { expect, test } from "vitest";
import { ItemId } from "../assets/Script/configs/ItemId";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import { PLAIN_FRAME, SCROLL_PRICE } from "../assets/Script/configs/sharedNumbers";
import { KING_RUNS } from "../assets/Script/ui/arena/ArenaRules";
import { LOWEST_RANK, titleOf } from "../assets/Script/ui/arena/ThroneRules";
import { CHARGING_ROUNDS } from "../assets/Script/ui/battle/hud/HudRules";
import { CHANNEL_LIMIT } from "../assets/Script/ui/chat/ChatData";
import { CounterType } from "../assets/Script/ui/comPrefab/CounterDefine";
import { FATE_PRICE } from "../assets/Script/ui/DrawCard/drawCosts";
import { SET } from "../assets/Script/ui/divination/DivinationData";
import { HAND_SIZE } from "../assets/Script/ui/divination/HandCom";
import { MOST_LUCK } from "../assets/Script/ui/FindTreasurePanel/LuckyBarCom";
import { firstNeeds } from "../assets/Script/ui/ForgePanel/ForgeControl";
import { RESONANCE_LEVEL } from "../assets/Script/ui/HeroListPanel/ResonanceData";
import * as pick from "../assets/Script/ui/HeroPalace/PickRules";
import { HIGHEST_GRADE } from "../assets/Script/ui/HeroPanel/TrainingRules";
import { DEFAULT_BACKGROUND } from "../assets/Script/ui/mainpanel/TownData";
import { counters } from "../assets/Script/ui/shop/ShopPanel";
import { FIRST_DRAGON_SKILL } from "../assets/Script/ui/TreasurePanel/TreasureDefine";
import { STAGES, STAGES_A_CHEST } from "../assets/Script/ui/trial/BraveManTriedPanelCom";
import { RUNS } from "../server/features/king/timetable";
import { adventures, arena, growth, items, looks, shops, skills, social, summon } from ".";

const { divination, lucky, trial } = adventures;
const [, advanced, , fate] = summon.types;
const starsOf = (rows: readonly { star: number }[]) => rows.map(({ star }) => star);

test.each<[client: string, catalogue: string, value: unknown, expected: unknown]>([
	[
		"SCROLL_PRICE in sharedNumbers.ts",
		"summon.types[1].diamonds",
		[SCROLL_PRICE, 10 * SCROLL_PRICE],
		advanced.diamonds,
	],
	["FATE_PRICE in drawCosts.ts", "summon.types[3]", FATE_PRICE, { id: fate.item, cnt: fate.one }],
	["CONVERTED_STARS in PickRules.ts", "summon.convert", pick.CONVERTED_STARS, starsOf(summon.convert)],
	["REBORN_STARS in PickRules.ts", "growth.rebirth", pick.REBORN_STARS, starsOf(growth.rebirth)],
	["REGRESSED_STARS in PickRules.ts", "growth.regress", pick.REGRESSED_STARS, starsOf(growth.regress)],
	[
		"HIGHEST_DECOMPOSED_STAR in PickRules.ts",
		"growth.decompose",
		pick.HIGHEST_DECOMPOSED_STAR,
		Math.max(...starsOf(growth.decompose)),
	],
	["HIGHEST_MADE_STAR in PickRules.ts", "growth.evolve", pick.HIGHEST_MADE_STAR, Math.max(...starsOf(growth.evolve))],
	["HIGHEST_GRADE in TrainingRules.ts", "growth.grades", HIGHEST_GRADE, growth.grades.length],
	["RESONANCE_LEVEL in ResonanceData.ts", "growth.resonance.need", RESONANCE_LEVEL, growth.resonance.need],
	["firstNeeds in ForgeControl.ts", "growth.refine[0].need", firstNeeds(), Object.fromEntries(growth.refine[0].need)],
	["FIRST_DRAGON_SKILL in TreasureDefine.ts", "growth.dragon.skills", FIRST_DRAGON_SKILL, growth.dragon.skills[0].id],
	[
		"CHARGING_ROUNDS in HudRules.ts",
		"`every` of each dragon skill in skills",
		growth.dragon.skills.map(() => CHARGING_ROUNDS),
		growth.dragon.skills.map(({ id }) => skills.get(id).every),
	],
	["STAGES in BraveManTriedPanelCom.ts", "adventures.trial.stages", STAGES, trial.stages],
	[
		"STAGES_A_CHEST in BraveManTriedPanelCom.ts",
		"adventures.trial.chests",
		trial.chests.map((_, at) => STAGES_A_CHEST * (at + 1)),
		trial.chests.map(({ stage }) => stage),
	],
	["HAND_SIZE in HandCom.ts", "adventures.divination.hand", HAND_SIZE, divination.hand],
	["SET in DivinationData.ts", "adventures.divination.set", SET, divination.set],
	["MOST_LUCK in LuckyBarCom.ts", "the last row of adventures.lucky", MOST_LUCK, lucky.at(-1)?.id],
	[
		"LOWEST_RANK in ThroneRules.ts",
		"arena.thrones",
		LOWEST_RANK,
		Math.max(...arena.thrones.map((row) => row.needRank)),
	],
	[
		"titleOf in ThroneRules.ts",
		"arena.thrones",
		arena.thrones.map(({ id }) => titleOf(id)),
		arena.thrones.map(({ title }) => title),
	],
	["KING_RUNS in ArenaRules.ts", "arena.king.phases and opening", KING_RUNS, RUNS],
	["CHANNEL_LIMIT in ChatData.ts", "social.chat.history", CHANNEL_LIMIT, social.chat.history],
	["PLAIN_FRAME in sharedNumbers.ts", "the first row of looks.frames", PLAIN_FRAME, looks.frames[0].id],
	[
		"DEFAULT_BACKGROUND in TownData.ts",
		"the first row of looks.backgrounds",
		DEFAULT_BACKGROUND,
		looks.backgrounds[0].id,
	],
])("%s is the same as %s in the catalogue", (_client, _catalogue, value, expected) => expect(value).toEqual(expected));

const inShopPanel = shops.shops.filter(({ panel }) => panel >= PanelId.randomShop && panel <= PanelId.dragonShop);

test.each(inShopPanel)("`counters` in ShopPanel.ts shows what the shop $type of the catalogue takes", (shop) => {
	const { counter = CounterType.JINBI } = counters[shop.type] ?? {};
	expect(counter === CounterType.JINBI ? ItemId.gold : counter).toBe(shop.currency);
});

test("the catalogue has every item of ItemId.ts", () => {
	expect(Object.entries(ItemId).filter(([, id]) => !items.find(id))).toEqual([]);
});
