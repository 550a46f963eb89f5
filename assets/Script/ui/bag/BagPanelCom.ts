/*
 * Draws a list of things as a grid of cells and shows the selected one enlarged beside its texts.
 * `show` first settles the selection and then draws the cells, which depend on it. A tap on a
 * filled cell emits an event on that cell, whereupon the view changes the selection and redraws
 * the list.
 */
import { Label, Node, RichText, Sprite, Tween, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import { AttrText } from "../../utils/AttrText";
import { TabStripCom } from "../comPrefab/TabStripCom";
import { Grid } from "../grid/Grid";
import { DataSuiPian, type GridData } from "../grid/GridData";
import { HeroConstant } from "../HeroPanel/HeroConstant";
import { legible } from "../kit/legible";
import { colors } from "../kit/styles";
import { heldText } from "../Tips/TipHeadCom";
import { ItemDefine } from "./ItemDefine";

const COLUMNS = 8;
const MIN_ROWS = 4;
const CHOSEN = "bag cell chosen";

/**
 * Compares keys rather than objects, because the bag makes new grid data at each reading. The
 * index distinguishes pieces that have the same id.
 */
const isSame = (one: GridData, other?: GridData) => one.id === other?.id && one.index === other.index;

/**
 * Whether the item's cell has a red dot, because it can be composed or used. Boxes of idle income have none: the player
 * may want to keep them.
 */
const wantsUse = (thing: GridData) =>
	thing instanceof DataSuiPian ? thing.isComplete : ItemDefine.allows(thing.opflag, ItemDefine.ITEM_OP_USE);

class BagCell extends Grid {
	protected override onTap() {
		// Empty cells must not emit, or a tap on one would clear the selection.
		if (this.data) this.emit(CHOSEN);
		super.onTap();
	}
}

/** The cells of the bag, and a large view of the selected item. */
export class BagPanelCom extends View({
	tab: TabStripCom,
	vir_list: List,
	baowu: Node,
	equip_number: Label,
	cm_icon_HongDian: Node,
	exhibit: Node,
	nothing: Node,
	light: Sprite,
	picture: Sprite,
	txtName: Label,
	txtHeld: RichText,
	txtDesc: RichText,
	btnLook: Node,
}) {
	#chosen?: GridData;

	show(things: readonly GridData[]) {
		// Keeps the selection if the thing is still in the list. Otherwise the first thing is
		// selected, or nothing if the list is empty.
		this.#exhibit(things.find((thing) => isSame(thing, this.#chosen)) ?? things.at(0));
		this.vir_list.tmpClass = BagCell;
		// Fills the last row with empty cells: 33 things need 5 rows, thus 40 cells, and an empty
		// bag still shows 32.
		const rows = Math.max(MIN_ROWS, Math.ceil(things.length / COLUMNS));
		const places = Array.from({ length: rows * COLUMNS }, (_, place) => things.at(place));
		this.vir_list.setRows([...places.keys()], (cell, place) => this.#drawCell(cell as BagCell, places[place]));
	}

	#drawCell(cell: BagCell, thing?: GridData) {
		cell.setData(thing);
		cell.isShowExp = thing instanceof DataSuiPian;
		cell.isShowHongDian = !!thing && wantsUse(thing);
		// Comparing objects is enough here, because `show` and the taps take `#chosen` from the
		// same list as the cells.
		cell.gridCom.selectedKuang(!!thing && thing === this.#chosen);
		// A cell is drawn repeatedly. Without this, it would collect handlers, and old ones would
		// select things it no longer shows.
		cell.off(CHOSEN);
		cell.on(CHOSEN, () => {
			this.#exhibit(thing);
			this.vir_list.updateAll();
		});
	}

	#exhibit(thing?: GridData) {
		// Compare before `#chosen` is overwritten. The picture then pops up only for another
		// thing, not at each redraw of the same one.
		const isNew = !!thing && !isSame(thing, this.#chosen);
		this.#chosen = thing;
		this.exhibit.active = !!thing;
		this.nothing.active = !thing;
		this.btnLook.active = !!thing && !this.baowu.active;
		if (!thing) return;
		this.picture.path = thing.getIconUrl();
		this.txtName.string = thing.name;
		this.txtName.color = this.light.color = legible(HeroConstant.getHeroqualit(thing.getColor()), colors.white);
		// If there is no text about the held amount, show the base attributes of the equipment, or
		// nothing for other things.
		this.txtHeld.string = heldText(thing) || (thing.equip.at(0)?.baseAttr.map(AttrText.gain).join("  ") ?? "");
		this.txtDesc.string = thing.desc1;
		onClick(this.btnLook, () => GameEventManager.dispatchEvent(GameEvent.OPEN_TIP, thing));
		if (!isNew) return;
		this.picture.node.scale = 0.6;
		Tween.to(this.picture.node, { scale: 1 }, 320, "backOut", null, 0, true);
	}
}
