import { EQUIP_CAPACITY } from "../../configs/sharedNumbers";
import { DataEquip } from "../grid/GridData";
import { pieceBag } from "./pieceBag";

const bag = pieceBag(DataEquip);

export const EquipData = Object.assign(bag, {
	getEquipsByPos: (slot: number) => bag.getDatasByType().filter((piece) => piece.subType === slot),
	/** The number of pieces for which the bag still has room. */
	get_equip_length: () => Math.max(0, EQUIP_CAPACITY - bag.pieces.size),
});
