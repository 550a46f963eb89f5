/*
 * Plays guild skills and red packets through a TestWorld, the way a client would. The strings
 * given to join or command set up a player, requests ask the server for something, and the tests
 * read the toasts, messages and bags that result. Tests move world.time by hand to let packets
 * age. Each test builds its own world, so the packets in it are numbered from 1.
 */
import { describe, expect, test } from "vitest";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { DAY, HOUR } from "../../calendar";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { systemDots } from "../town/systems";

const GUILD_COIN = 109;
const MEMBER = ["level 40", "guild 3"];

describe("science", () => {
	test("a skill raises the power and stays after leaving; a reset returns all that it cost", async () => {
		const ann = await new TestWorld().join("ann", ...MEMBER, "item 109 1000", "item 101 99000", "item 102 100");
		// Leaves out item 102, so the 300 of it that are added before the resets don't disturb the
		// comparison with the first state.
		const state = () => [ann.player.role.power, ...[GUILD_COIN, Item.gold].map((id) => countOf(ann.player.role, id))];
		const before = state();
		for (const job of [1, 2, 3, 4]) await ann.request("CG_UNION_TECHNOLOGY_LV_UP", job, 1);
		const [raised] = state();
		expect(raised).toBeGreaterThan(before[0]);
		await ann.command("guild 0");
		expect(state()[0]).toBe(raised);
		await ann.command("guild 3");
		await ann.command("item 102 300");
		// Job 4 is reset twice. The second reset finds nothing left to return, so the equal state
		// below also shows that no cost is paid back twice.
		for (const job of [1, 2, 3, 4, 4]) await ann.request("CG_UNION_TECHNOLOGY_RESET", job);
		expect(state()).toEqual(before);
	});

	test.each([
		["a tier above the guild's level", 1, 4, "级解锁"],
		["no such job", 5, 1, "请求无效"],
		["no such tier", 1, -1, "请求无效"],
		["nothing to pay with", 1, 1, "不足"],
	])("refuses %s", async (_, job, tier, reason) => {
		// Ann is given nothing to pay with in any row, yet the first three rows expect other
		// reasons than the last. This pins down that job and tier are checked before the price.
		const ann = await new TestWorld().join("ann", ...MEMBER);
		expect((await ann.request("CG_UNION_TECHNOLOGY_LV_UP", job, tier)).toasts[0]).toContain(reason);
	});
});

describe("red packets", () => {
	test("the shares add up, each member has one, and computer-controlled members take the rest", async () => {
		const world = new TestWorld();
		const ann = await world.join("ann", ...MEMBER, "buy 71");
		const before = countOf(ann.player.role, Item.diamonds);
		await ann.request("CG_UNION_GET_RED_BAG", 1);
		expect((await ann.request("CG_UNION_GET_RED_BAG", 1)).toasts).toEqual(["已经领过这个红包了"]);
		world.time += HOUR;
		const [takers] = (await ann.request("CG_UNION_SINGLE_RED_BAG_QUERY", 1)).last("GC_UNION_SINGLE_RED_BAG_QUERY");
		expect(new Set(takers.map(({ role }) => role.uuid)).size).toBe(5);
		expect(takers.reduce((sum, { item }) => sum + item.cnt, 0)).toBe(500);
		// Ann took the first share, so she heads the list, and her gain must match the amount
		// shown there.
		expect(countOf(ann.player.role, Item.diamonds)).toBe(before + takers[0].item.cnt);
		world.time += DAY;
		// The packet is now 25 hours old. Ann already has her share, but she is told of the age,
		// so the age is checked before earlier claims.
		expect((await ann.request("CG_UNION_GET_RED_BAG", 1)).toasts).toEqual(["红包已过期"]);
	});

	test("a packet lights the guild's dot until the member has taken a share, or it is too old", async () => {
		const world = new TestWorld();
		const inside = [System.guildBoss, System.guildDonation, System.guildTasks, System.guildDetails, System.guildWar];
		// The guild's dot also lights for these five systems while they are open to the player.
		// Locking them leaves the packet as the cause of each change below.
		const ann = await world.join("ann", ...MEMBER, ...inside.map((system) => `lock ${system}`));
		const bob = await world.join("bob", ...MEMBER);
		const isLit = () => systemDots.shown(ann.player, System.guild) === 1;
		const lit = [isLit()];
		// Packet 1 goes dark because ann takes her share, packet 2 because a day passes. With the
		// state before any packet, this gives five values.
		for (const id of [1, 2]) {
			await bob.command("buy 71");
			lit.push(isLit());
			if (id === 1) await ann.request("CG_UNION_GET_RED_BAG", id);
			else world.time += DAY;
			await ann.received();
			lit.push(isLit());
		}
		expect(lit).toEqual([false, true, false, true, false]);
	});

	test("a member who joined after a packet was sent neither sees it nor gets a share", async () => {
		const world = new TestWorld();
		await world.join("ann", ...MEMBER, "buy 73");
		// Puts bob's joining one second after the packet; otherwise both would have the same time.
		world.time += 1;
		const bob = await world.join("bob", ...MEMBER);
		expect((await bob.request("CG_UNION_RED_BAG_QUERY")).last("GC_UNION_RED_BAG_QUERY")).toEqual([[]]);
		expect((await bob.request("CG_UNION_GET_RED_BAG", 1)).toasts).toEqual(["只能领取加入公会后发出的红包"]);
	});

	test("a member who leaves gets their share by mail", async () => {
		const ann = await new TestWorld().join("ann", ...MEMBER, "buy 71");
		await ann.request("CG_UNION_LEAVE");
		const [{ goods }] = mailbox(ann.player).mails;
		expect(goods).toContainEqual([Item.diamonds, expect.any(Number)]);
	});

	test("each week, a computer-controlled member sends a packet to a guild with real players, and leaves them their shares", async () => {
		const world = new TestWorld();
		const ann = await world.join("ann", ...MEMBER);
		const packets = async () => (await ann.request("CG_UNION_RED_BAG_QUERY")).last("GC_UNION_RED_BAG_QUERY")[0];
		expect(await packets()).toEqual([]);
		world.time += 5 * DAY + 12 * HOUR;
		expect(await packets()).toMatchObject([{ bagCnt: 5, nowCnt: 4 }]);
		const before = countOf(ann.player.role, Item.diamonds);
		await ann.request("CG_UNION_GET_RED_BAG", 1);
		expect(countOf(ann.player.role, Item.diamonds)).toBeGreaterThan(before);
	});

	test("packets aren't sold without a guild, nor more than three a day", async () => {
		const ann = await new TestWorld().join("ann", "level 40");
		expect((await ann.request("CG_BUY_TOKEN", 71)).toasts).toEqual(["您当前还未加入公会"]);
		for (const line of ["guild 3", "buy 71", "buy 71", "buy 71"]) await ann.command(line);
		expect((await ann.request("CG_BUY_TOKEN", 71)).toasts).toEqual(["已达到购买上限"]);
		// Three purchases at 100 coins each. The two refused requests must add nothing.
		expect(countOf(ann.player.role, GUILD_COIN)).toBe(300);
	});
});
