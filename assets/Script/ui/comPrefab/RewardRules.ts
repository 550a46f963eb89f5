import type { HeroSimple, ItemData } from "../../net/NetData";
import { DataRewardHero } from "../grid/GridData";
import { GridLogic, isHero } from "../grid/GridLogic";

export type Reward = ItemData | HeroSimple;

/** The variants of the reward pop-up, and the results of its buttons. */
export const RewardDefine = {
	type_0: 0,
	type_1: 1,
	type_2: 2,
	/** For the hero that the player gets in an exchange. */
	type_3: 3,
	/** `type_4` is for the fate summon, and `type_5` for the items from a summon. */
	type_4: 4,
	type_5: 5,
	/** `type_6`, `type_7` and `type_8` have a button to draw again: ten times, fifteen times or once. */
	type_6: 6,
	type_7: 7,
	type_8: 8,
	type_9: 9,
	CANCEL: 0,
	COMFIRM: 1,
} as const;

/** The highest quality, which is red. */
const PRECIOUS = 6;
/** A new hero with more stars than this is presented alone before the other rewards. */
export const HIGHEST_COMMON_STAR = 3;

export type Worth = "common" | "rare" | "hero";

export interface Newcomer {
	body: number;
	name: string;
	star: number;
	/** The index among the rewards. */
	at: number;
}

/** Returns the hero with the most stars, if it has more than `HIGHEST_COMMON_STAR`. */
export function newcomerIn(rewards: readonly Reward[]): Newcomer | undefined {
	const heroes = rewards.flatMap((reward, at): Newcomer[] => {
		if (isHero(reward)) return [{ body: reward.body, name: reward.name, star: reward.star, at }];
		if (!(GridLogic.create(reward) instanceof DataRewardHero)) return [];
		return [{ body: reward.icon, name: reward.name, star: reward.suipian[0].star, at }];
	});
	return heroes.filter(({ star }) => star > HIGHEST_COMMON_STAR).toSorted((a, b) => b.star - a.star)[0];
}

/** Returns the highest quality of the rewards, from 0 to 6. A hero counts as 6. */
export const bestQuality = (rewards: readonly Reward[]) =>
	Math.min(PRECIOUS, Math.max(0, ...rewards.map((reward) => (isHero(reward) ? PRECIOUS : reward.rare))));

export function worthOf(rewards: readonly Reward[]): Worth {
	if (newcomerIn(rewards)) return "hero";
	return rewards.some((reward) => !isHero(reward) && reward.rare >= PRECIOUS) ? "rare" : "common";
}

const CELL = 110;
export const PER_ROW = 4;
const ROWS_IN_SIGHT = 3;

/**
 * More than twelve cells are in rows of five, so that the fifteen prizes of the wheel are visible without scrolling.
 */
export const perRow = (count: number) => (count > ROWS_IN_SIGHT * PER_ROW ? PER_ROW + 1 : PER_ROW);
export const widthOf = (count: number) => perRow(count) * (CELL + 20) + 60;

/**
 * Returns a sorted copy: first the equipment, the highest level first, then the heroes in their old order, then the
 * other items by type.
 */
export function inShowingOrder(rewards: readonly Reward[]) {
	const rank = (reward: Reward) => {
		if (isHero(reward)) return [1, 0, 0, 0];
		const [equip] = reward.equip;
		return equip ? [0, -equip.level, -equip.tzAttr.length, 0] : [1, 0, 0, reward.mainType];
	};
	return rewards.toSorted((a, b) => {
		const other = rank(b);
		return rank(a).reduce((order, value, i) => order || value - other[i], 0);
	});
}

export const hasLineAbove = (variant: number) => variant === RewardDefine.type_3 || variant === RewardDefine.type_5;

/** Returns the middle of cell `i` of `count`, relative to the upper left corner of their area. y points up. */
export function placeOf(i: number, count: number, variant: number) {
	const row = Math.floor(i / perRow(count));
	const inGrid = ((i % perRow(count)) + 0.5) * (CELL + 20) + 30;
	const x = [2.7 * CELL, (2 + 1.5 * i) * CELL - 8, inGrid + 55 + 10 * i].at(count - 1) ?? inGrid;
	const y = count <= PER_ROW ? -CELL - 20 : -(row + 0.45) * (CELL + 30) - (count > 2 * PER_ROW ? 20 + 30 * row : 0);
	return { x, y: y - (hasLineAbove(variant) ? CELL / 2 - 23 : 0) };
}
