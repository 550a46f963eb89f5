/*
 * Holds battle constants: second names for the modes, formations by id, and the step between the
 * two sides' positions. The modes' values come from `CombatType`, so the digits in a name can
 * differ from the value: `TYPE_COMBAT_TYPE50` is 18. `formations` is keyed by the ids in
 * `CmbFormation`, while `mirror` works on position numbers and uses `RolePos` for one special
 * case.
 */
import { RolePos } from "../role/RoleAttr";
import { CombatType } from "./CombatType";

/** Other names for the modes of `CombatType`. */
export const CombatConstant = {
	TYPE_GM_BATTLE: CombatType.debug,
	TYPE_COMBAT_TYPE1: CombatType.mainLine,
	TYPE_COMBAT_TYPE2: CombatType.league,
	TYPE_COMBAT_TYPE3: CombatType.leagueDefence,
	TYPE_COMBAT_TYPE4: CombatType.king,
	TYPE_COMBAT_TYPE5: CombatType.throne,
	TYPE_COMBAT_TYPE6: CombatType.tower,
	TYPE_COMBAT_TYPE7: CombatType.copy,
	TYPE_COMBAT_TYPE8: CombatType.abyss,
	TYPE_COMBAT_TYPE9: CombatType.trial,
	TYPE_COMBAT_TYPE10: CombatType.relic,
	TYPE_COMBAT_TYPE11: CombatType.guildBoss,
	TYPE_COMBAT_TYPE12: CombatType.guildWar,
	TYPE_COMBAT_TYPE13: CombatType.secondGuildWar,
	TYPE_COMBAT_TYPE14: CombatType.duel,
	TYPE_COMBAT_TYPE15: CombatType.ladder,
	TYPE_COMBAT_TYPE16: CombatType.ladderDefence,
	TYPE_COMBAT_TYPE17: CombatType.gloryValley,
	TYPE_COMBAT_TYPE50: CombatType.prologue,
	TYPE_COMBAT_TYPE19: CombatType.unused,
	TYPE_COMBAT_TYPE20: CombatType.lair,
	TYPE_COMBAT_TYPE21: CombatType.giant,
	TYPE_COMBAT_TYPE22: CombatType.heroTrial,
	TYPE_COMBAT_TYPE23: CombatType.demonLord,
	TYPE_FRIENDBOSS_SWEEP: CombatType.friendBossSweep,
	TYPE_WORLDBOSS_SWEEP: CombatType.worldBossSweep,
	TYPE_NO_DANMU: CombatType.noComments,
} as const;

/** In milliseconds. How long a battle waits for the server to send more of its frames. */
export const PAGE_TIMEOUT = 10_000;

export const CmbFormation = { FSZ: 1, JFZ: 2, LFZ: 3, DJZ: 4, SLZ: 5, TGZ: 6 } as const;

/**
 * `picture` is separate from the id because the two differ: `FSZ` has id 1, but its path ends in
 * 4.
 */
const formation = (name: string, picture: number) => ({
	name,
	icon: `image/cn/embattlepanel/zdbz_icon_ZhenXing${picture}`,
});

/**
 * The `undefined` in the type makes callers handle numbers that are no formation.
 */
export const formations: Record<number, { name: string; icon: string } | undefined> = {
	[CmbFormation.FSZ]: formation("锋矢阵", 4),
	[CmbFormation.JFZ]: formation("疾风阵", 3),
	[CmbFormation.LFZ]: formation("灵法阵", 5),
	[CmbFormation.DJZ]: formation("地绝阵", 2),
	[CmbFormation.SLZ]: formation("圣灵阵", 1),
	[CmbFormation.TGZ]: formation("天攻阵", 0),
};

const SIDE = 10;

/** Returns the same position on the other side. */
export function mirror(pos: number) {
	if (pos === RolePos.MOSHOU_OWN) return RolePos.MOSHOU_ENEMY;
	// 3 becomes 13 and 13 becomes 3. 10 still belongs to the lower side, so it becomes 20.
	return pos > SIDE ? pos - SIDE : pos + SIDE;
}
