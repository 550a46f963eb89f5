// The relic exploration. A run begins when the player has chosen a team, and ends at midnight some days later.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { DIE_ITEM, RELIC_FORMATION, Slab } from "../../../assets/Script/configs/RelicDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { YjBuffNet } from "../../../assets/Script/net/NetData";
import { systems } from "../../../catalogue";
import { daily, dayStart } from "../../calendar";
import { gainOrMail, sendMail } from "../../common/mail";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { summed } from "../../summed";
import { settleBattle } from "../battle/battles";
import { areBondsApart } from "../editor/bonds";
import { lineUpBest, lineUpFor, ownLineUp } from "../editor/formations";
import { attrList, rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { fightRules, guardFight, wakeFallen } from "./fights";
import {
	find,
	goalsDue,
	layFloor,
	PER_FLOOR,
	type Run,
	record,
	relic,
	relicBoard,
	relicOf,
	runOf,
	tileOf,
} from "./run";
import { slabRules, uncover } from "./slabs";
import { firstFloor, found, killGoals, killNet, ranks, state } from "./views";

/**
 * Only the developer command below is held to this bound. A key slab adds a floor without checking
 * it.
 */
const DEEPEST = 999;
/** The most floors that computer-controlled players gain with each role level above the one that unlocks the relics. */
const FLOORS_A_LEVEL = 0.4;

/**
 * Stores a new run for the role and gives its first dice. It replaces whatever run is there, so
 * both callers make sure beforehand that there is none.
 */
function beginRun(player: Player) {
	const { role } = player;
	// The relics' screen can't choose a dragon skill or bonds, so those of the main line are used.
	const { dragonSkill, bonds = [] } = lineUpFor(role, CombatType.mainLine);
	// The bonds are copied one by one, so that the two line-ups share no bond objects and a later
	// edit in one can't change the other.
	const lineUp = Object.assign(ownLineUp(role, CombatType.relic), {
		dragonSkill,
		bonds: bonds.map((bond) => ({ ...bond })),
	});
	// This check looks up the relics' line-up by role, so it has to follow the assignment above.
	// If it fails, all the copied bonds are dropped, not only some of them.
	if (!areBondsApart(role, CombatType.relic)) lineUp.bonds = [];
	const run: Run = {
		ends: dayStart(player.now, relic.refreshDays),
		floor: firstFloor(role),
		tiles: layFloor(player),
		fightsLeft: relic.fights,
		lives: {},
		benched: [],
		blessings: [],
		kills: 0,
		goalsPaid: 0,
		turned: 0,
		wares: [],
		hasNewWares: false,
		haul: [],
	};
	relicOf(role).run = run;
	// These dice don't go through `find`, so they aren't listed in the run's haul.
	gainOrMail(player, [[DIE_ITEM, relic.dice]]);
	return run;
}

/**
 * Saving the team is what starts the run. The checks come first, so a refused team leaves no run
 * behind, and a second save during a run is refused.
 */
function linedUp(player: Player) {
	demandOpen(player, System.relic);
	demand(!relicOf(player.role).run, "探险中不能更换队伍");
	const { formation, cells } = lineUpFor(player.role, CombatType.relic);
	const isOnGrid = cells.every(({ pos }) => RELIC_FORMATION.cells.includes(pos));
	demand(formation === RELIC_FORMATION.id && isOnGrid, "该位置不能上阵");
	beginRun(player);
	player.send(message("GC_YJTREASURE_SAVE_QUERY"));
}

/**
 * Runs for a role at midnight. Without a run, the end counts as infinitely far away, so nothing
 * happens; a run whose `ends` equals the present moment is over.
 */
function endRunIfDue(player: Player) {
	if ((relicOf.peek(player).run?.ends ?? Infinity) > player.now) return;
	// An unfinished fight is settled before the goals are worked out, so that they are judged by
	// the kills as they stand after it.
	settleBattle(player, CombatType.relic);
	const own = relicOf(player.role);
	if (!own.run) return;
	const goods = goalsDue(own.run).flatMap(({ reward }) => reward);
	if (goods.length > 0) sendMail(player, { subject: "遗迹探险", body: "探险结束了，这是你还没领取的奖励。", goods });
	// The haul moves from the run to the role, because the run is dropped here. It is only a list
	// to show: `find` has already given its goods, and the goals' rewards went out by mail.
	Object.assign(own, { haul: summed([...own.run.haul, ...goods]), run: undefined });
	// Empty the line-up, because heroes in a line-up can't be used as material.
	Object.assign(ownLineUp(player.role, CombatType.relic), { cells: [], bonds: [] });
	player.send(message("GC_YJTREASURE_OUT"));
}

/**
 * A developer command that shows a floor with all slabs open. The first slabs are one of each kind, in the order of
 * `Slab`.
 */
function showAll(player: Player, floor: number) {
	// The fight is settled while its floor still exists, since the slabs are replaced below.
	settleBattle(player, CombatType.relic);
	if (!relicOf(player.role).run) lineUpBest(player.role, CombatType.relic, RELIC_FORMATION.id);
	const run = relicOf(player.role).run ?? beginRun(player);
	const kinds = Object.values(Slab).map((kind) => tileOf(player, kind));
	run.floor = within(floor, 1, DEEPEST);
	// The slabs of each kind take the first places of a freshly laid floor, so the number of slabs
	// stays at `relic.grid`.
	run.tiles = [...kinds, ...layFloor(player).slice(kinds.length)];
	// `uncover` skips the rules of the path and doesn't raise `turned`. The `record` that follows
	// still counts the chosen floor towards the best floor and the ranking.
	for (const tile of run.tiles) uncover(player, run, tile);
	record(player, run);
	player.send(state(player));
}

export const relicFeature: Feature = {
	modes: [{ ...guardFight, linedUp }],
	calendar: [
		{ name: "relic run ends", when: daily(0), role: endRunIfDue },
		{ name: "relic heroes wake", when: daily(0), role: wakeFallen },
	],
	dots: {
		[System.relic](player) {
			const { run } = relicOf.peek(player);
			return !run || goalsDue(run).length > 0;
		},
	},
	// Gives a computer-controlled player a plausible score without playing a run. At the unlocking
	// level, `levels` is 0, so 5 * 0.4 = 2 is scaled by 0.5 to 1 and rounded down to 1, which
	// gives floor 2. Twenty levels later, 25 * 0.4 = 10 gives floors 6 to 10.
	growComputed({ world, uuid }, { level }, random) {
		const levels = level - systems.get(System.relic).lv;
		if (levels < 0) return;
		const floor = 1 + Math.floor((levels + 5) * FLOORS_A_LEVEL * (0.5 + random() / 2));
		// Counts half to five sixths of the slabs on at most five floors, so this part stops
		// growing with the floor and stays small beside `PER_FLOOR`.
		const turned = Math.floor(Math.min(floor, 5) * relic.grid * (0.5 + random() / 3));
		relicBoard(world).raise(uuid, floor * PER_FLOOR + turned);
	},
	rules: {
		...slabRules,
		...fightRules,
		CG_YJTREASURE_QUERY(player) {
			demandOpen(player, System.relic);
			const own = relicOf(player.role);
			// The haul of the last run is shown once: it is sent here and then emptied, so the
			// next query leaves it out.
			if (own.haul.length > 0) player.send(message("GC_YJTREASURE_GETITEMS", rewardList(own.haul)));
			own.haul = [];
			player.send(state(player));
		},
		CG_YJTREASURE_BUFF_QUERY(player) {
			const buffs = attrList(summed(runOf(player).blessings)).map((attr) => YjBuffNet.of({ attr }));
			player.send(message("GC_YJTREASURE_BUFF_QUERY", buffs));
		},
		CG_YJTREASURE_DABIAOREWARD(player) {
			const run = runOf(player);
			// With goals at 5, 10 and 20 kills and 12 kills made, the first two are due and
			// `goalsPaid` goes from 0 to 2. The due goals must be read before that count moves,
			// because `goalsDue` starts from it, and the list sent next must be built after it.
			const due = goalsDue(run);
			run.goalsPaid += due.length;
			player.send(killGoals(run));
			if (due.length === 0) return;
			const goods = due.flatMap(({ reward }) => reward);
			find(player, run, goods);
			player.send(message("GC_YJTREASURE_DABIAOREWARD_CHANGE", killNet(run)), found(goods));
		},
		CG_YJTREASURE_BILLBOARD(player) {
			demandOpen(player, System.relic);
			player.send(ranks(player));
		},
	},
	commands: { relic: ["FLOOR", showAll] },
};
