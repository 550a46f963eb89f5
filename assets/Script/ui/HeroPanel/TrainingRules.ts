import type { HeroDynamic, HeroSimple } from "../../net/NetData";
import { HeroConstant } from "./HeroConstant";

export const HIGHEST_GRADE = 6;
export const NO_RESET_FROM_STAR = 10;

export interface TrainingOffer {
	action?: "levelUp" | "upgrade";
	notice?: string;
	mayReset?: boolean;
}

/** Returns what the player can do with the hero on the training tab, and the text that is shown there. */
export function trainingOffer({ job, isGongMing }: HeroSimple, record: HeroDynamic): TrainingOffer {
	const { lv, maxLv, quality, maxQuality, star } = record;
	if (isGongMing) return { notice: "共鸣中无法升级" };
	if (job === HeroConstant.heroJob5) return { notice: "星傀可以替代9星非指定阵营升星英雄" };
	const mayReset = lv > 1 && star < NO_RESET_FROM_STAR;
	if (lv < maxLv) return { action: "levelUp", mayReset };
	return { action: quality < maxQuality ? "upgrade" : undefined, notice: "等级已达上限！！！", mayReset };
}
