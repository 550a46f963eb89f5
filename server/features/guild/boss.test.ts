import { expect, test } from "vitest";
import { guild } from "../../../catalogue";
import { DAY, HOUR, weekday } from "../../calendar";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { bossesOf, openBoss } from "./bossState";
import { guildOf } from "./state";

const rules = guild.bossRule.buff;
const MEMBER = ["level 60", "heroes 20", "guild 3"];
type Client = Awaited<ReturnType<TestWorld["join"]>>;

const begin = (client: Client, chapter = 1) => client.request("CG_COMBAT_BEGIN", `${chapter}`, 11);
const finish = (client: Client) => client.request("CG_COMBAT_CLIENT_FINISH", 11);
const prizes = ({ player }: Client) => mailbox(player).mails.filter(({ subject }) => subject.includes("击杀")).length;
const pageOf = async (client: Client, chapter = 1) =>
	(await client.request("CG_UNION_ONE_ECTYPE_QUERY", chapter)).last("GC_UNION_ONE_ECTYPE_QUERY");

test("a sweep repeats the fight's damage; after the free ones each costs diamonds, up to the limit", async () => {
	const ann = await new TestWorld().join("ann", ...MEMBER, "boss 3");
	const diamonds = countOf(ann.player.role, Item.diamonds);
	await begin(ann, 3);
	const [, damage] = (await finish(ann)).last("GC_UNION_ECTYPE_REWARD");
	await finish(ann);
	const toasts = [];
	for (let sweep = 0; sweep < 5; sweep++) toasts.push(...(await ann.request("CG_UNION_ONE_ECTYPE_SAODANG", 3)).toasts);
	expect(toasts).toEqual(["你的次数已用完"]);
	const [{ allBlood, bloodVolume }, free, buyable] = await pageOf(ann, 3);
	expect([allBlood - bloodVolume, free, buyable]).toEqual([5 * damage, 0, 0]);
	expect(damage).toBeGreaterThan(0);
	expect(countOf(ann.player.role, Item.diamonds)).toBe(diamonds - 150);
});

test("on the day of double rewards, sweeps pay double, and so do fights that begin then, whenever they end", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...MEMBER, "boss 3");
	const pay = [];
	while (weekday(world.time) !== 2) world.time += DAY;
	for (const _ of ["Tuesday", "Wednesday"]) {
		await begin(ann, 3);
		const sweep = await ann.request("CG_UNION_ONE_ECTYPE_SAODANG", 3);
		await begin(ann, 3);
		world.time += DAY;
		for (const answers of [sweep, await finish(ann)]) pay.push(answers.last("GC_UNION_ECTYPE_REWARD")[2][0].cnt);
	}
	expect(pay).toEqual([90, 90, 180, 180]);
});

test("when two fights would both kill the boss, only one counts as the kill; both are paid, and the next boss keeps its full life", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", ...MEMBER), await world.join("bob", ...MEMBER, "boss 1 0")];
	for (const client of [ann, bob]) await begin(client);
	for (const client of [ann, bob]) expect((await finish(client)).last("GC_COMBAT_FINISH")[0].items).not.toEqual([]);
	expect([ann, bob].map(prizes)).toEqual([1, 0]);
	expect((await pageOf(ann))[0].rankList).toMatchObject([{ damage: 1 }]);
	const [next] = await pageOf(bob, 2);
	expect(next.bloodVolume).toBe(next.allBlood);
});

test("the last boss rewards those who fought it, and comes back with its full life", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...MEMBER, "boss 10 0");
	for (let fight = 0; fight < 2; fight++) {
		await begin(ann, 10);
		await finish(ann);
	}
	expect(prizes(ann)).toBe(1);
	const [{ allBlood, bloodVolume, rankList }] = await pageOf(ann, 10);
	expect(rankList).toMatchObject([{ damage: allBlood - bloodVolume }]);
	expect(bloodVolume).toBeGreaterThan(1);

	// In a world that an older version saved, the last boss may have been killed already. It must have its full life
	// again, and nobody in its ranking.
	const guild = guildOf(ann.player);
	ann.player.act("all are killed", () => guild && Object.assign(bossesOf(world.game, guild), { killed: 10, lost: 0 }));
	expect((await pageOf(ann, 10))[0]).toMatchObject({ bloodVolume: allBlood, rankList: [] });
});

test("a player is rewarded once a month for a guild's first kill, once for its second and so on, in whichever guild", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 60", "heroes 20", "guild 1");
	async function kill(chapter: number) {
		await begin(ann, chapter);
		await finish(ann);
		const [{ goods, body }] = mailbox(ann.player).mails;
		return goods.length > 0 ? "paid" : body;
	}
	await ann.command("boss 1 0");
	expect(await kill(1)).toBe("paid");
	await ann.request("CG_UNION_DISMISS");
	for (const line of ["guild", "boss 1 0"]) await ann.command(line);
	expect(await kill(1)).toContain("其他公会");
	await ann.command("boss 10 0");
	expect(await kill(10)).toBe("paid");
	// The last boss has come back with its full life. Leave it one point of life, so that it can be killed again.
	ann.player.act("it is nearly dead", () => {
		const guild = guildOf(ann.player);
		if (guild) bossesOf(world.game, guild).lost = openBoss(world.game, guild).life - 1;
	});
	expect(await kill(10)).toBe("paid");
});

test("the buff grows with each purchase and ends after an hour; computer-controlled members damage the boss", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...MEMBER);
	for (const _ of [1, 2]) await ann.request("CG_UNION_UP_ECTYPE_BUFF", 1);
	expect((await pageOf(ann))[7]).toMatchObject({ lv: 2, attr: [{ value: 400 }], upNeed: rules.price });
	await ann.command("diamonds 9999");
	for (let level = 2; level < rules.max; level++) await ann.request("CG_UNION_UP_ECTYPE_BUFF", 1);
	await ann.command("diamonds 0");
	expect((await pageOf(ann))[7]).toMatchObject({ lv: rules.max, upNeed: 0 });
	expect((await ann.request("CG_UNION_UP_ECTYPE_BUFF", 1)).toasts).toEqual(["已满级不需要激活"]);
	world.time += HOUR;
	const page = await pageOf(ann);
	expect(page[7]).toMatchObject({ lv: 0, attr: [] });
	expect(page[0].bloodVolume).toBeLessThan(page[0].allBlood);
});

test("computer-controlled members far below the boss's level do little damage", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...MEMBER, "boss 5");
	world.time += DAY;
	const [{ rankList }] = await pageOf(ann, 5);
	const byLevel = rankList.toSorted((a, b) => a.roleBase.lv - b.roleBase.lv).map(({ damage }) => damage);
	expect(50 * byLevel[0]).toBeLessThan(byLevel[byLevel.length - 1]);
});

test.each([
	["a locked chapter", "CG_COMBAT_BEGIN", ["3", 11], "通过上一个章节后解锁"],
	["a killed boss", "CG_COMBAT_BEGIN", ["1", 11], "该首领已被击杀"],
	["a chapter that doesn't exist", "CG_UNION_ONE_ECTYPE_QUERY", [-1], "请求无效"],
	["a sweep before any fight", "CG_UNION_ONE_ECTYPE_SAODANG", [2], "请先挑战一次"],
	["a rally by a plain member", "CG_UNION_ECTYPE_JIJIE", [2, ""], "只有会长和副会长才可以操作"],
	["a like for a player who has not fought", "CG_UNION_ECTYPE_RANK_DO_LIKE", [2, "nobody"], "玩家不在排行中"],
] as const)("refuses %s", async (_, request, values, reason) => {
	const ann = await new TestWorld().join("ann", ...MEMBER, "boss 2");
	expect((await ann.request(request, ...(values as unknown as [never]))).toasts).toEqual([reason]);
	expect((await pageOf(ann, 2))[1]).toBe(2);
});
