/*
 * Plays the social features through client requests in a `TestWorld` and checks the messages and
 * toasts that come back. Most tests start with `two`, which gives them a new world, so no state
 * passes from one test to another. Time moves only when a test raises `world.time`, which is how
 * daily limits, hearts and expiry are reached. Some steps use developer commands or change a role
 * directly to get to a state that would take long to play. Within a test the order of the requests
 * matters, since later answers depend on earlier ones.
 */
import { describe, expect, test } from "vitest";
import { EQUIP_CAPACITY } from "../../../assets/Script/configs/sharedNumbers";
import { looks, stages } from "../../../catalogue";
import { DAY } from "../../calendar";
import { TestWorld } from "../../testing/TestWorld";
import { heroesOf } from "../heroes/heroes";
import { countOf } from "../items/bag";
import { Item } from "../items/itemData";
import { HEAD_OF_SEX, Look } from "../player/looks";
import { chapterOf, storyOf } from "../story/story";

/**
 * Level 10 is enough for friends, mail and duels but below the 12 that the reports need, which the
 * duel test relies on.
 */
async function two() {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", "level 10"), await world.join("bob", "level 10")];
	return { world, ann, bob, annId: ann.player.uuid, bobId: bob.player.uuid };
}

describe("friends", () => {
	test("friend requests and hearts wait for players who are offline; renewing a friendship gives no second heart", async () => {
		const { world, ann, bob, annId, bobId } = await two();
		await ann.request("CG_FRIEND_ADD", bobId);
		await bob.request("CG_FRIEND_AGREE", annId);
		// The first agreement has used up the request, so agreeing again finds nothing.
		expect((await bob.request("CG_FRIEND_AGREE", annId)).toasts).toEqual(["申请已失效"]);
		await ann.request("CG_FRIEND_SENDHEART", bobId);
		await bob.request("CG_FRIEND_GETHEART", annId);
		// The friendship is ended and renewed from the other side on the same day. The refusal
		// below shows that the record of a sent heart outlives the friendship.
		await ann.request("CG_FRIEND_DEL", bobId);
		await bob.request("CG_FRIEND_ADD", annId);
		await ann.request("CG_FRIEND_AGREE_ALL");
		expect((await ann.request("CG_FRIEND_SENDHEART", bobId)).toasts).toEqual(["今天已经赠送过了"]);
		await bob.request("CG_FRIEND_SENDHEART", annId);
		// Bob's heart has to survive both three days and a restart before ann collects it.
		world.time += 3 * DAY;
		world.restart();
		const back = await world.join("ann");
		// `online` is 0 because only ann has joined again since the restart.
		expect((await back.request("CG_FRIEND_HEARTONETOUCH")).last("GC_FRIEND_LIST")[0]).toMatchObject([
			{ online: 0, getStatus: 2, giveStatus: 1 },
		]);
		// Each of them has sent and collected one heart, so the totals must be equal. A second
		// heart after the renewal would break that.
		expect(["ann", "bob"].map((name) => countOf(world.player(name).role, Item.hearts))).toEqual([60, 60]);
	});

	test("a player with few friends gets a friend request each day", async () => {
		const world = new TestWorld();
		const ann = await world.join("ann", "level 10");
		// The requests of days 1 and 2 are refused, and those of days 3 and 4 become the 2
		// friends. Days 5 to 20 could bring 16 more, but 10 are expected to wait.
		for (let day = 1; day <= 20; day++) {
			world.time += DAY;
			await ann.request("CG_FRIEND_LIST");
			if (day === 2) await ann.request("CG_FRIEND_REFUSE_ALL");
			if (day === 4) await ann.request("CG_FRIEND_AGREE_ALL");
		}
		const [friends] = (await ann.request("CG_FRIEND_LIST")).last("GC_FRIEND_LIST");
		const [requests] = (await ann.request("CG_FRIEND_REQUEST_LIST")).last("GC_FRIEND_REQUEST_LIST");
		expect([friends.length, requests.length]).toEqual([2, 10]);
	});

	test("the blacklist ends a friendship and refuses a new one", async () => {
		const { ann, bob, annId, bobId } = await two();
		await ann.request("CG_FRIEND_ADD", bobId);
		await bob.request("CG_FRIEND_AGREE", annId);
		await bob.request("CG_FRIEND_BLACK_ADD", annId);
		// Ann hasn't asked for anything here: the blacklist of the other player has removed her
		// friend, and she is told so.
		expect((await ann.received()).last("GC_FRIEND_DEL_NOTIFY")).toEqual([bobId]);
		// One uuid for each reason to refuse, in the order of the toasts below: a player who has
		// blacklisted ann, ann herself, and a uuid that nobody has.
		const refused = [bobId, annId, "nobody"];
		const toasts = [];
		for (const uuid of refused) toasts.push(...(await ann.request("CG_FRIEND_ADD", uuid)).toasts);
		expect(toasts).toEqual(["对方拒绝了您的申请", "不能对自己这样做", "玩家不存在"]);
	});

	test("computer-controlled players accept requests and give hearts each day, but only ten hearts can be collected", async () => {
		const { world, ann, bobId } = await two();
		// The list is expected to start with the real player, followed by a computer-controlled
		// one.
		const [[real, computed]] = (await ann.request("CG_FRIEND_RECOMMEND_LIST")).last("GC_FRIEND_RECOMMEND_LIST");
		expect(real.roleBase.uuid).toBe(bobId);
		// The answer to the request already contains the new friend, so no agreement is awaited.
		expect((await ann.request("CG_FRIEND_ADD", computed.roleBase.uuid)).names).toContain("GC_FRIEND_ADD");
		await ann.command("friends 11");
		const touch = () => ann.request("CG_FRIEND_HEARTONETOUCH");
		// Ten hearts of 10 each make 100. The next try on the same day meets the daily limit, and
		// a day later the full 100 can be collected again.
		expect((await touch()).last("GC_FRIEND_GET_ALL_HEART")).toEqual([100]);
		expect((await touch()).toasts).toEqual(["今日领取次数已用完"]);
		world.time += DAY;
		expect((await touch()).last("GC_FRIEND_GET_ALL_HEART")).toEqual([100]);
	});

	test("a search for somebody who is already a friend says so, unless the text fits another player", async () => {
		const { ann, bob, annId, bobId } = await two();
		await ann.request("CG_FRIEND_ADD", bobId);
		await bob.request("CG_FRIEND_AGREE", annId);
		await ann.received();
		const find = async (text: string) => {
			const answers = await ann.request("CG_FRIEND_FIND", text);
			return [answers.last("GC_FRIEND_FIND")[0].length, answers.toasts];
		};
		// Neither case nor an incomplete name matters for a match. The friend isn't listed but
		// explained by a toast, while a text that fits nobody gives an empty list without one.
		expect([await find("BOB"), await find("bo"), await find("nobody")]).toEqual([
			[0, ["对方已经是您的好友"]],
			[0, ["对方已经是您的好友"]],
			[0, []],
		]);
	});

	test("a computer-controlled friend who is deleted and added again gives no second heart", async () => {
		const { world, ann } = await two();
		// Skips the first entry, the real player, because only a computer-controlled friend gives
		// a heart without a request.
		const [[, { roleBase }]] = (await ann.request("CG_FRIEND_RECOMMEND_LIST")).last("GC_FRIEND_RECOMMEND_LIST");
		await ann.request("CG_FRIEND_ADD", roleBase.uuid);
		world.time += DAY;
		// Collects the day's heart, then deletes and adds the same friend. The heart must still
		// count as collected afterwards.
		for (const step of ["CG_FRIEND_GETHEART", "CG_FRIEND_DEL", "CG_FRIEND_ADD"] as const)
			await ann.request(step, roleBase.uuid);
		expect((await ann.request("CG_FRIEND_GETHEART", roleBase.uuid)).toasts).toEqual(["没有可领取的友情点"]);
	});
});

test("attachments can be claimed once and only by their owner; what doesn't fit comes in a new mail", async () => {
	const { ann, bob } = await two();
	// Fills the equipment bag to the brim, so that the equipment in the next mail can't fit.
	await ann.command(`item 20101 ${EQUIP_CAPACITY}`);
	await ann.command("mail 1 9");
	const [heavy, welcome] = (await ann.request("CG_MAIL_QUERY", 1)).last("GC_MAIL_QUERY")[1];
	const partly = await ann.request("CG_MAIL_GET", heavy.uuid);
	// What didn't fit is already in the list that comes with the answer, as a new mail with its
	// own uuid.
	const [rest] = partly.last("GC_MAIL_QUERY")[1];
	const answers = [
		partly,
		await bob.request("CG_MAIL_GET", welcome.uuid),
		await ann.request("CG_MAIL_GET", rest.uuid),
		await ann.request("CG_MAIL_DEL", rest.uuid),
		await ann.request("CG_MAIL_ALL_GET"),
		await ann.request("CG_MAIL_ALL_GET"),
		await ann.request("CG_MAIL_GET", welcome.uuid),
	];
	// Each of the seven answers brings one toast. The first `CG_MAIL_ALL_GET` takes the welcome
	// mail and leaves one behind; the second finds just the mail that doesn't fit.
	expect(answers.flatMap(({ toasts }) => toasts)).toEqual([
		"装备背包已满，放不下的奖励已寄到邮箱",
		"邮件不存在",
		"装备背包已满",
		"请先领取附件",
		"装备背包已满，还有1封邮件没有领取",
		"装备背包已满",
		"没有可领取的附件",
	]);
	// Deleting all mails must spare the one whose attachment is still unclaimed.
	await ann.request("CG_MAIL_ALL_DEL", 1);
	expect((await ann.request("CG_MAIL_QUERY", 1)).last("GC_MAIL_QUERY")[1]).toMatchObject([{ uuid: rest.uuid, get: 0 }]);
	const [, , , goods] = (await ann.request("CG_MAIL_READ", rest.uuid)).last("GC_MAIL_READ");
	expect(goods).toMatchObject([{ id: 20101, cnt: 2 }]);
	// The exact sum would be off if one of the repeated claims had paid diamonds again.
	expect(countOf(ann.player.role, Item.diamonds)).toBe(352);
});

test("names can't look like another player's or the game's, but players may respell their own", async () => {
	const { ann } = await two();
	const results = [];
	// The first three differ from bob only by case, full-width letters or an invisible character,
	// and the fourth looks blank. Ann's unchanged name is refused too, so only the respelling at
	// the end gives 1.
	for (const name of ["BOB", "ｂｏｂ", "bob\ufe0f", "\u3164", "Gm", "系统", "公告", "ann", "Ann"])
		results.push((await ann.request("CG_ROLE_CHANGE_NAME", name)).last("GC_ROLE_CHANGE_NAME")[0]);
	expect(results).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 1]);
});

test("a card shows what its owner has set, with special characters escaped; only the first name and birthday are free", async () => {
	const { world, ann, bob, annId } = await two();
	await ann.command("vip 3");
	await ann.command("diamonds 350");
	await ann.command("item 168");
	// The first name is free and bob is taken, so the last two names have to be paid for.
	for (const name of ["安", "bob", "安安", "Александр"]) await ann.request("CG_ROLE_CHANGE_NAME", name);
	// February 30 doesn't exist and 2999 is in the future. February 29 is valid because 2000 was a
	// leap year, so it is the date on the card.
	for (const date of ["2001-2-28", "2001-2-30", "2999-1-1", "2000-2-29"])
		await ann.request("CG_ROLE_CHANGE_BASEINFO", 1, date);
	await ann.request("CG_ROLE_CHANGE_BASEINFO", 4, "a^b||<c>\n");
	// The value 1 is `Setting.hidesVip`, so the card shows VIP 0 although ann has level 3.
	await ann.request("CG_SETTING_SYSTEM", 1);
	expect((await bob.request("CG_CHAT_PLAYER_INFO", annId)).last("GC_CHAT_PLAYER_INFO")[0]).toMatchObject({
		roleBase: { name: "Александр", birthday: { year: 2000, month: 2, day: 29 }, signature: "a＾b｜｜<c> " },
		vipLv: 0,
	});
	expect([Item.diamonds, 168].map((id) => countOf(ann.player.role, id))).toEqual([0, 0]);
	// The line break and the escape character become spaces, so a player's text can't start a new
	// line in the log or control a terminal.
	await ann.request("CG_BUG_REPORT", 2, "a\nb", "c\u001b[2J");
	expect(world.logged).toEqual([`${annId} | bug | a b | c [2J`]);
	// The code is accepted with a leading space and in lower case, and the second spelling counts
	// as the same code.
	expect([(await ann.request("CG_CDK", " lucky")).toasts, (await ann.request("CG_CDK", "LUCKY")).toasts]).toEqual([
		[],
		["该礼包码已经兑换过了"],
	]);
});

test.each(looks.backgrounds.filter(({ desc }) => desc.startsWith("通关")))(
	"a background comes with the last stage of its chapter: $desc",
	async ({ id, desc }) => {
		const ann = await new TestWorld().join("ann");
		// The index of the chapter's last stage plus 1 is the number of stages to win: index 9
		// would need 10.
		const last = stages.all.findLastIndex((stage) => desc.endsWith(chapterOf(stage).name)) + 1;
		const wearAfter = async (won: number) => {
			ann.player.act("win", () => (storyOf(ann.player.role).won = won));
			return (await ann.request("CG_ROLE_HEAD_SET", id, Look.background)).toasts;
		};
		// One win short of the chapter's end the background is locked, and with the last win it
		// can be worn.
		expect([await wearAfter(last - 1), await wearAfter(last)]).toEqual([["尚未解锁"], []]);
	},
);

test("heads that can be used without owning their hero say that they were there from the start", async () => {
	const ann = await new TestWorld().join("ann");
	const [, heads] = (await ann.request("CG_ROLE_HEAD_QUERY", Look.head)).last("GC_ROLE_HEAD_QUERY");
	const { book } = heroesOf(ann.player.role);
	// Heads that are active although their hero isn't in the `book`.
	const free = heads.filter(({ headID, isActive }) => isActive && !book.includes(headID));
	expect(free.map(({ headID }) => headID)).toEqual(expect.arrayContaining(Object.values(HEAD_OF_SEX)));
	// Comparing sets makes the test fail if even one of these heads has a different text.
	expect(new Set(free.map(({ desc }) => desc))).toEqual(new Set(["一开始就有"]));
});

test("a duel's report goes to both players, can be liked once, and stays while somebody has collected it", async () => {
	const { world, ann, bob, bobId } = await two();
	await ann.request("CG_COMBAT_BEGIN", bobId, 14);
	const ended = await ann.request("CG_COMBAT_CLIENT_FINISH", 14);
	const [[id], [{ ret }]] = [ended.last("GC_COMBAT_RETURN_RECORD"), ended.last("GC_COMBAT_FINISH")];
	// The statistics show each player their own outcome.
	const outcome = async (client: typeof ann) =>
		(await client.request("CG_WAR_REPROT_HARM", 4, id)).last("GC_WAR_REPROT_HARM")[0].ret;
	expect([await outcome(ann), await outcome(bob)]).toEqual([ret, 1 - ret]);
	// The server sends ten reports a message, so the rows of all pages are joined.
	const list = async (filter: number) =>
		(await bob.request("CG_WAR_REPORT_QUERY", 0, filter)).all("GC_WAR_REPORT_QUERY").flatMap(([rows]) => rows);
	expect((await bob.request("CG_WAR_REPORT_ADMIRE", 4, id)).toasts).toEqual(["12级开启战报"]);
	// Playback works below level 12, but no panel is named for the client to open.
	expect((await bob.request("CG_WAR_REPORT_PLAY_BACK", 4, id)).last("GC_COMBAT_FINISH")[0].panelIDs).toEqual([]);
	await bob.command("level 12");
	await bob.request("CG_WAR_REPORT_ADMIRE", 4, id);
	expect((await bob.request("CG_WAR_REPORT_ADMIRE", 4, id)).toasts).toEqual(["已经点过赞了"]);
	expect(await list(3)).toMatchObject([{ id, type: 4, admire: 1, isAdmire: 1, defRole: { name: "bob" } }]);
	await bob.request("CG_WAR_REPORT_COLLECT", 4, id, 1);
	// Enough new reports to push the duel off its tab and out of bob's own list. From here on only
	// his collection keeps it.
	for (const client of [ann, bob]) await client.command("reports 50");
	world.time += 9 * DAY;
	// Nobody has asked for this list: it is the last one requested, sent again at midnight with
	// all 3 likes back.
	expect((await bob.received()).last("GC_WAR_REPORT_QUERY")[2]).toBe(3);
	// Four full tabs of 50 make 200, bob's own list is cut to 20, and the collected duel is still
	// there after nine daily sweeps.
	expect([(await list(0)).length, (await list(3)).length, (await list(4)).length]).toEqual([200, 20, 1]);
	expect((await bob.request("CG_WAR_REPORT_PLAY_BACK", 4, id)).names).toContain("GC_COMBAT_FINISH");
});

test("an invitation is entered with a new role, and pays once for each player who grows", async () => {
	const { world, ann } = await two();
	const cy = await world.join("1-cy");
	const create = (code: string) => cy.request("CG_ROLE_CREATE_ROLE_CHANGE_MSG", "cy", 1, code);
	expect((await create("1")).toasts).toEqual(["推荐码不存在"]);
	await create(String(ann.player.role.identity));
	const claim = async () => (await ann.request("CG_RELATION_GIFT_GET", 1)).toasts;
	const early = await claim();
	await cy.command("heroes 80");
	// The claim fails before cy has grown, succeeds once, and then fails with the first text
	// again, because no other invited player has grown.
	expect([early, await claim(), await claim()]).toEqual([["还未达成领取条件"], [], ["还未达成领取条件"]]);
});
