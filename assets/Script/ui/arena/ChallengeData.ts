import { store } from "../../core/Store";
import { Hero } from "../../role/Hero";
import { saved } from "../../utils/saved";

const skipKey = () => `skipsLeague ${Hero.uuid}`;

/** What the arenas' screens have chosen when they open the formation editor. */
export const ChallengeData = store(() => ({
	/** Of the champion league: 0 edits the defence, any other attacks. */
	fight_mode: 0,
	/** Its fights end at once, unseen. */
	get skipsFight() {
		return saved.get(skipKey()) === "1";
	},
	set skipsFight(skips: boolean) {
		saved.set(skipKey(), skips ? "1" : "0");
	},
	/** Of the war god's palace. */
	throne: { id: 0, evolveCount: 0, vestId: "" },
}));
