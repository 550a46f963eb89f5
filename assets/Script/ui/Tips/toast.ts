import { LangManager } from "../../manager/LangManager";
import { CenterBroadcast } from "./CenterBroadcast";

/** Shows a toast in the player's language. `values` replace `{1}`, `{2}` and so on. */
export const toast = (text: string, values?: (string | number)[]) =>
	CenterBroadcast.show(values ? LangManager.getLangArg(text, values) : LangManager.getLang(text));
