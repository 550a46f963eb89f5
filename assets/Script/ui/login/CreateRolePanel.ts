import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
import { Msg } from "../../net/Msg";
import type { RoleBase } from "../../net/NetData";
import { Hero } from "../../role/Hero";
import { ChannelSdk } from "../../sdk/ChannelSdk";
import { Panel } from "../component/Panel";
import { EffectType } from "../component/PanelEffect";
import { CenterBroadcast } from "../Tips/CenterBroadcast";
import { toast } from "../Tips/toast";
import { CreateRoleCom } from "./CreateRoleCom";
import { Naming } from "./CreateRoleDefine";
import { LoginReportData } from "./LoginReportData";

/** Covers the town until the role has a name. */
export class CreateRolePanel extends Panel {
	override preUrl = "Prefab/login/CreateRolePre";
	override staysOpen = true;
	override view = CreateRoleCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;
	#result = 0;

	override onShow() {
		super.onShow();
		// In the middle it would lie over what is being written.
		CenterBroadcast.isLow = true;
		this.watch(Hero.changed, () => Hero.roleBase.name && this.close());
		ChannelSdk.reportEnterCreateRole();
		ChannelSdk.reportFirstEnterGame();
	}

	override onLeave() {
		CenterBroadcast.isLow = false;
		MassLoader.clearRes(this.preUrl);
	}

	/** Each server says yes by a number of its own. So only a name is one: in the role, or else on the own card. */
	GC_ROLE_CREATE_ROLE_CHANGE_MSG(result: number) {
		this.#result = result;
		if (Hero.roleBase.name) this.#begin();
		else Msg.CG_CHAT_PLAYER_INFO(Hero.uuid);
	}

	takeOwnCard({ name, sex, head, body }: RoleBase) {
		if (!name && this.#result === Naming.taken) return toast("这个名字已经有人用了");
		if (!name) return toast("名字最多七个字，不能含有空格和特殊符号");
		Hero.changeRole({ name, sex, head, body });
		this.#begin();
	}

	#begin() {
		ChannelSdk.reportCreateRole();
		LoginReportData.report();
		this.close();
	}
}
