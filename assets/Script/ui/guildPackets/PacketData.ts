import { store } from "../../core/Store";
import type { GetRedBagList, RedBagBillboard, RedBagInfo, UnionRedBag } from "../../net/NetData";
import { hasShare } from "./PacketRules";

interface Answers {
	packets?: UnionRedBag[];
	offers?: RedBagInfo[];
	senders?: RedBagBillboard[];
	takers?: GetRedBagList[];
}

export const PacketData = store(() => ({
	...({ packets: undefined, offers: undefined, senders: undefined, takers: undefined } as Answers),

	get hasShare(): boolean {
		return !!this.packets?.some(hasShare);
	},

	set(answers: Answers) {
		Object.assign(this, answers);
		this.changed.emit();
	},
}));
