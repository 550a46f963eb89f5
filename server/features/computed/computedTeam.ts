import { CombatType } from "../../../assets/Script/configs/CombatType";
import { combat, type EquipItem, heroes, items, type RuneItem } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { drawDistinct, pick, seeded } from "../../random";
import { lineUpBest } from "../editor/formations";
import { gradeAt, heroesOf, levelCap, MAX_STAR, type OwnHero } from "../heroes/heroes";
import { isRuneSlotOpen, RUNE_POSITIONS, runeSlot } from "../heroes/slots";
import { rollPiece } from "../items/pieceRolls";
import { Look, looksOf } from "../player/looks";

/** The jobs of a team's heroes, as ids from `combat.jobs`, in the order in which the heroes join. */
const JOBS = [1, 2, 3, 4, 2, 3];
const FEWEST_HEROES = 2;
const LEVELS_A_RUNE = 50;

const fighters = heroes.all.filter((row) => row.kind === "hero");
const runes = items.all.filter((row): row is RuneItem => row.kind === "rune" && !!row.merge);
const equipment = items.all.filter((row): row is EquipItem => row.kind === "equip");

/** Returns the best equipment up to the level `step` that the hero can wear, and a rune for each unlocked rune slot. */
function gearFor(hero: OwnHero, step: number, random: () => number) {
	const { uuid, star, level } = hero;
	const pieces = equipment.filter((row) => row.level <= step && row.wear <= star).sort((a, b) => a.level - b.level);
	// The best piece for a slot comes last, and replaces the others.
	const worn = new Map<number, EquipItem | RuneItem>(pieces.map((row) => [row.slot, row]));
	const rune = runes[Math.min(Math.floor(level / LEVELS_A_RUNE), runes.length) - 1];
	for (const pos of RUNE_POSITIONS) if (rune && isRuneSlotOpen(hero, pos)) worn.set(runeSlot(pos), rune);
	return Object.fromEntries(
		[...worn].map(([slot, row]) => [
			slot,
			{ id: row.id, index: 0, uuid: uuid + slot, ...rollPiece(row, random), wearer: uuid },
		]),
	);
}

/** Gives a computer-controlled player its heroes with their equipment, its line-up and its looks. */
export const computedTeamFeature: Feature = {
	growComputed({ role }, { level, heroLevel, stars, gear }, random) {
		const favourites = drawDistinct(fighters, random);
		const taste = random();
		// Use another random generator for equipment, so that new gear changes none of the heroes.
		const luck = seeded(role.identity);
		const bag: OwnHero[] = [];
		for (const job of JOBS.slice(0, FEWEST_HEROES + level - 1)) {
			const star = Math.min(Math.floor(stars + random()), MAX_STAR);
			const free = favourites.filter((row) => row.star <= star && !bag.some(({ id }) => id === row.id));
			const best = free.filter((row) => row.star >= Math.min(star, 5) - 1);
			const row = best.find((one) => one.job === job) ?? best[0] ?? free[0];
			// Leave the place empty if no hero is left. A weak player only gets heroes that begin with few stars, and
			// there are only a few of them.
			if (!row) continue;
			const index = bag.length + 1;
			const own = Math.min(heroLevel, levelCap(star));
			const uuid = `c${role.identity}h${index}`;
			const hero: OwnHero = { id: row.id, index, uuid, level: own, grade: gradeAt(own), star, isLocked: false };
			bag.push({ ...hero, worn: gearFor(hero, gear, luck) });
		}
		Object.assign(heroesOf(role), { bag, book: bag.map(({ id }) => id) });
		const formations = combat.formations.filter(({ need }) => need <= level);
		lineUpBest(role, CombatType.mainLine, pick(formations, () => taste).id);
		const { id } = pick(bag, () => taste);
		Object.assign(looksOf(role), { [Look.head]: id, [Look.figure]: id });
	},
};
