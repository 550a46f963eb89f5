import { DataFuwen } from "../grid/GridData";
import { pieceBag } from "./pieceBag";

export const FuwenData = pieceBag(DataFuwen);
