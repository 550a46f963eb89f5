// The messages for the idle stage, the screen on which the heroes fight on their own.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import {
	BattleBody,
	BattleExtraDataSSZH,
	CombatSkillConf,
	CombatVideoStruct,
	Tongguan,
} from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { heroes, items, skills, stages, story } from "../../../catalogue";
import { HOUR } from "../../calendar";
import { GoalState } from "../../common/goals";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { Fighter } from "../battle/Fight";
import { foeTeam, teamOf } from "../battle/teams";
import { skillConf } from "../battle/views";
import { finalValue } from "../heroes/attributes";
import { heroSimple } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { Item, itemData, rewardList } from "../items/itemData";
import { bountyOutlook } from "../tasks/bounties";
import { ratesAt } from "./income";
import { stageGoals } from "./mainLine";
import { chapterOf, LAST_STAGE, stageAfter, storyOf } from "./story";

/**
 * In seconds, like the times that `idleSeconds` compares it with.
 */
export const MAX_IDLE = story.income.capHours * HOUR;
const SHOT = 4;
const Reach = { near: 1, ranged: 2 };
/**
 * The least life of a unit in the client's idle fight. The damage of a hit is a part of this life, rounded down, so
 * with less life it could be 0.
 */
const MIN_HP = 6;

/**
 * Turns a fighter of either team into the client's simplified one. The fire type of the normal
 * attack decides the reach. The first active skill in the hero's list is used, and a hero without
 * one gets an empty skill record.
 */
function bodyOf({ id, cell, attrs }: Fighter) {
	const { attack, skills: own } = heroes.get(id);
	const active = own.find((skill) => skills.get(skill).kind === "active");
	const atkId = skillConf(attack);
	return BattleBody.of({
		body: id,
		pos: cell,
		hp: Math.max(MIN_HP, finalValue(attrs, RoleAttr.HP)),
		atkId,
		atkType: atkId.fireType === SHOT ? Reach.ranged : Reach.near,
		skill: active ? skillConf(active) : CombatSkillConf.of({}),
	});
}

/**
 * The client's text format: a placeholder, then the value after the bars. Stage 7 gives
 * `第{1}关||7`.
 */
const stageName = (id: number) => `第{1}关||${id}`;

/** The unclaimed goals. Players reach them in order, so the claimable ones come first. */
const goalList = (player: Player, won: number) =>
	stageGoals
		.list(player)
		.filter(({ state }) => state !== GoalState.claimed)
		.map(({ id, need, state, reward }) =>
			Tongguan.of({
				index: id,
				status: Number(state === GoalState.ready),
				levelName: stageName(need),
				nowBattle: won > 0 ? stageName(won) : "",
				reward: rewardList(reward.filter(([item]) => items.find(item))),
				heroReward: reward.filter(([item]) => !items.find(item)).map(([hero]) => heroSimple(sampleHero(hero))),
			}),
		);

/**
 * Describes the next stage, with both teams for the client's idle fight. The values go by
 * position: `bountyOutlook` has to spread into four of them, so that the goals stay at index 17,
 * where the test reads them. The caller passes in the time and the free sweep, because `idle.ts`
 * already imports this module.
 */
export function idleStage(player: Player, idle: { seconds: number; isSweepFree: boolean }) {
	const { role } = player;
	const { won } = storyOf(role);
	const stage = stageAfter(won);
	const chapter = chapterOf(stage);
	const cast = CombatVideoStruct.of({
		ownBody: teamOf(role, CombatType.mainLine)
			.fighters.filter(({ cell }) => cell !== REINFORCEMENT_CELL)
			.map(bodyOf),
		enemyBody: foeTeam(stage.foes, stage.lv, stage.factor).fighters.map(bodyOf),
	});
	// The level alone is not enough: after the last win, `stageAfter` still returns the last
	// stage, whose level the role may well have.
	const canFight = won < LAST_STAGE && role.level >= stage.need;
	// biome-ignore format: the values in their groups
	return message(
		"GC_BATTLE_QUERY", won + 1, `${chapter.id}-${stage.no}`, stage.no, stage.need, LAST_STAGE,
		chapter.id, chapter.name, chapter.id, chapter.scene,
		idle.seconds, MAX_IDLE, Number(canFight), Number(idle.isSweepFree),
		...bountyOutlook(player),
		goalList(player, won), BattleExtraDataSSZH.of({}), cast,
	);
}

/**
 * Rounded for display and without the VIP's bonus; `income` works with the exact rates. The order
 * is gold, hero experience, role experience, fruit, and callers rely on it by position.
 */
export function shownRates(stage: number) {
	const { gold, heroExp, roleExp, fruit } = ratesAt(stages.get(stage).lv);
	return [Math.round(gold), Math.round(heroExp), Math.round(roleExp), Math.round(fruit)] as const;
}

/**
 * The items have the amount 0, since they just name the rates. Their order must match
 * `shownRates`: four items, then the four old rates, then the four new ones.
 */
export function ratesRisen(from: number, to: number) {
	const [gold, heroExp, exp, fruit] = [Item.gold, Item.heroExp, Item.exp, Item.fruit].map((id) => itemData(id, 0));
	return message("GC_BATTLE_REWARD_UP", gold, heroExp, exp, fruit, ...shownRates(from), ...shownRates(to));
}
