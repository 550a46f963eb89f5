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
	/**
	 * Keyed by chapter. When another member has fought, the server sends the page of the open chapter, even if the
	 * player looks at a different one.
	 */
	pages: new Map<number, BossPage>(),
	/** The chapter that the screen shows. */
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
