import type { MessageName, RequestName, RequestValues } from "./wire/protocol";

/** They tell the server something, and nobody waits for its answer. */
export const reports: ReadonlySet<RequestName> = new Set<RequestName>([
	"CG_CREATE_LOST_OSS",
	"CG_FMC_STATE",
	"CG_PHONE_FPS",
	"CG_COMBAT_CLIENT_PASS_TIME",
	"CG_GUIDE_STEP_FINISH",
	"CG_HEART_BEAT",
	"CG_HEART_BEAT_M",
	"CG_UNION_WAR_TIME",
	"CG_HERO_LIKE",
	"CG_CHAT_REPORT",
	"CG_DRAWCARD_SKIP_SET",
]);

/** A question has a page for its answer. Whatever is neither that nor idle is a deed, after which pages may be old. */
type Kind = "question" | "deed" | "idle";

const asking = /QUERY|LIST$|(?<!BASE)INFO$|PREVIEW|DETAIL$|RECORD$|LOG$|RANK$|DYNAMIC/;
/** What they ask for, tell or show does not change by anything that a player does on a screen. */
const idle =
	/STATIC|VIDEO|REPLAY|PLAY_BACK|ZHANBAO|HARM|^CG_(CHAT|SETTING|GUIDE|HELP|FAQ|ROLESYSTEM|YUNYING|MIDDLE|CLIENT)(_|$)|DANMU|RECOMMEND/;

const all = (kind: Kind, ...names: RequestName[]) => names.map((name) => [name, kind] as const);

// biome-ignore format: the names in their groups
const misnamed = new Map<RequestName, Kind>([
	...all("question",
		"CG_HERO_BAG_DOTS", "CG_QQ_TEQUAN_CHECK_DOT", "CG_DRILL_HERO", "CG_COPY_DRAGON_BOSS_CITIAO", "CG_JJC_LADDER_BOARD",
		"CG_JJCGODWAR_MYMATCH", "CG_JJCGODWAR_JINGCAI", "CG_JJCGODWAR_JINGCAI_MY", "CG_JJCGODWAR_RANK_REWARD",
		"CG_UNION_FIND", "CG_UNION_APPLY_MSG", "CG_UNION_RED_BAG_BILLBOARD",
		"CG_UNION_WAR_BOX", "CG_UNION_WAR_CHENGJIU", "CG_UNION_WAR_MATCH", "CG_UNION_WAR_ATKLOG", "CG_UNION_WAR_DEFLOG",
		"CG_UNION_WAR_BUFF", "CG_UNION_WAR_RANK_REWARD",
		"CG_YJTREASURE_ALLSHOP", "CG_YJTREASURE_BILLBOARD", "CG_YJTREASURE_DABIAOREWARD", "CG_YJTREASURE_YJSHOPER",
	),
	...all("idle",
		"CG_ASK_LOGIN", "CG_BUG_REPORT", "CG_ROLE_RANDOM_NAME", "CG_ROLE_INFO_ICON_QUERY",
		"CG_MAIL_READ", "CG_FRIEND_FIND", "CG_ACTTIMETABLE_ACT", "CG_COMBAT_SPEED", "CG_HERO_UPDATE_ZDL", "CG_HERO_SHARE_DATA",
		"CG_ITEM_GET_BY_ID", "CG_ITEM_GET_BY_ITEM_ID", "CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID", "CG_SUIPIAN_HERO_SUMMON_QUERY",
		"CG_FUWEN_GET_WAY_QUERY", "CG_HERO_BOOK_SINGLE_QUERY",
	),
	...all("idle", ...reports),
]);

/** Those whose values decide. */
const kindsByValue: { [Name in RequestName]?: (...values: RequestValues<Name>) => Kind } = {
	// To look at the opponents, and to have others.
	CG_JJC_TARGET_FIND: (others) => (others ? "deed" : "question"),
	CG_FENJIE: (isMeant) => (isMeant ? "deed" : "idle"),
	CG_HERO_CHIP_FENJIE: (isMeant) => (isMeant ? "deed" : "idle"),
};

export function kindOf(name: RequestName, values: unknown[]): Kind {
	const byValue = kindsByValue[name] as ((...values: unknown[]) => Kind) | undefined;
	if (byValue) return byValue(...values);
	return misnamed.get(name) ?? (idle.test(name) ? "idle" : asking.test(name) ? "question" : "deed");
}

const answers: { [Name in RequestName]?: MessageName } = {
	CG_DRILL_QUERY: "GC_DRILL_DIFF",
	CG_EQUIP_HECHENG_LOG_QUERY: "GC_EUQIP_HECHENG_LOG_QUERY",
	CG_FUWEN_REFINE_LIST_QUERY: "GC_FUWEN_ALL_LIST",
	CG_JJC_REWARD_QUERY: "GC_JJC_DAY_REWARD_QUERY",
	CG_MOSHOU_QUERY: "GC_MOSHOU_LVUP_QUERY",
	CG_ONLINE_REWARD_QUERY: "GC_ONLINE_REWARD_DATA",
	CG_UNION_FIND: "GC_UNION_RECOMMEND",
	CG_YJTREASURE_DABIAOREWARD: "GC_YJTREASURE_DABIAOREWARD_QUERY",
};

/** The message that answers a question. */
export const answerTo = (name: RequestName): string => answers[name] ?? name.replace("CG_", "GC_");
