import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { CreateRoleData } from "../../ui/login/CreateRoleData";
import { TownData } from "../../ui/mainpanel/TownData";
import type { Handlers } from "../MsgHandler";
import { confirmDecoration } from "./UserInfoHandler";

export const RoleHandler: Handlers = {
	GC_ROLE_ATTR: (attrs) => Hero.setAttrs(attrs),
	GC_ROLE_RANDOM_NAME: (_, name) => CreateRoleData.propose(name),
	GC_ROLE_CREATE_ROLE_CHANGE_MSG: () => PanelManager.call("CreateRolePanel", "GC_ROLE_CREATE_ROLE_CHANGE_MSG"),
	GC_ROLE_HEAD_SET(value, kind) {
		TownData.GC_ROLE_HEAD_SET(value, kind);
		confirmDecoration(value, kind);
	},
	GC_ROLE_BG_LH_QUERY: (looks) => TownData.set({ looks }),
};
