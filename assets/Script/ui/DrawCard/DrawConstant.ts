import { PanelId } from "../../configs/PanelDefine";
import { SummonSource } from "../../configs/SummonSource";
import { store } from "../../core/Store";
import type { ScreenName } from "../../manager/Screens";
import type { DrawCardNet, DrawCardOpNet } from "../../net/NetData";

export const DrawConstant = store(() => ({
	/**
	 * The draw types: `CALL_PT` is normal, `CALL_GJ` advanced, `CALL_YQ` for friendship points, and `CALL_XZ` for fate.
	 */
	CALL_PT: 1,
	CALL_GJ: 2,
	CALL_YQ: 3,
	CALL_XZ: 4,
	/** The sizes of a draw: `CALL_1` gives one hero, and `CALL_10` ten. */
	CALL_1: 1,
	CALL_10: 2,
	SCORE_1000: 1000,
	/** If 1, draws skip the animation of the capsule. */
	skip: 0,
	/** The result of an event's draw, from the answer until the player returns to the event. */
	actCallData: null as { actId: number; drawCardData: DrawCardOpNet; drawData: DrawCardNet } | null,
}));

/** The `index` of `HeroShowPanel` for a single draw, where the hero isn't one of several cards. */
export const SINGLE = -1;

interface EventSource {
	/** The event's screen, which closes when the answer arrives. */
	window: ScreenName;
	back: PanelId;
	showcaseIndex: number;
}

/** Events with draws of their own. All other sources belong to the summon screen. */
export const eventSources: Record<number, EventSource | undefined> = {
	[SummonSource.eliteTab]: { window: "HeroActivityPanel", back: PanelId.heroEvent, showcaseIndex: -2 },
	[SummonSource.heroExchange]: { window: "ActivityPanel", back: PanelId.heroExchange, showcaseIndex: -3 },
	[SummonSource.heroDescent]: { window: "NewHeroComingPanel", back: PanelId.heroDescent, showcaseIndex: SINGLE },
	[SummonSource.eliteWindow]: { window: "HeroActZhaohuanPanel", back: PanelId.eliteSummon, showcaseIndex: -4 },
};
