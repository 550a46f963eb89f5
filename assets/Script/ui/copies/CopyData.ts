import { CombatType } from "../../configs/CombatType";
import { System } from "../../configs/SystemDefine";
import { store } from "../../core/Store";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Msg } from "../../net/Msg";
import type { CopyChallengeData } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { toast } from "../Tips/toast";

/** One kind of dungeon in the witch's forest, with its tiers and today's attempts. */
export interface CopyPage {
	type: number;
	/** The attempts that are left without another purchase. */
	leftCnt: number;
	/** All attempts that are left, including those that can still be bought. */
	maxCnt: number;
	vipBuy: number;
	/** The price of one more attempt, in diamonds. */
	vipNeed: number;
	vipBuyUpLv: number;
	dataList: CopyChallengeData[];
}

/** The witch's forest: daily battles, called copies, that pay gold, experience and other things. */
export const CopyData = store(() => ({
	/** By the kind of dungeon, from 1 to 5. */
	pages: new Map<number, CopyPage>(),
	/** For each tab: `dots` is above 0 if the tab has a red dot, and `copyList` is the level that unlocks it. */
	dots: [] as number[],
	copyList: [] as number[],
	/** The tier that the player wants to run. If he must buy an attempt first, the tier starts after the purchase. */
	tapped: undefined as { type: number; tier: CopyChallengeData } | undefined,
	/** The kind of dungeon of the last battle. */
	lastFought: 1,

	/** Returns the level that unlocks the tab, or 0 if it is unlocked or not known yet. */
	awaitedLevel(tab: number): number {
		const level = this.copyList[tab] ?? 0;
		return level > Hero.roleBase.lv ? level : 0;
	},

	/**
	 * Requests the levels that unlock the tabs, unless they are known or the forest itself is locked. For screens that
	 * link to these tabs.
	 */
	learnLevels() {
		if (this.copyList.length === 0 && RoleSystemDefiine.isOpen(System.copies, false)) Msg.CG_COPY_CHALLENGE_QUERY(1);
	},

	request(type: number) {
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

	/** Claims the rewards of a cleared tier without a fight. Starts a battle for any other tier. */
	run(type: number, tier: CopyChallengeData) {
		this.tapped = { type, tier };
		if (tier.saodang) return Msg.CG_COPY_CHALLENGE_SAODANG(tier.id);
		this.lastFought = type;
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
