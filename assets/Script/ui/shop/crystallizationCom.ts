import { GoodsItemCom } from "./GoodsItemCom";

/** The upright card of the summon's exchange. */
export class crystallizationCom extends GoodsItemCom {}
