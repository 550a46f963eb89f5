import { GoodsItemCom } from "./GoodsItemCom";

/** The upright card in the exchange of the summon screen. */
export class crystallizationCom extends GoodsItemCom {}
