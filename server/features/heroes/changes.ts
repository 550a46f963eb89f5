import { EQUIP_SLOTS } from "../../../assets/Script/configs/sharedNumbers";
import { CombatHeroZdl } from "../../../assets/Script/net/NetData";
import { growth, type Pairs } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { Role } from "../../Role";
import { freeClashingBonds } from "../editor/bonds";
import { countOf, storePiece } from "../items/bag";
import { Item, kindOfPiece, type Piece } from "../items/itemData";
import { humanInfo } from "../player/role";
import { heroPower } from "./attributes";
import { gradePrice, isPuppet, levelStep, mayAdvance, paidAbove } from "./costs";
import { heroesOf, heroSimple, levelCap, type OwnHero } from "./heroes";
import { conditionsOf, fill, freeHeroes, starStep } from "./materials";
import { heroDynamic } from "./records";
import { isRuneSlotOpen, RUNE_POSITIONS, runeSlot, slotDots, slotFor } from "./slots";

function canRaiseStar(role: Role, hero: OwnHero) {
	const step = starStep(hero);
	if (!step || countOf(role, Item.fruit) < step.fruit) return false;
	return !!fill(
		conditionsOf(hero.id, step.need),
		freeHeroes(role).filter((other) => other !== hero),
	);
}

/**
 * Functions that return whether the hero can be improved now. In this order: its level, its grade, its equipment and
 * runes, its stars.
 */
export const hints: ((role: Role, hero: OwnHero) => boolean)[] = [
	(role, hero) => levelStep(hero, role).levels > 0,
	(role, hero) => mayAdvance(hero) && gradePrice(hero.grade).every(([id, count]) => countOf(role, id) >= count),
	(role, hero) => slotDots(role, hero).flat().some(Boolean),
	canRaiseStar,
];

export function dynamicMessage(role: Role, hero: OwnHero) {
	const [level, grade, equipment, star] = hints.map((hint) => Number(!isPuppet(hero) && hint(role, hero)));
	return message("GC_HERO_BAG_DYNAMIC", hero.index, heroDynamic(hero, role), level, grade, equipment, star, 0);
}

const canWear = (hero: OwnHero, piece: Piece, slot: number) =>
	EQUIP_SLOTS.includes(slot) ? slotFor(hero, piece) > 0 : isRuneSlotOpen(hero, slot - runeSlot(0));

/** The equipment and runes that the hero wears, but couldn't put on now. */
export const piecesToTakeOff = (hero: OwnHero) =>
	Object.entries(hero.worn ?? {}).flatMap(([slot, piece]) =>
		piece && !canWear(hero, piece, Number(slot)) ? piece : [],
	);

function undress(player: Player, { worn = {} }: OwnHero, pieces: Piece[]) {
	for (const [slot, piece] of Object.entries(worn)) {
		if (!piece || !pieces.includes(piece)) continue;
		storePiece(player, kindOfPiece(piece), piece);
		delete worn[Number(slot)];
	}
}

/** Sends a changed hero, and the player's own data, because the total power may have changed. */
export function sendHero(player: Player, hero: OwnHero) {
	const { role } = player;
	player.send(dynamicMessage(role, hero), message("GC_HERO_BAG_ADD", heroSimple(hero, role)), humanInfo(player));
}

/** Sends the power of all heroes. Call it when a bonus has changed that counts for several heroes. */
export function sendPowers(player: Player) {
	const { role } = player;
	const powers = heroesOf(role).bag.map((hero) => CombatHeroZdl.of({ uuid: hero.uuid, zdl: heroPower(hero, role) }));
	player.send(message("GC_HERO_UPDATE_ZDL", powers), humanInfo(player));
}

/**
 * Runs `change`, which changes the hero, and sends the hero. Returns the equipment and runes that it can no longer
 * wear. They are back in the bags, so tell the player about them.
 */
export function changeHero(player: Player, hero: OwnHero, change: () => void) {
	const wasOpen = RUNE_POSITIONS.map((pos) => isRuneSlotOpen(hero, pos));
	change();
	const off = piecesToTakeOff(hero);
	undress(player, hero, off);
	for (const [at, pos] of RUNE_POSITIONS.entries()) {
		if (isRuneSlotOpen(hero, pos) !== wasOpen[at])
			player.send(message("GC_FUWEN_UNLOCK_GRID", Number(!wasOpen[at]), pos));
	}
	sendHero(player, hero);
	return off;
}

/** Turns the hero into the one with this id in the catalogue. Level, grade and stars stay the same. */
export function changeKind(player: Player, hero: OwnHero, id: number) {
	changeHero(player, hero, () => (hero.id = id));
	freeClashingBonds(player, hero);
}

/**
 * Lowers the hero's own level and grade to the given ones, by default to what its stars allow. Returns what the lost
 * levels and grades had cost.
 */
export function lower(
	hero: OwnHero,
	level = levelCap(hero.star),
	grade = Math.min(hero.star, growth.grades.length),
): Pairs {
	const back = paidAbove(hero, level, grade);
	for (const held of [hero, hero.own ?? hero]) {
		held.level = Math.min(held.level, level);
		held.grade = Math.min(held.grade, grade);
	}
	return back;
}
