/*
 * Holds the gifts of one privilege screen at a time, in three pages: newcomer, daily and level.
 * `query` chooses the kind and sends the requests, the setters turn the data they get into gifts
 * of one common shape, and `changed` tells the screen to redraw. Each gift carries its own `take`,
 * so the screen needs no knowledge of the different claim requests.
 */
import { store } from "../../core/Store";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import type { ItemData, Tencent_daily, Tencent_lvup_reward_msg } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { PlatformManage } from "./PlatformManage";
import { GiftState, Privilege } from "./PrivilegeDefine";

export interface PrivilegeGift {
	title: string;
	items: ItemData[];
	state: number;
	take(): void;
}

const Page = { newcomer: 0, daily: 1, level: 2 };

/** The gifts of the QQ privilege screen that was opened last. */
export const PrivilegeData = store(() => ({
	kind: Privilege.hall as number,
	pages: [[], [], []] as PrivilegeGift[][],
	dots: [false, false, false],

	get asked(): [platform: number, kind: number] {
		return [PlatformManage.QQ_PLATFROM_ZUAN, this.kind];
	},

	query(kind: number) {
		// Another kind drops the old gifts and dots, so that they don't appear on the wrong
		// screen. For the same kind they stay visible until new data replaces them.
		if (kind !== this.kind) Object.assign(this, { kind, pages: [[], [], []], dots: [false, false, false] });
		Msg.CG_QQ_TEQUAN_CHECK_DOT(...this.asked);
		Msg.CG_QQ_TEQUAN_VIP_XINSHOU_QUERY(...this.asked);
		Msg.CG_QQ_TEQUAN_VIP_DAILY_QUERY(...this.asked);
		Msg.CG_QQ_TEQUAN_VIP_LVUP_QUERY(...this.asked);
	},

	setDots(dots: number[]) {
		this.dots = dots.map(Boolean);
		this.changed.emit();
	},

	setNewcomer(items: ItemData[], title: string, state: number) {
		const take = () => Msg.CG_QQ_TEQUAN_VIP_XINSHOU_GET(...this.asked);
		this.setPage(Page.newcomer, [{ title, items, state, take }]);
	},

	/** `states` has three entries: for the gifts in `byLevel`, for `luxury` and for `annual`. */
	setDaily(byLevel: Tencent_daily[], luxury: ItemData[], annual: ItemData[], states: number[]) {
		// `which` is both the index in `states` and the number sent with the claim. It is fixed
		// here, so filtering out empty gifts later doesn't shift it.
		const gift = (title: string, items: ItemData[], which: number, isOwn = true) => ({
			title,
			items,
			state: isOwn ? states[which] : GiftState.notYet,
			take: () => Msg.CG_QQ_TEQUAN_VIP_DAILY_GET(...this.asked, which),
		});
		const gifts = [
			...byLevel.map(({ vipLv, reward }) =>
				vipLv > 0
					? gift(LangManager.getLangArg("蓝钻{1}级", [vipLv]), reward, 0, vipLv === Hero.roleBase.blue.lv)
					: gift(LangManager.getLang("每天可领取一次"), reward, 0),
			),
			gift(LangManager.getLang("豪华版蓝钻"), luxury, 1),
			gift(LangManager.getLang("年费蓝钻"), annual, 2),
		];
		this.setPage(
			Page.daily,
			gifts.filter(({ items }) => items.length > 0),
		);
	},

	setLevels(levels: Tencent_lvup_reward_msg[]) {
		const { lv: own, blue } = Hero.roleBase;
		// Without a blue-diamond level, no level counts as reached on the members' screen. A
		// player of level 50 then sees the gift for level 30 as not yet available, though the
		// hall's gift for level 30 would be ready. A gift already taken stays taken in both cases.
		const reached = this.kind === Privilege.member && blue.lv === 0 ? 0 : own;
		const gifts = levels.map(({ id, lv, reward, isGet }) => ({
			title: LangManager.getLangArg("达到{1}级", [lv]),
			items: reward,
			state: isGet ? GiftState.taken : lv > reached ? GiftState.notYet : GiftState.ready,
			take: () => Msg.CG_QQ_TEQUAN_VIP_LVUP_GET(...this.asked, id),
		}));
		this.setPage(Page.level, gifts);
	},

	setPage(page: number, gifts: PrivilegeGift[]) {
		this.pages[page] = gifts;
		this.changed.emit();
	},
}));
