import { store } from "../../core/Store";
import { Hero } from "../../role/Hero";
import { saved } from "../../utils/saved";

const skipKey = () => `skipsLeague ${Hero.uuid}`;

/** What the player has chosen in the arena's screens. The formation editor and the battles use it. */
export const ChallengeData = store(() => ({
	/**
	 * Why the league has opened the formation editor: 0 to change the defence team, any other value to attack an
	 * opponent.
	 */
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
