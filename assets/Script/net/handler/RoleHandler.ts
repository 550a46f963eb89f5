import { Hero } from "../../role/Hero";
import type { Handlers } from "../MsgHandler";

export const RoleHandler: Handlers = {
	GC_ROLE_ATTR: (attrs) => Hero.setAttrs(attrs),
};
