/*
 * Trains one hero by requests, and compares what is paid, announced and returned with the
 * catalogue. `trainer` prepares a role by commands, and its helpers work on the newest hero in the
 * bag, so the command that adds the hero to train must be the last one to add any. The final test
 * follows a shared hero's link from the chat to the hero's data.
 */
import { expect, test } from "vitest";
import { growth } from "../../../catalogue";
import { TestWorld } from "../../testing/TestWorld";
import { bagOf, countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { addHero, heroesOf, MAX_STAR, ownableHeroes } from "./heroes";
import { skillNets } from "./records";

const THREE = 103001;
const FIVE = 105004;
const PUPPET = 900005;
const { levels, grades } = growth;

/** A role whose newest hero is the one to train. */
async function trainer(...commands: string[]) {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 60", ...commands);
	// Looks the hero up at each call, so tests see its current state.
	const hero = () => heroesOf(ann.player.role).bag.slice(-1)[0];
	// The order is gold, hero experience, fruit. The expected arrays below rely on it.
	const amounts = () => [Item.gold, Item.heroExp, Item.fruit].map((id) => countOf(ann.player.role, id));
	const ask = (what: "LEVEL_UP" | "UPGRADE_QUERY" | "UPGRADE_DO" | "RESET_QUERY" | "RESET") =>
		ann.request(`CG_HERO_${what}`, hero().id, hero().index);
	return { world, ann, hero, amounts, ask };
}

/**
 * Sums the rows from `from` up to, but without, `to`: going from level 1 to 4 costs rows 1, 2 and
 * 3.
 */
const total = (from: number, to: number, price: "gold" | "heroExp") =>
	levels.filter(({ lv }) => lv >= from && lv < to).reduce((sum, row) => sum + row[price], 0);

test("every level and grade costs what the catalogue says, as announced, and a reset returns all of it", async () => {
	const { ann, hero, amounts, ask } = await trainer(`hero ${FIVE} 1 9`, "supplies");
	const start = amounts();
	let [, record] = (await ann.request("CG_HERO_BAG_DYNAMIC", FIVE, hero().index)).last("GC_HERO_BAG_DYNAMIC");
	// Levels up until the cap, then raises the grade, and so on. Both requests answer with a new
	// record, which drives the next round.
	while (record.lv < 180) {
		const { lv, maxLv, quality, upLvJinbi, upLvSoul } = record;
		// One request gives at most five levels and stops at the cap. With a cap of 20, the levels
		// are 1, 6, 11, 16 and 20.
		const [before, to] = [amounts(), Math.min(lv + 5, maxLv)];
		// False below the cap, so `offer` also tells which kind of request this round makes.
		const offer = lv === maxLv && (await ask("UPGRADE_QUERY")).last("GC_HERO_UPGRADE_QUERY")[2];
		[, record] = (await ask(offer ? "UPGRADE_DO" : "LEVEL_UP")).last("GC_HERO_BAG_DYNAMIC");
		const paid = amounts().map((left, i) => before[i] - left);
		if (offer) {
			// `quality` is from the record before the upgrade. Grades count from 1, so the price
			// is in row `quality - 1`.
			expect(paid).toEqual([grades[quality - 1].gold, 0, grades[quality - 1].fruit]);
			expect(paid).toEqual([offer.needJinbi, 0, offer.needItemCnt]);
			expect(record).toMatchObject({ maxLv: offer.maxLv, zhandouli: offer.zhandouli, attrs: offer.attr });
		} else {
			expect([record.lv, ...paid]).toEqual([to, total(lv, to, "gold"), total(lv, to, "heroExp"), 0]);
			// The record before the request must already have announced this price.
			expect(paid).toEqual([upLvJinbi, upLvSoul, 0]);
		}
	}
	expect(record).toMatchObject({ quality: 6, maxLv: 180 });

	// All that the loop has paid, in the order of `amounts`. The reset must promise this and then
	// return it.
	const spent = amounts().map((left, i) => start[i] - left);
	const [, , diamonds, level, grade, promised] = (await ask("RESET_QUERY")).last("GC_HERO_RESET_QUERY");
	expect([diamonds, level, grade, promised.map(({ cnt }) => cnt)]).toEqual([0, 1, 1, spent]);
	expect((await ask("RESET")).last("GC_HERO_RESET")[2]).toEqual(promised);
	expect([amounts(), hero().level, hero().grade]).toEqual([start, 1, 1]);
});

test("a level-up gives the levels that can be paid; the changed items are sent first and the answer last", async () => {
	// The gold is one short of three levels. After two of them, the price of the third less 1 is
	// left, so the hero stops at level 3.
	const { hero, amounts, ask } = await trainer(`hero ${FIVE}`, "supplies", `gold ${total(1, 4, "gold") - 1}`);
	const { names } = await ask("LEVEL_UP");
	expect([hero().level, amounts()[0]]).toEqual([3, levels[2].gold - 1]);
	const order = ["GC_ITEM_BAG_CHANGE", "GC_HERO_BAG_DYNAMIC", "GC_HERO_BAG_ADD", "GC_HERO_LEVEL_UP"];
	// The filter keeps order and repeats, so each of the four messages must come exactly once.
	// Others may come in between.
	expect(names.filter((name) => order.includes(name))).toEqual(order);
});

test("the rune slot opens at level 100, and a reset closes it and puts its rune back", async () => {
	const { ann, hero, ask } = await trainer(`hero ${FIVE} 99`, "supplies");
	const runes = () => bagOf(ann.player.role).rune.length;
	const held = runes();
	// The first number tells whether the slot is open: 1 here, and 0 after the reset.
	expect((await ask("LEVEL_UP")).all("GC_FUWEN_UNLOCK_GRID")).toEqual([[1, 1]]);
	await ann.request("CG_FUWEN_PUTON", FIVE, hero().index, 1, 1);
	expect(runes()).toBe(held - 1);
	expect((await ask("RESET")).all("GC_FUWEN_UNLOCK_GRID")).toEqual([[0, 1]]);
	expect(runes()).toBe(held);
});

// Each row's commands lead to one particular refusal. `gold 0` has to follow `supplies`, which
// would otherwise fill the gold up again.
test.each([
	["LEVEL_UP", [`hero ${FIVE}`, "supplies", "gold 0"], "金币不足"],
	["LEVEL_UP", [`hero ${FIVE} 20`, "supplies"], "已达等级上限"],
	["LEVEL_UP", [`hero ${PUPPET}`, "supplies"], "星傀不能培养"],
	["UPGRADE_DO", [`hero ${FIVE} 19`, "supplies"], "等级达到上限后才能进阶"],
	["UPGRADE_DO", [`hero ${THREE} 60`, "supplies"], "已达当前星级的最高阶"],
	["UPGRADE_DO", [`hero ${FIVE} 100 6`, "gold 9999999"], "进阶果不足"],
	["RESET", [`hero ${FIVE}`], "1级英雄无需重置"],
	["RESET", [`hero ${FIVE} 50 10`], "10星及以上的英雄不能重置"],
] as const)("%s after %j is refused and changes nothing", async (what, commands, reason) => {
	const { hero, amounts, ask } = await trainer(...commands);
	// A clone is needed, as `hero()` returns the live object and a change would show on both sides
	// of the comparison.
	const before = structuredClone([hero(), amounts()]);
	expect((await ask(what)).toasts).toEqual([reason]);
	expect([hero(), amounts()]).toEqual(before);
});

test("no skill's text has a placeholder without a value", () => {
	const texts = ownableHeroes.flatMap(({ id }) => skillNets(id, MAX_STAR).map(({ desc }) => desc));
	// The two conditions must agree: a text with {1} needs values, and a text with values needs
	// {1}.
	expect(texts.filter((text) => text.includes("{1}") !== text.includes("||"))).toEqual([]);
});

test("the server writes the link to a shared hero, and anybody can open it, also while the owner is offline", async () => {
	const { world, ann, hero } = await trainer(`hero ${FIVE} 30 7`, "item 20101");
	const bob = await world.join("bob");
	const { index } = hero();
	await ann.request("CG_HERO_EQUIP_PUTON", FIVE, index, 1);
	// The markup given as text must not turn up in the message that Bob receives.
	await ann.request("CG_CHAT_HERO_SHARE", 1, "<on click='evil'>x</on>", index);
	const [{ msg }] = (await bob.received()).last("GC_CHAT");
	expect(msg).toMatch(
		/^大家看看我这个<on click='clickprophandle' param='[^&]+&\d+&hero'><color=#9a384c>\[.+\]<\/clolor><\/on> 如何/,
	);
	expect((await ann.request("CG_CHAT_HERO_SHARE", 1, "", 999)).toasts).toEqual(["英雄不存在"]);

	// From here on the owner is offline, and Bob's requests must still find the hero.
	ann.close();
	// Split at the quotes, piece 3 is the value of `param`. Its first two parts are the owner's
	// uuid and the hero's index.
	const [owner, linked] = msg.split("'")[3].split("&");
	const [shared] = (await bob.request("CG_HERO_SHARE_DATA", owner, Number(linked))).last("GC_HERO_SHARE_DATA");
	expect(shared).toMatchObject({ heroDynamic: { id: FIVE, lv: 30 }, equips: [{ id: 20101 }] });
	expect((await bob.request("CG_HERO_SHARE_DATA", "nobody", index)).toasts).toEqual(["玩家不存在"]);

	// Replaces the hero with a new one of the same kind. The old link must not open it, so a new
	// hero may not take over the index of one that is gone.
	ann.player.act("a farewell", () => {
		const own = heroesOf(ann.player.role);
		own.bag = own.bag.filter((one) => one.index !== index);
		addHero(ann.player, FIVE);
	});
	expect((await bob.request("CG_HERO_SHARE_DATA", owner, Number(linked))).toasts).toEqual(["英雄不存在"]);
});
