import { expect, test } from "vitest";
import { heroes, operations, summon, texts } from "../../../catalogue";
import { counted } from "../../common/counters";
import { TestWorld } from "../../testing/TestWorld";
import { chosenHero } from "../heroEvent/eliteSummon";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { weekHero } from "../town/operations";
import { ADVANCED, type DrawType, FATE, NORMAL } from "./odds";
import { sources } from "./sources";
import { roll, summonOf } from "./summon";

const DRAWS = 100_000;
const starOf = (id: number) => heroes.get(id).star;

async function summoner(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 40", ...commands);
	const held = (...ids: number[]) => ids.map((id) => countOf(ann.player.role, id));
	const bag = () => heroesOf(ann.player.role).bag;
	const rolled = (type: DrawType, source = 0, camps?: number[], size = DRAWS) => {
		let ids: number[] = [];
		ann.player.act("roll", () => (ids = roll(ann.player, type, size, sources[source] ?? {}, camps)));
		return ids;
	};
	return { world, ann, held, bag, rolled };
}

/** Checks that about this share of the ids meets the condition `counts`. It may differ by four standard deviations. */
function expectShare(ids: number[], counts: (id: number) => boolean, share: number) {
	const leeway = 4 * Math.sqrt((share * (1 - share)) / ids.length);
	expect(Math.abs(ids.filter(counts).length / ids.length - share)).toBeLessThanOrEqual(leeway);
}

/** For each draw, the number of misses between the last hit and this draw. */
function missesBefore(ids: number[], hits: (id: number) => boolean) {
	let misses = 0;
	return ids.map((id) => {
		const before = misses;
		misses = hits(id) ? 0 : misses + 1;
		return before;
	});
}
const longest = (runs: number[]) => runs.reduce((a, b) => Math.max(a, b));

test.each(summon.types)("$name has the odds that its help text names, and keeps its guarantee", async (type) => {
	const ids = (await summoner()).rolled(type);
	const misses = missesBefore(ids, (id) => starOf(id) === 5);
	const byChance = ids.filter((_, i) => misses[i] + 1 !== type.pity);
	const help = texts.help.find(({ id }) => id === (type === FATE ? 3 : 2))?.text.split("<br/>");
	const line = help?.find((one) => one.startsWith(`${type.name}概率`));
	for (const [star, odds] of Object.entries(type.odds)) {
		expectShare(byChance, (id) => starOf(id) === Number(star), odds / 10_000);
		expect(line).toContain(`${star}星${odds / 100}%`);
	}
	if (type.pity) expect(longest(misses)).toBe(type.pity - 1);
	const { campWeight } = summon.rules;
	const rare = ids.filter((id) => starOf(id) >= 4);
	for (const [camp, weight] of campWeight.entries())
		expectShare(rare, (id) => heroes.get(id).camp === camp, weight / campWeight.reduce((a, b) => a + b));
});

test("the banner's hero is half of its five-stars, and the event's comes within the guaranteed number of draws", async () => {
	const { ann, rolled } = await summoner();
	const fiveStars = rolled(ADVANCED, 3).filter((id) => starOf(id) === 5);
	const featured = weekHero(ann.player);
	expectShare(fiveStars, (id) => id === featured, 0.5);
	const banner = ann.push.last("GC_BANNER_QUERY")[0].find(({ panelID }) => panelID === 3703);
	expect(JSON.parse(banner?.param ?? "")).toMatchObject({ ad: featured, heroInfo: { id: featured } });

	const chosen = chosenHero(ann.player);
	expect(longest(missesBefore(rolled(ADVANCED, 501), (id) => id === chosen))).toBe(operations.heroEvent.certainAt - 1);
});

test.each([
	[1, [1]],
	[4, [4, 5]],
])("fate choice %i previews the pool that it draws from, and leaves a crystal", async (choice, camps) => {
	const { ann, rolled, held } = await summoner("item 124 1");
	const listed = (await ann.request("CG_XIANZHI_DETAIL", choice)).last("GC_XIANZHI_DETAIL")[0].map(({ id }) => id);
	expect(new Set(rolled(FATE, 0, camps, 5000))).toEqual(new Set(listed));
	const [, [hero]] = (await ann.request("CG_XIANZHI_ZHAOHUAN_DO", choice, 1, 0)).last("GC_XIANZHI_ZHAOHUAN_DO");
	expect(listed).toContain(hero.body);
	expect([hero.itemData.map(({ id }) => id), held(124, 125)]).toEqual([
		[hero.body, 125],
		[0, 1],
	]);
});

test("a ten-draw takes scrolls first, then diamonds, and is saved before its answer is sent", async () => {
	const { world, ann, held, bag } = await summoner("diamonds 5000", "item 118 4");
	const [[scrolls], before] = [held(118), bag().length];
	const answers = await ann.request("CG_DRAWCARD_OP", 2, 2, 0, 0);
	const [{ heros, jifen }, entry] = answers.last("GC_DRAWCARD_OP");
	expect([held(118, 102), jifen, entry.leftFreeCnt]).toEqual([[0, 5000 - 200 * (10 - scrolls)], 100, 1]);
	expect(heros.map(({ body }) => body)).toContain(summon.rules.firstTen[0]);
	expect(answers.names).not.toContain("GC_ITEM_GET_LIST");
	expect(counted(ann.player, "summonHigh")).toBe(10);
	world.restart();
	expect((await world.join("ann")).push.last("GC_HERO_BAG_LIST")[0]).toHaveLength(before + 10);
});

test("free draws are stored up to their limit, and come back one by one", async () => {
	const { world, ann, held } = await summoner();
	const before = held(117);
	const free = async () => {
		const [[{ leftFreeCnt, leftFreeTime }]] = (await ann.request("CG_DRAWCARD_QUERY")).last("GC_DRAWCARD_QUERY");
		return [leftFreeCnt, leftFreeTime];
	};
	for (let i = 0; i < NORMAL.free; i++) await ann.request("CG_DRAWCARD_OP", 1, 1, 0, 0);
	expect([await free(), held(117)]).toEqual([[0, NORMAL.every], before]);
	world.time += NORMAL.every + 10;
	expect(await free()).toEqual([1, NORMAL.every - 10]);
	world.time += 9 * NORMAL.every;
	expect(await free()).toEqual([NORMAL.free, 0]);
});

test.each<[string, string, [number, number, number, number], string]>([
	["too few diamonds", "diamonds 10", [2, 2, 0, 0], "钻石不足"],
	["too few hearts", "hearts 99", [3, 2, 0, 0], "友情点不足"],
	["no room", "cabinet 100", [1, 1, 0, 0], "英雄背包空间不足"],
	["the fate type", "item 124", [4, 1, 0, 0], "没有这种召唤"],
	["an odd size", "diamonds 9000", [2, -1, 0, 0], "没有这种召唤"],
	["an event's odds for a normal scroll", "item 117", [1, 1, 0, 4], "活动不存在"],
	["a closed event", "level 1", [2, 1, 0, 501], "级解锁"],
])("a draw with %s is refused and changes nothing", async (_, command, request, reason) => {
	const { ann, held, bag } = await summoner(command);
	const state = () => JSON.stringify([held(102, 117, 118, 119, 124), bag(), summonOf(ann.player.role)]);
	const before = state();
	expect((await ann.request("CG_DRAWCARD_OP", ...request)).toasts).toEqual([expect.stringContaining(reason)]);
	expect(state()).toBe(before);
});

test("queries offer the camp's heroes in turn for free; a conversion is paid once, for the last offer", async () => {
	const { ann, held, bag } = await summoner("diamonds 2000", "hero 104001 1 5", "hero 105009 90 6");
	const [lesser, hero] = structuredClone(bag().slice(-2));
	const take = () => ann.request("CG_XIANZHI_ZHIHUAN_DO", hero.id, hero.index);
	const offer = async () =>
		(await ann.request("CG_XIANZHI_ZHIHUAN_QUERY", hero.id, hero.index)).last("GC_XIANZHI_ZHIHUAN_QUERY")[2].id;
	expect((await ann.request("CG_XIANZHI_ZHIHUAN_QUERY", lesser.id, lesser.index)).toasts).toHaveLength(1);
	expect((await take()).toasts).toEqual(["请先查看转换结果"]);
	expect([await offer(), await offer()]).toEqual([105010, 105004]);
	await take();
	expect((await take()).toasts).toEqual(["英雄不存在"]);
	expect([bag().at(-1), held(102)]).toEqual([{ ...hero, id: 105004 }, [1500]]);
});
