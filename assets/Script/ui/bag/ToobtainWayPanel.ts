/*
 * Shows an item in the head of a tip and, below it, one row for each way that waysTo returns for
 * it. The room for the list is measured once, when the panel opens, while changes in the watched
 * data draw the head or the rows again. A row's button leaves the panel for the screen of that
 * way.
 */
import { assign, clamp, Label, Node, Sprite, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { System } from "../../configs/SystemDefine";
import { LangManager } from "../../manager/LangManager";
import { PanelManager } from "../../manager/PanelManager";
import { RoleSystemDefiine } from "../../manager/RoleSystemDefiine";
import { Hero } from "../../role/Hero";
import { CopyData } from "../copies/CopyData";
import { ButtonFace } from "../kit/ButtonFace";
import { colors } from "../kit/styles";
import { GoodsTip } from "../Tips/Tip";
import { heldText } from "../Tips/TipHeadCom";
import { BagData } from "./BagData";
import { isToCopies, waysTo } from "./WayRules";

const ROW_STEP = 96;
/** The most rows that are visible at once. Half a row at the end shows that the list can be scrolled. */
const MAX_ROWS = 3.5;

/** Lists the ways to get an item. */
export class ToobtainWayPanel extends GoodsTip {
	override preUrl = "Prefab/BagPanel/ToobtainWayPre";
	override view = View({ ways: Node, list: List, txtNone: Node });
	override isshowblackText = true;
	override maskopacity = 180;

	override onShow() {
		super.onShow();
		const { data } = this;
		const { ways, list, txtNone } = this.com;
		for (const { changed } of [Hero, BagData]) this.watch(changed, () => this.head.showItem(data, heldText(data)));
		const { length } = waysTo(data);
		// Without any way, one row's height remains, 96 plus the padding. Two ways take 192, and
		// five are cut to 3.5 rows, which is 336.
		ways.height = clamp(length, 1, MAX_ROWS) * ROW_STEP + list.pad;
		txtNone.active = length === 0;
		if (data.getway.some(isToCopies)) CopyData.learnLevels();
		// Both stores decide whether a way is locked, so a change in either can unlock a row and
		// move it up.
		for (const { changed } of [RoleSystemDefiine, CopyData])
			this.watch(changed, () => list.setRows(waysTo(data), (row, way) => this.#drawWay(row, way)));
		list.scrollTo(0);
	}

	#drawWay(row: Node, { name, hint, icon, isLocked, panel }: ReturnType<typeof waysTo>[number]) {
		row.get("icon", Sprite).path = icon;
		row.get("txtWay", Label).string = name;
		assign(row.get("txtHint", Label), {
			string: isLocked ? LangManager.getLang("尚未解锁") : hint,
			color: isLocked ? colors.bad : colors.pale,
		});
		row.get("txtHint").active = isLocked || hint !== "";
		row.get("btnGo", ButtonFace).isShut = isLocked;
		onClick(row.get("btnGo"), () => {
			// The forging row has panel 0, which is falsy, so it takes the other branch.
			if (panel) PanelManager.mayOpen(panel) && this.leaveFor(() => PanelManager.open(panel));
			else if (RoleSystemDefiine.isOpen(System.forge)) this.leaveFor(() => PanelManager.openduanZao(0));
		});
	}
}
