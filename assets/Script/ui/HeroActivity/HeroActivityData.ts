import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

/** Who has started a draw: the event's tab, or the window of its own. */
export const EliteSource = { tab: 4, window: 501 } as const;

interface Elite {
	heroes: HeroSimple[];
	chosenId: number;
	untilCertain: number;
}

export const HeroActivityData = store(() => ({
	elite: undefined as Elite | undefined,
	/** Of one draw and of ten. */
	prices: [] as ItemData[],
	skip: false,
	windowTime: Countdown.in(0),
	/** The window opens on the answer to its question, and not on that to a choice. */
	isWindowAwaited: false,

	askWindow() {
		this.isWindowAwaited = true;
		Msg.CG_OA_LIMIT_PERPLEHERO_QUERY(EliteSource.window);
	},

	setSkip(skip: boolean) {
		this.skip = skip;
		Msg.CG_DRAWCARD_SKIP_SET(Number(skip));
	},

	GC_ABS_ACT_PERPLE_HERO_QUERY(state: number[], heroes: HeroSimple[], skip: number, one: ItemData, ten: ItemData) {
		const [chosenId, untilCertain] = state;
		this.elite = { heroes, chosenId, untilCertain };
		this.prices = [one, ten];
		this.skip = skip > 0;
		this.changed.emit();
	},

	GC_OA_LIMIT_PERPLEHERO_QUERY(heroes: HeroSimple[], chosenId: number, untilCertain: number, seconds: number) {
		this.elite = { heroes, chosenId, untilCertain };
		this.windowTime = Countdown.in(seconds);
		this.isWindowAwaited = false;
		this.changed.emit();
	},
}));
