import { expect, test } from "vitest";
import { inTwo, words } from "./wrap";

test.each([
	["Привет, мир", "Привет, |мир"],
	["Việt Nam γειά", "Việt |Nam |γειά"],
	["获得VIP3（永久）", "获|得|VIP3|（永|久）"],
	["ゲーム", "ゲ|ー|ム"],
	["ที่นี่", "ที่|นี่"],
])("a line may break in %s", (text, pieces) => expect(words(text).join("|")).toBe(pieces));

test("a long line breaks where its halves are most alike", () =>
	expect(inTwo("Champions of the League", (text) => text.length)).toEqual(["Champions of", "the League"]));
