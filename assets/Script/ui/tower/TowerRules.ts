import type { HuanJingTowerData } from "../../net/NetData";

export const FLOORS_A_BOSS = 10;

/** `floors` are sorted from the bottom up. */
export const topOf = (floors: readonly HuanJingTowerData[]) => floors.at(-1)?.lv ?? 0;

export const hasBoss = (floor: number) => floor % FLOORS_A_BOSS === 0;
