import { expect, test } from "vitest";
import { PagedAnswer } from "./PagedAnswer";

test("a list is returned with its last page; a new one starts after that, at a first page and on a new connection", () => {
	const pages = new PagedAnswer<number>();
	expect([pages.add([1], { last: 0 }), pages.add([2], { last: 1 })]).toEqual([undefined, [1, 2]]);
	expect(pages.add([], { last: 1 })).toEqual([]);
	pages.add([3], { last: 0 });
	expect(pages.add([4], { first: 1, last: 1 })).toEqual([4]);
	pages.add([5], { last: 0 });
	PagedAnswer.dropUnfinished();
	expect(pages.add([6], { last: 1 })).toEqual([6]);
});
