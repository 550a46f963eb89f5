import { View } from "#engine";
import { List } from "../../comCom/List";
import { HeroGiftItemCom } from "../event/HeroGiftItemCom";
import { HeroActivityData, HeroPage } from "./HeroActivityData";

export class HeroGiftPageCom extends View({ list: List }) {
	override onEnable() {
		this.watch(HeroActivityData.changed, () =>
			this.list.setRows(HeroActivityData.gifts, (cell, gift) =>
				cell.getOrAddComponent(HeroGiftItemCom).init(gift, HeroActivityData.actId(HeroPage.gifts)),
			),
		);
	}
}
