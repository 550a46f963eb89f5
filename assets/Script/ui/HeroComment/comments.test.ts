import { afterEach, expect, test, vi } from "vitest";
import { Global } from "../../Global";
import { channelFilter } from "../../sdk/channelFilter";
import { boardOf } from "./CommentRules";
import { HeroCommentData } from "./HeroCommentData";

afterEach(() => vi.unstubAllGlobals());

test("comments are sorted by likes and then by age, also if the service sends numbers as strings", () => {
	const comment = (id: string, content_like: string) => ({ id, content_like, hero_like: "12" });
	const answer = { a: comment("7", "5"), b: comment("10", "9"), c: comment("3", "9"), d: false, content_id: ["10"] };
	expect(boardOf(answer)).toMatchObject({ comments: [{ id: 3 }, { id: 10 }, { id: 7 }], heroLikeCnt: 12, liked: [10] });
	expect(boardOf({ hero_like_status: 1 })).toMatchObject({ comments: [], heroLikeCnt: 0, isHeroLiked: true });
});

test("a late answer for the previous hero is dropped", async () => {
	const answers: ((response: Response) => void)[] = [];
	vi.stubGlobal("fetch", () => new Promise((answer) => answers.push(answer)));
	const [first, second] = [HeroCommentData.open(1), HeroCommentData.open(2)];
	answers[1](Response.json({ 0: { id: 22 } }));
	await second;
	answers[0](Response.json({ 0: { id: 11 } }));
	await first;
	expect(HeroCommentData.board?.comments).toMatchObject([{ id: 22 }]);
});

const stars = (...values: unknown[]) => (values.at(-1) as (result: object) => void)({ msg: "**" });

test.each([
	["local", stars, ["坏话"]],
	["website", stars, ["**"]],
	["q5", stars, ["**"]],
	["qzone", undefined, []],
])("the word filter of the channel %s", (channel, uicFilter, passed) => {
	Global.GAME_PLATFORM = channel;
	vi.stubGlobal("uicFilter", uicFilter);
	const texts: string[] = [];
	channelFilter("坏话", (text) => texts.push(text));
	expect(texts).toEqual(passed);
});
