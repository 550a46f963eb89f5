/*
 * Plays king tournaments in a `TestWorld`, from the timetable and the pairing of players to bets,
 * reports and comments. Most tests join as a client, jump to a stage and phase with the `king`
 * command or move `world.time`, and then compare the replies to requests. Where the replies don't
 * show enough, they read the tournament's state directly. Restarting the world shows what survives
 * in storage and that nothing is paid twice.
 */
import { expect, test } from "vitest";
import type { RequestName } from "../../../assets/Script/net/wire/protocol";
import { ReportFilter } from "../../../assets/Script/ui/warReport/WarReportRules";
import { DAY, dayStart } from "../../calendar";
import { mailbox } from "../../common/mail";
import { seeded } from "../../random";
import { MONDAY_NOON } from "../../testing/mondayNoon";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { awardsOf } from "../player/looks";
import { kingTime, RUNS } from "./timetable";
import { newTournament, nextField, tournamentOf } from "./tournament";

/**
 * Level 80 is the lowest at which the tournament is open. Tests for refusals use a player of level
 * 79 or a new one.
 */
const GROWN = ["level 80", "heroes 20"];
const HORN = 167;
type Client = Awaited<ReturnType<TestWorld["join"]>>;

/**
 * `stage` holds the stage and the phase, for example "2 2" for the time in which bets are taken on
 * stage 2.
 */
async function at(stage: string) {
	const world = new TestWorld();
	return { world, ann: await world.join("ann", ...GROWN, `king ${stage}`) };
}

async function betPage(client: Client) {
	const [teams, state, backed, coins, replay] = (await client.request("CG_JJCGODWAR_JINGCAI")).last(
		"GC_JJCGODWAR_JINGCAI",
	);
	return { sides: teams.map(({ team }) => team.roleBase.uuid), teams, state, backed, coins, replay };
}
const mailsOf = ({ player }: Pick<Client, "player">, subject: string) =>
	mailbox(player).mails.filter((mail) => mail.subject === subject);

const born = dayStart(MONDAY_NOON);
const TUESDAY_EVENING = dayStart(born, 1, 20);

// The rows are picked around the borders between phases. Stage 1 lasts 65 + 60 + 125 = 250 s, and
// the ten stages after it share the other 2450 s, so that the result is due at 2700 s. It stays
// for a day, then stage 0 counts down to the next start: on Wednesday at 20:45 that is a day less
// 2700 s away, on Sunday at 20:45 two days less 2700 s.
test.each([
	[-1, 0, 0, 1],
	[0, 1, 1, 65],
	[65, 1, 2, 60],
	[249, 1, 3, 1],
	[250, 2, 1, 60],
	[2699, 11, 3, 1],
	[2700, 12, 0, DAY],
	[2700 + DAY, 0, 0, DAY - 2700],
	[2 * DAY, 1, 1, 65],
	[5 * DAY + 2700, 0, 0, 2 * DAY - 2700],
	[51 * 7 * DAY, 1, 1, 65],
])("%i s after Tuesday, 20:00 is stage %i, phase %i", (passed, stage, phase, left) => {
	expect(kingTime({ now: TUESDAY_EVENING + passed, born })).toMatchObject({ stage, phase, left });
});

test("a tournament runs from 128 entrants to one king, who is notified and rewarded once", async () => {
	const { world, ann } = await at("8 1");
	// Gives two numbers for each match or group in the bracket: its players, and how many of them
	// have both a winner and a replay.
	const bracket = async (stage: number, group: number) =>
		(await ann.request("CG_JJCGODWAR_PAIWEI_QUERY", stage, group))
			.last("GC_JJCGODWAR_PAIWEI_QUERY")[1]
			.map(({ roles }) => [roles.length, roles.filter(({ winUuid, vestID }) => winUuid && vestID).length]);
	// Stage 7 is over and stage 8 isn't, so "4,4" stands for four players with results and "2,0"
	// for two who still wait for theirs. The final has no entries yet, which leaves nothing after
	// the bar.
	expect(`${await bracket(7, 4)}|${await bracket(10, 1)}`).toBe("4,4,2,0|");
	const [teams, , replay] = (await ann.request("CG_JJCGODWAR_MYMATCH")).last("GC_JJCGODWAR_MYMATCH");
	expect([teams.map(({ heroList }) => heroList.length), replay]).toEqual([[10, 10], ""]);
	const [records] = (await ann.request("CG_JJCGODWAR_RECORD")).last("GC_JJCGODWAR_RECORD");
	// The latest record comes first. The knockout match of stage 7 gives no points, the six wins
	// of the selection 3 each.
	expect(records.map(({ point }) => point)).toEqual([0, 3, 3, 3, 3, 3, 3]);
	expect((await ann.request("CG_JJCGODWAR_REPLAY", records[0].vestID)).last("GC_COMBAT_FINISH")[0].ret).toBe(1);

	const end = await ann.command("king 12");
	expect(end.all("GC_JJCGODWAR_RANK_TIP")).toEqual([[1, 11, 11]]);
	expect(end.last("GC_JJC_ACT_LIST")[0][1]).toMatchObject({ state: 3, leftTime: 2 * DAY - RUNS, args: [1] });
	const { rounds } = tournamentOf.peek(world.game);
	// Nobody drops out during the six rounds of the selection. The seventh round has the best 32,
	// and each later one half as many.
	expect(rounds.map(({ matches }) => new Set(matches.flatMap(({ sides }) => sides)).size)).toEqual([
		128, 128, 128, 128, 128, 128, 32, 16, 8, 4, 2,
	]);
	// Sorting the sides makes A against B equal to B against A, so 384 different pairs mean that
	// nobody met the same opponent twice.
	const selection = rounds.slice(0, 6).flatMap(({ matches }) => matches.map(({ sides }) => sides.toSorted().join()));
	expect(new Set(selection).size).toBe(6 * 64);
	expect(awardsOf(ann.player.role)).toEqual(expect.arrayContaining([7004, 6009]));
	// Joining again after a restart would reveal a reward that is handed out at each login or each
	// start.
	world.restart();
	const again = await world.join("ann");
	expect(again.push.names).not.toContain("GC_JJCGODWAR_FINISH");
	expect(mailsOf(again, "王者争霸排名奖励")).toHaveLength(1);
	expect(world.logged).toEqual([]);
});

test("the strongest don't eliminate each other before the last 32, even if the league ranks some of them low", () => {
	// The sine shifts each strength by up to 10 against the order of the league, so neighbours in
	// the ranking can be swapped, but players 20 or more places apart can't.
	const strength = (uuid: string) => Number(uuid) + 10 * Math.sin(Number(uuid));
	const entrants = Array.from({ length: 128 }, (_, place) => `${200 - place}`);
	const tournament = newTournament(0, entrants);
	for (let stage = 1; stage < 7; stage++) {
		const field = nextField(tournament, () => false, seeded(1));
		// `slice(64)` only supplies the number of matches, 64. Each takes the next two players of
		// the field, and the stronger one wins without any chance.
		const matches = entrants.slice(64).map((_, at) => {
			const sides = field.slice(2 * at, 2 * at + 2);
			return { sides, winner: strength(sides[0]) > strength(sides[1]) ? sides[0] : sides[1] };
		});
		tournament.rounds.push({ matches, featured: 0, odds: [] });
	}
	const last = nextField(tournament, () => false, seeded(1));
	const strongest = entrants.toSorted((a, b) => strength(b) - strength(a)).slice(0, 32);
	// Up to four of the strongest may be missing, because the pairing knows only the league's
	// order and the results so far.
	expect(strongest.filter((uuid) => last.includes(uuid)).length).toBeGreaterThanOrEqual(28);
});

test("only players to whom the tournament is open are invited", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", ...GROWN), await world.join("bob", "level 79", "heroes 20")];
	// Both get the same league score, so only the level can keep bob out.
	for (const client of [ann, bob]) await client.command("league 3000");
	world.time = TUESDAY_EVENING;
	await ann.received();
	const { entrants } = tournamentOf.peek(world.game);
	expect([ann, bob].map(({ player }) => entrants.includes(player.uuid))).toEqual([true, false]);
});

test("each player can bet once on a match and is paid once, even if the server is off when the tournament ends", async () => {
	const { world, ann } = await at("2 2");
	const bob = await world.join("bob", ...GROWN);
	const { sides, teams, replay } = await betPage(ann);
	expect(replay).toBe("");
	// The two bet on opposite sides, so one of them wins whatever the outcome. Each has 1000 coins
	// and keeps 600.
	for (const [side, client] of [ann, bob].entries()) await client.request("CG_JJCGODWAR_JINGCAI_YA", sides[side], 400);
	expect((await ann.request("CG_JJCGODWAR_JINGCAI_YA", sides[1], 1)).toasts).toEqual(["已经下注了"]);
	expect(await betPage(ann)).toMatchObject({ backed: sides[0], coins: 600 });
	world.time += 60;
	const [[{ winUuid, state }]] = (await bob.request("CG_JJCGODWAR_JINGCAI_MY")).last("GC_JJCGODWAR_JINGCAI_MY");
	// The odds are in percent: with a `pei` of 190, a stake of 400 pays 4 * 190 = 760, which makes
	// 1360 coins. The loser stays at 600.
	const coins = sides.map((uuid, side) => 600 + (uuid === winUuid ? 4 * teams[side].pei : 0));
	expect([state, (await betPage(ann)).coins, (await betPage(bob)).coins]).toEqual([0, ...coins]);

	// The time passes before the restart, so the tournament has to be settled afterwards.
	world.time += 4 * DAY + RUNS;
	world.restart();
	for (const [side, name] of ["ann", "bob"].entries()) {
		const client = await world.join(name);
		// Ten coins become one item, rounded down: 1360 coins give 136. A single mail shows that
		// the later start and login don't pay again.
		expect(mailsOf(client, "王者争霸竞猜结算").map(({ goods }) => goods)).toEqual([
			[[106, Math.floor(coins[side] / 10)]],
		]);
		expect(client.push.all("GC_JJCGODWAR_FINISH")).toHaveLength(1);
		expect(client.push.names).not.toContain("GC_JJCGODWAR_RANK_TIP");
	}
	expect(world.logged).toEqual([]);
});

test("once bets are open, players can't weaken their own team any more", async () => {
	const { world, ann } = await at("1 1");
	ann.player.act("the match is open to bets", () => {
		const [round] = tournamentOf(world.game).rounds;
		// The betting page shows only the featured match, so the player's own match has to be that
		// one.
		round.featured = round.matches.findIndex(({ sides }) => sides.includes(ann.player.uuid));
	});
	// The first phase of stage 1 lasts 65 s, after which bets are open. The 60 s added further
	// down lead to the fight.
	world.time += 65;
	const shownHeroes = async () => (await betPage(ann)).teams.map(({ team }) => team.heroList);
	const { sides } = await betPage(ann);
	expect(sides).toContain(ann.player.uuid);
	const heroes = await shownHeroes();
	ann.player.act("sends all heroes away", () => (heroesOf(ann.player.role).bag = []));
	expect(await shownHeroes()).toEqual(heroes);
	world.time += 60;
	const [[{ vestID }]] = (await ann.request("CG_JJCGODWAR_RECORD")).last("GC_JJCGODWAR_RECORD");
	// `vestID` is the uuid of the fight's replay. There was a fight, because the player's team had been saved when
	// betting began.
	expect(vestID).not.toBe("");
});

test("the battle reports of a round show both players' places after it", async () => {
	const { ann } = await at("8 1");
	const [board] = (await ann.request("CG_JJCGODWAR_BOARD_QUERY")).last("GC_JJCGODWAR_BOARD_QUERY");
	// Places count from 1. A player missing from the board would get 0.
	const placeOf = (uuid: string) => board.findIndex(({ roleBase }) => roleBase.uuid === uuid) + 1;
	const [[rows]] = (await ann.request("CG_WAR_REPORT_QUERY", 2, ReportFilter.firstTen)).all("GC_WAR_REPORT_QUERY");
	expect(rows).toHaveLength(10);
	for (const { atkRole, atkRank, defRole, defRank } of rows)
		expect([atkRank, defRank]).toEqual([placeOf(atkRole.uuid), placeOf(defRole.uuid)]);
});

test("consecutive tournaments open different matches to bets", async () => {
	const { ann } = await at("1 2");
	const pairs = new Set<string>();
	for (let tournament = 0; tournament < 3; tournament++) {
		pairs.add((await betPage(ann)).sides.toSorted().join());
		// Going through stage 2 leaves the current betting phase, so that the next "1 2" belongs
		// to the following tournament.
		for (const stage of ["2 1", "1 2"]) await ann.command(`king ${stage}`);
	}
	expect(pairs.size).toBe(3);
});

test("invalid requests are refused and change nothing", async () => {
	const { world, ann } = await at("1 2");
	const cub = await world.join("cub");
	// Stakes all coins, so that the balance after the match depends on the odds alone.
	await ann.request("CG_JJCGODWAR_JINGCAI_YA", (await betPage(ann)).sides[0], 1000);
	await ann.command("king 2 1");
	const [side] = (await betPage(ann)).sides;
	expect((await ann.request("CG_JJCGODWAR_JINGCAI_YA", side, 1)).toasts).toEqual(["只有竞猜阶段才能下注"]);
	world.time += 60;
	const { coins } = await betPage(ann);
	await cub.received();
	// A copy is needed, since comparing `world.saved` with itself at the end would prove nothing.
	const before = new Map(world.saved);
	const requests: [Client, [RequestName, ...unknown[]], RegExp][] = [
		[ann, ["CG_JJCGODWAR_JINGCAI_YA", side, -5], /1 到 1000/],
		[ann, ["CG_JJCGODWAR_JINGCAI_YA", side, Math.min(coins, 1000) + 1], /1 到 1000|不足/],
		[ann, ["CG_JJCGODWAR_JINGCAI_YA", "nobody", 5], /不在本场/],
		[ann, ["CG_JJCGODWAR_REPLAY", ""], /没有录像/],
		[ann, ["CG_JJCGODWAR_ZHANBAO", "v999"], /没有录像/],
		[ann, ["CG_JJCGODWAR_PAIWEI_QUERY", 7, 5], /无效/],
		[ann, ["CG_JJCGODWAR_MOBAI", cub.player.uuid], /没有对象/],
		[ann, ["CG_JJCGODWAR_MOBAI", ann.player.uuid], /不能对自己/],
		[ann, ["CG_JJCGODWAR_DANMU_SPEAK", " "], /空信息/],
		[ann, ["CG_JJCGODWAR_DANMU_SPEAK", "字".repeat(21)], /太长/],
		[ann, ["CG_JJCGODWAR_DANMU_SPEAK", "好"], /不足/],
		[ann, ["CG_COMBAT_BEGIN", "", 4], /不能挑战/],
		[cub, ["CG_JJCGODWAR_QUERY"], /80级/],
		[cub, ["CG_JJCGODWAR_JINGCAI_YA", side, 5], /80级/],
	];
	// The cast lets requests with different arguments share one loop. Each must cause exactly one
	// toast, and its reason has to match.
	for (const [client, request, reason] of requests)
		expect((await client.request(...(request as ["CG_JJCGODWAR_QUERY"]))).toasts, `${request}`).toEqual([
			expect.stringMatching(reason),
		]);
	expect(world.saved).toEqual(before);
});

test("a comment costs a horn and reaches everybody as plain text; the last thirty are kept", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", "level 80", `item ${HORN} 31`), await world.join("bob")];
	// Comments 0 to 30 use up all 31 horns. The oldest is dropped, so the list starts with comment
	// 1. Vertical bars arrive as full-width ones, while `<b>` stays as typed.
	for (let said = 0; said < 31; said++) await ann.request("CG_JJCGODWAR_DANMU_SPEAK", `<b>${said}||x`);
	expect((await bob.received()).last("GC_JJCGODWAR_DANMU_SPEAK")).toEqual([ann.player.uuid, "<b>30｜｜x"]);
	const [, comments] = (await bob.request("CG_JJCGODWAR_DANMU_QUERY")).last("GC_JJCGODWAR_DANMU_QUERY");
	expect([comments.length, comments[0].desc, countOf(ann.player.role, HORN)]).toEqual([30, "<b>1｜｜x", 0]);
});
