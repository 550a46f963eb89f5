import { View } from "#engine";
import { RoleAttr } from "../../role/RoleAttr";
import { TipsPanel } from "../component/TipsPanel";
import { AttrListCom } from "./AttrListCom";
import { SealData } from "./SealData";

const NOTHING_YET = [RoleAttr.ATK, RoleAttr.DEF, RoleAttr.HP].map((key) => ({ key, value: 0 }));

export class UnsealAllRewardPanel extends TipsPanel {
	override preUrl = "Prefab/TreasurePanel/UnsealAllRewardPre";
	override view = View({ attrs: AttrListCom });

	override onShow() {
		super.onShow();
		this.watch(SealData.changed, () => this.com.attrs.show(SealData.attrs.length > 0 ? SealData.attrs : NOTHING_YET));
	}
}
