/*
 * Shows the guild war's shop with its wares and the time until it is restocked. The wares are
 * converted to the `GOODS` shape so that the card component of the general shop can draw them.
 * Opening the window and the end of the countdown send the same request, and each change of the
 * store redraws the list.
 */
import { Label, type Node, View } from "#engine";
import { List } from "../../comCom/List";
import { ItemId } from "../../configs/ItemId";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { Msg } from "../../net/Msg";
import { GOODS, ItemData, type UnionWarShopNet } from "../../net/NetData";
import { TimeText } from "../../utils/TimeText";
import { TipsPanel } from "../component/TipsPanel";
import { CountdownCom } from "../kit/CountdownCom";
import { crystallizationCom } from "../shop/crystallizationCom";
import { LimitType } from "../shop/RefreshDefine";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { GuildWarData } from "./GuildWarData";
import { SHOP_PAGE } from "./GuildWarRules";

const request = () => Msg.CG_UNION_WAR_SHOP_QUERY(SHOP_PAGE);

function drawWare(card: Node, { id, item, cost, cnt, maxCnt, needLv, discount }: UnionWarShopNet) {
	// Until the shop's level is known it counts as 0, so wares that need level 1 or more are
	// locked. A ware that needs level 3 opens at exactly 3.
	const isLocked = needLv > (GuildWarData.answers.shop?.level ?? 0);
	const lock = LangManager.getLangArg("公会{1}级开启", [needLv]);
	const goods = GOODS.of({
		itemIndex: id,
		itemData: item,
		needItem: ItemData.of({ id: ItemId.guildCoins, cnt: cost }),
		nowBuy: cnt,
		maxCanBuy: maxCnt,
		zhekou: discount,
		limitType: LimitType.weekly,
	});
	const ware = { ...goods, shopType: SHOP_PAGE };
	// A locked ware stays clickable, but the click only announces the level it needs.
	const buy = () => (isLocked ? CenterBroadcast.show(lock) : PanelManager.show("GuildWarBuyPanel", { ware }));
	card.getOrAddComponent(crystallizationCom).show({ ...ware, buy });
	card.get("needLv").active = isLocked;
	card.get("needLv/label", Label).string = lock;
}

export class GuildWarShopPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildWar/GuildWarShopPre";
	override view = View({ list: List, time: CountdownCom });

	override onShow() {
		super.onShow();
		request();
		this.watch(GuildWarData.changed, () => {
			const { shop } = GuildWarData.answers;
			this.com.list.setRows(shop?.wares, drawWare, ({ id }) => id);
			const format = (seconds: number) => TimeText.tocountdown(seconds, true, true);
			// Without an answer the countdown is left alone. When it ends, the old wares stay
			// listed until the new stock arrives.
			if (shop) this.com.time.show(shop.restock, { text: "{1}后刷新", format, onEnd: request });
		});
	}
}
