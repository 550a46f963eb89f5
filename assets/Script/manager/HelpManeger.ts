import type { Point } from "#engine";
import { Msg } from "../net/Msg";
import { GameEventManager } from "./GameEventManager";
import { Screens } from "./Screens";

const LAST_HELP_ID = 74;
/** The id of the help text that `BlHurtRewardPanel` shows on one of its tabs, and not in a tip. */
const PLAY_EXPLANATION = 39;

const helpIds = Object.fromEntries(Array.from({ length: LAST_HELP_ID }, (_, i) => [`HELP_MISC_${i + 1}`, i + 1]));

export const HelpManeger = Object.assign(helpIds as Record<`HELP_MISC_${number}`, number>, {
	/** Kind of help text: usually opens in a tip beside the help button. */
	TYPE_1: 1,
	/** Kind of help text: opens in a window. */
	TYPE_2: 2,
	/** The position that was last passed to `showHelp`, in world coordinates. A tip opens beside it. */
	pos: { x: 0, y: 0 },

	showHelp(id: number, position: Point = { x: 0, y: 0 }): void {
		HelpManeger.pos = position;
		Screens.showOnAnswer("HelpTipRulePanel", () => Msg.CG_HELP_MISC_QUERY(id));
	},

	GC_HELP_MISC_QUERY(id: number, title: string, kind: number, content: string): void {
		if (Screens.isSuperseded("HelpTipRulePanel")) return;
		if (kind !== HelpManeger.TYPE_1) Screens.call("HelpTipRulePanel", "openHelpTip", title, content);
		else if (id === PLAY_EXPLANATION) GameEventManager.dispatchEvent("bl_play_explain", content);
		else Screens.call("HelpTipCommonPanel", "openHelpTip", title, content, HelpManeger.pos);
	},
});
