/*
 * Stores the line-ups of each role by battle mode and tells the client about them, at login and on
 * request. A line-up refers to its heroes by index, so the power of a team is computed from the
 * bag each time, and a hero that isn't there adds nothing. Line-ups are filled with the strongest
 * heroes, and one request takes a hero out of all of them.
 */
import { CombatPosNet, CombatTypeNet, JibanPosNet } from "../../assets/Script/net/NetData";
import { combat, heroes } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import { demand } from "../Refusal";
import type { Role } from "../Role";
import { roleState } from "../world/state";
import { heroPower } from "./heroes/attributes";
import { heroesOf } from "./heroes/heroes";

export const MAIN_LINE = 1;
const REINFORCEMENT_LEVEL = 90;

/**
 * `bagIndex` is the hero's own `index`, not the position in the bag's array.
 */
interface LineUp {
	formation: number;
	cells: { pos: number; bagIndex: number }[];
}

/** By battle mode. */
export const lineUpsOf = roleState("formations", () => ({}) as Record<number, LineUp | undefined>, {
	// A cell passes the test while its hero is in the bag. A line-up can end up without cells and
	// still stay in the record.
	mend(lineUps, sift, role) {
		const { bag } = heroesOf(role);
		for (const lineUp of Object.values(lineUps)) {
			if (lineUp) lineUp.cells = sift(lineUp.cells, ({ bagIndex }) => bag.some(({ index }) => index === bagIndex));
		}
	},
});

/** Fills a formation with the strongest heroes, each in a cell that its job prefers if one is free. */
export function lineUpBest(role: Role, mode: number, formation: number) {
	// An unknown formation has no cells, so its line-up is stored empty.
	const free = new Set(combat.formations.find(({ id }) => id === formation)?.cells);
	const preferred = (id: number) => combat.jobs[heroes.get(id).job - 1].cells;
	// `filter` makes a new array, so the sort doesn't change the order of the bag.
	const fighters = heroesOf(role).bag.filter(({ id }) => preferred(id).length > 0);
	const best = fighters.sort((a, b) => heroPower(b, role) - heroPower(a, role)).slice(0, free.size);
	const cells = best.map(({ id, index }) => {
		// The strongest hero chooses first. If two heroes prefer only cell 1 and cells 1 to 3 are
		// free, the stronger gets 1 and the other 2. `best` has no more heroes than there are
		// cells, so a free one is left for each.
		const pos = preferred(id).find((cell) => free.has(cell)) ?? [...free][0];
		free.delete(pos);
		return { pos, bagIndex: index };
	});
	lineUpsOf(role)[mode] = { formation, cells };
}

const teamIndexes = (role: Role, mode: number) => lineUpsOf(role)[mode]?.cells.map((cell) => cell.bagIndex) ?? [];

export function teamPower(role: Role, mode: number) {
	const indexes = teamIndexes(role, mode);
	const team = heroesOf(role).bag.filter((hero) => indexes.includes(hero.index));
	return team.reduce((sum, hero) => sum + heroPower(hero, role), 0);
}

const modeMenu = combat.modes.map(({ id, name, need, skip }) =>
	CombatTypeNet.of({ type: id, name, needLv: need, isQuickTime: skip }),
);

/** Its ninth value is 0: the client stores the line-up and opens no editor. */
function savedLineUp(role: Role, mode: number, { formation, cells }: LineUp) {
	const placed = cells.map((cell) => CombatPosNet.of(cell));
	const reinforcement = Number(role.level >= REINFORCEMENT_LEVEL);
	const power = teamPower(role, mode);
	return message(
		"GC_COMBAT_POS_QUERY",
		modeMenu,
		formation,
		placed,
		[],
		mode,
		0,
		reinforcement,
		0,
		0,
		mode,
		1,
		"",
		power,
	);
}

function bondSlots(role: Role, mode: number) {
	const slots = combat.bondSlots.map(({ id, need, tip }) =>
		JibanPosNet.of({ id, tip, isOpen: Number(role.level >= need) }),
	);
	return message("GC_JIBAN_QUERY_ALL", slots, mode);
}

/**
 * The keys of the record are strings, so the mode is turned back into a number. Each line-up is
 * followed by its bonds.
 */
export const savedLineUps = (role: Role) =>
	Object.entries(lineUpsOf(role)).flatMap(([mode, lineUp]) =>
		lineUp ? [savedLineUp(role, Number(mode), lineUp), bondSlots(role, Number(mode))] : [],
	);

export const team = (role: Role, mode: number) =>
	message("GC_ROLE_COMBATHERO_QUERY", mode, teamPower(role, mode), teamIndexes(role, mode), 0);

export const formationsFeature: Feature = {
	login: (player) => player.send(...savedLineUps(player.role)),
	rules: {
		CG_ROLE_COMBATHERO_QUERY: (player, mode) => player.send(team(player.role, mode)),
		CG_HERO_UPDATE_ALL_POS(player, uuid) {
			const hero = heroesOf(player.role).bag.find((own) => own.uuid === uuid);
			demand(hero, "英雄不存在");
			for (const lineUp of Object.values(lineUpsOf(player.role))) {
				// A line-up that is already empty would otherwise fail the demand below.
				if (!lineUp?.cells.length) continue;
				lineUp.cells = lineUp.cells.filter(({ bagIndex }) => bagIndex !== hero.index);
				demand(lineUp.cells.length > 0, "至少需要1个英雄出战");
			}
			player.send(message("GC_HERO_UPDATE_ALL_POS"));
		},
	},
};
