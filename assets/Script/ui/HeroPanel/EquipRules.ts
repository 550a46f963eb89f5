import { EQUIP_SLOTS } from "../../configs/sharedNumbers";
import { byKeys } from "../../core/byKeys";
import type { HeroSimple, ItemData } from "../../net/NetData";
import { EquipData } from "../bag/EquipData";
import type { DataEquip } from "../grid/GridData";

export const mayWear = (hero: HeroSimple, piece: DataEquip) => piece.onStar <= hero.star;

/** Returns the bag's equipment for a slot, the best first. Pieces for which the hero has too few stars come last. */
export const piecesFor = (hero: HeroSimple, slot: number) =>
	EquipData.getEquipsByPos(slot).sort(
		byKeys<DataEquip>(
			(piece) => !mayWear(hero, piece),
			(piece) => -piece.score,
			(piece) => -piece.rare,
			(piece) => -piece.level,
			(piece) => piece.camp !== hero.camp,
			(piece) => piece.job !== hero.job,
		),
	);

/** Returns for each slot the bag index of the piece that the button "一键穿戴" puts on, or 0 if the slot stays as it is. */
export const bestForEmptySlots = (hero: HeroSimple, worn: readonly ItemData[]) =>
	EQUIP_SLOTS.map((slot) =>
		worn.some(({ subType }) => subType === slot)
			? 0
			: (piecesFor(hero, slot).find((piece) => mayWear(hero, piece))?.index ?? 0),
	);
