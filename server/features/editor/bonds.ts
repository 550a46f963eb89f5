import { System } from "../../../assets/Script/configs/SystemDefine";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { JibanInfoNet, JibanPosNet } from "../../../assets/Script/net/NetData";
import { combat, heroes } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message, toast } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { bondDesc } from "../battle/views";
import { heroesOf, heroSimple, type OwnHero } from "../heroes/heroes";
import { sampleHero } from "../heroes/records";
import { demandOpen } from "../town/systems";
import { canFight, heroesOn, lineUpFor, lineUpsOf, ownLineUp } from "./formations";

export function modeRow(mode: number) {
	const row = combat.modes.find(({ id }) => id === mode);
	demand(row, "该玩法不存在");
	return row;
}

export function fighterNamed(role: Role, uuid: string) {
	const hero = heroesOf(role).bag.find((own) => own.uuid === uuid);
	demand(hero, "英雄不存在");
	demand(canFight(hero), "该英雄不能上阵");
	return hero;
}

export const areDistinct = (heroes: OwnHero[]) => new Set(heroes.map(({ id }) => id)).size === heroes.length;

/**
 * Returns whether no hero in the bond slots also fights. Another copy of such a hero can't be on the grid, either, but
 * it can be the reinforcement.
 */
export function areBondsApart(role: Role, mode: number) {
	const { cells, bonds } = lineUpFor(role, mode);
	return cells.every((cell) => {
		const [placed] = heroesOn(role, [cell]);
		return heroesOn(role, bonds).every((bound) =>
			cell.pos === REINFORCEMENT_CELL ? bound !== placed : bound.id !== placed.id,
		);
	});
}

const bondList = () =>
	combat.bonds.map(({ id, quality, name, attrs, heroes }) =>
		JibanInfoNet.of({
			id,
			quality,
			name,
			desc: bondDesc(attrs),
			heroList: heroes.map((one) => heroSimple(sampleHero(one))),
		}),
	);

const slotList = (role: Role, mode: number) =>
	combat.bondSlots.map(({ id, need, tip }) => {
		const [hero] = heroesOn(
			role,
			lineUpFor(role, mode).bonds?.filter(({ slot }) => slot === id),
		);
		const isOpen = Number(role.level >= need);
		return JibanPosNet.of({ id, sort: id, tip, isOpen, ...(hero && { hero: heroSimple(hero, role) }) });
	});

/** Returns the message with the bond slots of the mode's own line-up, or with none if the mode uses the main one. */
export const bondSlots = (role: Role, mode: number) =>
	message("GC_JIBAN_QUERY_ALL", lineUpsOf(role)[mode] ? slotList(role, mode) : [], mode);

const areBondsValid = (role: Role, mode: number) =>
	areBondsApart(role, mode) && areDistinct(heroesOn(role, lineUpFor(role, mode).bonds));

/**
 * Removes these heroes from the bond slots of all modes for which `where` returns true. Returns whether it has removed
 * any.
 */
export function freeBondSlots(player: Player, leaving: OwnHero[], where = (_mode: number) => true) {
	let isFreed = false;
	for (const [key, lineUp] of Object.entries(lineUpsOf(player.role))) {
		const mode = Number(key);
		const kept = lineUp?.bonds?.filter(({ bagIndex }) => leaving.every(({ index }) => index !== bagIndex));
		if (!lineUp || kept?.length === lineUp.bonds?.length || !where(mode)) continue;
		lineUp.bonds = kept;
		isFreed = true;
	}
	return isFreed;
}

/** Call this when a hero's id has changed. Removes the hero from the bond slots in which the new id isn't allowed. */
export function freeClashingBonds(player: Player, hero: OwnHero) {
	if (freeBondSlots(player, [hero], (mode) => !areBondsValid(player.role, mode)))
		player.send(toast(`{1}与同队的英雄相同，已离开羁绊位||${heroes.get(hero.id).name}`));
}

export const bondsFeature: Feature = {
	rules: {
		CG_JIBAN_PREVIEW: (player) => player.send(message("GC_JIBAN_PREVIEW", bondList())),
		CG_JIBAN_QUERY: (player, mode) =>
			player.send(message("GC_JIBAN_QUERY", bondList(), slotList(player.role, modeRow(mode).id))),
		CG_JIBAN_UPDATE(player, mode, text) {
			const { role } = player;
			demandOpen(player, System.bonds);
			const lineUp = ownLineUp(role, modeRow(mode).id);
			lineUp.bonds = text.split(",").flatMap((uuid, at) => {
				if (!uuid) return [];
				const slot = combat.bondSlots.at(at);
				demand(slot, "羁绊英雄已满");
				demand(role.level >= slot.need, slot.tip);
				return { slot: slot.id, bagIndex: fighterNamed(role, uuid).index };
			});
			demand(areDistinct(heroesOn(role, lineUp.bonds)), "不能上阵相同的英雄");
			demand(areBondsApart(role, mode), "当前英雄已上阵，不能上阵羁绊英雄");
		},
	},
};
