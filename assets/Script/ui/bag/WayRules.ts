import { PanelDefine, PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { byKeys } from "../../core/byKeys";
import { LangManager } from "../../manager/LangManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { ItemData } from "../../net/NetData";
import { CopyData } from "../copies/CopyData";
import { ItemDefine } from "./ItemDefine";

const NO_SYSTEM_ICON = "image/icon/party-popper";

const copyTab = (panel: number) => panel - PanelId.goldCopy;
export const isToCopies = (panel: number) => panel >= PanelId.goldCopy && panel <= PanelId.runeCopy;

/** Returns the row for a screen where the player can get an item: its name, its icon, and whether it is locked. */
function wayTo(panel: number, id = RoleSystemDefiine.systemOfPanel(panel)?.id) {
	const system = RoleSystemDefiine.getRolesystem(id ?? 0);
	return {
		panel,
		isLocked: (!!id && !RoleSystemDefiine.isOpen(id, false)) || CopyData.awaitedLevel(copyTab(panel)) > 0,
		name: LangManager.getLang(PanelDefine.getPanelName(panel)) || system?.name || LangManager.getLang("限时活动"),
		hint: system?.desc ?? "",
		icon: id ? `image/system/${id}` : NO_SYSTEM_ICON,
	};
}

/** Returns the ways to get an item, unlocked ones first. Equipment can also be forged, on a page without a panel id. */
export function waysTo({ getway, mainType }: ItemData) {
	const ways = getway.map((panel) => wayTo(panel));
	if (mainType === ItemDefine.MAINTYPE_EQUIP)
		ways.unshift({ ...wayTo(0, System.forge), name: LangManager.getLang("锻造") });
	return ways.sort(byKeys(({ isLocked }) => isLocked));
}
