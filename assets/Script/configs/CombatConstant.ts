import { RolePos } from "../role/RoleAttr";

/** The modes of battle. What the client does for each is the table in ui/battle/modes.ts. */
export const CombatConstant = {
	TYPE_GM_BATTLE: 0,
	/** The main line. */
	TYPE_COMBAT_TYPE1: 1,
	/** The champion league, and its defence. */
	TYPE_COMBAT_TYPE2: 2,
	TYPE_COMBAT_TYPE3: 3,
	/** The king tournament. */
	TYPE_COMBAT_TYPE4: 4,
	/** The war god's hall. */
	TYPE_COMBAT_TYPE5: 5,
	/** The demon tower. */
	TYPE_COMBAT_TYPE6: 6,
	/** The dungeons. */
	TYPE_COMBAT_TYPE7: 7,
	/** The abyss. */
	TYPE_COMBAT_TYPE8: 8,
	/** The brave trial. */
	TYPE_COMBAT_TYPE9: 9,
	/** The relic expedition. */
	TYPE_COMBAT_TYPE10: 10,
	/** The guild's boss. */
	TYPE_COMBAT_TYPE11: 11,
	/** The two kinds of guild war. */
	TYPE_COMBAT_TYPE12: 12,
	TYPE_COMBAT_TYPE13: 13,
	/** A duel. */
	TYPE_COMBAT_TYPE14: 14,
	/** The ladder, and its defence. */
	TYPE_COMBAT_TYPE15: 15,
	TYPE_COMBAT_TYPE16: 16,
	TYPE_COMBAT_TYPE17: 17,
	/** The tutorial's fight. */
	TYPE_COMBAT_TYPE50: 18,
	TYPE_COMBAT_TYPE19: 19,
	/** The ice dragon's lair. */
	TYPE_COMBAT_TYPE20: 20,
	/** Against a giant. */
	TYPE_COMBAT_TYPE21: 21,
	/** It ends in the town. */
	TYPE_COMBAT_TYPE22: 22,
	/** The demon lord. */
	TYPE_COMBAT_TYPE23: 23,
	TYPE_FRIENDBOSS_SWEEP: 101,
	TYPE_WORLDBOSS_SWEEP: 102,
	TYPE_NO_DANMU: 201,
} as const;

export const CmbFormation = { FSZ: 1, JFZ: 2, LFZ: 3, DJZ: 4, SLZ: 5, TGZ: 6 } as const;

const formation = (name: string, picture: number) => ({
	name,
	icon: `image/cn/embattlepanel/zdbz_icon_ZhenXing${picture}`,
});

export const formations: Record<number, { name: string; icon: string } | undefined> = {
	[CmbFormation.FSZ]: formation("锋矢阵", 4),
	[CmbFormation.JFZ]: formation("疾风阵", 3),
	[CmbFormation.LFZ]: formation("灵法阵", 5),
	[CmbFormation.DJZ]: formation("地绝阵", 2),
	[CmbFormation.SLZ]: formation("圣灵阵", 1),
	[CmbFormation.TGZ]: formation("天攻阵", 0),
};

const SIDE = 10;

/** The same place on the other side. */
export function mirror(pos: number) {
	if (pos === RolePos.MOSHOU_OWN) return RolePos.MOSHOU_ENEMY;
	return pos > SIDE ? pos - SIDE : pos + SIDE;
}
