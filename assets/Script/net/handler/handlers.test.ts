/*
 * Compares the message names quoted in the server's sources with the keys of the handler tables,
 * to find messages that nobody handles.
 */
import { expect, test } from "vitest";
import { handlers } from "./handlers";

/** Messages that the client ignores. Most of them only confirm a request. */
const CONFIRMATIONS = [
	"GC_BAG_EQUIP_SELL_QUALITY",
	"GC_BILLBOARD_AIM_GET",
	"GC_FUWEN_FENJIE",
	"GC_HERO_JUEXING_QUERY_MAX",
	"GC_HERO_LEVEL_UP",
	"GC_HUANGJINGTOWER_REWARD_GET",
];

test("every message of the server has a handler, unless it only confirms a request", () => {
	const sources = import.meta.glob<string>(["/server/**/*.ts", "!**/*.test.ts"], {
		eager: true,
		query: "?raw",
		import: "default",
	});
	const named = Object.values(sources).flatMap((source) => source.match(/(?<=")GC_\w+(?=")/g) ?? []);
	const routed = handlers.flatMap((table) => Object.keys(table));
	expect(named.length).toBeGreaterThan(400);
	// Repeated names stay in, so a listed message must be quoted exactly once, and the list must
	// be sorted.
	const unheard = named.filter((name) => !routed.includes(name)).sort();
	expect(unheard, "only what confirms may stand in the list").toEqual(CONFIRMATIONS);
});
