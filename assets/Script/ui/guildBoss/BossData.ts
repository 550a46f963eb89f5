import { System } from "../../configs/SystemDefine";
import { Questions } from "../../core/Questions";
import { store } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { UnionEctypeBuff, UnionEctypeState, UnionOneEctypeMsg } from "../../net/NetData";
import type { Countdown } from "../../utils/Countdown";

/** Fights and sweeps pay double. */
export const isWelfareDay = () => !!RoleSystemDefiine.getRolesystem(System.guildBoss)?.dobule;

export interface BossPage {
	ectypeMsg: UnionOneEctypeMsg;
	ectypebuffMsg: UnionEctypeBuff;
	/** Free challenges left, those that can be bought, and the price of one. */
	ectypecurCnt: number;
	ectypecurBuy: number;
	ectypeneedZuanShi: number;
	ectypelastHurt: number;
	buffTime: Countdown;
	jijieTime: Countdown;
}

export const BossData = store(() => ({
	ectypeState: [] as UnionEctypeState[],
	/** By chapter: another member's fight sends the open one's, whichever is looked at. */
	pages: new Map<number, BossPage>(),
	/** The chapter that is looked at. */
	chapter: 0,

	/** By chapter: a fight's reward comes in the same message. */
	sweeps: new Questions<number>(),

	get page() {
		return this.pages.get(this.chapter);
	},

	sweep(chapter: number) {
		this.sweeps.ask(chapter);
		Msg.CG_UNION_ONE_ECTYPE_SAODANG(chapter);
	},

	setChapters(chapters: UnionEctypeState[]) {
		this.ectypeState = chapters;
		this.changed.emit();
	},

	setPage(page: BossPage) {
		this.pages.set(page.ectypeMsg.level, page);
		this.changed.emit();
	},
}));
