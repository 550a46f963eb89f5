import { guild } from "../../../catalogue";
import { DAY, HOUR, MINUTE, type Schedule, weekly } from "../../calendar";
import { message } from "../../message";

const { days, from, to } = guild.war;

export const WAR_LASTS = (to - from) * HOUR;
/** For this long after its end, a war can be viewed and its chests opened. */
export const CHESTS_LAST = DAY;
export const chestsClose: Schedule = (after) => warEnds(after - CHESTS_LAST) + CHESTS_LAST;
const SORTIE_GAP = 10 * MINUTE;

const onWarDays = (hour: number) => (after: number) => Math.min(...days.map((day) => weekly(day, hour)(after, 0)));
export const warStarts = onWarDays(from);
export const warEnds = onWarDays(to);

export const isWarTime = (now: number) => warEnds(now) < warStarts(now);

/** Repeats every `SORTIE_GAP` while a war is running. Computer-controlled members attack at these times. */
export const sorties: Schedule = (after) => {
	const start = warEnds(after + SORTIE_GAP) - WAR_LASTS;
	return start + SORTIE_GAP * Math.max(1, Math.floor((after - start) / SORTIE_GAP) + 1);
};

/** The message that says whether a guild war is running (1 or 0), and how many seconds are left (0 without a war). */
export const warTime = (now: number) =>
	isWarTime(now) ? message("GC_UNION_WAR_TIME", 1, warEnds(now) - now) : message("GC_UNION_WAR_TIME", 0, 0);
