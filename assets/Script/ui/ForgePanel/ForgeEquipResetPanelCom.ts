import { Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { Msg } from "../../net/Msg";
import { EquipData } from "../bag/EquipData";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { DataEquip } from "../grid/GridData";
import { RollCom } from "../roll/RollCom";
import { attrLines } from "../roll/RollRules";
import { ForgeControl } from "./ForgeControl";
import { PieceCellCom } from "./PieceCellCom";

const resettable = () => EquipData.getDatasByType().filter(({ equip }) => equip[0].tzAttr.length > 0);

/** The forge's page "装备洗练", which rolls new attributes for a piece of equipment. */
export class ForgeEquipResetPanelCom extends View({ pieces: List, piece: ItemRowCom, roll: RollCom, master: Toggle }) {
	#uuid = "";

	get #picked() {
		return resettable().find(({ equip }) => equip[0].uuid === this.#uuid);
	}

	override onEnable() {
		this.master.isChecked = false;
		this.pieces.scrollTo(0);
		this.#pick(resettable().at(0));
		this.listen(this.master.node, "toggle", () => this.#requestPrice());
		this.watch(ForgeControl.changed, this.#draw);
		this.own(EquipData.changed.watch(this.#draw));
	}

	#pick(piece?: DataEquip) {
		this.#uuid = piece?.equip[0].uuid ?? "";
		ForgeControl.set({ reset: undefined });
		this.#requestPrice();
	}

	#requestPrice() {
		this.roll.priceRequest = this.#send(Msg.CG_EQUIP_RAMDOM_QUERY);
	}

	#send(request: typeof Msg.CG_EQUIP_RAMDOM_QUERY) {
		const piece = this.#picked;
		if (piece) return request(piece.index, this.#uuid, Number(this.master.isChecked));
	}

	readonly #draw = () => {
		const rows = resettable().map((piece) => ({
			item: piece.source,
			isPicked: piece.equip[0].uuid === this.#uuid,
			pick: () => this.#pick(piece),
		}));
		this.pieces.setRows(rows, PieceCellCom, ({ item }) => item.equip[0].uuid);

		const piece = this.#picked;
		const now = piece?.equip[0].tzAttr;
		const { rolled, price = [] } = ForgeControl.reset ?? {};
		this.piece.show(piece ? [piece] : []);
		this.roll.show({
			page: "GC_EQUIP_RAMDOM_QUERY",
			now: now && attrLines(now),
			rolled: rolled?.uuid === this.#uuid ? attrLines(rolled.tzAttr, now) : undefined,
			price,
			roll: () => this.#send(Msg.CG_EQUIP_RAMDOM_DO),
			save: () => this.#send(Msg.CG_EQUIP_RAMDOM_SAVE),
		});
	};
}
