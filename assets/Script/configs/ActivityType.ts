import { PanelId } from "./PanelDefine";

/** The panel ids of the activity hub's two groups. The panel ids of the hub's pages are in `ActivityType`. */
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

/**
 * The server defines when these activities end, so one without any time left is over. Any other activity without a time
 * has no end.
 */
export const SERVER_DEFINED: readonly number[] = [
	ActivityType.HERO,
	ActivityType.TEHUILIHE,
	ActivityType.ZHOUKA,
	ActivityType.WANGKA,
];

/** The fund that a `TEQUAN_ZSJIJIN` request is for: the one on the welfare screen, or that of the unlimited summon. */
export const FundKind = { level: 1, scrolls: 2 } as const;

/**
 * For each kind of fund, the id of its offer and the panel that shows it. The server's answer for a fund doesn't
 * contain the kind, so the client recognises the fund by the id of the offer.
 */
export const FUNDS = {
	level: { offer: 25, panel: PanelId.levelFund },
	scrolls: { offer: 74, panel: ActivityType.UNLIMITED },
};

/** What a goal of the open-server event counts. */
export const ReachKind = { diamonds: 1, summons: 2 } as const;

/** The rankings of the open-server event. */
export const RaceType = { rechargeToday: 1, recharge: 2, summonsToday: 3, summons: 4 } as const;

/** The task lists of the work pass. */
export const WorkTaskKind = { daily: 1, weekly: 2 } as const;

/** The first recharge page lets the player try this hero. */
export const TRIAL_HERO = 305010;
