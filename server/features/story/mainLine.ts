/*
 * Runs the fights of the main line, in which a player takes on the stage after the last one won.
 * `prepare` checks the level and builds the teams, and the stage's id travels in `data` to
 * `conclude`, which records the result in `storyOf` and works out the pay. Wins are filed by
 * stage, and `reports` reads them back for players who want to see how a stage was won. The goals
 * follow the same count of won stages.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { BattleShark } from "../../../assets/Script/net/NetData";
import { stages, story } from "../../../catalogue";
import { count } from "../../common/counters";
import { goals } from "../../common/goals";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import type { World } from "../../world/World";
import type { BattleMode, Setup } from "../battle/battles";
import { fileWin } from "../battle/bestWins";
import { foeTeam, npcCard, teamOf } from "../battle/teams";
import { winsOrComputed } from "../battle/winsOrComputed";
import { Item, rewardList } from "../items/itemData";
import { roleBase } from "../player/role";
import { idleMinutes } from "./income";
import { chapterOf, LAST_STAGE, storyOf } from "./story";

const Next = { none: 0, open: 1, levelTooLow: 2 };
const { easier, winMinutes, firstWinRoleExp } = story.income;

export const stageGoals = goals(
	"stages",
	story.goals.map(({ id, stage, reward }) => ({ id, need: stage, reward })),
	{ progress: (player) => storyOf.peek(player).won },
);

/**
 * Losses weaken the foes up to a limit. At 2 percent per loss, one loss gives the factor 0.98.
 * `Infinity` is a valid count, because `Math.min` then picks `easier.most`.
 */
function setupOf({ role }: Player, id: number, losses = 0): Setup<number> {
	const stage = stages.get(id);
	const chapter = chapterOf(stage);
	const ease = 1 - Math.min(losses * easier.perLoss, easier.most) / 100;
	const foes = foeTeam(stage.foes, stage.lv, stage.factor * ease);
	const defender = npcCard(chapter.name, foes);
	return {
		type: CombatType.mainLine,
		teams: [teamOf(role, CombatType.mainLine), foes],
		defender,
		scene: chapter.scene,
		data: id,
	};
}

/**
 * Wins are filed and looked up under this key, so both sides must use this function.
 */
const placeOf = (id: number) => `stage ${id}`;
function winsAt(world: World, id: number) {
	// Players who have not won this stage give `undefined` and so no setup.
	const withComputedWins = (losses: number) =>
		winsOrComputed(world, placeOf(id), (one) => (storyOf.peek(one).won >= id ? setupOf(one, id, losses) : undefined));
	const wins = withComputedWins(0);
	// If no computer-controlled player can win the stage, weaken the foes as for a player after many losses.
	return wins.length > 0 ? wins : withComputedWins(Infinity);
}

/**
 * Returns values for the result screen: the number of stages until the next goal, the name of the goal's first reward,
 * and whether the player can fight on (`Next`).
 */
function outlook({ role }: Player) {
	// With one stage won and the next goal at stage 3, the first value is 2. Without a further
	// goal, the values are 0 and a dash.
	const { won } = storyOf(role);
	const goal = story.goals.find(({ stage }) => stage > won);
	const next = stages.find(won + 1);
	const state = !next ? Next.none : role.level >= next.need ? Next.open : Next.levelTooLow;
	return [goal ? goal.stage - won : 0, goal ? rewardList(goal.reward)[0].name : "-", state].join("|");
}

const mainLine: BattleMode<number> = {
	name: "main line",
	types: [CombatType.mainLine],
	prepare(player) {
		const { won, losses } = storyOf(player.role);
		const stage = stages.find(won + 1);
		demand(stage, "已经是最大关卡无法挑战");
		demand(player.role.level >= stage.need, `{1}级可挑战||${stage.need}`);
		// Counted at the start, so lost fights count too, but refused ones do not.
		count(player, "battle");
		return setupOf(player, stage.id, losses);
	},
	conclude(player, outcome, id, replay) {
		const { role } = player;
		const state = storyOf(role);
		// `param` is a function because the win is not stored yet. A text made here would still
		// show the old number of stages.
		const conclusion = { panelIDs: [PanelId.idle], param: () => outlook(player) };
		// Pay nothing if a developer command has changed the stage during the fight.
		if (id !== state.won + 1) return conclusion;
		if (!outcome.isWon) {
			state.losses++;
			return conclusion;
		}
		// The win must be stored before the pay is worked out: `idleMinutes` reads the stage
		// reached, so the new stage's rates apply.
		Object.assign(state, { won: id, losses: 0 });
		winsAt(player.world, id);
		fileWin(player, placeOf(id), outcome, replay);
		const firstWin = firstWinRoleExp[0] + firstWinRoleExp[1] * stages.get(id).lv;
		// `idleMinutes` starts without a remainder, so fractions are dropped here and those of the
		// idle claims stay untouched. Role experience also gets the bonus for the first win, which
		// grows with the stage's level.
		const pay = (item: number) => [item, idleMinutes(role, item, winMinutes) + (item === Item.exp ? firstWin : 0)];
		return { ...conclusion, goods: [Item.gold, Item.heroExp, Item.exp].map(pay) };
	},
};

/**
 * An unknown stage gives an empty list, and a win whose player is no longer in the world is left
 * out.
 */
function reports({ world }: Player, id: number) {
	if (!stages.find(id)) return [];
	return winsAt(world, id).flatMap(({ kind, uuid, replay, value }) => {
		const winner = world.players.get(uuid);
		return winner
			? BattleShark.of({ type: kind, param: value, videoUuid: replay, roleBase: roleBase(winner.role) })
			: [];
	});
}

export const mainLineFeature: Feature = {
	modes: [mainLine],
	counters: { stage: (player) => storyOf.peek(player).won },
	// Computer-controlled players do not fight their way up; their progress is set directly from
	// the counter.
	growComputed({ role }, { stage }) {
		storyOf(role).won = stage;
	},
	rules: {
		CG_BATTLE_SHARK_QUERY: (player, id) => player.send(message("GC_BATTLE_SHARK_QUERY", reports(player, id))),
	},
	commands: {
		stage: ["WON", ({ role }, won) => Object.assign(storyOf(role), { won: within(won, 0, LAST_STAGE), losses: 0 })],
	},
};
