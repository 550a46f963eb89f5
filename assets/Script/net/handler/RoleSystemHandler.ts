import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { Handlers } from "../MsgHandler";

export const RoleSystemHandler: Handlers = {
	GC_ROLESYSTEM_QUERY: (systems) => RoleSystemDefiine.GC_ROLESYSTEM_QUERY(systems),
	GC_ROLESYSTEM_OPEN: (ids) => RoleSystemDefiine.GC_ROLESYSTEM_OPEN(ids),
};
