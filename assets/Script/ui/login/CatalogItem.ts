import { Label, Toggle, View } from "#engine";
import { LangManager } from "../../manager/LangManager";
import { ServerListData } from "./ServerListData";

/** A tab of the server list: the recent servers, or those in a range of ids. */
export class CatalogItem extends View({ txtCataName: Label }) {
	#onTap?: () => void;

	override onEnable() {
		this.listen(this.node, "click", () => this.#onTap?.());
	}

	show(tab: number, isSelected: boolean, onTap: () => void) {
		const { min, max } = ServerListData.idsOfTab(tab);
		const ids = min === max ? LangManager.getLangArg("{1}区", [min]) : LangManager.getLangArg("{1}-{2}区", [min, max]);
		this.txtCataName.string = tab === 0 ? LangManager.getLang("最近登录") : ids;
		this.node.getOrAddComponent(Toggle).isChecked = isSelected;
		this.#onTap = onTap;
	}
}
