import { computedPlayers } from "../../../../server/features/computed/computedPlayers";
import { allGuilds, presidentOf } from "../../../../server/features/guild/state";
import { Look, looksOf } from "../../../../server/features/player/looks";
import type { Scenes, Step } from "../../../../tests/scenes/Scene";
import { PanelManager } from "../../manager/PanelManager";

const stranger: Step = ({ server }) => {
	const [other] = computedPlayers(server);
	other.act("title", () => (looksOf(other.role)[Look.title] = 7004));
	PanelManager.openUserInfo(other.uuid);
};

const guildMember: Step = ({ server }) => PanelManager.openUserInfo(presidentOf(server, allGuilds(server)[0]).uuid);

const rich = ["level 60", "wallet", "heroes 30", "looks", "vip 5"];

export const scenes: Scenes = {
	fresh: { way: ["heroHead/userInfo"], shows: ["UserInfoPanel", "这家伙很懒，什么也没留下！"] },
	own: { gm: rich, way: ["heroHead/userInfo"], shows: ["UserInfoPanel", "img_UserHead/hongdian"] },
	name: { from: "fresh", way: ["btn_UserName", "dice"], shows: "首次免费更改" },
	secondName: { from: "name", way: ["确定", "btn_UserName"], shows: "cost/300" },
	sex: { from: "fresh", way: ["btn_UserSex"], shows: "UserInfoChangeSexPanel" },
	birthday: { from: "fresh", way: ["btn_UserBirthday", "3月"], shows: "~(双鱼座)" },
	location: { from: "fresh", way: ["btn_UserLocation", "广东", "深圳"], shows: "UserInfoChangeLocationPanel" },
	signature: { from: "fresh", way: ["btn_UserSignature"], shows: "仅限50字内" },
	feedback: { from: "fresh", way: ["反馈"], shows: "UserInfoFeedbackPanel" },
	settings: { from: "fresh", way: ["设置", "music/slider", "隐藏VIP等级"], shows: "music/50" },
	giftCode: { from: "settings", way: ["礼包兑换"], shows: "GiftPackExchangePanel" },
	account: { from: "fresh", way: [() => PanelManager.show("AccountSwitchPanel")], shows: "切换账号" },
	heads: { from: "own", way: ["btn_chage", "heads/#3"], shows: "该形象没有任何加成" },
	frames: { from: "fresh", way: ["btn_chage", "像 框", "heads/#4"], shows: "未解锁" },
	figures: { gm: rich, way: [{ open: 2304 }, "heads/#2", "apply"], shows: "apply/使用中" },
	titles: { from: "own", way: ["titlePlate", "titles/#1/wear"], shows: "titles/#1/使用中" },
	other: { way: [stranger], shows: ["切磋", "加好友"] },
	report: { from: "other", way: ["举报", "恶意刷屏"], shows: "UserInfoJuBaoPanel" },
	titleTip: { from: "other", way: ["titlePlate"], shows: "前往激活" },
	guildTip: { way: [guildMember, "label_UserUnion"], shows: "申请加入" },
};
