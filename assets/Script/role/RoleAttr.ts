interface Attribute {
	key: number;
	name: string;
	/** Whether the value is in hundredths of a percent. */
	percent?: boolean;
	/** Whether only the name is shown. */
	immunity?: boolean;
}

// Keys from 1 are attributes of the player, from 101 attributes of heroes, and from 301 damage and healing in a battle.
// `CounterType` contains item ids and also the keys of gold and diamonds, so no item may have the id 4 or 5.
const attributes = {
	ATK: { key: 101, name: "攻击" },
	DEF: { key: 102, name: "防御" },
	HP: { key: 103, name: "生命" },
	SPEED: { key: 104, name: "速度" },
	BAOJI: { key: 105, name: "暴击", percent: true },
	BAOJI_HURT_RATE: { key: 109, name: "暴伤", percent: true },
	KONG_RATE: { key: 106, name: "控制", percent: true },
	JINGZHUN: { key: 107, name: "精准", percent: true },
	HURT_RATE: { key: 108, name: "增伤", percent: true },
	ZAOCHENG_HP_ADD_RATE: { key: 110, name: "治疗", percent: true },
	PHY_HURT_ADD_RATE: { key: 111, name: "物理增伤", percent: true },
	MAGIC_HURT_ADD_RATE: { key: 112, name: "法术增伤", percent: true },
	ANTI_BAOJI: { key: 113, name: "抗暴", percent: true },
	RENXING_RATE: { key: 114, name: "韧性", percent: true },
	MIANKONG_RATE: { key: 115, name: "免控", percent: true },
	SHANBI: { key: 116, name: "闪避", percent: true },
	JIANSHANG_RATE: { key: 117, name: "减伤", percent: true },
	HP_ADD_RATE: { key: 118, name: "受疗", percent: true },
	JIANSHANG_PHY_RATE: { key: 119, name: "物理减伤", percent: true },
	JIANSHANG_MAGIC_RATE: { key: 120, name: "法术减伤", percent: true },
	ATK_RATE: { key: 121, name: "攻击加成", percent: true },
	DEF_RATE: { key: 122, name: "防御加成", percent: true },
	HP_RATE: { key: 123, name: "生命加成", percent: true },
	SPEED_RATE: { key: 124, name: "速度加成", percent: true },
	LEVEL: { key: 1, name: "等级" },
	EXP: { key: 2, name: "经验" },
	EXP_MAX: { key: 3, name: "升级经验" },
	JINBI: { key: 4, name: "金币" },
	ZUANSHI: { key: 5, name: "钻石" },
	HEART: { key: 6, name: "友情点" },
	HP_COMBAT: { key: 301, name: "生命变化" },
	HT_COUNT: { key: 302, name: "累计伤害" },
} satisfies Record<string, Attribute>;

const rows: [string, Attribute][] = Object.entries(attributes);
const keys = Object.fromEntries(rows.map(([constant, { key }]) => [constant, key]));
const byKey = <Cell>(cell: (row: Attribute) => Cell): Record<number, Cell> =>
	Object.fromEntries(rows.map(([, row]) => [row.key, cell(row)]));

/** The keys of `Attr` records, the same for client and server, and how their values are shown. */
export const RoleAttr = {
	...(keys as Readonly<Record<keyof typeof attributes, number>>),
	/** The Chinese names of the attributes. Translate them where they are shown. */
	attrName: byKey((row) => row.name),
	percentageList: byKey((row) => row.percent === true),
	mianyiList: byKey((row) => row.immunity === true),
};

/** The battle positions of the two guard dragons. */
export const RolePos = { MOSHOU_OWN: 21, MOSHOU_ENEMY: 31 } as const;
