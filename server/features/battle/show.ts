// A made-up battle for developers. It shows the client's effects one after the other, also some that no real skill
// uses.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL, REINFORCEMENT_SKILL } from "../../../assets/Script/configs/sharedNumbers";
import {
	CombatBufferConf,
	CombatBufferNet,
	CombatFrameNet,
	CombatHitNet,
	CombatSkillConf,
	CombatSkillData,
} from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { buffs, heroes, skills, type Target } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { battleOf, speedOf } from "./battles";
import type { Team } from "./Fight";
import { Cmd, Flag, Op } from "./FrameDraft";
import { play } from "./play";
import { foeOf, npcCard } from "./teams";
import type { Unit } from "./Unit";
import { battleMessages, buffConf, finishData, skillConf } from "./views";

/**
 * The reinforcement cell must stay last: `actOf` cuts off the last entry so that it aims only at
 * the other five cells.
 */
const CELLS = [2, 4, 6, 7, 9, REINFORCEMENT_CELL];
/**
 * A position on the second team is the cell plus 10, so these are the foes in cells 2, 4 and 6.
 */
const FOES = [12, 14, 16];
/** The change of life by a small hit, as a share of the unit's full life. */
const SCRATCH = -0.02;
const STUN = 501;
const BURN = 502;
const ICE = 505;
const STONE = 506;
const SHIELD = 524;
/**
 * `show` makes the conf for this id, from the conf of buff 531 with the command `revive`.
 */
const GHOST = 9001;

type Show = Partial<CombatSkillConf>;
/**
 * The share is a part of the unit's full life, negative for a loss. The fields in `more` are
 * applied last, so they can replace the computed life.
 */
type Hit = [pos: number, share: number, more?: Partial<CombatHitNet>];
type Change = [pos: number, op: number, bufferID: number, share?: number];

/**
 * Each id gets the cell at the same index, so a team can't have more ids than `CELLS` has entries.
 */
const team = (ids: number[]): Team => ({
	formation: 1,
	fighters: ids.map((id, at) => foeOf(id, CELLS[at], 100, 1)),
	dragon: { level: 1, skillLevel: 1, skill: 31111 },
});

/** Writes the frames of a battle, and keeps track of the units' life in them. */
class Programme {
	readonly frames: CombatFrameNet[] = [];
	readonly skills: CombatSkillConf[] = [];
	/**
	 * The key is the unit's position. Life carries over from one frame to the next, so the frames
	 * must be added in the order in which they play.
	 */
	readonly #life: Map<number, { hp: number; most: number }>;

	constructor(units: Unit[]) {
		this.#life = new Map(units.map(({ pos, hpStart, hpMax }) => [pos, { hp: hpStart, most: hpMax }]));
	}

	/** Adds a frame in which one unit uses a skill. `content` is the skill's text. */
	skill(content: string, show: Show, hits: Hit[], { by = 2, extras = [] as Hit[], changes = [] as Change[] } = {}) {
		// Ids count from 1 in the order of the calls, across all acts. Act 104 relies on this to
		// refer back to an earlier skill.
		const skillID = this.skills.length + 1;
		const usual = { attackAction: "attack", attackPart: "300", hitEffect: "Hit/slash", hitSound: "101", hitBack: 1 };
		const timing = { effectTime: 500, skillDelay: 100, screenMask: "0,0,0" };
		// `show` comes last and replaces the defaults. A `skillID` in it would also replace the
		// new id, and the frame would no longer find its skill.
		this.skills.push(CombatSkillConf.of({ skillID, content, contentType: 2, ...usual, ...timing, ...show }));
		const hitNet = ([pos, share, more]: Hit) => CombatHitNet.of({ pos, ...this.#change(pos, share), ...more });
		// Every hit changes the tracked life, so order matters: first the hits, then the extras,
		// and in `tick` the buff changes. A unit in two of these lists gets the later life in the
		// later one.
		const skill = CombatSkillData.of({
			attackPos: by,
			skillID,
			hitList: hits.map(hitNet),
			extraList: extras.map(hitNet),
		});
		this.tick(changes, { skillList: [skill], sayList: [{ pos: by, skillID }] });
	}

	/**
	 * Each change becomes an entry of its own, even if a unit occurs twice. Without a share, the
	 * entry only repeats the unit's current life.
	 */
	tick(changes: Change[], more: Partial<CombatFrameNet> = {}) {
		const bufferList = changes.map(([pos, op, bufferID, share = 0]) => ({
			pos,
			list: [CombatBufferNet.of({ op, bufferID, cnt: 1, round: 1, ...this.#change(pos, share) })],
		}));
		this.frames.push(CombatFrameNet.of({ round: 1, bufferList, ...more }));
	}

	reinforce(pos: number, cell: number) {
		// With a share of 0, `#change` only reads the life and returns no attributes. `attrs` must
		// follow it, or that empty list would replace the cell.
		const entry = CombatHitNet.of({ pos, ...this.#change(pos, 0), attrs: [{ key: 0, value: cell }] });
		const skill = CombatSkillData.of({ attackPos: pos, skillID: REINFORCEMENT_SKILL, extraList: [entry] });
		this.tick([], { skillList: [skill] });
	}

	#change(pos: number, share: number) {
		// An unknown position gets a throwaway record: the result is a life of 0 without
		// attributes, and nothing is stored.
		const life = this.#life.get(pos) ?? { hp: 0, most: 0 };
		const value = Math.round(life.most * share);
		// The life stays between 0 and the maximum, but the attribute keeps the full value. With a
		// maximum of 5000, a share of -0.02 gives -100; a unit with 30 left goes to 0, and the
		// client still receives -100.
		life.hp = Math.min(life.most, Math.max(0, life.hp + value));
		return { hpNow: life.hp, attrs: value ? [{ key: RoleAttr.HP_COMBAT, value }] : [] };
	}
}

const scratches = FOES.map((pos): Hit => [pos, SCRATCH]);
const element = (name: string): Show => ({ flyEffect: `Fly/${name}`, hitEffect: `Hit/${name}` });
const ready = { readyEffect: "Hit/buff", attackAction: "skill1", attackPart: "400" };

/**
 * Type 9 isn't here because it needs an extra hit, so it has its own function in `acts`. Objects
 * list whole-number keys in ascending order, so it still plays between 8 and 10.
 */
const fireTypes: Record<number, Show> = {
	0: {},
	1: { attackPart: "300,500,700", effectTime: 700 },
	2: ready,
	3: {},
	4: element("fire"),
	5: ready,
	6: { ...ready, cuoZhen: 1 },
	7: ready,
	8: element("ice"),
	10: { attackPart: "", effectTime: 300 },
	11: element("dark"),
	12: { ...ready, screenMask: "0,70,0" },
	13: { flyEffect: "Beam/thunder", hitEffect: "Hit/thunder" },
	14: { flyEffect: "Beam/light", hitEffect: "Hit/light" },
	15: element("wind"),
	16: { attackPart: "", effectTime: 300 },
	17: { ...element("arrow"), attackPart: "100,250,400", effectTime: 900 },
	18: ready,
	21: { ...element("arcane"), isFraming: 1 },
};

const great = { fireType: 6, attackAction: "skill1", attackPart: "400", cuoZhen: 1, effectTime: 700 };

/** The parts of the made-up battle. The command `show` with one of these numbers plays only that part. */
const acts: Record<number, ((programme: Programme) => void) | undefined> = {
	...Object.fromEntries(
		Object.entries(fireTypes).map(([type, show]) => [
			type,
			(programme: Programme) => programme.skill(`fireType ${type}`, { fireType: Number(type), ...show }, scratches),
		]),
	),
	9(programme) {
		const extras: Hit[] = [[7, -SCRATCH, { cmd: Cmd.number }]];
		programme.skill("fireType 9", { fireType: 9, contentType: 1 }, scratches, { extras });
	},
	101(programme) {
		// The index in the list is the kind of the effect, so this runs from `Big/fire,0` to
		// `Big/fire,8`.
		for (const [kind, name] of ["fire", "ice", "wind", "dark", "fire", "ice", "wind", "dark", "fire"].entries())
			programme.skill(`largeEffect ${kind}`, { ...great, largeEffect: `Big/${name},${kind}` }, scratches);
	},
	102(programme) {
		for (const hitBack of [1, 2, 10_080, 20_150])
			programme.skill(`hitBack ${hitBack}`, { fireType: 1, hitBack }, [[2, SCRATCH]], { by: 12 });
	},
	103(programme) {
		// biome-ignore format: a table
		const changes: Change[] = [
			[12, Op.added, STUN], [12, Op.added, ICE], [14, Op.added, STONE], [16, Op.added, STUN], [16, Op.added, BURN],
			[2, Op.added, SHIELD],
		];
		// The buffs are added in the same frame as the first hits. They stay on during the next
		// two frames, and are then removed one per frame.
		programme.skill("buff", {}, scratches, { changes });
		programme.skill("buff", { fireType: 4, ...element("fire") }, scratches, { by: 7 });
		programme.tick([[16, Op.ticks, BURN, SCRATCH]]);
		for (const [pos, , id] of changes) programme.tick([[pos, Op.removed, id]]);
	},
	104(programme) {
		programme.skill("dodge", { fireType: 1 }, [[12, 0, { flag: Flag.dodged }]]);
		// The attacker gains 2% of its life. If it is already full, its life stays the same, but
		// the number is still sent.
		const extras: Hit[] = [[2, -SCRATCH, { cmd: Cmd.number }]];
		programme.skill("critical", { fireType: 1 }, [[12, 3 * SCRATCH, { flag: Flag.critical }]], { extras });
		// A share of -1 takes the full life, so the unit ends at 0 whatever it had left. The
		// revival then brings it to 30%, and the second kill back to 0.
		programme.skill("kill", { fireType: 1 }, [[19, -1]]);
		programme.skill("revive", { hitEffect: "Hit/heal,bottom" }, [[19, 0.3, { cmd: Cmd.revive }]], { by: 19 });
		programme.skill("kill", { fireType: 1 }, [[19, -1]]);
		programme.tick([[19, Op.added, GHOST, 0.2]]);
		// This repeats the text of the revival, the last skill but one. If only this act plays,
		// five skills exist by now and the id is 4.
		programme.tick([], { sayList: [{ pos: 19, skillID: programme.skills.length - 1 }] });
		programme.tick([[19, Op.removed, GHOST, -1]]);
		programme.reinforce(20, 19);
	},
	105(programme) {
		const dark = { screenMask: "0,70,0", largeEffect: "Big/fire,3", quake: "8,6,200" };
		programme.skill("lie", { ...great, ...dark, lie: "1" }, scratches);
		programme.skill("lie", { ...great, ...dark, lie: "1,300,0.3" }, [[2, SCRATCH]], { by: 12 });
		programme.skill("screenCam", { ...great, screenCam: "3,1.3,500,300;2,1.2,800,300" }, scratches);
		programme.skill("movieEffect", { ...great, movieEffect: 1, attackAction: "skill2", attackPart: "900" }, scratches);
		programme.skill("dragon", { fireType: 5, largeEffect: "Big/fire,3" }, scratches, { by: 21 });
	},
};

/**
 * A target that isn't listed gives `undefined`, and `slice` then keeps all five cells.
 */
const TARGETS: Partial<Record<Target, number>> = {
	foe: 1,
	foeBack: 1,
	foeLow: 1,
	foeTop: 1,
	foe2: 2,
	foe3: 3,
	ally2: 2,
};

/** Returns a part of the battle that shows a skill of the catalogue. */
const actOf = (skillID: number) => (programme: Programme) => {
	const { name, effects } = skills.get(skillID);
	// The catalogue's id is dropped because `Programme.skill` gives out its own ids, and this one
	// would replace them.
	const { skillID: _, ...conf } = skillConf(skillID);
	// The first effect that heals or hurts decides what is shown, otherwise simply the first
	// effect.
	const { do: action, to = "foes" } =
		effects.find((effect) => effect.do === "heal" || effect.do === "hurt") ?? effects[0];
	// Whatever doesn't hurt is shown as a gain of 2% on the caster's own side. A skill that hurts
	// `foe2` takes cells 2 and 4, so it hits positions 12 and 14 for 2% each.
	const [side, share] = action === "hurt" ? [10, SCRATCH] : [0, -SCRATCH];
	const cells = CELLS.slice(0, -1).slice(0, TARGETS[to]);
	programme.skill(
		name,
		conf,
		cells.map((cell): Hit => [cell + side, share]),
	);
};

function show(player: Player, only?: number) {
	// If a hero has a skill with this number, the skill is shown, even if an act has the same
	// number. For 0 no hero is sought, so it plays act 0.
	const performer = heroes.all.find((hero) => only && hero.skills.includes(only));
	const chosen = only === undefined ? Object.values(acts) : [performer ? actOf(only) : acts[only]];
	// Without a number all acts play. A number that is neither a hero's skill nor an act is
	// refused here, before a battle is created.
	demand(chosen.every(Boolean));
	const teams: [Team, Team] = [
		team([performer?.id ?? 105004, 204003, 305004, 205004, 405003, 304002]),
		team([505003, 105006, 305009, 505007, 405006, 105008]),
	];
	const battle = battleOf(player, { type: CombatType.duel, teams, defender: npcCard("陪练队", teams[1]) });
	// The fight is really played, but only to get the units, the dragons and the result. The
	// programme's frames replace its own, so the result needn't match what is seen.
	const outcome = play(battle.fight);
	const programme = new Programme(outcome.units);
	for (const act of chosen) act?.(programme);

	const { frames, skills } = programme;
	const ghost = CombatBufferConf.of({ ...buffConf(531), bufferID: GHOST, cmd: "revive" });
	// These lists replace the ones that `battleMessages` would collect from the catalogue. The
	// skills must be passed because their ids exist only in this programme.
	const confs = { skills, buffs: [...buffs.all.map(({ id }) => buffConf(id)), ghost] };
	player.send(
		...battleMessages(battle, { ...outcome, frames }, { speed: speedOf(player), isVideo: true, ...confs }),
		message("GC_COMBAT_FINISH", finishData(battle, outcome, player.uuid, { isVideo: 1 })),
	);
}

export const showFeature: Feature = { commands: { show: ["[TYPE|SKILL]", show] } };
