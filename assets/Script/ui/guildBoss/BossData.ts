import { System } from "../../configs/SystemDefine";
import { store } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { UnionEctypeBuff, UnionEctypeState, UnionOneEctypeMsg } from "../../net/NetData";
import type { Countdown } from "../../utils/Countdown";

/** Whether fights and sweeps pay double today. */
export const isWelfareDay = () => !!RoleSystemDefiine.getRolesystem(System.guildBoss)?.dobule;

export interface BossPage {
	ectypeMsg: UnionOneEctypeMsg;
	ectypebuffMsg: UnionEctypeBuff;
	/** The number of free challenges that are left. */
	ectypecurCnt: number;
	/** The number of challenges that can still be bought. */
	ectypecurBuy: number;
	/** The price of one challenge, in diamonds. */
	ectypeneedZuanShi: number;
	ectypelastHurt: number;
	buffTime: Countdown;
	jijieTime: Countdown;
}

export const BossData = store(() => ({
	ectypeState: [] as UnionEctypeState[],
	/**
	 * The key is the number of the chapter. The server also sends pages that the screen doesn't show, such as after a
	 * fight of another member.
	 */
	pages: new Map<number, BossPage>(),
	/** The number of the selected chapter, from 1. It is 0 until a chapter has been selected. */
	chapter: 0,

	get page() {
		return this.pages.get(this.chapter);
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
