// Records for the galleries, made as the server makes them.
import { SkillNet } from "../assets/Script/net/NetData";
import { type ItemRow, items, skills } from "../catalogue";
import { heroSimple, ownableHeroes } from "../server/features/heroes";
import { itemData, runeSkill } from "../server/features/itemData";

export const runeSkills = skills.all.filter(({ kind }) => kind === "rune").map(({ id }) => runeSkill(id));

export const heroSkills = skills.all
	.filter(({ kind }) => kind === "active")
	.map(({ id, name, desc }, i) => SkillNet.of({ id, name, desc, icon: `${id}`, lv: 1 + (i % 4) }));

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

export function sampleHero(index: number, star = 1 + (index % 13)) {
	const { id } = ownableHeroes[(index * 7) % ownableHeroes.length];
	return heroSimple({ id, index, star, uuid: `${index}`, level: 1 + ((index * 17) % 120), grade: 1, isLocked: false });
}
