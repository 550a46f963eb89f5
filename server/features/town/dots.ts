/*
 * After a change, sends an online player the changed system dots, then the panel dots.
 */
import type { Feature } from "../../Feature";
import { sendPanelDots } from "./operations";
import { sendSystemDots } from "./systems";

export const dotsFeature: Feature = {
	afterChange(player) {
		if (!player.isOnline) return;
		sendSystemDots(player);
		sendPanelDots(player);
	},
};
