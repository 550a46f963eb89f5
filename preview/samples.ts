// Sample data for the galleries, in the form in which the server sends it.
import { RoleSystemNet, SkillNet } from "../assets/Script/net/NetData";
import { type ItemRow, items, skills, systems } from "../catalogue";
import { heroSimple, ownableHeroes } from "../server/features/heroes/heroes";
import { itemData, runeSkill } from "../server/features/items/itemData";

export const runeSkills = skills.all.filter(({ kind }) => kind === "rune").map(({ id }) => runeSkill(id));

export const heroSkills = skills.all
	.filter(({ kind }) => kind === "active")
	.map(({ id, name, desc, effects }, i) => {
		// Effects without a rate, or with a rate of 0, add nothing to the list, so they don't use
		// up a number. Placeholders count from 1: with rates 150 and 80, "{2}" becomes 80.
		const rates = effects.flatMap((effect) => ("rate" in effect && effect.rate) || []);
		const filled = desc.replace(/\{(\d)\}/g, (_, place) => `${rates[place - 1]}`);
		return SkillNet.of({ id, name, desc: filled, icon: `${id}`, lv: 1 + (i % 4) });
	});

/**
 * Takes the last matching row of the catalogue, and throws if there is none. The attributes and
 * the last two rune skills are passed along for every kind of item.
 */
export function sampleItem(wanted: (row: ItemRow) => boolean, count = 1) {
	const row = items.all.findLast(wanted);
	if (!row) throw new Error("the catalogue has no such item");
	const attrs = [
		[105, 420],
		[121, 650],
	];
	const carried = runeSkills.slice(-2).map(({ skillID }) => skillID);
	return itemData(row.id, count, { id: row.id, index: 1, uuid: "", attrs, skills: carried });
}

/**
 * Gives nine items at most, however large `count` is. The amounts repeat as 1, 7 and 49.
 */
export const sampleRewards = (count: number) =>
	[118, 102, 101, 20101, 111, 80003, 206, 1000003, 117]
		.slice(0, count)
		.map((id, i) => sampleItem((row) => row.id === id, 7 ** (i % 3)));

/** The systems of a player at level 10. */
export const sampleSystems = systems.all.map(({ id, name, desc, lv, panel }) =>
	RoleSystemNet.of({ id, name, desc, lv, panelID: panel, isOpen: Number(lv <= 10) }),
);

/**
 * The same index always gives the same hero. Steps of 7 through the list keep neighbours apart,
 * and the remainder wraps the end. Index 8 gives star 9 and level 1 + 136 % 120 = 17.
 */
export function sampleHero(index: number, star = 1 + (index % 13)) {
	const { id } = ownableHeroes[(index * 7) % ownableHeroes.length];
	return heroSimple({ id, index, star, uuid: `${index}`, level: 1 + ((index * 17) % 120), grade: 1, isLocked: false });
}
