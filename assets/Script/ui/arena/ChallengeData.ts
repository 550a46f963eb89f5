import { store } from "../../core/Store";
import { Hero } from "../../role/Hero";
import { saved } from "../../utils/saved";

const skipKey = () => `skipsLeague ${Hero.uuid}`;

/** What the player has chosen in the arena's screens before the formation editor opens. */
export const ChallengeData = store(() => ({
	/** For the champion league: 0 edits the defence team, any other value attacks. */
	fight_mode: 0,
	/** Whether league fights are skipped, so that only their results are shown. */
	get skipsFight() {
		return saved.get(skipKey()) === "1";
	},
	set skipsFight(skips: boolean) {
		saved.set(skipKey(), skips ? "1" : "0");
	},
	/** The throne that the player has chosen in the hall of the war gods. */
	throne: { id: 0, evolveCount: 0, vestId: "" },
}));
