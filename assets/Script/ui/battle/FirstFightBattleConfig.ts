import { Script } from "../../core/Script";
import { PanelManager } from "../../manager/PanelManager";
import { fetchFigure } from "../../role/GameUnit";
import { Hero } from "../../role/Hero";
import { BattleData } from "./BattleData";
import { BattlePanel } from "./BattlePanel";
import { skipBattle } from "./battleEnd";
import { StoryData } from "./StoryData";
import { type Line, stories } from "./stories";

/** In milliseconds. Taps are ignored for this time, so that a double tap doesn't skip a line unread. */
const READING_TIME = 350;
/** In milliseconds. After that, the story continues without a tap, because the town waits for this battle. */
const MAX_LINE = 12_000;

const isOn = () => BattleData.shown?.stage === "entering" || BattleData.shown?.stage === "playing";

/**
 * Loads this line's speaker and, in case the player skips the fight, the screen for choosing a name. After that, loads
 * the next two speakers.
 */
async function fetchFrom(line: Line) {
	const lines: Line[] = Object.values(stories).flat();
	const at = lines.indexOf(line);
	const [own, ...next] = lines.slice(at, at + 3).map(([body]) => body);
	const naming = !Hero.roleBase.name && PanelManager.prefetchWithPictures("CreateRolePanel");
	await fetchFigure("HerolhPrefab", own);
	await naming;
	for (const body of next) if (isOn()) await fetchFigure("HerolhPrefab", body);
}

/** Settings of the tutorial's battle, and the functions that play a story and skip the battle. */
export const FirstFightBattleConfig = {
	overFrameIndex: 10,
	friendbefFrameIndex: 4,
	moveLength: 746,
	moveDuration: 2000,

	/** `done` is not called if the story is skipped or the player leaves the battle. */
	playStory(name: keyof typeof stories, done?: () => void) {
		const play = async (script: Script) => {
			for (const line of stories[name]) {
				StoryData.say(line);
				fetchFrom(line);
				await script.wait(READING_TIME);
				const { taps } = StoryData;
				await script.first(
					(reader) => reader.until(() => StoryData.taps > taps),
					(patience) => patience.wait(MAX_LINE),
				);
			}
		};
		Script.run(BattlePanel.showing, async (script) => {
			script.own(() => StoryData.say(undefined));
			await script.first(play, (skip) => skip.until(() => !isOn()));
			if (isOn()) done?.();
		});
	},

	skipStory: skipBattle,
};
