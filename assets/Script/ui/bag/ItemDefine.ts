/*
 * Collects numbers for types, operations, items and help texts in one constant object, with two
 * functions that interpret some of them. `allows` takes an operation as the position of a bit, not
 * as a mask: `ITEM_OP_SELL` is 6, so it tests 1 << 6 = 64. `getItemDataTypename` turns a main type
 * and a subtype into a translated name. The item ids are taken from `ItemId`, so a changed id
 * needs no second edit here.
 */
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";

/**
 * Numbers that the client refers to by name. Most are types, operations and ids of items. `HELP_MISC_` are ids of help
 * texts.
 */
export const ItemDefine = {
	MAINTYPE_ITEM: 1,
	MAINTYPE_EQUIP: 2,
	MAINTYPE_FUWEN: 3,

	EQUIP_SUBTYPE_WEAPON: 1,
	EQUIP_SUBTYPE_CLOTH: 2,
	EQUIP_SUBTYPE_SHIPIN: 3,
	EQUIP_SUBTYPE_SHOES: 4,
	EQUIP_SUBTYPE_LEFT_FUWEN: 5,
	EQUIP_SUBTYPE_RIGHT_FUWEN: 6,

	ITEM_SUBTYPE_COMMONAUTO: 0,
	ITEM_SUBTYPE_COMMON: 1,
	ITEM_SUBTYPE_SUIPIAN: 2,
	ITEM_SUBTYPE_SUIPIAN_SKIN: 3,

	ITEM_OP_USE: 1,
	ITEM_OP_YULAN: 2,
	ITEM_OP_DETAIL: 3,
	ITEM_OP_USE_BATCH: 4,
	ITEM_OP_SOURCE: 5,
	ITEM_OP_SELL: 6,
	ITEM_OP_USE_BOX: 7,
	ITEM_OP_HECHENG: 8,
	ITEM_OP_EQUIP: 9,
	ITEM_OP_CZHU: 10,
	ITEM_OP_FJIE: 11,

	SUMMON_TYPE_TARGET: 1,
	SUMMON_TYPE_DROP: 2,
	SUMMON_TYPE_HERO_SP: 3,
	SUMMON_TYPE_SHENQI_SP: 4,

	// These names of item ids are for platform code and scene files. The client's own code uses `ItemId`.
	ITEM_GOLD: ItemId.gold,
	ITEM_ZUANSHI: ItemId.diamonds,
	ITEM_EXP: ItemId.exp,
	ITEM_YINGHUN: ItemId.souls,
	ITEM_JINGJIBI: ItemId.arenaCoins,
	ITEM_XUNZHANG: ItemId.medals,
	ITEM_XUNXING: ItemId.stardust,
	ITEM_UNION_COIN: ItemId.guildCoins,
	ITEM_SHENGSHI: ItemId.holyStones,
	ITEM_HERO_EXP: ItemId.heroExp,
	ITEM_JINJIEGUO: ItemId.fruit,
	ITEM_SHUIJING_UPLEVEL_ID: ItemId.wisdom,
	ITEM_JINGJIQUAN: ItemId.arenaTicket,
	ITEM_SHOULINGDAN: ItemId.dragonFood,
	ITEM_ZHAOHUAN_PT: ItemId.normalScroll,
	ITEM_ZHAOJINLIN: ItemId.advancedScroll,
	ITEM_FRIEND: ItemId.hearts,
	ITEM_XUNBAO_KEY: ItemId.wheelKey,
	ITEM_XUNBAO_KEY_HIGH: ItemId.advancedWheelKey,
	ITEM_XUANSHANG_CARD: ItemId.bountyCard,
	ITEM_SHENGLINGJZ: ItemId.fateScroll,
	ITEM_XIANZHIJIEJIN: ItemId.fateCrystal,
	ITEM_XIANZHIJINGHUA: ItemId.fateEssence,
	ITEM_HONGNI: ItemId.clay,
	ITEM_SHIKONGCHIP: ItemId.timeShard,
	ITEM_JJC_TICKET_ID: ItemId.betTicket,
	ITEM_REBORN: ItemId.rebirthStone,
	ITEM_ZILUOLAN: ItemId.hourglass,
	ITEM_FUWENJINGHUA: ItemId.runeEssence,
	ITEM_FUWENZHILING: ItemId.runeSpirit,
	ITEM_FUWENJINGLIANSHI: ItemId.refiningStone,
	ITEM_TIANTIBI: ItemId.ladderCoins,
	ITEM_ZHENGFUBI: ItemId.dragonCoins,
	ITEM_GUOGUAN_ID: ItemId.towerTicket,
	ITEM_SHENQI_EXP_ID1: ItemId.artifactSand,
	ITEM_SHENQI_EXP_ID2: ItemId.artifactStone,
	ITEM_SHENJIANGLING: ItemId.masterOrder,
	ITEM_TILI: ItemId.stamina,
	ITEM_DRAGON_BALL: ItemId.dragonBall,
	ITEM_TREASYRE_POINTS: ItemId.treasurePoints,
	ITEM_DROP_ACTIVITY: ItemId.confetti,
	ITEM_NEW_HERO: ItemId.newHeroScroll,
	ITEM_DROP_DAGONG: ItemId.workPoints,
	ICON_ZUANSHI: ItemId.diamonds,

	HELP_MISC_8: 8,
	HELP_MISC_28: 28,
	HELP_MISC_37: 37,
	HELP_MISC_45: 45,
	HELP_MISC_46: 46,
	HELP_MISC_47: 47,
	HELP_MISC_48: 48,
	HELP_MISC_49: 49,
	HELP_MISC_51: 51,
	HELP_MISC_60: 60,
	HELP_MISC_74: 74,

	/** Whether the flags of an item allow one of the `ITEM_OP_` operations. */
	allows: (opflag: number, operation: number) => (opflag & (1 << operation)) !== 0,

	// Types count from 1 but arrays from 0, hence both subtractions: main type 2 with subtype 6 is
	// read from row 1, column 5. Numbers without an entry give undefined instead of an error, so
	// callers must be ready for a missing name.
	getItemDataTypename(mainType: number, subType: number): string | undefined {
		// Runes share one name whatever their subtype. The table has no row for them, so they must
		// be handled before it is read.
		if (mainType === ItemDefine.MAINTYPE_FUWEN) return LangManager.getLang("符文");
		return typeNames()[mainType - 1]?.[subType - 1];
	},
} as const;

/**
 * The order matters: the rows follow the main types 1 and 2, and the columns follow the subtypes
 * from 1. This is a function, so the texts are looked up at each call rather than once when the
 * module is loaded. It can stand below `ItemDefine` because it is called only when a name is
 * requested.
 */
const typeNames = () => [
	[LangManager.getLang("普通道具"), LangManager.getLang("英雄碎片"), LangManager.getLang("皮肤碎片")],
	[
		LangManager.getLang("武器"),
		LangManager.getLang("衣服"),
		LangManager.getLang("护手"),
		LangManager.getLang("鞋子"),
		LangManager.getLang("印章"),
		LangManager.getLang("印章"),
	],
];
