import { FIGHTS_IN_RUN, REINFORCEMENT_CELL } from "../../configs/sharedNumbers";
import type { CombatFinishData, CombatResultNet } from "../../net/NetData";
import { RolePos } from "../../role/RoleAttr";

export const NextStage = { none: "0", levelTooLow: "2" };

export const isWon = ({ ret }: CombatFinishData) => ret === 1;
export const isDragon = ({ pos }: CombatResultNet) => pos === RolePos.MOSHOU_OWN || pos === RolePos.MOSHOU_ENEMY;
export const isAttacker = ({ pos }: CombatResultNet) => pos <= REINFORCEMENT_CELL || pos === RolePos.MOSHOU_OWN;
export const totalHurt = (units: CombatResultNet[]) => units.reduce((sum, { hurt }) => sum + hurt, 0);

/**
 * Returns the heroes on the attacker's grid, without the reinforcement and the dragon. The one with the most damage
 * comes first.
 */
export const bestHeroes = ({ result }: CombatFinishData) =>
	result.filter(({ pos }) => pos < REINFORCEMENT_CELL).sort((a, b) => b.hurt - a.hurt);

/**
 * Parses the `param` of a main-line result: the number of stages until the next goal, the name of the goal's first
 * reward, and whether the next stage can be started (`NextStage`).
 */
export function outlookOf({ param }: CombatFinishData) {
	const [stages, reward = "", next = NextStage.none] = param.split("|");
	return { stages: Number.parseInt(stages, 10) || 0, reward, next };
}

/**
 * Parses the `param` of a tower result: the number of the fight in a run of five. 0 after a loss, at the top floor, and
 * for a single fight.
 */
export const roundOf = (finish: CombatFinishData) => (isWon(finish) && Number.parseInt(finish.param, 10)) || 0;
export const runGoesOn = (finish: CombatFinishData) => roundOf(finish) > 0 && roundOf(finish) < FIGHTS_IN_RUN;

// biome-ignore format: a table
export const modeNames: Record<number, string | undefined> = {
	1: "主线关卡", 2: "冠军联赛", 5: "战神殿", 6: "恶魔之塔", 7: "副本历练", 8: "绝望深渊", 9: "勇者试炼", 10: "遗迹探险",
	11: "公会BOSS", 12: "公会战", 14: "切磋", 15: "天梯争霸", 20: "冰龙巢穴", 23: "魔主",
};
