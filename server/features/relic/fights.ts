// The fights against guards, and what players can do between them.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { POTION_ITEMS, Potion, Slab } from "../../../assets/Script/configs/RelicDefine";
import { YjHeroNet } from "../../../assets/Script/net/NetData";
import type { Rules } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { type BattleMode, battleOf, isFighting, type Setup, settleBattle } from "../battle/battles";
import { carryLives, heal, lifeOf, withLives } from "../battle/lives";
import { type Outcome, play } from "../battle/play";
import { npcCard } from "../battle/teams";
import { countOf } from "../items/bag";
import { spend } from "../items/goods";
import { openKinds, type Run, relic, relicOf, runOf, type Tile } from "./run";
import { explorersOf, fieldedTeam, guardTeam } from "./teams";
import { explorerNet, killNet, slabChange, state } from "./views";

const WAKING_LIFE = 0.5;

function guardOn({ tiles }: Run, index: number) {
	const tile: Tile | undefined = tiles[index];
	demand(tile?.isOpen && tile.guard, "这里没有守卫");
	return tile.guard;
}

/** Prepares a fight, and uses up one of the run's fights. */
function setupOf(player: Player, run: Run, index: number): Setup<number> {
	const guard = guardOn(run, index);
	demand(run.fightsLeft-- > 0, "挑战次数已用完");
	const foes = withLives(guardTeam(run, guard), guard.lives);
	const teams: Setup<number>["teams"] = [fieldedTeam(player.role, run), foes];
	return { type: CombatType.relic, teams, defender: npcCard("遗迹守卫", foes), data: index };
}

function applyOutcome(player: Player, run: Run, index: number, outcome: Outcome) {
	carryLives(run.lives, outcome, 0);
	// If the whole team has fallen, it is revived at once.
	if (explorersOf(player.role).every(({ uuid }) => run.lives[uuid] === 0)) wakeFallen(player);
	const { guard } = run.tiles[index];
	if (guard) carryLives(guard.lives, outcome, 1);
	// Both sides may fall at the same time. Then the guard counts as beaten, too.
	if (!outcome.isWon && guard && withLives(guardTeam(run, guard), guard.lives).fighters.length > 0) return;
	const isLast = run.tiles.every((tile, other) => !tile.guard || other === index);
	run.tiles[index] = { kind: isLast ? Slab.key : Slab.empty, isOpen: true };
	run.kills++;
	player.send(message("GC_YJTREASURE_DABIAOREWARD_CHANGE", killNet(run)));
}

/**
 * The battle's data is the index of the guard's slab. Before a rule changes the floor or ends the run, it must call
 * `settleBattle`, because the result changes the slab at that index.
 */
export const guardFight: BattleMode<number> = {
	name: "relic",
	types: [CombatType.relic],
	prepare: (player, slab) => setupOf(player, runOf(player), Number(slab)),
	conclude(player, outcome, index) {
		const { run } = relicOf(player.role);
		if (run) applyOutcome(player, run, index, outcome);
		player.send(state(player));
		return { panelIDs: [PanelId.relic] };
	},
};

/** Returns the run. Refuses during a fight, because the result of the fight would overwrite the effect of a potion. */
function restingRun(player: Player) {
	const run = runOf(player);
	demand(!isFighting(player, CombatType.relic), "战斗还在进行中");
	return run;
}

function explorerAt({ role }: Player, place: number) {
	const hero = explorersOf(role)[place - 1];
	demand(hero, "英雄不存在");
	return hero;
}

function healExplorer(player: Player, run: Run, place: number) {
	const hero = explorerAt(player, place);
	demand((run.lives[hero.uuid] ?? 1) < 1, "该英雄生命已满");
	heal(run.lives, hero.uuid, relic.potion);
	return explorerNet(player.role, run, hero);
}

function poisonGuard(player: Player, run: Run, index: number) {
	const guard = guardOn(run, index);
	for (const foe of guardTeam(run, guard).fighters)
		guard.lives[foe.cell] = lifeOf(foe, guard.lives) * (1 - relic.potion);
	player.send(slabChange(run, index));
	return YjHeroNet.of({});
}

/** Revives fallen heroes with half their life: each night, and at once if the whole team has fallen. */
export function wakeFallen(player: Player) {
	if (!Object.values(relicOf.peek(player).run?.lives ?? {}).includes(0)) return;
	const { lives } = runOf(player);
	for (const [uuid, life] of Object.entries(lives)) if (life === 0) heal(lives, uuid, WAKING_LIFE);
	player.send(state(player));
}

export const fightRules: Rules = {
	CG_YJTREASURE_SAODANG(player) {
		const run = runOf(player);
		const before = run.kills;
		settleBattle(player, CombatType.relic);
		const guards = openKinds(run).flatMap((kind, index) => (kind === Slab.guard ? index : []));
		demand(guards.length > 0 || run.kills > before, "还没有发现守卫");
		for (const index of guards) {
			// The seed is fixed. Otherwise players could repeat the request until they are lucky.
			const { fight } = battleOf(player, { ...setupOf(player, run, index), seed: index });
			const outcome = play(fight);
			if (outcome.isWon) applyOutcome(player, run, index, outcome);
			else run.fightsLeft++;
			if (run.fightsLeft === 0 || fieldedTeam(player.role, run).fighters.length === 0) break;
		}
		const kills = run.kills - before;
		player.send(state(player), toast(kills > 0 ? `消灭了{1}个守卫||${kills}` : "守卫太强，一键挑战只打能赢的"));
	},
	CG_YJTREASURE_UPDATE_FIGHT(player, place) {
		const run = runOf(player);
		const { uuid } = explorerAt(player, place);
		run.benched = run.benched.includes(uuid) ? run.benched.filter((other) => other !== uuid) : [...run.benched, uuid];
		player.send(message("GC_YJTREASURE_UPDATE_FIGHT", place));
	},
	CG_YJTREASURE_USE_YAOJI(player, kind, target) {
		const run = restingRun(player);
		const item = POTION_ITEMS[kind];
		demand(item, "没有这种药剂");
		spend(player, [[item, 1]]);
		const hero = (kind === Potion.life ? healExplorer : poisonGuard)(player, run, target);
		player.send(message("GC_YJTREASURE_USE_YAOJI", kind, hero, countOf(player.role, item)));
	},
};
