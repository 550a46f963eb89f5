/*
 * Plays whole fights from fixed seeds and compares their frames, units and counters with the rules
 * of battle. Random teams serve for rules that must hold in any fight and for the balance between
 * equal sides. Small duels between copies of one warrior isolate a single rule, so that its number
 * or its list of skills can be predicted. Helpers reduce the frames to the casts or buff changes
 * that a test compares.
 */
import { expect, test, vi } from "vitest";
import { REINFORCEMENT_SKILL } from "../../../assets/Script/configs/sharedNumbers";
import type { CombatFrameNet } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { skills } from "../../../catalogue";
import { seeded } from "../../random";
import type { Fight, Fighter, Team } from "./Fight";
import { Cmd, Op } from "./FrameDraft";
import { play } from "./play";
import { sampleTeam, teamOfJobs } from "./samples";

function evenFight(seed: number): Fight {
	const random = seeded(seed);
	return { teams: [sampleTeam(random), sampleTeam(random)], maxRound: 15, seed };
}

/**
 * Damage is negative and healing is positive. An entry that doesn't change the life counts as 0.
 */
const changeOf = ({ attrs }: { attrs: { key: number; value: number }[] }) =>
	attrs.find(({ key }) => key === RoleAttr.HP_COMBAT)?.value ?? 0;

test("frames are as the client's playback expects them", () => {
	const broken = new Set<string>();
	for (let seed = 0; seed < 500; seed++) {
		const { frames, units, isWon } = play(evenFight(seed));
		const hold = (promise: string, holds: boolean) => holds || broken.add(`${promise} (seed ${seed})`);
		const hp = new Map(units.map(({ pos, hpStart }) => [pos, hpStart]));
		const stacks = new Map<string, number>();
		let fallen: number[] = [];
		for (const { skillList, bufferList } of frames) {
			const hits = skillList.flatMap(({ hitList }) => hitList);
			const changes = bufferList.flatMap(({ pos, list }) => list.map((entry) => ({ ...entry, pos })));
			const entries = [...hits, ...skillList.flatMap(({ extraList }) => extraList), ...changes];
			hold("no frame is empty", entries.length > 0);
			hold("a unit is hit once", new Set(hits.map(({ pos }) => pos)).size === hits.length);
			hold("nothing ticks in an attack", skillList.length === 0 || changes.every(({ op }) => op !== Op.ticks));
			fallen = [];
			for (const pos of new Set(entries.map((entry) => entry.pos))) {
				const own = entries.filter((entry) => entry.pos === pos);
				const [before, now] = [Number(hp.get(pos)), own[0].hpNow];
				const expected = before + own.reduce((sum, entry) => sum + changeOf(entry), 0);
				// All entries of a unit in one frame must show its life after the whole frame.
				// With 300 before, a hit of -100 and a heal of 30 must both show 230, and a hit of
				// -500 must show 0.
				hold(
					"the numbers add up",
					own.every(({ hpNow }) => hpNow === now) && (now === expected || (now === 0 && expected <= 0)),
				);
				hold("the dead only rise", before > 0 || hits.some((hit) => hit.pos === pos && hit.cmd === Cmd.revive));
				hp.set(pos, now);
				if (now === 0) fallen.push(pos);
			}
			for (const { pos, bufferID, op, cnt } of changes.filter((change) => change.op !== Op.ticks)) {
				const count = (stacks.get(`${pos} ${bufferID}`) ?? 0) + (op === Op.added ? cnt : -cnt);
				stacks.set(`${pos} ${bufferID}`, count);
				hold("buffs are counted", count >= 0 && !fallen.includes(pos));
			}
			// A unit that dies loses its buffs without a message, so its counts start again from
			// nothing. `parseInt` reads the position before the space in the key.
			for (const key of stacks.keys()) if (fallen.includes(Number.parseInt(key, 10))) stacks.delete(key);
		}
		hold(
			"it ends in the result",
			units.every((unit) => hp.get(unit.pos) === unit.hp),
		);
		// `fallen` still holds the deaths of the last frame here. A fight that isn't won can also
		// end at the round limit, without a death.
		hold("the last kill is the last frame", !isWon || fallen.length > 0);
	}
	expect([...broken].slice(0, 5)).toEqual([]);
});

test("a fight is always the same, also after it was saved, and equal teams win equally often", () => {
	const fight = evenFight(1);
	expect(play(JSON.parse(JSON.stringify(fight))).frames).toEqual(play(fight).frames);
	const wins = Array.from({ length: 300 }, (_, seed) => play(evenFight(seed))).filter(({ isWon }) => isWon);
	// This accepts 121 to 179 wins. A fight that reaches the round limit counts as not won.
	expect(Math.abs(wins.length - 150)).toBeLessThan(30);
});

test("nine in ten fights between equal teams of six take 21 to 43 actions, if each side has one guard and one priest", () => {
	const random = seeded(1);
	const team = () => teamOfJobs([1, 2, 2, 3, 4, 3], random);
	const fights = Array.from({ length: 1000 }, (_, seed) => play({ teams: [team(), team()], maxRound: 15, seed }));
	expect(fights.filter(({ actions }) => actions >= 21 && actions <= 43).length).toBeGreaterThanOrEqual(900);
});

/**
 * Plays a fight between copies of one warrior, whose fields `own` and `foes` can change. By default, there are no
 * critical hits, and the attacker's side acts first.
 */
function duel(own: Partial<Fighter>[], foes: Partial<Fighter>[], maxRound = 1) {
	// The given attributes are merged into the defaults, while other given fields replace theirs.
	// Several fighters on a side need cells of their own, since the default is 2.
	const team = (fighters: Partial<Fighter>[], speed: number): Team => ({
		formation: 1,
		fighters: fighters.map((one) => ({
			id: 105005,
			cell: 2,
			level: 1,
			star: 5,
			skills: [],
			...one,
			attrs: { 101: 1000, 102: 1000, 103: 10_000, 104: speed, 105: -500, ...one.attrs },
		})),
	});
	return play({ teams: [team(own, 200), team(foes, 100)], maxRound, seed: 3 });
}

test("a dragon's song gives more if its skill has a higher level", () => {
	const [SONG, tough] = [31113, { 101: 1000, 102: 1000, 103: 100_000, 104: 100, 105: -500 }];
	const warrior: Team = {
		formation: 1,
		fighters: [{ id: 105005, cell: 2, level: 1, star: 5, skills: [], attrs: tough }],
	};
	// Only the skill level differs between the two fights. The damage is read from the warrior and
	// not from the dragon, so the song must act through the warrior.
	const dealtAt = (skillLevel: number) => {
		const singer = { ...warrior, dragon: { level: 1, skill: SONG, skillLevel } };
		return play({ teams: [singer, warrior], maxRound: 3, seed: 3 }).units[0].dealt;
	};
	expect(dealtAt(20)).toBeGreaterThan(dealtAt(1));
});

const casts = (frames: CombatFrameNet[]) => frames.flatMap(({ skillList }) => skillList);
const having = (...ids: number[]) => ({ skills: ids.map((id) => [id, 1]) });

// An attack of 1000 against a defence of 1000 gives 1000² / (1000 + 1000) = 500. The advantage of
// a camp adds a quarter to that. The rune raises the attack to 1120 and then the result by a
// fifth, to about 710.
test.each([
	["attack against equal defence", {}, {}, 500],
	["a camp with an advantage", {}, { id: 305004 }, 625],
	["a critical hit against a tough target", { attrs: { 105: 10_000, 109: 5000 } }, { attrs: { 114: 2000 } }, 900],
	["only the bonuses for its kind of damage", { attrs: { 108: 1000, 111: 1000, 112: 9000 } }, {}, 600],
	["reductions, which leave a fifth", {}, { attrs: { 117: 5000, 119: 5000 } }, 100],
	["a rune with more damage against unhurt targets", having(217, 6401), {}, 1.2 * (1120 ** 2 / 2120)],
	["a skill at a higher level", { skills: [[402, 3]] }, {}, 600 * 1.16],
])("damage: %s", (_, own, foe, expected) => {
	const [{ hitList }] = casts(duel([own], [foe]).frames);
	// The damage may be about 5% off, so an expected 500 accepts 475 to 525.
	expect(Math.abs(-changeOf(hitList[0]) / expected - 1)).toBeLessThan(0.051);
});

test.each([
	["the nearest row of the front", 101, [11]],
	["the back", 35041, [19]],
	["the front column", 402, [11, 13]],
	["the strongest", 404, [14]],
])("targets: %s", (_, skill, expected) => {
	// A skill that isn't active is left out, so that the warrior falls back to its normal attack.
	const own = { cell: 1, ...(skills.get(skill).kind === "active" && having(skill)) };
	const [{ hitList }] = casts(
		duel([own], [{ cell: 3 }, { cell: 1 }, { cell: 4, attrs: { 101: 2000 } }, { cell: 9 }]).frames,
	);
	expect(hitList.map(({ pos }) => pos)).toEqual(expected);
});

test("a taunt attracts the attack, and thorns and life steal depend on the life that was lost", () => {
	// The second foe is the fastest, so its cast comes first and the warrior's comes second.
	// Starting at half its life leaves the warrior room to heal. If the target loses 500, the
	// warrior gets 90 back and loses 150 to the thorns.
	const { frames } = duel([{ life: 0.5, ...having(209) }], [{}, { cell: 9, attrs: { 104: 300 }, ...having(54021) }]);
	const { hitList, extraList } = casts(frames)[1];
	const lost = -changeOf(hitList[0]);
	expect([hitList[0].pos, extraList.map(changeOf)]).toEqual([19, [Math.round(lost * 0.18), -Math.round(lost * 0.3)]]);
});

test("a dead unit revives once, then a reinforcement replaces it; a boss survives all rounds", () => {
	const killer = { attrs: { 101: 1e6 } };
	const fight = duel([killer], [having(226), { cell: 10 }], 15);
	const shown = casts(fight.frames).filter(({ attackPos, skillID }) => attackPos < 10 || skillID !== 101);
	expect(shown.map(({ skillID }) => skillID)).toEqual([101, 226, 101, REINFORCEMENT_SKILL, 101]);
	const { isWon, units, frames } = duel([killer], [{ isUndying: true }], 8);
	const total = casts(frames).findLast(({ attackPos }) => attackPos === 2)?.hitList[0].attrs[1];
	expect([fight.isWon, isWon, total]).toEqual([true, false, { key: RoleAttr.HT_COUNT, value: units[1].taken }]);
});

// A fighter that kills with its first hit, and dies if the target has thorns.
const frail = { attrs: { 101: 1e6, 103: 10 } };
// The duel lasts one round. If both revive, the attacker rises first, and the last 101 is the
// defender's own turn, which still follows in that round.
test.each([
	["nobody is left", [frail], [having(210)], [101], false],
	["one revives", [{ ...frail, ...having(226) }], [having(210)], [101, 226], true],
	["both revive", [{ ...frail, ...having(226) }], [having(210, 226)], [101, 226, 226, 101], false],
	["its reinforcement is left", [frail, { cell: 10 }], [having(210)], [101, REINFORCEMENT_SKILL], true],
])("two units die at once, and %s", (_, own, foes, shown, isWon) => {
	const fight = duel(own, foes);
	expect([casts(fight.frames).map(({ skillID }) => skillID), fight.isWon]).toEqual([shown, isWon]);
});

test.each([
	["a stun costs the turn", 501, []],
	["silence leaves the normal attack", 507, [101]],
	["a taunt on the unit itself changes nothing", 530, [402]],
])("%s", (_, buff, shown) => {
	const start = skills.get(211);
	// Replaces the effects of a passive, so that the buff is there before the first turn and lasts
	// for that turn only.
	const spy = vi.spyOn(start, "effects", "get").mockReturnValue([{ do: "buff", buff, to: "self", rounds: 1 }]);
	const { frames } = duel([having(211, 402)], [{ attrs: { 101: 1 } }], 2);
	// The catalogue's row is shared, so its real effects must be back before another test uses
	// them.
	spy.mockRestore();
	const own = (round: number) =>
		casts(frames.filter((frame) => frame.round === round)).flatMap((cast) => (cast.attackPos < 10 ? cast.skillID : []));
	// In round 2, the buff is gone. Skill 402 is then ready, unless it was used in round 1, which
	// leaves the normal attack.
	expect([own(1), own(2)]).toEqual([shown, [shown[0] === 402 ? 101 : 402]]);
});

const buffChanges = (frames: CombatFrameNet[]) =>
	frames.flatMap(({ round, bufferList }) =>
		bufferList.flatMap(({ pos, list }) => list.map(({ op }) => ({ round, pos, op }))),
	);

test.each([
	["the weakest", 34021],
	["the two weakest", 44011],
])("a skill that heals %s gives its buff to the same units", (_, skill) => {
	// The lives are close together. If the buff chose its targets again after the heal, it could
	// reach another ally than the heal did.
	const allies = [
		{ cell: 4, life: 0.3 },
		{ cell: 5, life: 0.4 },
		{ cell: 6, life: 0.45 },
	];
	const { frames } = duel([{ cell: 2, ...having(skill) }, ...allies], [{}], 2);
	const { skillList, bufferList } = frames.find((frame) => casts([frame])[0]?.skillID === skill) as CombatFrameNet;
	const healed = skillList[0].hitList.map(({ pos }) => pos);
	expect(bufferList.map(({ pos }) => pos)).toEqual(healed);
});

test.each([
	[
		"gives itself for two rounds holds in its next two turns",
		307,
		[
			[2, Op.added],
			[4, Op.removed],
			[5, Op.added],
		],
	],
	["renews in time never ends", 34021, [[1, Op.added]]],
])("a buff that a unit %s", (_, skill, expected) => {
	// In the first case, the buff comes in round 2 with two rounds, has one left in round 3 and
	// none in round 4, and goes at the end of that turn. The weak foe keeps the warrior alive for
	// all five rounds.
	const changes = buffChanges(duel([having(skill)], [{ attrs: { 101: 1 } }], 5).frames);
	expect(changes.map(({ round, op }) => [round, op])).toEqual(expected);
});
