// Lists which requests the server has granted to the bot, and which ones it never has.
import type { Decoded, RequestName } from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { operations, shops } from "../../catalogue";
import { hasRule } from "../../server/answer";
import { features } from "../../server/features/features";

/** How often something has succeeded, by the name of the request, feature or task. */
export type Uses = Record<string, number>;

interface Shared {
	/** The index of the value that says to which feature the request belongs. */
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

/** Requests that several features use. Each of these features counts separately. */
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

/** Requests that the server isn't expected to grant to the bot, by what they would need. */
// biome-ignore format: a table
const outOfReach = {
	"after a purchase": [
		"CG_ABS_365CARD_GET", "CG_ABS_RECHARGE_BACK_GET", "CG_ABS_XS_SINGLE_REACH_GET", "CG_BUY_TOKEN",
		"CG_FIRST_CHARGE_GIFT_GET", "CG_MONTH_CARD_GET", "CG_OPEN_SERVER_SINGLE_CHARGE_GET", "CG_OVERFLOW_FUND_GET",
		"CG_TEQUAN_ZSJIJIN_GET", "CG_VIP_LIBAO_BUY", "CG_VIP_YUEKAITEM_GET",
	],
	"with a post in a guild, whose founder needs VIP 2": [
		"CG_UNION_AGREE_JOIN", "CG_UNION_APPLY_MSG", "CG_UNION_CHANGE_BANNERID", "CG_UNION_CHANGE_LIMIT",
		"CG_UNION_CHANGE_LIMIT_QUERY", "CG_UNION_CHANGE_MSG", "CG_UNION_CHANGE_NAME", "CG_UNION_CHANGE_NAME_QUERY",
		"CG_UNION_CREATE", "CG_UNION_DISMISS", "CG_UNION_ECTYPE_JIJIE", "CG_UNION_MAIL", "CG_UNION_MEMBER_MAN",
		"CG_UNION_ONE_KEY_DISAGREE", "CG_UNION_RECRUIT", "CG_UNION_IMPEACH_PRESIDENT",
	],
	"with other real players": ["CG_RELATION_GIFT_GET"],
	"on another platform or road into the game": [
		"CG_GUIDE_STEP_FINISH", "CG_QQ_TEQUAN_CHECK_DOT", "CG_QQ_TEQUAN_VIP_DAILY_GET", "CG_QQ_TEQUAN_VIP_DAILY_QUERY",
		"CG_QQ_TEQUAN_VIP_LVUP_GET", "CG_QQ_TEQUAN_VIP_LVUP_QUERY", "CG_QQ_TEQUAN_VIP_XINSHOU_GET",
		"CG_QQ_TEQUAN_VIP_XINSHOU_QUERY", "CG_ROLE_CREATE_ROLE_CHANGE_MSG",
	],
} satisfies Record<string, RequestName[]>;

const all = (Object.keys(requests) as RequestName[]).filter(hasRule).flatMap((name) => {
	const { names } = shared[name] ?? {};
	return names ? [...names.values()].map((part) => `${name} ${part}`) : name;
});

export function noteUse(uses: Uses, { name, values }: Decoded<RequestName>) {
	const { at, names } = shared[name] ?? {};
	const part = at !== undefined ? ` ${names?.get(values[at]) ?? values[at]}` : "";
	uses[name + part] = (uses[name + part] ?? 0) + 1;
}

/** Returns the summary for the end of the report. */
export function describeUses(uses: Uses) {
	const excused = new Set<string>(Object.values(outOfReach).flat());
	const used = all.filter((use) => uses[use]);
	const unused = all.filter((use) => !uses[use] && !excused.has(use));
	const reached = used.filter((use) => excused.has(use));
	return [
		`granted: ${used.map((use) => `${use} ${uses[use]}`).join(", ")}`,
		...Object.entries(outOfReach).map(([reason, names]) => `only ${reason}: ${names.join(", ")}`),
		`never granted, ${unused.length} of ${all.length}: ${unused.join(", ")}`,
		...(reached.length > 0 ? [`granted, though listed as out of reach: ${reached.join(", ")}`] : []),
	].join("\n");
}
