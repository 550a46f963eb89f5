// Tests screens with unexpected lists: longer or shorter than usual, or with entries that the client doesn't know.
import { expect, test } from "vitest";
import type { MessageName } from "../../assets/Script/net/wire/protocol";
import { changing } from "../changing";
import { SceneRun } from "./SceneRun";
import { sceneNamed } from "./table";

const UNKNOWN = 99;

const mapFields = (value: object, change: (field: unknown) => unknown) =>
	Object.fromEntries(Object.entries(value).map(([name, field]) => [name, change(field)]));

const numbersAs = (number: number) =>
	function change(value: unknown): unknown {
		if (Array.isArray(value)) return value.map(change);
		if (typeof value === "object" && value) return mapFields(value, change);
		return typeof value === "number" ? number : value;
	};
const [unknown, zeros] = [UNKNOWN, 0].map(numbersAs);

/** Makes each list longer, unless it is empty: repeats its last entry, and adds one with unknown numbers. */
function longer(value: unknown): unknown {
	if (Array.isArray(value)) return [...value.map(longer), ...value.slice(-1), ...value.slice(-1).map(unknown)];
	return typeof value === "object" && value ? mapFields(value, longer) : value;
}

const startingWithUnknown = (value: unknown) => (Array.isArray(value) ? value.with(0, unknown(value[0])) : value);

function shorter(value: unknown): unknown {
	if (Array.isArray(value)) return value.slice(0, -1).map(shorter);
	return typeof value === "object" && value ? mapFields(value, shorter) : value;
}

test.each<[scene: string, message: MessageName, change?: typeof shorter]>([
	["strategy/growth", "GC_HERO_STRONG_QUERY", startingWithUnknown],
	["summon/advanced", "GC_DRAWCARD_QUERY", shorter],
	["divination/hand", "GC_ZHANBU_QUERY"],
	["guildScience/poor", "GC_UNION_TECHNOLOGY_QUERY"],
	["arena/thrones", "GC_THE_STARS_QUERY"],
	["arena/records", "GC_JJC_RECORD_QUERY", startingWithUnknown],
	["guild/donation", "GC_UNION_DONATE_QUERY"],
	["guildPackets/send", "GC_UNION_SEND_RED_BAG_QUERY"],
	["idleWindows/reports", "GC_BATTLE_SHARK_QUERY", startingWithUnknown],
	["tasks/event", "GC_ACTTIMETABLE_QUERY"],
	["trial/guide", "GC_DRILL_DIFF"],
	["trial/normal", "GC_DRILL_ID", zeros],
	["relic/board", "GC_YJTREASURE_OPENGRIDS", zeros],
	["summon/tenDraw", "GC_DRAWCARD_OP", zeros],
	["recharge/quickTabs", "GC_ABS_ACT_PREMIUM_GIFT_QUERY", shorter],
	["guildScience/poor", "GC_UNION_TECHNOLOGY_QUERY", shorter],
])("%s works with other lists in %s", async (scene, message, change = longer) => {
	const run = await SceneRun.prepare({ ...sceneNamed(scene), replaceMessages: changing(message, change) });
	await run.walk();
	await run.game.run(2000);
	expect(run.game.received.names).toContain(message);
	expect(SceneRun.faults.filter((fault) => !/no (picture|prefab) at/.test(fault))).toEqual([]);
});
