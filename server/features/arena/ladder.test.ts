/*
 * Plays the ladder through client requests in a `TestWorld`, mostly from a running round that
 * `saturday` prepares. `pageOf` reads the player's page, whose opponents `begin` attacks and
 * `finish` beats. Some tests write to `ladderBoard` directly to move a player without a fight. The
 * board stores a rank as its negative, so -60 is rank 60 and 0 is better than all others.
 */
import { expect, test } from "vitest";
import type { RequestName } from "../../../assets/Script/net/wire/protocol";
import { arena } from "../../../catalogue";
import { DAY, WEEK } from "../../calendar";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { awardsOf } from "../player/looks";
import { ladderBoard } from "./ladderRound";
import { leagueBoard } from "./leagueRanks";

const HEROES = ["hero 405006 200 12", "hero 205004 200 12", "hero 105007 200 12", "heroes 100"];
const STRONG = ["level 200", ...HEROES, "league 2300"];
const LADDER_COIN = 149;

/**
 * The tests count days from here: three days later it's Tuesday, and the round is over.
 */
async function saturday() {
	const world = new TestWorld();
	return { world, ann: await world.join("ann", "ladder 1 150000", ...STRONG) };
}
type Client = Awaited<ReturnType<TestWorld["join"]>>;

const pageOf = async (client: Client) => (await client.request("CG_JJC_LADDER_QUERY")).last("GC_JJC_LADDER_QUERY")[0];
/**
 * The request names both the rank and its holder, so that the server can notice when they no
 * longer belong together.
 */
const begin = (client: Client, { rank, uuid }: { rank: number; uuid: string }) =>
	client.request("CG_COMBAT_BEGIN", `${rank}|${uuid}`, 15);
const finish = (client: Client) => client.request("CG_COMBAT_CLIENT_FINISH", 15);
const wealth = ({ player }: Client) => [LADDER_COIN, Item.diamonds].map((id) => countOf(player.role, id));

test("if two players beat the same opponent at once, each rank still has one holder", async () => {
	const { world, ann } = await saturday();
	const bob = await world.join("bob", ...STRONG);
	const [foe] = (await pageOf(ann)).list;
	// Bob refreshes until his first opponent is the one whom ann is going to attack, too.
	while ((await pageOf(bob)).list[0].rank !== foe.rank) await bob.request("CG_JJC_LADDER_REFRESH");
	for (const client of [ann, bob]) await begin(client, foe);
	// Ann's second request comes when her fight has already ended, and must not change anything.
	for (const client of [ann, bob, ann]) await finish(client);
	const rows = ladderBoard(world.game).top();
	// Compares the stored ranks with the places in the list. A gap or a rank with two holders
	// would make them differ.
	expect(rows.map(({ value }) => -value)).toEqual(rows.map(({ rank }) => rank));
	expect(new Set(rows.map(({ id }) => id)).size).toBe(102);
	// The round starts with 100 climbers. Ann takes the opponent's rank, and bob, who beats him
	// afterwards, gets only 101. With both of them, the board has 102 players.
	expect([(await pageOf(ann)).myRank, (await pageOf(bob)).myRank]).toEqual([foe.rank, 101]);
	expect(wealth(ann)[0]).toBe(40);
});

test("only players who may enter are on the ladder", async () => {
	const { world } = await saturday();
	const climbers = ladderBoard(world.game).top();
	expect(climbers).toHaveLength(100);
	// The limit is 101 instead of 100 because ann can be among the league's best without being on
	// the ladder yet.
	for (const { id } of climbers) expect(leagueBoard(world.game).rankOf(id)).toBeLessThanOrEqual(101);
});

test("an attack on an opponent whose rank has changed is refused with the new list, and costs nothing", async () => {
	const { ann } = await saturday();
	const { list, leftCnt } = await pageOf(ann);
	// The rank of one opponent with the uuid of another looks like a list that is out of date.
	const answers = await begin(ann, { rank: list[0].rank, uuid: list[1].uuid });
	expect(answers.toasts).toHaveLength(1);
	expect(answers.last("GC_JJC_LADDER_QUERY")[0]).toMatchObject({ list, leftCnt });
});

test("a player whose own rank has changed can attack from the list that comes with the refusal", async () => {
	const { world, ann } = await saturday();
	const [foe] = (await pageOf(ann)).list;
	// Ann's own move to rank 60 makes her list outdated, although the opponent hasn't moved.
	ann.player.act("moved", () => ladderBoard(world.game).set(ann.player.uuid, -60));
	const [{ list }] = (await begin(ann, foe)).last("GC_JJC_LADDER_QUERY");
	// The list in the refusal must also be the one that the server remembers, or the next attack
	// from it would be refused again.
	expect((await pageOf(ann)).list).toEqual(list);
	expect((await begin(ann, list[0])).names).toContain("GC_COMBAT_BEGIN");
});

test("invalid requests are refused and change nothing", async () => {
	const { world, ann } = await saturday();
	const cub = await world.join("cub");
	// One diamond less than a further fight costs.
	await ann.command("diamonds 19");
	await ann.request("CG_JJC_LADDER_MOBAI", 1);
	// Four taps use up the ten free fights: 10, 7, 4, 1, 0.
	for (let tap = 0; tap < 4; tap++) await ann.request("CG_JJC_LADDER_COMBAT_ONEKEY");
	const [{ rank, uuid }] = (await pageOf(ann)).list;
	// Waits for cub's pending messages, so that nothing from joining is saved after the copy is
	// made.
	await cub.received();
	const before = new Map(world.saved);
	const requests: [Client, [RequestName, ...unknown[]], RegExp][] = [
		[ann, ["CG_JJC_LADDER_COMBAT_ONEKEY"], /不足/],
		[ann, ["CG_COMBAT_BEGIN", `${rank}|${uuid}`, 15], /不足/],
		[ann, ["CG_COMBAT_BEGIN", `1|${uuid}`, 15], /排名已变化/],
		[ann, ["CG_COMBAT_BEGIN", "", 16], /不能挑战/],
		[ann, ["CG_JJC_LADDER_MOBAI", 1], /今日已膜拜/],
		[ann, ["CG_JJC_LADDER_MOBAI", -1], /虚位以待/],
		[ann, ["CG_JJC_LADDER_MOBAI", 4], /虚位以待/],
		[ann, ["CG_JJC_LADDER_REPEAT_VIDEO", "v999"], /录像/],
		[cub, ["CG_JJC_LADDER_QUERY"], /级开启/],
		[cub, ["CG_JJC_LADDER_REFRESH"], /级开启/],
	];
	for (const [client, request, reason] of requests) {
		// The cast only satisfies the type checker, which can't match a list of mixed requests;
		// the real request is sent.
		const { toasts } = await client.request(...(request as ["CG_JJC_LADDER_QUERY"]));
		expect(toasts, `${request}`).toEqual([expect.stringMatching(reason)]);
	}
	expect(world.saved).toEqual(before);
});

test("quick fights use up the free ones, then buy one at a time up to the limit, and change no rank", async () => {
	const { ann } = await saturday();
	await ann.command("item 102 1000");
	const [, diamonds] = wealth(ann);
	const left = [];
	for (let tap = 0; tap < 15; tap++)
		left.push((await ann.request("CG_JJC_LADDER_COMBAT_ONEKEY")).all("GC_JJC_LADDER_COMBAT_ONEKEY").flat());
	// Three taps take three fights each and the fourth takes the last free one. Ten more taps buy
	// one fight each, which makes eleven zeros, and the fifteenth is refused without an answer.
	expect(left).toEqual([[7], [4], [1], ...Array(11).fill([0]), []]);
	// Ten bought fights at 20 diamonds each.
	expect(wealth(ann)[1]).toBe(diamonds - 200);
	expect(await pageOf(ann)).toMatchObject({ myRank: 0, leftBuyCnt: 0 });
});

test.each([
	["outside the league's best", ["ladder 1", "level 60", "league 100"], "冠军联赛排名前"],
	["between two rounds", [...STRONG], "天梯尚未开启"],
	["in the hour after the end", ["ladder 3", ...STRONG], "本轮天梯已结束"],
])("no fight %s", async (_, commands, reason) => {
	const ann = await new TestWorld().join("ann", ...commands);
	// The page has opponents even when the player may not attack them.
	const [foe] = (await pageOf(ann)).list;
	for (const answers of [await begin(ann, foe), await ann.request("CG_JJC_LADDER_COMBAT_ONEKEY")])
		expect(answers.toasts[0]).toContain(reason);
});

test("a round that ends while the server is off pays once, and its titles last until the next one ends", async () => {
	const { world, ann } = await saturday();
	const ranks = ladderBoard(world.game);
	// Real ranks are stored as -1 and below, so 0 puts ann before everyone.
	ann.player.act("to the top", () => ranks.set(ann.player.uuid, 0));
	const prizes = () => mailbox(world.player("ann")).mails.filter(({ subject }) => subject === "天梯排名奖励");
	world.time += 3 * DAY;
	world.restart();
	await world.join("ann");
	expect(prizes().map(({ goods }) => goods)).toEqual([arena.ladderRewards[0].reward]);
	expect(awardsOf.peek(world.player("ann"))).toEqual(expect.arrayContaining([7007, 7008, 7009]));
	const paidAt = prizes()[0].time;
	world.time += WEEK;
	world.restart();
	await world.join("ann");
	// Ann took no part in the round that ended during this week, so it pays her nothing, but its
	// end takes her titles.
	expect(prizes().filter(({ time }) => time > paidAt)).toEqual([]);
	expect(awardsOf.peek(world.player("ann"))).not.toContain(7007);
});

test("between two rounds, the ladder has a dot only while the town shows its icon", async () => {
	const { world } = await saturday();
	const dotAfter = async (days: number) => {
		// The days add up over the calls: the second one is six days after the Saturday.
		world.time += days * DAY;
		world.restart();
		const ann = await world.join("ann");
		const [systems] = (await ann.request("CG_ROLESYSTEM_QUERY", 0)).last("GC_ROLESYSTEM_QUERY");
		return systems.find(({ id }) => id === 1401)?.dot;
	};
	expect({ tuesday: await dotAfter(3), friday: await dotAfter(3) }).toEqual({ tuesday: 0, friday: 1 });
});

test("a defender sees his new rank at once and finds the fight in his records, whose dot disappears when he reads them", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "ladder 1 150000", "level 60");
	await pageOf(ann);
	ann.player.act("to the top", () => ladderBoard(world.game).set(ann.player.uuid, 0));
	// The page arrives without a request from ann, already with her worse rank and the dot.
	const [{ myRank, logRed }] = (await ann.command("attacked")).last("GC_JJC_LADDER_QUERY");
	expect([myRank > 1, logRed]).toEqual([true, 1]);
	const [[log]] = (await ann.request("CG_JJC_LADDER_LOG")).last("GC_JJC_LADDER_LOG");
	expect(log.defender.uuid).toBe(ann.player.uuid);
	expect((await pageOf(ann)).logRed).toBe(0);
	expect((await ann.request("CG_JJC_LADDER_REPEAT_VIDEO", log.videoUuid)).last("GC_COMBAT_FINISH")[0].type).toBe(15);
});
