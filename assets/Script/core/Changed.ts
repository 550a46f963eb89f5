let due = new Set<() => void>();
let drawing = due;

/** A store's one signal. However often it is emitted, each view redraws once, in the next frame. */
export class Changed {
	private readonly views = new Set<() => void>();

	emit() {
		for (const draw of this.views) due.add(draw);
	}

	/** Returns the function that ends the watch. */
	watch(draw: () => void) {
		this.views.add(draw);
		return () => {
			for (const views of [this.views, due, drawing]) views.delete(draw);
		};
	}
}

/** Runs once a frame. */
export function redraw() {
	if (due.size === 0) return;
	drawing = due;
	due = new Set();
	for (const draw of drawing) draw();
}
