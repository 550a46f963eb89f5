/*
 * Pins down the wire protocol, from the tables of ids and kinds to the bytes of a frame. Round
 * trips send sample values through the Writer and back through a decoder. Literal hex then fixes
 * the byte layout, since a mistake made alike in both directions would survive a round trip.
 * Further tests cover new records and the localising of server strings. The tests share one
 * writer, and each frame is decoded or compared before the next is written.
 */
import { expect, test } from "vitest";
import { type Filler, sample } from "../../../../server/testing/samples";
import { Birthday, HeroSimple, ItemData, RoleBase } from "../NetData";
import { answerTo } from "../requestKinds";
import type { Kind, Row } from "./kinds";
import { messages } from "./messages";
import { decodeMessage, decodeRequest, kindsOf, type RequestName } from "./protocol";
import { MalformedFrame, Reader } from "./Reader";
import { actions, others, queries, reports, requests } from "./requests";
import { localise } from "./serverString";
import { OversizeFrame, Writer } from "./Writer";

const writer = new Writer(1 << 20);
const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(" ", ""), "hex"));

test("no two requests or messages have the same id", () => {
	const ids = [queries, actions, others, reports, messages]
		.flatMap((table) => Object.values<Row>(table))
		.map(([id]) => id);
	// Keeps the second and later uses of an id, so a failure names the clashing ids. A decoder's
	// map would hold just the last row with such an id.
	expect(ids.filter((id, at) => ids.indexOf(id) !== at)).toEqual([]);
});

// `Queries` needs the name of the answer to know when a query's data has arrived.
test("each query has a message for its answer", () => {
	const unanswered = (Object.keys(queries) as RequestName[]).filter((name) => !(answerTo(name) in messages));
	// The answer to the first request depends on the event. The client never sends the other two.
	expect(unanswered).toEqual(["CG_ABS_ACT_DETAIL_QUERY", "CG_ACT_HERO_RISE_QUERY", "CG_HERO_DETAIL_MSG_QUERY"]);
});

test.each([
	["message", messages, decodeMessage],
	["request", requests, decodeRequest],
])("every %s is decoded as it was encoded", (_, table: Record<string, Row>, decode) => {
	let serial = 0;
	// One entry per list is enough to reach the kinds nested in it; empty lists would skip them.
	const filler: Filler = {
		listLength: () => 1,
		scalar(kind) {
			const small = serial++ % 100;
			// The values need the width of their kind: 300 doesn't fit in one byte, nor -70,000 in
			// two, and 2 ** 31 turns negative if read as signed. `small` differs between
			// neighbours, so swapped fields show up.
			const values = { int8: -small - 1, int16: 300 + small, int32: -70_000 - small, uint32: 2 ** 31 + small };
			return { ...values, float64: small + 0.5, string: `é你😀${small}` }[kind];
		},
	};
	for (const [name, row] of Object.entries(table)) {
		const values = kindsOf(row).map((kind) => sample(kind, filler));
		expect(decode(writer.frame(row, values))).toStrictEqual({ name, values });
	}
});

// The head holds the body's length, then the id, in two bytes each. In the second case, 257 wraps
// to 01, -1.9 is cut to -1 and undefined becomes 0, which makes 1 + 2 + 4 = 7 bytes.
test.each<[string, Row, unknown[], string]>([
	["no values", requests.CG_HEART_BEAT, [], "0000 00d5"],
	["numbers that don't fit", [1, "int8", "int16", "int32"], [257, -1.9, undefined], "0007 0001 01 ffff 00000000"],
	["lists", requests.CG_HERO_JUEXING_DO, [1, 2, [3], [4, 5]], "0012 00ef 00000001 0002 0001 00000003 0002 0004 0005"],
	["each half of a surrogate pair by itself", [1, "string", "string"], ["😀", ""], "000a 0001 0006 eda0bd edb880 0000"],
])("writes %s", (_, row, values, hex) => expect(writer.frame(row, values)).toEqual(bytes(hex)));

test("a body of more than 32767 bytes can be read, but a longer text can't be written", () => {
	// A hero takes 64 bytes here, six of them for the name, so 800 make 51,200 bytes, too many for
	// a signed 16-bit length.
	const heroes = Array.from({ length: 800 }, (_, index) => HeroSimple.of({ index, name: "绯夜" }));
	expect(decodeMessage(writer.frame(messages.GC_HERO_BAG_LIST, [heroes])).values).toEqual([heroes]);
	expect(() => writer.frame(messages.GC_TIPS_SEND, ["x".repeat(32768)])).toThrow(OversizeFrame);
});

test.each<[string, Kind, string, unknown]>([
	["a four-byte character", "string", "0004 f09f9880", "😀"],
	["a text up to its zero byte", "string", "0004 41 00 42 43", "A"],
	["nothing for a code point of 0", "string", "0003 c080 41", "A"],
	["a stray continuation byte as part of the character before", "string", "0002 01 81", "A"],
	["a text of a negative count", "string", "ffff", ""],
	["a list of a negative count", [ItemData], "ffff", []],
	["an unsigned number", "uint32", "ffffffff", 2 ** 32 - 1],
])("reads %s, and the next value after it", (_, kind, hex, value) => {
	// The trailing 07 shows that exactly the counted bytes were consumed, even where the text ends
	// early at a zero byte. For `01 81`, 1 × 64 + 1 gives 65, an "A".
	const reader = new Reader(bytes(`${hex} 07`));
	expect([reader.read(kind), reader.read("int8")]).toEqual([value, 7]);
});

test.each([
	["a byte that starts no character", "0000 03e3 0001 f8"],
	["a text longer than the frame", "0000 03e3 0002 41"],
	["a request's id", "0000 00d5"],
	["an incomplete header", "0000"],
])("%s is malformed", (_, hex) => expect(() => decodeMessage(bytes(hex))).toThrow(MalformedFrame));

test("a new record is empty, has its own type, and shares nothing with other records", () => {
	const item = new ItemData();
	expect(item).toMatchObject({ id: 0, name: "", equip: [] });
	expect(item).not.toBeInstanceOf(HeroSimple);
	// With a shared list, a change to one record would appear in others.
	expect(item.equip).not.toBe(new ItemData().equip);
	expect(RoleBase.of({ lv: 3 }).birthday).toStrictEqual(new Birthday());
});

test.each([
	["Hello", "Hello"],
	["Gold {1}||500", "Gold 500"],
	["{2} beat {1}||Ann||Bob", "Bob beat Ann"],
	["Won {1}||item{Sword} x2", "Won Sword x2"],
	["{1} and {2}||x||", "x and 2"],
	["Level {1}", "Level {1}"],
	["A^B", "AB"],
	["A^B^C", "AB"],
	["A^B||c", "AB"],
	["{0} {10} {1}||y", "{0} {10} y"],
	["X{1}||ab{cd", "Xab{ab{cd"],
	["Hi {1}||$&", "Hi $&"],
	["a\\nb\\nc", "a\nb\\nc"],
	["剑", "sword"],
	["头^得到{1}和{2}||{剑} x2||剑", "Head: got sword x2 and sword"],
])("the server string %j is shown as %j", (wire, shown) => {
	// In the last case, both sides of `^` are looked up separately, and so are the arguments after
	// `||`. A text without a translation stays as it is.
	const pack = new Map(Object.entries({ 头: "Head: ", "得到{1}和{2}": "got {1} and {2}", 剑: "sword" }));
	expect(localise(wire, (text) => pack.get(text) ?? text)).toBe(shown);
});
