import { Changed } from "../../core/Changed";
import { saved } from "../../utils/saved";

/** Whether the player accepts the user agreement. */
export const ConsentData = {
	changed: new Changed(),
	isGiven: false,

	choose(isGiven: boolean) {
		ConsentData.isGiven = isGiven;
		saved.set("useYs", String(isGiven));
		ConsentData.changed.emit();
	},
};
