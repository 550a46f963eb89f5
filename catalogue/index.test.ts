import { expect, test } from "vitest";
import { RoleAttr } from "../assets/Script/role/RoleAttr";
import { getTitleName } from "../assets/Script/ui/UserInfo/CardRules";
import type { Pairs } from ".";
import * as catalogue from ".";

const { adventures, arena, combat, effects, growth, guild, looks, operations, shops, story, summon, tasks, texts } =
	catalogue;
const { buffs, heroes, items, offers, scenes, skills, systems } = catalogue;

const ids = (...tables: (readonly { id: unknown }[])[]) => tables.flat().map((row) => row.id);
const isPair = (value: unknown): value is unknown[] => Array.isArray(value) && typeof value[0] === "number";

/**
 * Returns the values of these keys, which are separated by spaces, at any depth. Doesn't search inside a value that it
 * returns.
 */
function under(keys: string, tree: unknown): unknown[] {
	if (typeof tree !== "object" || tree === null) return [];
	return Object.entries(tree).flatMap(([key, value]) => (keys.split(" ").includes(key) ? [value] : under(keys, value)));
}

const heads = (value: unknown): unknown[] =>
	isPair(value) ? [value[0]] : Array.isArray(value) ? value.flatMap(heads) : [];
const leaves = (values: unknown[]) => values.flat(3).filter((value) => typeof value !== "object");

const modes = [adventures, arena, guild, operations, shops, story, summon, tasks];
const everything = [...modes, combat, growth, looks, texts, items.all, skills.all, buffs.all];
const PAID =
	"reward rewards everyFive tenth wishes fixed give gift price daily each item extra winReward loseReward likes kill free paid";

const references: [what: string, used: unknown[], known: unknown[]][] = [
	[
		"rewards and prices",
		[
			...under(PAID, everything).flatMap(heads),
			...under("need", growth).flatMap(heads),
			...under("days", operations).flatMap(heads),
			...heads(story.start.items),
		],
		ids(items.all, heroes.all),
	],
	[
		"single items",
		[
			...under("item currency ticket", everything).filter((value) => typeof value === "number"),
			...under("random", items.all).flatMap((rows) => (rows as number[][]).map((row) => row[1])),
			...under("to", items.all),
			...leaves(under("shows", tasks)),
			...adventures.abyss.blessings.map(({ item }) => item),
		],
		ids(items.all),
	],
	[
		"heroes",
		[
			...leaves(under("hero", [operations, items.all.filter((item) => item.kind === "fragment")])),
			...leaves(under("heroes team firstOne firstTen heroBanners", [combat, texts, summon, looks, story.start])),
			...leaves(under("boss bosses pools foes", [adventures, guild.bosses, story.chapters])),
			...story.stages.flatMap((stage) => stage.foes.map(([, id]) => id)),
		],
		ids(heroes.all),
	],
	["skills", [...leaves(under("attack skills", heroes.all)), ...ids(growth.dragon.skills)], ids(skills.all)],
	["buffs", under("buff", skills.all), ids(buffs.all)],
	[
		"effects",
		under("hitEffect flyEffect attackEffect readyEffect largeEffect keepEffect dieEffect", everything)
			.flatMap((list) => String(list).split(";"))
			.map((effect) => effect.split(",")[0]),
		["", ...effects.effects.map((effect) => effect.name)],
	],
	["sounds", under("fireSound flySound hitSound", skills.all).map(Number), [0, ...ids(effects.sounds)]],
	["attributes", under("attrs attr badge", everything).flatMap(heads), combat.attributes.map((row) => row.key)],
	["counters", under("counter", [operations, tasks, guild.tasks]), ids(tasks.counters)],
	["offers", leaves(under("offer offers", operations)), ids(offers.all)],
	["scenes", under("scene", [story, combat]), [0, ...ids(scenes.all)]],
	["chapters", under("chapter", story.stages), ids(story.chapters)],
	["shops", under("shop", shops.goods), shops.shops.map((shop) => shop.type)],
	["titles", under("title", arena.thrones), ids(looks.titles)],
];

test.each(references)("all references resolve: %s", (_, used, known) => {
	expect(used.length).toBeGreaterThan(0);
	expect(used.filter((id) => !known.includes(id))).toEqual([]);
});

test("each step of a cycle event has its reward", () => {
	const counts = operations.cycle.map(({ steps, rewards }) => [steps.length, rewards.length]);
	expect(counts.filter(([steps, rewards]) => steps !== rewards)).toEqual([]);
});

test("an id names one row, and a reward's id is either an item or a hero", () => {
	for (const all of [ids(items.all, heroes.all), ids(skills.all), ids(buffs.all), ids(systems.all), ids(offers.all)]) {
		expect(new Set(all).size).toBe(all.length);
	}
});

test("no hero has a skill twice", () => {
	expect(heroes.all.filter((hero) => new Set(hero.skills).size < hero.skills.length)).toEqual([]);
});

test("each of the best heroes has a great skill with its own effect, and every other hero has a skill with a large effect", () => {
	const greatSkills = (isBest: boolean) =>
		heroes.all
			.filter(({ kind, rarity }) => kind === "hero" && (rarity === 4) === isBest)
			.map((hero) => {
				const great = hero.skills.map((id) => skills.get(id)).filter(({ show }) => show?.largeEffect);
				const effect = great.map(({ show }) => show?.largeEffect).join();
				return { hero: hero.name, skill: great.map(({ name }) => name).join(), effect };
			});
	const best = greatSkills(true);
	expect(best.filter(({ effect }) => !/^Great\/\w+,7$/.test(effect))).toEqual([]);
	expect(best.filter((one) => best.some((other) => other !== one && other.effect === one.effect))).toEqual([]);
	expect(greatSkills(false).filter(({ effect }) => !/^Skill\/\w+,7$/.test(effect))).toEqual([]);
});

test("the client's attribute table matches the catalogue's", () => {
	const { attrName, percentageList, mianyiList: _, ...keys } = RoleAttr;
	const client = Object.values(keys).map((key) => ({
		key,
		name: attrName[key],
		percent: Number(percentageList[key]),
	}));
	expect(combat.attributes).toMatchObject(client);
});

test("the client knows each title by name", () => {
	expect(looks.titles.map(({ id }) => getTitleName(id))).toEqual(looks.titles.map(({ name }) => name));
});

/** Returns a reward of the tower for this floor. A count `[a, b]` stands for a + b × floor, rounded down. */
const grown = ([item, count]: (number | number[])[], floor: number) =>
	[item, Array.isArray(count) ? Math.floor(count[0] + count[1] * floor) : count].map(Number);

/** For each mode, its rewards from the easiest choice to the hardest. */
const choices: [mode: string, pays: Pairs[]][] = [
	...adventures.copyTypes.map(({ name }, kind): (typeof choices)[number] => [
		`女巫森林-${name}`,
		adventures.copies.map(({ rewards }) => rewards[kind]),
	]),
	[
		"勇者试炼",
		adventures.trial.diffs.map(({ medals, gold, chests }) => [
			[0, medals],
			[1, gold],
			[2, chests],
		]),
	],
	["恶魔之塔", [1, 50, 100, 200, 300].map((floor) => adventures.tower.sweep.map((row) => grown(row, floor)))],
	["冰龙巢穴", adventures.hurts.map(({ reward }) => reward.filter(([id]) => id === 150 || id === 141))],
	["公会首领", guild.bosses.map(({ reward }) => reward)],
	["公会战", guild.war.diffs.map(({ reward }) => reward)],
	[
		"战神殿",
		arena.thrones
			.toSorted((a, b) => a.level - b.level)
			.filter(({ level }, at, all) => level > (all[at - 1]?.level ?? 0))
			.map(({ reward }) => reward),
	],
	...[...new Set(tasks.bounties.flatMap(({ reward }) => heads(reward)))].map((item): (typeof choices)[number] => [
		`悬赏 ${item}`,
		tasks.bounties.filter(({ reward }) => reward[0][0] === item).map(({ reward }) => reward),
	]),
];

test.each(choices)("the harder choice pays more: %s", (_, pays) => {
	const amountOf = (goods: Pairs, item: number) => goods.find(([id]) => id === item)?.[1] ?? 0;
	const isMore = (goods: Pairs, easier: Pairs) =>
		easier.every(([item, amount]) => amountOf(goods, item) >= amount) &&
		goods.some(([item, amount]) => amount > amountOf(easier, item));
	expect(pays.filter((goods, at) => at > 0 && !isMore(goods, pays[at - 1]))).toEqual([]);
});

test("the help lists each formation with its bonuses", () => {
	const [, ...lines] = texts.help.find(({ id }) => id === 30)?.text.split("<br/>") ?? [];
	const listed = lines.map((line) => [line.split("：")[0], ...(line.match(/\d+(?=%)/g) ?? []).map(Number)]);
	expect(listed).toEqual(
		combat.formations.map(({ name, attrs }) => [name, ...new Set(attrs.map(([, value]) => value / 100))]),
	);
});

test.each([operations.dailyDeals, operations.merge.sale])(
	"the bundle $all contains the same goods as its deals together",
	({ all, rows }) => {
		const NOBLE_POINTS = 252;
		const goodsOf = (ids: readonly number[]) => {
			const sums: Record<number, number> = {};
			for (const [id, count] of ids.flatMap((offer) => offers.get(offer).give))
				if (id !== NOBLE_POINTS) sums[id] = (sums[id] ?? 0) + count;
			return sums;
		};
		expect(goodsOf([all])).toEqual(goodsOf(rows));
	},
);

test("players can save the line-up of a battle mode from the level on that unlocks the mode", () => {
	const levels = new Map(systems.all.map(({ name, lv }) => [name, lv]));
	const levelOf = (mode: string) => levels.get(mode.replace(/（.*/, ""));
	const known = combat.modes.filter(({ name }) => levelOf(name) !== undefined);
	expect(known.length).toBeGreaterThan(12);
	expect(known.map(({ name, need }) => [name, need])).toEqual(known.map(({ name }) => [name, levelOf(name)]));
});
