import { EQUIP_SLOTS } from "../../../assets/Script/configs/sharedNumbers";
import { growth, items } from "../../../catalogue";
import type { Role } from "../../Role";
import { bagOf } from "../items/bag";
import type { Piece } from "../items/itemData";
import type { OwnHero } from "./heroes";

export const RUNE_POSITIONS = growth.runeSlots.map(({ slot }) => slot);

/**
 * Converts the number of a rune slot in a request, from 1, to the key in the hero's `worn`. There, the rune slots
 * follow those for equipment.
 */
export const runeSlot = (pos: number) => EQUIP_SLOTS.length + pos;

export const isRuneSlotOpen = (hero: OwnHero, pos: number) =>
	growth.runeSlots.some(({ slot, level = 0, star = 0 }) => slot === pos && hero.level >= level && hero.star >= star);

/** The slot in which the hero can wear this equipment; 0 if the hero has too few stars. */
export function slotFor(hero: OwnHero, { id }: Piece) {
	const row = items.get(id);
	return row.kind === "equip" && row.wear <= hero.star ? row.slot : 0;
}

/** The score of a piece of equipment; 0 for an empty slot. */
export function scoreOf(piece?: Piece) {
	const row = piece && items.get(piece.id);
	return row?.kind === "equip" ? row.score : 0;
}

/**
 * The red dots of the hero's slots. An equipment slot has one if the bag holds something better, an unlocked rune slot
 * if it is empty and the bag holds a rune.
 */
export function slotDots(role: Role, hero: OwnHero) {
	const { equip, rune } = bagOf(role);
	const hasBetter = (slot: number) =>
		equip.some((piece) => slotFor(hero, piece) === slot && scoreOf(piece) > scoreOf(hero.worn?.[slot]));
	const awaitsRune = (pos: number) => rune.length > 0 && isRuneSlotOpen(hero, pos) && !hero.worn?.[runeSlot(pos)];
	return [EQUIP_SLOTS.map(hasBetter).map(Number), RUNE_POSITIONS.map(awaitsRune).map(Number)] as const;
}
