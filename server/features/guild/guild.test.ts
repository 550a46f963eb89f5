/*
 * Plays the life of a guild through client requests: founding, applications, posts, names,
 * donations, leaving and impeachment. Most tests start from `founded`, which builds one guild with
 * three members and an outsider, and then check toasts, messages, mails and bags.
 * `expectAgreement` compares the guilds' member lists with what the players themselves report,
 * after steps that could set the two apart. Delays and daily resets are reached by moving
 * world.time.
 */
import { expect, test } from "vitest";
import type { RequestName } from "../../../assets/Script/net/wire/protocol";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { DAY, HOUR } from "../../calendar";
import { count } from "../../common/counters";
import { mailbox } from "../../common/mail";
import { TestWorld } from "../../testing/TestWorld";
import { damageBoard, hall } from "../adventure/lairBoss";
import { countOf } from "../items/bag";
import { allGuilds, freePlaces, guildOf, guilds, memberIn, postOf, presidentOf } from "./state";

const COINS = 109;
type Client = Awaited<ReturnType<TestWorld["join"]>>;
/**
 * Enough to found a guild or to enter the one from `founded`, which asks for level 20. Founding
 * costs 100 of the 1000 diamonds.
 */
const START = ["level 30", "vip 2", "diamonds 1000", "gold 50000"];

/** Ann is president, Bob vice president, Cat a member, and Dan is in no guild. */
async function founded() {
	const world = new TestWorld();
	const ann = await world.join("ann", ...START);
	const bob = await world.join("bob", ...START);
	const cat = await world.join("cat", ...START);
	const dan = await world.join("dan", ...START);
	// The spaces round the name must be trimmed, and the caret in the notice must come back as a
	// full-width one; later tests check both. The last two values ask for level 20 and for
	// approval, so the others have to apply and be accepted.
	const [id] = (await ann.request("CG_UNION_CREATE", " 玩具箱 ", 2, "<b>&^", 20, 1)).last("GC_UNION_MSG");
	for (const one of [bob, cat]) {
		await one.request("CG_UNION_APPLY_JOIN", id);
		await ann.request("CG_UNION_AGREE_JOIN", id, one.player.uuid, 1);
	}
	// Action 2 makes a member vice president, or a vice president a plain member again. Elsewhere
	// in these tests, action 1 expels and action 3 hands over the presidency.
	await ann.request("CG_UNION_MEMBER_MAN", 2, bob.player.uuid);
	// Takes the messages that have piled up so far, so that later checks see what their own steps
	// cause.
	for (const one of [bob, cat]) await one.received();
	return { world, id, ann, bob, cat, dan };
}

/**
 * Checks that players and guilds tell the same story, that every guild, including the
 * computer-controlled ones, has exactly one president (post 1), and that the server has logged
 * nothing.
 */
function expectAgreement({ game, logged }: TestWorld) {
	for (const player of game.players.values()) {
		const listing = allGuilds(game).filter((guild) => memberIn(guild, player.uuid));
		// A player without a guild gives [undefined], which the filter turns into an empty list.
		// Being listed in two guilds, or in one that guildOf doesn't return, fails here.
		expect(listing.map(({ id }) => id)).toEqual([guildOf(player)?.id].filter(Boolean));
	}
	for (const { members } of allGuilds(game)) expect(members.filter(({ post }) => post === 1)).toHaveLength(1);
	expect(logged).toEqual([]);
}

test("what is not allowed is refused with a reason, and changes nothing", async () => {
	const { world, id, ann, bob, cat, dan } = await founded();
	// Eve is below level 14, where guilds open. Fay is past that but below the guild's level 20,
	// and her 99 diamonds are one short of the founding price.
	const [young, poor] = [await world.join("eve"), await world.join("fay", "level 15", "diamonds 99", "vip 2")];
	const [annId, bobId, catId, danId] = [ann, bob, cat, dan].map(({ player }) => player.uuid);
	// Sets up the cases below: cat has used up her donation for the day without reaching a reward,
	// and dan's application is waiting.
	await cat.request("CG_UNION_DONATE_DO", 1);
	await dan.request("CG_UNION_APPLY_JOIN", id);
	const officers = "只有会长和副会长";
	// Each case holds the client, a part of the expected reason, the request and its values.
	const cases: [typeof ann, string, RequestName, ...unknown[]][] = [
		[young, "14级开启", "CG_UNION_QUERY"],
		[young, "14级开启", "CG_UNION_APPLY_JOIN", id],
		[poor, "等级不足", "CG_UNION_APPLY_JOIN", id],
		[poor, "不足", "CG_UNION_CREATE", "新的", 1, "", 0, 0],
		[dan, "已被使用", "CG_UNION_CREATE", "玩具箱", 1, "", 0, 0],
		[dan, "2-6", "CG_UNION_CREATE", "abcdefg", 1, "", 0, 0],
		[dan, "字符", "CG_UNION_CREATE", "<b>", 1, "", 0, 0],
		[dan, "旗帜", "CG_UNION_CREATE", "新的", 17, "", 0, 0],
		[dan, "无效", "CG_UNION_CREATE", "新的", 1, "", 15, 0],
		[dan, "申请过", "CG_UNION_APPLY_JOIN", id],
		[dan, "不存在", "CG_UNION_APPLY_JOIN", "g1"],
		[dan, "未加入", "CG_UNION_DONATE_DO", 1],
		[cat, "已经加入", "CG_UNION_CREATE", "新的", 1, "", 0, 0],
		[cat, officers, "CG_UNION_AGREE_JOIN", id, danId, 1],
		[cat, officers, "CG_UNION_ONE_KEY_DISAGREE"],
		[cat, officers, "CG_UNION_CHANGE_LIMIT", 0, 0],
		[cat, officers, "CG_UNION_CHANGE_NAME", "新的"],
		[cat, officers, "CG_UNION_MAIL", "hi"],
		[cat, officers, "CG_UNION_RECRUIT", ""],
		[cat, "职位", "CG_UNION_MEMBER_MAN", 1, bobId],
		[cat, "72", "CG_UNION_IMPEACH_PRESIDENT"],
		[cat, "捐献过", "CG_UNION_DONATE_DO", 2],
		[cat, "未达成", "CG_UNION_DONATE_REWARD_GET", 1],
		[cat, "未达成", "CG_UNION_LIVENESS_REWARD_GET", 1],
		[bob, "职位", "CG_UNION_MEMBER_MAN", 1, annId],
		[bob, "职位", "CG_UNION_MEMBER_MAN", 2, catId],
		[bob, "职位", "CG_UNION_MEMBER_MAN", 3, catId],
		[bob, "职位", "CG_UNION_DISMISS"],
		[bob, "无效", "CG_UNION_DONATE_DO", -1],
		[ann, "职位", "CG_UNION_LEAVE"],
		[ann, "不在公会", "CG_UNION_MEMBER_MAN", 1, danId],
		[ann, "失效", "CG_UNION_AGREE_JOIN", id, catId, 1],
		[ann, "40", "CG_UNION_CHANGE_MSG", "长".repeat(41)],
	];
	for (const [who, reason, name, ...values] of cases) {
		await who.received();
		const { saves } = world;
		const { toasts } = await who.request(name, ...(values as never));
		// The request's name stands on both sides so that a failure shows which case broke.
		// Exactly one toast is expected, and the saves must be the same as before. Some cases fail
		// midway, such as a bad guild name, which is checked after the founding price has been
		// spent.
		expect([name, toasts, world.saves]).toEqual([name, [expect.stringContaining(reason)], saves]);
	}
});

test("members are told of new posts, expulsion and the guild's end at once; only leaving a second time starts the cooldown", async () => {
	const { world, id, ann, bob, cat } = await founded();
	expect(countOf(ann.player.role, 102)).toBe(900);
	await ann.request("CG_UNION_MEMBER_MAN", 3, bob.player.uuid);
	expect((await bob.received()).last("GC_UNION_QUERY")).toMatchObject([
		1,
		{ length: 3 },
		{ name: "玩具箱", notice: "<b>&＾", presidentName: "bob" },
		0,
		1,
		0,
	]);
	// Drops the level limit and the approval, so cat's applications below make her a member at
	// once.
	await bob.request("CG_UNION_CHANGE_LIMIT", 0, 0);
	await bob.request("CG_UNION_MEMBER_MAN", 1, cat.player.uuid);
	expect((await cat.received()).names).toContain("GC_UNION_LEAVE");
	// The first round shows that expulsion starts no cooldown, the second that leaving once
	// doesn't either. After the second time cat leaves, she has to wait.
	for (const _time of [1, 2]) {
		expect((await cat.request("CG_UNION_APPLY_JOIN", id)).names).toContain("GC_UNION_MSG");
		await cat.request("CG_UNION_LEAVE");
	}
	expect((await cat.request("CG_UNION_APPLY_JOIN", id)).toasts).toEqual(["8小时0分钟后才能加入公会"]);
	// The wait ends exactly at eight hours, not a second later.
	world.time += 8 * HOUR;
	await cat.request("CG_UNION_APPLY_JOIN", id);
	expect(postOf(cat.player)).toBe(3);
	await bob.request("CG_CHAT", 3, "", "", "bye", 0);
	await bob.request("CG_UNION_DISMISS");
	expect((await ann.received()).names).toContain("GC_UNION_LEAVE");
	// No saved record with the guild's id in its key may outlast the guild, although its president
	// has just sent a chat message.
	expect([...world.saved.keys()].filter((key) => key.includes(id))).toEqual([]);
	// Starts again from what was saved, so the check that follows covers the stored data too.
	world.restart();
	expectAgreement(world);
});

test("a refused application sends a new list, without the guild that no longer exists", async () => {
	const { id, ann, dan } = await founded();
	const listed = (answers: Awaited<ReturnType<Client["request"]>>) =>
		answers.last("GC_UNION_RECOMMEND")[1].some(({ unionUuid }) => unionUuid === id);
	const before = listed(await dan.request("CG_UNION_QUERY"));
	await ann.request("CG_UNION_DISMISS");
	// Dan still holds the list from before the guild was dissolved. The answer to his refused
	// request must bring the corrected one.
	const refused = await dan.request("CG_UNION_APPLY_JOIN", id);
	expect([before, refused.toasts, listed(refused)]).toEqual([true, ["公会不存在"], false]);
});

test("a guild's name must differ from others by more than case and width, but a guild may respell its own", async () => {
	const { world, ann, dan } = await founded();
	for (const one of [ann, dan]) await one.command("diamonds 9000");
	const rename = async (name: string) => (await ann.request("CG_UNION_CHANGE_NAME", name)).toasts[0];
	const [done, taken] = ["修改成功", "公会名称已被使用"];
	// Repeating the exact name is refused, while a change of case alone is accepted for the
	// guild's own name.
	expect([await rename("Toys"), await rename("Toys"), await rename("TOYS")]).toEqual([done, taken, done]);
	// These collide with TOYS by case or by full-width letters. GM is refused as well, although no
	// guild in this test has that name.
	for (const name of ["toys", "ＴＯＹＳ", "GM"])
		expect((await dan.request("CG_UNION_CREATE", name, 1, "", 0, 0)).toasts).toEqual([taken]);
	// An older version allowed two names that differ only in case. Such a guild can't respell its name, but it can take
	// another one.
	const [rival] = (await dan.request("CG_UNION_CREATE", "积木堆", 1, "", 0, 0)).last("GC_UNION_MSG");
	// Writes the name straight into the record, because the request to rename would refuse it.
	dan.player.act("an older server", () => Object.assign(guilds.get(world.game, rival), { name: "toys" }));
	// "Toys" now collides with the rival's "toys", while the rival's former name has become free.
	expect([await rename("Toys"), await rename("积木堆")]).toEqual([taken, done]);
});

test("recruiting sends the server's own text, and guild mail reaches all members, at most three times a day", async () => {
	const { id, bob, cat, dan } = await founded();
	await bob.request("CG_UNION_RECRUIT", "forged");
	const [{ msg }] = (await dan.received()).last("GC_CHAT");
	expect(msg).toMatch(new RegExp(`>玩具箱</color>正在招募.*等级20级.*param='${id}&20&recruiting'`));
	// The fourth letter goes over the daily limit, so cat must find three.
	for (const text of ["1", "2", "3", "4"]) await bob.request("CG_UNION_MAIL", text);
	const letters = mailbox(cat.player).mails.filter(({ sender }) => sender === "bob");
	expect(letters.map(({ subject }) => subject)).toEqual(Array(3).fill("{1}的公会邮件||bob"));
});

test("a donation counts for the guild's level, the task and the chests, and the next day starts from zero", async () => {
	const { world, ann, bob, cat } = await founded();
	for (const one of [bob, cat]) await one.request("CG_UNION_DONATE_DO", 3);
	const [, task] = (await ann.request("CG_UNION_DONATE_DO", 3)).all("GC_ITEM_GET_LIST");
	expect(task).toMatchObject([1, [{ id: COINS, cnt: 20 }]]);
	// Three equal donations of 200 make 600 of the 2000 needed for level 2. The last two values
	// belong to the current day and return to zero on the next.
	expect((await bob.received()).last("GC_UNION_DONATE_QUERY").slice(0, 5)).toEqual([1, 600, 2000, 1, 600]);
	for (const _time of [1, 2]) await ann.request("CG_UNION_DONATE_REWARD_GET", 1);
	// The second claim of the same chest must pay nothing: 500 for the donation, 20 for the task
	// and 40 for one chest.
	expect(countOf(ann.player.role, COINS)).toBe(500 + 20 + 40);
	// 600 + 1500 = 2100 experience, of which 2000 go into level 2 and 100 remain.
	expect((await ann.command("guildExp 1500")).last("GC_UNION_QUERY")[2]).toMatchObject({ lv: 2, exp: 100, maxCnt: 22 });
	world.time += DAY;
	expect((await ann.received()).last("GC_UNION_DONATE_QUERY").slice(3, 5)).toEqual([0, 0]);
	// No client has applied in this test, so these five applicants come from the server itself.
	expect((await ann.request("CG_UNION_APPLY_MSG")).last("GC_UNION_APPLY_MSG")[0]).toHaveLength(5);
});

test.each<[string, (ann: Client, bob: Client) => Promise<unknown>]>([
	["leaves", (_, bob) => bob.request("CG_UNION_LEAVE")],
	[
		"is expelled while offline",
		(ann, bob) => {
			bob.close();
			return ann.request("CG_UNION_MEMBER_MAN", 1, bob.player.uuid);
		},
	],
	["is in a guild that is dissolved", (ann) => ann.request("CG_UNION_DISMISS")],
])("a member who %s gets the unclaimed rewards by mail, and none of them again after coming back", async (_, part) => {
	const { world, id, ann, bob } = await founded();
	for (const line of ["level 100", "war 3", "attacks 2", "guildExp 500"]) await bob.command(line);
	bob.player.act("fights for the guild", () => {
		count(bob.player, "guildBoss", 2);
		damageBoard(world.game, hall).raise(bob.player.uuid, 1);
	});
	await bob.command("war 4");
	await bob.command("guildExp 500");
	await part(ann, bob);
	const back = await world.join("bob");
	const letters = mailbox(back.player).mails.filter(({ subject }) => subject === "未领取的公会奖励");
	// One letter has to hold everything: 200 + 40 + 50 + 30 = 320 coins, and two of item 206.
	const chest = 200;
	const donations = 40;
	const activity = 50;
	const demonLord = 30;
	expect(letters.map(({ goods }) => goods)).toEqual([
		expect.arrayContaining([
			[COINS, chest + donations + activity + demonLord],
			[206, 2],
		]),
	]);

	// Leaving once starts no cooldown, so bob can apply straight away. If the guild was dissolved,
	// this is refused and ann has no guild to accept him into; the claims below are then made from
	// outside.
	await back.request("CG_UNION_APPLY_JOIN", id);
	if (guildOf(ann.player)) await ann.request("CG_UNION_AGREE_JOIN", id, back.player.uuid, 1);
	const coins = countOf(back.player.role, COINS);
	for (const chest of [0, 1, 2]) await back.request("CG_UNION_WAR_BOX_GET", chest);
	await back.request("CG_UNION_DONATE_REWARD_GET", 1);
	await back.request("CG_UNION_LIVENESS_REWARD_GET", 1);
	await back.request("CG_BILLBOARD_AIM_GET", 100 * BoardKind.demonLordGuilds + 1);
	// Every reward that the letter paid out has been asked for again, and none may pay a second
	// time.
	expect(countOf(back.player.role, COINS)).toBe(coins);
});

test("a fight against the demon lord counts for the other members even after the fighter has left", async () => {
	const { world, ann, bob, cat } = await founded();
	for (const { player } of [ann, bob, cat])
		player.act("fights", () => damageBoard(world.game, hall).raise(player.uuid, 1));
	for (const member of [ann, bob, cat]) await member.command("level 100");
	// Cat goes first, so the rewards of ann and bob are settled when she is no longer a member.
	// All three must still get the same.
	await cat.request("CG_UNION_LEAVE");
	await ann.request("CG_UNION_DISMISS");
	const coins = ({ player }: Client) =>
		mailbox(player).mails.flatMap(({ subject, goods }) => (subject === "未领取的公会奖励" ? goods : []));
	expect([ann, bob, cat].map(coins)).toEqual(
		Array(3).fill([
			[COINS, 30 + 50],
			[141, 10],
		]),
	);
});

test("a lone player is accepted by a computer-controlled guild whose members are active, and can impeach its absent president", async () => {
	const world = new TestWorld();
	const ann = await world.join("ann", "level 60");
	const [first, second] = allGuilds(world.game).filter(({ needsApproval }) => needsApproval);
	expect((await ann.request("CG_UNION_FIND", `${first.number}`)).last("GC_UNION_RECOMMEND")[1]).toMatchObject([
		{ name: first.name },
	]);
	for (const { id } of [first, second]) await ann.request("CG_UNION_APPLY_JOIN", id);
	// The answer comes after 30 seconds: nothing at 29, and the acceptance one second later.
	world.time += 29;
	expect((await ann.received()).names).not.toContain("GC_UNION_MSG");
	world.time += 1;
	// Both applications fall due together, but one acceptance is expected. Once ann is in the
	// first guild, the second can't take her.
	expect((await ann.received()).all("GC_UNION_MSG")).toMatchObject([[first.id, first.name, "", first.flag]]);
	await ann.command("absent 72");
	// The president's absence is checked first, so this reason shows that the absence was accepted
	// and that ann's own time in the guild is what's lacking.
	expect((await ann.request("CG_UNION_IMPEACH_PRESIDENT")).toasts).toEqual(["加入公会72小时后才能弹劾会长"]);
	world.time += 3 * DAY;
	const [, members, doers] = (await ann.request("CG_UNION_LOG_DETAIL_QUERY", 1)).last("GC_UNION_LOG_DETAIL_QUERY");
	// Everyone but ann has done this action today, so the computer-controlled members are active.
	expect(doers).toHaveLength(members - 1);
	expect(allGuilds(world.game).every((guild) => freePlaces(guild) > 0 && guild.applicants.length === 0)).toBe(true);
	const [, board, own] = (await ann.request("CG_BILLBOARD_QUERY", 3)).last("GC_BILLBOARD_QUERY");
	expect(board[own.rank - 1].unionData).toMatchObject([{ name: first.name, curCnt: members }]);
	// Three days have passed since the first such command, and the president must be away at the
	// moment of the impeachment.
	await ann.command("absent 72");
	await ann.request("CG_UNION_IMPEACH_PRESIDENT");
	expect(presidentOf(world.game, allGuilds(world.game).filter(({ id }) => id === first.id)[0])).toBe(ann.player);
	expectAgreement(world);
});
