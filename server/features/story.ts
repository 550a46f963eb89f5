import type { Feature } from "../Feature";
import { roleState } from "../world/state";

export const storyOf = roleState("story", () => ({
	/** How many stages of the main line are won. */
	won: 0,
}));

export const storyFeature: Feature = {
	counters: { stage: (player) => storyOf.peek(player).won },
	grow({ role }, { stage }) {
		storyOf(role).won = stage;
	},
};
