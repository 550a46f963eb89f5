import { expect, test } from "vitest";
import { HeroSimple } from "../../net/NetData";
import { LineUp } from "./LineUp";

const ARROW = [2, 4, 6, 7, 9, 10];
const GALE = [1, 3, 5, 7, 9, 10];
const hero = (id: number, job = 2, more: Partial<HeroSimple> = {}) =>
	HeroSimple.of({ id, job, uuid: `h${id}`, ...more });

function lineUpOf(...heroes: HeroSimple[]) {
	const lineUp = new LineUp(ARROW);
	for (const one of heroes) lineUp.place({ hero: one });
	return lineUp;
}

test("heroes are placed in their job's row, then in any cell, and in the reinforcement's last", () => {
	const lineUp = lineUpOf(hero(1), hero(2), hero(3), hero(4, 4), hero(5, 1));
	expect(lineUp.place({ hero: hero(1, 2, { uuid: "twin" }) })).toBe("不能上阵相同的英雄");
	expect(lineUp.place({ hero: hero(6, 2, { isGongMing: 1 }) })).toBe("共鸣英雄不能上阵援军");
	lineUp.place({ hero: hero(6) });
	expect(lineUp.place({ hero: hero(7) })).toBe("上阵人数已满");
	expect(lineUp.toSlots()).toBe("0,h3,0,h1,0,h2,h4,0,h5,h6");
});

test("a swap moves no resonance hero to the reinforcement's cell, and no bond hero away from it", () => {
	const resonating = hero(1, 2, { isGongMing: 1 });
	const plain = hero(2);
	const spare = hero(3);
	const lineUp = lineUpOf(resonating, plain);
	lineUp.put(10, { hero: spare });
	expect(lineUp.swap(spare, 4, [])).toBe("共鸣英雄不能上阵援军");
	expect(lineUp.swap(plain, 10, [spare])).toBe("羁绊英雄不能作为出战英雄");
	lineUp.swap(plain, 10, []);
	expect(lineUp.toSlots()).toBe("0,0,0,h1,0,h3,0,0,0,h2");
});

test("a hired hero stays hired through a change of formation", () => {
	const lineUp = lineUpOf(hero(1, 3));
	lineUp.place({ hero: hero(2, 1), lender: "bob" });
	expect(lineUp.place({ hero: hero(3), lender: "eve" })).toBe("同时只能上阵一个雇佣英雄");
	lineUp.relayout(GALE);
	expect([lineUp.hired, lineUp.toSlots()]).toEqual([{ cell: 1, lender: "bob" }, "0,0,h1,0,0,0,0,0,0,0"]);
});

test("no order of moves loses a hero or places one twice", () => {
	const bag = Array.from({ length: 16 }, (_, i) => hero(i % 9, 1 + (i % 4), { uuid: `h${i}` }));
	const lineUp = lineUpOf();
	let seed = 1;
	function pick<Item>(items: Item[]) {
		seed = (seed * 48271) % 2147483647;
		return items[seed % items.length];
	}
	const placed = () => lineUp.heroes.map(({ uuid }) => uuid).sort();
	for (let move = 0; move < 500; move++) {
		pick([() => lineUp.place({ hero: pick(bag) }), () => lineUp.remove(pick(bag)), () => lineUp.auto(bag, [])])();
		const before = placed();
		lineUp.swap(pick(bag), pick(ARROW), []);
		lineUp.relayout(pick([ARROW, GALE]));
		expect(placed()).toEqual(before);
		expect(new Set(lineUp.heroes.map(({ id }) => id)).size).toBe(before.length);
		expect(lineUp.cells).toEqual(expect.arrayContaining([...lineUp.pieces.keys()]));
	}
});
