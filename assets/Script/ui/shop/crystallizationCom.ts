import { GoodsItemCom } from "./GoodsItemCom";

/** The card of goods in `ProphetExchangePanel` and `GuildWarShopPanel`. */
export class crystallizationCom extends GoodsItemCom {}
