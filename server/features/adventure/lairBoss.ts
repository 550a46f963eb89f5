// The ice dragon of a day, and what it takes to earn its rewards.
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { adventures, combat, growth } from "../../../catalogue";
import { daysBetween } from "../../calendar";
import type { Player } from "../../Player";
import { drawDistinct, seeded } from "../../random";
import type { Setup } from "../battle/battles";
import { foeOf, npcCard, teamOf } from "../battle/teams";

export const LAIR_MODE = 20;
export const [lair] = adventures.lairs;
const AFFIXES = 3;
const CELL = 5;
/** In units of damage: it is down to half at about the fifth tier. */
const LIFE = 7;
/** From this role level on, heroes grow more slowly than foes. */
const LAG = { from: 140, perLevel: 0.005 };

/** The same for everybody. */
export const affixesOn = (time: number) => drawDistinct(adventures.affixes, seeded(daysBetween(0, time)), AFFIXES);

const bossLevel = (roleLevel: number) => Math.min(roleLevel + lair.above, growth.levels.length);

/** What a tier's `factor` multiplies: a usual team of that level reaches the sixth. */
export function hurtUnit(roleLevel: number) {
	const lag = Math.max(0, roleLevel - LAG.from) * LAG.perLevel;
	return lair.unit * growth.levels[bossLevel(roleLevel) - 1].foe * (1 - lag);
}

export function lairSetup({ role, now }: Player, roleLevel: number): Setup<null> {
	const boss = foeOf(lair.boss, CELL, bossLevel(roleLevel));
	boss.attrs[RoleAttr.HP] = LIFE * hurtUnit(roleLevel);
	const foes = {
		formation: combat.formations[0].id,
		fighters: [{ ...boss, isUndying: true, affixes: affixesOn(now).map(({ id }) => id) }],
	};
	return { type: LAIR_MODE, teams: [teamOf(role, LAIR_MODE), foes], defender: npcCard(lair.name, foes), data: null };
}
