import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";

/** The panel ids of the store's tabs. */
export const StoreTab = { packs: 3101, vip: 3102, daily: 3103, weekly: 3104, monthly: 3105, rebate: 3106, deals: 3107 };

export const vipWord = () => (Global.isTishen ? LangManager.getLang("贵族") : "VIP");
