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
	/** The last exchange. Always a new object, even if the same offer is used again. */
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
