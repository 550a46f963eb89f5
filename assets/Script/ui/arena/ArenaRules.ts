export const ActivityState = { notOpen: 0, ended: 1, running: 2, waiting: 3 } as const;

export const KING_RUNS = 2700;
export const KING_PAUSES = 172_800;

/**
 * Returns the state of the king tournament and the seconds until it changes. If `left` is below 0, the server's message
 * about the change is late, so the present state is calculated.
 */
export function kingPhase(state: number, left: number): { state: number; left: number } {
	if (left >= 0) return { state, left };
	if (state === ActivityState.running) return kingPhase(ActivityState.waiting, left + KING_PAUSES);
	return state === ActivityState.waiting ? kingPhase(ActivityState.running, left + KING_RUNS) : { state, left: 0 };
}
