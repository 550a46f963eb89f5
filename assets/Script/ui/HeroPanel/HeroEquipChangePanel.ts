/*
 * Offers the bag's pieces for one slot, sorted by piecesFor, and the worn piece as a separate row
 * for taking it off. The slot is read from HeroControl.curEquipType, which must be set before the
 * window opens.
 */
import { EquipData } from "../bag/EquipData";
import { ListPanel } from "../component/ListPanel";
import { DataEquip } from "../grid/GridData";
import { mayWear, piecesFor } from "./EquipRules";
import { HeroControl, HeroRequests } from "./HeroControl";
import { type HeroEquipItem, HeroEquipItemCom } from "./HeroEquipItemCom";

/**
 * The bag's equipment for the slot that was tapped last. The window closes once the server has confirmed the choice.
 */
export class HeroEquipChangePanel extends ListPanel<HeroEquipItem> {
	override preUrl = "Prefab/HeroPanel/HeroEquipChangePre";
	override changed = EquipData.changed;
	draw = HeroEquipItemCom;

	rows() {
		const { dataHero: hero, curEquipType, curEquipData: worn } = HeroControl;
		if (!hero) return [];
		return piecesFor(hero, curEquipType).map((piece) => ({
			piece,
			worn,
			lackingStars: mayWear(hero, piece) ? 0 : piece.onStar,
			// Putting on needs the bag index of the piece, whereas taking off in ownRow names the
			// slot.
			act: () => HeroRequests.CG_HERO_EQUIP_PUTON(piece.index),
		}));
	}

	override ownRow() {
		// Undefined for an empty slot, which then has no row of its own.
		const worn = HeroControl.curEquipData;
		return (
			worn && { piece: new DataEquip().setData(worn), worn, act: () => HeroRequests.CG_HERO_EQUIP_PUTOFF(worn.subType) }
		);
	}
}
