// The simulated player's fights, except those for the story's stages.
import { CombatType } from "../../assets/Script/configs/CombatType";
import { canTurn, Potion, RELIC_FORMATION, Slab } from "../../assets/Script/configs/RelicDefine";
import { adventures, arena, guild as catalogue } from "../../catalogue";
import { abyssOf } from "../../server/features/abyss/record";
import { offerOf } from "../../server/features/arena/leagueFights";
import { openBoss } from "../../server/features/guild/bossState";
import { allGuilds, guildOf } from "../../server/features/guild/state";
import { relicOf } from "../../server/features/relic/run";
import { clearedBy } from "../../server/features/tower/floors";
import { runOf } from "../../server/features/trial/run";
import type { FreePlayer, PlayerTask } from "./FreePlayer";
import { favourites } from "./heroes";

const copies: PlayerTask = (me) => {
	for (const { type } of adventures.copyTypes)
		for (let run = 0; run < adventures.copyRule.free; run++)
			adventures.copies
				.toReversed()
				.map(({ tier }) => 100 * type + tier)
				.some((id) => me.fight(CombatType.copy, `${id}`) || me.request("CG_COPY_CHALLENGE_SAODANG", id));
};

/** Climbs the tower until a fight is lost. Then collects the rewards of the highest floor without fighting. */
const tower: PlayerTask = (me) => {
	for (let before = -1; before < clearedBy(me.player); ) {
		before = clearedBy(me.player);
		me.fight(CombatType.tower, `${before + 1}|0`);
	}
	for (let sweep = 0; sweep < adventures.tower.sweeps; sweep++)
		me.request("CG_HUANGJINGTOWER_SAODANG", clearedBy(me.player));
};

const league: PlayerTask = (me) => {
	for (let attack = 0; attack < arena.league.free; attack++) {
		me.request("CG_JJC_TARGET_FIND", 0);
		const weakest = offerOf.peek(me.player).uuids.at(-1);
		if (weakest) me.fight(CombatType.league, weakest);
	}
};

/** Plays the trial at the highest difficulty that the server allows, and opens its chests. */
const trial: PlayerTask = (me) => {
	adventures.trial.diffs.toReversed().some(({ diff }) => me.request("CG_DRILL_DIFF_CHOSE", diff));
	for (let before = -1; before < runOf.peek(me.player).beaten; ) {
		before = runOf.peek(me.player).beaten;
		me.fight(CombatType.trial, `${before + 1}`);
	}
	for (const { id } of adventures.trial.chests) while (me.request("CG_DRILL_BOX_GET", id));
};

const abyss: PlayerTask = (me) => {
	me.fight(CombatType.abyss);
	while (abyssOf.peek(me.player).climb?.isChoosing) {
		me.request("CG_LIANYU_BUFFER_SELECT", 1);
		me.request("CG_COMBAT_CLIENT_FINISH", CombatType.abyss);
	}
};

const run = ({ player }: FreePlayer) => relicOf.peek(player).run;

function touch(me: FreePlayer, index: number, kind: number) {
	if (kind === Slab.guard) {
		const { kills = 0 } = run(me) ?? {};
		me.request("CG_YJTREASURE_USE_YAOJI", Potion.death, index);
		for (const place of RELIC_FORMATION.cells.keys()) me.request("CG_YJTREASURE_USE_YAOJI", Potion.life, place + 1);
		me.fight(CombatType.relic, `${index}`);
		return (run(me)?.kills ?? 0) > kills;
	}
	me.request("CG_YJTREASURE_TOUCH_GRID", index);
	if (kind === Slab.box) me.request("CG_YJTREASURE_BOXREWARD_OPEN", index);
	if (kind === Slab.soul) me.request("CG_YJTREASURE_SOUL_SELECT", index, 1);
	if (kind === Slab.dice) while (me.request("CG_YJTREASURE_DICE_USE", index, 1));
	return true;
}

/**
 * Explores the relic board: fights the guards, takes what lies under the slabs, and uses the key to the next floor
 * last.
 */
const relic: PlayerTask = (me) => {
	if (!run(me)) {
		const slots = new Array<string>(10).fill("0");
		for (const [at, { uuid }] of favourites(me).slice(0, 5).entries()) slots[RELIC_FORMATION.cells[at] - 1] = uuid;
		me.request("CG_COMBAT_POS_UPDATE", CombatType.relic, RELIC_FORMATION.id, slots.join(), "0");
	}
	const left = new Set<string>();
	for (;;) {
		const { tiles = [], floor = 0 } = run(me) ?? {};
		const kinds = tiles.map(({ isOpen, kind }) => (isOpen ? kind : undefined));
		const closed = tiles.findIndex((_, index) => canTurn(kinds, index));
		if (closed >= 0) {
			me.request("CG_YJTREASURE_TOUCH_GRID", closed);
			continue;
		}
		const waits = (index: number) => !left.has(`${floor} ${index}`) && kinds[index] !== Slab.empty;
		const index = [...tiles.keys()].filter(waits).sort((a, b) => tiles[a].kind - tiles[b].kind)[0];
		if (index === undefined) break;
		if (!touch(me, index, tiles[index].kind) || tiles[index].kind !== Slab.guard) left.add(`${floor} ${index}`);
	}
	me.request("CG_YJTREASURE_DABIAOREWARD");
};

const guild: PlayerTask = (me) => {
	const { player, game } = me;
	if (!guildOf(player)) allGuilds(game).some(({ id }) => me.request("CG_UNION_APPLY_JOIN", id));
	const own = guildOf(player);
	if (!own) return;
	me.request("CG_UNION_DONATE_DO", 1);
	for (let fight = 0; fight < catalogue.bossRule.free; fight++)
		me.fight(CombatType.guildBoss, `${openBoss(game, own).chapter}`);
	for (const { job, tier } of catalogue.tech) while (me.request("CG_UNION_TECHNOLOGY_LV_UP", job, tier));
};

/**
 * Fights in the dragon's lair, and against the opponents on the ladder. While the ladder is closed, the server refuses
 * its fights.
 */
const others: PlayerTask = (me) => {
	me.fight(CombatType.lair);
	me.request("CG_JJC_LADDER_COMBAT_ONEKEY");
};

/** The tasks for the first visit of each day. */
export const fights = [copies, tower, league, trial, abyss, relic, guild, others];
