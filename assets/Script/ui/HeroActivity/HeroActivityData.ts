import { SummonSource } from "../../configs/SummonSource";
import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { DrawCardData } from "../DrawCard/DrawCardData";

interface Elite {
	heroes: HeroSimple[];
	chosenId: number;
	untilCertain: number;
}

export const HeroActivityData = store(() => ({
	elite: undefined as Elite | undefined,
	/** The prices of one draw and of ten on the event's tab. */
	prices: [] as ItemData[],
	windowTime: Countdown.in(0),
	/**
	 * Whether the next answer about the event's heroes opens `HeroActZhaohuanPanel`. The server also sends that message
	 * after the player has chosen a hero, and then it doesn't open the panel.
	 */
	isWindowAwaited: false,

	requestTab(activity: number) {
		DrawCardData.request();
		Msg.CG_ABS_ACT_DETAIL_QUERY(activity);
	},

	requestWindow() {
		this.isWindowAwaited = true;
		DrawCardData.request();
		Msg.CG_OA_LIMIT_PERPLEHERO_QUERY(SummonSource.eliteWindow);
	},

	GC_ABS_ACT_PERPLE_HERO_QUERY(ids: number[], heroes: HeroSimple[], untilCertain: number, ...prices: ItemData[]) {
		this.elite = { heroes, chosenId: ids[0], untilCertain };
		this.prices = prices;
		this.changed.emit();
	},

	GC_OA_LIMIT_PERPLEHERO_QUERY(heroes: HeroSimple[], chosenId: number, untilCertain: number, seconds: number) {
		this.elite = { heroes, chosenId, untilCertain };
		this.windowTime = Countdown.in(seconds);
		this.isWindowAwaited = false;
		this.changed.emit();
	},
}));
