import { PrivilegeData } from "../../ui/qq/PrivilegeData";
import type { Handlers } from "../MsgHandler";

export const QqTequanHandler: Handlers = {
	GC_QQ_TEQUAN_CHECK_DOT: (_kind, ...dots) => PrivilegeData.setDots(dots),
	GC_QQ_TEQUAN_VIP_XINSHOU_QUERY: (...page) => PrivilegeData.setNewcomer(...page),
	GC_QQ_TEQUAN_VIP_DAILY_QUERY: (...page) => PrivilegeData.setDaily(...page),
	GC_QQ_TEQUAN_VIP_LVUP_QUERY: (levels) => PrivilegeData.setLevels(levels),
};
