import { store } from "../../core/Store";
import { Msg } from "../../net/Msg";
import type { BattleShark, ItemData } from "../../net/NetData";
import type { MessageValues } from "../../net/wire/protocol";

export interface Income {
	seconds: number;
	cap: number;
	items: ItemData[];
	/** The income per minute: gold, hero experience and role experience. */
	rates: number[];
	/** The VIP bonus on the income, in percent. */
	vipBonus: number;
}

export interface SweepOffer {
	preview: ItemData[];
	left: number;
	most: number;
	/** The price of the next sweep, in diamonds. */
	price: number;
	seconds: number;
	/**
	 * `condition` describes the month card that gives a free sweep. `isActivated` is true while the player has this
	 * card.
	 */
	condition: string;
	isActivated: boolean;
}

export interface Swept {
	seconds: number;
	gold: number;
	heroExp: number;
	vipBonus: number;
	items: ItemData[];
}

export interface Rise {
	item: ItemData;
	before: number;
	after: number;
}

/** The data for the windows of the idle stage. */
export const IdleOffers = store(() => ({
	income: undefined as Income | undefined,
	sweep: undefined as SweepOffer | undefined,
	swept: undefined as Swept | undefined,
	/** The offer for which a sweep was requested last. */
	taken: undefined as SweepOffer | undefined,
	reports: [] as BattleShark[],
	/** The income rates that have risen since `GuajiupPanel` was last shown. */
	increase: [] as Rise[],

	GC_BATTLE_HANG_QUERY(...offer: MessageValues<"GC_BATTLE_HANG_QUERY">) {
		const [seconds, cap, items, gold, heroExp, roleExp, vipBonus] = offer;
		this.income = { seconds, cap, items, rates: [gold, heroExp, roleExp], vipBonus };
		this.changed.emit();
	},

	/** Requests a sweep, but only one for each offer, because the next sweep may have another price. */
	takeSweep() {
		if (this.sweep === this.taken) return;
		this.taken = this.sweep;
		Msg.CG_BATTLE_MOPUP_FIGHT();
	},

	GC_BATTLE_MOPUP_QUERY(...offer: MessageValues<"GC_BATTLE_MOPUP_QUERY">) {
		const [preview, left, price, most, activated, , , , seconds, condition] = offer;
		this.sweep = { preview, left, most, price, seconds, condition, isActivated: activated > 0 };
		this.changed.emit();
	},

	GC_BATTLE_MOPUP_FIGHT(...[seconds, gold, heroExp, vipBonus, items]: MessageValues<"GC_BATTLE_MOPUP_FIGHT">) {
		this.swept = { seconds, gold, heroExp, vipBonus, items };
		this.changed.emit();
	},

	GC_BATTLE_SHARK_QUERY(reports: BattleShark[]) {
		this.reports = reports;
		this.changed.emit();
	},

	/**
	 * If the player hasn't seen the last increase yet, the new one keeps the old `before`, so that he sees the whole
	 * increase.
	 */
	GC_BATTLE_REWARD_UP(...[gold, heroExp, roleExp, fruit, ...rates]: MessageValues<"GC_BATTLE_REWARD_UP">) {
		this.increase = [gold, heroExp, roleExp, fruit]
			.map((item, at, { length }) => ({
				item,
				before: this.increase.find((one) => one.item.id === item.id)?.before ?? rates[at],
				after: rates[length + at],
			}))
			.filter(({ before, after }) => after > before);
		this.changed.emit();
	},

	takeIncrease() {
		const { increase } = this;
		this.increase = [];
		return increase;
	},
}));
