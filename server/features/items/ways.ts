// Where an item is had, as follows from what the other tables pay and sell.
import {
	adventures,
	arena,
	type EquipItem,
	growth,
	guild,
	type ItemUse,
	items,
	looks,
	operations,
	shops,
	social,
	story,
	summon,
	tasks,
} from "../../../catalogue";

/** `[id, count]`, whatever stands for the count. */
type Goods = readonly (readonly unknown[])[];
type Way = [panel: number, goods: Goods];

/** More would hide the good ones. */
const MOST_WAYS = 6;
/** Gold, both kinds of experience, fruits. */
const IDLE_INCOME = [101, 103, 111, 112];
const [SOULS, ESSENCE, REFINED_RUNE] = [105, 134, 80006];

/** The store's daily, weekly and monthly gifts. */
const STORE_GIFTS = [3103, 3104, 3105];

const pays = (...rows: readonly { reward: Goods }[]): Goods => rows.flatMap(({ reward }) => reward);
const named = (...ids: number[]): Goods => ids.map((id) => [id]);

const equipment = items.all.filter((row): row is EquipItem => row.kind === "equip").sort((a, b) => a.level - b.level);

/** For each slot the plainest piece that is forged from it, which is also what drops. */
export function plainestOf(material: number) {
	const forged = equipment.filter(({ forge }) => forge.item === material);
	return forged.filter((row) => row === forged.find(({ slot }) => slot === row.slot));
}

const materials = story.materials.map(({ item }) => item);
const drops = materials.slice(0, -1).flatMap((material) => plainestOf(material).map(({ id }) => id));

const fragmentsOf = (heroes: readonly number[]) =>
	items.all.flatMap((row) => (row.kind === "fragment" && row.hero && heroes.includes(row.hero) ? row.id : []));

const { tower, trial, abyss, relic } = adventures;
const { blindBox, festival, heroEvent, newHero, openServer, relicShop, workPass } = operations;

/** The best known first: of a common item the last are left out. */
// biome-ignore format: a table
const everyday: Way[] = [
	[1002, named(...IDLE_INCOME, ...materials, ...drops)],
	[3000, named(IDLE_INCOME[0])],
	...adventures.copyTypes.map((_, kind): Way => [1704 + kind, adventures.copies.flatMap(({ rewards }) => rewards[kind])]),
	[1901, pays(...tasks.daily, ...tasks.boxes, ...tasks.trials)],
	[1009, pays(...story.goals)],
	[1003, pays(...tasks.bounties)],
	[1703, [...tower.first, ...tower.tenth, ...tower.sweep, ...tower.daily.reward, ...pays(...adventures.towerRewards)]],
	[1802, [...arena.league.winReward, ...pays(...arena.league.chests, ...arena.leagueDaily, ...arena.leagueSeason)]],
	[1401, adventures.wheels.flatMap(({ extra, prizes }) => [extra, ...prizes.map(({ item }) => item)])],
	[1710, pays(...trial.chests)],
	[1709, [...abyss.everyFive, ...pays(...abyss.first, ...abyss.ranks)]],
	[1713, pays(...adventures.hurts, ...adventures.lairRanks)],
	[1711, pays(...relic.kills, ...relic.slabs)],
	[1604, pays(...guild.donate, ...guild.donateBoxes)],
	[1607, pays(...guild.tasks, ...guild.liveness)],
	[1603, guild.bosses.flatMap(({ reward, kill, ranks }) => [...reward, ...kill, ...pays(...ranks)])],
	[1606, pays(...guild.war.diffs, ...guild.war.boxes, ...guild.warRanks, ...guild.warGoals, ...guild.warShop)],
	[3402, [...arena.ladder.win, ...pays(...arena.ladderRewards)]],
	[1803, pays(...arena.kingRewards)],
	[2602, [social.friends.heart]],
	[1403, named(adventures.divination.clay)],
	[1304, summon.types.flatMap(({ bonus }) => (bonus ? [bonus] : []))],
	[1202, growth.decompose.flatMap(({ give }) => give)],
	[1203, named(SOULS)],
	[1503, named(...materials)],
	[1006, named(ESSENCE)],
	[1502, [...named(REFINED_RUNE), ...items.all.flatMap((row) => (row.kind === "rune" && row.merge ? [[row.merge.to]] : []))]],
	[2101, tasks.seals.flatMap((chapter) => pays(...chapter.tasks))],
];

const stalls = [...new Set(shops.goods.map(({ shop }) => shop))].map((type): Way => {
	const sold = shops.goods.filter(({ shop }) => shop === type).map(({ item }) => item);
	return [shops.shops.find((shop) => shop.type === type)?.panel ?? 0, sold];
});

const given = operations.offers;

// biome-ignore format: a table
const events: Way[] = [
	[3505, pays(...operations.levelGifts)],
	[3502, pays(...operations.signIn)],
	[3602, pays(...operations.sevenDays)],
	[3603, pays(...operations.descent.goals)],
	[3704, [...pays(...heroEvent.boxes), ...named(...fragmentsOf(looks.heroBanners))]],
	[5010, [...newHero.prayer, ...pays(...newHero.tasks, ...newHero.boxes, ...newHero.chests)]],
	[3702, [...blindBox.odds.map(({ prize }) => prize), ...pays(...blindBox.tasks, ...blindBox.milestones)]],
	[3707, [...named(relicShop.item), ...relicShop.goods.map(({ item }) => item)]],
	[3610, workPass.levels.flatMap(({ free, paid }) => [...free, ...paid])],
	[3308, [...named(operations.augury.item), ...operations.augury.prizes]],
	[5000, [...festival.days.flat(), ...pays(...festival.boxes)]],
	[7000, pays(...openServer.summon, ...openServer.spend)],
	...operations.gifts
		.filter(({ panel }) => STORE_GIFTS.includes(panel))
		.map(({ panel, offers }): Way => [panel, given.filter(({ id }) => offers.includes(id)).flatMap(({ give = [] }) => give)]),
	[3302, operations.firstRecharge.flatMap(({ days }) => days.flat())],
	[3100, [...operations.offers.flatMap(({ give }) => give ?? []), ...pays(...operations.rebates)]],
];

const giving = (ways: Way[], id: number) =>
	ways.flatMap(([panel, goods]) => (goods.some(([other]) => other === id) ? panel : []));

function mayHold({ give = [], random = [], equip, chooseEquip }: ItemUse, id: number) {
	const row = items.get(id);
	const isOffered = (quality?: number) =>
		row.kind === "equip" && row.level === equipment.find((one) => one.quality === quality)?.level;
	if ((row.kind === "equip" && row.quality === equip) || isOffered(chooseEquip)) return true;
	return [...give.map(([other]) => other), ...random.map(([, other]) => other)].includes(id);
}

function findWays(id: number): number[] {
	const regular = [...giving(everyday, id), ...giving(stalls, id)];
	const own = regular.length > 0 ? regular : giving(events, id);
	const { kind } = items.get(id);
	if (own.length > 0 && kind !== "equip" && kind !== "rune") return own;
	// What nobody gives by itself may lie in a box.
	const boxes = items.all.filter((row) => "use" in row && row.use && mayHold(row.use, id));
	return [...own, ...boxes.flatMap((box) => findWays(box.id))];
}

const found = new Map(items.all.map(({ id }) => [id, [...new Set(findWays(id))].slice(0, MOST_WAYS)]));

/** The screens where the item is had, the everyday ones first. */
export const waysTo = (id: number): readonly number[] => found.get(id) ?? [];
