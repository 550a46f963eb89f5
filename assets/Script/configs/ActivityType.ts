/** The two groups of the activity hub, and its pages, by their panel ids. */
export const ActivityGroup = { permanent: 3301, opening: 3601 } as const;

export const ActivityType = {
	ZHANSHEN: 3603,
	QITIANDENGLU: 3602,
	MENGXIN: 3605,
	SHOUCHONG: 3302,
	YUEKA: 3303,
	GUIZUZHIZHENG: 3304,
	FUND: 3310,
	UNLIMITED: 3607,
	ZHOUKA: 3311,
	WANGKA: 3312,
	AUGURY: 3308,
	RECHARGE: 3309,
	HERO: 3307,
	TEHUILIHE: 3305,
} as const;

/** The server defines these activities, and one without any time left is over. Elsewhere that may mean that it has no end. */
export const SERVER_DEFINED: readonly number[] = [
	ActivityType.HERO,
	ActivityType.TEHUILIHE,
	ActivityType.ZHOUKA,
	ActivityType.WANGKA,
];

/** Which fund a `TEQUAN_ZSJIJIN` request means: the welfare's, or the unlimited summon. */
export const FundKind = { level: 1, scrolls: 2 } as const;

/** Their answer names no kind, but its offer tells whose page it is. */
export const FUNDS = { level: { offer: 25, panel: 3506 }, scrolls: { offer: 74, panel: ActivityType.UNLIMITED } };

/** What a goal of the open-server event counts. */
export const ReachKind = { diamonds: 1, summons: 2 } as const;

/** The boards of the open-server event. */
export const RaceType = { rechargeToday: 1, recharge: 2, summonsToday: 3, summons: 4 } as const;

/** The task lists of the work pass. */
export const WorkTaskKind = { daily: 1, weekly: 2 } as const;

/** The first recharge page lets the player try this hero. */
export const TRIAL_HERO = 305010;
