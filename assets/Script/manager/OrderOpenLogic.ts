import { Screens } from "./Screens";

export const OrderOpenLogic = {
	/** Called with true when a battle starts loading. Closes the guide's prompt, because it would cover the battle. */
	handup(isBattleComing: boolean) {
		if (isBattleComing) Screens.peek("guideSpeakPromptPanel")?.dismiss();
	},
};
