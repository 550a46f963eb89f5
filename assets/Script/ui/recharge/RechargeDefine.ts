import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";

export const vipWord = () => (Global.isTishen ? LangManager.getLang("贵族") : "VIP");
