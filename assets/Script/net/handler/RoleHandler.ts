import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { CreateRoleData } from "../../ui/login/CreateRoleData";
import type { Handlers } from "../MsgHandler";

export const RoleHandler: Handlers = {
	GC_ROLE_ATTR: (attrs) => Hero.setAttrs(attrs),
	GC_ROLE_RANDOM_NAME: (_, name) => CreateRoleData.propose(name),
	GC_ROLE_CREATE_ROLE_CHANGE_MSG: (result) =>
		PanelManager.call("CreateRolePanel", "GC_ROLE_CREATE_ROLE_CHANGE_MSG", result),
};
