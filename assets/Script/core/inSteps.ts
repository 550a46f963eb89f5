import type { Owner } from "#engine";

/**
 * For a drawing whose first time is too much for one frame. The function that it gives calls `draw` with 0, in the
 * next frames with 1, 2 … below `steps`, and from then on with Infinity.
 */
export function inSteps(owner: Pick<Owner, "after">, steps: number, draw: (step: number) => void) {
	let step = 0;
	const redraw = () => {
		draw(step < steps ? step : Infinity);
		if (step < steps) owner.after(1, next);
	};
	const next = () => {
		step++;
		redraw();
	};
	return redraw;
}
