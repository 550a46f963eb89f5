import { assign, Label, Node, Toggle, View } from "#engine";
import { List } from "../../comCom/List";
import { onClick } from "../../comCom/rows";
import { SALVAGED_AT_ONCE } from "../../configs/sharedNumbers";
import { Tap } from "../../core/Tap";
import { LangManager } from "../../manager/LangManager";
import { Msg } from "../../net/Msg";
import { EquipData } from "../bag/EquipData";
import { partWith } from "../bag/partWith";
import { ItemRowCom } from "../comPrefab/ItemRowCom";
import type { DataEquip } from "../grid/GridData";
import { toast } from "../Tips/toast";
import { ForgeControl } from "./ForgeControl";
import { PieceCellCom } from "./PieceCellCom";

const ON_ANVIL = 3;

const uuidOf = (piece: DataEquip) => piece.equip[0].uuid;
const worstFirst = () => EquipData.getDatasByType().reverse();

/** The forge's page "装备分解", which breaks equipment down into materials. */
export class ForgeEquipDecomposePanelCom extends View({
	pieces: List,
	qualities: [Toggle],
	countLabel: Label,
	heap: ItemRowCom,
	materials: ItemRowCom,
	invitation: Node,
	btnDecompose: Node,
}) {
	#picked: DataEquip[] = [];

	override onEnable() {
		this.#picked = [];
		this.pieces.scrollTo(0);
		this.watch(EquipData.changed, () => {
			const owned = new Set(worstFirst().map(uuidOf));
			this.#pick(this.#picked.filter((piece) => owned.has(uuidOf(piece))));
		});
		this.watch(ForgeControl.changed, () => this.#drawMaterials());
	}

	decompose() {
		const picked = this.#picked;
		if (picked.length === 0) return toast("请选择装备");
		// Send the request only if the selection is unchanged, because the bag may have changed while the dialog was open.
		partWith(picked, "其中有{1}件紫色或更高品质的装备，确定分解吗？", () => {
			if (picked === this.#picked) Msg.CG_EQUIP_FEN_JIE_DO(picked.map(({ index }) => index));
		});
	}

	#pick(pieces: DataEquip[]) {
		if (pieces.length > SALVAGED_AT_ONCE) toast("已达到最大选择数");
		this.#picked = pieces.slice(0, SALVAGED_AT_ONCE);
		if (pieces.length > 0) Tap.detached(() => Msg.CG_EQUIP_FEN_JIE_QUERY(this.#picked.map(({ index }) => index)));
		this.#draw();
	}

	#draw() {
		const [all, picked] = [worstFirst(), this.#picked];
		const uuids = new Set(picked.map(uuidOf));
		const isPicked = (piece: DataEquip) => uuids.has(uuidOf(piece));
		const rows = all.map((piece) => ({
			item: piece.source,
			isOneOfMany: true,
			isPicked: isPicked(piece),
			pick: () =>
				this.#pick(isPicked(piece) ? picked.filter((one) => uuidOf(one) !== uuidOf(piece)) : [...picked, piece]),
		}));
		this.pieces.setRows(rows, PieceCellCom, ({ item }) => item.equip[0].uuid);

		for (const [i, box] of this.qualities.entries()) {
			const alike = all.filter(({ rare }) => rare === i + 1);
			const isOn = alike.some(isPicked) && (alike.every(isPicked) || picked.length === SALVAGED_AT_ONCE);
			const others = picked.filter(({ rare }) => rare !== i + 1);
			onClick(box.node, () => this.#pick(isOn ? others : [...others, ...alike]));
			assign(box, { isChecked: isOn, enabled: alike.length > 0 });
		}
		this.countLabel.string = LangManager.getLangArg("已选择 {1}/{2}", [picked.length, SALVAGED_AT_ONCE]);
		this.heap.show(picked.slice(-ON_ANVIL), (cell, _, i) => (cell.angle = [6, -5, 8][i]));
		this.#drawMaterials();
	}

	#drawMaterials() {
		this.invitation.active = this.#picked.length === 0;
		this.materials.show(this.invitation.active ? [] : ForgeControl.salvage);
	}
}
