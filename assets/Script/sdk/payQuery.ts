import { Global } from "../Global";
import { Hero } from "../role/Hero";
import { ShopDefine } from "../ui/shop/ShopDefine";
import { HttpUtils, type Query } from "../utils/HttpUtils";
import type { Purchase } from "./ISdkTransfer";

/**
 * Returns the query for the host's payment page. `changes` replaces values. A key whose value is undefined is left out.
 */
export function payQuery(item: Omit<Purchase, "vipExp">, count: number, changes: Query = {}) {
	const role = Hero.roleBase;
	const pairs = Object.entries({
		sid: Global.GLOBAL_SERVER_ID,
		account: Global.GLOBAL_ACCOUNT,
		region: Global.GLOBAL_REGION,
		gold: count,
		money: ShopDefine.getPriceNumber(item),
		qqSID: Global.GLOBAL_SERVER_ID,
		role: role.name,
		level: role.lv,
		goodsname: item.name,
		serverName: Global.GLOBAL_SERVER_NAME,
		vip: 1,
		topupid: item.buyID,
		username: role.name,
		...changes,
	});
	return HttpUtils.toQuery(Object.fromEntries(pairs.filter(([, value]) => value !== undefined)));
}
