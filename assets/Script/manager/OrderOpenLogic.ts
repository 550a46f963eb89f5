import { Screens } from "./Screens";

export const OrderOpenLogic = {
	/** True when a battle starts loading: a prompt that nobody asked for must not stand over it. */
	handup(isBattleComing: boolean) {
		if (isBattleComing) Screens.peek("guideSpeakPromptPanel")?.dismiss();
	},
};
