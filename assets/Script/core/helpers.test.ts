/*
 * Checks the pure helpers for data, maths and strings at their edge cases, without an engine or
 * shared state.
 */
import { expect, test } from "vitest";
import { DataUtils } from "./DataUtils";
import { MathUtils } from "./MathUtils";
import { StringUtils } from "./StringUtils";

test("random whole numbers include both limits and nothing beyond", () => {
	// With 500 draws, missing one of four values is practically impossible.
	const drawn = (min: number, max: number) =>
		[...new Set(Array.from({ length: 500 }, () => MathUtils.getRamdomInt(min, max)))].sort();
	expect([drawn(0, 0), drawn(-1, 2)]).toEqual([[0], [-1, 0, 1, 2]]);
});

test("a point on a line lies at the given distance, and two equal points don't produce NaN", () => {
	// The line is 30 by 40, thus 50 long. A distance of 5 is a tenth of it, which adds 3 and 4.
	expect(MathUtils.getCenterPointOff(10, 10, 40, 50, 5)).toEqual({ x: 13, y: 14 });
	expect(MathUtils.getCenterPointOff(10, 10, 10, 10, 5)).toEqual({ x: 10, y: 10 });
});

test("`getLastValue` returns the marked value, even 0, or else the current one", () => {
	const unit = { x: 0 };
	DataUtils.markLastValue(unit, "x");
	unit.x = 5;
	// With `false`, the earlier mark of 0 stays and isn't replaced by 5.
	DataUtils.markLastValue(unit, "x", false);
	expect([DataUtils.getLastValue(unit, "x"), DataUtils.getLastValue({ x: 7 }, "x")]).toEqual([0, 7]);
});

test("the largest entry is found among negative ones, and none in an empty list", () => {
	expect(DataUtils.getMaxItem([{ x: -3 }, { x: -1 }, { x: -2 }], "x")).toEqual({ x: -1 });
	expect(DataUtils.getMaxItem([], "x")).toBeUndefined();
});

test("colours are read in three notations, the last with its alpha first", () => {
	expect(["#FFC171", "FFC171", "0x99333344"].map(StringUtils.getColor)).toEqual(["#ffc171", "#ffc171", "#33334499"]);
	expect(() => StringUtils.getColor("#FFC17")).toThrow("no colour");
});

// Quotes keep a comma inside one argument and keep "7" a string, while unquoted numbers and `true`
// are converted. Nothing between two commas gives an empty string.
test.each([
	["", []],
	[" 3, -0.5 ,true,bag ", [3, -0.5, true, "bag"]],
	[`"a, b", '7',,x y`, ["a, b", "7", "", "x y"]],
])("the arguments of (%s)", (text, values) => expect(StringUtils.toFunctionParams(text)).toEqual(values));
