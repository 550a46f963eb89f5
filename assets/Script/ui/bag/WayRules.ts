import { PanelDefine } from "../../configs/PanelDefine";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";

const NO_SYSTEM_ICON = "image/icon/party-popper";
const blockOf = (panel: number) => Math.floor(panel / 100);

/** How a screen is presented as a way to get an item. `system` is the one that unlocks this very screen. */
export function wayTo(panel: number) {
	const systems = [...RoleSystemDefiine.hongDianList.values()];
	const system = RoleSystemDefiine.systemOfPanel(panel);
	// The tabs of a screen have ids in its block, and no system of their own.
	const near = system ?? systems.findLast(({ panelID }) => blockOf(panelID) === blockOf(panel) && panelID < panel);
	return {
		panel,
		system,
		name: LangManager.getLang(PanelDefine.getPanelName(panel)) || near?.name || LangManager.getLang("限时活动"),
		hint: near?.desc ?? "",
		icon: near ? `image/system/${near.id}` : NO_SYSTEM_ICON,
	};
}
