/*
 * Shows equipment, items, fragments and runes on four tabs. Each tab has a function that reads its
 * things anew, so a change in one of the three stores is drawn from current data. The view draws
 * the cells and keeps the selected thing, while the panel keeps the selected tab.
 */
import { EQUIP_CAPACITY } from "../../configs/sharedNumbers";
import { MySoundManager } from "../../manager/MySoundManager";
import { PanelManager } from "../../manager/PanelManager";
import { Panel } from "../component/Panel";
import { BagData } from "./BagData";
import { BagPanelCom } from "./BagPanelCom";
import { EquipData } from "./EquipData";
import { FuwenData } from "./FuwenData";
import { ItemDefine } from "./ItemDefine";

const Tab = { equipment: 1, items: 2, fragments: 3, runes: 4 };

/**
 * Returns a function instead of a list, because `tabs` is built only once, when the module is
 * loaded.
 */
const stacks = (subType: number) => () => BagData.getDatasByType(ItemDefine.MAINTYPE_ITEM, subType);
const tabs = [
	{ id: Tab.equipment, things: () => EquipData.getDatasByType() },
	{ id: Tab.items, things: stacks(ItemDefine.ITEM_SUBTYPE_COMMON) },
	{ id: Tab.fragments, things: stacks(ItemDefine.ITEM_SUBTYPE_SUIPIAN) },
	{ id: Tab.runes, things: () => FuwenData.getDatasByType() },
];

export class BagPanel extends Panel {
	override preUrl = "Prefab/BagPanel/BagPre";
	override view = BagPanelCom;
	selectIndex = Tab.items;

	override onShow() {
		super.onShow();
		const { com } = this;
		com.tab.open(this, {
			tabs: () => tabs,
			changed: [BagData.changed, EquipData.changed, FuwenData.changed],
			first: this.selectIndex,
			onChosen: ({ id }) => {
				this.selectIndex = id;
				MySoundManager.playUISound("page");
				com.vir_list.scrollTo(0);
			},
			draw: ({ id, things }) => {
				// Set this before `com.show`, which reads `baowu.active` to decide whether
				// `btnLook` is visible.
				com.baowu.active = id === Tab.equipment;
				com.equip_number.string = `${EquipData.pieces.size}/${EQUIP_CAPACITY}`;
				com.cm_icon_HongDian.active = BagData.hasCompleteFragment;
				com.show(things());
			},
		});
	}

	override onLeave() {
		// The next opening starts with the items again, unless `selectIndex` is set before it.
		this.selectIndex = Tab.items;
	}

	btn_sellequip() {
		PanelManager.show("BagSellEquipPanel");
	}
}
