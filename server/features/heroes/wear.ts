import { EQUIP_SLOTS } from "../../../assets/Script/configs/sharedNumbers";
import { FuwenMsg } from "../../../assets/Script/net/NetData";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { demandRoom, storePiece, takePiece } from "../items/bag";
import { type Piece, pieceData } from "../items/itemData";
import { sendHero } from "./changes";
import { type OwnHero, ownHero } from "./heroes";
import { isRuneSlotOpen, RUNE_POSITIONS, runeSlot, slotDots, slotFor } from "./slots";

/**
 * Puts the piece into the slot, or empties the slot. The old piece goes back into the bag, but not to the place where
 * the new one was. Otherwise, a repeated request would put the old piece on again.
 */
export function wear(player: Player, hero: OwnHero, slot: number, piece?: Piece) {
	hero.worn ??= {};
	const before = hero.worn[slot];
	if (before) storePiece(player, EQUIP_SLOTS.includes(slot) ? "equip" : "rune", before, piece?.index);
	hero.worn[slot] = piece && { ...piece, index: 0, wearer: hero.uuid };
}

function putOnEquipment(player: Player, hero: OwnHero, index: number) {
	const piece = takePiece(player, "equip", index);
	const slot = slotFor(hero, piece);
	demand(slot, "英雄星级不足");
	wear(player, hero, slot, piece);
	return slot;
}

const inSlot = (hero: OwnHero, slot: number) => (hero.worn?.[slot] ? [pieceData(hero.worn[slot])] : []);

export const wornEquipment = (hero: OwnHero) => EQUIP_SLOTS.flatMap((slot) => inSlot(hero, slot));
export const wornRunes = (hero: OwnHero) =>
	RUNE_POSITIONS.flatMap((pos) => inSlot(hero, runeSlot(pos)).map((fuwen) => FuwenMsg.of({ pos, fuwen })));

function slots(role: Role, hero: OwnHero) {
	return message(
		"GC_HERO_EQUIP_QUERY",
		hero.id,
		hero.index,
		wornEquipment(hero),
		RUNE_POSITIONS.map((pos) => Number(isRuneSlotOpen(hero, pos))),
		wornRunes(hero),
		...slotDots(role, hero),
	);
}

/** Sends the hero and its slots. Call it when a piece that the hero wears has changed. */
export function sendWearer(player: Player, hero: OwnHero) {
	sendHero(player, hero);
	player.send(slots(player.role, hero));
}

function wornAt(hero: OwnHero, slot: number) {
	const piece = hero.worn?.[slot];
	demand(piece, "该位置没有装备");
	return pieceData(piece);
}

/** Puts equipment and runes on heroes, and takes them off. */
export const wearFeature: Feature = {
	rules: {
		CG_HERO_EQUIP_QUERY: (player, id, index) => player.send(slots(player.role, ownHero(player.role, id, index))),

		CG_HERO_EQUIP_PUTON(player, id, index, place) {
			const hero = ownHero(player.role, id, index);
			const slot = putOnEquipment(player, hero, place);
			sendHero(player, hero);
			player.send(slots(player.role, hero), message("GC_HERO_EQUIP_PUTON", id, index, wornAt(hero, slot)));
		},

		CG_HERO_EQUIP_PUTOFF(player, id, index, slot) {
			const hero = ownHero(player.role, id, index);
			demand(EQUIP_SLOTS.includes(slot) && wornAt(hero, slot));
			wear(player, hero, slot);
			sendHero(player, hero);
			player.send(slots(player.role, hero), message("GC_HERO_EQUIP_PUTOFF", id, index, slot));
		},

		// The next two rules don't send the slots, because the client requests them afterwards with `CG_HERO_EQUIP_QUERY`.
		CG_HERO_EQUIP_PUTON_QUICK(player, id, index, ...places) {
			const hero = ownHero(player.role, id, index);
			for (const place of new Set(places)) if (place !== 0) putOnEquipment(player, hero, place);
			sendHero(player, hero);
		},

		CG_HERO_EQUIP_PUTOFF_QUICK(player, id, index) {
			const hero = ownHero(player.role, id, index);
			demandRoom(player.role, "equip", wornEquipment(hero).length);
			for (const slot of EQUIP_SLOTS) wear(player, hero, slot);
			sendHero(player, hero);
		},

		CG_FUWEN_PUTON(player, id, index, pos, place) {
			const hero = ownHero(player.role, id, index);
			demand(isRuneSlotOpen(hero, pos), "符文槽尚未解锁");
			wear(player, hero, runeSlot(pos), takePiece(player, "rune", place));
			sendHero(player, hero);
			player.send(slots(player.role, hero), message("GC_FUWEN_PUTON", id, index, pos, wornAt(hero, runeSlot(pos))));
		},

		CG_FUWEN_PUTOFF(player, id, index, pos) {
			const hero = ownHero(player.role, id, index);
			demand(pos > 0 && wornAt(hero, runeSlot(pos)));
			wear(player, hero, runeSlot(pos));
			sendHero(player, hero);
			player.send(slots(player.role, hero), message("GC_FUWEN_PUTOFF", id, index, pos));
		},
	},
};
