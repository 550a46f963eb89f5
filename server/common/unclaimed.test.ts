/*
 * Plays whole days and weeks in a test world and checks that rewards a player earned but didn't
 * claim reach him by mail. Each test makes players earn something through commands and requests,
 * moves `world.time` past the end of a period, lets the calendar catch up, and then reads the
 * mailboxes. Where a fixed list of goods would be brittle, the expected amount comes from a second
 * player who claims by hand or does less.
 */
import { expect, test } from "vitest";
import { CombatType } from "../../assets/Script/configs/CombatType";
import { LinkAction } from "../../assets/Script/configs/EventDefine";
import { type Pairs, tasks } from "../../catalogue";
import { DAY, HOUR } from "../calendar";
import { damageBoard, hall } from "../features/adventure/lairBoss";
import { bringExp } from "../features/guild/donations";
import { demandGuild } from "../features/guild/state";
import { gain } from "../features/items/goods";
import { WORK_POINTS } from "../features/recharge/workPass";
import type { Player } from "../Player";
import { summed } from "../summed";
import { settled } from "../testing/InProcessSocket";
import { TestWorld } from "../testing/TestWorld";
import { roleKey } from "../world/state";
import { goalLists } from "./goals";
import { mailbox } from "./mail";

const LINK = 157;
/**
 * The last entry adds a command for each counter in the catalogue, numbered from 1, so counters
 * added there later are raised here without a change.
 */
const COMMANDS = [
	"level 100",
	"vip 5",
	"buy 22",
	"buy 27",
	"guild",
	"guildExp 1000",
	"tower 300",
	"item 540 30",
	...tasks.counters.map((_, at) => `count ${at + 1} 1000`),
];
/** Lists of gifts, which are not mailed. */
const GIFTS = ["hall daily", "free daily bag"];
/** The guild's tasks are paid at once, and `member daily` needs a membership that nobody here has. */
const NEVER_READY = ["guild tasks", "member daily"];

/**
 * Returns the goods of each mail separately, so the length is the number of mails. The subject
 * must equal the one in unclaimed.ts; mail about guild rewards or ranks has another subject and is
 * left out.
 */
const lettersTo = (player: Player) =>
	mailbox(player).mails.flatMap(({ subject, goods }) => (subject === "未领取的奖励" ? [goods] : []));

/**
 * Both players of the first test go through these same steps, because their rewards can only be
 * compared if they earned the same.
 */
async function doEverything(world: TestWorld, account: string) {
	const client = await world.join(account, ...COMMANDS);
	await client.request("CG__ABS_ACT_HERO_LOGIN_PICK", LinkAction.choose, LINK, 1);
	for (let ten = 0; ten < 3; ten++) await client.request("CG_ABS_ACT_MANGHE_DO", 10);
	client.player.act("a blow", () => damageBoard(world.game, hall).raise(client.player.uuid, 1e12));
	return client;
}

test("a player who claims nothing gets all unclaimed rewards in one mail, from each list that can end", async () => {
	const world = new TestWorld();
	const [idle, keen] = [await doEverything(world, "idle"), await doEverything(world, "keen")];
	// A list whose period never ends gives Infinity here. Nothing would ever mail its rewards, so
	// it can't take part in the comparison.
	const canEnd = [...goalLists].filter(([, { period }]) => period.ends(world.time, world.game.born) < Infinity);
	const lists = canEnd.filter(([name]) => !GIFTS.includes(name));
	const claimed: (readonly number[])[] = [];
	const paid = new Set<string>();
	keen.player.act("all claims", () => {
		// Claiming from one list can make another claimable, so the rounds repeat until no list
		// has anything left. The first round starts with all lists, ready or not, which is why the
		// loop inside asks `canClaim` again.
		for (let ready = lists; ready.length > 0; ready = lists.filter(([, { canClaim }]) => canClaim(keen.player))) {
			for (const [name, { canClaim, claimAll }] of ready) {
				if (!canClaim(keen.player)) continue;
				paid.add(name);
				claimAll(keen.player, (player, goods) => {
					// Work points are really credited, so that a later round finds what they
					// unlock. Other goods are only noted for the comparison.
					for (const pair of goods) pair[0] === WORK_POINTS ? gain(player, [pair]) : claimed.push(pair);
				});
			}
		}
	});
	// A list that paid nothing must be one of the known exceptions. A new list that `doEverything`
	// doesn't serve fails here, and `NEVER_READY` must stay in alphabetical order.
	expect(lists.flatMap(([name]) => (paid.has(name) ? [] : name)).sort()).toEqual(NEVER_READY);

	// Both must be offline while the time passes. A login would set `lapses`, after which mails
	// expire and later payments no longer merge with them.
	for (const client of [idle, keen]) client.close();
	world.time += 28 * DAY;
	world.game.tick();
	const counts = (...goods: Pairs[]) => Object.fromEntries(summed(goods.flat()));
	// The keen player gets mail, too, because some rewards can't be claimed from a list, such as the tokens of the
	// augury.
	expect(counts(...lettersTo(idle.player))).toEqual(counts(claimed, ...lettersTo(keen.player)));
	// Many days and several weeks end within the 28 days, but `sendOrMerge` adds each payment to
	// the same unread mail.
	expect(lettersTo(idle.player)).toHaveLength(1);
});

// The last two rows run the same command: at level 12 the event pays 15, at level 1 nothing.
test.each([
	// The card pays 700 of the 740 diamonds, 100 for each of 7 days. The others are further rewards that the purchase
	// brings.
	["each day of a month card, even without a login", 1, "buy 21", 102, 740],
	["the trial's chests", 24, "trial 16", 107, 430],
	["an event's rewards", 12, "count 14 20", 118, 15],
	["nothing from an event that was never open", 1, "count 14 20", 118, 0],
])("the mail contains %s", async (_, level, action, item, count) => {
	const world = new TestWorld();
	const [ann, idler] = [await world.join("ann", `level ${level}`, action), await world.join("idler", `level ${level}`)];
	for (const client of [ann, idler]) client.close();
	// 3 + 4 = 7 days in two jumps, so the second tick has to add to the mail that the first one
	// sent.
	for (const days of [3, 4]) {
		world.time += days * DAY;
		world.game.tick();
	}
	// `fromEntries` keeps only the last pair of an item, so this relies on one merged mail that
	// holds each item once. Subtracting the idler's share leaves what the action itself brought.
	const [own, others] = [ann, idler].map(({ player }) => Object.fromEntries(lettersTo(player).flat())[item] ?? 0);
	expect(own - others).toBe(count);
});

// Three rounds follow: with a login, without, and with one again. The first isn't compared; the
// second must bring nothing, the third at least the five listed items.
test("cards, prayer, tower and the guild's chests pay for each day with a login, and for no other", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 40", "buy 22", "guild", "tower 100", "vip 5");
	world.time += 10 * HOUR;
	// The fight ends the next evening, while Ann is offline.
	await ann.request("CG_COMBAT_BEGIN", await leagueFoe(ann), CombatType.league);
	ann.close();
	// A login sets `lapses` on the earlier mail, so the next payment comes in a separate one. The
	// sum therefore covers all mails; none expires, as the rounds take three days and a mail lasts
	// seven.
	const owned = () => summed(lettersTo(world.player("ann")).flat());
	const gained = [];
	for (const isThere of [true, false, true]) {
		if (isThere) (await world.join("ann")).close();
		await settled();
		const before = Object.fromEntries(owned());
		// The guild gains experience on the day without a login too, so an empty result for that
		// day shows that the login decides.
		world.game.change("others donate", () => bringExp(world.game, demandGuild(world.player("ann")), 1000));
		world.time += DAY;
		world.game.tick();
		gained.push(owned().flatMap(([item, count]) => (count > (before[item] ?? 0) ? item : [])));
	}
	expect(gained.slice(1)).toEqual([[], expect.arrayContaining([102, 109, 112, 118, 538])]);
});

const HEROES = ["hero 405006 200 12", "hero 205004 200 12", "hero 105007 200 12", "heroes 100"];
const STRONG = ["level 200", ...HEROES, "league 2300"];

// The number is how many days pass after the fight begins. The last column is a function because a
// foe can only be looked up once the world and the player exist.
test.each([
	["a league chest", "未领取的奖励", CombatType.league, [...STRONG, "fights 9"], 28, leagueFoe],
	["a trial's chest", "未领取的奖励", CombatType.trial, [...STRONG, "trial 3"], 1, () => "3"],
	["a rank of the ladder", "天梯排名奖励", CombatType.ladder, ["ladder 1 150000", ...STRONG], 3, ladderFoe],
	["a place in the lair", "冰龙巢穴排名奖励", CombatType.lair, STRONG, 1, () => ""],
])(
	"a fight that is still running at the end of its mode wins %s",
	async (_, subject, type, commands, days, parameterOf) => {
		const world = new TestWorld();
		const ann = await world.join("ann", ...commands);
		await ann.request("CG_COMBAT_BEGIN", await parameterOf(ann), type);
		world.time += days * DAY;
		await ann.received();
		expect(mailbox(ann.player).mails.map((mail) => mail.subject)).toContain(subject);
		// The server has already settled the fight, but a client that reports the end late must
		// still get a result.
		expect((await ann.request("CG_COMBAT_CLIENT_FINISH", type)).names).toContain("GC_COMBAT_FINISH");
	},
);

type Client = Awaited<ReturnType<TestWorld["join"]>>;

async function ladderFoe(client: Client) {
	const [{ rank, uuid }] = (await client.request("CG_JJC_LADDER_QUERY")).last("GC_JJC_LADDER_QUERY")[0].list;
	return `${rank}|${uuid}`;
}

async function leagueFoe(client: Client) {
	const [[foe]] = (await client.request("CG_JJC_TARGET_FIND", 0)).last("GC_JJC_TARGET_FIND");
	return foe.roleBase.uuid;
}

test("a damaged role doesn't keep other players from getting their mail", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", ...STRONG, "trial 4");
	await ann.request("CG_COMBAT_BEGIN", "4", CombatType.trial);
	await world.join("bob", ...STRONG, "trial 4");
	const battles = roleKey(ann.player.uuid, "battles");
	// Turns the start of the saved object into the start of a string, so that Ann's battles can't
	// be parsed. The restart then makes the world read this save instead of what it had in memory.
	world.saved.set(battles, world.saved.get(battles)?.replace('"json":"{', '"json":"') ?? "");
	world.restart();
	world.time += DAY;
	world.game.tick();
	expect(lettersTo(world.player("bob"))).toHaveLength(1);
	// `settleAll` handles each player in a calendar step of his own, so Ann's failure is logged
	// once under her uuid and Bob's step still runs.
	expect(world.logged).toEqual([expect.stringContaining(`${ann.player.uuid} end at`)]);
});
