import { store } from "../../core/Store";

/** What the arenas' screens have chosen when they open the formation editor. */
export const ChallengeData = store(() => ({
	/** Of the champion league: 0 edits the defence, any other attacks. */
	fight_mode: 0,
	/** Its fights end at once, unseen. */
	skipsFight: false,
	/** Of the war god's palace. */
	throne: { id: 0, evolveCount: 0, vestId: "" },
}));
