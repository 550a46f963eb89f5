import { store } from "../../core/Store";
import { Countdown } from "../../utils/Countdown";

export interface GoldOffer {
	id: number;
	gold: number;
	timesLeft: number;
	diamonds: number;
}

export const GoldData = store(() => ({
	offers: [] as GoldOffer[],
	reset: undefined as Countdown | undefined,
	/** The offer that the player has exchanged last. Each exchange sets a new object, even for the same offer. */
	lastTaken: undefined as { id: number } | undefined,

	GC_JINBI_EXCHANGE_QUERY(gold: number[], timesLeft: number[], diamonds: number[], seconds: number) {
		this.offers = gold.map((_, at) => ({
			id: at + 1,
			gold: gold[at],
			timesLeft: timesLeft[at],
			diamonds: diamonds[at],
		}));
		this.reset = Countdown.in(seconds);
		this.changed.emit();
	},

	GC_JINBI_EXCHANGE_DO(id: number) {
		this.lastTaken = { id };
		this.changed.emit();
	},
}));
