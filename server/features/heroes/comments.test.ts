/*
 * Tests the comment boards through `answerHttp`, as a client would use them, in a test world that
 * the players ann and bob have joined. `start` builds that world anew for each test and returns
 * helpers that write to or list the board of one hero.
 */
import { expect, test } from "vitest";
import { answerHttp, formOf } from "../../http";
import { TestWorld } from "../../testing/TestWorld";

const hero_id = 105007;

async function start() {
	const world = new TestWorld();
	const ann = await world.join("ann");
	await world.join("bob");
	const call = (path: string, method: string, query: URLSearchParams) =>
		answerHttp(`/api/${path}_heroComment.php`, { game: world.game, method, query, socketUrl: "" });
	// `fields` comes last, so a test can override `hero_id`.
	const write = (account: string, fields: object) =>
		call("set", "POST", formOf(JSON.stringify({ account_name: `1-${account}`, hero_id, ...fields })));
	return {
		world,
		ann,
		write,
		success: (account: string, fields: object) => (write(account, fields).json as { success: number }).success,
		// Tests can pass their own `json`, even text that can't be parsed.
		list: (account: string, json = JSON.stringify({ hero_id, account_name: `1-${account}` })) =>
			call("get", "GET", new URLSearchParams({ json })),
	};
}

test("a post is stored unchanged and under the role's own name; each account votes once", async () => {
	const { ann, success, list } = await start();
	expect(success("ann", { sendType: 1, content: "&#<b>", role_name: "冒名" })).toBe(1);
	// The dislike (4) is answered with 2, the code for a like. It uses up bob's vote on the
	// comment, so the next 2 and 4 give 0. Liking the hero (3) counts separately and works once.
	const votes = [4, 2, 4, 3, 3, 9].map((sendType) => success("bob", { sendType, content_id: 1 }));
	expect(votes).toEqual([2, 0, 0, 3, 0, 0]);
	expect(list("bob").json).toMatchObject({
		0: { content: "&#<b>", role_name: ann.player.readonlyRole.name, content_like: 0, content_hate: 1, hero_like: 1 },
		hero_like_status: 1,
		content_id: [],
		content_hate_id: [1],
	});
	expect(list("ann").json).toMatchObject({ hero_like_status: 0, content_hate_id: [] });
});

test("blank, too long and too frequent posts are refused, and the newest 50 are kept", async () => {
	const { world, success, list } = await start();
	const post = (content: string) => success("ann", { sendType: 1, content });
	// The two refused posts don't start the waiting time. The third does, so the fourth comes too
	// early.
	expect([" \n", "长".repeat(101), "长".repeat(100), "太快"].map(post)).toEqual([0, 0, 1, 0]);
	for (let i = 1; i <= 50; i++) {
		world.time += 60;
		await world.join("ann");
		post(`${i}`);
	}
	// The post of 100 characters was the oldest of 51, so it has dropped out.
	expect(list("ann").json).toMatchObject({ 0: { content: "1" }, 49: { content: "50" } });
});

test("unknown accounts, players who are offline, unknown heroes and invalid requests are refused", async () => {
	const { world, write, list } = await start();
	expect([list("eve"), write("ann", { hero_id: 7 }), list("ann", "{")].map(({ status }) => status)).toEqual([
		403, 404, 400,
	]);
	// Ann's account still exists, but writing needs a player who is online.
	world.game.dropConnections();
	expect(write("ann", { sendType: 3 }).status).toBe(403);
});
