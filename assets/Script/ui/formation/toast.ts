import { LangManager } from "../../manager/LangManager";
import { CenterBroadcast } from "../Tips/CenterBroadcast";

export const toast = (text: string) => CenterBroadcast.show(LangManager.getLang(text));
