import type { ReportData } from "../../net/NetData";

/** The names of the tabs. A report's `type` is the number of its tab, from 1. */
export const REPORT_KINDS = ["冠军联赛", "王者争霸", "天梯", "切磋"];
export const ALL_KINDS = 0;
export const DUELS = 4;
export const ReportFilter = { all: 0, firstTen: 1, secondTen: 2, own: 3, collected: 4 };
export const ReportResult = { attackerWon: 1, defenderWon: 2 };
export const ReportAction = { liked: 1, collected: 2, dropped: 3 };

export const LIKES_A_DAY = 3;
export const MAX_COLLECTED = 20;

export const sortData = (a: ReportData, b: ReportData) => b.time - a.time;

export const isVictoryOf = (uuid: string, { result, atkRole, defRole }: ReportData) =>
	(result === ReportResult.attackerWon && atkRole.uuid === uuid) ||
	(result === ReportResult.defenderWon && defRole.uuid === uuid);
