import { LangManager } from "../../manager/LangManager";
import { CenterBroadcast } from "./CenterBroadcast";

export const toast = (text: string) => CenterBroadcast.show(LangManager.getLang(text));
