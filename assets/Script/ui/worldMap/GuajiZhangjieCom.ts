import { Label, View } from "#engine";
import { List } from "../../comCom/List";
import { LangManager } from "../../manager/LangManager";
import { GuajiZhangjieItemCom } from "./GuajiZhangjieItemCom";
import { WorldMapData } from "./WorldMapData";

export class GuajiZhangjieCom extends View({ title: Label, list: List }) {
	override onEnable() {
		this.title.string = LangManager.getLang("当前层玩家");
		this.watch(WorldMapData.changed, () => this.list.setRows(WorldMapData.players, GuajiZhangjieItemCom));
		this.list.scrollTo(0);
	}
}
