/*
 * Keeps the runes in a `pieceBag` whose `fill` and `change` also serve as message handlers.
 */
import { DataFuwen } from "../grid/GridData";
import { pieceBag } from "./pieceBag";

const bag = pieceBag(DataFuwen);

export const FuwenData = Object.assign(bag, { GC_FUWEN_BAG_LIST: bag.fill, GC_FUWEN_BAG_CHANGE: bag.change });
