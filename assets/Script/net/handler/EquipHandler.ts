/*
 * Passes the full list of equipment and later changes to `EquipData`.
 */
import { EquipData } from "../../ui/bag/EquipData";
import type { Handlers } from "../MsgHandler";

export const EquipHandler: Handlers = {
	GC_EQUIP_BAG_LIST: (pieces) => EquipData.fill(pieces),
	GC_EQUIP_BAG_CHANGE: (...change) => EquipData.change(...change),
};
