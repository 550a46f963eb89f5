import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { DotData } from "../../ui/mainpanel/DotData";
import type { Handlers } from "../MsgHandler";

export const RoleSystemHandler: Handlers = {
	GC_ROLESYSTEM_QUERY(systems) {
		RoleSystemDefiine.GC_ROLESYSTEM_QUERY(systems);
		DotData.showHongDian();
	},
	GC_ROLESYSTEM_OPEN: (ids) => RoleSystemDefiine.GC_ROLESYSTEM_OPEN(ids),
};
