import { Assets } from "#engine";
import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import type { PendingRequest } from "../../core/RequestTracker";
import { GameWorld } from "../../GameWorld";
import { PanelManager } from "../../manager/PanelManager";
import { UIManager } from "../../manager/UIManager";
import { Msg } from "../../net/Msg";
import type { RoleBase } from "../../net/NetData";
import { DisconetCode } from "../../net/wire/protocol";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { toast } from "../Tips/toast";
import { CreateRoleCom } from "./CreateRoleCom";
import { CreateRoleData } from "./CreateRoleData";
import { Naming } from "./CreateRoleDefine";
import { LoginReportData } from "./LoginReportData";

/** In milliseconds: so long a named newcomer waits for the guide. */
const PATIENCE = 3000;

/** Covers the town until the role has a name. */
export class CreateRolePanel extends Panel {
	override preUrl = "Prefab/login/CreateRolePre";
	override staysOpen = true;
	override view = CreateRoleCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;
	/** For the own card. */
	#request?: PendingRequest;

	/** With its pilots. */
	override async fetch() {
		await super.fetch();
		await Assets.get(this.preUrl, "prefab")?.loadSkeletons();
	}

	override onShow() {
		super.onShow();
		// The town may still be loading beneath.
		UIManager.endChangeSenceBlackEffect();
		// In the middle it would lie over what is being written.
		CenterBroadcast.isLow = true;
		this.watch(Hero.changed, () => Hero.roleBase.name && this.#leave());
		this.every(500, () => this.#request?.isPending === false && this.#askAnew());
		if (CreateRoleData.answer !== undefined) this.#refuse();
		ChannelSdk.reportEnterCreateRole();
		ChannelSdk.reportFirstEnterGame();
		// The guide opens the newcomer's eyes as soon as there is a name, and leads to the summon.
		PanelManager.prefetchWithPictures("guidePanel", "DrawMainPanel");
	}

	override onLeave() {
		CenterBroadcast.isLow = false;
		MassLoader.clearRes(this.preUrl);
	}

	/** Each server says yes by a number of its own. So only a name is one: in the role, or else on the own card. */
	GC_ROLE_CREATE_ROLE_CHANGE_MSG(result: number) {
		CreateRoleData.answer = result;
		if (Hero.roleBase.name) return this.#begin();
		this.#request = Msg.CG_CHAT_PLAYER_INFO(Hero.uuid);
	}

	takeOwnCard({ name, sex, head, body }: RoleBase) {
		this.#request = undefined;
		if (!name) return this.#refuse();
		Hero.changeRole({ name, sex, head, body });
		this.#begin();
	}

	/** A server may keep the card from its own player. Each login tells the role. */
	#askAnew() {
		this.#request = undefined;
		GameWorld.instance.reconnect(DisconetCode.DISCONNECT_NORMAL);
	}

	#refuse() {
		const isTaken = CreateRoleData.answer === Naming.taken;
		CreateRoleData.answer = undefined;
		toast(isTaken ? "这个名字已经有人用了" : "名字最多七个字，不能含有空格和特殊符号");
	}

	#begin() {
		ChannelSdk.reportCreateRole();
		LoginReportData.report();
	}

	/** The town would show until the newcomer's eyes can open. */
	#leave() {
		this.isShowloadingbear(true);
		PanelManager.whenFetched("guidePanel", () => this.close());
		this.after(PATIENCE, () => this.close());
	}
}
