import { PanelId } from "../../configs/PanelDefine";
import { SummonSource } from "../../configs/SummonSource";
import { store } from "../../core/Store";
import type { ScreenName } from "../../manager/Screens";
import type { DrawCardNet, DrawCardOpNet } from "../../net/NetData";

export const DrawConstant = store(() => ({
	/**
	 * The draw types: `CALL_PT` is normal and `CALL_GJ` advanced. `CALL_YQ` costs friendship points. `CALL_XZ` is fate,
	 * for which the player chooses a camp.
	 */
	CALL_PT: 1,
	CALL_GJ: 2,
	CALL_YQ: 3,
	CALL_XZ: 4,
	/** The codes for the size of a draw: `CALL_1` gives one hero, and `CALL_10` ten. */
	CALL_1: 1,
	CALL_10: 2,
	SCORE_1000: 1000,
	/** If 1, draws skip the animation of the capsule. */
	skip: 0,
	/** The result of an event's draw while it is shown, otherwise null. */
	actCallData: null as { actId: number; drawCardData: DrawCardOpNet; drawData: DrawCardNet } | null,
}));

/** The usual `index` of `HeroShowPanel` after a single draw, where the hero isn't one of several cards. */
export const SINGLE = -1;

interface EventSource {
	/** The event's screen. It is closed to show the result. */
	window: ScreenName;
	back: PanelId;
	showcaseIndex: number;
}

/** The events in which players get heroes, by `SummonSource`. The other sources belong to the summon screen itself. */
export const eventSources: Record<number, EventSource | undefined> = {
	[SummonSource.eliteTab]: { window: "HeroActivityPanel", back: PanelId.heroEvent, showcaseIndex: -2 },
	[SummonSource.heroExchange]: { window: "ActivityPanel", back: PanelId.heroExchange, showcaseIndex: -3 },
	[SummonSource.heroDescent]: { window: "NewHeroComingPanel", back: PanelId.heroDescent, showcaseIndex: SINGLE },
	[SummonSource.eliteWindow]: { window: "HeroActZhaohuanPanel", back: PanelId.eliteSummon, showcaseIndex: -4 },
};
