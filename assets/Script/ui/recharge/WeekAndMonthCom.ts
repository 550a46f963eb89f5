import { Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { PanelId } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import type { PremiumGift } from "../../net/NetData";
import { Countdown } from "../../utils/Countdown";
import { ServerClock } from "../../utils/ServerClock";
import { TimeText } from "../../utils/TimeText";
import { giftPrice, HeroGiftItemCom } from "../event/HeroGiftItemCom";
import { showEnd } from "../event/hub";
import type { Answer } from "../event/PageData";
import { CountdownCom } from "../kit/CountdownCom";
import type { EventEntry } from "../mainpanel/YunyingData";

/**
 * A name and a hint for each tab, starting with the daily one. The tab's poster and the node with its heading have this
 * name.
 */
const kinds = [
	["dailyGifts", "每日圣石礼包，可在圣石商店兑换超强英雄"],
	["weeklyGifts", "每周特惠礼包，每档均可获得对应VIP积分"],
	["monthlyGifts", "每月特惠礼包，每档均可获得对应VIP积分"],
];

const isOnSale = ({ cnt, maxCnt }: PremiumGift) => Number(cnt < maxCnt);
const soldOutThenCheapest = (a: PremiumGift, b: PremiumGift) =>
	isOnSale(a) - isOnSale(b) || giftPrice(a).cnt - giftPrice(b).cnt;

/** The gifts of the day, the week or the month. */
export class WeekAndMonthCom extends View({
	poster: Sprite,
	letterings: Node,
	tip: Label,
	time: CountdownCom,
	list: List,
}) {
	show([gifts, , restocked]: Answer<"GC_ABS_ACT_PREMIUM_GIFT_QUERY">, entry: EventEntry) {
		const { id, panelID } = entry;
		const [name, tip] = kinds[panelID - PanelId.dailyGifts];
		this.poster.path = `image/poster/${name}`;
		for (const lettering of this.letterings.children) lettering.active = lettering.name === name;
		this.tip.string = LangManager.getLang(tip);
		const look = { format: TimeText.toDateTwo };
		if (restocked > ServerClock.now) this.time.show(Countdown.until(restocked), look);
		else showEnd(this.time, entry, look);
		HeroGiftItemCom.fill(this.list, gifts.toSorted(soldOutThenCheapest), id);
	}
}
