export const ActivityState = { notOpen: 0, ended: 1, running: 2, waiting: 3 } as const;

export const KING_RUNS = 2700;
export const KING_PAUSES = 172_800;

/**
 * Returns the phase of the king tournament and its remaining seconds. The server announces each phase, but its message
 * may be late. So when `left` is below 0, this assumes that the next phase has begun.
 */
export function kingPhase(state: number, left: number): { state: number; left: number } {
	if (left >= 0) return { state, left };
	if (state === ActivityState.running) return kingPhase(ActivityState.waiting, left + KING_PAUSES);
	return state === ActivityState.waiting ? kingPhase(ActivityState.running, left + KING_RUNS) : { state, left: 0 };
}
