/*
 * Checks that a player hears of what others do to them. The first test makes a change without a
 * message and expects an error. The table then runs each deed twice in new worlds, with the other
 * player online and offline, and expects either a toast or a mail. The last test covers a
 * president who is replaced while away.
 */
import { expect, test } from "vitest";
import { localise } from "../../assets/Script/net/wire/serverString";
import { HOUR } from "../calendar";
import { mailbox } from "../common/mail";
import { gain } from "../features/items/goods";
import { Item } from "../features/items/itemData";
import { TestWorld } from "./TestWorld";

type Client = Awaited<ReturnType<TestWorld["join"]>>;

test("a test world finds requests that give another player something without a message", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann"), await world.join("bob")];
	// Ann acts but Bob's bag changes, and nothing is sent to him. The error must name the action,
	// the changed state and its owner.
	const give = () => ann.player.act("CG_ANY", () => gain(bob.player, [[Item.gold, 1]]));
	expect(give).toThrow("CG_ANY changes role/r0100002/bag of bob");
});

const START = ["level 60", "vip 2", "diamonds 1000", "gold 50000"];
/**
 * Leaves the other player as an applicant, not yet a member, so that a test can still accept or
 * reject them.
 */
const found = async (founder: Client, other: Client) => {
	const [id] = (await founder.request("CG_UNION_CREATE", "玩具箱", 1, "", 0, 1)).last("GC_UNION_MSG");
	await other.request("CG_UNION_APPLY_JOIN", id);
	return id;
};
const join = async (founder: Client, other: Client) => {
	const id = await found(founder, other);
	await founder.request("CG_UNION_AGREE_JOIN", id, other.player.uuid, 1);
	return other.player.uuid;
};

// Each row has the expected text and a function that prepares the scene. That function returns the
// decisive deed without doing it, so that the test can clear Bob's messages or disconnect him
// first.
test.each<[string, (ann: Client, bob: Client) => Promise<() => Promise<unknown>>]>([
	[
		"ann夺走了您的先锋战神王座",
		async (ann, bob) => {
			await bob.command("throne 8");
			return () => ann.command("throne 8");
		},
	],
	[
		"欢迎加入玩具箱！",
		async (ann, bob) => {
			const id = await found(ann, bob);
			return () => ann.request("CG_UNION_AGREE_JOIN", id, bob.player.uuid, 1);
		},
	],
	[
		"玩具箱拒绝了您的申请",
		async (ann, bob) => {
			await found(ann, bob);
			return () => ann.request("CG_UNION_ONE_KEY_DISAGREE");
		},
	],
	[
		"公会玩具箱已解散",
		async (ann, bob) => {
			await found(ann, bob);
			return () => ann.request("CG_UNION_DISMISS");
		},
	],
	[
		"您成为了公会玩具箱的副会长",
		async (ann, bob) => {
			const uuid = await join(ann, bob);
			return () => ann.request("CG_UNION_MEMBER_MAN", 2, uuid);
		},
	],
	[
		"您不再是公会玩具箱的副会长",
		async (ann, bob) => {
			const uuid = await join(ann, bob);
			await ann.request("CG_UNION_MEMBER_MAN", 2, uuid);
			// The same request as before: sent for a vice president, it takes the office away
			// again.
			return () => ann.request("CG_UNION_MEMBER_MAN", 2, uuid);
		},
	],
	[
		"您已被请出公会玩具箱",
		async (ann, bob) => {
			const uuid = await join(ann, bob);
			return () => ann.request("CG_UNION_MEMBER_MAN", 1, uuid);
		},
	],
	[
		"ann成为了您的好友",
		async (ann, bob) => {
			// Bob asks and Ann agrees, so the news is for Bob.
			await bob.request("CG_FRIEND_ADD", ann.player.uuid);
			return () => ann.request("CG_FRIEND_AGREE", bob.player.uuid);
		},
	],
])("“%s” is sent at once, or by mail to a player who is offline", async (text, prepare) => {
	for (const isOnline of [true, false]) {
		const world = new TestWorld();
		const [ann, bob] = [await world.join("ann", ...START), await world.join("bob", ...START)];
		const act = await prepare(ann, bob);
		const before = mailbox(bob.player).mails.length;
		// Takes the messages of the preparation, so that only those of the deed are compared
		// below. Bob disconnects only now, because some preparations need him to send requests.
		await bob.received();
		if (!isOnline) bob.close();
		await act();
		if (isOnline) expect((await bob.received()).toasts).toEqual([text]);
		// New mails stand at the front: with 2 before and 3 now, this keeps the first one. It
		// needs at least one earlier mail, because a slice up to -0 is empty.
		const letters = mailbox(bob.player).mails.slice(0, -before);
		// Mails keep a coded text with its arguments, which must be put into words before it can
		// be compared with the toast's text.
		expect(letters.map(({ body }) => localise(body, String))).toEqual(isOnline ? [] : [text]);
	}
});

test("a president who was away for long is told who leads the guild now", async () => {
	const world = new TestWorld();
	const [ann, bob] = [await world.join("ann", ...START), await world.join("bob", ...START)];
	const uuid = await join(ann, bob);
	await ann.request("CG_UNION_MEMBER_MAN", 2, uuid);
	ann.close();
	await bob.received();
	world.time += 72 * HOUR;
	await bob.request("CG_UNION_IMPEACH_PRESIDENT");
	// Reads the newest mail in its coded form, where the new leader and the guild's name are
	// arguments.
	expect(mailbox(ann.player).mails[0].body).toContain("||bob||玩具箱");
});
