import { stages, story } from "../../../catalogue";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";

export const LAST_STAGE = stages.all.length;

export const storyOf = roleState("story", () => ({
	/** How many stages of the main line are won. */
	won: 0,
	/** How often the player has lost at the next stage. */
	losses: 0,
}));

/** The stage that the player fights next after this many wins. After the last stage, it is still the last. */
export const stageAfter = (won: number) => stages.get(Math.min(won + 1, LAST_STAGE));

/** The stage that decides the idle income. */
export const stageReached = (role: Role) => stages.get(Math.min(Math.max(1, storyOf(role).won), LAST_STAGE));

export const chapterOf = ({ chapter }: { chapter: number }) => story.chapters[chapter - 1];
