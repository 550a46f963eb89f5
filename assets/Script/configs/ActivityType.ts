import { PanelId } from "./PanelDefine";

/** The panel ids of the activity screen's two groups of pages. The panel ids of the pages are in `ActivityType`. */
export const ActivityGroup = { permanent: PanelId.activities, opening: PanelId.opening } as const;

export const ActivityType = {
	ZHANSHEN: PanelId.descent,
	QITIANDENGLU: PanelId.sevenDays,
	MENGXIN: PanelId.newcomer,
	SHOUCHONG: PanelId.firstRecharge,
	YUEKA: PanelId.monthCards,
	GUIZUZHIZHENG: PanelId.privileges,
	FUND: PanelId.fund,
	UNLIMITED: PanelId.scrollFund,
	ZHOUKA: PanelId.weekCard,
	WANGKA: PanelId.kingCard,
	AUGURY: PanelId.augury,
	RECHARGE: PanelId.rebates,
	HERO: PanelId.heroExchange,
	TEHUILIHE: PanelId.specialGifts,
} as const;

/** The panel ids of activities that are over if the server sends no remaining time for them. */
export const SERVER_DEFINED: readonly number[] = [
	ActivityType.HERO,
	ActivityType.TEHUILIHE,
	ActivityType.ZHOUKA,
	ActivityType.WANGKA,
];

/**
 * The fund that `CG_TEQUAN_ZSJIJIN_QUERY` requests: `level` pays by the player's level, `scrolls` pays by the days
 * since the purchase.
 */
export const FundKind = { level: 1, scrolls: 2 } as const;

/**
 * For each kind of fund, the id of its offer and the panel that shows it. The server's answer for a fund doesn't
 * contain the kind, so the client recognises the fund by the id of the offer.
 */
export const FUNDS = {
	level: { offer: 25, panel: PanelId.levelFund },
	scrolls: { offer: 74, panel: ActivityType.UNLIMITED },
};

/** What the goals in `GC_OPEN_SERVER_REACH_QUERY` count: spent diamonds or advanced summons. */
export const ReachKind = { diamonds: 1, summons: 2 } as const;

/** The rankings in `GC_OPEN_SERVER_RANK_QUERY`: by payments or by advanced summons, of today or of the whole event. */
export const RaceType = { rechargeToday: 1, recharge: 2, summonsToday: 3, summons: 4 } as const;

/** The two lists of tasks on the work pass screen (`ui/workPass/`). */
export const WorkTaskKind = { daily: 1, weekly: 2 } as const;

/** The id of the hero that the player can try in a fight on the page of the first recharge. */
export const TRIAL_HERO = 305010;
