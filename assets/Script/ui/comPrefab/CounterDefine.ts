import { ItemId } from "../../configs/ItemId";
import { RoleAttr } from "../../role/RoleAttr";

/**
 * The types of a `MoneyItem` for platform code and prefabs: the item ids, but for gold and diamonds the keys of their
 * attributes. The client's own code uses `ItemId`.
 */
export const CounterType = {
	ZUANSHI: RoleAttr.ZUANSHI,
	JINBI: RoleAttr.JINBI,
	GONGXIAN: ItemId.guildCoins,
	YINHUN: ItemId.souls,
	JINGJIBI: ItemId.arenaCoins,
	XUNZHANG: ItemId.medals,
	XUNXING: ItemId.stardust,
	SHENGSHI: ItemId.holyStones,
	JINJIEGUO: ItemId.fruit,
	JINGJIQUAN: ItemId.arenaTicket,
	SHOULINGDAN: ItemId.dragonFood,
	ZHAOHUAN_PT: ItemId.normalScroll,
	ZHAOHUAN_GJ: ItemId.advancedScroll,
	ITEM_FRIEND: ItemId.hearts,
	XUNBAOKEY: ItemId.wheelKey,
	XUNBAOKEYHIGH: ItemId.advancedWheelKey,
	XUANSHANGCARD: ItemId.bountyCard,
	SHENGLINGJZ: ItemId.fateScroll,
	XIANZHIJIEJIN: ItemId.fateCrystal,
	XIANZHIJINGHUA: ItemId.fateEssence,
	HONGNI: ItemId.clay,
	SHIKONGCHIP: ItemId.timeShard,
	LIANSHENSHI: ItemId.rebirthStone,
	ZILUOLAN: ItemId.hourglass,
	FUWENJINGHUA: ItemId.runeEssence,
	ITEM_FUWENZHILING: ItemId.runeSpirit,
	FUWENJINGLIANSHI: ItemId.refiningStone,
	TIANTIBI: ItemId.ladderCoins,
	ZHENGFUBI: ItemId.dragonCoins,
	SHENJIANGLING: ItemId.masterOrder,
	DROP_ACTIVITYI: ItemId.confetti,
	NEWHERO: ItemId.newHeroScroll,
	DAGONG: ItemId.workPoints,
} as const;
