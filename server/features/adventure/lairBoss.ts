// Fights against bosses that can't die, and the boards of the damage done to them.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { adventures, combat, growth, systems } from "../../../catalogue";
import { daysBetween } from "../../calendar";
import { board } from "../../common/boards";
import { message } from "../../message";
import type { Player } from "../../Player";
import { drawDistinct, seeded } from "../../random";
import type { World } from "../../world/World";
import { battleOf, type Conclusion, type Setup } from "../battle/battles";
import { type Outcome, play } from "../battle/play";
import { keepReplay } from "../battle/replays";
import { foeOf, npcCard, teamOf } from "../battle/teams";
import { computedPlayers } from "../computed/computedPlayers";

export const [lair, hall] = adventures.lairs;
type Lair = typeof lair;

const RIVALS = 30;
const AFFIXES = 3;
const CELL = 5;
/** The boss's maximum life, as a multiple of `damageUnit`. */
const LIFE = 7;
/**
 * Above the role level `from`, lowers `damageUnit` by the share `perLevel` for each level, because the strength of
 * heroes grows more slowly than that of foes.
 */
const SLOWER_GROWTH = { from: 140, perLevel: 0.005 };

/** Returns the special abilities (affixes) that the ice dragon has on this day. They are the same for all players. */
export const affixesOn = (time: number) => drawDistinct(adventures.affixes, seeded(daysBetween(0, time)), AFFIXES);

const bossLevel = ({ above }: Lair, roleLevel: number) => Math.min(roleLevel + above, growth.levels.length);

/** Returns the damage, not yet rounded, that a reward tier with the `factor` 1 requires. */
function damageUnit(of: Lair, roleLevel: number) {
	const lag = Math.max(0, roleLevel - SLOWER_GROWTH.from) * SLOWER_GROWTH.perLevel;
	return of.unit * growth.levels[bossLevel(of, roleLevel) - 1].foe * (1 - lag);
}

export const hurtNeeded = (of: Lair, roleLevel: number, factor: number) =>
	Math.round((factor * damageUnit(of, roleLevel)) / 100) * 100;

const damageIn = ({ units }: Outcome) => units.reduce((sum, { side, taken }) => sum + (side === 1 ? taken : 0), 0);

export function lairSetup(of: Lair, { role, now }: Player, roleLevel: number): Setup<null> {
	const boss = foeOf(of.boss, CELL, bossLevel(of, roleLevel));
	boss.attrs[RoleAttr.HP] = LIFE * damageUnit(of, roleLevel);
	const affixes = of === lair ? affixesOn(now).map(({ id }) => id) : [];
	const foes = { formation: combat.formations[0].id, fighters: [{ ...boss, isUndying: true, affixes }] };
	return { type: of.mode, teams: [teamOf(role, of.mode), foes], defender: npcCard(of.name, foes), data: null };
}

const hurts = board("lair");
export const damageBoard = (world: World, { mode }: Lair) => hurts(world, mode);

/**
 * Returns the board of the damage done to a boss. If it is empty, some computer-controlled players fight first. So
 * these fights are only computed when somebody needs the board.
 */
export function boardWithComputed(world: World, of: Lair) {
	const ranks = damageBoard(world, of);
	if (ranks.at(1)) return ranks;
	const able = computedPlayers(world).filter(({ readonlyRole }) => readonlyRole.level >= systems.get(System.lair).lv);
	for (const rival of drawDistinct(able, world.random, RIVALS)) {
		const battle = battleOf(rival, lairSetup(of, rival, rival.role.level));
		ranks.raise(rival.uuid, damageIn(play(battle.fight)), keepReplay(world, battle));
	}
	return ranks;
}

export const bestDamage = (of: Lair, { world, uuid }: Player) => damageBoard(world, of).rowOf(uuid)?.value ?? 0;

/**
 * Returns the damage of a fight. If it is higher than the player's damage on the boss's board, it is also recorded
 * there.
 */
export function recordDamage(of: Lair, { world, uuid }: Player, outcome: Outcome, replay: string) {
	const hurt = damageIn(outcome);
	boardWithComputed(world, of).raise(uuid, hurt, replay);
	return hurt;
}

/**
 * Returns the function that creates the boss's own result message. `next` is the damage that earns the next reward, or
 * 0 if there is none.
 */
export function hurtResult(of: Lair, player: Player, hurt: number, next: number): Conclusion["before"] {
	const rank = damageBoard(player.world, of).rankOf(player.uuid);
	return (finish) => [message("GC_COPY_DRAGON_FIGHT_END", rank, hurt, bestDamage(of, player), next, finish)];
}
