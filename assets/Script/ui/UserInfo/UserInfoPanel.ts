import { Label } from "#engine";
import { CombatType } from "../../configs/CombatType";
import { PanelId } from "../../configs/PanelDefine";
import { System } from "../../configs/SystemDefine";
import { StringUtils } from "../../core/StringUtils";
import { Global } from "../../Global";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import type { ScreenName } from "../../manager/Screens";
import { Msg } from "../../net/Msg";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { host } from "../../sdk/host";
import { ChatData } from "../chat/ChatData";
import { FriendConstant } from "../chat/FriendConstant";
import { TipsPanel } from "../component/TipsPanel";
import { FriendData } from "../friends/FriendData";
import { HeroListControl } from "../HeroListPanel/HeroListControl";
import { toast } from "../Tips/toast";
import { PlaceData } from "./PlaceData";
import { Field, UserInfoControl } from "./UserInfoControl";
import { type Card, UserInfoPanelCom } from "./UserInfoPanelCom";

const Relation = { friend: 1, blacklisted: 2 };
const Tip = { guild: 1, title: 2 };

function ownCard(): Card {
	const { team } = UserInfoControl;
	const { roleBase, vipLv, unionName, zhandouli } = Hero;
	const heroes = team?.indexes.flatMap((index) => HeroListControl.getHeroByIndex(index) ?? []);
	const yjUuid = HeroListControl.yuanHero?.uuid;
	return { roleBase, vipLv, unionName, power: team?.power ?? zhandouli, heroes, yjUuid };
}

/**
 * The profile of the user or of another player. On his own profile, the user finds the settings, and on others the
 * buttons for chat, friendship and reports.
 */
export class UserInfoPanel extends TipsPanel {
	override preUrl = "Prefab/UserInfo/UserInfoPre";
	override view = UserInfoPanelCom;
	useruuid = "";
	isChat = false;

	get isSelf() {
		return this.useruuid === Hero.uuid;
	}

	/**
	 * The server's data about another player. Undefined on the user's own profile, and until the server has answered.
	 */
	get userInfoData() {
		const { userInfoData } = UserInfoControl;
		return userInfoData?.roleBase.uuid === this.useruuid ? userInfoData : undefined;
	}

	get roleBase() {
		return this.isSelf ? Hero.roleBase : this.userInfoData?.roleBase;
	}

	get isBlacklist() {
		return this.userInfoData?.isFriend === Relation.blacklisted || FriendConstant.isBlack(this.useruuid);
	}

	get isFriend() {
		const hasAccepted = FriendData.asked.get(this.useruuid) === "accepted";
		return (this.userInfoData?.isFriend === Relation.friend || hasAccepted) && !this.isBlacklist;
	}

	override onShow() {
		super.onShow();
		UserInfoControl.set({ userInfoData: undefined, team: undefined, changedFields: [] });
		if (this.isSelf) UserInfoControl.requestTeam();
		else Msg.CG_CHAT_PLAYER_INFO(this.useruuid);
		for (const { changed } of [UserInfoControl, Hero, FriendConstant, FriendData, PlaceData, RoleSystemDefiine])
			this.watch(changed, this.#draw);
	}

	readonly #draw = () => {
		const { com, isSelf, userInfoData: info } = this;
		com.show(
			isSelf ? ownCard() : info && { ...info, power: info.roleBase.zhandouli, heroes: info.defenceList },
			isSelf,
		);
		com.img_UserHead.get("hongdian").active = isSelf && RoleSystemDefiine.isRed(System.looks);
		const shown = { btn_AiTe: this.isChat, btn_AddFriend: !this.isFriend, btn_PrivateChat: this.isFriend };
		for (const [name, active] of Object.entries(shown)) com.otherButton.get(name).active = active;
		com.otherButton.get("btn_Blacklist/label", Label).string = LangManager.getLang(
			this.isBlacklist ? "黑名单" : "拉黑",
		);
	};

	popUp(_: unknown, name: ScreenName) {
		PanelManager.show(name);
	}

	copyUserID() {
		toast(StringUtils.webCopyString(Hero.identity) ? "复制成功!" : "复制失败!");
	}

	modifyUserBirthday() {
		PanelManager.showOnAnswer("UserInfoChangeBirthdayPanel", () => Msg.CG_ROLE_CHANGE_BASEINFO_QUERY(Field.birthday));
	}

	clickGameGongLue() {
		PanelManager.show("UserInfoGameGongLuePanel");
	}

	clickAccountSwitch() {
		if ([ChannelSdk.BILIBILI, ChannelSdk.TAP_TAP].some((code) => code === Global.GAME_PLATFORM)) host("logout");
		else PanelManager.show("AccountSwitchPanel");
	}

	clickChangeDecoration() {
		if (this.isSelf) PanelManager.show("UserInfoChangeDecorationPanel");
	}

	openTitlepanel() {
		const id = this.roleBase?.chenghaoID;
		if (this.isSelf) PanelManager.open(PanelId.titles);
		else if (id) Msg.CG_ROLE_INFO_ICON_QUERY(Tip.title, `${id}`);
	}

	openGuildpanel() {
		const { roleBase } = this;
		if (!this.isSelf && roleBase?.bannerID) Msg.CG_ROLE_INFO_ICON_QUERY(Tip.guild, roleBase.unionUuid);
	}

	clickAiTe() {
		if (this.roleBase) PanelManager.call("ChatPanel", "aiTe", this.roleBase.name);
		this.close();
	}

	clickJuBao() {
		PanelManager.show("UserInfoJuBaoPanel", { roleuuid: this.useruuid, userName: this.roleBase?.name });
	}

	clickBlacklist() {
		if (!this.isBlacklist) return Msg.CG_FRIEND_BLACK_ADD(this.useruuid);
		this.close();
		PanelManager.open(PanelId.blacklist);
	}

	clickQieCuo() {
		for (const name of ["ChatPanel", "FriendPanel", "AddFriendPanel", "BlHurtRankPanel"] as const)
			PanelManager.close(name);
		Msg.CG_COMBAT_BEGIN(this.useruuid, CombatType.duel);
		this.close();
	}

	clickAddFriend() {
		Msg.CG_FRIEND_ADD(this.useruuid);
	}

	clickPrivateChat() {
		this.close();
		Msg.CG_CHAT_FRIEND_RECORD_ADD(this.useruuid);
		if (this.roleBase) ChatData.addFriedlist(this.roleBase);
	}
}
