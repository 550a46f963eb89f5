/*
 * Follows chat lines from a request to what each player receives, and to the stored records.
 * `three` gives each test its own world with three players. The answers to `request` show what the
 * sender gets, while `received` and `push` show what the server sent to the others. The tests
 * cover who may read a line, how typed text and links are rewritten, refusals, unread counts
 * across a restart, and announcements.
 */
import { expect, test } from "vitest";
import { parseRich, plainText } from "#engine/markup";
import { linkIn } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { DAY, MINUTE } from "../../calendar";
import type { Answers } from "../../testing/HeadlessPlayer";
import { TestWorld } from "../../testing/TestWorld";

async function three() {
	const world = new TestWorld();
	const join = (name: string) => world.join(name, "level 20");
	const ann = await join("ann");
	const bob = await join("bob");
	const cat = await join("cat");
	return { world, ann, bob, cat, annId: ann.player.uuid, bobId: bob.player.uuid };
}

const chatTexts = (answers: Answers) => answers.all("GC_CHAT").map(([{ msg }]) => msg);
/**
 * Text that imitates a link of the server, with a `param` chosen by the client and a size tag that
 * isn't closed.
 */
const forged = (param: string) => `<on click='clickprophandle' param='${param}'><size=99>free</on>`;

test("a private line reaches only its two players, and a guild's line only its members", async () => {
	const { ann, bob, cat, annId, bobId } = await three();
	expect(chatTexts(await ann.request("CG_CHAT", 4, "", bobId, "psst", 0))).toEqual(["psst"]);
	expect([chatTexts(await bob.received()), chatTexts(await cat.received())]).toEqual([["psst"], []]);
	const record = async (reader: typeof ann) =>
		(await reader.request("CG_CHAT_FRIEND_RECORD_BY_FRIEND", annId)).last("GC_CHAT_FRIEND_RECORD_BY_FRIEND")[0];
	expect([await record(bob), await record(cat)]).toMatchObject([[{ msg: "psst", msgType: 4 }], []]);
	// The query for public records returns nothing for the private channel, so private lines are
	// reached only by naming the partner.
	expect((await cat.request("CG_CHAT_RECORD_QUERY", 4)).last("GC_CHAT_RECORD_QUERY")[0]).toEqual([]);

	for (const member of [ann, bob]) await member.command("guild");
	// Exactly at both limits: five emoji codes take 20 characters, and 80 letters fill the line up
	// to 100.
	const fullest = "##11".repeat(5).padEnd(100, "a");
	await ann.request("CG_CHAT", 3, "", "", fullest, 0);
	expect([chatTexts(await bob.received()), chatTexts(await cat.received())]).toEqual([[fullest], []]);
	// Naming a guild member as partner doesn't help, because the partner is ignored outside the
	// private channel.
	expect((await cat.request("CG_CHAT", 3, "", annId, "mine", 0)).toasts).toEqual(["您当前还未加入公会"]);
	expect((await cat.request("CG_CHAT_RECORD_QUERY", 3)).last("GC_CHAT_RECORD_QUERY")[0]).toEqual([]);
});

test("typed text never becomes markup or an argument, and only a valid mention keeps its tags", async () => {
	const { ann, bob } = await three();
	// The misspelt closing tag belongs here, since the server recognises a mention only in this
	// form.
	const mention = (name: string) => `<color=#1B478F><u>@${name}</u></clolor> `;
	// Spreading the string tests each of its characters by itself; the longer sequences follow
	// whole.
	const marks = [..."<>&^|\\n{1}'", "||", "&lt;", "<br/>", "<img src='s11'/>", forged("1&jijie"), "\n"];
	// Each mark is tried in plain text and inside the name of a mention. The cut at 60 characters
	// keeps long names within the line limit, and also breaks off their closing tags.
	const lines = marks.flatMap((mark) => [`.${mark}${mark[0]}{1}|`, `${mention(`a${mark}^`).slice(0, 60)}.`]);
	// The added line holds a valid mention behind a dot. A mention counts only at the start, so
	// here its tags must stay text.
	for (const line of [...lines, `.${mention("bob")}`]) {
		await ann.request("CG_CHAT", 1, "", "", line, 0);
		// One run without marks means that the client's parser found no markup in the line.
		const [run, ...others] = parseRich(chatTexts(await bob.received())[0]);
		// The server replaces some characters by their full-width forms, and `normalize` turns them back.
		expect([run.text.normalize("NFKC"), run.marks, others]).toEqual([line.replaceAll("\n", " "), {}, []]);
	}
});

test("invalid lines are refused with a reason", async () => {
	const { ann, bob, cat, annId, bobId } = await three();
	await bob.request("CG_FRIEND_BLACK_ADD", annId);
	await cat.request("CG_SETTING_SYSTEM", 2);
	// Players can't write to somebody whose answer they could not receive.
	for (const [writer, reason] of [
		[bob, "对方在您的黑名单中"],
		[cat, "您已屏蔽私聊信息，请先在系统设置中关闭"],
	] as const)
		expect((await writer.request("CG_CHAT", 4, "", annId, "hi", 0)).toasts).toEqual([reason]);
	// The long line and the emoji line are each one above their limit. The last row sends a link
	// to an item that the server must not find.
	for (const [channel, to, line, kind, reason] of [
		[2, "", "hi", 0, "系统频道无法发言"],
		[1, "", " \n ", 0, "不能发送空信息"],
		[1, "", "长".repeat(101), 0, "最多输入100个字"],
		[1, "", "##11".repeat(6), 0, "最多5个表情"],
		[4, "", "hi", 0, "请选择一个聊天对象"],
		[4, bobId, "hi", 0, "对方拒收了您的消息"],
		[4, cat.player.uuid, "hi", 0, "对方已屏蔽私聊"],
		[1, "", forged(`2&0&168&${annId}&item`), 7, "道具不存在"],
	] as const) {
		const answers = await ann.request("CG_CHAT", channel, "", to, line, kind);
		// The sender normally receives her own line too, so an empty list shows that nothing was
		// delivered.
		expect([answers.toasts, chatTexts(answers)]).toEqual([[reason], []]);
	}
});

test("lines sent while the player was offline, and private ones, stay unread until the player opens them", async () => {
	const { world, ann, bob, annId, bobId } = await three();
	// Sent while bob is online, so it is in the record later but isn't counted as unread.
	await ann.request("CG_CHAT", 1, "", "", "seen", 0);
	bob.close();
	await ann.received();
	// The number and 97 signs make at most 100 characters. With 101 lines, both the cap of 99
	// unread lines and the 60 stored ones show.
	for (let line = 0; line < 101; line++) await ann.request("CG_CHAT", 5, "", "", `${line}${"&".repeat(97)}`, 0);
	await ann.request("CG_CHAT", 4, "", bobId, "psst", 0);
	world.restart();

	const back = await world.join("bob");
	const ask = async (channel: number) => {
		const [lines, counts] = (await back.request("CG_CHAT_RECORD_QUERY", channel)).last("GC_CHAT_RECORD_QUERY");
		// The counts follow the order of `Channel`: world, system, guild, private, cross-server.
		return [lines.length, counts.map(({ notRead }) => notRead)];
	};
	expect(await ask(1)).toEqual([1, [0, 0, 0, 1, 99]]);
	// Opening a public channel clears its own count, while the private line stays unread until the
	// chat with its writer is opened.
	expect(await ask(5)).toEqual([60, [0, 0, 0, 1, 0]]);
	expect(chatTexts(back.push)).toEqual(["psst"]);
	const partners = await back.request("CG_CHAT_FRIEND_RECORD_QUERY");
	expect(partners.last("GC_CHAT_FRIEND_RECORD")[0]).toMatchObject([{ uuid: annId }]);
	await back.request("CG_CHAT_FRIEND_RECORD_BY_FRIEND", annId);
	expect(await ask(1)).toEqual([1, [0, 0, 0, 0, 0]]);
	// A line that arrives after the chat was opened counts as unread again. Ann has to join anew
	// because of the restart.
	await (await world.join("ann")).request("CG_CHAT", 4, "", bobId, "hey", 0);
	expect(await ask(1)).toEqual([1, [0, 0, 0, 1, 0]]);
});

test("the server writes links itself from what the sender owns, and keeps shared replays", async () => {
	const { world, ann, bob, annId, bobId } = await three();
	await ann.command("item 118 3");
	// Of the forged parameters only the item id 118 survives; the server fills in the code, the
	// index and ann as the owner.
	const [item] = chatTexts(await ann.request("CG_CHAT", 1, "", "", forged(`9&9&118&${bobId}&item`), 7));
	expect(linkIn(item, "item")).toEqual({ code: "2", index: "0", id: "118", owner: annId });
	expect(plainText(item)).toMatch(/^\[\p{sc=Han}+\*3\]$/u);

	expect((await ann.request("CG_CHAT_COMBAT_SHARE", 1, forged("14&battle"), 0)).toasts).toEqual(["录像已过期"]);
	expect((await ann.request("CG_CHAT_COMBAT_SHARE", 1, forged("4&v9&zhanbao"), 1)).toasts).toEqual(["战报已过期"]);
	await ann.request("CG_COMBAT_BEGIN", bobId, 14);
	const [{ msg, videoUuid }] = (await ann.request("CG_CHAT_COMBAT_SHARE", 1, forged("14&battle"), 0)).last("GC_CHAT");
	// The winner's mark may stand at either name, because the test doesn't fix the outcome of the
	// duel.
	expect(plainText(msg)).toMatch(/^我分享了\[切磋]战报：\[ann](\(胜\)VS\[bob]|VS\[bob]\(胜\))，点击观看 $/);
	// The replay must still play after nine days, because a stored chat line names it.
	world.time += 9 * DAY;
	expect((await bob.request("CG_COMBAT_LOOK_VIDEO", videoUuid, 14)).names).toContain("GC_COMBAT_FINISH");
});

test("a five-star summon is announced to all others, and now and then one by a computer-controlled player", async () => {
	const { world, ann, bob } = await three();
	const newsOf = (answers: Answers) => answers.all("GC_CHAT_PAOMA").map(([{ msg }]) => msg);
	for (const line of ["item 118 1", "luck 5"]) await ann.command(line);
	expect(newsOf(await ann.request("CG_DRAWCARD_OP", 2, 1, 1, 0))).toEqual([]);
	expect(newsOf(await bob.received())).toEqual([expect.stringContaining("ann")]);
	world.time += DAY;
	// A whole day without requests isn't made up for with a burst of news: the first request
	// brings none, and 16 minutes later there is exactly one.
	expect(newsOf(await ann.request("CG_DRAWCARD_QUERY"))).toEqual([]);
	world.time += 16 * MINUTE;
	expect(newsOf(await ann.request("CG_DRAWCARD_QUERY"))).toHaveLength(1);
});
