let pending = new Set<() => void>();
let drawing = pending;

/** The signal that a store has changed. However often it is emitted, each view redraws once, in the next frame. */
export class Changed {
	private readonly views = new Set<() => void>();

	emit() {
		for (const draw of this.views) pending.add(draw);
	}

	/** Returns the function that ends the watch. */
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
	for (const draw of drawing) draw();
}
