import { CombatType } from "../../configs/CombatType";
import { System } from "../../configs/SystemDefine";
import { store } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { CopyChallengeData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { toast } from "../Tips/toast";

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

/** The witch's forest. */
export const CopyData = store(() => ({
	/** By copy type. */
	pages: new Map<number, CopyPage>(),
	/** By tab: its dot, and the level that unlocks it. */
	dots: [] as number[],
	copyList: [] as number[],
	/** The tier that was tapped last: once a run is bought, it is fought or swept after all. */
	tapped: undefined as { type: number; tier: CopyChallengeData } | undefined,
	/** The copy type of the last fight. */
	fought: 1,

	/** The level for which that tab still waits; 0 is none. Every page tells them all. */
	awaitedLevel(tab: number): number {
		const level = this.copyList[tab] ?? 0;
		return level > Hero.roleBase.lv ? level : 0;
	},

	/** For who shows the ways to the tabs before the forest has been open. */
	learnLevels() {
		if (this.copyList.length === 0 && RoleSystemDefiine.isOpen(System.copies, false)) Msg.CG_COPY_CHALLENGE_QUERY(1);
	},

	request(type: number) {
		this.pages.delete(type);
		Msg.CG_COPY_CHALLENGE_QUERY(type);
	},

	setPage(told: CopyPage, dots: number[], copyList: number[]) {
		// A sweep names only its tier, and the page after it may do no more.
		const isSame = ({ dataList }: CopyPage) => dataList.at(0)?.id === told.dataList.at(0)?.id;
		const page = { ...told, type: [...this.pages.values()].find(isSame)?.type ?? told.type };
		this.pages.set(page.type, page);
		Object.assign(this, { dots, copyList }).changed.emit();
	},

	setDot(tab: number, flag: number) {
		this.dots[tab] = flag;
		this.changed.emit();
	},

	/** Sweeps a cleared tier, and fights any other. */
	run(type: number, tier: CopyChallengeData) {
		this.tapped = { type, tier };
		if (tier.saodang) return Msg.CG_COPY_CHALLENGE_SAODANG(tier.id);
		this.fought = type;
		Hero.rememberLevel();
		Msg.CG_COMBAT_BEGIN(String(tier.id), CombatType.copy);
	},

	endRun() {
		this.tapped = undefined;
	},

	takeOffer(currency: number, price: number, bought: number, most: number) {
		if (!this.tapped) return;
		const canPay = Hero.getAttr(currency) >= price;
		if (!canPay || bought === most) {
			this.endRun();
			return toast(canPay ? "本日的购买次数已用完" : "钻石不足");
		}
		Msg.CG_COPY_BUY_CHALLENGE_CNT(this.tapped.type, 1);
	},

	goOnAfterBuying() {
		if (this.tapped) this.run(this.tapped.type, this.tapped.tier);
	},
}));
