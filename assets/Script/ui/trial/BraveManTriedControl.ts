import { store } from "../../core/Store";
import type { DrillFriendHeroInfo, HeroSimple } from "../../net/NetData";

/** The brave trial. */
export const BraveManTriedControl = store(() => ({
	/** The highest difficulty that the player has beaten. */
	maxDiff: 0,
	/** The hired heroes that the formation editor offers. */
	helpHeroList: [] as DrillFriendHeroInfo[],
	/** The player's own heroes, with the life that they have left. */
	heroHpList: [] as HeroSimple[],
}));
