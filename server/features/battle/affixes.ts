// The special abilities (affixes) of the ice dragon in its lair. Their names and texts are in the catalogue.
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { type Pairs, type SkillEffect, type SkillRow, skills } from "../../../catalogue";
import type { Skill, Unit } from "./Unit";

export interface Affix {
	lasting?: SkillEffect;
	/** The boss can't get buffs of these kinds. */
	immuneTo?: string[];
	sleepsIn?: number;
	/** Returns the skill, if any, that the boss casts at the beginning of this round. */
	opens?(round: number): Skill | undefined;
	/**
	 * Returns the attributes that the affix adds from now on, or nothing if they stay the same. Called at the beginning
	 * of a round, in the boss's turn before it acts, and after the boss was hit.
	 */
	attrs?(boss: Unit, moment: Moment): Pairs | undefined;
	/** A buff that the boss gets when it takes a critical hit. */
	onCritical?: SkillEffect;
}

export type Moment = { is: "round" } | { is: "turn"; foes: number } | { is: "blow"; by: Unit; skill: SkillRow };

const [BREATH, AVALANCHE] = [401, 405];
const [BROKEN_ARMOUR, SLOW] = [510, 511];
const FULL_TEAM = 5;

const castOf = (row: SkillRow): Skill => ({ row, factor: 1, readyIn: 1 });
const chill: SkillEffect = { do: "buff", buff: SLOW, to: "foeTop", rounds: 1 };

export const affixes: Record<number, Affix> = {
	1: {
		attrs(_boss, moment) {
			if (moment.is === "round") return [[RoleAttr.JIANSHANG_RATE, 2000]];
			if (moment.is === "blow" && moment.by.row.element === "fire" && moment.skill.kind !== "normal") return [];
		},
	},
	2: { opens: () => castOf({ ...skills.get(BREATH), kind: "passive", effects: [chill] }) },
	3: { attrs: (boss) => (boss.share < 0.5 ? [[RoleAttr.ATK_RATE, 3000]] : undefined) },
	4: { lasting: { do: "thorns", rate: 8 } },
	5: { immuneTo: ["stun", "freeze"] },
	6: { onCritical: { do: "buff", buff: BROKEN_ARMOUR, rounds: 2 } },
	7: { sleepsIn: 1 },
	8: { opens: (round) => (round % 3 === 0 ? castOf(skills.get(AVALANCHE)) : undefined) },
	9: {
		attrs: (_boss, moment) =>
			moment.is === "turn" ? [[RoleAttr.ATK_RATE, -500 * Math.max(0, FULL_TEAM - moment.foes)]] : undefined,
	},
};
