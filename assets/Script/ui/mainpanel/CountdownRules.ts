const DAY = 86_400;
/** The weekdays of the guild war: Monday, Wednesday and Friday. */
const WAR_DAYS = [1, 3, 5];

export const Ladder = { running: 2, waiting: 3 } as const;
export const SEASON = 2 * DAY;
export const PAUSE = 5 * DAY + 3600;
/**
 * In seconds. While at least this much of the pause between two ladder seasons is left, the ladder's icon says that the
 * season is over.
 */
const JUST_OVER = 5 * DAY;

export const warRuns = (left: number, weekday: number) => left > 0 && WAR_DAYS.includes(weekday);
export const kingRuns = (left: number) => left > 0 && left < DAY;
export const ladderRuns = (state: number, left: number) =>
	state === Ladder.running || (state === Ladder.waiting && left < DAY);

export interface LadderStep {
	state: number;
	left: number;
	/** What the ladder's icon shows. "untouched" means that it doesn't change. */
	display: "remaining" | "time" | "over" | "hidden" | "untouched";
}

/**
 * Returns the ladder's state and what its icon shows now. `left` is in seconds. It is negative if the phase ended some
 * time ago, for example while the page was hidden. The next phase is then shorter by that time.
 */
export function ladderStep(state: number, left: number): LadderStep {
	if (state === Ladder.running)
		return left > 0
			? { state, left, display: "remaining" }
			: { state: Ladder.waiting, left: PAUSE + left, display: "remaining" };
	if (state !== Ladder.waiting) return { state, left, display: "untouched" };
	if (left <= 0) return { state: Ladder.running, left: Math.max(0, SEASON + left), display: "time" };
	return { state, left, display: left >= JUST_OVER ? "over" : left >= DAY ? "hidden" : "time" };
}
