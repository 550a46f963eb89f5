import { LangManager } from "../../manager/LangManager";
import { CenterBroadcast } from "./CenterBroadcast";

/** Says it in the player's language. `values` fill its `{1}`, `{2}` and so on. */
export const toast = (text: string, values?: (string | number)[]) =>
	CenterBroadcast.show(values ? LangManager.getLangArg(text, values) : LangManager.getLang(text));
