/*
 * Gives the behaviour of CountCom a second class name, adding nothing.
 */
import { CountCom } from "./CountCom";

export class SellGridCom extends CountCom {}
