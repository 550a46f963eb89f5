// The messages that show a battle to the client.
import { REINFORCEMENT_SKILL } from "../../../assets/Script/configs/sharedNumbers";
import {
	CombatBufferConf,
	CombatCmdConf,
	CombatFinishData,
	CombatFrameNet,
	CombatHelpNet,
	CombatHeroNet,
	CombatResultNet,
	CombatSkillConf,
	MoshouSkill,
} from "../../../assets/Script/net/NetData";
import { buffs, combat, growth, skills } from "../../../catalogue";
import { message } from "../../message";
import { buffText, dragonSkillFactor, skillText } from "../heroes/attributes";
import type { Team } from "./Fight";
import { Cmd, STRONGER } from "./FrameDraft";
import type { Outcome } from "./play";
import type { Battle } from "./replays";
import type { Unit } from "./Unit";

/** The most frames in one message. The length of a longer message could exceed the 16-bit number in its head. */
const FRAMES_A_PAGE = 30;
const FULL_SIZE = 10_000;
const SECONDS_AN_ACTION = 2;
const TEXT_ABOVE_ATTACKER = 2;

/** How the client shows skills that have no `show` in the catalogue, such as passives that heal. */
const PASSIVE_SHOW = { fireType: 0, attackPart: "300", hitEffect: "Hit/heal,bottom", hitSound: "130", skillDelay: 300 };
/**
 * How the client shows skills whose `largeEffect` in the catalogue begins with `Great/` or `Big/`: it darkens the
 * scene, shows the attacker's portrait and shakes the screen.
 */
const GREAT_SKILL_SHOW = { screenMask: "0,72,0", lie: "1", quake: "12,9,240" };
/**
 * Some big effects have a second part, which is drawn behind the figures. The key is the kind of the effect, the value
 * the kind of its second part.
 */
const BEHIND: Record<string, number | undefined> = { 3: 6, 7: 8 };
/** This number is added to a skill's id to show the skill without the attacker's portrait. */
const WITHOUT_PORTRAIT = 1_000_000;
/** The camera zooms in on melee skills, except for normal attacks and skills with `GREAT_SKILL_SHOW`. */
const CLOSE_UP = { screenCam: "110,1.14,3000,400" };
const MELEE = 1;
const THUMP = "102";
/** The kinds of buffs whose effect is shown at each tick. */
const TICKING = ["dot", "hot"];
const HARMLESS = /^Hit\/(heal|buff|weaken)/;

const GREATNESS = /^(Great|Big)\//;
const isGreat = (skillID: number) => GREATNESS.test(skills.find(skillID)?.show?.largeEffect ?? "");

export function skillConf(skillID: number) {
	const { name, kind, show } = skills.get(skillID % WITHOUT_PORTRAIT);
	const conf = CombatSkillConf.of({ skillID, screenMask: "0,0,0", ...(show ?? PASSIVE_SHOW) });
	if (kind !== "normal") Object.assign(conf, { contentType: TEXT_ABOVE_ATTACKER, content: name });
	const hasFullShow = GREATNESS.test(conf.largeEffect);
	if (hasFullShow) Object.assign(conf, GREAT_SKILL_SHOW, skillID > WITHOUT_PORTRAIT && { lie: "" });
	else if (kind !== "normal" && conf.fireType === MELEE) Object.assign(conf, CLOSE_UP);
	// Let hits push the target back, and give them a sound if they have none, unless they heal, buff or weaken it.
	if (!HARMLESS.test(conf.hitEffect)) Object.assign(conf, { hitSound: conf.hitSound || THUMP, hitBack: 1 });
	// Show a dragon's big effect on the foes, not on the dragon itself.
	if (conf.readyEffect.startsWith("Big/")) Object.assign(conf, { largeEffect: `${conf.readyEffect},3` });
	conf.largeEffect = conf.largeEffect.replace(/^(\w+\/\w+),(\d)$/, (front, name, kind) =>
		GREATNESS.test(name) && BEHIND[kind] ? `${front};${name}_di,${BEHIND[kind]}` : front,
	);
	if (kind === "dragon") Object.assign(conf, { readyEffect: "", cuoZhen: 1, movieEffect: 1, screenMask: "0,45,0" });
	return conf;
}

export function buffConf(bufferID: number) {
	const row = buffs.get(bufferID % STRONGER);
	const { id, name, kind, keepEffect = "", hitEffect = "", cmd = "", dieEffect = "", stack } = row;
	const desc = buffText(row, 1 + Math.floor(bufferID / STRONGER) / 100);
	const stacking = { canAppend: Number(stack > 1), appendCnt: stack };
	const looks = { keepEffect, hitEffect, dieEffect, validateEffect: TICKING.includes(kind) ? hitEffect : "" };
	return CombatBufferConf.of({ bufferID, name, desc, icon: String(id), cmd, ...looks, ...stacking });
}

const heroNet = ({ pos, row, fighter, hpMax, hpStart }: Unit) =>
	CombatHeroNet.of({
		pos,
		heroID: row.id,
		icon: row.id,
		body: row.id,
		name: row.name,
		camp: row.camp,
		grade: row.rarity,
		star: fighter.star,
		lv: fighter.level,
		hpMax,
		hpNow: hpStart,
		size: FULL_SIZE,
		isBoss: Number(!!fighter.isBoss),
		isGongMing: Number(!!fighter.isResonating),
	});

export function dragonSkill(id: number, lv: number, isOpen = true) {
	const row = skills.get(id);
	const index = growth.dragon.skills.findIndex((skill) => skill.id === id) + 1;
	const desc = skillText(row, dragonSkillFactor(lv));
	return MoshouSkill.of({ id, lv, index, desc, icon: String(id), name: row.name, state: Number(isOpen) });
}

const dragonNet = ({ pos, row: { id } }: Unit, { dragon }: Team) =>
	CombatHelpNet.of({
		pos,
		id,
		head: id,
		// The dragon's colour depends on its skill.
		body: dragon?.skill ?? id,
		skill: dragon ? [dragonSkill(dragon.skill, dragon.skillLevel)] : [],
	});

/** Returns the attributes that a bond gives, as text. The client translates the names in braces. */
const bondEffects = (attrs: number[][]) =>
	attrs.map(([key, value]) => `{${combat.attributes.find((row) => row.key === key)?.name}}+${value / 100}%`);

/** Returns the team's bonds in the form "name,attributes,quality", separated by "|". */
const bondText = ({ bonds = [] }: Team) =>
	combat.bonds
		.filter(({ id }) => bonds.includes(id))
		.map(({ name, attrs, quality }) => [name, bondEffects(attrs).join("　"), quality].join(","))
		.join("|");

export function bondDesc(attrs: number[][]) {
	const effects = bondEffects(attrs);
	return [effects.map((_, at) => `{${at + 1}}`).join("　"), ...effects].join("||");
}

export interface Showing {
	speed: number;
	isLogin?: boolean;
	passTime?: number;
	isVideo?: boolean;
	/** `skills` and `buffs` replace what the catalogue says about the skills and buffs in the frames. */
	skills?: CombatSkillConf[];
	buffs?: CombatBufferConf[];
}

/** Shows each fighter's portrait only once, by adding `WITHOUT_PORTRAIT` to the skill's id from the second time on. */
function portrayedOnce(frames: readonly CombatFrameNet[]) {
	const seen = new Set<number>();
	return frames.map((frame) => {
		const great = frame.skillList.find(({ skillID }) => isGreat(skillID));
		if (!great) return frame;
		if (!seen.has(great.attackPos)) {
			seen.add(great.attackPos);
			return frame;
		}
		const again = <Use extends { skillID: number }>(use: Use) =>
			use.skillID === great.skillID ? { ...use, skillID: use.skillID + WITHOUT_PORTRAIT } : use;
		return CombatFrameNet.of({ ...frame, skillList: frame.skillList.map(again), sayList: frame.sayList.map(again) });
	});
}

function confsOf(frames: readonly CombatFrameNet[]) {
	const skillIds = frames.flatMap(({ skillList, sayList }) => [...skillList, ...sayList].map(({ skillID }) => skillID));
	const buffIds = frames.flatMap(({ bufferList }) =>
		bufferList.flatMap(({ list }) => list.map(({ bufferID }) => bufferID)),
	);
	return {
		skills: [...new Set(skillIds)]
			.filter((id) => id !== REINFORCEMENT_SKILL && skills.find(id % WITHOUT_PORTRAIT))
			.map(skillConf),
		buffs: [...new Set(buffIds)].filter((id) => buffs.find(id % STRONGER)).map(buffConf),
	};
}

/** Returns the messages that show a battle: `GC_COMBAT_BEGIN`, then all frames in pages. */
export function battleMessages(
	{ type, scene, fight, cards }: Battle,
	{ frames: played, units, dragons }: Outcome,
	showing: Showing,
) {
	const frames = portrayedOnce(played);
	const { teams, maxRound } = fight;
	const { speed, isLogin = false, passTime = 0, isVideo = false, ...confs } = { ...confsOf(frames), ...showing };
	const isFirst = (unit: Unit) => Number(unit.side === 1 && !!unit.fighter.isBoss);
	const cast = [...units].sort((a, b) => a.side - b.side || isFirst(b) - isFirst(a));
	// biome-ignore format: the values in their groups
	const begin = message(
		"GC_COMBAT_BEGIN", Number(isLogin), type, passTime,
		cast.map(heroNet), dragons.map((unit) => dragonNet(unit, teams[unit.side])), scene,
		confs.skills, [CombatCmdConf.of({ cmd: Cmd.revive })], confs.buffs, speed, [], [],
		cards[0].name, cards[1].name, cards[0].uuid, cards[1].uuid, maxRound, Number(isVideo), 0,
		bondText(teams[0]), bondText(teams[1]), teams[0].formation, teams[1].formation, 0, [],
	);
	const count = Math.max(1, Math.ceil(frames.length / FRAMES_A_PAGE));
	const pages = Array.from({ length: count }, (_, page) =>
		message(
			"GC_COMBAT_FRAME",
			0,
			Number(page === count - 1),
			type,
			frames.slice(page * FRAMES_A_PAGE, (page + 1) * FRAMES_A_PAGE),
		),
	);
	return [begin, ...pages];
}

export const secondsOf = ({ actions }: Outcome) => actions * SECONDS_AN_ACTION;

const resultNet = ({ pos, row, fighter, dealt, taken, healed, isAlive }: Unit) =>
	CombatResultNet.of({
		pos,
		hurt: dealt,
		beHurt: taken,
		hp: healed,
		isDie: Number(!isAlive),
		heroID: row.id,
		head: row.id,
		body: String(row.id),
		name: row.name,
		camp: row.camp,
		grade: row.rarity,
		lv: fighter.level,
		star: fighter.star,
	});

/**
 * Returns the contents of a result message. By default, `ret` is 1 if the viewer's side has won. For viewers who didn't
 * fight, the attacker's side counts. `own` replaces these values.
 */
export function finishData({ type, cards }: Battle, outcome: Outcome, viewer: string, own: Partial<CombatFinishData>) {
	const isDefender = cards[1].uuid === viewer;
	return CombatFinishData.of({
		type,
		ret: Number(outcome.isWon !== isDefender),
		self: cards[0],
		target: cards[1],
		oldLv: cards[0].lv,
		result: [...outcome.units, ...outcome.dragons].map(resultNet),
		combatTime: secondsOf(outcome),
		...own,
	});
}
