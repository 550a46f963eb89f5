import { Queries } from "../../core/Queries";
import { RequestTracker } from "../../core/RequestTracker";
import { PanelManager } from "../../manager/PanelManager";
import type { ScreenName } from "../../manager/Screens";
import { SystemSettingManager } from "../../manager/SystemSettingManager";
import { toast } from "../../ui/Tips/toast";
import { Decoration, Field, UserInfoControl } from "../../ui/UserInfo/UserInfoControl";
import type { Handlers } from "../MsgHandler";

/** Whether `UserInfoPanel` is still open. Otherwise, the answers to its requests open no pop-up. */
const isCardOpen = () => PanelManager.isOpened("UserInfoPanel");

const popupOf: Record<number, ScreenName | undefined> = {
	[Field.birthday]: "UserInfoChangeBirthdayPanel",
	[Field.sex]: "UserInfoChangeSexPanel",
	[Field.signature]: "UserInfoChangeSignaturePanel",
};

const worn: Record<number, string | undefined> = {
	[Decoration.head]: "更换头像成功",
	[Decoration.frame]: "更换头像框成功",
	[Decoration.figure]: "更换形象成功",
	[Decoration.title]: "更换称号成功",
};

export function confirmDecoration(id: number, kind: number) {
	UserInfoControl.GC_ROLE_HEAD_SET(id, kind);
	if (worn[kind]) {
		// If the player hasn't requested the change, the server has taken a decoration away. That may have changed
		// other data, too.
		if (RequestTracker.takeAnswered("CG_ROLE_HEAD_SET")) toast(worn[kind]);
		else Queries.invalidate();
	}
	// Request the team again, because a title's attributes count towards its power.
	if (kind === Decoration.title) UserInfoControl.requestTeam();
}

function done(popup: ScreenName | undefined, text: string) {
	if (popup) PanelManager.close(popup);
	toast(text);
}

/** Handles the messages for `UserInfoPanel`, which shows a player's profile, and for its pop-ups. */
export const UserInfoHandler: Handlers = {
	GC_CHAT_PLAYER_INFO: (userInfoData) => UserInfoControl.set({ userInfoData }),

	GC_ROLE_CHANGE_NAME_QUERY: (namePrice) => UserInfoControl.set({ namePrice }),
	GC_ROLE_CHANGE_NAME(result, text) {
		UserInfoControl.takeChange("CG_ROLE_CHANGE_NAME", result !== 0);
		done(result ? "UserInfoChangeNamePanel" : undefined, text);
	},
	GC_ROLE_CHANGE_BASEINFO_QUERY(birthdayPrice) {
		UserInfoControl.set({ birthdayPrice });
		if (isCardOpen()) PanelManager.showRequested("UserInfoChangeBirthdayPanel");
	},
	GC_ROLE_CHANGE_BASEINFO(result, text) {
		const field = UserInfoControl.GC_ROLE_CHANGE_BASEINFO(result === 1);
		if (result === 1) done(popupOf[field], "修改成功");
		else toast(text);
	},

	GC_ROLE_HEAD_QUERY: (kind, looks) =>
		UserInfoControl.offer(
			kind,
			looks.map(({ headID, attr, ...look }) => ({ ...look, id: headID, attrs: attr })),
		),
	GC_CHENGHAO_QUERY: (titles) => UserInfoControl.offer(Decoration.title, titles),
	GC_ROLE_INFO_ICON_CHENGHAO: (title) => isCardOpen() && PanelManager.show("UserInfoTipsPanel", { about: { title } }),
	GC_ROLE_INFO_ICON_UNION(uuid, name, flag, lv, members, mostMembers, joinLv, leader, notice) {
		const guild = { uuid, name, flag, lv, members, mostMembers, joinLv, leader, notice };
		if (isCardOpen()) PanelManager.show("UserInfoTipsPanel", { about: { guild } });
	},

	GC_BUG_REPORT: () => done("UserInfoFeedbackPanel", "感谢您的反馈"),
	GC_PLAYER_JUBAO: () => done("UserInfoJuBaoPanel", "举报成功"),
	GC_CDK: () => PanelManager.close("GiftPackExchangePanel"),
	GC_SETTING_SYSTEM: (settings) => SystemSettingManager.GC_SETTING_SYSTEM(settings),
	GC_SETTING_SOUND: (...volumes) => SystemSettingManager.GC_SETTING_SOUND(volumes),
};
