/*
 * Checks how answers get their values from remembered requests: `noteQuestion` records what was
 * asked, and `withQuestion` fills it in. `forgetHabits` clears just the habits before each test,
 * while open questions stay in the module, so a test should leave none behind.
 */
import { beforeEach, expect, test } from "vitest";
import { Fence } from "../core/Fence";
import { Refusal } from "../core/Refusal";
import { forgetHabits, noteQuestion, withQuestion } from "./echoes";

const log = (kind: number) => withQuestion("GC_UNION_WAR_ATKLOG", [[], kind])[1];

beforeEach(forgetHabits);

test("an answer is about the question that it names, else about the oldest, and unasked it keeps its word", () => {
	for (const kind of [1, 2, 3]) noteQuestion("CG_UNION_WAR_ATKLOG", [kind]);
	// 2 names the second question and closes the first with it. The first 0 names nothing, so it
	// is taken for the answer to 3, and the last 0 finds no question open.
	expect([log(2), log(0), log(0)]).toEqual([2, 3, 0]);
});

test("a server that has answered with another number names nothing by it", () => {
	const fate = () => withQuestion("GC_FENJIE", [1, []])[0];
	const ask = (step: number) => noteQuestion("CG_FENJIE", [step, [], []]);
	ask(0);
	expect(fate()).toBe(0);
	for (const step of [0, 1]) ask(step);
	// Both answers carry 1, which would name the second question, but the mismatch above has
	// marked the message as unrelated, so they go by age.
	expect([fate(), fate()]).toEqual([0, 1]);
});

test("a server that has named two questions repeats each, so what names none is no answer", () => {
	for (const kind of [1, 2]) noteQuestion("CG_UNION_WAR_ATKLOG", [kind]);
	expect([log(1), log(2)]).toEqual([1, 2]);
	noteQuestion("CG_UNION_WAR_ATKLOG", [3]);
	expect([log(1), log(3)]).toEqual([1, 3]);
});

test("a refused question is over with the fence behind it", () => {
	noteQuestion("CG_UNION_WAR_ATKLOG", [1]);
	Fence.sent();
	Fence.answered();
	expect(log(7)).toBe(7);
});

test("where no fences are answered, a word refuses what is open", () => {
	Fence.reset();
	noteQuestion("CG_UNION_WAR_ATKLOG", [1]);
	Refusal.note();
	Fence.pass(Fence.asked);
	expect(log(7)).toBe(7);
});

test("where no fences are answered, a deed that brings no page leaves the next one to whoever has asked for it", () => {
	Fence.reset();
	noteQuestion("CG_HUANGJINGTOWER_REWARD_GET", [1, 5]);
	Fence.pass(Fence.asked);
	noteQuestion("CG_HUANGJINGTOWER_REWARD_QUERY", [2]);
	expect(withQuestion("GC_HUANGJINGTOWER_REWARD_QUERY", [0, 48, []])[0]).toBe(2);
});

test("all pages of a list are about one question", () => {
	const page = (last: number) => withQuestion("GC_WAR_REPORT_QUERY", [[], last, 3, 0, 0]).slice(3);
	for (const filter of [1, 2]) noteQuestion("CG_WAR_REPORT_QUERY", [4, filter]);
	// The question stays open until a page has 1 as its value 1, so the second page still belongs
	// to filter 1.
	expect([page(0), page(1), page(1)]).toEqual([
		[4, 1],
		[4, 1],
		[4, 2],
	]);
});
