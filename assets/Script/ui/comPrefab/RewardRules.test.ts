/*
 * Checks the reward rules on plain data, without drawing the pop-up: where cells stand, in which
 * order rewards appear and how a set of rewards is rated.
 */
import { expect, test } from "vitest";
import { Attr, Equip, HeroSimple, ItemData, SuiPian } from "../../net/NetData";
import { inShowingOrder, newcomerIn, placeOf, worthOf } from "./RewardRules";

// For cell 3 of 4 in variant 5, x is 3.5 * 130 + 30 = 485, and y is -130 less 32 for the line
// above.
test.each([
	[0, 1, 0, 297, -130],
	[1, 2, 0, 377, -130],
	[2, 3, 0, 430, -130],
	[3, 4, 5, 485, -162],
	[4, 5, 0, 95, -203],
	[0, 9, 0, 95, -83],
	[8, 9, 0, 95, -423],
])("cell %i of %i in variant %i stands at %i, %i", (i, count, variant, x, y) => {
	expect(placeOf(i, count, variant)).toEqual({ x: expect.closeTo(x), y: expect.closeTo(y) });
});

test("equipment comes first, by level and added attributes, then the rest by type; the given list does not change", () => {
	const piece = (id: number, level: number, tzAttr: Attr[] = []) =>
		ItemData.of({ id, mainType: 2, equip: [Equip.of({ level, tzAttr })] });
	// Each id is the expected place, so the sorted ids must read 1 to 5.
	const given = [
		ItemData.of({ id: 5, mainType: 3 }),
		piece(3, 1),
		ItemData.of({ id: 4, mainType: 1 }),
		piece(2, 1, [new Attr()]),
		piece(1, 2),
	];
	expect(inShowingOrder(given).map(({ id }) => id)).toEqual([1, 2, 3, 4, 5]);
	expect(given[0].id).toBe(5);
});

test("rewards are worth as much as the best of them, and the hero with the most stars is presented", () => {
	const diamonds = ItemData.of({ id: 102, mainType: 1, rare: 5 });
	const ticket = ItemData.of({ id: 124, mainType: 1, rare: 6 });
	const [plain, four] = [3, 4].map((star) => HeroSimple.of({ body: 104001, star }));
	// A hero that comes as an item: `body` is read from `icon`, and the stars from the first
	// `suipian`.
	const five = ItemData.of({ icon: 105004, mainType: 1, rare: 5, suipian: [SuiPian.of({ star: 5 })] });
	const gains = [
		[diamonds, plain],
		[diamonds, ticket],
		[ticket, four],
	];
	expect(gains.map(worthOf)).toEqual(["common", "rare", "hero"]);
	expect(newcomerIn([diamonds, four, five])).toMatchObject({ body: 105004, star: 5, at: 2 });
});
