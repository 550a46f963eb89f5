import { PanelDefine } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { byKeys } from "../../core/byKeys";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { ItemData } from "../../net/NetData";
import { ItemDefine } from "./ItemDefine";

const NO_SYSTEM_ICON = "image/icon/party-popper";

/** How a screen is presented as a way to get an item. */
function wayTo(panel: number, system = RoleSystemDefiine.systemOfPanel(panel)) {
	return {
		panel,
		isLocked: !!system && !RoleSystemDefiine.isOpen(system.id, false),
		name: LangManager.getLang(PanelDefine.getPanelName(panel)) || system?.name || LangManager.getLang("限时活动"),
		hint: system?.desc ?? "",
		icon: system ? `image/system/${system.id}` : NO_SYSTEM_ICON,
	};
}

/** The open ones first. Equipment is forged as well, on a page without a panel id. */
export function waysTo({ getway, mainType }: ItemData) {
	const ways = getway.map((panel) => wayTo(panel));
	if (mainType === ItemDefine.MAINTYPE_EQUIP) ways.unshift(wayTo(0, RoleSystemDefiine.getRolesystem(System.forge)));
	return ways.sort(byKeys(({ isLocked }) => isLocked));
}
