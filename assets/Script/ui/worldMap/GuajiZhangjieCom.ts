import { View } from "#engine";
import { List } from "../../comCom/List";
import { GuajiZhangjieItemCom } from "./GuajiZhangjieItemCom";
import { WorldMapData } from "./WorldMapData";

export class GuajiZhangjieCom extends View({ list: List }) {
	override onEnable() {
		this.watch(WorldMapData.changed, () => this.list.setRows(WorldMapData.players, GuajiZhangjieItemCom));
		this.list.scrollTo(0);
	}
}
