import { ZIndexPanel } from "../../configs/PanelDefine";
import { MassLoader } from "../../core/MassLoader";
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

/** Covers the town until the role has a name. */
export class CreateRolePanel extends Panel {
	override preUrl = "Prefab/login/CreateRolePre";
	override staysOpen = true;
	override view = CreateRoleCom;
	override zIndexPanel = ZIndexPanel.broadcastLayer;
	override effectType = EffectType.fade;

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

	GC_ROLE_CREATE_ROLE_CHANGE_MSG(result: number) {
		if (result === Naming.taken) return toast("这个名字已经有人用了");
		if (result !== Naming.done) return toast("名字最多七个字，不能含有空格和特殊符号");
		if (!Hero.roleBase.name) Hero.changeRole(CreateRoleData.asked);
		ChannelSdk.reportCreateRole();
		LoginReportData.report();
		this.close();
	}
}
