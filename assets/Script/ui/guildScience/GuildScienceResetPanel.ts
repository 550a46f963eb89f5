import { View } from "#engine";
import { ItemId } from "../../configs/ItemId";
import { Msg } from "../../net/Msg";
import { PriceCom } from "../bag/PriceCom";
import { spend } from "../bag/spend";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { ScienceData } from "./ScienceData";

const price = () => ({ id: ItemId.diamonds, cnt: ScienceData.reset.diamonds });

export class GuildScienceResetPanel extends TipsPanel {
	override preUrl = "Prefab/Guild/GuildScienceResetPre";
	override view = View({ refund: ItemRowCom, btnConfirm: PriceCom });
	job = 0;

	override onShow() {
		super.onShow();
		this.com.refund.show(ScienceData.reset.refund);
		this.com.btnConfirm.price = price();
	}

	confirm() {
		spend(price(), () => {
			Msg.CG_UNION_TECHNOLOGY_RESET(this.job);
			this.close();
		});
	}
}
