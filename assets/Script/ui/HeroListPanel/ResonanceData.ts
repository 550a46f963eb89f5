import { store } from "../../core/Store";
import type { HeroSimple, ItemData, XyGmGridNet } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";

export const RESONANCE_LEVEL = 60;

export interface Slot {
	/** The slot's number, from 1. */
	index: number;
	hero?: HeroSimple;
	/** The level to which the hero in this slot returns when it leaves the slot. */
	oldLV: number;
	rest: Countdown;
}

export const ResonanceData = store(() => ({
	/** The resonance slots that the player has unlocked. */
	slots: [] as Slot[],
	/** Heroes in resonance slots are raised to this level, or as far as their stars allow. */
	level: 0,
	sources: [] as HeroSimple[],
	/** The price of the next slot. Undefined until the server has sent the resonance data. */
	nextPrice: undefined as ItemData | undefined,
	hasFreeSlot: false,

	GC_XINGYAOMEN_GONGMING_QUERY(slots: XyGmGridNet[], level: number, sources: HeroSimple[], nextPrice: ItemData) {
		this.slots = slots.map(({ index, hero, oldLV, leftTime }) => ({
			index,
			oldLV,
			hero: hero.at(0),
			rest: Countdown.in(leftTime),
		}));
		Object.assign(this, { level, sources, nextPrice });
		this.changed.emit();
	},

	GC_XINGYAOMEN_GONGMING_REDS(dot: number) {
		this.hasFreeSlot = dot === 1;
		this.changed.emit();
	},
}));
