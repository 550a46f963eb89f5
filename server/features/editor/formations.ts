// The line-ups of a role, by battle mode. `editor.ts` and `bonds.ts` handle the requests for them.
import { CombatType, UNATTENDED_MODES } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { combat, heroes } from "../../../catalogue";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";
import { heroPower } from "../heroes/attributes";
import { heroesOf, type OwnHero } from "../heroes/heroes";

export interface LineUp {
	formation: number;
	cells: { pos: number; bagIndex: number }[];
	bonds?: { slot: number; bagIndex: number }[];
	/** The number of the dragon's selected skill among the unlocked ones, from 1. 0 if none is selected. */
	dragonSkill?: number;
	/**
	 * A hired hero: its cell and, in the trial, the uuid of the player who lends it. The mode must check whether the
	 * hero can be hired.
	 */
	hired?: { pos: number; lender: string };
}

/** The line-ups by mode. `null` marks one that was dropped, so that a client that reconnects is told so, too. */
export const lineUpsOf = roleState("formations", () => ({}) as Record<number, LineUp | null | undefined>, {
	migrate(lineUps, keepKnown, role) {
		const isOwn = (place: { bagIndex: number }) => heroOn(role, place);
		for (const lineUp of Object.values(lineUps)) {
			if (lineUp) lineUp.cells = keepKnown(lineUp.cells, isOwn);
			if (lineUp?.bonds) lineUp.bonds = keepKnown(lineUp.bonds, isOwn);
		}
	},
});

export function heroOn(role: Role, { bagIndex }: { bagIndex: number }): OwnHero | undefined {
	return heroesOf(role).bag.find(({ index }) => index === bagIndex);
}

export const heroesOn = (role: Role, places: { bagIndex: number }[] = []) =>
	places.flatMap((place) => heroOn(role, place) ?? []);

export const isReinforcement = (role: Role, { index }: OwnHero) =>
	Object.values(lineUpsOf(role)).some((lineUp) =>
		lineUp?.cells.some(({ pos, bagIndex }) => pos === REINFORCEMENT_CELL && bagIndex === index),
	);

/** Returns the line-up that the mode uses: its own or else the main one. Use it only for reading. */
export const lineUpFor = (role: Role, mode: number): LineUp =>
	lineUpsOf(role)[mode] ?? lineUpsOf(role)[CombatType.mainLine] ?? { formation: combat.formations[0].id, cells: [] };

/** Returns the mode's own line-up, for changing it. If the mode has none, it gets a copy of the main one. */
export function ownLineUp(role: Role, mode: number) {
	const lineUp: LineUp = lineUpsOf(role)[mode] ?? JSON.parse(JSON.stringify(lineUpFor(role, mode)));
	lineUpsOf(role)[mode] = lineUp;
	return lineUp;
}

/** Makes the mode use the main line-up again. */
export function dropLineUp(role: Role, mode: number) {
	if (lineUpsOf(role)[mode]) lineUpsOf(role)[mode] = null;
}

const textOf = ({ formation, cells, bonds = [], dragonSkill = 0, hired }: LineUp) => {
	const places = [
		...cells.map(({ pos, bagIndex }) => `cell ${pos}: ${bagIndex}`),
		...bonds.map(({ slot, bagIndex }) => `bond ${slot}: ${bagIndex}`),
	];
	return JSON.stringify([formation, dragonSkill, hired, places.sort()]);
};

/**
 * Drops the line-ups that are the same as the main one, so that their modes follow its changes again. Modes in
 * `UNATTENDED_MODES` keep theirs.
 */
export function dropCopies(role: Role) {
	const { [CombatType.mainLine]: mainLine, ...others } = lineUpsOf(role);
	if (!mainLine) return;
	for (const [key, lineUp] of Object.entries(others)) {
		const mode = Number(key);
		if (lineUp && !UNATTENDED_MODES.includes(mode) && textOf(lineUp) === textOf(mainLine)) dropLineUp(role, mode);
	}
}

export const canFight = ({ id }: OwnHero) => combat.jobs[heroes.get(id).job - 1].cells.length > 0;

/**
 * The player's heroes that can fight, the strongest first. Of several copies of a hero, it only contains the strongest.
 */
export function strongestOf(role: Role) {
	const all = heroesOf(role)
		.bag.filter(canFight)
		.map((hero) => ({ hero, power: heroPower(hero, role) }))
		.sort((a, b) => b.power - a.power);
	return all.filter((one) => all.find(({ hero }) => hero.id === one.hero.id) === one);
}

/** Fills a formation with the strongest heroes, each in a cell that its job prefers if one is free. */
export function lineUpBest(role: Role, mode: number, formation: number) {
	const free = new Set(combat.formations.find(({ id }) => id === formation)?.cells);
	const best = strongestOf(role).slice(0, free.size);
	const cells = best.map(({ hero: { id, index } }) => {
		const pos = combat.jobs[heroes.get(id).job - 1].cells.find((cell) => free.has(cell)) ?? [...free][0];
		free.delete(pos);
		return { pos, bagIndex: index };
	});
	lineUpsOf(role)[mode] = { formation, cells };
}

export const teamPower = (role: Role, mode: number) =>
	heroesOn(role, lineUpFor(role, mode).cells).reduce((sum, hero) => sum + heroPower(hero, role), 0);
