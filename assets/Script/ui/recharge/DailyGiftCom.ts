import { Button, Label, Node, Timer, View } from "#engine";
import { List } from "../../comCom/List";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { DailyLibaoQuickNet, PremiumGift } from "../../net/NetData";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { HeroGiftItemCom } from "../event/HeroGiftItemCom";
import type { Answer } from "../event/PageData";
import { rattle } from "../kit/GoalRules";
import { ShopType } from "../shop/RefreshDefine";
import { toast } from "../Tips/toast";

const priceText = (words: string, price: number) =>
	Global.GLOBAL_LANG === LangManager.CN ? LangManager.getLangArg(words, [price]) : LangManager.PriceChar + price;

/** Today's deals, which can be bought one by one or all together, and a free bag. */
export class DailyGiftCom extends View({
	imgLuckyBag: Node,
	bag: Node,
	bagWords: Label,
	icon_HongDian: Node,
	list: List,
	oldPrice: Label,
	nowPrice: Label,
	buyAllBtn: Button,
}) {
	#quick = new DailyLibaoQuickNet();
	#isFree = false;

	show([deals, quick, free]: Answer<"GC_DAILY_LIBAO_QUERY">) {
		this.#quick = quick;
		this.#isFree = this.icon_HongDian.active = free === 1;
		this.bagWords.string = LangManager.getLang(this.#isFree ? "免费领取" : "今日已领取");
		this.oldPrice.string = priceText("原价:{1}元", quick.oldPrice);
		this.oldPrice.node.active = quick.oldPrice > quick.buyItem.cost;
		this.nowPrice.string = priceText("现价:{1}元", quick.buyItem.cost);
		this.buyAllBtn.enabled = quick.status === 1;
		const gifts = deals.map(({ id, items, cnt, maxCnt, buyItem }) =>
			PremiumGift.of({ id, cnt, maxCnt, item: items, buyMsg: [buyItem] }),
		);
		HeroGiftItemCom.fill(this.list, gifts);
	}

	override update() {
		this.bag.angle = this.#isFree ? rattle(Timer.currentTime) / 2 : 0;
	}

	takeBag() {
		if (!this.#isFree) toast("今日已领取");
		else Msg.CG_DAILY_LIBAO_FREE_GET();
	}

	openShop() {
		PanelManager.openShop(ShopType.crystals, Panel.getParentPanel(this.node));
	}

	buyAll() {
		ChannelSdk.pay(this.#quick.buyItem, 1);
	}
}
