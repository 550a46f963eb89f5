import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { RoleBase } from "../../../assets/Script/net/NetData";
import { combat, growth, heroes, type Pairs } from "../../../catalogue";
import type { Role } from "../../Role";
import { heroesOn, heroOn, lineUpFor } from "../editor/formations";
import { grownAttrs, heroAttrs, powerOf, skillLevels, wornPieces } from "../heroes/attributes";
import { gradeAt, type OwnHero } from "../heroes/heroes";
import { SERVER_NAME } from "../player/role";
import { dragonOf, openSkills } from "../treasure/dragon";
import type { Fighter, Team } from "./Fight";

export function fighterOf(hero: OwnHero, owner: Role | undefined, cell: number): Fighter {
	const { id, uuid, level, star, grade } = hero;
	const runeSkills = wornPieces(hero).flatMap((piece) => piece.skills.map((skill) => [skill, 1]));
	const skills = [...skillLevels(id, star).slice(0, grade), ...runeSkills];
	return { id, uuid, cell, level, star, attrs: heroAttrs(hero, owner), skills, isResonating: !!hero.own };
}

/** Creates an opponent from a hero of the catalogue. `factor` multiplies its attack, defence and life. */
export function foeOf(id: number, cell: number, level: number, factor = 1): Fighter {
	const { star, kind } = heroes.get(id);
	const attrs = grownAttrs(id, growth.levels[Math.min(level, growth.levels.length) - 1].foe * factor);
	return {
		id,
		cell,
		level,
		star,
		attrs,
		skills: skillLevels(id, star).slice(0, gradeAt(level)),
		isBoss: kind === "boss",
	};
}

/** The attributes that the camps of a team's heroes give to all of them. */
export function auraOf(heroIds: number[]): Pairs {
	const camps = heroIds.map((id) => heroes.get(id).camp);
	const mixed = combat.auras.find(({ different, count }) => different && new Set(camps).size >= count);
	if (mixed) return mixed.attrs;
	return [...new Set(camps)].flatMap((camp) => {
		const held = camps.filter((other) => other === camp).length;
		return combat.auras.findLast(({ different, count }) => !different && count <= held)?.attrs ?? [];
	});
}

const bondsOf = (heroIds: number[]) =>
	combat.bonds.filter((bond) => bond.heroes.every((id) => heroIds.includes(id))).map(({ id }) => id);

/** The role's line-up for this mode, or else its main line-up. `hired` is added in its own cell. */
export function teamOf(role: Role, mode: number, hired?: Fighter): Team {
	const { formation, cells, bonds, dragonSkill = 0 } = lineUpFor(role, mode);
	const fighters = cells.flatMap((cell) => {
		const hero = heroOn(role, cell);
		return hero ? fighterOf(hero, role, cell.pos) : [];
	});
	if (hired) fighters.push(hired);
	const ids = fighters.filter(({ cell }) => cell !== REINFORCEMENT_CELL).map(({ id }) => id);
	const bound = heroesOn(role, bonds).map(({ id }) => id);
	const own = dragonOf(role);
	const skill = openSkills(own)[dragonSkill - 1];
	const dragon = own && skill ? { level: own.level, skill, skillLevel: own.skillLevel } : undefined;
	return { fighters, formation, attrs: auraOf(ids), bonds: bondsOf([...ids, ...bound]), dragon };
}

/** Creates a team of opponents. `cells` contains pairs of a cell and a hero's id. */
export const foeTeam = (cells: Pairs, level: number, factor = 1): Team => ({
	fighters: cells.map(([cell, id]) => foeOf(id, cell, level, factor)),
	formation: combat.formations[0].id,
});

/** Returns what the client shows about an opponent that isn't a player. */
export function npcCard(name: string, { fighters }: Team) {
	const { id, level } = fighters.find(({ isBoss }) => isBoss) ?? fighters[0];
	const zhandouli = fighters.reduce((sum, { attrs }) => sum + powerOf(attrs), 0);
	return RoleBase.of({ uuid: "npc", name, lv: level, head: id, body: id, zhandouli, serverName: SERVER_NAME });
}
