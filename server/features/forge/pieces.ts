import { items } from "../../../catalogue";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { ownHero } from "../heroes/heroes";
import { runeSlot } from "../heroes/slots";
import { sendWearer } from "../heroes/wear";
import { pieceAt, sendPiece } from "../items/bag";

export function equipRow(id: number) {
	const row = items.find(id);
	demand(row?.kind === "equip", "道具不存在");
	return row;
}

export function runeRow(id: number) {
	const row = items.find(id);
	demand(row?.kind === "rune", "道具不存在");
	return row;
}

/**
 * How requests refer to a rune. `pos` is -1 for a rune in the bag, which is found by `index`. A rune that a hero wears
 * is found by the hero and `pos`.
 */
export type RunePlace = [id: number, index: number, pos: number, heroId: number, heroIndex: number];

/** Finds the rune to which a request refers. `sendChange` sends it to the client after a change. */
export function runeAt(player: Player, ...[id, index, pos, heroId, heroIndex]: RunePlace) {
	const hero = pos > 0 ? ownHero(player.role, heroId, heroIndex) : undefined;
	const rune = hero ? hero.worn?.[runeSlot(pos)] : pieceAt(player.role, "rune", index);
	demand(rune?.id === id, "道具不存在");
	return { rune, row: runeRow(id), sendChange: () => (hero ? sendWearer(player, hero) : sendPiece(player, rune)) };
}
