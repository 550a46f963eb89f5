import { View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import { GuajiContro } from "../guajiPanel/GuajiContro";
import { GuajiTgItemCom } from "./GuajiTgItemCom";

export class GuajiTgRewardCom extends View({ list: List }) {
	override onEnable() {
		// Request the stage goals again, because the stored ones may be out of date.
		Msg.CG_BATTLE_QUERY();
		this.watch(GuajiContro.changed, () => {
			const goals = GuajiContro.states > 0 ? GuajiContro.tongguan : undefined;
			this.list.setRows(goals, GuajiTgItemCom, ({ index }) => index);
		});
		this.list.scrollTo(0);
	}
}
