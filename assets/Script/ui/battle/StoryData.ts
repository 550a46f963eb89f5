import { store } from "../../core/Store";
import type { Line } from "./stories";

/** The text that is spoken now in the tutorial's battle. `taps` grows whenever the player taps to go on. */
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
