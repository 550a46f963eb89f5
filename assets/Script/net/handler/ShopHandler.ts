import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { GoldData } from "../../ui/shop/GoldData";
import { ShopData } from "../../ui/shop/ShopData";
import { CenterBroadcast } from "../../ui/Tips/CenterBroadcast";
import { NumberText } from "../../utils/NumberText";
import type { Handlers } from "../MsgHandler";

export const ShopHandler: Handlers = {
	GC_SHOP_QUERY: (...answer) => ShopData.GC_SHOP_QUERY(...answer),
	GC_SHOP_BUY: (_shop, goods) => PanelManager.openRewardComPanel([goods]),

	GC_JINBI_EXCHANGE_QUERY: (...answer) => GoldData.GC_JINBI_EXCHANGE_QUERY(...answer),
	GC_JINBI_EXCHANGE_DO(gold, offer) {
		GoldData.GC_JINBI_EXCHANGE_DO(offer);
		CenterBroadcast.show([LangManager.getLangArg("获得{1}金币", [NumberText.numberFix(gold.cnt)]), 1]);
	},
};
