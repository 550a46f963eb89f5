import type { Row } from "./kinds";
import * as Net from "./records";

/**
 * The messages from the server to the client. A row is the id, then the wire type of each value; its comment names the
 * values. If there are more than eight, each has its name beside it. The client ignores values without a name or with
 * the name "_", and messages without a comment.
 *
 * The top of records.ts explains states, flags and times. For the numbers of panels, systems and combat types, see
 * `PanelId`, `System` and `CombatType`.
 */
export const messages = {
	GC_ABS_365CARD_QUERY: [
		1138,
		"int32", // number of cards
		Net.PremiumGift, // the offer that the player must buy before he can claim rewards
		[Net.ItemData], // rewards of the collected cards that haven't been claimed
		[Net.ItemData], // rewards of all cards
		"int32", // cards collected
		"int16", // cards whose rewards have been claimed
		[Net.ItemData], // today's reward (the first item is shown)
		"int8", // 1 = today's card can be collected
		"int8", // 1 = the offer is bought
	],
	/** the currency of the event's shop, with the amount that the player has */
	GC_ABS_ACT_DROP_QUERY: [602, Net.ItemData],
	/** _; item bought */
	GC_ABS_ACT_DROP_SHOP_BUY: [599, "int32", Net.ItemData],
	/** the shop's currency; goods; 0 = show goods and gifts side by side, else as two tabs */
	GC_ABS_ACT_DROP_SHOP_QUERY: [603, Net.ItemData, [Net.AbsDropShopNet], "int32"],
	/**
	 * states of the seven daily prayers; 1 = the player can choose a hero; heroes to choose from; the reward, which is
	 * the same every day
	 */
	GC_ABS_ACT_EVERY_DAY_PRAY_QUERY: [1159, ["int32"], "int8", [Net.HeroSimple], [Net.ItemData], [Net.ItemData], "int32"],
	/** tasks; reward boxes, each for a number of claimed tasks; activity id */
	GC_ABS_ACT_EXCLUSIVE_TASK_QUERY: [1161, [Net.ExclusiveTask], [Net.ExclusiveTaskBox], "int32"],
	/**
	 * hero ids (the first names the featured hero); heroes; draws left until the featured hero is certain; price of one
	 * draw; price of ten draws
	 */
	GC_ABS_ACT_HERO_COME_QUERY: [1154, ["int32"], [Net.HeroSimple], "int8", Net.ItemData, Net.ItemData],
	/**
	 * states of the login days; place of the chosen hero in the next list, from 1 (0 = none is chosen yet); heroes; a
	 * reward for each day (none until a hero is chosen); _; number of login days this week
	 */
	GC_ABS_ACT_HERO_LOGIN_PICK_QUERY: [
		1115,
		["int32"],
		"int8",
		[Net.HeroSimple],
		[Net.ItemData],
		[Net.ItemData],
		"int32",
	],
	/** tasks; reward boxes, each for a number of claimed tasks */
	GC_ABS_ACT_HERO_LOG_QUERY: [597, [Net.HeroLogTask], [Net.HeroLogBox]],
	/** heroes on offer; activity id (sent back with a purchase); points with which the player can pay */
	GC_ABS_ACT_JIFEN_DRAW_QUERY: [906, [Net.AbsJiFenDraw], "int16", "int32"],
	/** draws so far; _; rewards for numbers of draws */
	GC_ABS_ACT_MANGHE_CJ_QUERY: [18, "int32", "int32", [Net.MangHeCjNet]],
	/** items drawn (1 or 10) */
	GC_ABS_ACT_MANGHE_DO: [591, [Net.ItemData]],
	GC_ABS_ACT_MANGHE_QUERY: [
		19,
		"int32", // start time
		"int32", // end time
		"int32", // 1 = without the discount gift
		"int32", // draws so far
		"int32", // draws that the next reward needs
		"int8", // number of rewards claimed for draws
		"int8", // number of the next reward, from 1 (the last one if all are claimed)
		Net.ItemData, // the next reward
		Net.ItemData, // price of one draw
		Net.ItemData, // price of ten draws
		Net.PremiumGift, // discount gift
		[Net.AbsMangHeMr], // daily tasks
		"int8", // 1 = show the tip about the list of rewards
		"int8", // draws left until the guaranteed red gear
	],
	/** 1 = first page; 1 = last page; items of this page with their chances */
	GC_ABS_ACT_MANGHE_RARE_QUERY: [20, "int8", "int8", [Net.MangHeItemRareNet]],
	/**
	 * hero ids (the first names the chosen hero); heroes to choose from; draws left until the chosen hero is certain;
	 * price of one draw; price of ten draws
	 */
	GC_ABS_ACT_PERPLE_HERO_QUERY: [598, ["int32"], [Net.HeroSimple], "int8", Net.ItemData, Net.ItemData],
	/**
	 * gifts; _; time when the gifts can be bought again (0 = at the end of the event); panel id of the page that shows
	 * the gifts
	 */
	GC_ABS_ACT_PREMIUM_GIFT_QUERY: [606, [Net.PremiumGift], "int32", "int32", "int32", "int16", "int8", "int32"],
	/** gifts; _; _; _; activity id (sent back with a purchase) */
	GC_ABS_ACT_WISH_GIFT_QUERY: [1157, [Net.WishGift], "int32", "int32", "int32", "int16", "int8", "int32"],
	/**
	 * ranking rows; the player's own row; rewards by rank range; activity id (721 or 722 = ranking by recharges, others
	 * = by summons)
	 */
	GC_ABS_BILLBOARD_QUERY: [1185, [Net.RankListNet], Net.RankListNet, [Net.RankListNet], "int32"],
	/** the day's deals; an offer for all of them together (the first is shown) */
	GC_ABS_HF_SECKILL_GIFT_QUERY: [1169, [Net.HfSeckillGiftNet], [Net.HfSeckillGiftNet]],
	/** the grand prize for spent diamonds; the other rewards */
	GC_ABS_HF_USE_DIAMOND_QUERY: [1170, Net.HfUseDiamondNet, [Net.HfUseDiamondNet]],
	/** the possible wishes; 1 = the player has made his wish */
	GC_ABS_HF_WISH_CUP_QUERY: [1171, [Net.HfWishCupNet], "int8"],
	GC_ABS_HF_WISH_CUP_SELECT: [1172, "int8"],
	/** gifts (the first that isn't sold out is shown) */
	GC_ABS_ND_CUSTOM_QUERY: [1150, [Net.NdCustomNet]],
	GC_ABS_ND_CUSTOM_SELECT: [1151, "int8"],
	/** rewards for the days on which the player logs in this week */
	GC_ABS_ND_SEVEN_DAY_QUERY: [1152, [Net.NdSevenDayNet]],
	/** daily tasks; weekly tasks; reward boxes; points that the player has collected for tasks this week */
	GC_ABS_ND_TASK_QUERY: [1153, [Net.NdTaskNet], [Net.NdTaskNet], [Net.NdTaskBoxNet], "int32", "int8", Net.BuyItem],
	/**
	 * a part of the rewards; yuan recharged; _; 1 = this is the last part; start time; end time (0 = the event never
	 * ends); panel id of the page that shows the rewards (3106 or 3309)
	 */
	GC_ABS_RECHARGE_BACK_QUERY: [1133, [Net.AbsRechargeBackNet], "int32", "int8", "int8", "int32", "int32", "int32"],
	/** one chest for each day of the week; activity id; today's weekday (1 = Monday) */
	GC_ABS_SURPRISE_CHEST_QUERY: [1143, [Net.DAY_SURPRISE_CHEST], "int32", "int8"],
	/** weekday of the chest (1 = Monday); progress towards the chest; its new `ChestState` of EventDefine.ts */
	GC_ABS_SURPRISE_CHEST_UPDATE: [1144, "int8", "int32", "int8"],
	/**
	 * _; the offer that sells the card; rewards by day; 1 = the player has the card; day of the card, from 1 (0 = no
	 * card)
	 */
	GC_ABS_WEEK_LYCARD_QUERY: [1139, "int32", Net.PremiumGift, [Net.AbsWeekLyCard], "int8", "int32"],
	/** what the player has reached this week, such as the number of summons; goals with their rewards */
	GC_ABS_XS_REACH_QUERY: [1186, "int32", [Net.AbsDabiaoNet]],
	/** rewards for single payments */
	GC_ABS_XS_SINGLE_REACH_QUERY: [1187, [Net.SingleDabiaoNet]],
	/** the prize's place on the wheel, from 1 */
	GC_ABS_ZHAN_BU_LUA_PAN_GET: [1118, "int32", "int32"],
	GC_ABS_ZHAN_BU_LUA_PAN_QUERY: [
		1116,
		Net.ItemData, // the token that a spin costs, with the amount that the player has
		[Net.ItemData], // the prizes, in their order on the wheel
		["int32"], // three counts of tokens: earned this week, given each week, given for each divined five-star hero
		[Net.ItemData], // the items that the player has won
		Net.ItemData,
		Net.ItemData,
		"string",
		"int32",
		"int32",
	],
	/** event id; text about its time; its description; its rewards; panel id of its screen */
	GC_ACTTIMETABLE_ACT: [623, "int8", "string", "string", [Net.ItemData], "int32"],
	/** the events of each day of the week */
	GC_ACTTIMETABLE_QUERY: [624, [Net.WeekActGroup]],
	GC_ACT_CUSTOMIZE_OPEN: [625, "int8"],
	GC_ACT_CUSTOMIZE_QUERY: [626, [Net.CustomizeStruct]],
	GC_ACT_CUSTOMIZE_SELECT: [627, "int8"],
	GC_ACT_HERO_RISE_LV_UP: [628, [Net.ItemData], "int32", "int8"],
	GC_ACT_HERO_RISE_OPEN: [629, "int8"],
	GC_ACT_HERO_RISE_QUERY_REWARD: [
		630,
		"int8",
		"int32",
		"int32",
		"int32",
		[Net.ItemData],
		[Net.HeroRiseReward],
		[Net.HeroRiseReward],
		[Net.HeroRiseTask],
		[Net.HeroRiseTask],
		[Net.HeroRiseTask],
	],
	GC_BAG_EQUIP_SELL_QUALITY: [1104],
	/** item id; count sold (0 in either = not sold) */
	GC_BAG_ITEM_SELL: [631, "int32", "int32"],
	/** the items in the bag, without equipment, runes, gold, diamonds and friendship points */
	GC_BAG_LIST: [632, [Net.ItemData]],
	GC_BAG_NORMB: [633],
	/** the banners of the main screen */
	GC_BANNER_QUERY: [634, [Net.BannerNet]],
	/** _; the reward of the bounties with a certain number of stars; that number */
	GC_BARTASK_CHOOSE_REWARD: [585, "int32", Net.ItemData, "int8"],
	/** rewards; 1 = some are doubled */
	GC_BARTASK_FINISH_ALL: [635, [Net.ItemData], "int8"],
	/** bounty id; rewards; 1 = doubled */
	GC_BARTASK_FINISH_TASK: [636, "int32", [Net.ItemData], "int8"],
	/**
	 * number of stars that at least one hero of the team needs; the camps that the team needs, one entry for each hero
	 * (0 = any)
	 */
	GC_BARTASK_GET_QUERY: [637, "int8", ["int8"]],
	GC_BARTASK_QUERY: [
		638,
		"int32", // seconds until new bounties
		Net.ItemData, // the item that pays for a refresh
		"int16", // price of a refresh in diamonds
		"int32", // number of bounties a day
		"int32",
		"int32",
		"int8", // free refreshes left
		"int8", // bounties that can still pay double
		"int8",
		"int8",
		[Net.BarTaskData], // bounties
	],
	/** number of stars of the bounties; rewards that the player can choose for them */
	GC_BARTASK_REWARD_QUERY: [586, "int8", [Net.ItemData]],
	/** _; the bounty that has started or ended */
	GC_BARTASK_UPDATE: [639, "int8", Net.BarTaskData, "int32"],
	GC_BATTLE_GOBACK_MAIN: [640, ["int16"]],
	GC_BATTLE_HANG_FIGHT: [641, [Net.HangFightNet], [Net.HangFightNet]],
	/**
	 * idle seconds so far; idle seconds after which the income stops; items so far; gold a minute; hero experience a
	 * minute; role experience a minute; VIP bonus in percent
	 */
	GC_BATTLE_HANG_QUERY: [642, "int32", "int32", [Net.ItemData], "int32", "int32", "int32", "int32"],
	GC_BATTLE_HANG_TIME_SPILL: [643, "int32"],
	GC_BATTLE_MAP_DROPITEMS_DETAIL: [644, "int32", [Net.ItemData]],
	GC_BATTLE_MAP_DROPITEMS_LIST: [645, [Net.BattleMapDropItemsNet]],
	/**
	 * seconds of idle time that the sweep counts for (the same when its rewards are doubled); gold; hero experience;
	 * VIP bonus in percent; items
	 */
	GC_BATTLE_MOPUP_FIGHT: [646, "int32", "int32", "int32", "int32", [Net.ItemData], "int8"],
	GC_BATTLE_MOPUP_QUERY: [
		647,
		[Net.ItemData], // items to expect
		"int8", // sweeps left today
		"int32", // price of the next sweep in diamonds
		"int8", // sweeps a day
		"int8", // 1 = the player has the month card that gives a free sweep
		"int32",
		"int32",
		"int32",
		"int32", // seconds of idle time that a sweep counts for (the same when its rewards are doubled)
		"string", // text about the month card
	],
	GC_BATTLE_NODE_DETAIL_QUERY: [648, "int32", "int32", "int32", "int32", "int32", [Net.ItemData], "string"],
	GC_BATTLE_NODE_QUERY: [649, "int32", [Net.BattleNodeInfo]],
	/** the player has reached a new chapter, so the world map will show how he walks there */
	GC_BATTLE_NODE_SET: [650],
	GC_BATTLE_QUERY: [
		651,
		"int32", // current stage, from 1 (one above the last when all are won)
		"string", // its name
		"int32", // its number in the chapter
		"int32", // role level needed to fight
		"int32", // number of the last stage
		"int32", // chapter id
		"string", // chapter name
		"int32", // chapter picture
		"int32", // map id (see `mapPrefab`)
		"int32", // idle seconds so far
		"int32", // idle seconds after which the income stops
		"int8", // 1 = the player can fight
		"int8", // red dot of the sweep
		"int32", // bounties that have not begun
		"int32", // number of bounties a day
		"int8", // red dot of the bounties
		"int8", // bounties that can still pay double
		[Net.Tongguan], // rewards for winning certain stages
		Net.BattleExtraDataSSZH,
		Net.CombatVideoStruct, // units of the idle battlefield
	],
	GC_BATTLE_REWARD_UP: [
		652,
		Net.ItemData, // gold that idling brings
		Net.ItemData, // hero experience
		Net.ItemData, // role experience
		Net.ItemData, // advance fruit
		"int32", // old rate of gold a minute
		"int32", // old rate of hero experience a minute
		"int32", // old rate of role experience a minute
		"int32", // old rate of advance fruit an hour
		"int32", // new rate of gold a minute
		"int32", // new rate of hero experience a minute
		"int32", // new rate of role experience a minute
		"int32", // new rate of advance fruit an hour
	],
	/** battle reports of the requested stage (may be empty) */
	GC_BATTLE_SHARK_QUERY: [653, [Net.BattleShark]],
	/** the chapters of the story */
	GC_BATTLE_WORLD_MAP_QUERY: [654, [Net.BattleWorldMap]],
	/** other players who are in the requested chapter */
	GC_BATTLE_WORLD_MAP_ROLELIST_QUERY: [655, [Net.RoleBase]],
	/** goal id; the players who reached it first */
	GC_BILLBOARD_AIM_DETAIL: [656, "int32", [Net.BillboardAimRoleNet]],
	GC_BILLBOARD_AIM_GET: [657, "int32"],
	/** `BoardKind`; _; goals of this ranking, each with a reward */
	GC_BILLBOARD_AIM_LIST: [658, "int8", "string", [Net.BillboardAimNet]],
	/** the leaderboards */
	GC_BILLBOARD_MAINLIST: [659, [Net.BillboardMainNet]],
	/** `BoardKind`; ranking rows; the player's own row */
	GC_BILLBOARD_QUERY: [660, "int8", [Net.BillboardItemNet], Net.BillboardItemNet],
	GC_BINGSHU_FORGET: [661, "int32", "int16", "int8"],
	GC_BINGSHU_LEARN: [662, "int32", "int16", Net.BingShuNet],
	GC_BINGSHU_LEARN_LIST: [663, "int8", [Net.BingShuLearnNet]],
	GC_BINGSHU_LEVELUP: [664, "int32", "int16", Net.BingShuNet],
	GC_BINGSHU_LEVELUP_QUERY: [665, "int32", "int16", Net.BingShuNet, [Net.BingShuLearnNet], "int32", [Net.ItemData]],
	GC_BINGSHU_QUERY: [666, "int32", "int16", [Net.BingShuNet], ["int8"]],
	/** the items of a box, from which the player can choose one */
	GC_BOX_QUERY: [667, [Net.ItemData]],
	/** _; _; text that is shown to the player, for example why a request was refused */
	GC_BROADCAST: [668, "int32", "int32", "string"],
	/** the feedback report is accepted */
	GC_BUG_REPORT: [669],
	GC_BUY_CHECK: [670, "int8", Net.BuyItem],
	/** _; parameter of the purchase, for the page that embeds the game */
	GC_BUY_TOKEN: [671, "string", "string"],
	GC_BUY_ZHUANPAN_CNT: [672],
	/** the gift code is accepted */
	GC_CDK: [673],
	/** a chat message */
	GC_CHAT: [674, Net.CHAT_ITEM],
	GC_CHAT_BAN_LIST: [675, [Net.CHAT_BAN_ITEM]],
	/** private-chat partners */
	GC_CHAT_FRIEND_RECORD: [676, [Net.RoleBase]],
	/** the private messages with one partner */
	GC_CHAT_FRIEND_RECORD_BY_FRIEND: [677, [Net.CHAT_ITEM]],
	GC_CHAT_NOT_READ_ALL: [678, "int32"],
	/** an announcement for the chat, which may also run across the screen */
	GC_CHAT_PAOMA: [679, Net.PAOMA_ITEM],
	/** another player's profile */
	GC_CHAT_PLAYER_INFO: [680, Net.ChatPlayInfo],
	/** the latest messages of a channel; number of unread messages in each channel */
	GC_CHAT_RECORD_QUERY: [681, [Net.CHAT_ITEM], [Net.CHAT_NOT_READ]],
	/** tips that the chat repeats from time to time */
	GC_CHAT_TIPS: [682, [Net.PAOMA_ITEM]],
	/** all titles, also those that the player doesn't have */
	GC_CHENGHAO_QUERY: [683, [Net.ChenghaoNet], "int16"],
	/** id of the task whose reward is claimed */
	GC_CHENGJIU_GET: [684, "int32"],
	/**
	 * tasks of the shown group (task id 0 is its badge); all task groups with their red dots; the attributes from all
	 * claimed tasks and badges; _; `SealQuery`
	 */
	GC_CHENGJIU_QUERY: [685, [Net.ChengjiuNet], [Net.ChengjiuList], [Net.Attr], "int8", "int8"],
	/** task group; _; text of the task that has just been reached */
	GC_CHENGJIU_SET: [686, "int8", "int32", "string"],
	GC_COMBAT_BEGIN: [
		687,
		"int8", // 1 = the battle had begun before the login
		"int8", // combat type
		"int16", // progress in seconds (a frame counts as 5)
		[Net.CombatHeroNet], // units
		[Net.CombatHelpNet], // guard dragons
		"int32", // map id
		[Net.CombatSkillConf], // how skills are shown
		[Net.CombatCmdConf], // how the `cmd` of a hit is shown (see `CombatHitNet`)
		[Net.CombatBufferConf], // how buffs are shown
		"int8", // playback speed
		[Net.Attr],
		[Net.Attr],
		"string", // attacker's name
		"string", // defender's name
		"string", // attacker's uuid
		"string", // defender's uuid
		"int16", // maximum number of rounds
		"int8", // 1 = a replay
		"int16",
		"string", // text about the attacker's bonds
		"string", // text about the defender's bonds
		"int16", // attacker's formation
		"int16", // defender's formation
		"int8",
		["int8"],
	],
	/** the battle's result */
	GC_COMBAT_FINISH: [688, Net.CombatFinishData],
	/** formations */
	GC_COMBAT_FORMATION_QUERY: [689, [Net.CombatFormationNet], "int32"],
	/** _; end flag (1 = last page); combat type; frames */
	GC_COMBAT_FRAME: [690, "int8", "int8", "int8", [Net.CombatFrameNet]],
	/** bonuses that a team gets for the camps of its heroes */
	GC_COMBAT_POS_ATTR_QUERY: [691, [Net.CombatPosAttrNet], [Net.Attr]],
	GC_COMBAT_POS_QUERY: [
		692,
		[Net.CombatTypeNet], // combat modes (for the editor, only those of its menu)
		"int16", // formation id
		[Net.CombatPosNet], // placed heroes
		[Net.CombatPosHelpNet], // the chosen skill of the guard dragon (`id`: its place, from 1)
		"int8", // combat type
		"int16", // map id (see `mapPrefab`)
		"int8", // 0 = the reinforcement's cell is locked
		"int16",
		"int8", // 0 = only store the line-up, else it is for the editor
		"int8", // combat type under which the line-up is stored
		"int8", // 1 = the dragon has no skills to choose from
		"string", // id of the chosen skill
		"int32", // total combat power
	],
	/** combat type; combat type under which its line-up is stored */
	GC_COMBAT_POS_UPDATE: [694, "int8", "int8"],
	/** replay uuid; combat type */
	GC_COMBAT_RETURN_RECORD: [695, "string", "int8"],
	/** playback speed of battles */
	GC_COMBAT_SPEED: [619, "int8"],
	GC_COMBAT_VIDEO_QUERY: [696, [Net.CombatVideoData]],
	/** _; number of dungeon runs bought (0 = none) */
	GC_COPY_BUY_CHALLENGE_CNT: [697, "int8", "int16", "int16"],
	/** _; `RoleAttr` of the currency; price of a dungeon run; runs bought today; runs that can be bought a day */
	GC_COPY_BUY_CHALLENGE_QUERY: [698, "int8", "int32", "int32", "int16", "int16"],
	GC_COPY_CHALLENGE_QUERY: [
		699,
		"int8", // dungeon type
		"int32",
		"int16", // runs left (0 = the next one must be bought)
		"int16", // runs left, including those that can still be bought
		"int8", // purchases left today
		"int32", // price of a run in diamonds
		"int8", // VIP level that allows more purchases (0 = none)
		[Net.CopyChallengeData], // tiers
		["int8"], // red dots of the tabs, one for each dungeon type
		["int32"], // role levels that unlock the tabs
	],
	/** number of the dungeon type's tab, from 0; red dot */
	GC_COPY_CHALLENGE_RED: [700, "int8", "int8"],
	/** _; _; runs left; 1 = the rewards are doubled */
	GC_COPY_CHALLENGE_SAODANG: [701, "int8", "int32", "int16", "int8"],
	/** _; _; the boss's special traits (affixes) */
	GC_COPY_DRAGON_BOSS_CITIAO: [582, "int32", "int8", [Net.DragonCiTiaoNet], "int8"],
	/** _; the boss's story; its skills */
	GC_COPY_DRAGON_BOSS_QUERY: [31, "int8", "string", [Net.SkillNet]],
	/**
	 * rank; damage of this fight; highest damage of the day; damage that the next reward needs (0 = no more rewards);
	 * result
	 */
	GC_COPY_DRAGON_FIGHT_END: [32, "int32", "float64", "float64", "float64", Net.CombatFinishData],
	/** rewards for damage; highest damage of the day; not 0 = open the pop-up with these rewards */
	GC_COPY_DRAGON_HURT_QUERY: [36, [Net.DragonHurtRewardNet], "float64", "int8"],
	GC_COPY_DRAGON_QUERY: [
		33,
		[Net.DragonRankNet], // top ranks
		[Net.DragonRankNet], // the player's row and the row just above it
		"int8", // 0 = open the lair's screen
		"float64", // highest damage of the day
		"float64", // damage that the next rewards need (0 = no more rewards)
		[Net.ItemData], // those rewards
		"int8", // 1 = those rewards are tripled
		[Net.ItemData], // rewards gained today
		"string", // name of the boss's first special trait
		"string", // name of the second
		"string", // name of the third
	],
	/** ranking rows; rewards by rank range */
	GC_COPY_DRAGON_RANK_QUERY: [34, [Net.DragonRankNet], [Net.DragonRankItemNet]],
	GC_COPY_LIST_QUERY: [702, [Net.CopyList]],
	GC_DAILYSHARE_SET: [703, "int8", "string"],
	/** box id; its new state */
	GC_DAILYTASK_GET_HUOYUEBOX: [704, "int16", "int8"],
	/** id of the task that has just been reached, or 0; tasks; boxes; the day's points */
	GC_DAILYTASK_QUERY: [705, "int32", [Net.DailyTaskData], [Net.DailyTaskHuoYueBox], "int16"],
	GC_DAILY_LEICHONG_QUERY: [706, "int32", [Net.DailyLeichongNet]],
	/** daily packs; an offer for all packs together; 1 = the free bag of the day can be claimed */
	GC_DAILY_LIBAO_QUERY: [707, [Net.DailyLibaoNet], Net.DailyLibaoQuickNet, "int8"],
	/** `DisconetCode`; reason */
	GC_DISCONNECT: [709, "int32", "string"],
	/** result of the draw; the new state of that draw type; `SummonSource` */
	GC_DRAWCARD_OP: [710, Net.DrawCardOpNet, Net.DrawCardNet, "int32"],
	/** draw types; points from draws; the scroll that pays for fate draws; 1 = draws skip their animation */
	GC_DRAWCARD_QUERY: [711, [Net.DrawCardNet], "int32", Net.ItemData, "int8"],
	/** how the chest is refilled (0 = it stays empty, 1 or 2 = number of the animation); chest number, from 1 */
	GC_DRILL_BOX_GET: [25, "int8", "int8"],
	/** difficulties; 1 = the player has never started a trial, so an explanation opens */
	GC_DRILL_DIFF: [712, [Net.DRILL_DIFF], "int8"],
	/** heroes hired today; heroes that friends lend; bag index of the hero that the player lends (0 = none) */
	GC_DRILL_FRIEND_HELP_QUERY: [713, [Net.DrillFriendHeroInfo], [Net.DrillFriendHeroInfo], "int32"],
	/** price of a revival in diamonds; revivals a day; revivals left */
	GC_DRILL_FUHUO_QUERY: [714, "int32", "int8", "int8"],
	/**
	 * heroes of the player that have fought, with the life that they have left; hired heroes; 1 = first page, 0 = more
	 * of the player's heroes
	 */
	GC_DRILL_HERO: [715, [Net.HeroSimple], [Net.DrillFriendHeroInfo], "int8", "int8"],
	/**
	 * next stage to beat, from 1; difficulty (1 to 3); chests; items that today's trial has brought; highest difficulty
	 * that the player has completed (0 = none)
	 */
	GC_DRILL_ID: [716, "int8", "int8", [Net.DRILL_BOX], [Net.ItemData], "int8"],
	/**
	 * stage number, from 1; server name of the player whose team defends the stage; that player; rewards of the stage;
	 * heroes of the defending team, with their hit points; 1 = the rewards are doubled
	 */
	GC_DRILL_INFO: [717, "int8", "string", Net.RoleBase, [Net.ItemData], [Net.HeroSimple], "int8"],
	GC_DRILL_REWARD_PREVIEW: [718, [Net.DRILL_INFO]],
	/** number of the last stage that was swept (won without a fight); rewards; 1 = the rewards are doubled */
	GC_DRILL_SAODANG_ITEM: [719, "int32", [Net.ItemData], "int8"],
	/**
	 * kind of analytics event ("login" or "charge"); its first number (for a charge, the amount in US dollars); its
	 * second number; content id for the analytics
	 */
	GC_DUDI_REPORT: [822, "string", "int32", "int32", "string"],
	/** the player enters the town, after the login or the opening fight */
	GC_ENTER_CITY: [720],
	/** item id; bag index; the equipment that is now at this index (empty = it was removed) */
	GC_EQUIP_BAG_CHANGE: [721, "int32", "int16", [Net.ItemData]],
	/** all equipment in the bag */
	GC_EQUIP_BAG_LIST: [722, [Net.ItemData]],
	GC_EQUIP_BOOK_QUERY: [723, "int8", [Net.ItemData]],
	/** the equipment is decomposed */
	GC_EQUIP_FEN_JIE_DO: [11],
	/** items that the player gets for decomposing the chosen equipment */
	GC_EQUIP_FEN_JIE_QUERY: [6, [Net.ItemData]],
	GC_EQUIP_HECHENG_DETAIL_QUERY: [724, "string"],
	/** the equipment that was forged */
	GC_EQUIP_HECHENG_DO: [725, Net.ItemData],
	/** all equipment that was forged */
	GC_EQUIP_HECHENG_ONE_KEY_RETURN: [726, [Net.ItemData]],
	/**
	 * equipment slot (the `subType` of its items); recipes for this slot; what the player gets if he forges as much as
	 * possible, with the total price; red dot of each slot
	 */
	GC_EQUIP_HECHENG_QUERY: [727, "int8", [Net.EquipHechengData], Net.OneKeyHeChengList, ["int8"]],
	GC_EQUIP_PUT_LIST: [13, "int8", [Net.PutEquip]],
	/** _; the piece with rolled attributes that have not been saved (empty = none); price of the next roll */
	GC_EQUIP_RAMDOM_QUERY: [10, Net.ItemData, [Net.ItemData], [Net.ItemData]],
	/** records of the forged equipment, the newest first */
	GC_EUQIP_HECHENG_LOG_QUERY: [728, [Net.EquipLogs]],
	GC_EXCLUSIVE_SERVER: [43],
	GC_EXPLAIN_DETAIL: [729, "int16", "string", "string"],
	/** frequently asked questions */
	GC_FAQ_QUERY_BASE: [730, [Net.FAQ_ITEM]],
	/** question id; answer */
	GC_FAQ_QUERY_DETAIL: [731, "int16", "string"],
	/** `Decompose` (0 = preview, 1 = done); items that the player gets for what he decomposes */
	GC_FENJIE: [732, "int8", [Net.ItemData]],
	/**
	 * tier of the first-recharge gifts (1 or 2); gifts of this tier; yuan that the player has recharged; red dot of
	 * each tier
	 */
	GC_FIRST_CHARGE_GIFT_QUERY: [733, "int8", [Net.FirstChargeNet], "int32", ["int8"]],
	/** a new friend */
	GC_FRIEND_ADD: [735, Net.FriendNet],
	/** a player who wants to be a friend */
	GC_FRIEND_ADD_NOTIFY: [736, Net.FriendNet],
	/** uuid of the player to whom the friend request was sent */
	GC_FRIEND_ADD_OK: [737, "string"],
	/** the player who was added to the blacklist */
	GC_FRIEND_BLACK_ADD: [738, Net.FriendNet],
	/** uuid of the player who was removed from the blacklist */
	GC_FRIEND_BLACK_DEL: [739, "string"],
	/** the blacklist */
	GC_FRIEND_BLACK_QUERY: [740, [Net.FriendNet]],
	/** uuid of the former friend */
	GC_FRIEND_DEL_NOTIFY: [741, "string"],
	/** players found */
	GC_FRIEND_FIND: [742, [Net.FriendNet]],
	/** friendship points gained */
	GC_FRIEND_GET_ALL_HEART: [743, "int32"],
	/** friends; how many friends a player can have; hearts collected today; hearts that can be collected a day */
	GC_FRIEND_LIST: [744, [Net.FriendNet], "int8", "int8", "int8"],
	/** suggested friends */
	GC_FRIEND_RECOMMEND_LIST: [745, [Net.FriendNet]],
	/** uuid of the player whose friend request was removed */
	GC_FRIEND_REQUEST_DEL: [746, "string"],
	/** the players who want to be friends */
	GC_FRIEND_REQUEST_LIST: [747, [Net.FriendNet]],
	/** a friend whose data has changed */
	GC_FRIEND_UPDATE: [748, Net.FriendNet],
	/** worn runes that can be refined (one page); 1 = last page */
	GC_FUWEN_ALL_LIST: [749, [Net.RefineFuwenList], "int8"],
	GC_FUWEN_ATTR_QUERY: [750, [Net.Attr], [Net.Attr]],
	/** item id; bag index; the rune that is now at this index (empty = it was removed) */
	GC_FUWEN_BAG_CHANGE: [751, "int32", "int16", [Net.ItemData]],
	/** all runes in the bag */
	GC_FUWEN_BAG_LIST: [752, [Net.ItemData]],
	/** the rune that the player gets for his smelting value (points from failed merges) */
	GC_FUWEN_EXCHANGE: [753, Net.ItemData],
	/** the rune that the player can get for his smelting value (points from failed merges) */
	GC_FUWEN_EXCHANGE_QUERY: [754, Net.ItemData],
	GC_FUWEN_FENJIE: [755],
	/** a rune, with the ways to get it */
	GC_FUWEN_GET_WAY_QUERY: [756, Net.ItemData, "string", "string"],
	/**
	 * smelting value gained by a failed merge of runes; the player's smelting value afterwards; the rune that he keeps
	 */
	GC_FUWEN_HECHENG_FAIL: [757, "int16", "int16", Net.ItemData],
	GC_FUWEN_HECHENG_QUERY: [
		758,
		"int8", // chance of success in percent (0 = too few runes)
		"int32", // price in gold
		Net.ItemData, // the rune that would be made
		"int16", // the player's smelting value
		"int16", // smelting value that the exchange needs
		"string", // text about the attributes and skills of the new rune
		"string", // text about a failure, or about too few runes
		[Net.Attr], // lowest value of each attribute
		[Net.Attr], // highest value of each attribute
	],
	/** rune made */
	GC_FUWEN_HECHENG_SUCCESS: [759, Net.ItemData],
	/** hero id; hero bag index; rune slot emptied */
	GC_FUWEN_PUTOFF: [760, "int32", "int16", "int8"],
	/** hero id; hero bag index; rune slot; rune now worn */
	GC_FUWEN_PUTON: [761, "int32", "int16", "int8", Net.ItemData],
	/** skills that runes of one tier can have; the tier */
	GC_FUWEN_RARE_SKILL_QUERY: [762, [Net.FuwenSkillInfo], "int8"],
	/** the rune after the refining stage (item id 80006 if all stages are done, else 80005) */
	GC_FUWEN_REFINE_DO: [763, Net.ItemData],
	/** the rune that all refining stages together make */
	GC_FUWEN_REFINE_PREVIEW_QUERY: [764, Net.ItemData],
	/** the rune after the next refining stage; materials needed; texts of the refining stages */
	GC_FUWEN_REFINE_QUERY: [765, Net.ItemData, [Net.ItemData], [Net.RefineDesc]],
	/** the rune with the skills that were just saved */
	GC_FUWEN_REFRESH_DO: [766, Net.ItemData],
	/**
	 * the rune; the same rune with rolled skills; price of the next roll; 1 = there are rolled skills that have not
	 * been saved
	 */
	GC_FUWEN_REFRESH_QUERY: [767, Net.FuWen, Net.FuWen, [Net.ItemData], "int8", "int8"],
	/** the player's smelting value, which rises when a merge of runes fails */
	GC_FUWEN_SMELT_VAL_QUERY: [768, "int16"],
	/** new slot state (0 = locked); rune slot (1 or 2) */
	GC_FUWEN_UNLOCK_GRID: [769, "int8", "int8"],
	GC_GIFT_PACK_QUERY: [770, [Net.GiftPackNet]],
	/** tutorial steps that the player has not finished */
	GC_GUIDE_STEP: [771, [Net.GuideStepNet]],
	/** server time in seconds, as the answer to a heartbeat */
	GC_HEART_BEAT: [772, "int32"],
	/** camp; heroes of this camp that can be made from others, with what each needs */
	GC_HECHENG_QUERY: [773, "int8", [Net.HECHENG_DATA], "int8"],
	/** red dot of each camp */
	GC_HECHENG_REDS: [774, ["int8"]],
	GC_HELP_MISC_CHUNJIE_QUERY: [775, [Net.SetNewYearHelp]],
	GC_HELP_MISC_MAYI_QUERY: [776, [Net.SetNewYearHelp]],
	GC_HELP_MISC_NEW_YEAR_QUERY: [777, [Net.SetNewYearHelp]],
	GC_HELP_MISC_QINGRENJIE_QUERY: [778, [Net.SetNewYearHelp]],
	/** help id; title; 1 = usually shown in a tip, 2 = shown in a window; text */
	GC_HELP_MISC_QUERY: [779, "int16", "string", "int8", "string"],
	/** a hero that is new in the bag or has changed */
	GC_HERO_BAG_ADD: [780, Net.HeroSimple],
	/** bag index of a hero that was removed */
	GC_HERO_BAG_DELETE: [781, "int16"],
	/** which heroes have a red dot */
	GC_HERO_BAG_DOTS: [782, [Net.HeroBagDotNet], "int8"],
	/**
	 * hero bag index; the hero's level, power, attributes and skills; red dot of the level-up; red dot of the next
	 * grade; red dot of the equipment and runes; red dot of the next star
	 */
	GC_HERO_BAG_DYNAMIC: [783, "int16", Net.HeroDynamic, "int8", "int8", "int8", "int8", "int8"],
	/** the requested kind of hero, at the highest level that its stars allow */
	GC_HERO_BAG_DYNAMIC_BY_ID: [784, Net.HeroDynamic],
	/** all heroes of the player */
	GC_HERO_BAG_LIST: [785, [Net.HeroSimple]],
	/** 1 = the hero is locked, 0 = unlocked; hero id; hero bag index */
	GC_HERO_BAG_LOCK: [786, "int8", "int32", "int32"],
	/** name, job, skills and other data of a kind of hero */
	GC_HERO_BAG_STATIC: [787, Net.HeroStatic],
	/** hero id; _; biography; its reward; 1 = the player has ever owned the hero; 1 = the reward is claimed */
	GC_HERO_BOOK_LIEZHUAN_QUERY: [788, "int32", Net.HeroDynamic, "string", Net.ItemData, "int8", "int8", "int8"],
	/** camp; book entries of that camp; red dot of each camp */
	GC_HERO_BOOK_QUERY_CS: [789, "int8", [Net.HeroBookMsg], ["int8"]],
	/** the requested hero, for its page in the hero book */
	GC_HERO_BOOK_SINGLE_QUERY: [790, Net.HeroSimple],
	/** how many heroes the bag can hold; price of more space in diamonds (0 = no more for sale) */
	GC_HERO_CAP_QUERY: [791, "int16", "int32"],
	/** heroes and items that the player gets back for the rebirth of a hero */
	GC_HERO_CHONGSHENG_DO: [792, [Net.ItemData]],
	/** hero id; hero bag index; the hero's stars after the rebirth; price; advance fruits that the player gets back */
	GC_HERO_CHONGSHENG_QUERY: [793, "int32", "int16", "int32", Net.ItemData, Net.ItemData],
	/** hero id; hero bag index; equipment slot that was emptied */
	GC_HERO_EQUIP_PUTOFF: [794, "int32", "int16", "int8"],
	/** hero id; hero bag index; equipment that was put on */
	GC_HERO_EQUIP_PUTON: [795, "int32", "int16", Net.ItemData],
	/**
	 * hero id; hero bag index; worn equipment; state of each rune slot (0 = locked); worn runes, each with its slot;
	 * red dot of each equipment slot; red dot of each rune slot
	 */
	GC_HERO_EQUIP_QUERY: [796, "int32", "int16", [Net.ItemData], ["int32"], [Net.FuwenMsg], ["int8"], ["int8"]],
	GC_HERO_GL_DOT_QUERY: [797, "int8"],
	/** the player has new points in the work pass */
	GC_HERO_GROWUP_BUY_JIFEN: [693, "int32", "int32", "int32"],
	/** the player's progress in the work pass, after he has bought its paid rewards */
	GC_HERO_GROWUP_BUY_OK: [613, Net.HeroGrowUpNet],
	/** paid rewards of the work pass; their price; 1 = the player has bought them */
	GC_HERO_GROWUP_KING_QUERY: [614, [Net.ItemData], Net.BuyItem, "int8"],
	GC_HERO_GROWUP_LVUP: [615, "int32", [Net.ItemData], "int8"],
	/** the player's progress in the work pass; rewards of its levels */
	GC_HERO_GROWUP_REWARD_QUERY: [616, Net.HeroGrowUpNet, [Net.HeroGrowUpRewardNet], Net.HeroGrowUpRewardExNet],
	/**
	 * the player's progress in the work pass; `WorkTaskKind`; tasks of that kind; red dot of each kind; seconds until
	 * new tasks
	 */
	GC_HERO_GROWUP_TASK_QUERY: [
		617,
		Net.HeroGrowUpNet,
		"int8",
		[Net.HeroGrowUpTaskNet],
		["int8"],
		"int32",
		"int32",
		"int32",
		"int32",
	],
	GC_HERO_GROWUP_TASK_REFRESH: [618],
	/** _; _; the hero after its regression to fewer stars; items that the player gets back; heroes that he gets back */
	GC_HERO_HUITUI: [798, "int32", "int32", Net.HeroSimple, [Net.ItemData], [Net.HeroSimple]],
	/**
	 * hero id; hero bag index; _; the hero as it would be after its regression to fewer stars; price; items that the
	 * player would get back; heroes that he would get back
	 */
	GC_HERO_HUITUI_QUERY: [
		799,
		"int32",
		"int32",
		Net.HeroSimple,
		Net.HeroSimple,
		Net.ItemData,
		[Net.ItemData],
		[Net.HeroSimple],
	],
	GC_HERO_JUEXING_DO: [
		800,
		"int32", // hero id
		"int16", // hero bag index
		Net.HeroJueXingHeroNet, // the hero before it gained a star
		Net.HeroJueXingHeroNet, // the hero now
		"int8",
		[Net.SkillNet], // improved skills
		[Net.ItemData], // items that the player gets back for the heroes that were used up
		"int16", // level cap before
		"int16", // level cap now
	],
	/** what the hero's next star needs and improves */
	GC_HERO_JUEXING_QUERY: [801, Net.HeroJueXingNet],
	GC_HERO_JUEXING_QUERY_MAX: [802, "int32", "int16"],
	GC_HERO_LEVEL_UP: [803, "int32", "int16"],
	/** hero id; hero bag index; items returned */
	GC_HERO_RESET: [804, "int32", "int32", [Net.ItemData]],
	/**
	 * hero id; hero bag index; price of the reset in diamonds; the hero's level after the reset; its grade after the
	 * reset; items that the player would get back
	 */
	GC_HERO_RESET_QUERY: [805, "int32", "int32", "int32", "int8", "int8", [Net.ItemData]],
	/** a player's hero, with its equipment and runes */
	GC_HERO_SHARE_DATA: [806, Net.HeroShareData],
	GC_HERO_STRATEGY_QUERY: [
		807,
		Net.SimpleMsg,
		Net.HeroStats,
		[Net.HeroManito],
		"string",
		"int32",
		"int32",
		Net.HeroSimple,
		Net.HeroDynamic,
		Net.HeroStatic,
	],
	/**
	 * numbers of the compared aspects (1 level, 2 grade, 3 stars, 4 equipment, 5 runes); two scores for each aspect:
	 * the hero's, and the best on the server
	 */
	GC_HERO_STRONG_QUERY: [808, ["int8"], ["int32"]],
	/** the hero after it was turned into another kind of hero */
	GC_HERO_TEN_ZHIHUAN: [809, Net.HeroSimple],
	/**
	 * the item that a replacement costs; ids of the possible new heroes; stars of the copies of the new hero that are
	 * used up; lowest stars of a hero that can be replaced; number of copies for each number of stars, beginning with
	 * the lowest; price for each number of stars, beginning with the lowest
	 */
	GC_HERO_TEN_ZHIHUAN_QUERY: [810, Net.ItemData, ["int32"], "int8", "int8", ["int8"], ["int8"]],
	/** the requested hero has left all formations and bond slots */
	GC_HERO_UPDATE_ALL_POS: [1107],
	/** uuids of heroes, with their present combat power */
	GC_HERO_UPDATE_ZDL: [1112, [Net.CombatHeroZdl]],
	/** hero id; hero bag index */
	GC_HERO_UPGRADE_DO: [811, "int32", "int16"],
	/** hero id; hero bag index; what the hero's next grade needs and improves */
	GC_HERO_UPGRADE_QUERY: [812, "int32", "int16", Net.HeroUpgadeData],
	GC_HUANGJINGTOWER_BUY_TILI_DO: [813, "int8", "int8", "int32"],
	GC_HUANGJINGTOWER_BUY_TILI_QUERY: [814, "int32", "int32", Net.ItemData],
	/**
	 * floor; the guards' power; 1 = the floor is cleared; free sweeps left; _; guards; rewards of the first win; sweep
	 * rewards
	 */
	GC_HUANGJINGTOWER_FIGHT_QUERY: [
		815,
		"int32",
		"int32",
		"int8",
		"int32",
		"int8",
		[Net.HeroSimple],
		[Net.ItemData],
		[Net.ItemData],
	],
	GC_HUANGJINGTOWER_KING_REWARD: [816, [Net.ItemData], [Net.ItemData], Net.BuyItem],
	GC_HUANGJINGTOWER_LV_ALLHUMAN: [817, [Net.RoleBase]],
	GC_HUANGJINGTOWER_QUERY: [
		818,
		"int32", // the next floor to win (one above the last when all are won)
		"int32", // stamina
		"int8", // highest stamina
		"int32", // seconds until the next point of stamina
		"int8", // red dot of the rewards
		[Net.HuanJingTowerData], // floors
		[Net.HuangJingTowerThreeRank], // the best climbers
		"int8",
		"int32",
	],
	/** floor; wins on this floor that players can watch (may be empty) */
	GC_HUANGJINGTOWER_QUERY_FIGHT_DATA: [819, "int32", [Net.HuangJingTowerRecord]],
	GC_HUANGJINGTOWER_REWARD_GET: [820, "int8"],
	/** tab (1 to 3); floors cleared; rewards of the tab */
	GC_HUANGJINGTOWER_REWARD_QUERY: [
		821,
		"int8",
		"int32",
		[Net.HuangJingTowerReward],
		"int16",
		"int8",
		"int32",
		["int32"],
	],
	/** item id; its new count; changed items */
	GC_ITEM_BAG_CHANGE: [823, "int32", "float64", [Net.ItemData]],
	GC_ITEM_BUY: [824, "int32"],
	/** result (1 = bought) */
	GC_ITEM_BUY_DO: [825, "int8"],
	/** price of one (currency id and amount); the item to buy */
	GC_ITEM_BUY_QUERY: [826, Net.ItemData, Net.ItemData],
	/** the requested item */
	GC_ITEM_GET_BY_ID: [827, Net.ItemData],
	/** the requested item, which is hero experience or the advance fruit */
	GC_ITEM_GET_BY_ITEM_ID: [828, Net.ItemData],
	/**
	 * 1 = each item is shown in a toast, else all in a pop-up (but not over the summon screen); items that the player
	 * has got
	 */
	GC_ITEM_GET_LIST: [829, "int8", [Net.ItemData]],
	/** the fragment for the requested hero, or a similar one if it has none */
	GC_ITEM_SUIPIAN_GETWAR_BY_HERO_ID: [830, Net.ItemData],
	GC_ITEM_USE: [831, "int32"],
	/** all bonds, each with the heroes that activate it */
	GC_JIBAN_PREVIEW: [832, [Net.JibanInfoNet]],
	/** all bonds; bond slots of the requested combat type */
	GC_JIBAN_QUERY: [833, [Net.JibanInfoNet], [Net.JibanPosNet]],
	/** bond slots of a combat type (empty = it has none of its own); that combat type */
	GC_JIBAN_QUERY_ALL: [590, [Net.JibanPosNet], "int8"],
	GC_JIBAN_UPDATE: [834],
	/** gold obtained; number of the gold offer, from 1 */
	GC_JINBI_EXCHANGE_DO: [835, Net.ItemData, "int32"],
	/**
	 * gold of each offer; how often each offer can still be used today; price of each offer in diamonds (0 = free);
	 * seconds until the next day
	 */
	GC_JINBI_EXCHANGE_QUERY: [836, ["int32"], ["int8"], ["int32"], "int32"],
	/** ranking rows; the player's own row */
	GC_JJCGODWAR_BOARD_QUERY: [837, [Net.GodWarRank], Net.GodWarRank],
	/** price of a comment; comments that move across the screen */
	GC_JJCGODWAR_DANMU_QUERY: [593, Net.ItemData, [Net.GodWarDanMu]],
	/** uuid of the sender; text of the new comment */
	GC_JJCGODWAR_DANMU_SPEAK: [594, "string", "string"],
	/** the three best players of the tournament; the time of its end */
	GC_JJCGODWAR_FINISH: [838, [Net.RoleBase], "int32"],
	/** state of the tournament that begins; the winner's reward */
	GC_JJCGODWAR_ICON: [839, Net.GodWarNowState, [Net.ItemData]],
	/**
	 * the two sides of the match that players bet on; the tournament's state; uuid of the player on whom this player
	 * has bet (empty = no bet); coins that he has for bets; replay id of the match (empty = none yet); _; the highest
	 * stake
	 */
	GC_JJCGODWAR_JINGCAI: [840, [Net.JingCaiTeam], Net.GodWarNowState, "string", "int32", "string", "int8", "int32"],
	GC_JJCGODWAR_JINGCAI_CHECK: [841, "int32", "int32"],
	/** the player's bets */
	GC_JJCGODWAR_JINGCAI_MY: [842, [Net.JingCaiRecord]],
	GC_JJCGODWAR_JINGCAI_TIP: [843, [Net.ItemData]],
	GC_JJCGODWAR_JINGCAI_WIN: [844, "int8", Net.ItemData, "int32"],
	/** uuid of the liked player; how many likes that player has now */
	GC_JJCGODWAR_MOBAI: [845, "string", "int32"],
	/**
	 * the two sides of the player's match (empty = no match); the tournament's state; replay id of the match (empty =
	 * none yet); 1 = the player has been knocked out
	 */
	GC_JJCGODWAR_MYMATCH: [846, [Net.GodWarTeam], Net.GodWarNowState, "string", "int8", "int8"],
	GC_JJCGODWAR_NOWSTATE: [847, Net.GodWarNowState],
	/** the tournament's state; the rounds of the requested part of the bracket */
	GC_JJCGODWAR_PAIWEI_QUERY: [848, Net.GodWarNowState, [Net.GodWarCombatGroup]],
	/** _; the three best players of the last finished tournament; _; _; `KingStage`; `KingPhase` */
	GC_JJCGODWAR_QUERY: [849, "int32", [Net.GodWarTopThree], "int16", "int16", "int8", "int8", "int32", "int32"],
	/** rewards by rank range */
	GC_JJCGODWAR_RANK_REWARD: [850, [Net.GodWarRankReward]],
	/** the player's rank in the finished tournament; his fights in it; his wins in it */
	GC_JJCGODWAR_RANK_TIP: [851, "int16", "int16", "int16"],
	/** the player's finished matches */
	GC_JJCGODWAR_RECORD: [852, [Net.GodWarRecord]],
	GC_JJCGODWAR_TEAM: [853, [Net.GodWarTeam]],
	/**
	 * replay id of the match; 1 = the player has won (in a match of others, the attacker); statistics of each unit;
	 * attacker and defender
	 */
	GC_JJCGODWAR_ZHANBAO: [854, "string", "int8", [Net.CombatResultNet], [Net.RoleBase]],
	/**
	 * the league, the king tournament and the thrones, for the arena's main screen; league fights that still pay double
	 * today; how often the player has been liked in the league
	 */
	GC_JJC_ACT_LIST: [855, [Net.JJCActNet], "int8", "int32"],
	GC_JJC_AFTER_FIGHT: [
		856,
		"int8", // result (1 = win)
		"int16", // attacker's score
		"int16", // attacker's score change
		Net.RoleBase, // attacker (the player)
		Net.RoleBase, // defender
		"int16", // defender's score
		"int16", // defender's score change
		[Net.ItemData], // rewards
		"int8", // 1 = the rewards are doubled
	],
	/** another player has attacked the player */
	GC_JJC_CHAMPION_BE_CHALLENGE: [857],
	/** ranking rows; the player's own row; red dots, with the indexes of `LeagueDot` */
	GC_JJC_CHAMPION_BILLBOARD_QUERY: [858, [Net.JJC_MEMBER], Net.JJC_MEMBER, ["int8"]],
	/** how often the liked player has been liked */
	GC_JJC_CHAMPION_WORSHIP: [859, "int32", "int8"],
	/** `PrizeKind`; own rank; seconds until the rewards are paid; rewards by rank range; own reward */
	GC_JJC_DAY_REWARD_QUERY: [860, "int8", "int32", "int32", [Net.JJC_REWARD_ITEM], [Net.ItemData]],
	/**
	 * 1 = the attacker has won; attacker's rank after the fight; places that the attacker has gained; defender's rank
	 * after the fight; places that the defender has gained (negative = lost); attacker; defender; rewards
	 */
	GC_JJC_LADDER_AFTER_FIGHT: [
		1119,
		"int8",
		"int32",
		"int32",
		"int32",
		"int32",
		Net.RoleBase,
		Net.RoleBase,
		[Net.ItemData],
	],
	/** ranking rows; the player's own row; own rank */
	GC_JJC_LADDER_BOARD: [861, [Net.JjcLadderRoardNet], Net.JjcLadderRoardNet, "int32"],
	GC_JJC_LADDER_BUYCNT: [862, "int32", "int32", "int32"],
	/** free challenges left */
	GC_JJC_LADDER_COMBAT_ONEKEY: [863, "int32"],
	/** the player's latest fights; the latest attacks on the best players */
	GC_JJC_LADDER_LOG: [864, [Net.JjcLadderLogNet], [Net.JjcLadderLogNet]],
	/** the three best players of the ladder (may be empty) */
	GC_JJC_LADDER_MOBAI_QUERY: [865, [Net.JjcLadderMobaiNet]],
	/** the ladder screen's data */
	GC_JJC_LADDER_QUERY: [866, Net.JjcLadderData],
	/** rewards by rank range; own rank; own reward */
	GC_JJC_LADDER_REWARD_QUERY: [867, [Net.JjcLadderRewardNet], "int32", [Net.ItemData]],
	/** activities that several servers share (the client uses only that of the ladder) */
	GC_JJC_MIDDLE_ACT_LIST: [868, [Net.JJCActNet]],
	GC_JJC_QUERY: [
		869,
		"int32", // the player's rank
		"int32", // his score
		"int32", // seconds until the season ends
		"int32", // free fights left
		"int32", // fights in this season
		["int8"], // red dots, with the indexes of `LeagueDot`
		[Net.JJC_BOX], // chests
		"int32", // power of his defence team
		Net.ItemData, // the arena ticket
		"int8",
	],
	/** the player's latest fights in the league */
	GC_JJC_RECORD_QUERY: [870, [Net.JJC_RECORD], "int8"],
	GC_JJC_SEASON_END: [871],
	/** opponents that the player can attack */
	GC_JJC_TARGET_FIND: [872, [Net.JJC_MEMBER], "int8"],
	GC_KT_TOKEN: [873, "string", "string", "int8"],
	GC_LEICHONG_HAOLI_GET: [874, "int16"],
	GC_LEICHONG_HAOLI_QUERY: [875, [Net.LeichongHaoliNet], "int16"],
	GC_LEIJICHONGZHI_GET: [876, "int16"],
	GC_LEIJICHONGZHI_QUERY: [877, [Net.LeijiChongzhiNet], "int32", "int32"],
	/** groups of tutorial steps (the client removes the steps of finished groups) */
	GC_LEVEL_GUIDE: [930, [Net.LevelGuideData]],
	/** the player's new level */
	GC_LEVEL_UP: [878, Net.LevelUpData],
	/** rewards by rank range; number of the range with the player's rank, from 1 (0 = none) */
	GC_LIANYU_BOARD_REWARD_QUERY: [879, [Net.LianyuBoardRewardNet], "int8"],
	/**
	 * next floor of the abyss; name of the formation; _; bonuses for that floor to choose from; heroes of the team,
	 * with the life that they have left
	 */
	GC_LIANYU_BUFFER_SELECT_LIST: [880, "int32", "string", "int32", [Net.ItemData], [Net.HeroSimple]],
	/** the day's rewards, each for a number of won floors; how many of them have been paid */
	GC_LIANYU_DAILY_REWARD_QUERY: [881, [Net.LianyuDailyRewardNet], "int8"],
	/** prizes of the finished climb in the abyss; result of its last fight */
	GC_LIANYU_FIGHT_FINISH: [882, [Net.ItemData], [Net.CombatFinishData]],
	/** data of the running climb in the abyss */
	GC_LIANYU_FIGHT_INFO: [883, Net.LianyuFightDataNet],
	/** rewards for winning certain floors for the first time */
	GC_LIANYU_FIRST_REWARD_QUERY: [884, [Net.LianyuFirstRewardNet], "int8"],
	/** heroes that friends lend */
	GC_LIANYU_HELP_FRIEND_QUERY: [885, [Net.LianyuHelpNet], "string", "int8"],
	/** the hero that the player lends (empty = none) */
	GC_LIANYU_HELP_MY_QUERY: [886, [Net.HeroSimple], "int8"],
	/** data of the abyss screen */
	GC_LIANYU_QUERY: [887, Net.LianyuDataNet],
	/** kind of long-term goals; the present step of each goal of this kind; the progress of all kinds */
	GC_LILIAN_QUERY: [888, "int8", [Net.LiLianTask], [Net.LiLianTaskState]],
	GC_LIMITBUY_QUERY: [889, [Net.LimitBuyNet], "int32"],
	/** the days of the login calendar, with their rewards */
	GC_LOGIN_SIGN_QUERY: [890, [Net.LoginSignReward], "int32", "int8", "int8", "int8"],
	/** _ (all read mails without unclaimed attachments are deleted) */
	GC_MAIL_ALL_DEL: [891, "string"],
	/** uuid of the mail deleted */
	GC_MAIL_DEL: [892, "string"],
	/** uuid of the mail whose attachments are taken */
	GC_MAIL_GET: [893, "string"],
	/** 1 = last page; the mails of this page */
	GC_MAIL_QUERY: [894, "int8", [Net.MailNet], "int8"],
	GC_MAIL_READ: [
		895,
		"string", // mail uuid
		"string",
		"string", // text
		[Net.ItemData], // attachments
		"string", // subject
		"int32",
		"string",
		"int32",
		"int32",
	],
	GC_MAIL_SEND: [896],
	GC_MIDDLE_LOGIN: [897, "int32"],
	GC_MIDDLE_LOGOUT: [898],
	GC_MIDDLE_TRY_ENTER: [899, "string"],
	GC_MONTHACT_DRUNK_QUERY: [900, "int32", [Net.MonthData]],
	GC_MONTHACT_HCJX_QUERY: [901, "int32", [Net.MonthData]],
	GC_MONTHACT_HZZ_QUERY: [902, "int32", [Net.MonthData]],
	GC_MONTHACT_SUMMON_WIN_SCORE_QUERY: [903, "int32", [Net.SumWinScore], "int8", "int8"],
	GC_MONTH_CARD_GET: [904],
	/** cards; id of the card whose second daily item is shown; id of that item; its count */
	GC_MONTH_CARD_QUERY: [905, [Net.MonthCardData], "int32", "int32", "int32"],
	/** all skills of the guard dragon, including locked ones */
	GC_MOSHOU_COMBAT_SKILL_QUERY: [610, [Net.MoshouSkill]],
	/**
	 * highest refinement level that the guard dragon's level allows; current refinement level; next one (empty at the
	 * highest); materials needed (empty while the dragon's level is too low); attributes from the dragon's level and
	 * refinement
	 */
	GC_MOSHOU_JINGLIAN_QUERY: [908, "int16", [Net.JingLianLvData], [Net.JingLianLvData], [Net.ItemData], [Net.Attr]],
	/** the guard dragon's level, with what the next one needs; _; red dots of the tabs */
	GC_MOSHOU_LVUP_QUERY: [909, Net.MoshouLvUpNet, [Net.JingLianLvData], Net.MoshouReds],
	/** the guard dragon's level now; attributes from this level; progress towards the next level */
	GC_MOSHOU_LVUP_UP: [910, "int16", [Net.Attr], [Net.MoshouLvUp]],
	/** guard dragons (the client only uses the first) */
	GC_MOSHOU_PREVIEW: [911, [Net.MoshouPreView]],
	GC_MOSHOU_PUT_QUERY: [912, [Net.MoshouPutOn]],
	/**
	 * guard-dragon id; skills; highest skill level; why the skills cannot be raised (empty when they can); materials
	 * needed
	 */
	GC_MOSHOU_SKILL_QUERY: [913, "int32", [Net.MoshouSkill], "int16", "string", [Net.ItemData]],
	/**
	 * parts of the guard dragon whose attribute can be rolled; sum of these attributes; number of the part that is
	 * shown first, from 1
	 */
	GC_MOSHOU_XILIAN_QUERY: [1166, [Net.MoshouXilianCao], [Net.Attr], "int8"],
	GC_MOSHOU_ZHUHUN_QUERY: [916, Net.ItemData, [Net.Attr], "int32", "int32"],
	GC_NOTICE_DADIAN: [917, "int16", "int32", "int32"],
	GC_OA_LIMIT_MANGHE_QUERY: [1125, [Net.PremiumGift], "int32", "int32", "int32", "int8"],
	/**
	 * _; heroes to choose from; id of the chosen hero; draws left until the chosen hero is certain; seconds until the
	 * event ends
	 */
	GC_OA_LIMIT_PERPLEHERO_QUERY: [1129, "int32", [Net.HeroSimple], "int32", "int32", "int32"],
	/** _; tasks for newcomers; rewards for points; _; the player's points */
	GC_OA_MENGXIN_QUERY: [708, ["int8"], [Net.MengxinTask], [Net.MengxinReach], "int8", "int16", "int32"],
	/** online time in seconds */
	GC_ONLINETIME_REPORT: [918, "int32"],
	/** the next reward; all rewards of the day; seconds until the next can be claimed */
	GC_ONLINE_REWARD_DATA: [919, Net.ItemData, [Net.OnlineReward], "int32"],
	/** `RaceType`; ranking rows; the player's own row; seconds until the event ends (0 = never) */
	GC_OPEN_SERVER_RANK_QUERY: [1182, "int8", [Net.OpenServerRankList], Net.OpenServerOnwerData, "int32"],
	/** `RaceType`; rewards by rank range */
	GC_OPEN_SERVER_RANK_REWARD_QUERY: [1190, "int8", [Net.OpenServerRankRewardList]],
	/**
	 * `ReachKind`; the player's amount so far; amounts to reach, with their rewards; seconds until the event ends (0 =
	 * never)
	 */
	GC_OPEN_SERVER_REACH_QUERY: [1180, "int8", "int32", [Net.OpenServerTConsumeList], "int32"],
	/** rewards for single payments; seconds until the event ends (0 = never) */
	GC_OPEN_SERVER_SINGLE_CHARGE_QUERY: [1176, [Net.OpenServerSChargeList], "int32"],
	/**
	 * price of the fund; the reward, which is the same every day; state of each day's reward; 1 = the fund is bought;
	 * number of each day, from 1
	 */
	GC_OVERFLOW_FUND_QUERY: [1136, Net.BuyItem, [Net.ItemData], ["int8"], "int8", ["int32"], "int8", "int8"],
	/** the report on a player is accepted */
	GC_PLAYER_JUBAO: [920],
	/** _; gifts for reaching player levels */
	GC_PRESENT_CHONGJI_QUERY: [921, "int32", [Net.ChongJiData]],
	/** _; tasks; how many rewards of `System.seals` the player has claimed; _; the event's hero */
	GC_PRESENT_KING_WORLD_QUERY: [923, "int32", [Net.KingWorldNet], "int32", [Net.ItemData], Net.HeroSimple, "int8"],
	GC_PRESENT_LIMITGIFT_BAG_QUERY: [924, [Net.LimitGiftBagNet]],
	GC_PRESENT_MILING_QUERY: [925, "int32", "int32", "int32", [Net.MiLingTaskNet], Net.MiLingTaskNet],
	GC_PRESENT_MILING_REWARD_QUERY: [926, "int8", [Net.MiLingTaskNet]],
	/** rewards for a new player's first seven login days */
	GC_PRESENT_OPEN_SERVER_QUERY: [927, [Net.openServerGift]],
	GC_PRESENT_TUISONGLIBAO_BUY: [931, "int16"],
	GC_PRESENT_TUISONGLIBAO_QUERY: [932, [Net.TuiSongLiBao]],
	/** _; red dot of the newcomer gift; red dot of the daily gifts; red dot of the level gifts */
	GC_QQ_TEQUAN_CHECK_DOT: [933, "int8", "int8", "int8", "int8"],
	/**
	 * daily gifts by membership level (0 = for everybody); extra gift for luxury members; extra gift for yearly
	 * members; `GiftState` of the player's daily gift, then of the extra gifts
	 */
	GC_QQ_TEQUAN_VIP_DAILY_QUERY: [934, [Net.Tencent_daily], [Net.ItemData], [Net.ItemData], ["int8"]],
	/** gifts for reaching player levels */
	GC_QQ_TEQUAN_VIP_LVUP_QUERY: [935, [Net.Tencent_lvup_reward_msg]],
	/** newcomer gift; its caption; its state */
	GC_QQ_TEQUAN_VIP_XINSHOU_QUERY: [936, [Net.ItemData], "string", "int8"],
	/** rewards for recharging (one page); yuan recharged; _; 1 = last page */
	GC_RECHARGE_BACK_QUERY: [928, [Net.AbsRechargeBackNet], "int32", "int8", "int8"],
	/** the player's own referral code; referral rewards; invited players */
	GC_RELATION_GIFT_QUERY: [937, "string", [Net.RelationWard], [Net.RelationRole]],
	/** resources, each with the ways to get it */
	GC_RESOURCE_QUERY: [938, [Net.ResourceList]],
	GC_RICHANG_LIBAO_QUERY: [939, "int8", "int32", [Net.RichangLibaoNet]],
	/** panel ids of the screens whose introduction the player has seen */
	GC_ROLESYSTEM_OPEN: [1110, ["int16"]],
	/** features of the game, with what unlocks them and their red dots (all features, or only some) */
	GC_ROLESYSTEM_QUERY: [940, [Net.RoleSystemNet]],
	/** attributes of the player, such as his level and gold */
	GC_ROLE_ATTR: [941, [Net.Attr]],
	/** portraits and backgrounds for the town, including locked ones */
	GC_ROLE_BG_LH_QUERY: [942, [Net.BgAndLh]],
	/** result (1 = changed); message shown when not changed */
	GC_ROLE_CHANGE_BASEINFO: [943, "int8", "string"],
	/** price of a new birthday in diamonds */
	GC_ROLE_CHANGE_BASEINFO_QUERY: [944, "int16"],
	/** result (not 0 = name changed); message (always shown) */
	GC_ROLE_CHANGE_NAME: [945, "int8", "string"],
	/** price of a new name in diamonds */
	GC_ROLE_CHANGE_NAME_QUERY: [946, "int16"],
	/** combat type; combat power; bag indexes of the heroes in the formation */
	GC_ROLE_COMBATHERO_QUERY: [947, "int8", "int32", ["int32"], "int8"],
	/** _ (The message accepts the name of a new role. A refusal comes as a toast.) */
	GC_ROLE_CREATE_ROLE_CHANGE_MSG: [948, "int8"],
	/** `Decoration`; all looks of this kind, such as all frames, including locked ones */
	GC_ROLE_HEAD_QUERY: [949, "int8", [Net.HeadList], ["int8"], "int32"],
	/** id of the look, such as a frame, that the player uses now; its kind (`Decoration` or `TownLook`) */
	GC_ROLE_HEAD_SET: [950, "int32", "int8"],
	/** the requested title */
	GC_ROLE_INFO_ICON_CHENGHAO: [1122, Net.ChenghaoNet, "int32"],
	GC_ROLE_INFO_ICON_UNION: [
		1123,
		"string", // guild uuid
		"string", // name
		"int8", // flag id
		"int8", // level
		"int8", // number of members
		"int8", // member limit
		"int16", // level required to join
		"string", // name of the president
		"string", // notice
	],
	/** _; random name */
	GC_ROLE_RANDOM_NAME: [951, "int8", "string"],
	GC_SETTING_LANGUAGE: [1191, "int8"],
	/** volume of the music, from 0 to 1; volume of the effects; volume of the voices */
	GC_SETTING_SOUND: [1174, "float64", "float64", "float64"],
	/** sum of the `Setting`s that are on */
	GC_SETTING_SYSTEM: [952, "int32"],
	GC_SEVENDAYGIFT_QUERY: [953, "int8", [Net.SevenDayGift]],
	GC_SEVENDAYGIFT_UPDATE: [954, Net.SevenDayGift],
	GC_SHARE_PLATFORM_BOARD_QUERY: [955, "int32", [Net.SharePlatformBoardNet], Net.SharePlatformBoardNet],
	GC_SHARE_PLATFORM_BOARD_REWARD: [956, [Net.SharePlatformBoardReward]],
	GC_SHARE_PLATFORM_FIRST_QUERY: [957, "int8", [Net.ItemData]],
	GC_SHARE_PLATFORM_FIRST_TIP: [958, [Net.ItemData]],
	GC_SHARE_PLATFORM_GROUP_QUERY: [959, [Net.ItemData], "int8", "int8", "int32", "int8"],
	GC_SHARE_PLATFORM_REWARDS_QUERY: [960, "int16", [Net.SharePlatformRewardNet]],
	GC_SHENQI_UPLV_DO: [961, "int32", "int16", [Net.ItemData]],
	GC_SHENQI_UPLV_QUERY: [962, "int32", "int16", "int32", Net.ItemData],
	/** _; item bought */
	GC_SHOP_BUY: [963, "int8", Net.ItemData],
	GC_SHOP_QUERY: [
		964,
		[Net.ShopInfo], // all shops with the same `mainType`
		Net.ShopInfo, // the requested shop
		[Net.GOODS], // its goods
		Net.ItemData, // price of a paid refresh
		"int32", // seconds until the shop gets new goods (0 = no countdown)
		"int32", // free refreshes left today
		"int32", // free refreshes a day
		"int32", // paid refreshes used today
		"int32", // paid refreshes allowed a day (0 = any number)
	],
	GC_SHUIJING_TRANS_DO: [965, "int32", "int16", Net.ItemData],
	GC_SHUIJING_TRANS_QUERY: [966, "int32", "int16", "int32", "int32"],
	GC_SHUIJING_TRANS_SAVE: [967],
	GC_SHUIJING_UPLV_DO: [968, "int32", "int16", Net.ItemData],
	GC_SHUIJING_UPLV_QUERY: [969, "int32", "int16", "int32", "int32", [Net.ItemData], "int32"],
	GC_SKIN_BAG: [970, "int8", [Net.SkinBagNet]],
	GC_SKIN_BOOK: [971, "int8", [Net.SkinBagNet]],
	GC_SKIN_FENJIE: [972, "int32"],
	GC_SKIN_HERO: [973, [Net.SkinBagNet]],
	GC_SKIN_ON: [974, "int32", "int32"],
	GC_SKIN_RONGHE: [975, Net.SkinNet],
	GC_SKIN_RONGHE_PREVIEW: [976, [Net.SkinPreviewNet]],
	GC_SKIN_SUIPIAN: [977, "int32", [Net.SkinNet]],
	GC_SKIN_SUIPIAN_PREVIEW: [978, "int32", [Net.SkinPreviewNet]],
	GC_SKIN_UP: [979, "int32", Net.SkinNet, Net.SkinNet, "int32", "int32"],
	GC_SKIN_UPDATE: [980, [Net.SkinUpdateNet]],
	GC_SKIN_UP_QUERY: [981, "int32", Net.SkinNet, Net.SkinNet, "int32", "int32"],
	GC_SPECIFIC_QUERY: [982, Net.SpecificDataNet],
	/** recommended teams */
	GC_STRATEGY_QUERY: [983, [Net.StrategyInfo]],
	/** hero id; the hero that the fragment makes */
	GC_SUIPIAN_HERO_QUERY: [984, "int32", Net.HeroSimple],
	GC_SUIPIAN_HERO_SUMMON_QUERY: [985, [Net.HeroSimple]],
	/** the heroes that the requested fragment can make */
	GC_SUIPIAN_ITEM_SUMMON_QUERY: [986, [Net.ItemData]],
	/**
	 * 1 = heroes were made, 0 = none; the heroes, each with its count; items to show if none were made; items to show
	 * if no hero has more than three stars
	 */
	GC_SUIPIAN_SUMMON: [987, "int8", [Net.HeroSimple], [Net.ItemData], [Net.ItemData]],
	GC_SUPER_FUND_QUERY: [988, Net.SuperFundNet],
	GC_SUPER_FUND_REWARD_QUERY: [989, "int8", [Net.SuperFundRewardNet]],
	/** goods of the privilege shop */
	GC_TEQUANSHOP_QUERY: [990, [Net.TequanShopNet]],
	/** a fund, with its price and rewards */
	GC_TEQUAN_ZSJIJIN_QUERY: [991, Net.TequanQORJinjinNet],
	/** the thrones, with the players who hold them */
	GC_THE_STARS_QUERY: [992, [Net.ThroneMsg]],
	/** the latest successful challenges of the requested throne */
	GC_THE_STARS_RECORD_QUERY: [993, [Net.TheStarsRecordList]],
	/**
	 * the holder (empty = nobody); `Holding` (whether the player holds this throne, another one or none); the throne's
	 * bonuses in hundredths of a percent (attack, then life); its guards; _; how often the guards have been
	 * strengthened; league rank that counts for the player (0 = none); rank needed to challenge
	 */
	GC_THE_STARS_THRONE_QUERY: [
		994,
		[Net.RoleBase],
		"int8",
		[Net.Attr],
		[Net.ThroneMonster],
		"int32",
		"int32",
		"int32",
		"int32",
	],
	GC_TIPS_SEND: [995, "string"],
	/** packs of diamonds that are sold for real money */
	GC_TOPUP_QUERY: [996, [Net.TopupItemNet]],
	/** the members of the player's guild */
	GC_UNION_AGREE_JOIN_UPDATE_MEMBER: [997, [Net.UnionMember]],
	/** uuid of the guild that the player has applied to */
	GC_UNION_APPLY_JOIN: [998, "string"],
	/** the players who have applied to join the guild */
	GC_UNION_APPLY_MSG: [999, [Net.UnionApplyMsg]],
	/** level required to join; 1 = joining needs approval */
	GC_UNION_CHANGE_LIMIT_QUERY: [1000, "int16", "int8"],
	/** the guild after a change */
	GC_UNION_CHANGE_MSG: [1001, Net.UnionMsg],
	/** price of a new name in diamonds */
	GC_UNION_CHANGE_NAME_QUERY: [1002, "int32"],
	/** _; _; _; _; guild experience from today's donations; kinds of donation; rewards for that experience */
	GC_UNION_DONATE_QUERY: [1003, "int8", "int32", "int32", "int8", "int32", [Net.UnionDonate], [Net.DonateReward]],
	/** _; _; chapters of the guild's bosses */
	GC_UNION_ECTYPE_QUERY: [1004, "int8", "int8", [Net.UnionEctypeState]],
	/** _; damage to the guild boss; rewards; 1 = the rewards are doubled */
	GC_UNION_ECTYPE_REWARD: [1005, "int8", "float64", [Net.ItemData], "int8"],
	/** the guild log */
	GC_UNION_GET_LOG: [1006, [Net.UnionLogMsg]],
	/** the player is no longer in a guild */
	GC_UNION_LEAVE: [1007],
	GC_UNION_LIVENESS_QUERY: [
		1008,
		"int8", // the player's activity level in the guild today
		"int32", // his points
		"int32", // points that the next level needs
		Net.LivenessReward, // reward of that level
		[Net.Attr],
		[Net.Attr],
		[Net.UnionLiveness], // guild tasks
		"int32",
		"int32",
	],
	/** rewards of the activity levels in the guild */
	GC_UNION_LIVENESS_REWARD_QUERY: [1009, [Net.LivenessReward]],
	/** `LoggedAction`; number of members in the guild; members who have done this action today */
	GC_UNION_LOG_DETAIL_QUERY: [1010, "int8", "int8", [Net.UnionMember]],
	/** the guild mail is sent */
	GC_UNION_MAIL: [1011, "int8"],
	/** guild uuid; guild name; _; flag id */
	GC_UNION_MSG: [1012, "string", "string", "string", "int8"],
	/**
	 * the boss of a chapter; free challenges left; challenges that can still be bought; price of a bought challenge in
	 * diamonds; _; damage of the player's last fight against this boss; seconds until the members can be called
	 * together again; the guild's attack bonus
	 */
	GC_UNION_ONE_ECTYPE_QUERY: [
		1013,
		Net.UnionOneEctypeMsg,
		"int32",
		"int32",
		"int32",
		"int8",
		"int32",
		"int32",
		Net.UnionEctypeBuff,
	],
	/**
	 * _; the members; the player's guild (an empty uuid = none); red dot of the applications; red dot of the log; 1 =
	 * the player has left or dissolved a guild before
	 */
	GC_UNION_QUERY: [1014, "int8", [Net.UnionMember], Net.UnionMsg, "int8", "int8", "int8"],
	/** _; guilds that match the player's search (without a search, any guilds) */
	GC_UNION_RECOMMEND: [1015, "int8", [Net.UnionMsg]],
	GC_UNION_RECRUIT_QUERY: [1016, "int32"],
	/** the members who have sent red bags, the highest total value first */
	GC_UNION_RED_BAG_BILLBOARD: [1017, [Net.RedBagBillboard]],
	/** red bags in the guild: gifts of diamonds that the members share */
	GC_UNION_RED_BAG_QUERY: [1018, [Net.UnionRedBag]],
	/** the kinds of red bags, with their prices */
	GC_UNION_SEND_RED_BAG_QUERY: [1019, [Net.RedBagInfo]],
	/** the players who have taken a share of the requested red bag */
	GC_UNION_SINGLE_RED_BAG_QUERY: [1020, [Net.GetRedBagList]],
	/** job (1 to 4); the guild skills for heroes with this job */
	GC_UNION_TECHNOLOGY_QUERY: [1021, "int32", [Net.UnionTechnology]],
	GC_UNION_TECHNOLOGY_RESET: [1022, "int8"],
	/** price of resetting the guild skills for a job, in diamonds; items returned */
	GC_UNION_TECHNOLOGY_RESET_QUERY: [1023, "int32", [Net.ItemData]],
	/** successful attacks in the guild war; `WarLog` (all attacks, or only those by and against the player) */
	GC_UNION_WAR_ATKLOG: [1024, [Net.UnionWarAtkLogNet], "int8"],
	/** 1 = the player's guild has won the war; seconds left to open a chest; chests (empty = none to show) */
	GC_UNION_WAR_BOX: [1025, "int8", "int32", [Net.UnionWarBoxNet]],
	GC_UNION_WAR_BOX_GET: [1026, "int16", Net.UnionWarBoxNet],
	/**
	 * level of the guild's bonus in the war; highest level; attributes that the bonus adds now; attributes that the
	 * bonus adds at the next level
	 */
	GC_UNION_WAR_BUFF: [1027, "int32", "int32", [Net.Attr], [Net.Attr]],
	/** `WarGoals` (personal or of the guild); achievements of this kind */
	GC_UNION_WAR_CHENGJIU: [1028, "int16", [Net.UnionWarChengjiuNet]],
	GC_UNION_WAR_CHENGJIU_GET: [1029, "int16", "int16"],
	/** power of the team that defends the stronghold; heroes of the team; the latest attacks on the stronghold */
	GC_UNION_WAR_DEFLOG: [1030, "float64", [Net.HeroSimple], [Net.UnionWarDefLogNet]],
	GC_UNION_WAR_END_STATE_QUERY: [27, "int8"],
	GC_UNION_WAR_FIGHT_END: [1031, "int8", "int8", "string", "int16", "int8", "int8", [Net.UnionWarThreeRankNet]],
	GC_UNION_WAR_INFO: [
		1032,
		"string", // uuid of the stronghold's owner
		"string", // uuid of the stronghold's guild
		"int16",
		"int8",
		"int8", // attacks on it since it became a ruin
		"int32", // attacks that it has repelled
		"float64", // power of its line-up
		[Net.HeroSimple], // heroes of its line-up
		[Net.UnionWarDiff], // difficulties to choose from
		"int8",
		"int8",
		"int32",
		"int8",
	],
	/** pairs of guilds that fight each other (the first is that of the player's guild) */
	GC_UNION_WAR_MATCH: [1033, [Net.UnionWarMatchNet]],
	/**
	 * the player's guild; the enemy guild; the best members of the player's guild (at most three); seconds until the
	 * war starts or ends; attacks used; attacks allowed
	 */
	GC_UNION_WAR_QUERY: [
		1034,
		Net.UnionWarTeamNet,
		Net.UnionWarTeamNet,
		[Net.UnionWarThreeRankNet],
		"int32",
		"int16",
		"int16",
	],
	/** the members of the player's guild who have attacked */
	GC_UNION_WAR_RANK: [1035, [Net.UnionWarRankNet]],
	/** rewards by rank range */
	GC_UNION_WAR_RANK_REWARD: [1036, [Net.UnionWarRankRewardNet]],
	/**
	 * red dot of the attacks; red dot of the log; red dot of the chests; red dot of the achievements; red dot of the
	 * shop
	 */
	GC_UNION_WAR_RED: [1108, "int8", "int8", "int8", "int8", "int8"],
	GC_UNION_WAR_SCENE_INFO: [2, "string", "int8", "string", "string", "int8", "int16", [Net.UnionWarThreeRankNet]],
	GC_UNION_WAR_SHOP_BUY: [1037, "int16", "int8", "int32"],
	/** _; _; seconds until the goods are restocked; guild level; goods */
	GC_UNION_WAR_SHOP_QUERY: [1038, "int16", "int32", "int32", "int32", [Net.UnionWarShopNet]],
	/** `WarState`; 1 = the war has ended and the player's guild has won */
	GC_UNION_WAR_STATE: [1039, "int8", "int8", "int8", "int8", "int8", "int8", "int8", "int8"],
	/** 1 = a guild war is running; seconds until it ends (the message is also the answer to the client's pings) */
	GC_UNION_WAR_TIME: [51, "int8", "int32"],
	GC_VALLEY_BOARD_QUERY: [1040, "int8", [Net.ValleyBoardNet], Net.ValleyBoardNet],
	GC_VALLEY_EXPLORE_QUERY: [1041, "int32", [Net.ValleyExploreLog], [Net.ItemData]],
	GC_VALLEY_FIGHT_QUERY: [1042, "int8", Net.ValleyInspireNet, [Net.ValleyFightPlayer], [Net.ValleyFightBase], "string"],
	GC_VALLEY_FIGHT_QUERY_REFRESH: [1043, "int8"],
	GC_VALLEY_INSPIRE_QUERY: [1044, Net.ValleyInspireNet, "int8"],
	GC_VALLEY_INSPIRE_RESULT: [1045, "int8", "int8", [Net.ItemData]],
	GC_VALLEY_INSPIRE_SELECT: [1046, "int8"],
	GC_VALLEY_LOG_QUERY: [1047, "int8", [Net.ValleyLogNet]],
	GC_VALLEY_QUERY: [1048, Net.ValleyMainNet],
	GC_VALLEY_ROAD_CHANGE: [1049, "int8"],
	GC_VALLEY_ROAD_QUERY: [
		1050,
		"int8",
		"int8",
		"int8",
		"int32",
		[Net.ValleyRoadPlayer],
		Net.ValleyRoadPlayer,
		"int8",
		"int8",
	],
	GC_VALLEY_SIGN: [1051],
	GC_VALLEY_TASK_GET: [1052, "int32", ["int8"]],
	GC_VALLEY_TASK_QUERY: [1053, "int8", ["int8"], [Net.ValleyTaskNet]],
	/** VIP level; highest VIP level; VIP experience; experience that the next level needs; all VIP levels */
	GC_VIP_INFO: [1054, "int8", "int8", "int32", "int32", [Net.VipTabNet]],
	/** the privileges of a VIP level; the states of the VIP gifts */
	GC_VIP_POWER_QUERY: [1055, Net.VipPowerNet, ["int8"]],
	/** `ReportAction`; report id; likes left today after a like, else how many players have collected the report */
	GC_WAR_REPORT_OP_RESULT: [1056, "int8", "string", "int16"],
	/** reports of this page; 1 = last page; likes left today; report kind; `ReportFilter` */
	GC_WAR_REPORT_QUERY: [1057, [Net.ReportData], "int8", "int8", "int8", "int8"],
	/** the damage statistics of a reported battle */
	GC_WAR_REPROT_HARM: [1058, Net.CombatFinishData],
	GC_WEEKEND_FULI_QUERY: [1059, "int32", "int32", [Net.WeekendFuliNet]],
	/** seconds until sold-out gifts can be bought again; the gifts */
	GC_WELFARE_GIFT_QUERY: [1060, "int32", [Net.WelfareGiftNet]],
	/** the heroes that a summon for the requested camp can give */
	GC_XIANZHI_DETAIL: [1061, [Net.ItemData]],
	/** _; drawn heroes */
	GC_XIANZHI_ZHAOHUAN_DO: [1062, "int8", [Net.HeroNiceNet]],
	/** the hero after the conversion */
	GC_XIANZHI_ZHIHUAN_DO: [1063, Net.HeroSimple],
	/** the possible results of converting a hero of the requested camp and star */
	GC_XIANZHI_ZHIHUAN_PREVIEW: [1064, [Net.HeroSimple]],
	/** id of the item that pays for the conversion; how many it costs; the hero that the player would get */
	GC_XIANZHI_ZHIHUAN_QUERY: [1065, "int32", "int32", Net.HeroSimple, Net.HeroStatic, "int8"],
	/** number (from 1) of the resonance slot whose cooldown is over */
	GC_XINGYAOMEN_GONGMING_CDCLEAN: [568, "int8"],
	/** number (from 1) of the resonance slot that was unlocked */
	GC_XINGYAOMEN_GONGMING_OPEN_DO: [569, "int8"],
	/** price of unlocking the resonance slot, or of ending its cooldown; number (from 1) of the slot */
	GC_XINGYAOMEN_GONGMING_OPEN_QUERY: [570, Net.ItemData, "int32"],
	/** number (from 1) of the resonance slot that was emptied */
	GC_XINGYAOMEN_GONGMING_PUTOFF: [571, "int8", "int32"],
	/** hero bag index; number (from 1) of the resonance slot that was filled */
	GC_XINGYAOMEN_GONGMING_PUTON: [572, "int16", "int8", Net.HeroSimple, Net.XyGmGridNet],
	/**
	 * the unlocked resonance slots; the highest level to which they raise heroes; the heroes who determine this level;
	 * price of the next slot
	 */
	GC_XINGYAOMEN_GONGMING_QUERY: [573, [Net.XyGmGridNet], "int16", [Net.HeroSimple], Net.ItemData],
	/** 1 = a resonance slot is free */
	GC_XINGYAOMEN_GONGMING_REDS: [574, "int8"],
	GC_XINGYAOMEN_POWERLV_QUERY: [
		575,
		Net.XyPowerLvNet,
		"int16",
		"int16",
		Net.XyPowerAttrsNet,
		[Net.Attr],
		Net.XyPowerAttrsNet,
		[Net.ItemData],
	],
	GC_XINGYAOMEN_POWERQUALITY_ATTRS: [576, "int8", [Net.Attr], [Net.XyPowerAttrShowNet]],
	GC_XINGYAOMEN_POWERQUALITY_QUERY: [
		577,
		Net.XyPowerLvNet,
		Net.XyPowerAttrsNet,
		Net.XyPowerAttrsNet,
		"int8",
		"int8",
		[Net.ItemData],
		[Net.Attr],
		"int16",
	],
	GC_XINGYAOMEN_POWERQUALITY_RESET: [578, "int8", "int8", Net.ItemData, [Net.ItemData]],
	GC_XINGYAOMEN_POWER_QUERY: [579, [Net.XyPowerLvNet], ["int32"]],
	GC_XINGYAOMEN_POWER_REDS: [580, "int8", "int8", "int8"],
	/** the traders' goods that are not sold yet */
	GC_YJTREASURE_ALLSHOP: [1066, [Net.YjShoperItemNet], "int8"],
	/** `allShopID` of the item that was bought */
	GC_YJTREASURE_ALLSHOP_BUY: [1067, "int16"],
	/** ranking rows; the player's own row */
	GC_YJTREASURE_BILLBOARD: [1068, [Net.YjBoardNet], Net.YjBoardNet],
	/** the content of a box on the relic board */
	GC_YJTREASURE_BOXREWARD: [1069, [Net.ItemData], Net.ItemData],
	/** the player has opened a box on the relic board */
	GC_YJTREASURE_BOXREWARD_OPEN: [1070],
	/** a bonus that the player has found on the relic board */
	GC_YJTREASURE_BUFF_GET: [1071, Net.Attr],
	/** bonuses that the player has found in this exploration */
	GC_YJTREASURE_BUFF_QUERY: [1072, [Net.YjBuffNet]],
	/** how many guards are beaten, and how many the next reward needs */
	GC_YJTREASURE_DABIAOREWARD_CHANGE: [1073, Net.YjkillMonsterNet],
	/** rewards for guards beaten */
	GC_YJTREASURE_DABIAOREWARD_QUERY: [1074, [Net.DabiaoNet], "int16"],
	/** _; dice held */
	GC_YJTREASURE_DICE_QUERY: [1075, "int32", "int32"],
	/** the number that the die shows (the gold for it follows in GC_YJTREASURE_GET_ITEM) */
	GC_YJTREASURE_DICE_USE: [1076, "string"],
	/** rewards of the last exploration */
	GC_YJTREASURE_GETITEMS: [1077, [Net.ItemData]],
	/** items that the player has got */
	GC_YJTREASURE_GET_ITEM: [21, [Net.ItemData]],
	/** a slab of the board, as it is now */
	GC_YJTREASURE_GRIDS_CHANGE: [1078, Net.YjGridNet],
	/** slabs of the board that have been turned */
	GC_YJTREASURE_OPENGRIDS: [1079, [Net.YjGridNet]],
	/** the exploration has ended */
	GC_YJTREASURE_OUT: [1080],
	GC_YJTREASURE_QUERY: [
		1081,
		"int32", // seconds until the exploration ends
		"int16", // floor
		[Net.YjHeroNet], // the team (empty = not chosen yet)
		"int8", // fights left
		[Net.YjGridNet], // slabs of the board
		Net.YjkillMonsterNet, // how many guards are beaten
		[Net.YjYaojisNet], // potions
		"int32", // dice held
		"int8", // red dot of the traders
		"int8",
		"float64",
		"int8",
		"int8",
	],
	/** riddles; reward if all answers are right; number of the slab, from 0 */
	GC_YJTREASURE_QUESTION: [1082, [Net.YjQuestionNet], [Net.ItemData], "int8"],
	/** number of the slab, from 0; riddle id; number of the right answer, from 1, or 0 if the player may not know */
	GC_YJTREASURE_QUESTION_SELECT: [1083, "int8", "int16", "int8"],
	/** the player's team is saved, and the exploration begins */
	GC_YJTREASURE_SAVE_QUERY: [1084],
	/** _; what a soul (a character on the relic board) says; first answer; second answer */
	GC_YJTREASURE_SOUL: [1085, "int16", "string", "string", "string"],
	/** the soul's reply to the player's answer; items that the soul gives */
	GC_YJTREASURE_SOUL_SELECT: [1086, "string", [Net.ItemData]],
	/** the trader's goods */
	GC_YJTREASURE_TREASURESHOP: [1087, [Net.YjShoperItemNet]],
	/** `allShopID` of the item that was bought */
	GC_YJTREASURE_TREASURESHOP_BUY: [1088, "int16"],
	/** place in the team, from 1, of the hero who was switched between fighting and resting */
	GC_YJTREASURE_UPDATE_FIGHT: [1089, "int8"],
	/** `Potion`; the healed hero (empty for `Potion.death`, which weakens guards); potions of this kind left */
	GC_YJTREASURE_USE_YAOJI: [1090, "int8", Net.YjHeroNet, "int32"],
	/** a kind of potion, with the number that the player has */
	GC_YJTREASURE_YAOJI_ADD: [1091, Net.YjYaojisNet],
	/** the day's bargain; seconds until the next */
	GC_YJTREASURE_YJSHOPER: [1092, Net.YjShoperItemNet, "int32"],
	/** id of the bargain bought */
	GC_YJTREASURE_YJSHOPER_BUY: [1093, "int16"],
	/** id of the main-screen icon to remove */
	GC_YUNYING_DEL: [1094, "int16"],
	/** panel id of the screen to open after login (0 = none) */
	GC_YUNYING_FIRST_BANNER_QUERY: [24, "int32"],
	/** panel id of a group of events and offers; entries of the group */
	GC_YUNYING_GROUP_LIST: [1095, "int16", [Net.YunYingFuncNet]],
	/** panel id of a group of events and offers, or of the entry; an entry to add to the group or to update */
	GC_YUNYING_GROUP_UPDATE: [1096, "int16", Net.YunYingFuncNet],
	/** the icons that the server adds to the main screen */
	GC_YUNYING_LIST: [1097, [Net.YunYingIconNet]],
	/** requested panel id; level needed */
	GC_YUNYING_OPEN_LV: [1098, "int16", "int16"],
	/** an icon to add to the main screen or to update */
	GC_YUNYING_UPDATE: [1099, Net.YunYingIconNet],
	/** 1 = the card was the third equal one, so the player gets its hero */
	GC_ZHANBU_BUY_CARD: [47, "int8"],
	/** ids of the heroes that the player has wished for; ids of the heroes that he can wish for */
	GC_ZHANBU_HEART_HERO_QUERY: [589, ["int32"], ["int32"]],
	/** _; new divination level */
	GC_ZHANBU_LVUP: [46, ["float64"], "int8"],
	GC_ZHANBU_QUERY: [
		44,
		[Net.CardInfo], // cards on offer
		[Net.CardInfo], // the player's cards
		["float64"], // chances of heroes with 3, 4 and 5 stars, in percent
		"int8", // divination level
		"int32", // clay (the currency for cards) spent so far
		"int32", // total of spent clay that the next level needs (0 = no next level)
		"int8", // price of new cards in clay
		"int32", // how often the player can still get new cards for free today
		"int32",
		"int8",
		"int8",
		"int8",
	],
	/** the card is sold */
	GC_ZHANBU_SELL_CARD: [48],
	/** _; ids of the drawn prizes, one for each draw; extra reward (the first is shown); items won */
	GC_ZHUANPAN_GET_REWARD: [1100, "int8", ["int16"], [Net.ItemData], [Net.ItemData]],
	GC_ZHUANPAN_QUERY: [
		1101,
		"int8", // number of the wheel (1 or 2)
		"int32",
		"int32", // seconds until a refresh is free (0 = now)
		Net.ItemData,
		["int16"],
		"int16", // price of a refresh in diamonds
		"int16", // lucky value
		[Net.LuckData], // rewards for reaching lucky values
		[Net.RewardRecord], // the latest wins of players
		[Net.RewardData], // the prizes
		"int8", // how many draws can be made at once
		"int16", // player level that unlocks wheel 2
		"int8",
		[Net.DrawChance], // chance of each prize
		"int8", // red dot of wheel 1
		"int8", // red dot of wheel 2
	],
	GC_ZZ_HUMAN_INFO: [
		1102,
		Net.RoleBase, // the player
		"string", // guild name
		"int8", // VIP level
		"string",
		"string",
		"int32", // server time in seconds, or 0: the client uses the device's clock
		"int8",
		"int32",
		"int32",
		"int8",
		"int16",
		"int16",
		"int8",
	],
} as const satisfies Record<`GC_${string}`, Row>;
