// The client can't read the tables of the catalogue and the server, so it repeats some of their values. These tests
// fail if such a value was changed in only one of the two places.
import { expect, test } from "vitest";
import { ItemId } from "../assets/Script/configs/ItemId";
import { PanelId } from "../assets/Script/configs/PanelDefine";
import {
	PLAIN_FRAME,
	REINFORCEMENT_CHAPTER,
	REINFORCEMENT_LEVEL,
	SCROLL_PRICE,
} from "../assets/Script/configs/sharedNumbers";
import { KING_RUNS } from "../assets/Script/ui/arena/ArenaRules";
import { LOWEST_RANK, titleOf } from "../assets/Script/ui/arena/ThroneRules";
import { CHARGING_ROUNDS } from "../assets/Script/ui/battle/hud/HudRules";
import { CHANNEL_LIMIT } from "../assets/Script/ui/chat/ChatData";
import { DrawConstant } from "../assets/Script/ui/DrawCard/DrawConstant";
import { FATE_PRICE } from "../assets/Script/ui/DrawCard/drawCosts";
import { SET } from "../assets/Script/ui/divination/DivinationData";
import { HAND_SIZE } from "../assets/Script/ui/divination/HandCom";
import { MAX_LUCK } from "../assets/Script/ui/FindTreasurePanel/LuckyBarCom";
import { IntroduceWay, LuckyWay } from "../assets/Script/ui/FindTreasurePanel/WheelData";
import { firstNeeds } from "../assets/Script/ui/ForgePanel/ForgeControl";
import { guideManage, guideweakManage } from "../assets/Script/ui/guide/guideManage";
import { RESONANCE_LEVEL } from "../assets/Script/ui/HeroListPanel/ResonanceData";
import * as pick from "../assets/Script/ui/HeroPalace/PickRules";
import { HIGHEST_GRADE } from "../assets/Script/ui/HeroPanel/TrainingRules";
import { DEFAULT_BACKGROUND } from "../assets/Script/ui/mainpanel/TownData";
import { counters } from "../assets/Script/ui/shop/ShopPanel";
import { FIRST_DRAGON_SKILL } from "../assets/Script/ui/TreasurePanel/TreasureDefine";
import { STAGES, STAGES_A_CHEST } from "../assets/Script/ui/trial/BraveManTriedPanelCom";
import { noviceLessons, systemLessons } from "../server/features/guide/lessons";
import { RUNS } from "../server/features/king/timetable";
import { adventures, arena, growth, items, looks, shops, skills, social, summon, tasks } from ".";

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
	[
		"CALL_PT to CALL_XZ in DrawConstant.ts",
		"`id` of summon.types",
		[DrawConstant.CALL_PT, DrawConstant.CALL_GJ, DrawConstant.CALL_YQ, DrawConstant.CALL_XZ],
		summon.types.map(({ id }) => id),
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
	[
		"REINFORCEMENT_LEVEL in sharedNumbers.ts",
		"`need` of its chapter in tasks.seals",
		REINFORCEMENT_LEVEL,
		tasks.seals.find(({ id }) => id === REINFORCEMENT_CHAPTER)?.need,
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
	[
		"LuckyWay and IntroduceWay in WheelData.ts",
		"`way` of adventures.wheels",
		[LuckyWay, IntroduceWay],
		adventures.wheels.map(({ way }) => way),
	],
	["MAX_LUCK in LuckyBarCom.ts", "the last row of adventures.lucky", MAX_LUCK, lucky.at(-1)?.id],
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

test.each(inShopPanel)("`counters` in ShopPanel.ts has the currency of shop $type in the catalogue", (shop) => {
	expect(counters[shop.type]?.counter ?? ItemId.gold).toBe(shop.currency);
});

test("the catalogue has every item of ItemId.ts", () => {
	expect(Object.entries(ItemId).filter(([, id]) => !items.find(id))).toEqual([]);
});

test("lessons.ts has every step of the guide that guideManage.ts names", () => {
	const { zhaohuanPinbi, guideStepId, blinkStepId } = guideManage;
	const named = [...zhaohuanPinbi, ...guideStepId, ...blinkStepId, ...Object.values(guideweakManage)];
	const steps = [...noviceLessons, ...systemLessons].flatMap((lesson) => lesson.steps.map(({ id }) => id));
	expect(named.filter((id) => !steps.includes(id))).toEqual([]);
});
