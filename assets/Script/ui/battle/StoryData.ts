import { store } from "../../core/Store";
import type { Line } from "./stories";

/** The line that is currently spoken in the tutorial's battle. */
export const StoryData = store(() => ({
	line: undefined as Line | undefined,
	taps: 0,

	say(line?: Line) {
		this.line = line;
		this.changed.emit();
	},

	goOn() {
		this.taps++;
	},
}));
