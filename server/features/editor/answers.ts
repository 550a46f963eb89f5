// The messages to the client about line-ups and formations.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CHAPTER } from "../../../assets/Script/configs/sharedNumbers";
import {
	CombatFormationNet,
	CombatPosAttrNet,
	CombatPosAttrSubNet,
	CombatPosHelpNet,
	CombatPosNet,
	CombatTypeNet,
} from "../../../assets/Script/net/NetData";
import { combat, stages } from "../../../catalogue";
import { message } from "../../message";
import type { Player } from "../../Player";
import type { Role } from "../../Role";
import { ownerOf, roleState, sessionState } from "../../world/state";
import { teamOf } from "../battle/teams";
import { summedAttrs } from "../heroes/attributes";
import { attrList } from "../items/itemData";
import { chapterOf, LAST_STAGE, storyOf } from "../story/story";
import { dragonOf, openSkills } from "../treasure/dragon";
import { isChapterComplete } from "../treasure/seals";
import { bondSlots, modeRow } from "./bonds";
import { dropCopies, lineUpFor, lineUpsOf, teamPower } from "./formations";

/** The modes in the editor's menu. */
const MENU = [CombatType.mainLine, CombatType.leagueDefence, CombatType.king];

/**
 * `forced` is set if a developer has unlocked or locked the reinforcement's cell. Otherwise, the cell opens when the
 * player has completed the chapter `REINFORCEMENT_CHAPTER` of the seals.
 */
export const reinforcementOf = roleState("reinforcement", () => ({}) as { forced?: boolean });

export const isReinforcementOpen = (role: Role) =>
	reinforcementOf.peek(ownerOf(role)).forced ?? isChapterComplete(role, REINFORCEMENT_CHAPTER);

const modes = combat.modes.map(({ id, name, need, skip }) =>
	CombatTypeNet.of({ type: id, name, needLv: need, isQuickTime: skip }),
);

const sceneOf = (player: Player, mode: number) =>
	modeRow(mode).scene || chapterOf(stages.get(Math.min(storyOf.peek(player).won + 1, LAST_STAGE))).scene;

/**
 * Returns the message with a mode's line-up. With `opensEditor`, it is for the formation editor, whose menu shows the
 * sent modes. Otherwise, the client only stores the line-up. The message then contains all modes, because the client
 * needs their rules for skipping battles.
 */
export function positions(player: Player, mode: number, opensEditor: boolean) {
	const { role } = player;
	const { formation, cells, dragonSkill = 0 } = lineUpFor(role, mode);
	const isTold = opensEditor || !!lineUpsOf(role)[mode];
	const skills = openSkills(dragonOf(role));
	const skill = skills[dragonSkill - 1];
	return message(
		"GC_COMBAT_POS_QUERY",
		opensEditor ? modes.filter(({ type }) => MENU.includes(type)) : modes,
		formation,
		isTold ? cells.map((cell) => CombatPosNet.of(cell)) : [],
		skill ? [CombatPosHelpNet.of({ id: dragonSkill })] : [],
		mode,
		sceneOf(player, mode),
		Number(isReinforcementOpen(role)),
		0,
		Number(opensEditor),
		mode,
		// 1 while the dragon is sealed and has no skills to choose from.
		Number(skills.length === 0),
		String(skill ?? ""),
		teamPower(role, mode),
	);
}

/** The line-up of each mode as it was last sent to the client. */
const sentOf = sessionState("told line-ups", () => ({}) as Record<string, string>);

/**
 * Sends the line-ups that have changed since they were last sent, or were dropped. The client needs them to know which
 * heroes are in a team.
 */
export function sendLineUps(player: Player) {
	dropCopies(player.role);
	if (!player.isOnline) return;
	const sent = sentOf(player);
	for (const [key, lineUp] of Object.entries(lineUpsOf(player.role))) {
		const now = JSON.stringify(lineUp);
		if (now === sent[key]) continue;
		sent[key] = now;
		player.send(positions(player, Number(key), false), bondSlots(player.role, Number(key)));
	}
}

export function team(role: Role, mode: number) {
	const indexes = lineUpFor(role, mode).cells.map(({ bagIndex }) => bagIndex);
	return message("GC_ROLE_COMBATHERO_QUERY", mode, teamPower(role, mode), indexes, 0);
}

export function formationList({ level }: Role) {
	const rows = combat.formations.map(({ id, name, need, cells }) =>
		CombatFormationNet.of({ id, name, icon: id, lv: need, list: [...cells] }),
	);
	return message("GC_COMBAT_FORMATION_QUERY", rows, level);
}

/**
 * Returns the message about auras, which are attributes that a team gets for the camps of its heroes. The row of camp 0
 * is for heroes of different camps.
 */
export function auraList(role: Role) {
	const rows = [...combat.camps, { id: 0, name: "五阵营" }].map(({ id, name }) => {
		const steps = combat.auras.filter(({ different }) => !!different === (id === 0));
		const list = steps.map(({ count, attrs }) => CombatPosAttrSubNet.of({ cnt: count, attrs: attrList(attrs) }));
		return CombatPosAttrNet.of({ camp: id, name, list });
	});
	return message(
		"GC_COMBAT_POS_ATTR_QUERY",
		rows,
		attrList(summedAttrs(teamOf(role, CombatType.mainLine).attrs ?? [])),
	);
}
