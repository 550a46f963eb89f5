import { guarded } from "#engine/time";

let pending = new Set<() => void>();
let drawing = pending;

/**
 * Tells the views of a store that its data has changed. However often `emit` is called, each view redraws at most once
 * a frame.
 */
export class Changed {
	private readonly views = new Set<() => void>();

	emit() {
		for (const draw of this.views) pending.add(draw);
	}

	/** Calls `draw` after changes, at most once a frame. Returns a function that ends the watch. */
	watch(draw: () => void) {
		this.views.add(draw);
		return () => {
			for (const views of [this.views, pending, drawing]) views.delete(draw);
		};
	}
}

/** Redraws all views whose stores have changed. Called once a frame. */
export function redraw() {
	if (pending.size === 0) return;
	drawing = pending;
	pending = new Set();
	for (const draw of drawing) guarded(draw);
}
