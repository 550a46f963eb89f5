import { Comopen } from "../../Comopen";
import { CombatType } from "../../configs/CombatType";
import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { Hero } from "../../role/Hero";
import { ChatData, ChatType } from "../../ui/chat/ChatData";
import { Panel } from "../../ui/component/Panel";
import { ScreenStack } from "../../ui/component/ScreenStack";
import { CombatControl } from "../../ui/formation/CombatControl";
import { GuildDayData } from "../../ui/guild/GuildDayData";
import { GuildManage } from "../../ui/guild/GuildManage";
import { PacketData } from "../../ui/guildPackets/PacketData";
import { ScienceData } from "../../ui/guildScience/ScienceData";
import { GuildWarData } from "../../ui/guildWar/GuildWarData";
import { toast } from "../../ui/Tips/toast";
import type { Handlers } from "../MsgHandler";
import type { UnionMsg } from "../NetData";

// These two functions only act if `showOnAnswer` was called for the screen, because some of the guild's messages also
// arrive when another member has changed something.
function showIfAwaited(name: ScreenName) {
	if (PanelManager.takeRequest(name)) PanelManager.show(name);
}

function closeIfAwaited(...names: ScreenName[]) {
	for (const name of names) if (PanelManager.takeRequest(name)) PanelManager.close(name);
}

const officersWindows: ScreenName[] = [
	"GuildShenqingPanel",
	"GuildNoticePanel",
	"GuildgonggaoPanel",
	"GuildEmailPanel",
	"GuildruhuiPanel",
	"GuildFlagListPanel",
];

const linesUpForBoss = ({ constructor: type }: Panel) =>
	["CombatMainPanel", "CombatJiBanPanel"].includes(type.name) && CombatControl.combatType === CombatType.guildBoss;
const isOfGuild = (panel: Panel) => panel.constructor.name.startsWith("Guild") || linesUpForBoss(panel);

function belongTo({ unionUuid, name, bannerID }: Pick<UnionMsg, "unionUuid" | "name" | "bannerID">) {
	Hero.unionName = name;
	Hero.changeRole({ unionUuid, bannerID });
}

function leaveGuild() {
	for (const editor of Panel.shown.filter(linesUpForBoss)) ScreenStack.closeAbove(editor, ScreenStack.nextOrder());
	// Close the screens of the guild at once, without calling their `onClose`.
	const screens = Panel.shown.filter(isOfGuild);
	const isAtGuild = screens.some((screen) => !ScreenStack.isBehind(screen));
	for (const screen of screens) screen.directClose();
	for (const other of Panel.shown) if (other.lastPanel && isOfGuild(other.lastPanel)) other.lastPanel = null;
	Hero.changeRole({ unionUuid: "", bannerID: 0 });
	GuildManage.clear();
	GuildWarData.clear();
	ChatData.forget(ChatType.UNION);
	if (screens.length > 0) Comopen.isShowMainpanel(true);
	if (isAtGuild) PanelManager.openGuild();
}

export const UnionHandler: Handlers = {
	GC_UNION_RECOMMEND(_unused, guilds) {
		GuildManage.set({ guilds });
		if (PanelManager.takeRequest("GuildMainPanel")) PanelManager.show("GuildListPanel");
	},
	GC_UNION_APPLY_JOIN(uuid) {
		GuildManage.markApplied(uuid);
		toast("申请已发送，请等待审核");
	},
	GC_UNION_MSG: (unionUuid, name, _empty, bannerID) => belongTo({ unionUuid, name, bannerID }),
	GC_UNION_QUERY(_post, members, unionMsg, hasApply, logDot, leaveUnion) {
		if (!unionMsg.unionUuid) {
			if (Hero.hasGuild) leaveGuild();
			GuildManage.set({ leaveUnion });
			if (!PanelManager.takeRequest("GuildMainPanel")) return;
			// Drop the old list, so that the screen requests a new one.
			GuildManage.set({ guilds: undefined });
			return PanelManager.show("GuildListPanel");
		}
		belongTo(unionMsg);
		GuildManage.set({ unionMsg, hasApply, logDot, leaveUnion });
		GuildManage.setMembers(members);
		if (!GuildManage.isOfficer) for (const name of officersWindows) PanelManager.close(name);
		if (PanelManager.takeRequest("GuildMainPanel") || PanelManager.isInSight("GuildListPanel"))
			PanelManager.show("GuildMainPanel");
		else PanelManager.close("GuildListPanel");
	},
	GC_UNION_LEAVE: leaveGuild,

	GC_UNION_CHANGE_MSG(unionMsg) {
		belongTo(unionMsg);
		GuildManage.set({ unionMsg });
		closeIfAwaited("GuildNoticePanel", "GuildgonggaoPanel");
	},
	GC_UNION_CHANGE_NAME_QUERY: (namePrice) => GuildManage.set({ namePrice }),
	GC_UNION_CHANGE_LIMIT_QUERY(needLv, needAgree) {
		GuildManage.set({ needLv, needAgree });
		showIfAwaited("GuildruhuiPanel");
	},
	GC_UNION_MAIL() {
		closeIfAwaited("GuildEmailPanel");
		toast("邮件已发送");
	},
	GC_UNION_APPLY_MSG(applications) {
		GuildManage.set({ applications });
		showIfAwaited("GuildShenqingPanel");
	},
	GC_UNION_AGREE_JOIN_UPDATE_MEMBER: (members) => GuildManage.setMembers(members),
	GC_UNION_GET_LOG(log) {
		GuildManage.set({ log });
		showIfAwaited("GuildLogicPanel");
	},
	GC_UNION_LOG_DETAIL_QUERY(action, members, participants) {
		GuildManage.set({ logDetail: { action, members, participants } });
		showIfAwaited("GuildLogicListPanel");
	},

	GC_UNION_DONATE_QUERY(_level, _exp, _maxExp, _hasDonated, today, kinds, chests) {
		GuildDayData.set({ donation: { today, kinds, chests } });
		showIfAwaited("GuilddonationPanel");
	},
	GC_UNION_LIVENESS_QUERY(level, points, need, next, _bonus, _nextBonus, tasks) {
		GuildDayData.set({ activity: { level, points, need, next, tasks } });
		showIfAwaited("GuildTaskPanel");
	},
	GC_UNION_LIVENESS_REWARD_QUERY(rewards) {
		GuildDayData.set({ rewards });
		showIfAwaited("GuildTaskRewardPanel");
	},

	GC_UNION_TECHNOLOGY_QUERY(job, skills) {
		ScienceData.skills.set(job, skills);
		ScienceData.changed.emit();
	},
	GC_UNION_TECHNOLOGY_RESET_QUERY(diamonds, refund) {
		ScienceData.reset = { diamonds, refund };
		showIfAwaited("GuildScienceResetPanel");
	},
	// Does nothing, because the server then sends the changed page.
	GC_UNION_TECHNOLOGY_RESET() {},

	GC_UNION_RED_BAG_QUERY: (packets) => PacketData.set({ packets }),
	GC_UNION_SEND_RED_BAG_QUERY: (offers) => PacketData.set({ offers }),
	GC_UNION_SINGLE_RED_BAG_QUERY(takers) {
		if (RequestTracker.answersLast("CG_UNION_SINGLE_RED_BAG_QUERY")) PacketData.set({ takers });
	},
	GC_UNION_RED_BAG_BILLBOARD: (senders) => PacketData.set({ senders }),
};
