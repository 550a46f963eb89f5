/** The number by which client and server name a screen, or a tab of one. */
// biome-ignore format: a block of ids a line
export enum PanelId {
	/**
	 * Each number may occur only once. The enum object keeps a single name per number, and
	 * `panelIds` would list a repeated number twice. `waysToGet` has no entry in `labels`, so its
	 * name is an empty string.
	 */
	town = 1001, idle = 1002, bounties = 1003, formation = 1004, waysToGet = 1005, bagRunes = 1006, newRole = 1007,
	battle = 1008, stageRewards = 1009, bag = 1010, sweep = 1011, idleIncome = 1012, bagEquipment = 1013,
	battleResult = 1014, levelUp = 1015, reward = 1016, sweepReward = 1017, reports = 1018, bonds = 1019,
	bondPicker = 1020, equipmentTip = 1021,
	/**
	 * `heroes`, `heroBook` and `hero` share one label, so a text from `getPanelName` can't be
	 * turned back into an id.
	 */
	heroes = 1101, heroBook = 1102, hero = 1103, heroGrade = 1104, breakthrough = 1105, newSkill = 1106,
	resonance = 1107,
	palace = 1201, heroDecomposition = 1202, fragments = 1203, rebirth = 1204, regression = 1205,
	replacement = 1206,
	summon = 1301, friendshipSummon = 1302, advancedSummon = 1303, fateSummon = 1304, heroConversion = 1305,
	crystalExchange = 1306, fateExchange = 1307, showcase = 1308,
	wheel = 1401, advancedWheel = 1402, divination = 1403,
	runes = 1502, salvage = 1503, reroll = 1504,
	guild = 1601, guildScience = 1602, guildBoss = 1603, guildDonation = 1604, guildPackets = 1605, guildWar = 1606,
	guildTasks = 1607, guildList = 1608,
	adventure = 1701, upperAdventure = 1702, tower = 1703, goldCopy = 1704, expCopy = 1705, heroCopy = 1706,
	dragonCopy = 1707, runeCopy = 1708, abyss = 1709, trial = 1710, relic = 1711, towerFloor = 1712, lair = 1713,
	arena = 1801, league = 1802, king = 1803, throne = 1804, leagueResult = 1805,
	tasks = 1901,
	randomShop = 2001, itemShop = 2002, soulShop = 2003, guildShop = 2004, wheelShop = 2005, crystalShop = 2006,
	spiritShop = 2007, arenaShop = 2008, trialShop = 2009, ladderShop = 2010, dragonShop = 2011, spiderShop = 2012,
	seals = 2101, sealReward = 2102, thirdBadge = 2103, fourthBadge = 2104, dragon = 2111, dragonSkills = 2112,
	dragonBaptism = 2113,
	regionChat = 2201, crossServerChat = 2202, worldChat = 2203, guildChat = 2204, privateChat = 2205,
	systemChat = 2206,
	card = 2301, heads = 2302, frames = 2303, figures = 2304, titles = 2305,
	lineUpAdvice = 2401, growthAdvice = 2402, resourceAdvice = 2403, questions = 2404,
	rankings = 2501, stageRanking = 2502, towerRanking = 2503, guildRanking = 2504, arenaRanking = 2505,
	powerRanking = 2506,
	addFriend = 2601, friends = 2602, friendGifts = 2603, friendRequests = 2604, blacklist = 2605,
	/**
	 * The constant for this id is `PANEL_ID_2701`, not `PANEL_ID_2801`. The number itself is still
	 * 2801.
	 */
	main = 2801,
	gold = 3000,
	recharge = 3100, diamondPacks = 3101, vip = 3102, dailyGifts = 3103, weeklyGifts = 3104, monthlyGifts = 3105,
	storeRebates = 3106, dailyDeals = 3107,
	activities = 3301, firstRecharge = 3302, monthCards = 3303, privileges = 3304, specialGifts = 3305,
	growthGifts = 3306, heroExchange = 3307, augury = 3308, rebates = 3309, fund = 3310, weekCard = 3311,
	kingCard = 3312,
	/**
	 * No id on this line has a label, so `getPanelName` returns an empty string for them.
	 */
	ladder3401 = 3401, ladder = 3402, ladder3403 = 3403, ladder3404 = 3404, ladder3405 = 3405, ladder3406 = 3406,
	welfare = 3501, signIn = 3502, referral = 3503, codes = 3504, levelGifts = 3505, levelFund = 3506,
	/**
	 * Numbers within a block can be unassigned. 3604 is, so `isPanelId(3604)` is false although
	 * 3603 and 3605 are panels.
	 */
	opening = 3601, sevenDays = 3602, descent = 3603, newcomer = 3605, openingBlindBox = 3606, scrollFund = 3607,
	eliteSummon = 3608, workPass = 3610, workTasks = 3611, workRewards = 3612,
	/**
	 * From here to the end of the enum, no id has a label.
	 */
	event3701 = 3701, blindBox = 3702, bannerSummon = 3703, heroEvent = 3704, heroLog = 3705, heroGifts = 3706,
	confetti = 3707, heroLink = 3708,
	festival = 5000, festivalDays = 5001, carnival = 5002, customGift = 5003, festival5004 = 5004,
	newHero = 5010, prayer = 5011, heroDescent = 5012, wishGifts = 5013, exclusiveTasks = 5014,
	surpriseChests = 5015,
	merger = 5020, mergerDays = 5021, mergerSale = 5022, mergerRebate = 5023, mergerGifts = 5024, mergerWish = 5025,
	races = 7000, raceGoals = 7001, summonRace = 7002, singlePayments = 7003, spendingRace = 7004,
	rechargeRace = 7005,
	cycle = 7010, cycleSummons = 7011, cycleSpending = 7012, cycleDays = 7013,
	secondCycle = 7021, cycleRecharge = 7022, cyclePayments = 7023, cycleFate = 7024, cycle7025 = 7025,
	crossRecharge = 7031,
	crossSummon = 7041,
}

// biome-ignore format: a block of ids a line
const labels: Partial<Record<PanelId, string>> = {
	1001: "主界面", 1002: "挂机", 1003: "悬赏", 1004: "布阵", 1006: "符文分页", 1007: "创角",
	1008: "战斗", 1009: "通关奖励", 1010: "背包", 1011: "扫荡", 1012: "挂机收益", 1013: "装备", 1014: "战斗结算",
	1015: "升级", 1016: "恭喜获得", 1017: "扫荡结算", 1018: "战报", 1019: "羁绊", 1020: "羁绊",
	1021: "装备tips",
	1101: "英雄", 1102: "英雄", 1103: "英雄", 1104: "进阶", 1105: "突破成功", 1106: "开启新技能", 1107: "共鸣",
	1201: "进化", 1202: "英雄分解", 1203: "碎片分解", 1204: "重生", 1205: "回退", 1206: "置换",
	1301: "召唤", 1302: "召唤", 1303: "召唤", 1304: "天命召唤", 1305: "英雄转换", 1306: "结晶兑换",
	1307: "英雄兑换", 1308: "单英雄展示",
	1401: "寻星", 1402: "寻星", 1403: "占卜",
	1502: "符文合成", 1503: "装备分解", 1504: "装备洗练",
	1602: "公会技能", 1603: "公会BOSS", 1604: "公会捐献", 1605: "公会红包", 1606: "公会战",
	1607: "公会活跃", 1608: "公会列表",
	1701: "冒险", 1702: "冒险", 1703: "恶魔之塔", 1704: "女巫森林-金币", 1705: "女巫森林-经验", 1706: "女巫森林-英雄",
	1707: "女巫森林-龙魂", 1708: "女巫森林-符文", 1709: "绝望深渊", 1710: "勇者试炼", 1711: "遗迹探险", 1712: "恶魔之塔",
	1713: "冰龙巢穴",
	1801: "竞技", 1802: "冠军联赛", 1803: "王者争霸", 1804: "战神殿",
	1901: "任务",
	2001: "随机商店", 2002: "道具商店", 2003: "分解商店", 2004: "公会商店", 2005: "寻宝商店", 2006: "圣石商店",
	2007: "战意商店", 2008: "竞技商店", 2009: "勇者商店", 2010: "天梯商店", 2011: "龙族商店", 2012: "魔蛛商店",
	2101: "封印之章", 2102: "宝具解封", 2103: "宝具激活", 2104: "宝具激活", 2111: "守护之龙", 2112: "守护之龙",
	2113: "守护之龙",
	2201: "聊天-同省", 2202: "聊天-跨服", 2203: "聊天-世界", 2204: "聊天-公会", 2205: "聊天-私聊", 2206: "聊天-系统",
	2301: "个人信息", 2302: "个人信息-更换装饰-头像", 2303: "个人信息-更换装饰-头像框", 2304: "个人信息-更换装饰-形象",
	2305: "个人信息-更换装饰-称号",
	2401: "推荐阵容", 2402: "英雄变强", 2403: "获取资源", 2404: "常见问题",
	2501: "排行榜", 2502: "排行榜-主线进度", 2503: "排行榜-恶魔之塔", 2504: "排行榜-公会排名", 2505: "排行榜-竞技排名",
	2506: "排行榜-战力排名",
	2601: "添加好友", 2602: "我的好友", 2603: "领取礼物", 2604: "申请列表", 2605: "黑名单",
	2801: "主面板",
	3000: "点金",
	3100: "充值", 3101: "充值", 3102: "VIP", 3103: "每日礼包", 3104: "每周礼包", 3105: "每月礼包",
	3106: "打赏返利", 3107: "每日特惠",
	3302: "首充", 3303: "钻石月卡", 3304: "贵族之证", 3305: "特惠礼盒", 3306: "成长礼包",
	3307: "英雄兑换", 3308: "占卜轮盘", 3309: "充值返利", 3310: "超值基金", 3311: "铂金周卡", 3312: "365王卡",
	3501: "福利主面板", 3502: "签到", 3503: "推荐码", 3504: "激活码",
	3602: "七天登录", 3603: "战神降临", 3605: "七日目标", 3606: "限量盲盒", 3607: "无限召唤",
	3608: "精英召唤", 3610: "打工", 3611: "打工", 3612: "打工",
};

/**
 * The object of a numeric enum maps names to numbers and also numbers back to names, so its values
 * are a mix of both. The filter drops the names and leaves the ids in the order of their
 * declaration.
 */
export const panelIds = Object.values(PanelId).filter((id) => typeof id === "number");
/**
 * Relies on the enum's reverse entries, whose keys are the numbers as texts: 1001 is found as
 * "1001", while 1501 has no entry. The names are keys too, so the check only makes sense for a
 * number, as the parameter's type demands.
 */
export const isPanelId = (id: number): id is PanelId => Object.hasOwn(PanelId, id);

/**
 * Derives one constant from each id, so a new member of the enum gets its own without a change
 * here: 1001 is stored as `PANEL_ID_1001`. The exception is `main`, whose key is `PANEL_ID_2701`
 * with the value 2801.
 */
const constants = Object.fromEntries(panelIds.map((id) => [`PANEL_ID_${id === PanelId.main ? 2701 : id}`, id]));

/**
 * `Object.fromEntries` loses the exact keys, so the cast states them again with the same exception
 * for `main`. The compiler doesn't compare the two rules. If only one of them changes, the type
 * promises a constant that is undefined at runtime.
 */
export const PanelDefine = {
	...(constants as { readonly [Id in PanelId as `PANEL_ID_${Id extends PanelId.main ? 2701 : Id}`]: Id }),
	// The result is a text for every number. 1001 gives its label, 1005 is a panel without a label
	// and gives an empty string, and so does 1501, which is no panel. `isPanelId` also narrows the
	// number to a key that `labels` accepts.
	getPanelName: (id: number) => (isPanelId(id) && labels[id]) || "",
};

/** The scene layers that a panel can join, from back to front. */
export enum ZIndexPanel {
	/**
	 * The members get their numbers from their positions, from 0 here to 7 for `guideLayer`. A
	 * layer inserted in between raises the numbers of all layers after it.
	 */
	mapLayer,
	unitLayer,
	uiLayer,
	topuiLayer,
	dialogLayer,
	/**
	 * In this layer, `PanelOrder.aboveReward` (1511) puts a node in front of one with
	 * `PanelOrder.reward` (1500), and both are in front of panels that keep the default 0.
	 */
	broadcastLayer,
	/**
	 * Here `PanelOrder` puts a toast (2000) in front of the disconnect notice (1900), and that in
	 * front of a dialog (1000).
	 */
	loadingLayer,
	/**
	 * A `zIndex` counts only within its own layer, so even a toast with 2000 in `loadingLayer`
	 * stays behind what is in this one.
	 */
	guideLayer,
}

/**
 * The `zIndex` of nodes in their layer. Panels have 0 by default. Of the panels with the same number, the one that was
 * requested last is in front.
 */
export const PanelOrder = {
	// For `broadcastLayer`:
	reward: 1500,
	aboveReward: 1511,
	// For `loadingLayer`:
	dialog: 1000,
	disconnect: 1900,
	toast: 2000,
};
