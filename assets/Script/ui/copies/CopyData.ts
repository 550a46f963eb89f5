import { CombatConstant } from "../../configs/CombatConstant";
import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { CopyChallengeData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { CenterBroadcast } from "../Tips/CenterBroadcast";

/** One kind of copy, as it stands today. */
export interface CopyPage {
	type: number;
	/** Runs left; with none, the next is bought. */
	leftCnt: number;
	/** These, and those that can still be bought. */
	maxCnt: number;
	vipBuy: number;
	/** The price of a run. */
	vipNeed: number;
	vipBuyUpLv: number;
	dataList: CopyChallengeData[];
}

function send({ id, saodang }: CopyChallengeData) {
	if (saodang) return Msg.CG_COPY_CHALLENGE_SAODANG(id);
	Hero.rememberLevel();
	Msg.CG_COMBAT_BEGIN(String(id), CombatConstant.TYPE_COMBAT_TYPE7);
}

/** The witch's forest. */
export const CopyData = store(() => ({
	/** By copy type. */
	pages: new Map<number, CopyPage>(),
	/** By tab: its dot, and the level that unlocks it. */
	dots: [] as number[],
	copyList: [] as number[],
	/** The tier that was tapped last: once a run is bought, it is fought or swept after all. */
	tapped: undefined as CopyChallengeData | undefined,

	ask(type: number) {
		this.pages.delete(type);
		Msg.CG_COPY_CHALLENGE_QUERY(type);
	},

	setPage(page: CopyPage, dots: number[], copyList: number[]) {
		this.pages.set(page.type, page);
		Object.assign(this, { dots, copyList }).changed.emit();
	},

	setDot(tab: number, flag: number) {
		this.dots[tab] = flag;
		this.changed.emit();
	},

	/** Sweeps a cleared tier, and fights any other. */
	run(tier: CopyChallengeData) {
		this.tapped = tier;
		send(tier);
	},

	takeOffer(type: number, currency: number, price: number, bought: number, most: number) {
		if (!this.tapped) return;
		if (Hero.getAttr(currency) < price) CenterBroadcast.show(LangManager.getLang("钻石不足"));
		else if (bought === most) CenterBroadcast.show(LangManager.getLang("本日的购买次数已用完"));
		else Msg.CG_COPY_BUY_CHALLENGE_CNT(type, 1);
	},

	goOnAfterBuying() {
		if (this.tapped) send(this.tapped);
		this.tapped = undefined;
	},
}));
