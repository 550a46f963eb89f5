import { PanelManager } from "../../manager/PanelManager";
import { Hero } from "../../role/Hero";
import { GuildManage } from "../../ui/guild/GuildManage";
import { CountdownData } from "../../ui/mainpanel/CountdownData";
import type { Handlers } from "../MsgHandler";

export const UnionHandler: Handlers = {
	GC_UNION_WAR_TIME: (_state, seconds) => CountdownData.setGhzTime(seconds),
	GC_UNION_MSG(unionUuid, name, _empty, bannerID) {
		Hero.unionName = name;
		Hero.changeRole({ unionUuid, bannerID });
	},
	GC_UNION_QUERY(post, members, unionMsg, hasApply, logDot, leaveUnion) {
		GuildManage.set({ post, unionMsg, hasApply, logDot, leaveUnion });
		GuildManage.setMembers(members);
		if (PanelManager.isAwaited("GuildMainPanel")) PanelManager.show("GuildMainPanel");
	},
	GC_UNION_CHANGE_MSG: (unionMsg) => GuildManage.set({ unionMsg }),
	GC_UNION_AGREE_JOIN_UPDATE_MEMBER: (members) => GuildManage.setMembers(members),
	GC_UNION_LEAVE() {
		Hero.changeRole({ unionUuid: "", bannerID: 0 });
		GuildManage.clear();
	},
};
