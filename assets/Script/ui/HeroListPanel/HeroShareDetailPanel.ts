import { Node, View } from "#engine";
import { HeroShareData } from "../../net/NetData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import { TipsPanel } from "../component/TipsPanel";
import { HeroSheetCom } from "./HeroSheetCom";

/** Shows a player's hero with its equipment and runes. Opened from links in the chat and from player profiles. */
export class HeroShareDetailPanel extends TipsPanel {
	override preUrl = "Prefab/HeroListPanel/HeroShareDetailPre";
	override view = View({ sheet: HeroSheetCom, worn: ItemRowCom, bare: Node });

	heroData = new HeroShareData();

	override onShow() {
		super.onShow();
		const { heroSimple, heroDynamic, heroStatic, equips, fuWens } = this.heroData;
		const worn = [...equips, ...fuWens.map(({ fuwen }) => fuwen)];
		this.com.sheet.show(heroSimple, heroDynamic, heroStatic);
		this.com.worn.show(worn, (cell) => (cell.isShowCount = false));
		this.com.bare.active = worn.length === 0;
	}
}
