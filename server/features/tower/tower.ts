/*
 * Runs a tower that players climb floor by floor: a player fights the first floor he hasn't
 * cleared, or sweeps a cleared one for its reward without a fight. `prepare` checks the request
 * and packs floor and round into the setup's data, which `conclude` gets back to raise the
 * progress, file the win and return the first reward. Progress is kept on the role and mirrored on
 * the world's board, so changes go through `setCleared`. The request rules check that the system
 * is open, and the floor or tab if one is named, before they answer with pages.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { System } from "../../../assets/Script/configs/SystemDefine";
import { FIGHTS_IN_RUN } from "../../../assets/Script/configs/sharedNumbers";
import { BoardKind } from "../../../assets/Script/ui/rank/RankRules";
import { adventures, systems } from "../../../catalogue";
import { count } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { sessionState } from "../../world/state";
import type { World } from "../../world/World";
import { type BattleMode, type Setup, settleBattle, showReplay } from "../battle/battles";
import { bestWins, fileWin } from "../battle/bestWins";
import { npcCard, teamOf } from "../battle/teams";
import { winsOrComputed } from "../battle/winsOrComputed";
import { roleRanking } from "../billboard/rankings";
import { teamPower } from "../editor/formations";
import { reward, spend } from "../items/goods";
import { award } from "../social/wardrobe";
import { demandOpen } from "../town/systems";
import {
	clearedBy,
	firstReward,
	foesOn,
	freeSweeps,
	hasReward,
	king,
	rewardTabs,
	spendStamina,
	staminaOf,
	sweepReward,
	sweepsLeft,
	TOP_FLOOR,
	towerBoard,
	towerOf,
} from "./floors";
import { floorPage, recordsPage, rewardsPage, towerPage } from "./views";

const { tower } = adventures;
/**
 * Tabs count from 1, so this is `rewardTabs[1]`.
 */
const DAILY_TAB = 2;

interface Attempt {
	floor: number;
	/** The number of the fight in a series; 0 for a single fight. */
	round: number;
}

/** The floor whose page the client has requested last. */
const lastRequested = sessionState("tower floor", () => ({ floor: 0 }));

/**
 * The key under which a floor's wins are filed and looked up. Both sides must build it here, or
 * filed wins won't be found.
 */
const placeOf = (floor: number) => `floor ${floor}`;

/**
 * The integer test also refuses the NaN that `prepare` gets from text that isn't a number.
 */
function demandFloor(player: Player, floor: number) {
	demandOpen(player, System.tower);
	demand(Number.isInteger(floor) && floor >= 1 && floor <= TOP_FLOOR, "没有这一层");
}

/**
 * Returns the tab's rewards, so a caller can check and claim in one step. Tab 1 is index 0.
 */
function demandTab(player: Player, tab: number) {
	demandOpen(player, System.tower);
	return rewardTabs[within(tab, 1, rewardTabs.length) - 1];
}

/**
 * Writes the role's progress and the board together, so that the two agree. A role with 0 floors
 * has no entry on the board.
 */
function setCleared({ role, world, uuid }: Player, cleared: number) {
	towerOf(role).cleared = cleared;
	if (cleared > 0) towerBoard(world).set(uuid, cleared);
	else towerBoard(world).remove(uuid);
}

function setupOf({ role }: Player, attempt: Attempt): Setup<Attempt> {
	const foes = foesOn(attempt.floor);
	const defender = npcCard(`恶魔之塔第{1}层||${attempt.floor}`, foes);
	return { type: CombatType.tower, teams: [teamOf(role, CombatType.tower), foes], defender, data: attempt };
}

/**
 * For a role that hasn't cleared the floor, the callback gives no setup, so no fight on this floor
 * is set up for it.
 */
const winsAt = (world: World, floor: number) =>
	winsOrComputed(world, placeOf(floor), (one) =>
		clearedBy(one) >= floor ? setupOf(one, { floor, round: 0 }) : undefined,
	);

const climb: BattleMode<Attempt> = {
	name: "tower",
	types: [CombatType.tower],
	prepare(player, parameter) {
		// "12|3" is floor 12 in round 3. "12" alone leaves the round undefined, so it becomes 0, a
		// single fight.
		const [floor, round = 0] = parameter.split("|").map(Number);
		demandFloor(player, floor);
		// With 11 floors cleared, 11 is refused here and 13 by the next check; only 12 passes.
		demand(floor > clearedBy(player), "该层已通关");
		demand(floor === clearedBy(player) + 1, "请先通关前面的楼层");
		demand(Number.isInteger(round) && round >= 0 && round <= FIGHTS_IN_RUN);
		// Counted at the start, so a lost fight counts too. A sweep raises the same counter.
		count(player, "towerFight");
		return setupOf(player, { floor, round });
	},
	conclude(player, outcome, { floor, round }, replay) {
		// End a series of fights at the top floor. Send the page as well, because a client that was reloaded during the
		// fight doesn't know the next floor.
		const conclusion = {
			panelIDs: [PanelId.tower],
			param: () => `${floor < TOP_FLOOR ? round : 0}`,
			// A function, so the page is built when it is called and not here, where `setCleared`
			// hasn't run yet.
			before: () => [towerPage(player)],
		};
		// Pay nothing after a loss, or if a developer command has changed the floor during the fight.
		if (!outcome.isWon || floor !== clearedBy(player) + 1) return conclusion;
		setCleared(player, floor);
		winsAt(player.world, floor);
		fileWin(player, placeOf(floor), outcome, replay, teamPower(player.role, CombatType.tower));
		return { ...conclusion, goods: firstReward(floor) };
	},
};

function sweep(player: Player, floor: number) {
	demandFloor(player, floor);
	// Comes before the next check, so that `clearedBy` is read after the tower battle is settled.
	settleBattle(player, CombatType.tower);
	demand(floor <= clearedBy(player), "通关后可进行扫荡");
	spendStamina(player, tower.stamina.sweep);
	// A sweep costs stamina in either case. The ticket is spent only when no free sweep is left.
	if (sweepsLeft(player) > 0) freeSweeps.take(player, tower.sweeps);
	else spend(player, [tower.ticket]);
	count(player, "towerFight");
	reward(player, sweepReward(floor));
	player.send(floorPage(player, floor), towerPage(player));
}

/**
 * Needs a cleared floor, a free sweep and enough stamina, so the red dot doesn't light for a sweep
 * that would cost a ticket.
 */
const maySweepFree = (player: Player) =>
	clearedBy(player) > 0 && sweepsLeft(player) > 0 && staminaOf(player).stamina >= tower.stamina.sweep;

export const towerFeature: Feature = {
	modes: [climb],
	counters: { tower: clearedBy },
	dots: { [System.tower]: (player) => hasReward(player) || maySweepFree(player) },
	rankings: { [BoardKind.tower]: roleRanking(System.tower, towerBoard) },
	// Below the system's level the role gets no floors. Otherwise the product is rounded down: at
	// 0.5 floors a stage, stage 7 would give 3.
	growComputed: (player, { level, stage }) =>
		setCleared(player, level < systems.get(System.tower).lv ? 0 : Math.floor(stage * tower.floorsAStage)),
	afterChange(player) {
		// Depends on the claimed reward, not on the floor: reaching the floor alone doesn't bring
		// the title.
		if (king.isClaimed(player, 1)) award(player, tower.title);
	},
	newDay(player) {
		// 0 means that no floor's page was requested in this session, so there is none to renew.
		const { floor } = lastRequested(player);
		if (floor > 0) player.send(floorPage(player, floor));
		if (clearedBy(player) > 0) player.send(rewardsPage(player, DAILY_TAB), towerPage(player));
	},
	rules: {
		CG_HUANGJINGTOWER_QUERY(player) {
			demandOpen(player, System.tower);
			player.send(towerPage(player));
		},
		CG_HUANGJINGTOWER_FIGHT_QUERY(player, floor) {
			demandFloor(player, floor);
			lastRequested(player).floor = floor;
			player.send(floorPage(player, floor));
		},
		CG_HUANGJINGTOWER_SAODANG: sweep,
		CG_HUANGJINGTOWER_REWARD_QUERY(player, tab) {
			demandTab(player, tab);
			player.send(rewardsPage(player, tab));
		},
		CG_HUANGJINGTOWER_REWARD_GET(player, tab, id) {
			// Claims before the pages are built, so that they show the new state.
			demandTab(player, tab).claim(player, id);
			player.send(message("GC_HUANGJINGTOWER_REWARD_GET", tab), rewardsPage(player, tab), towerPage(player));
		},
		CG_HUANGJINGTOWER_QUERY_FIGHT_DATA(player, floor) {
			demandFloor(player, floor);
			player.send(recordsPage(player.world, floor, winsAt(player.world, floor)));
		},
		CG_HUANGJINGTOWER_READ_VIDEO(player, floor, kind) {
			demandFloor(player, floor);
			// Looks among the floor's best wins by `kind`, the number that the records page sends
			// as `index`.
			const win = bestWins(player.world, placeOf(floor)).find((one) => one.kind === kind);
			demand(win, "尚未有通关记录！");
			showReplay(player, win.replay);
		},
	},
	commands: {
		tower: [
			"FLOOR",
			(player, floor) => {
				setCleared(player, within(floor, 0, TOP_FLOOR));
				player.send(towerPage(player));
			},
		],
		climbers: [
			"COUNT",
			({ world }, most) => {
				const board = towerBoard(world);
				// Keeps the first COUNT entries and removes the rest; 0 empties the board. `slice`
				// makes a new array, so removals don't shift the loop. The roles' own progress
				// isn't touched.
				for (const { id } of board.top().slice(within(most, 0, Infinity))) board.remove(id);
			},
		],
	},
};
