import { store } from "../core/Store";
import type { VipTabNet } from "../net/NetData";
import { Hero } from "../role/Hero";

export const VIPManager = store(() => ({
	maxLv: 0,
	curExp: 0,
	/** The total VIP experience at which the next level begins. */
	nextExp: 0,
	levels: [] as VipTabNet[],

	get vipLv() {
		return Hero.vipLv;
	},

	GC_VIP_INFO(vipLv: number, maxLv: number, curExp: number, nextExp: number, levels: VipTabNet[]) {
		Object.assign(this, { maxLv, curExp, nextExp, levels });
		Hero.vipLv = vipLv;
		Hero.changed.emit();
		this.changed.emit();
	},
}));
