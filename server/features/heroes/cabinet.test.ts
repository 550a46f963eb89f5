/*
 * Tests the hero book, the heroes' red dots, the size of the hero bag and the resonance slots, by
 * requests of clients in a test world. Commands prepare heroes, diamonds and levels; then toasts,
 * messages and the role's state are compared. Heroes added by command stand at the end of the bag,
 * which is why the tests find them by counting from there.
 */
import { expect, test } from "vitest";
import { growth } from "../../../catalogue";
import { DAY } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { systemDots } from "../town/systems";
import { heroesOf } from "./heroes";

type Client = Awaited<ReturnType<TestWorld["join"]>>;

const COUNTESS = 105004;
const diamonds = ({ player }: Client) => countOf(player.role, Item.diamonds);
/**
 * Counts from the end of the bag: `back` 2 gives the last but one. It reads the bag anew on each
 * call, so it sees changes made by requests.
 */
const lastHero = ({ player }: Client, back = 1) => heroesOf(player.role).bag.slice(-back)[0];

test("a biography pays once, after its hero was owned, and its dots go out", async () => {
	const ann = await new TestWorld().join("ann", "diamonds 0");
	const claim = () => ann.request("CG_HERO_BOOK_LIEZHUAN_GET", COUNTESS);
	expect((await claim()).toasts).toEqual(["获得该英雄后才能领取"]);
	await ann.command(`hero ${COUNTESS}`);
	// -1 stands for no chosen camp, and the server answers with camp 1. There is one dot for each
	// of the five camps.
	const [camp, entries, dots] = (await ann.request("CG_HERO_BOOK_QUERY_CS", -1)).last("GC_HERO_BOOK_QUERY_CS");
	expect([camp, dots.length, dots[0]]).toEqual([1, 5, 1]);
	expect(entries.find(({ heros }) => heros.id === COUNTESS)).toMatchObject({ isDot: 1, heros: { isget: 1 } });
	// Heroes that were never owned are listed too, with `isget` 0.
	expect(entries.some(({ heros }) => !heros.isget)).toBe(true);

	// Skips id, hero, text and prize. What remains starts with the flags for owned and claimed.
	expect((await claim()).last("GC_HERO_BOOK_LIEZHUAN_QUERY").slice(4)).toEqual([1, 1, 0]);
	expect((await claim()).toasts).toEqual(["奖励已领取"]);
	// Starting from 0, exactly one payment arrived, so the refused second claim paid nothing.
	expect(diamonds(ann)).toBe(25);
	// The dot stays lit for the other owned heroes, whose biographies are still unclaimed. It goes
	// out once the loop has claimed those of the whole book.
	expect(systemDots.shown(ann.player, 302)).toBe(1);
	for (const id of heroesOf(ann.player.role).book) await ann.request("CG_HERO_BOOK_LIEZHUAN_GET", id);
	expect(systemDots.shown(ann.player, 302)).toBe(0);
});

test("the heroes' red dot shows whether a hero of the main team can be improved", async () => {
	const ann = await new TestWorld().join("ann", "gold 0", "item 111 5000");
	// Unclaimed biographies light the heroes' dot as well. They are claimed first, so that only
	// possible improvements can light it.
	for (const id of heroesOf(ann.player.role).book) await ann.request("CG_HERO_BOOK_LIEZHUAN_GET", id);
	const dots = async () => {
		const [heroes] = (await ann.request("CG_HERO_BAG_DOTS")).last("GC_HERO_BAG_DOTS");
		return [heroes.some(({ isDot }) => isDot), systemDots.shown(ann.player, 301)];
	};
	expect(await dots()).toEqual([false, 0]);
	// Gold was all that was missing: the other material was given at the start.
	await ann.command("gold 5000");
	expect(await dots()).toEqual([true, 1]);
});

test("places in the hero bag are bought in steps, up to the limit", async () => {
	const { step, max } = growth.bag;
	// Starts one step below the limit, and one diamond short of the price of 50.
	const ann = await new TestWorld().join("ann", "diamonds 49", `cabinet ${max - step}`);
	expect((await ann.request("CG_HERO_CAP_BUY")).toasts).toEqual(["钻石不足"]);
	await ann.command("diamonds 120");
	// At the limit the next price is reported as 0.
	expect((await ann.request("CG_HERO_CAP_BUY")).last("GC_HERO_CAP_QUERY")).toEqual([max, 0]);
	expect((await ann.request("CG_HERO_CAP_BUY")).toasts).toEqual(["英雄背包已达上限"]);
	// 120 - 50 = 70: the refused purchase at the limit cost nothing.
	expect(diamonds(ann)).toBe(70);
});

/**
 * A player with five heroes of level 90. They determine the level of the heroes in resonance slots. The hero from the
 * command `last` is in slot 1.
 */
async function resonating(world: TestWorld, last = `hero ${COUNTESS} 3`) {
	// The level comes after the hero's id, then the stars and the number of copies. Five stars
	// allow level 100, so level 90 is valid.
	const ann = await world.join("ann", "level 60", "diamonds 150", `hero ${COUNTESS} 90 5 5`, last);
	expect((await ann.request("CG_XINGYAOMEN_GONGMING_OPEN_DO", 1)).last("GC_XINGYAOMEN_GONGMING_REDS")).toEqual([1]);
	// The hero's index comes first, then the slot.
	await ann.request("CG_XINGYAOMEN_GONGMING_PUTON", lastHero(ann).index, 1);
	return ann;
}

test("a hero in a slot gets the level of the lowest source, and its own level back when it leaves", async () => {
	const world = new TestWorld();
	const ann = await resonating(world);
	// `own` keeps the level and grade from before the slot, to be restored later.
	expect(lastHero(ann)).toMatchObject({ level: 90, grade: 5, own: { level: 3, grade: 1 } });
	const reset = await ann.request("CG_HERO_RESET", COUNTESS, lastHero(ann, 2).index);
	// With one source reset, the hero falls back to its own level 3, although it is still in the
	// slot.
	expect(reset.all("GC_HERO_BAG_ADD").at(-1)?.[0]).toMatchObject({ index: lastHero(ann).index, lv: 3, isGongMing: 1 });

	await ann.request("CG_XINGYAOMEN_GONGMING_PUTOFF", 1);
	expect([lastHero(ann).level, lastHero(ann).own]).toEqual([3, undefined]);
	// Takes the hero that was just reset. The slot is empty again, but it first has to cool down
	// after a hero has left.
	const putOn = () => ann.request("CG_XINGYAOMEN_GONGMING_PUTON", lastHero(ann, 2).index, 1);
	expect((await putOn()).toasts).toEqual(["共鸣位正在冷却"]);
	// A day ends the cooldown. The second time, a request ends it at once.
	world.time += DAY;
	await ann.received();
	expect((await putOn()).toasts).toEqual([]);
	await ann.request("CG_XINGYAOMEN_GONGMING_PUTOFF", 1);
	await ann.request("CG_XINGYAOMEN_GONGMING_CDCLEAN", 1);
	expect([(await putOn()).toasts, diamonds(ann)]).toEqual([[], 100]);
});

test("resetting a source reports the runes that heroes in the slots can no longer wear", async () => {
	const ann = await new TestWorld().join("ann", "level 60", "diamonds 50", `hero ${COUNTESS} 100 5 6`, "item 80001 2");
	// `index` is copied here, so it names the same hero throughout the requests below.
	const [source, { index }] = [lastHero(ann, 2), lastHero(ann)];
	await ann.request("CG_XINGYAOMEN_GONGMING_OPEN_DO", 1);
	// The sixth hero goes back to a low level before it enters the slot. It can then wear the rune
	// only thanks to the shared level, and loses it when a source is reset.
	await ann.request("CG_HERO_RESET", COUNTESS, index);
	await ann.request("CG_XINGYAOMEN_GONGMING_PUTON", index, 1);
	await ann.request("CG_FUWEN_PUTON", COUNTESS, index, 1, 1);
	const reset = await ann.request("CG_HERO_RESET", COUNTESS, source.index);
	expect(reset.toasts).toEqual(["共鸣等级降至1级，1枚符文已放回背包"]);
});

test("the shared level is limited by the level cap of the hero's stars", async () => {
	// The sources offer level 90, but four stars allow only 4 * 20 = 80, which is grade 4.
	expect(lastHero(await resonating(new TestWorld(), "hero 104001"))).toMatchObject({ level: 80, grade: 4 });
});

test("resonance never lowers a hero", async () => {
	const ann = await new TestWorld().join("ann", "level 60", "supplies", `hero ${COUNTESS} 60 5 6`);
	const hero = () => lastHero(ann);
	// At level 60 this raises the grade from 3 to 4 and leaves the level alone, so the hero is now
	// ahead of the sources.
	await ann.request("CG_HERO_UPGRADE_DO", COUNTESS, hero().index);
	expect(hero()).toMatchObject({ level: 60, grade: 4 });
	await ann.request("CG_XINGYAOMEN_GONGMING_OPEN_DO", 1);
	await ann.request("CG_XINGYAOMEN_GONGMING_PUTON", hero().index, 1);
	expect(hero()).toMatchObject({ level: 60, grade: 4, own: { level: 60, grade: 4 } });
	// A weaker source must not pull the hero below its own values either.
	await ann.request("CG_HERO_RESET", COUNTESS, lastHero(ann, 2).index);
	expect(hero()).toMatchObject({ level: 60, grade: 4 });
});

test("a hero can't be a reinforcement and in a resonance slot at once, whichever comes first", async () => {
	const ann = await new TestWorld().join("ann", "level 60", "reinforce 1", `hero ${COUNTESS} 60 5 5`, "hero 205004");
	const [source, guest] = [lastHero(ann, 2), lastHero(ann)];
	// A line-up of ten places. The last one is for the reinforcement, and "0" leaves a place
	// empty.
	const slots = (last: string) => `0,${source.uuid},0,0,0,0,0,0,0,${last}`;
	const save = (last: string) => ann.request("CG_COMBAT_POS_UPDATE", 1, 1, slots(last), "0");
	const putOn = () => ann.request("CG_XINGYAOMEN_GONGMING_PUTON", guest.index, 1);
	await ann.request("CG_XINGYAOMEN_GONGMING_OPEN_DO", 1);
	await save(guest.uuid);
	expect((await putOn()).toasts).toEqual(["援军英雄不能放入共鸣位"]);
	await save("0");
	// The order counts: the hero enters the slot first, and only then is it refused as a
	// reinforcement.
	expect([(await putOn()).toasts, (await save(guest.uuid)).toasts]).toEqual([[], ["共鸣英雄不能上阵援军"]]);
});

test("resonance requests are refused with a reason", async () => {
	const world = new TestWorld();
	// One level below the required 60.
	const bob = await world.join("bob", "level 59");
	expect((await bob.request("CG_XINGYAOMEN_GONGMING_QUERY")).toasts).toEqual(["60级解锁"]);
	const ann = await resonating(world);
	// Leaves slot 1 occupied, slot 2 open but empty, and too few diamonds for slot 3. The refusals
	// below rely on this.
	await ann.request("CG_XINGYAOMEN_GONGMING_OPEN_DO", 2);
	// Expected toast, request and its values. A refused request changes nothing, so the rows don't
	// affect one another.
	const refusals = [
		["共鸣位已开启", "CG_XINGYAOMEN_GONGMING_OPEN_DO", 2],
		["钻石不足", "CG_XINGYAOMEN_GONGMING_OPEN_DO", 3],
		["请先开启前一个共鸣位", "CG_XINGYAOMEN_GONGMING_OPEN_DO", 4],
		["共鸣位上没有英雄", "CG_XINGYAOMEN_GONGMING_PUTOFF", 2],
		["共鸣位尚未开启", "CG_XINGYAOMEN_GONGMING_PUTOFF", -1],
		["共鸣位无需冷却", "CG_XINGYAOMEN_GONGMING_CDCLEAN", 2],
		["共鸣位已有英雄", "CG_XINGYAOMEN_GONGMING_PUTON", 1, 1],
		["英雄正在共鸣中", "CG_XINGYAOMEN_GONGMING_PUTON", lastHero(ann).index, 2],
		["源头英雄不能放入共鸣位", "CG_XINGYAOMEN_GONGMING_PUTON", lastHero(ann, 2).index, 2],
	] as const;
	for (const [reason, name, ...values] of refusals)
		expect((await ann.request(name, ...values)).toasts).toEqual([reason]);
	// Opening slots 1 and 2 took 100 of the 150 diamonds, and the refusals took none.
	expect(diamonds(ann)).toBe(50);
});
