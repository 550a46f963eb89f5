import { PanelId } from "../../configs/PanelDefine";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { ChallengeData } from "../arena/ChallengeData";
import type { Panel } from "../component/Panel";

/** What the line-up editor does for the screen that has opened it. */
export interface Caller {
	hasQuickFormation?: boolean;
	hasMenu?: boolean;
	/** What happens after saving. By default, the mode's battle begins. */
	afterSave?(): "toast" | "begin" | "challenge";
	/**
	 * Called when the player taps the editor's back button, if the screen that has opened the editor has closed in the
	 * meantime. By default, that screen opens again.
	 */
	back?(): void;
}

const toast = () => "toast" as const;

// biome-ignore format: a table
const callers: Partial<Record<ScreenName, Caller>> = {
	HeroListPanel: { hasQuickFormation: true, hasMenu: true, afterSave: toast },
	wangzhehallPre: { hasQuickFormation: true, afterSave: toast, back: () => PanelManager.openJingjiWangzhe() },
	guanjunPanel: { hasQuickFormation: true, afterSave: () => (ChallengeData.fight_mode ? "begin" : "toast"), back: () => PanelManager.openJingjiGuanjun() },
	zhanshenPanel: { afterSave: () => "challenge" },
	tiantiPanel: { afterSave: toast },
	BraveManTriedPanel: { back: () => PanelManager.open(PanelId.trial) },
	guajiPanel: { back: () => PanelManager.openGuajiMap() },
	// Do nothing here, because closing the editor opens the town anyway.
	MainUIPanel: { back() {} },
};

export const callerOf = (panel?: Panel | null): Caller => callers[panel?.constructor.name as ScreenName] ?? {};
