/*
 * Checks where texts in several scripts may break, how `inTwo` halves a long line, and that `flow`
 * loses no combining marks at the borders of words and runs.
 */
import { expect, test } from "vitest";
import { headless } from "../headless";
import { flow } from "./flow";
import { parseRich } from "./markup";
import { plainLook } from "./styles";
import { inTwo, words } from "./wrap";

test.each([
	["Привет, мир", "Привет, |мир"],
	["Việt Nam γειά", "Việt |Nam |γειά"],
	["获得VIP3（永久）", "获|得|VIP3|（永|久）"],
	["ゲーム", "ゲ|ー|ム"],
	["ที่นี่", "ที่|นี่"],
])("a line may break in %s", (text, pieces) => expect(words(text).join("|")).toBe(pieces));

// In the first case the middle is 11.5, so the space at 12 wins over the one at 9.
test.each([
	["Champions of the League", "Champions of|the League"],
	["A Championship", "A|Championship"],
	["Championship  A", "Championship|A"],
])("a long line breaks near its middle: %s", (text, lines) => expect(inTwo(text).join("|")).toBe(lines));

test("a rich text keeps combining marks with their letters, and keeps marks without a letter, too", () => {
	headless.start(() => 1);
	const lines = (source: string, room: number) =>
		flow(parseRich(source), { ...plainLook, fontSize: 10 }, room).map(({ pieces }) =>
			pieces.map(({ text }) => text).join(""),
		);
	expect(lines("<u>ที่</u>นี่", 30)).toEqual(["ที่", "นี่"]);
	// `words` joins the line break and the mark after it into one piece, but they are two letters
	// from separate runs, so `flow` has to match them by text length.
	expect(lines("aิ)ิ ิ<br><u>ิb</u>ิ", 900)).toEqual(["aิ)ิ ิ", "ิbิ"]);
});
