import { Script } from "../../core/Script";
import { store } from "../../core/Store";
import { BattleData } from "./BattleData";
import { BattlePanel } from "./BattlePanel";
import { skipBattle } from "./battleEnd";
import { type Line, stories } from "./stories";

/** A second tap must not carry off a line unread. */
const READING_TIME = 350;
/** The town waits for this battle, so it goes on without a tap too. */
const LONGEST_LINE = 12_000;

const isOn = () => BattleData.shown?.stage === "entering" || BattleData.shown?.stage === "playing";

/** The tutorial's battle: where it stops for its stories, and the line that is being said. */
export const FirstFightBattleConfig = store(() => ({
	overFrameIndex: 10,
	friendbefFrameIndex: 4,
	moveLength: 746,
	moveDuration: 2000,
	line: undefined as Line | undefined,
	taps: 0,

	/** `done` does not run for a story that is skipped or leaves the scene. */
	playStory(name: keyof typeof stories, done?: () => void) {
		const tell = async (script: Script) => {
			for (const line of stories[name]) {
				this.say(line);
				await script.wait(READING_TIME);
				const { taps } = this;
				await script.first(
					(reader) => reader.until(() => this.taps > taps),
					(patience) => patience.wait(LONGEST_LINE),
				);
			}
		};
		Script.run(BattlePanel.showing, async (script) => {
			script.own(() => this.say(undefined));
			await script.first(tell, (skip) => skip.until(() => !isOn()));
			if (isOn()) done?.();
		});
	},

	say(line?: Line) {
		this.line = line;
		this.changed.emit();
	},

	goOn() {
		this.taps++;
	},

	skipStory: skipBattle,
}));
