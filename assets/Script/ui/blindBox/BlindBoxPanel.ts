/*
 * Runs the blind box shop: it handles the taps, while `BlindBoxCom` draws and `BlindBoxData` holds
 * the state they share. Each change of that store or of the bag redraws the view. An order is
 * checked here against the price and the room in the bag before the request goes out.
 */
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { MySoundManager } from "../../manager/MySoundManager";
import { Msg } from "../../net/Msg";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { BagData } from "../bag/BagData";
import { EquipData } from "../bag/EquipData";
import { unwrap } from "../comPrefab/Unwrapping";
import { TipsPanel } from "../component/TipsPanel";
import { AlertManege } from "../Tips/AlertManege";
import { toast } from "../Tips/toast";
import { BlindBoxCom } from "./BlindBoxCom";
import { BlindBoxData } from "./BlindBoxData";

/**
 * Undefined if there is no gift, or if it is sold out: with `maxCnt` 3, a `cnt` of 2 still gives
 * an offer, 3 doesn't.
 */
function giftOnSale() {
	const gift = BlindBoxData.detail?.gift;
	return gift && gift.cnt < gift.maxCnt ? gift.buyMsg.at(0) : undefined;
}

/**
 * Looks the offer up again, because the gift may have sold out while the question in `order` was
 * open.
 */
function payForGift() {
	const offer = giftOnSale();
	if (offer) ChannelSdk.pay(offer, 1);
}

export class BlindBoxPanel extends TipsPanel {
	override preUrl = "Prefab/ActivityPanel/blindboxactivity/BlindBoxPre";
	override view = BlindBoxCom;
	override isClickanyclose = false;

	override onShow() {
		super.onShow();
		// The store outlives the panel, so a pop-up from the last visit would otherwise still be
		// open.
		BlindBoxData.showPopup();
		this.#select(BlindBoxData.count);
		for (const { changed } of [BlindBoxData, BagData]) this.watch(changed, () => this.com.draw());
		this.setDetailsTips(!!BlindBoxData.detail?.qiPao);
	}

	setDetailsTips(show: boolean) {
		this.com.showTip(show);
	}

	choose(_touch: unknown, count: string) {
		this.#select(count === "10" ? 10 : 1);
	}

	/**
	 * Also runs when the panel opens, so the sound and the animation of the boxes play then too.
	 */
	#select(count: 1 | 10) {
		BlindBoxData.count = count;
		BlindBoxData.changed.emit();
		MySoundManager.playUISound("pull");
		this.com.stackBoxes();
	}

	order() {
		const { detail, count } = BlindBoxData;
		if (!detail) return;
		const cost = count === 1 ? detail.oneNeed : detail.tenNeed;
		// The offer to buy the gift only makes sense for other currencies than diamonds, and only
		// while the gift is on sale.
		if (BagData.lacking([cost])) {
			if (cost.id === ItemId.diamonds) return toast("钻石不足");
			if (!giftOnSale()) return toast("道具不足!");
			return AlertManege.confirm("{1}不足，是否前往购买？", [LangManager.getLang(cost.name)], payForGift);
		}
		// The room must cover the whole order: a value of 9 stops ten boxes, but not one.
		if (EquipData.get_equip_length() < count) return toast("装备背包已满");
		unwrap("parcel", () => Msg.CG_ABS_ACT_MANGHE_DO(count));
	}

	buyGift() {
		payForGift();
	}

	/**
	 * One button does two things: it claims a prize that is ready, and otherwise asks for the list
	 * of milestones.
	 */
	onMilestone() {
		const milestone = BlindBoxData.detail?.milestone;
		if (milestone?.isReached && !milestone.isClaimed) Msg.CG_ABS_ACT_MANGHE_CJ_GET();
		else Msg.CG_ABS_ACT_MANGHE_CJ_QUERY();
	}

	peek() {
		Msg.CG_ABS_ACT_MANGHE_RARE_QUERY();
	}
}
