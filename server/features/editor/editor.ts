/*
 * Handles the client's requests to view and change line-ups, and keeps stored ones valid when a
 * day ends. A hired hero arrives in a request of its own before the save, so it waits in session
 * state until `save` for that mode picks it up. `save` checks the cells, writes the mode's own
 * line-up and lets `dropCopies` remove it again if it equals the main one. Changes made elsewhere
 * reach the client through `afterChange`.
 */
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { CombatHeroZdl } from "../../../assets/Script/net/NetData";
import { combat } from "../../../catalogue";
import { daily } from "../../calendar";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { sessionState } from "../../world/state";
import { modeOfType } from "../battle/battles";
import { heroPower } from "../heroes/attributes";
import { heroesOf } from "../heroes/heroes";
import { humanInfo } from "../player/role";
import { dragonOf, openSkills } from "../treasure/dragon";
import { auraList, formationList, isReinforcementOpen, positions, reinforcementOf, sendLineUps, team } from "./answers";
import { areBondsApart, areDistinct, fighterNamed, freeBondSlots, modeRow } from "./bonds";
import {
	dropCopies,
	dropLineUp,
	heroesOn,
	type LineUp,
	lineUpFor,
	lineUpsOf,
	ownLineUp,
	strongestOf,
} from "./formations";

const EMPTY = "0";

/** By mode: the hired hero that the client has announced for the next line-up that it saves. */
const announcedBy = sessionState("hired", () => ({}) as Record<number, LineUp["hired"]>);

/**
 * Only the cell's range is checked here. Whether that cell is open and free is decided in `save`,
 * when the formation is known.
 */
function announceHired(player: Player, mode: number, pos: number, lender = "") {
	demand(pos >= 1 && pos <= REINFORCEMENT_CELL, "该位置不能上阵");
	announcedBy(player)[mode] = { pos, lender };
}

/**
 * A hero in the reinforcement cell doesn't count, so a line-up with only that cell filled is
 * refused.
 */
const hasFighter = ({ cells, hired }: LineUp) => !!hired || cells.some(({ pos }) => pos !== REINFORCEMENT_CELL);

function save(player: Player, mode: number, formation: number, slots: string, skill: string) {
	const { role } = player;
	demand(role.level >= modeRow(mode).need, "角色等级不足，无法保存布阵");
	const shape = combat.formations.find(({ id }) => id === formation);
	demand(shape, "阵型不存在");
	demand(role.level >= shape.need, `{1}级开启{2}||${shape.need}||${shape.name}`);
	// The cells that may be filled depend on the formation, plus the reinforcement cell once it is
	// open for the role.
	const open = [...shape.cells, ...(isReinforcementOpen(role) ? [REINFORCEMENT_CELL] : [])];
	const fields = slots.split(",");
	demand(fields.length === REINFORCEMENT_CELL);
	// The index in the text is one less than the cell: the uuid in `fields[3]` goes to cell 4.
	// Heroes are stored by bag index, not by uuid.
	const cells = fields.flatMap((uuid, at) => {
		if (uuid === EMPTY) return [];
		const [pos, hero] = [at + 1, fighterNamed(role, uuid)];
		demand(open.includes(pos), "该位置不能上阵");
		demand(pos !== REINFORCEMENT_CELL || !hero.own, "共鸣英雄不能上阵援军");
		return { pos, bagIndex: hero.index };
	});
	demand(areDistinct(heroesOn(role, cells)), "不能上阵相同的英雄");
	const dragonSkill = Number(skill);
	// The number counts from 1 among the open skills, so "2" needs an entry at index 1. 0 selects
	// none, and text that isn't a number finds no entry and is refused.
	demand(dragonSkill === 0 || openSkills(dragonOf(role))[dragonSkill - 1], "守护之龙的技能尚未解锁");

	const announced = announcedBy(player)[mode];
	delete announcedBy(player)[mode];
	// A hero announced for cell 4 joins only if `fields[3]` is "0". Otherwise `hired` is
	// undefined, which also clears a hired hero from an earlier save.
	const hired =
		announced && open.includes(announced.pos) && fields[announced.pos - 1] === EMPTY ? announced : undefined;
	// Overwrites just these four fields, so the mode's `bonds` survive. The checks below read the
	// stored line-up, so they must follow this step.
	const lineUp = Object.assign(ownLineUp(role, mode), { formation, cells, dragonSkill, hired });
	demand(hasFighter(lineUp), "至少选择1个英雄出战");
	modeOfType(player, mode)?.linedUp?.(player);
	demand(areBondsApart(role, mode), "羁绊英雄不能作为出战英雄");
	dropCopies(role);
	// `dropCopies` may just have set this mode to `null`; the client is then told that the mode
	// uses the main line-up.
	const storedAs = lineUpsOf(role)[mode] ? mode : CombatType.mainLine;
	// When the client gets `GC_COMBAT_POS_UPDATE`, it stores the line-up of its latest request, which may not be saved
	// yet. So send it the saved line-up, too.
	player.send(message("GC_COMBAT_POS_UPDATE", mode, storedAs), positions(player, storedAs, false));
	if (mode === CombatType.mainLine) player.send(humanInfo(player));
}

/**
 * Drops the line-up for the trial, so that each day's trial begins with the main one. In other modes, removes the hired
 * heroes, and puts one of the player's own heroes in their place if possible.
 */
function endDay(player: Player) {
	const { role } = player;
	for (const mode of Object.keys(lineUpsOf.peek(player)).map(Number)) {
		if (mode === CombatType.trial) dropLineUp(role, mode);
		if (!lineUpsOf.peek(player)[mode]?.hired) continue;
		const lineUp = ownLineUp(role, mode);
		// Bond heroes count as taken, too, so that the replacement is never a hero that already
		// stands in a bond slot.
		const [pos, taken] = [lineUp.hired?.pos ?? 0, heroesOn(role, [...lineUp.cells, ...(lineUp.bonds ?? [])])];
		lineUp.hired = undefined;
		const inMainLine = lineUpFor(role, CombatType.mainLine).cells.filter((cell) => cell.pos === pos);
		const best = pos === REINFORCEMENT_CELL ? [] : strongestOf(role).map(({ hero }) => hero);
		// The main line-up's hero for the same cell goes first, then the strongest. For the
		// reinforcement cell, only the main line-up is asked. Heroes are compared by `id`, so a
		// second copy is passed over as well; if nobody is left, the cell stays empty.
		const next = [...heroesOn(role, inMainLine), ...best].find((hero) => taken.every(({ id }) => id !== hero.id));
		if (next) lineUp.cells.push({ pos, bagIndex: next.index });
	}
}

export const editorFeature: Feature = {
	calendar: [{ name: "the teams' day ends", when: daily(0), role: endDay }],
	login: sendLineUps,
	afterChange(player) {
		if (lineUpsOf.hasChanged(player)) sendLineUps(player);
	},
	rules: {
		CG_ROLE_COMBATHERO_QUERY: (player, mode) => player.send(team(player.role, mode)),
		CG_COMBAT_FORMATION_QUERY: (player) => player.send(formationList(player.role)),
		CG_COMBAT_POS_ATTR_QUERY: (player) => player.send(auraList(player.role)),
		CG_COMBAT_POS_QUERY(player, mode) {
			modeOfType(player, mode)?.opensEditor?.(player);
			player.send(positions(player, mode, true));
		},
		CG_COMBAT_POS_UPDATE: save,
		CG_LIANYU_SET_HELP_COMBATPOS: (player, pos) => announceHired(player, CombatType.abyss, pos),
		CG_DRILL_SET_HELP_COMBATPOS: (player, lender, pos) => announceHired(player, CombatType.trial, pos, lender),
		CG_HERO_UPDATE_ZDL(player, text) {
			const uuids = new Set(text.split("|"));
			// Goes through the bag, so unknown uuids are skipped and the answer is in bag order.
			const requested = heroesOf(player.role).bag.filter(({ uuid }) => uuids.has(uuid));
			const powers = requested.map((hero) => CombatHeroZdl.of({ uuid: hero.uuid, zdl: heroPower(hero, player.role) }));
			player.send(message("GC_HERO_UPDATE_ZDL", powers));
		},
		CG_HERO_UPDATE_ALL_POS(player, uuid) {
			const hero = heroesOf(player.role).bag.find((own) => own.uuid === uuid);
			demand(hero, "英雄不存在");
			// Takes the hero out of every mode's line-up, and refuses if one of them would be left
			// without a fighter.
			for (const lineUp of Object.values(lineUpsOf(player.role))) {
				if (!lineUp?.cells.some(({ bagIndex }) => bagIndex === hero.index)) continue;
				lineUp.cells = lineUp.cells.filter(({ bagIndex }) => bagIndex !== hero.index);
				demand(hasFighter(lineUp), "至少需要1个英雄出战");
			}
			freeBondSlots(player, [hero]);
			player.send(message("GC_HERO_UPDATE_ALL_POS"), humanInfo(player));
		},
	},
	commands: {
		reinforce: [
			"0-1",
			(player, isOpen) => {
				// Values other than 0 and 1 don't pass `within`. With 0, the loop below also
				// empties the reinforcement cell in all line-ups.
				reinforcementOf(player.role).forced = within(isOpen, 0, 1) === 1;
				for (const lineUp of Object.values(lineUpsOf(player.role))) {
					if (lineUp && !isOpen) lineUp.cells = lineUp.cells.filter(({ pos }) => pos !== REINFORCEMENT_CELL);
				}
				player.send(humanInfo(player));
			},
		],
	},
};
