import { store } from "../../core/Store";
import type { GetRedBagList, RedBagBillboard, RedBagInfo, UnionRedBag } from "../../net/NetData";

interface Answers {
	packets?: UnionRedBag[];
	offers?: RedBagInfo[];
	senders?: RedBagBillboard[];
	takers?: GetRedBagList[];
}

export const PacketData = store(() => ({
	...({ packets: undefined, offers: undefined, senders: undefined, takers: undefined } as Answers),

	set(answers: Answers) {
		Object.assign(this, answers);
		this.changed.emit();
	},
}));
