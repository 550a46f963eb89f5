/*
 * Feeds rich texts to `parseRich` and compares the resulting runs, mostly through a table of
 * sources with their expected texts and marks. The last test checks that parsing undoes
 * `escapeRich`.
 */
import { expect, test } from "vitest";
import { escapeRich, parseRich, plainText } from "./markup";

/**
 * For an invalid colour outside any other, `opened` still sets `color`, to undefined. `toEqual`
 * treats that like a missing key, so the table can expect empty marks.
 */
const shown = (source: string) => parseRich(source).map(({ text, picture, marks }) => [picture ?? text, marks]);
const red = { color: "#ff0000" };

// biome-ignore format: a table
test.each([
	["any closing tag ends the innermost open one", "<color=#ff0000><u>a</clolor>b</c>c", [["a", { ...red, underline: true }], ["b", red], ["c", {}]]],
	["an unclosed tag lasts to the end", "a<color=#ff0000>b<br>c", [["a", {}], ["b", red], ["\n", red], ["c", red]]],
	["a picture needs no closing tag", "<u><img src='s12'/></u>a", [["s12", { underline: true }], ["a", {}]]],
	["a link keeps its parameter", "<on click='go' param='1&2&item'>a", [["a", { link: { handler: "go", param: "1&2&item" } }]]],
	["an outline", "<outline color=#383344 width=2>a", [["a", { outline: { color: "#383344", width: 2 } }]]],
	["an invalid colour is ignored", "<color=undefined>a</c></c>", [["a", {}]]],
	["an unknown tag is text", "1<2 <script> 3>2", [["1<2 <script> 3>2", {}]]],
])("%s", (_, source, runs) => expect(shown(source)).toEqual(runs));

test("an escaped text shows as it was typed", () => {
	// The typed `&lt;` is escaped to `&amp;lt;`. `unescaped` replaces in a single pass, so it
	// comes back as `&lt;` and not as a bracket.
	const typed = "<on click='pay'>&lt; & </c><br/>";
	expect(shown(escapeRich(typed))).toEqual([[typed, {}]]);
	expect(plainText(`<u>${escapeRich(typed)}</u>`)).toBe(typed);
});
