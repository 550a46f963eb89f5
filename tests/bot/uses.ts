// Which of the game's features the bot has used: what the server has granted, against all that it has a rule for.
import type { Decoded, RequestName } from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { operations, shops } from "../../catalogue";
import { hasRule } from "../../server/answer";
import { features } from "../../server/features/features";

/** By what was granted: how often. */
export type Uses = Record<string, number>;

interface Shared {
	/** The place of the value that says whose request it is. */
	at: number;
	names: Map<unknown, string>;
}

const modes = features.flatMap((feature) => feature.modes ?? []);

function events(field: "feeds" | "giftBuys" | "dayClaims"): Shared["names"] {
	const feeds = new Set(features.flatMap((feature) => Object.keys(feature[field] ?? {})));
	return new Map(
		operations.entries.filter(({ feed }) => feeds.has(feed)).map((row) => [row.id, `${row.name} (${row.panel})`]),
	);
}

/** Many features share these, and each has to be used. */
const shared: { [Name in RequestName]?: Shared } = {
	CG_COMBAT_BEGIN: {
		at: 1,
		names: new Map(
			modes.flatMap(({ name, types = [], prepare }) => (prepare ? types.map((type) => [type, name] as const) : [])),
		),
	},
	CG_SHOP_BUY: { at: 0, names: new Map(shops.shops.map(({ type, name }) => [type, name])) },
	CG_ABS_ACT_DETAIL_QUERY: { at: 0, names: events("feeds") },
	CG_ABS_ACT_PREMIUM_GIFT_BUY: { at: 0, names: events("giftBuys") },
	CG_ABS_ND_SEVEN_DAY_GET: { at: 1, names: events("dayClaims") },
};

const all = (Object.keys(requests) as RequestName[]).filter(hasRule).flatMap((name) => {
	const { names } = shared[name] ?? {};
	return names ? [...names.values()].map((part) => `${name} ${part}`) : name;
});

export function noteUse(uses: Uses, { name, values }: Decoded<RequestName>) {
	const { at, names } = shared[name] ?? {};
	const part = at !== undefined ? ` ${names?.get(values[at]) ?? values[at]}` : "";
	uses[name + part] = (uses[name + part] ?? 0) + 1;
}

/** For the report's end. */
export function describeUses(uses: Uses) {
	const [used, unused] = [all.filter((use) => uses[use]), all.filter((use) => !uses[use])];
	return [
		`used: ${used.map((use) => `${use} ${uses[use]}`).join(", ")}`,
		`never used, ${unused.length} of ${all.length}: ${unused.join(", ")}`,
	].join("\n");
}
