// Finds the screens where players get an item, mostly from the rewards and shops in the catalogue.
import { ItemId } from "../../../assets/Script/configs/ItemId";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { REFINED_RUNE } from "../../../assets/Script/configs/sharedNumbers";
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

/** Rows that begin with an item's id. The rest of a row doesn't matter here. */
type Goods = readonly (readonly unknown[])[];
type Way = [panel: number, goods: Goods];

/** The most screens that are listed for an item. More would distract from the best ones. */
const MAX_WAYS = 6;
/**
 * Items that players earn over time, even while they are away: gold, experience for the player and for heroes, and
 * fruits.
 */
const IDLE_INCOME = [ItemId.gold, ItemId.exp, ItemId.heroExp, ItemId.fruit];

/** The store's daily, weekly and monthly gifts. */
const STORE_GIFTS = [PanelId.dailyGifts, PanelId.weeklyGifts, PanelId.monthlyGifts];

const pays = (...rows: readonly { reward: Goods }[]): Goods => rows.flatMap(({ reward }) => reward);
const named = (...ids: number[]): Goods => ids.map((id) => [id]);

const equipment = items.all.filter((row): row is EquipItem => row.kind === "equip").sort((a, b) => a.level - b.level);

/**
 * For each slot, the piece of the lowest level that is forged from the material. The idle income takes its equipment
 * from these pieces.
 */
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

/** The best known screens come first, because `MAX_WAYS` leaves out the last ones. */
// biome-ignore format: a table
const everyday: Way[] = [
	[PanelId.idle, named(...IDLE_INCOME, ...materials, ...drops)],
	[PanelId.gold, named(IDLE_INCOME[0])],
	...adventures.copyTypes.map((_, kind): Way => [PanelId.goldCopy + kind, adventures.copies.flatMap(({ rewards }) => rewards[kind])]),
	[PanelId.tasks, pays(...tasks.daily, ...tasks.boxes, ...tasks.trials)],
	[PanelId.stageRewards, pays(...story.goals)],
	[PanelId.bounties, pays(...tasks.bounties)],
	[PanelId.tower, [...tower.first, ...tower.tenth, ...tower.sweep, ...tower.daily.reward, ...pays(...adventures.towerRewards)]],
	[PanelId.league, [...arena.league.winReward, ...pays(...arena.league.chests, ...arena.leagueDaily, ...arena.leagueSeason)]],
	[PanelId.wheel, adventures.wheels.flatMap(({ extra, prizes }) => [extra, ...prizes.map(({ item }) => item)])],
	[PanelId.trial, pays(...trial.chests)],
	[PanelId.abyss, [...abyss.everyFive, ...pays(...abyss.first, ...abyss.ranks)]],
	[PanelId.lair, pays(...adventures.hurts, ...adventures.lairRanks)],
	[PanelId.relic, pays(...relic.kills, ...relic.slabs)],
	[PanelId.guildDonation, pays(...guild.donate, ...guild.donateBoxes)],
	[PanelId.guildTasks, pays(...guild.tasks, ...guild.liveness)],
	[PanelId.guildBoss, guild.bosses.flatMap(({ reward, kill, ranks }) => [...reward, ...kill, ...pays(...ranks)])],
	[PanelId.guildWar, pays(...guild.war.diffs, ...guild.war.boxes, ...guild.warRanks, ...guild.warGoals, ...guild.warShop)],
	[PanelId.ladder, [...arena.ladder.win, ...pays(...arena.ladderRewards)]],
	[PanelId.king, pays(...arena.kingRewards)],
	[PanelId.friends, [social.friends.heart]],
	[PanelId.divination, named(adventures.divination.clay)],
	[PanelId.fateSummon, summon.types.flatMap(({ bonus }) => (bonus ? [bonus] : []))],
	[PanelId.heroDecomposition, growth.decompose.flatMap(({ give }) => give)],
	[PanelId.fragments, named(ItemId.souls)],
	[PanelId.salvage, named(...materials)],
	[PanelId.bagRunes, named(ItemId.runeEssence)],
	[PanelId.runes, [...named(REFINED_RUNE), ...items.all.flatMap((row) => (row.kind === "rune" && row.merge ? [[row.merge.to]] : []))]],
	[PanelId.seals, tasks.seals.flatMap((chapter) => pays(...chapter.tasks))],
];

const stalls = [...new Set(shops.goods.map(({ shop }) => shop))].map((type): Way => {
	const sold = shops.goods.filter(({ shop }) => shop === type).map(({ item }) => item);
	return [shops.shops.find((shop) => shop.type === type)?.panel ?? 0, sold];
});

const given = operations.offers;

// biome-ignore format: a table
const events: Way[] = [
	[PanelId.levelGifts, pays(...operations.levelGifts)],
	[PanelId.signIn, pays(...operations.signIn)],
	[PanelId.sevenDays, pays(...operations.sevenDays)],
	[PanelId.descent, pays(...operations.descent.goals)],
	[PanelId.heroEvent, [...pays(...heroEvent.boxes), ...named(...fragmentsOf(looks.heroBanners))]],
	[PanelId.newHero, [...newHero.prayer, ...pays(...newHero.tasks, ...newHero.boxes, ...newHero.chests)]],
	[PanelId.blindBox, [...blindBox.odds.map(({ prize }) => prize), ...pays(...blindBox.tasks, ...blindBox.milestones)]],
	[PanelId.confetti, [...named(relicShop.item), ...relicShop.goods.map(({ item }) => item)]],
	[PanelId.workPass, workPass.levels.flatMap(({ free, paid }) => [...free, ...paid])],
	[PanelId.augury, [...named(operations.augury.item), ...operations.augury.prizes]],
	[PanelId.festival, [...festival.days.flat(), ...pays(...festival.boxes)]],
	[PanelId.races, pays(...openServer.summon, ...openServer.spend)],
	...operations.gifts
		.filter(({ panel }) => STORE_GIFTS.includes(panel))
		.map(({ panel, offers }): Way => [panel, given.filter(({ id }) => offers.includes(id)).flatMap(({ give = [] }) => give)]),
	[PanelId.firstRecharge, operations.firstRecharge.flatMap(({ days }) => days.flat())],
	[PanelId.recharge, [...operations.offers.flatMap(({ give }) => give ?? []), ...pays(...operations.rebates)]],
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
	// Search the boxes only for equipment, runes, and items that no screen gives directly.
	const boxes = items.all.filter((row) => "use" in row && row.use && mayHold(row.use, id));
	return [...own, ...boxes.flatMap((box) => findWays(box.id))];
}

const found = new Map(items.all.map(({ id }) => [id, [...new Set(findWays(id))].slice(0, MAX_WAYS)]));

/** The ids of the screens where players get the item, at most `MAX_WAYS`. */
export const waysTo = (id: number): readonly number[] => found.get(id) ?? [];
