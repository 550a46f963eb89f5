import { describe, expect, test } from "vitest";
import { pacing } from "../../catalogue";
import { DAY, daily, every, HOUR, seasonEnd, weekly } from "../calendar";
import type { Feature } from "../Feature";
import { computedPlayers } from "../features/computed/computedPlayers";
import { features } from "../features/features";
import { heroesOf } from "../features/heroes/heroes";
import { bagOf, countOf } from "../features/items/bag";
import { gain, spend } from "../features/items/goods";
import { Item } from "../features/items/itemData";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { MONDAY_NOON } from "../testing/mondayNoon";
import { TestWorld } from "../testing/TestWorld";
import { alarm } from "./Calendar";
import { roleKey, roleState, sharedState, worldState } from "./state";

const clubs = sharedState<{ members: string[]; score: number }>("test club", () => ({ score: 0 }));
const diaryOf = worldState("test diary", (): string[] => []);
const todayOf = roleState("test today", () => ({ tries: 0 }), { reset: daily(0) });
// @ts-expect-error JSON cannot hold a Set.
roleState("test set", () => ({ deep: [{ seen: new Set<number>() }] }));

const hoursIn = (time: number) => (time - MONDAY_NOON) / HOUR;
const note = (what: string) => (world: Parameters<typeof diaryOf>[0]) =>
	diaryOf(world).push(`${what} ${hoursIn(world.now)}`);
const ring = alarm("test alarm", (world, { what }: { what: string }) => note(what)(world));

/** Returns a test world with one more feature, which has this calendar. */
function withCalendar(calendar: Feature["calendar"]) {
	return new TestWorld({ features: [...features, { calendar }] });
}

describe("a change", () => {
	test.each([
		["goes through as a whole", 300, [2100, 1], ["GC_ROLE_ATTR"]],
		["is undone as a whole", 301, [2000, 0], []],
	])("of two roles and a shared document %s", async (_, price, kept, sent) => {
		const world = new TestWorld();
		const [ann, bob] = [await world.join("ann"), await world.join("bob")];
		ann.player.act("trade", () => {
			bob.player.act("nested", () => gain(bob.player, [[Item.gold, 100]]));
			clubs.set(world.game, "1", { members: [bob.player.uuid], score: 1 });
			spend(ann.player, [[Item.diamonds, price]]);
		});
		expect((await bob.received()).names).toEqual(sent);
		for (const game of [world.game, world.restart()]) {
			expect([countOf(world.player("bob").role, Item.gold), clubs.all(game).length]).toEqual(kept);
		}
	});

	test("that would write Infinity is a fault, and a heart beat writes nothing", async () => {
		const world = new TestWorld();
		const ann = await world.join("ann");
		const { saves } = world;
		expect(ann.player.act("overflow", () => (todayOf(ann.player.role).tries = Infinity))).toBe(false);
		expect(world.logged[0]).toContain('"tries"');
		await ann.received();
		expect(world.saves).toBe(saves);
	});

	test("copies the objects that it stores, and sends its messages even if another effect fails", async () => {
		const world = new TestWorld();
		const ann = await world.join("ann");
		const { game } = world;
		ann.player.act("found", () => clubs.set(game, "1", { members: diaryOf(game), score: 0 }));
		ann.player.act("write", () => {
			diaryOf(game).push("later");
			game.afterCommit(() => JSON.parse(""));
			gain(ann.player, [[Item.gold, 1]]);
		});
		expect([clubs.get(game, "1").members, (await ann.received()).names]).toEqual([[], ["GC_ROLE_ATTR"]]);
	});

	test("saved state gets new fields, and what the catalogue no longer has moves to a separate document", async () => {
		const world = new TestWorld();
		const { player } = await world.join("ann");
		const { places: _, ...own } = heroesOf(player.role);
		own.bag[0].id = 7;
		own.bag[1].worn = { 1: { id: 8, index: 0, uuid: "", attrs: [], skills: [] } };
		world.saved.set(roleKey(player.uuid, "heroes"), JSON.stringify(own));
		world.saved.set(roleKey(player.uuid, "bag"), '{"counts":{"9":3}}');
		world.restart();
		const { push } = await world.join("ann");
		expect([push.last("GC_HERO_BAG_LIST")[0].length, push.last("GC_HERO_CAP_QUERY")[0]]).toEqual([2, 100]);
		expect(push.last("GC_COMBAT_POS_QUERY")[2]).toHaveLength(2);
		const aside = (name: string) => JSON.parse(world.saved.get(`aside/${roleKey(player.uuid, name)}`) ?? "");
		expect([aside("heroes"), aside("bag")]).toMatchObject([[{ id: 7 }, ["1", { id: 8 }]], [["9", 3]]]);
	});
});

describe("the calendar", () => {
	test("runs missed events once and in order, despite restarts, a full disk and a clock that is set back", () => {
		const world = withCalendar([
			{ name: "evening", when: daily(21), world: note("evening") },
			{ name: "week", when: weekly(3, 0), world: note("wednesday") },
			{ name: "season", when: seasonEnd(3), world: note("season") },
			{ name: "often", when: every(30 * HOUR), world: note("often") },
		]);
		world.game.change("setting", () => {
			for (const hour of [10, 8]) ring(world.game, MONDAY_NOON + hour * HOUR, { what: "alarm" });
		});
		world.time += 2 * DAY;
		world.isDiskFull = true;
		world.game.tick();
		world.isDiskFull = false;
		for (const jump of [0, -2 * DAY, 0.6 * DAY]) {
			world.time += jump;
			world.restart();
		}
		expect(diaryOf(world.game).join()).toBe(
			"alarm 8,evening 9,alarm 10,often 18,evening 33,wednesday 36,often 48,evening 57,season 60",
		);
	});

	test("runs a role's events when somebody uses the role, also after a refusal", async () => {
		const world = withCalendar([
			{ name: "wage", when: daily(0), role: (player) => player.isComputed || gain(player, [[Item.gold, 1]]) },
		]);
		const [ann, bob] = [await world.join("ann"), await world.join("bob")];
		bob.player.act("try", () => todayOf(bob.player.role).tries++);
		bob.close();
		await bob.received();
		world.time += 30 * DAY;
		expect((await ann.received()).names).toContain("GC_ZZ_HUMAN_INFO");
		expect(bagOf.peek(bob.player).counts[Item.gold]).toBeLessThan(2030);
		expect(todayOf.peek(bob.player).tries).toBe(0);
		ann.player.act("theft", () => spend(bob.player, [[Item.gold, 9999]]));
		expect([countOf(bob.player.role, Item.gold), todayOf(bob.player.role).tries]).toEqual([2030, 0]);
	});

	test("skips an event that fails", async () => {
		const world = withCalendar([
			{ name: "sound", when: daily(0), world: note("sound") },
			{ name: "broken", when: daily(0), world: (game) => note("broken")(game) && JSON.parse("") },
			{ name: "endless", when: daily(0), world: (game) => clubs.set(game, "1", { members: [], score: Infinity }) },
			{ name: "no number", when: daily(0), role: ({ role }) => (role.exp = NaN) },
			{ name: "too dear", when: daily(0), role: (player) => player.isComputed || spend(player, [[Item.gold, 9999]]) },
		]);
		const ann = await world.join("ann");
		expect((await ann.command("clock 24")).toasts).toEqual([]);
		expect([diaryOf(world.restart()), world.game.now]).toEqual([["sound 12"], MONDAY_NOON + DAY]);
		expect((await world.join("ann")).push.names).toContain("GC_ENTER_CITY");
	});

	test("after a clock that was ahead is corrected, the world runs slower until both agree, also after restarts", async () => {
		const world = new TestWorld();
		const ahead = () => (world.restart().now - world.time) / HOUR;
		world.time += 4 * DAY;
		await world.join("ann");
		world.time -= 30 * HOUR;
		const leads = [ahead()];
		for (let day = 0; day < 4; day++) {
			world.time += DAY;
			leads.push(ahead());
		}
		expect(leads).toEqual([30, 27.6, 25.2, 22.8, 0]);
	});

	test("correcting a clock that was behind doesn't move the world, and neither does setting it back later", async () => {
		const world = new TestWorld();
		await world.join("ann");
		world.time -= 8 * HOUR;
		world.restart();
		await world.join("ann", "clock 24");
		const times = [hoursIn(world.game.now)];
		for (const hours of [8, -1, 1]) {
			world.time += hours * HOUR;
			world.game.tick();
			times.push(hoursIn(world.game.now));
		}
		expect(times).toEqual([24, 24, 24, 24]);
	});

	test("while a clock that is years behind is corrected in steps, the world moves by a day at most", () => {
		const world = new TestWorld();
		const times = [-2000, 1999, 4].map((days) => {
			world.time += days * DAY;
			world.game.tick();
			return hoursIn(world.game.now);
		});
		expect(times).toEqual([0, 24, 72]);
	});

	test("a faulty `afterChange` doesn't stop the time, and a restart doesn't set it back", async () => {
		const afterChange = (player: Player) => demand(!player.isComputed || player.now === MONDAY_NOON);
		const world = new TestWorld({ features: [...features, { afterChange }] });
		world.time += DAY + 600;
		await world.join("ann");
		world.time -= DAY;
		expect(world.restart().now).toBe(MONDAY_NOON + DAY + 600);
	});
});

test("there are computer-controlled players of every strength at any age of the world, and nobody else gets their names", async () => {
	const world = new TestWorld();
	const newcomer = (await world.join("ann")).player.role.power;
	const powers = () => computedPlayers(world.game).map(({ readonlyRole }) => readonlyRole.power);
	const young = powers();
	world.time += 100 * DAY;
	world.restart();
	for (const all of [young, powers()]) {
		expect(all).toHaveLength(200);
		for (const power of [newcomer, 8300, 39_700, 125_000, 327_000]) {
			expect(all.filter((other) => other < power && other > power / 2).length).toBeGreaterThan(2);
			expect(all.filter((other) => other > power && other < power * 2).length).toBeGreaterThan(2);
		}
	}
	expect(powers()[100]).toBeGreaterThan(young[100]);
	const [best] = computedPlayers(world.game).slice(-1);
	expect(best.readonlyRole.level).toBe(pacing.at(-1)?.level);
	expect(best.readonlyRole.power / Math.max(...young)).toBeGreaterThan(1.3);
	const { player } = await world.join(best.readonlyRole.name);
	expect([player.readonlyRole.name === best.readonlyRole.name, player.readonlyRole.level]).toEqual([false, 1]);
});
