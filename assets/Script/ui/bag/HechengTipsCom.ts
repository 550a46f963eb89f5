/*
 * Gives `CountCom` a second class name without changing its behaviour.
 */
import { CountCom } from "./CountCom";

export class HechengTipsCom extends CountCom {}
