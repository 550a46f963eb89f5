import type { Row } from "./kinds";
import type { messages } from "./messages";

// The requests from the client to the server, grouped by what they do.
//
// A row is the id of the request, then the wire type of each value. The comment above a row names its values in order.
// The client never sends a row that has values but no comment.
//
// An activity id names an entry of a `GC_YUNYING_GROUP_LIST`. Usually it is the entry's `param`. In the groups
// `confetti`, `newHero`, `merger` and `races` of `PanelId`, and for the panel `storeRebates`, it is the entry's `id`.
//
// A bag index is the `index` of a hero, a piece of equipment or a rune. A combat type is a `CombatType`, and a channel
// number a `ChatType`.

type Rows = Record<`CG_${string}`, Row>;

/** Requests that read data for a screen. After an action, the client may send them again: see core/Queries.ts. */
export const queries = {
	/** activity id */
	CG_ABS_ACT_DETAIL_QUERY: [14, "int32"],
	CG_ABS_ACT_DROP_SHOP_QUERY: [600],
	CG_ABS_ACT_MANGHE_CJ_QUERY: [15],
	CG_ABS_ACT_MANGHE_RARE_QUERY: [17],
	CG_ACTTIMETABLE_QUERY: [56],
	CG_ACT_CUSTOMIZE_QUERY: [57],
	CG_ACT_HERO_RISE_QUERY: [59],
	/** bounty id */
	CG_BARTASK_GET_QUERY: [68, "int32"],
	CG_BARTASK_QUERY: [69],
	/** number of stars of the bounties */
	CG_BARTASK_REWARD_QUERY: [584, "int8"],
	CG_BATTLE_HANG_QUERY: [74],
	CG_BATTLE_MAP_DROPITEMS_DETAIL: [75, "int32"],
	CG_BATTLE_MAP_DROPITEMS_LIST: [76],
	CG_BATTLE_MOPUP_QUERY: [78],
	CG_BATTLE_NODE_DETAIL_QUERY: [79, "int32"],
	CG_BATTLE_NODE_QUERY: [80, "int32"],
	CG_BATTLE_QUERY: [82],
	/** number of the player's current stage, from 1 */
	CG_BATTLE_SHARK_QUERY: [83, "int32"],
	CG_BATTLE_WORLD_MAP_QUERY: [85],
	/** chapter id */
	CG_BATTLE_WORLD_MAP_ROLELIST_QUERY: [86, "int32"],
	/** id of the ranking's goal */
	CG_BILLBOARD_AIM_DETAIL: [87, "int32"],
	/** the ranking, a `BoardKind` */
	CG_BILLBOARD_AIM_LIST: [89, "int8"],
	CG_BILLBOARD_MAINLIST: [90],
	/** the ranking, a `BoardKind` */
	CG_BILLBOARD_QUERY: [91, "int8"],
	CG_BINGSHU_LEARN_LIST: [94, "int32", "int16", "int8"],
	CG_BINGSHU_LEVELUP_QUERY: [96, "int32", "int16", "int8"],
	CG_BINGSHU_QUERY: [97, "int32", "int16"],
	/** number of the task group (0 = the server chooses one); the page that shows the answer, a `SealQuery` */
	CG_CHENGJIU_QUERY: [117, "int8", "int8"],
	CG_COMBAT_FORMATION_QUERY: [124],
	CG_COMBAT_POS_ATTR_QUERY: [126],
	/** combat type; always 1; parameters of the battle, as for `CG_COMBAT_BEGIN`, or empty */
	CG_COMBAT_POS_QUERY: [127, "int8", "int8", "string"],
	CG_COPY_BUY_CHALLENGE_QUERY: [135, "int8"],
	/** kind of dungeon (1 to 5) */
	CG_COPY_CHALLENGE_QUERY: [136, "int8"],
	CG_COPY_DRAGON_BOSS_CITIAO: [581],
	CG_COPY_DRAGON_BOSS_QUERY: [28],
	CG_COPY_DRAGON_HURT_QUERY: [35],
	CG_COPY_DRAGON_QUERY: [29],
	CG_COPY_DRAGON_RANK_QUERY: [30],
	CG_COPY_LIST_QUERY: [138],
	CG_DAILYTASK_QUERY: [142],
	CG_DAILY_LEICHONG_QUERY: [143],
	CG_DAILY_LIBAO_QUERY: [145],
	CG_DRAWCARD_QUERY: [149],
	CG_DRILL_FRIEND_HELP_QUERY: [153],
	CG_DRILL_FUHUO_QUERY: [154],
	CG_DRILL_HERO: [155],
	/** number of the stage, from 1 */
	CG_DRILL_INFO: [156, "int8"],
	CG_DRILL_QUERY: [158],
	CG_DRILL_REWARD_PREVIEW: [159],
	CG_EQUIP_BOOK_QUERY: [161, "int8"],
	/** bag indexes of the equipment to decompose */
	CG_EQUIP_FEN_JIE_QUERY: [5, ["int32"]],
	CG_EQUIP_HECHENG_DETAIL_QUERY: [162],
	CG_EQUIP_HECHENG_LOG_QUERY: [164],
	/** equipment slot (subtype 1..4) whose recipes are listed */
	CG_EQUIP_HECHENG_QUERY: [166, "int8"],
	CG_EQUIP_PUT_LIST: [12, "int8"],
	/**
	 * bag index of the piece; uuid of the piece; 1 = with the extra item that makes the new values better, 0 = without
	 */
	CG_EQUIP_RAMDOM_QUERY: [8, "int32", "string", "int8"],
	CG_EXPLAIN_DETAIL: [167, "int16"],
	/** tab of the first-recharge page (1 or 2) */
	CG_FIRST_CHARGE_GIFT_QUERY: [172, "int8"],
	CG_FRIEND_BLACK_QUERY: [181],
	CG_FRIEND_LIST: [186],
	CG_FRIEND_REQUEST_LIST: [190],
	CG_FUWEN_ATTR_QUERY: [192, "int32", "int16", "int8", "int32", "int16"],
	CG_FUWEN_EXCHANGE_QUERY: [194],
	/** rune id; number of runes */
	CG_FUWEN_HECHENG_QUERY: [198, "int32", "int8"],
	/** tier of the rune skills (1 to 4) */
	CG_FUWEN_RARE_SKILL_QUERY: [201, "int8"],
	CG_FUWEN_REFINE_LIST_QUERY: [203],
	CG_FUWEN_REFINE_PREVIEW_QUERY: [204],
	/** rune id; always 0; slot of the rune on its hero; hero id; hero bag index */
	CG_FUWEN_REFINE_QUERY: [205, "int32", "int16", "int8", "int32", "int16"],
	/**
	 * rune id; bag index of the rune (0 = a hero wears it); slot of the rune on its hero (-1 = in the bag); hero id;
	 * hero bag index
	 */
	CG_FUWEN_REFRESH_QUERY: [207, "int32", "int16", "int8", "int32", "int16"],
	CG_FUWEN_SMELT_VAL_QUERY: [209],
	CG_GIFT_PACK_QUERY: [211],
	/** camp */
	CG_HECHENG_QUERY: [215, "int8"],
	CG_HERO_BAG_DOTS: [217],
	/** hero id; hero bag index */
	CG_HERO_BAG_DYNAMIC: [218, "int32", "int16"],
	/** hero id; number of stars */
	CG_HERO_BAG_DYNAMIC_BY_ID: [219, "int32", "int8"],
	/** hero id */
	CG_HERO_BOOK_LIEZHUAN_QUERY: [223, "int32"],
	/** camp */
	CG_HERO_BOOK_QUERY_CS: [224, "int8"],
	/** hero id; hero bag index */
	CG_HERO_CHONGSHENG_QUERY: [229, "int32", "int16"],
	CG_HERO_DETAIL_MSG_QUERY: [230, "int32", "int32", "string", "int8"],
	/** hero id; hero bag index */
	CG_HERO_EQUIP_QUERY: [235, "int32", "int16"],
	CG_HERO_GL_DOT_QUERY: [236],
	CG_HERO_GROWUP_KING_QUERY: [604],
	CG_HERO_GROWUP_REWARD_QUERY: [605],
	/** daily or weekly tasks, a `WorkTaskKind` */
	CG_HERO_GROWUP_TASK_QUERY: [612, "int8"],
	/** hero id; hero bag index */
	CG_HERO_HUITUI_QUERY: [238, "int32", "int32"],
	/** hero id; hero bag index */
	CG_HERO_JUEXING_QUERY: [240, "int32", "int16"],
	/** hero id; hero bag index */
	CG_HERO_RESET_QUERY: [244, "int32", "int32"],
	CG_HERO_STRATEGY_QUERY: [246, "int32"],
	/** hero bag index */
	CG_HERO_STRONG_QUERY: [247, "int32"],
	CG_HERO_TEN_ZHIHUAN_QUERY: [249],
	/** hero id; hero bag index */
	CG_HERO_UPGRADE_QUERY: [251, "int32", "int16"],
	CG_HUANGJINGTOWER_BUY_TILI_QUERY: [253],
	/** floor */
	CG_HUANGJINGTOWER_FIGHT_QUERY: [254, "int32"],
	CG_HUANGJINGTOWER_LV_ALLHUMAN: [256, "int32"],
	CG_HUANGJINGTOWER_QUERY: [257],
	/** floor */
	CG_HUANGJINGTOWER_QUERY_FIGHT_DATA: [258, "int32"],
	/** tab of the reward window (1 to 3) */
	CG_HUANGJINGTOWER_REWARD_QUERY: [261, "int32"],
	/** item id */
	CG_ITEM_BUY_QUERY: [265, "int32"],
	CG_JIBAN_PREVIEW: [270],
	/** combat type; always 0 */
	CG_JIBAN_QUERY: [271, "int8", "int32"],
	CG_JINBI_EXCHANGE_QUERY: [274],
	CG_JJCGODWAR_BOARD_QUERY: [275],
	CG_JJCGODWAR_JINGCAI: [276],
	CG_JJCGODWAR_JINGCAI_MY: [278],
	CG_JJCGODWAR_MYMATCH: [281],
	CG_JJCGODWAR_NOWSTATE: [282],
	/**
	 * first stage of the bracket (`KingStage.last32` or `KingStage.last4`); group (1 to 4 for the last 32, 1 for the
	 * last 4)
	 */
	CG_JJCGODWAR_PAIWEI_QUERY: [283, "int8", "int8"],
	CG_JJCGODWAR_QUERY: [284],
	CG_JJCGODWAR_RANK_REWARD: [285],
	CG_JJCGODWAR_RECORD: [286],
	CG_JJCGODWAR_TEAM: [288, "string"],
	CG_JJC_ACT_LIST: [290],
	CG_JJC_CHAMPION_BILLBOARD_QUERY: [291],
	CG_JJC_LADDER_BOARD: [294],
	CG_JJC_LADDER_LOG: [297],
	CG_JJC_LADDER_MOBAI_QUERY: [299],
	CG_JJC_LADDER_QUERY: [300],
	CG_JJC_LADDER_REWARD_QUERY: [303],
	CG_JJC_MIDDLE_ACT_LIST: [304],
	CG_JJC_QUERY: [305],
	CG_JJC_RECORD_QUERY: [306],
	/** daily or season rewards, a `PrizeKind` */
	CG_JJC_REWARD_QUERY: [307, "int8"],
	CG_LEICHONG_HAOLI_QUERY: [311],
	CG_LEIJICHONGZHI_QUERY: [313],
	CG_LIANYU_BOARD_REWARD_QUERY: [314],
	CG_LIANYU_DAILY_REWARD_QUERY: [316],
	CG_LIANYU_FIRST_REWARD_QUERY: [319],
	CG_LIANYU_HELP_FRIEND_QUERY: [320],
	CG_LIANYU_HELP_MY_QUERY: [322],
	CG_LIANYU_QUERY: [324],
	/** kind of long-term tasks, from 1 */
	CG_LILIAN_QUERY: [327, "int8"],
	CG_LIMITBUY_QUERY: [329],
	CG_LOGIN_SIGN_QUERY: [331],
	/** mail kind (1 the player's mails, 2 announcements) */
	CG_MAIL_QUERY: [336, "int8"],
	CG_MONTHACT_DRUNK_QUERY: [343],
	CG_MONTHACT_HCJX_QUERY: [344],
	CG_MONTHACT_HZZ_QUERY: [345],
	CG_MONTHACT_SUMMON_WIN_SCORE_QUERY: [346],
	CG_MONTH_CARD_QUERY: [348],
	/** combat type of the formation being edited */
	CG_MOSHOU_COMBAT_SKILL_QUERY: [609, "int8"],
	CG_MOSHOU_JINGLIAN_QUERY: [351],
	CG_MOSHOU_PREVIEW: [353],
	CG_MOSHOU_PUT_QUERY: [354],
	/** guard-dragon id */
	CG_MOSHOU_QUERY: [355, "int32"],
	/** guard-dragon id */
	CG_MOSHOU_SKILL_QUERY: [356, "int32"],
	/** always 0 */
	CG_MOSHOU_XILIAN_QUERY: [1165, "int8"],
	CG_MOSHOU_ZHUHUN_QUERY: [360],
	CG_OA_LIMIT_MANGHE_QUERY: [1124, "int32"],
	/** always `SummonSource.eliteWindow` */
	CG_OA_LIMIT_PERPLEHERO_QUERY: [1127, "int32"],
	/** always 1 */
	CG_OA_MENGXIN_QUERY: [622, "int8"],
	CG_ONLINE_REWARD_QUERY: [362],
	/** the ranking, a `RaceType` */
	CG_OPEN_SERVER_RANK_QUERY: [1181, "int8"],
	/** the ranking, a `RaceType` */
	CG_OPEN_SERVER_RANK_REWARD_QUERY: [1189, "int8"],
	/** what the goals count, a `ReachKind` */
	CG_OPEN_SERVER_REACH_QUERY: [1179, "int8"],
	CG_OPEN_SERVER_SINGLE_CHARGE_QUERY: [1175],
	/** always 1 */
	CG_OVERFLOW_FUND_QUERY: [1135, "int8"],
	CG_PRESENT_CHONGJI_QUERY: [365],
	CG_PRESENT_KING_WORLD_QUERY: [368],
	CG_PRESENT_MILING_REWARD_QUERY: [370, "int8"],
	CG_PRESENT_OPEN_SERVER_QUERY: [372],
	CG_PRESENT_TUISONGLIBAO_QUERY: [377],
	/** 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege` */
	CG_QQ_TEQUAN_CHECK_DOT: [592, "int8", "int8"],
	/** 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege` */
	CG_QQ_TEQUAN_VIP_DAILY_QUERY: [379, "int8", "int8"],
	/** 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege` */
	CG_QQ_TEQUAN_VIP_LVUP_QUERY: [381, "int8", "int8"],
	/** 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege` */
	CG_QQ_TEQUAN_VIP_XINSHOU_QUERY: [383, "int8", "int8"],
	CG_RECHARGE_BACK_QUERY: [915],
	CG_RELATION_GIFT_QUERY: [386],
	CG_RESOURCE_QUERY: [387],
	CG_RICHANG_LIBAO_QUERY: [389, "int8"],
	CG_ROLE_BG_LH_QUERY: [391],
	/** always 1 (the birthday) */
	CG_ROLE_CHANGE_BASEINFO_QUERY: [393, "int8"],
	CG_ROLE_CHANGE_NAME_QUERY: [395],
	/** combat type */
	CG_ROLE_COMBATHERO_QUERY: [396, "int8"],
	/** decoration kind, as for `CG_ROLE_HEAD_SET` */
	CG_ROLE_HEAD_QUERY: [398, "int8"],
	CG_SEVENDAYGIFT_QUERY: [403],
	CG_SHARE_PLATFORM_BOARD_QUERY: [404],
	CG_SHARE_PLATFORM_FIRST_QUERY: [407],
	CG_SHARE_PLATFORM_GROUP_QUERY: [409],
	CG_SHARE_PLATFORM_REWARDS_QUERY: [412],
	CG_SHENQI_UPLV_QUERY: [414, "int32", "int16"],
	/** shop type */
	CG_SHOP_QUERY: [416, "int8"],
	CG_SHUIJING_TRANS_QUERY: [420, "int32", "int16"],
	CG_SHUIJING_UPLV_QUERY: [423, "int8", "int32", "int16"],
	CG_SKIN_BAG: [424],
	CG_SKIN_BOOK: [425],
	CG_SKIN_HERO: [427, "int32"],
	CG_SKIN_RONGHE_PREVIEW: [430],
	CG_SKIN_SUIPIAN_PREVIEW: [432, "int32"],
	CG_SKIN_UP_QUERY: [434, "int32"],
	CG_SPECIFIC_QUERY: [436, "int16"],
	CG_STRATEGY_QUERY: [437],
	/** item id of the fragment */
	CG_SUIPIAN_HERO_QUERY: [438, "int32"],
	CG_SUPER_FUND_QUERY: [441, "int8"],
	CG_SUPER_FUND_REWARD_QUERY: [442, "int8"],
	CG_TEQUANSHOP_QUERY: [446],
	/** the fund, a `FundKind` */
	CG_TEQUAN_ZSJIJIN_QUERY: [448, "int8"],
	CG_THE_STARS_QUERY: [450],
	/** `vestId` of the throne shown */
	CG_THE_STARS_RECORD_QUERY: [451, "string"],
	/** throne id; `vestId` of the throne */
	CG_THE_STARS_THRONE_QUERY: [452, "int8", "string"],
	CG_TOPUP_QUERY: [454],
	CG_UNION_APPLY_MSG: [457],
	CG_UNION_CHANGE_LIMIT_QUERY: [459],
	CG_UNION_CHANGE_NAME_QUERY: [462],
	CG_UNION_DONATE_QUERY: [466],
	CG_UNION_ECTYPE_QUERY: [469],
	/** search text */
	CG_UNION_FIND: [471, "string"],
	/** always 0 */
	CG_UNION_GET_LOG: [472, "int8"],
	CG_UNION_LIVENESS_QUERY: [476],
	CG_UNION_LIVENESS_REWARD_QUERY: [478],
	/** what the listed members have done today, a `LoggedAction` */
	CG_UNION_LOG_DETAIL_QUERY: [479, "int8"],
	/** chapter number of the guild boss */
	CG_UNION_ONE_ECTYPE_QUERY: [482, "int8"],
	CG_UNION_QUERY: [485],
	CG_UNION_RECRUIT_QUERY: [487],
	CG_UNION_RED_BAG_BILLBOARD: [488],
	CG_UNION_RED_BAG_QUERY: [489],
	CG_UNION_SEND_RED_BAG_QUERY: [490],
	/** red bag id */
	CG_UNION_SINGLE_RED_BAG_QUERY: [491, "int32"],
	/** job of the heroes (1 to 4) */
	CG_UNION_TECHNOLOGY_QUERY: [493, "int8"],
	/** job of the heroes (1 to 4) */
	CG_UNION_TECHNOLOGY_RESET_QUERY: [495, "int8"],
	/** which attacks to list, a `WarLog` */
	CG_UNION_WAR_ATKLOG: [497, "int8"],
	CG_UNION_WAR_BOX: [498],
	CG_UNION_WAR_BUFF: [500],
	/** personal or guild achievements, a `WarGoals` */
	CG_UNION_WAR_CHENGJIU: [501, "int16"],
	/** uuid of the stronghold's owner; uuid of the stronghold's guild */
	CG_UNION_WAR_DEFLOG: [503, "string", "string"],
	CG_UNION_WAR_END_STATE_QUERY: [26],
	/** uuid of the stronghold's owner; uuid of the stronghold's guild */
	CG_UNION_WAR_INFO: [504, "string", "string"],
	CG_UNION_WAR_MATCH: [505],
	CG_UNION_WAR_QUERY: [506],
	CG_UNION_WAR_RANK: [507],
	CG_UNION_WAR_RANK_REWARD: [508],
	/** always 1 */
	CG_UNION_WAR_SHOP_QUERY: [510, "int16"],
	CG_VALLEY_BOARD_QUERY: [512, "int8"],
	CG_VALLEY_EXPLORE_QUERY: [514],
	CG_VALLEY_FIGHT_QUERY: [516, "int8"],
	CG_VALLEY_INSPIRE_QUERY: [517],
	CG_VALLEY_LOG_QUERY: [519, "int8"],
	CG_VALLEY_QUERY: [520],
	CG_VALLEY_ROAD_QUERY: [522, "int8", "int8"],
	CG_VALLEY_TASK_QUERY: [525, "int8"],
	/** VIP level */
	CG_VIP_POWER_QUERY: [527, "int8"],
	/** report kind (0 = all kinds); which reports to list, a `ReportFilter` */
	CG_WAR_REPORT_QUERY: [532, "int8", "int8"],
	CG_WEEKEND_FULI_QUERY: [535],
	CG_WELFARE_GIFT_QUERY: [537],
	/** camp (4 = gods and demons together) */
	CG_XIANZHI_DETAIL: [538, "int8"],
	/** camp; number of stars */
	CG_XIANZHI_ZHIHUAN_PREVIEW: [541, "int8", "int8"],
	/** hero id; hero bag index */
	CG_XIANZHI_ZHIHUAN_QUERY: [542, "int32", "int32"],
	/** resonance slot, from 1 */
	CG_XINGYAOMEN_GONGMING_OPEN_QUERY: [54, "int8"],
	CG_XINGYAOMEN_GONGMING_QUERY: [147],
	CG_XINGYAOMEN_POWERLV_QUERY: [173, "int8"],
	CG_XINGYAOMEN_POWERQUALITY_ATTRS: [366, "int8"],
	CG_XINGYAOMEN_POWERQUALITY_QUERY: [373, "int8"],
	CG_XINGYAOMEN_POWER_QUERY: [567],
	CG_YJTREASURE_ALLSHOP: [543],
	CG_YJTREASURE_BILLBOARD: [545],
	CG_YJTREASURE_BUFF_QUERY: [547],
	CG_YJTREASURE_DABIAOREWARD: [548],
	CG_YJTREASURE_QUERY: [550],
	CG_YJTREASURE_YJSHOPER: [558],
	CG_ZHANBU_HEART_HERO_QUERY: [588],
	CG_ZHANBU_QUERY: [40],
	/** number of the wheel (1 or 2) */
	CG_ZHUANPAN_QUERY: [565, "int8"],
} as const satisfies Rows;

/** Requests that usually change something on the server. Afterwards, the data on a screen may be out of date. */
export const actions = {
	/** activity id (collects the day's card) */
	CG_ABS_365CARD_DRAW: [1140, "int32"],
	/** activity id (claims all unclaimed rewards) */
	CG_ABS_365CARD_GET: [1137, "int32"],
	/** id of the goods; count */
	CG_ABS_ACT_DROP_SHOP_BUY: [601, "int32", "int32"],
	/** 1 pray, 2 choose a hero; activity id; id of the chosen hero (0 = none) */
	CG_ABS_ACT_EVERY_DAY_PRAY_GET: [1160, "int8", "int32", "int32"],
	/** box id; activity id */
	CG_ABS_ACT_GET_EXCLUSIVE_TASK_BOX: [1162, "int32", "int32"],
	/** task id; activity id */
	CG_ABS_ACT_GET_EXCLUSIVE_TASK_TASK: [1163, "int32", "int32"],
	/** activity id; box id */
	CG_ABS_ACT_GET_HERO_LOG_BOX: [595, "int32", "int32"],
	/** activity id; task id */
	CG_ABS_ACT_GET_HERO_LOG_TASK: [608, "int32", "int32"],
	/** id of the hero to try out */
	CG_ABS_ACT_HERO_COME_COMBAT: [1156, "int32"],
	CG_ABS_ACT_HERO_COME_SET: [1155, "int32", "int32"],
	/** id of the offer in the hero exchange; activity id */
	CG_ABS_ACT_JIFEN_DRAW_BUY: [907, "int8", "int16"],
	CG_ABS_ACT_MANGHE_CJ_GET: [22],
	/** number of draws, 1 or 10 */
	CG_ABS_ACT_MANGHE_DO: [16, "int32"],
	/** daily task id */
	CG_ABS_ACT_MANGHE_MR_GET: [37, "int8"],
	CG_ABS_ACT_PERPLE_HERO_COMBAT: [607, "int32"],
	/** activity id; id of the chosen hero */
	CG_ABS_ACT_PERPLE_HERO_SET: [596, "int32", "int32"],
	/** activity id; gift id (not for gifts that cost real money) */
	CG_ABS_ACT_PREMIUM_GIFT_BUY: [1131, "int32", "int32"],
	CG_ABS_ACT_WISH_GIFT_BUY: [1158, "int32", "int32"],
	/** activity id; reward id */
	CG_ABS_HF_USE_DIAMOND_GET: [1167, "int32", "int8"],
	/** activity id; ids of the three wishes */
	CG_ABS_HF_WISH_CUP_SELECT: [1168, "int32", "int8", "int8", "int8"],
	/** activity id; gift id; for each of the three slots, the place of the chosen item in its list, from 1 */
	CG_ABS_ND_CUSTOM_CHOSE_ITEM: [1146, "int32", "int32", "int8", "int8", "int8"],
	/** activity id; gift id */
	CG_ABS_ND_CUSTOM_GET: [1147, "int32", "int32"],
	/** kind of reward, a `CarnivalKind`; id of the task or box; activity id */
	CG_ABS_ND_DRUM_GET: [1148, "int8", "int8", "int32"],
	/** number of the login day whose reward is claimed, from 1; activity id */
	CG_ABS_ND_SEVEN_DAY_GET: [1149, "int8", "int32"],
	/** activity id; id of the reward for an amount recharged */
	CG_ABS_RECHARGE_BACK_GET: [1132, "int32", "int32"],
	/** day of the chest, from 1; activity id */
	CG_ABS_SURPRISE_CHEST_BU_GET: [1141, "int8", "int32"],
	CG_ABS_SURPRISE_CHEST_GET: [1142, "int8", "int32"],
	/** activity id; id of the reward for an amount reached */
	CG_ABS_XS_REACH_GET: [1183, "int32", "int32"],
	/** activity id; id of the reward for a single payment */
	CG_ABS_XS_SINGLE_REACH_GET: [1184, "int32", "int32"],
	/** activity id */
	CG_ABS_ZHAN_BU_LUA_PAN_GET: [1117, "int32"],
	CG_ACT_CUSTOMIZE_SELECT: [58, "int8", "int8", "int8", "int8"],
	CG_ACT_HERO_RISE_TASK_GET: [60, "int8"],
	/** bag index of the equipment piece sold */
	CG_BAG_EQUIP_SELL: [63, "int32"],
	/** qualities of the equipment to sell, joined by "," */
	CG_BAG_EQUIP_SELL_QUALITY: [1103, "string"],
	/** item id; count sold */
	CG_BAG_ITEM_SELL: [64, "int32", "int32"],
	/** id of the chosen item; number of stars of the bounties that pay it */
	CG_BARTASK_CHOOSE_REWARD: [583, "int32", "int8"],
	CG_BARTASK_FINISH_ALL: [65],
	/** bounty id */
	CG_BARTASK_FINISH_TASK: [66, "int32"],
	/** bounty id; the heroes' bag indexes; always empty */
	CG_BARTASK_GET_DO: [67, "int32", ["int32"], ["int32"]],
	/** bounty id */
	CG_BARTASK_QUICK_FINISH: [70, "int32"],
	CG_BARTASK_REFRESH: [71],
	CG_BATTLE_HANG_FIGHT: [72],
	CG_BATTLE_HANG_GET: [73],
	CG_BATTLE_MOPUP_FIGHT: [77],
	CG_BATTLE_NODE_SET: [81, "int32"],
	/** `index` of the stage-clear reward */
	CG_BATTLE_TONGGUAN_REWARD_GET: [84, "int32"],
	/** id of the ranking's goal */
	CG_BILLBOARD_AIM_GET: [88, "int32"],
	CG_BINGSHU_FORGET: [92, "int32", "int16", "int8"],
	CG_BINGSHU_LEARN: [93, "int32", "int16", "int8", "int32"],
	CG_BINGSHU_LEVELUP: [95, "int32", "int16", "int8"],
	/** item id of the box; id of the chosen item; number of boxes */
	CG_BOX_GET_ITEM: [98, "int32", "int32", "int32"],
	CG_BUY_CHECK: [100, "int32"],
	/** `buyID` of the offer */
	CG_BUY_TOKEN: [101, "int32"],
	CG_BUY_ZHUANPAN_CNT: [102, "int8", "int32"],
	/** gift code */
	CG_CDK: [103, "string"],
	/** task id whose reward is claimed */
	CG_CHENGJIU_GET: [116, "int32"],
	CG_CHENGJIU_GO: [1113, "int8", "int32"],
	/** parameters of the battle, joined by "|", such as the opponent's uuid (empty for the main line); combat type */
	CG_COMBAT_BEGIN: [120, "string", "int8"],
	/** combat type of the battle whose result is requested */
	CG_COMBAT_CLIENT_FINISH: [121, "int8"],
	/**
	 * combat type; formation id; uuids of the heroes on the cells 1 to 10, joined by "," ("0" for an empty cell and for
	 * a friend's hero); `index` of the chosen dragon skill as text ("0" = none)
	 */
	CG_COMBAT_POS_UPDATE: [129, "int8", "int16", "string", "string"],
	CG_COMBAT_SET_QUICK: [131, "int8", "int8"],
	/** kind of dungeon (1 to 5); number of attempts to buy (always 1) */
	CG_COPY_BUY_CHALLENGE_CNT: [134, "int8", "int16"],
	/** `id` of the `CopyChallengeData` */
	CG_COPY_CHALLENGE_SAODANG: [137, "int32"],
	/** box id */
	CG_DAILYTASK_GET_HUOYUEBOX: [140, "int16"],
	/** task id */
	CG_DAILYTASK_GET_REWARD: [141, "int32"],
	CG_DAILY_LIBAO_FREE_GET: [144],
	/**
	 * summon type (1 ordinary, 2 advanced, 3 friendship); 1 one draw, 2 ten; skip the animation (1) or not (0); where
	 * the player summons, a `SummonSource`
	 */
	CG_DRAWCARD_OP: [148, "int8", "int8", "int8", "int32"],
	/** number of the chest, from 1 */
	CG_DRILL_BOX_GET: [150, "int8"],
	/** number of the difficulty, from 1 */
	CG_DRILL_DIFF_CHOSE: [151, "int8"],
	/** 1 hire, 2 lend; hero bag index; uuid of the lending friend (empty when lending) */
	CG_DRILL_FRIEND_CHOSE: [152, "int8", "int32", "string"],
	/** always 1 (revive); hero uuids joined by "," */
	CG_DRILL_OPER_HP: [157, "int8", "string"],
	/** uuid of the friend who lends a hero; cell of that hero in the formation (1 to 10) */
	CG_DRILL_SET_HELP_COMBATPOS: [160, "string", "int8"],
	/** bag indexes of the equipment to decompose */
	CG_EQUIP_FEN_JIE_DO: [4, ["int32"]],
	/** id of the equipment to make; how many */
	CG_EQUIP_HECHENG_DO: [163, "int32", "int32"],
	/** equipment slot (subtype 1..4) for which to make all possible pieces */
	CG_EQUIP_HECHENG_ONE_KEY: [165, "int8"],
	/**
	 * bag index of the piece; uuid of the piece; 1 = with the extra item that makes the new values better, 0 = without
	 */
	CG_EQUIP_RAMDOM_DO: [7, "int32", "string", "int8"],
	/**
	 * bag index of the piece; uuid of the piece; 1 = the answer's price includes the extra item that makes the new
	 * values better, 0 = it doesn't
	 */
	CG_EQUIP_RAMDOM_SAVE: [9, "int32", "string", "int8"],
	/** 0 preview, 1 decompose; hero ids; their bag indexes */
	CG_FENJIE: [170, "int8", ["int32"], ["int32"]],
	/** tab of the first-recharge page (1 or 2) */
	CG_FIRST_CHARGE_GIFT_GET: [171, "int8"],
	/** uuid of the other player */
	CG_FRIEND_ADD: [176, "string"],
	/** uuid of the other player */
	CG_FRIEND_AGREE: [177, "string"],
	CG_FRIEND_AGREE_ALL: [178],
	/** uuid of the other player */
	CG_FRIEND_BLACK_ADD: [179, "string"],
	/** uuid of the other player */
	CG_FRIEND_BLACK_DEL: [180, "string"],
	/** uuid of the other player */
	CG_FRIEND_DEL: [182, "string"],
	/** uuid of the other player */
	CG_FRIEND_GETHEART: [184, "string"],
	CG_FRIEND_HEARTONETOUCH: [185],
	/** uuid of the other player */
	CG_FRIEND_REFUSE: [188, "string"],
	CG_FRIEND_REFUSE_ALL: [189],
	/** uuid of the other player */
	CG_FRIEND_SENDHEART: [191, "string"],
	CG_FUWEN_EXCHANGE: [193],
	/** rune id; bag index of the rune */
	CG_FUWEN_FENJIE: [195, "int32", "int16"],
	/** bag indexes of the runes */
	CG_FUWEN_HECHENG: [197, ["int32"]],
	/** hero id; hero bag index; rune slot (1 or 2) */
	CG_FUWEN_PUTOFF: [199, "int32", "int16", "int8"],
	/** hero id; hero bag index; rune slot (1 or 2); bag index of the rune */
	CG_FUWEN_PUTON: [200, "int32", "int16", "int8", "int16"],
	/** rune id; always 0; slot of the rune on its hero; hero id; hero bag index */
	CG_FUWEN_REFINE_DO: [202, "int32", "int16", "int8", "int32", "int16"],
	/**
	 * rune id; bag index of the rune (0 = a hero wears it); hero id; hero bag index; slot of the rune on that hero (-1
	 * = in the bag)
	 */
	CG_FUWEN_REFRESH_DO: [206, "int32", "int16", "int32", "int16", "int8"],
	/**
	 * rune id; bag index of the rune (0 = a hero wears it); slot of the rune on its hero (-1 = in the bag); hero id;
	 * hero bag index
	 */
	CG_FUWEN_REFRESH_SAVE: [208, "int32", "int16", "int8", "int32", "int16"],
	CG_FUWEN_UNLOCK_GRID: [210, "int8", "int32", "int16"],
	/** always 1; reward id */
	CG_GET_MENGXIN_REACH: [734, "int8", "int8"],
	/** always 1; task id */
	CG_GET_MENGXIN_TASK: [620, "int8", "int8"],
	/** new lock state (1 lock, 0 unlock); hero id; hero bag index */
	CG_HERO_BAG_LOCK: [220, "int8", "int32", "int32"],
	/** hero id */
	CG_HERO_BOOK_LIEZHUAN_GET: [222, "int32"],
	CG_HERO_CAP_BUY: [226],
	/** 0 preview, 1 decompose; item ids of the fragments; their counts */
	CG_HERO_CHIP_FENJIE: [227, "int8", ["int32"], ["int32"]],
	/** hero id; hero bag index */
	CG_HERO_CHONGSHENG_DO: [228, "int32", "int16"],
	/** hero id; hero bag index; equipment slot (subtype) to empty */
	CG_HERO_EQUIP_PUTOFF: [231, "int32", "int16", "int8"],
	/** hero id; hero bag index */
	CG_HERO_EQUIP_PUTOFF_QUICK: [232, "int32", "int16"],
	/** hero id; hero bag index; bag index of the piece */
	CG_HERO_EQUIP_PUTON: [233, "int32", "int16", "int32"],
	CG_HERO_EQUIP_PUTON_ON_PUT: [45, "int32", "int16", "int32", "int16", "int16"],
	/**
	 * hero id; hero bag index; bag index of the weapon to put on (0 = none); the same for the clothes; the same for the
	 * gloves; the same for the shoes; always 0
	 */
	CG_HERO_EQUIP_PUTON_QUICK: [234, "int32", "int16", "int32", "int32", "int32", "int32", "int32"],
	/** item id of the work points; number of points to buy */
	CG_HERO_GROWUP_BUY_JIFEN: [621, "int32", "int32"],
	/** level of the work pass whose rewards are claimed (0 = all levels) */
	CG_HERO_GROWUP_LV_GET: [49, "int32"],
	/** task id */
	CG_HERO_GROWUP_TASK_GET: [611, "int32"],
	/** hero id; hero bag index */
	CG_HERO_HUITUI: [237, "int32", "int32"],
	/** hero id; hero bag index (0 = make a new hero); ids of the heroes to use up; bag indexes of these heroes */
	CG_HERO_JUEXING_DO: [239, "int32", "int16", ["int32"], ["int16"]],
	/** hero id; hero bag index */
	CG_HERO_LEVEL_UP: [241, "int32", "int16"],
	/** hero id; hero bag index */
	CG_HERO_RESET: [243, "int32", "int32"],
	/** bag index of the hero who turns into another kind; bag indexes of the heroes of that kind, which are used up */
	CG_HERO_TEN_ZHIHUAN: [248, "int32", ["int32"]],
	/** uuid of the hero to take out of every formation */
	CG_HERO_UPDATE_ALL_POS: [1106, "string"],
	/** hero id; hero bag index */
	CG_HERO_UPGRADE_DO: [250, "int32", "int16"],
	CG_HUANGJINGTOWER_BUY_TILI_DO: [252, "int8"],
	CG_HUANGJINGTOWER_KING_REWARD: [255],
	/** tab of the reward window (1 to 3); reward id */
	CG_HUANGJINGTOWER_REWARD_GET: [260, "int8", "int32"],
	/** floor */
	CG_HUANGJINGTOWER_SAODANG: [262, "int32"],
	CG_ITEM_BUY: [263, "int32", "int32", "int32"],
	/** item id; count */
	CG_ITEM_BUY_DO: [264, "int32", "int32"],
	/** item id; count */
	CG_ITEM_USE: [269, "int32", "int32"],
	/**
	 * combat type; the uuids of the heroes in the bond slots, in the order of the slots' ids, joined by "," (nothing
	 * between the commas for an empty slot)
	 */
	CG_JIBAN_UPDATE: [272, "int8", "string"],
	/** number of the gold offer, from 1 */
	CG_JINBI_EXCHANGE_DO: [273, "int8"],
	CG_JJCGODWAR_JINGCAI_CHECK: [277],
	/** uuid of the player bet on; number of coins staked */
	CG_JJCGODWAR_JINGCAI_YA: [279, "string", "int16"],
	/** uuid of the player to like */
	CG_JJCGODWAR_MOBAI: [280, "string"],
	/** the chest's place, from 1 */
	CG_JJC_CHAMPION_BOX_GET: [292, "int8"],
	/** uuid of the ranked player to like */
	CG_JJC_CHAMPION_WORSHIP: [293, "string"],
	CG_JJC_LADDER_BUYCNT: [295],
	CG_JJC_LADDER_COMBAT_ONEKEY: [296],
	/** seat of the ladder king to like, from 1 to 3 */
	CG_JJC_LADDER_MOBAI: [298, "int32"],
	CG_JJC_LADDER_REFRESH: [301],
	/** 1 = draw new opponents, 0 = keep those drawn before, if there are any */
	CG_JJC_TARGET_FIND: [308, "int8"],
	CG_KT_TOKEN: [309, "int8", "int8"],
	CG_LEICHONG_HAOLI_GET: [310, "int16"],
	CG_LEIJICHONGZHI_GET: [312, "int16"],
	/** place of the chosen buff in the list, from 1 */
	CG_LIANYU_BUFFER_SELECT: [315, "int8"],
	CG_LIANYU_FIGHT_FINISH: [317],
	/** floor whose first-clear reward is claimed; always 0 */
	CG_LIANYU_FIRST_REWARD_GET: [318, "int32", "int8"],
	/** uuid of the lending friend */
	CG_LIANYU_HELP_FRIEND_SELECT: [321, "string"],
	/** bag index of the hero to lend */
	CG_LIANYU_HELP_MY_SELECT: [323, "int32"],
	/** cell of the friend's hero in the formation (1 to 10) */
	CG_LIANYU_SET_HELP_COMBATPOS: [325, "int8"],
	/** kind of long-term tasks, from 1; id of the step whose reward is claimed */
	CG_LILIAN_GET: [326, "int8", "int32"],
	CG_LILIAN_SHRE: [328, "int8", "int32", "int8"],
	/** number of the sign-in reward, from 1 */
	CG_LOGIN_SIGN_GET_REWARD: [330, "int8"],
	/** always 1 (the player's mails) */
	CG_MAIL_ALL_DEL: [332, "int8"],
	CG_MAIL_ALL_GET: [333],
	/** mail uuid */
	CG_MAIL_DEL: [334, "string"],
	/** mail uuid (takes its attachments) */
	CG_MAIL_GET: [335, "string"],
	CG_MAIL_SEND: [338, "string", "string"],
	/** card id */
	CG_MONTH_CARD_GET: [347, "int8"],
	CG_MOSHOU_JINGLIAN_DO: [350],
	/** always 0 */
	CG_MOSHOU_LVUP_UP: [352, "int8"],
	/** guard-dragon id */
	CG_MOSHOU_SKILL_UP: [357, "int32"],
	/** 1 re-roll, 2 save the new attributes; slot of the attributes, from 1; how the player pays, a `BaptismPay` */
	CG_MOSHOU_XILIAN_OP: [1164, "int8", "int8", "int8"],
	CG_MOSHOU_ZHUHUN_DO: [359, "int32"],
	CG_OA_LIMIT_MANGHE_GET: [1126, "int32"],
	/** always `SummonSource.eliteWindow`; id of the chosen hero */
	CG_OA_LIMIT_PERPLE_HERO_SET: [1128, "int32", "int32"],
	/** reward id */
	CG_ONLINE_GET_REWARD: [361, "int16"],
	/** activity id; what the goal counts, a `ReachKind`; id of the reward */
	CG_OPEN_SERVER_REACH_GET: [1178, "int32", "int8", "int32"],
	/** activity id; id of the reward for a single payment */
	CG_OPEN_SERVER_SINGLE_CHARGE_GET: [1177, "int32", "int32"],
	/** number of the fund's day whose reward is claimed, from 1 */
	CG_OVERFLOW_FUND_GET: [1134, "int8"],
	/** uuid of the reported player; name of that player; reasons (1 to 5) joined by "," */
	CG_PLAYER_JUBAO: [363, "string", "string", "string"],
	/** gift id */
	CG_PRESENT_CHONGJI_GET: [364, "int32"],
	/** task id */
	CG_PRESENT_KING_WORLD_GET: [367, "int32"],
	CG_PRESENT_MILING_REWARD_GET: [369, "int8", "int32"],
	/** day of the seven-day login, from 1 */
	CG_PRESENT_OPEN_SERVER_GIFT_GET: [371, "int8"],
	/**
	 * 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege`; gift (0 = the usual one, 1 =
	 * for luxury members, 2 = for yearly members)
	 */
	CG_QQ_TEQUAN_VIP_DAILY_GET: [378, "int8", "int8", "int8"],
	/** 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege`; gift id */
	CG_QQ_TEQUAN_VIP_LVUP_GET: [380, "int8", "int8", "int8"],
	/** 1 = the game runs in the QQ game hall, 0 = it doesn't; whose gifts, a `Privilege` */
	CG_QQ_TEQUAN_VIP_XINSHOU_GET: [382, "int8", "int8"],
	CG_RECHARGE_BACK_GET: [914, "int8"],
	CG_RELATION_GIFT_BIND: [384, "string"],
	/** reward id */
	CG_RELATION_GIFT_GET: [385, "int16"],
	CG_RICHANG_LIBAO_BUY: [388, "int8", "int8"],
	/** what to change (1 birthday, 2 sex, 4 signature); new value (a birthday as "year-month-day") */
	CG_ROLE_CHANGE_BASEINFO: [392, "int8", "string"],
	/** new name */
	CG_ROLE_CHANGE_NAME: [394, "string"],
	/** name; sex (1 = male, 2 = female); referral code (may be empty) */
	CG_ROLE_CREATE_ROLE_CHANGE_MSG: [397, "string", "int8", "string"],
	/** decoration id; decoration kind (1 head, 2 head frame, 3 figure, 4 title, 5 portrait, 6 background) */
	CG_ROLE_HEAD_SET: [399, "int32", "int8"],
	CG_SEVENDAYGIFT_GET: [402, "int8"],
	CG_SHARE_PLATFORM_BOARD_REWARD: [405],
	CG_SHARE_PLATFORM_FIRST_INVATE: [406],
	CG_SHARE_PLATFORM_GROUP_GET: [408],
	CG_SHARE_PLATFORM_GROUP_SHAREOK: [410],
	CG_SHARE_PLATFORM_REWARDS_GET: [411, "int8"],
	CG_SHENQI_UPLV_DO: [413, "int32", "int16", ["int32"], ["int32"]],
	/** shop type; `itemIndex` of the `GOODS`; item id; count */
	CG_SHOP_BUY: [415, "int8", "int32", "int32", "int16"],
	/** shop type */
	CG_SHOP_REFRESH: [417, "int8"],
	CG_SHUIJING_JIHUO: [418, "int32", "int16"],
	CG_SHUIJING_TRANS_DO: [419, "int32", "int16"],
	CG_SHUIJING_TRANS_SAVE: [421, "int32", "int16"],
	CG_SHUIJING_UPLV_DO: [422, "int8", "int32", "int16"],
	CG_SKIN_FENJIE: [426, "int32"],
	CG_SKIN_ON: [428, "int32", "int32"],
	CG_SKIN_RONGHE: [429, ["int32"]],
	CG_SKIN_SUIPIAN: [431, "int32", "int32"],
	CG_SKIN_UP: [433, "int32", ["int32"]],
	CG_SPECIFIC_BUY_ITEM: [435, "int16", "int16"],
	/** item id of the fragment; number of fragments to spend, a multiple of what one hero needs */
	CG_SUIPIAN_SUMMON: [440, "int32", "int32"],
	CG_TENCENT_BUY: [443, "int32", "string", "string", "string", "int32", "int32"],
	CG_TENCENT_REFRESH: [444],
	/** id of the goods */
	CG_TEQUANSHOP_BUY: [445, "int8"],
	/** the fund, a `FundKind`; id of the reward */
	CG_TEQUAN_ZSJIJIN_GET: [447, "int8", "int8"],
	/** id of the throne; by how many steps its guards get stronger first (1, 5 or 10); `vestId` of the throne */
	CG_THE_STARS_CHALLENGE: [449, "int8", "int8", "string"],
	CG_TIPS_SEND: [453],
	/** guild uuid; uuid of the applicant; 1 accepted, 0 refused */
	CG_UNION_AGREE_JOIN: [455, "string", "string", "int8"],
	/** uuid of the guild */
	CG_UNION_APPLY_JOIN: [456, "string"],
	/** guild uuid */
	CG_UNION_CANCEL_APPLY: [3, "string"],
	/** id of the guild's new flag */
	CG_UNION_CHANGE_BANNERID: [1105, "int8"],
	/** level required to join (0 to 60 in steps of 10); joining needs approval (1) or not (0) */
	CG_UNION_CHANGE_LIMIT: [458, "int16", "int8"],
	/** the guild's new notice */
	CG_UNION_CHANGE_MSG: [460, "string"],
	/** the guild's new name */
	CG_UNION_CHANGE_NAME: [461, "string"],
	/**
	 * guild name; flag id; notice; level required to join (0 to 60 in steps of 10); joining needs approval (1) or not
	 * (0)
	 */
	CG_UNION_CREATE: [463, "string", "int8", "string", "int16", "int8"],
	CG_UNION_DISMISS: [464],
	/** kind of donation */
	CG_UNION_DONATE_DO: [465, "int8"],
	/** reward id */
	CG_UNION_DONATE_REWARD_GET: [467, "int8"],
	/** chapter number of the boss; text for the guild's chat that calls the members to the boss */
	CG_UNION_ECTYPE_JIJIE: [468, "int32", "string"],
	/** chapter number of the guild boss; uuid of the ranked player */
	CG_UNION_ECTYPE_RANK_DO_LIKE: [470, "int32", "string"],
	/** red bag id */
	CG_UNION_GET_RED_BAG: [473, "int32"],
	CG_UNION_IMPEACH_PRESIDENT: [474],
	CG_UNION_LEAVE: [475],
	/** activity level (in the guild) whose reward is claimed */
	CG_UNION_LIVENESS_REWARD_GET: [477, "int8"],
	/** text of the mail to the guild's members */
	CG_UNION_MAIL: [480, "string"],
	/** what to do, a `MemberAction`; uuid of the member */
	CG_UNION_MEMBER_MAN: [481, "int8", "string"],
	/** chapter number of the guild boss */
	CG_UNION_ONE_ECTYPE_SAODANG: [483, "int32"],
	CG_UNION_ONE_KEY_DISAGREE: [484],
	/** text for the chat that advertises the guild, with a link for joining */
	CG_UNION_RECRUIT: [486, "string"],
	/** job of the heroes (1 to 4); `tier` of the skill */
	CG_UNION_TECHNOLOGY_LV_UP: [492, "int8", "int8"],
	/** job of the heroes (1 to 4) */
	CG_UNION_TECHNOLOGY_RESET: [494, "int8"],
	/** chapter number of the guild boss */
	CG_UNION_UP_ECTYPE_BUFF: [496, "int8"],
	/** index of the chest, from 0 */
	CG_UNION_WAR_BOX_GET: [499, "int16"],
	/** personal or guild achievement, a `WarGoals`; achievement id */
	CG_UNION_WAR_CHENGJIU_GET: [502, "int16", "int16"],
	/** always 1; id of the goods; count */
	CG_UNION_WAR_SHOP_BUY: [509, "int16", "int8", "int16"],
	CG_VALLEY_EXPLORE_GET: [513],
	CG_VALLEY_FIGHT_PLAY: [515, "string"],
	CG_VALLEY_INSPIRE_SELECT: [518, "int8"],
	CG_VALLEY_ROAD_CHANGE: [521, "int8"],
	CG_VALLEY_SIGN: [523],
	CG_VALLEY_TASK_GET: [524, "int32"],
	/** VIP level of the gift */
	CG_VIP_LIBAO_BUY: [526, "int8"],
	CG_VIP_YUEKAITEM_GET: [528],
	/** report kind; report id */
	CG_WAR_REPORT_ADMIRE: [529, "int8", "string"],
	/** report kind; report id; 1 collect it, 0 drop it */
	CG_WAR_REPORT_COLLECT: [530, "int8", "string", "int8"],
	CG_WEEKEND_FULI_GET: [534, "int8"],
	/** gift id */
	CG_WELFARE_GIFT_BUY: [536, "int8"],
	/** camp (4 = gods and demons together); always 1; skip the animation (1) or not (0) */
	CG_XIANZHI_ZHAOHUAN_DO: [539, "int8", "int8", "int8"],
	/** hero id; hero bag index */
	CG_XIANZHI_ZHIHUAN_DO: [540, "int32", "int32"],
	/** resonance slot, from 1 */
	CG_XINGYAOMEN_GONGMING_CDCLEAN: [52, "int8"],
	/** resonance slot, from 1 */
	CG_XINGYAOMEN_GONGMING_OPEN_DO: [53, "int8"],
	/** resonance slot, from 1 */
	CG_XINGYAOMEN_GONGMING_PUTOFF: [128, "int8"],
	/** hero bag index; resonance slot, from 1 */
	CG_XINGYAOMEN_GONGMING_PUTON: [146, "int16", "int8"],
	CG_XINGYAOMEN_POWERLV_UP: [174, "int8"],
	CG_XINGYAOMEN_POWERQUALITY_RESET: [374, "int8"],
	CG_XINGYAOMEN_POWERQUALITY_RESET_DO: [375, "int8"],
	CG_XINGYAOMEN_POWERQUALITY_UP: [376, "int8"],
	/** id of the goods */
	CG_YJTREASURE_ALLSHOP_BUY: [544, "int16"],
	/** number of the slab on the relic board, from 0 */
	CG_YJTREASURE_BOXREWARD_OPEN: [546, "int8"],
	/** number of the slab on the relic board, from 0; always 1 */
	CG_YJTREASURE_DICE_USE: [549, "int8", "int8"],
	/** number of the slab on the relic board, from 0; riddle id; number of the chosen answer, from 1 */
	CG_YJTREASURE_QUESTION_SELECT: [551, "int8", "int16", "int8"],
	CG_YJTREASURE_SAODANG: [552],
	/** number of the slab on the relic board, from 0; number of the chosen answer, from 1 */
	CG_YJTREASURE_SOUL_SELECT: [553, "int8", "int8"],
	/** number of the slab on the relic board, from 0 */
	CG_YJTREASURE_TOUCH_GRID: [554, "int8"],
	/** id of the goods */
	CG_YJTREASURE_TREASURESHOP_BUY: [555, "int16"],
	/** place in the team, from 1, of the hero who joins or leaves the fight */
	CG_YJTREASURE_UPDATE_FIGHT: [556, "int8"],
	/**
	 * the potion, a `Potion`; the hero's place in the team, from 1, or the number of the guards' slab on the relic
	 * board, from 0
	 */
	CG_YJTREASURE_USE_YAOJI: [557, "int8", "int8"],
	/** id of the day's bargain */
	CG_YJTREASURE_YJSHOPER_BUY: [559, "int16"],
	/** place of the card among those on offer, from 1; id of the card's hero */
	CG_ZHANBU_BUY_CARD: [38, "int8", "int32"],
	/** old places of the player's cards, from 1, in the new order, joined by "," */
	CG_ZHANBU_CHANGE_POS: [39, "string"],
	/** ids of the wished heroes joined by "," */
	CG_ZHANBU_HEART_HERO: [587, "string"],
	CG_ZHANBU_REFRESH_POOL: [41],
	/** place of the card among the player's cards, from 1; id of the card's hero */
	CG_ZHANBU_SELL_CARD: [42, "int8", "int32"],
	/** number of the wheel (1 or 2); `id` of the `LuckData` whose reward is claimed */
	CG_ZHUANPAN_GET_LUCK: [563, "int8", "int16"],
	/** number of the wheel (1 or 2); number of draws */
	CG_ZHUANPAN_GET_REWARD: [564, "int8", "int16"],
	/** number of the wheel (1 or 2) */
	CG_ZHUANPAN_REFRESH: [566, "int8"],
	/** 1 choose a hero, 2 claim a day's reward; activity id; place of the hero, or the day, from 1 */
	CG__ABS_ACT_HERO_LOGIN_PICK: [1114, "int8", "int32", "int32"],
} as const satisfies Rows;

/** The remaining requests, such as searches, replays, chat and settings. */
export const others = {
	CG_AA_DISCONNECT: [1, "int32", "int32"],
	/** id of an event in the week's timetable */
	CG_ACTTIMETABLE_ACT: [55, "int8"],
	CG_ASK_DISCONNECT: [61],
	/**
	 * login name (the server id, "-" and the account, or the account alone); timestamp; authentication key; language
	 * code; region code; `GLOBAL_USER_IP`; the platform's values as JSON
	 */
	CG_ASK_LOGIN: [62, "string", "int32", "string", "string", "string", "string", "string"],
	/** kind (1 proposal, 2 bug); subject; text */
	CG_BUG_REPORT: [99, "int8", "string", "string"],
	/**
	 * channel number; always empty; uuid of the private-chat partner (empty on the other channels, and for item links);
	 * text; kind (0 typed text, 7 an item link)
	 */
	CG_CHAT: [104, "int8", "string", "string", "string", "int8"],
	CG_CHAT_BAN: [105, "string", "int8"],
	/** channel number; rich text with the share link; kind (0 a battle replay, 1 a war report) */
	CG_CHAT_COMBAT_SHARE: [106, "int8", "string", "int8"],
	CG_CHAT_COMPLAIN_PLAYER: [107, "string"],
	/** uuid of the player to chat with privately */
	CG_CHAT_FRIEND_RECORD_ADD: [108, "string"],
	/** uuid of the private-chat partner */
	CG_CHAT_FRIEND_RECORD_BY_FRIEND: [109, "string"],
	/** uuid of the private-chat partner */
	CG_CHAT_FRIEND_RECORD_DEL: [110, "string"],
	CG_CHAT_FRIEND_RECORD_QUERY: [111],
	/** channel number; rich text with the hero link; bag index of the hero */
	CG_CHAT_HERO_SHARE: [112, "int8", "string", "int32"],
	/** uuid of the player whose card is shown */
	CG_CHAT_PLAYER_INFO: [113, "string"],
	/** channel number */
	CG_CHAT_RECORD_QUERY: [114, "int8"],
	CG_COMBAT_DEL_VIDEO: [123, "string"],
	/** replay uuid (empty = the player's last battle of that type); combat type (ignored if there is a uuid) */
	CG_COMBAT_LOOK_VIDEO: [125, "string", "int8"],
	CG_COMBAT_SAVE_VIDEO: [130],
	/** the new speed (1 or 2) */
	CG_COMBAT_SPEED: [132, "int8"],
	CG_COMBAT_VIDEO_QUERY: [133],
	/** uuid of the ranked player whose fight is replayed */
	CG_COPY_DRAGON_VIDEO_LOOK: [1120, "string"],
	CG_FAQ_QUERY_BASE: [168],
	/** question id */
	CG_FAQ_QUERY_DETAIL: [169, "int16"],
	/** part of a name */
	CG_FRIEND_FIND: [183, "string"],
	CG_FRIEND_RECOMMEND_LIST: [187],
	CG_FUWEN_GET_WAY_QUERY: [196],
	/** `id` of the finished `LevelGuideData` */
	CG_GUIDE_LV_FINISH: [929, "int32"],
	CG_GUIDE_QUEST_LV_INFO: [922, "int32", "int32"],
	/** id of the help text */
	CG_HELP_MISC_QUERY: [216, "int16"],
	/** hero id; always 0 */
	CG_HERO_BAG_STATIC: [221, "int32", "int8"],
	/** hero id; number of stars */
	CG_HERO_BOOK_SINGLE_QUERY: [225, "int32", "int8"],
	/** owner's role uuid; hero bag index */
	CG_HERO_SHARE_DATA: [245, "string", "int32"],
	/** one hero uuid, or several joined by vertical bars */
	CG_HERO_UPDATE_ZDL: [1111, "string"],
	/** floor; which win to replay (1 the latest, 2 the fastest, 3 the one with the lowest combat power) */
	CG_HUANGJINGTOWER_READ_VIDEO: [259, "int32", "int32"],
	/**
	 * kind (1 rune, 2 item, 3 equipment); index of the piece in its owner's bag (0 for items); item id; owner's role
	 * uuid (empty for the player's own)
	 */
	CG_ITEM_GET_BY_ID: [266, "int8", "int32", "int32", "string"],
	/** item id (hero experience item 111 or advance fruit 112) */
	CG_ITEM_GET_BY_ITEM_ID: [267, "int32"],
	/** hero id (0 = any hero); camp; number of stars */
	CG_ITEM_SUIPIAN_GETWAR_BY_HERO_ID: [268, "int32", "int8", "int8"],
	CG_JJCGODWAR_DANMU_QUERY: [349],
	/** text of the player's comment */
	CG_JJCGODWAR_DANMU_SPEAK: [358, "string"],
	/** `vestID` of the match */
	CG_JJCGODWAR_REPLAY: [287, "string"],
	/** `vestID` of the match */
	CG_JJCGODWAR_ZHANBAO: [289, "string"],
	/** replay id (JjcLadderLogNet.videoUuid) */
	CG_JJC_LADDER_REPEAT_VIDEO: [302, "string"],
	/** mail uuid */
	CG_MAIL_READ: [337, "string"],
	CG_MIDDLE_LOGIN: [339, "string"],
	CG_MIDDLE_LOGOUT: [340],
	CG_MIDDLE_PLAYING_STATUS: [341, "int8"],
	CG_MIDDLE_TRY_ENTER: [342, "int16"],
	/** panel id of the screen whose introduction the player has seen */
	CG_ROLESYSTEM_OPEN: [1109, "int16"],
	CG_ROLESYSTEM_QUERY: [390, "int16"],
	/** id of a newly unlocked system that the player opens */
	CG_ROLESYSTEM_TOUCH: [23, "int16"],
	/** kind (1 guild, 2 title); the guild uuid or the title id as text */
	CG_ROLE_INFO_ICON_QUERY: [1121, "int8", "string"],
	/** sex of the player (1 = male, 2 = female) */
	CG_ROLE_RANDOM_NAME: [400, "int8"],
	CG_SETTING_LANGUAGE: [1188, "int8"],
	/** volume of the music, from 0 to 1; volume of the effects; volume of the voices */
	CG_SETTING_SOUND: [1173, "float64", "float64", "float64"],
	/** sum of the `Setting` values that are on */
	CG_SETTING_SYSTEM: [401, "int32"],
	/** item id of the fragment */
	CG_SUIPIAN_HERO_SUMMON_QUERY: [439, "int32"],
	/** uuid of the stronghold's guild; replay id (`UnionWarDefLogNet.videoIndex`) */
	CG_UNION_WAR_VIDEO: [511, "string", "string"],
	/** report kind; report id */
	CG_WAR_REPORT_PLAY_BACK: [531, "int8", "string"],
	/** report kind; report id */
	CG_WAR_REPROT_HARM: [533, "int8", "string"],
	/** panel id of the group */
	CG_YUNYING_GROUP_LIST: [560, "int16"],
	/** panel id of the screen to open */
	CG_YUNYING_OPEN_LV: [561, "int16"],
	CG_YUNYING_UPDATE: [562, "int16"],
} as const satisfies Rows;

/** Requests for which no button waits, such as reports and pings. */
export const reports = {
	/** text of a hero comment */
	CG_CHAT_REPORT: [115, "string"],
	CG_CLIENT_ERROR: [118, "string"],
	CG_CLIENT_LOAD_ERROR: [119, "string"],
	/** combat type; progress in seconds, where each `CombatFrameNet` counts as 5 */
	CG_COMBAT_CLIENT_PASS_TIME: [122, "int8", "int16"],
	/** always 2 (the player has reached the town) */
	CG_CREATE_LOST_OSS: [139, "int8"],
	/** skip the summon animation (1) or not (0) */
	CG_DRAWCARD_SKIP_SET: [1130, "int8"],
	/** state of the player's real-name check, from the host page (0 = not verified) */
	CG_FMC_STATE: [175, "int8"],
	/** id of the finished step of the guide */
	CG_GUIDE_STEP_FINISH: [212, "int32"],
	CG_HEART_BEAT: [213],
	CG_HEART_BEAT_M: [214],
	CG_HERO_LIKE: [242],
	/** screen, as for `GameWorld.sendFps`; frame rate; the same frame rate again */
	CG_PHONE_FPS: [1145, "string", "int32", "int32"],
	/** A ping: its answer means that all earlier requests are done. So the server must answer requests in order. */
	CG_UNION_WAR_TIME: [50],
} as const satisfies Rows;

export const requests = { ...queries, ...actions, ...others, ...reports };

type RequestName = keyof typeof requests;

/** The kind that some of the `actions` have if their first value is 0. */
export const kindsAtZero: { [Name in RequestName]?: "query" | "other" } = {
	CG_FENJIE: "other",
	CG_HERO_CHIP_FENJIE: "other",
	CG_JJC_TARGET_FIND: "query",
};

/**
 * For queries whose answer is named differently. `CG_SHOP_QUERY` isn't listed, because its answer is `GC_SHOP_QUERY`.
 */
export const answers: { [Name in RequestName]?: keyof typeof messages } = {
	CG_DRILL_QUERY: "GC_DRILL_DIFF",
	CG_EQUIP_HECHENG_LOG_QUERY: "GC_EUQIP_HECHENG_LOG_QUERY",
	CG_FUWEN_REFINE_LIST_QUERY: "GC_FUWEN_ALL_LIST",
	CG_JJC_REWARD_QUERY: "GC_JJC_DAY_REWARD_QUERY",
	CG_MOSHOU_QUERY: "GC_MOSHOU_LVUP_QUERY",
	CG_ONLINE_REWARD_QUERY: "GC_ONLINE_REWARD_DATA",
	CG_UNION_FIND: "GC_UNION_RECOMMEND",
	CG_YJTREASURE_DABIAOREWARD: "GC_YJTREASURE_DABIAOREWARD_QUERY",
};
