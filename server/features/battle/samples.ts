import { CombatType } from "../../../assets/Script/configs/CombatType";
import { REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { combat, growth, heroes, story } from "../../../catalogue";
import type { Feature } from "../../Feature";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { drawDistinct, pick } from "../../random";
import { sampleHero } from "../heroes/records";
import { type BattleMode, battleOf, beginBattle, lastReplay, type Setup, showReplay } from "./battles";
import type { Team } from "./Fight";
import { play } from "./play";
import { beginPrologue } from "./prologue";
import { findReplay } from "./replays";
import { sampleResult } from "./sampleResults";
import { auraOf, fighterOf, foeOf, npcCard } from "./teams";

const LEVEL = 100;
const STAR = 5;
const STRIKERS = [2, 3];
const TRIES = 200;
/** The hero ids of the bosses, by mode. */
const BOSSES: Record<number, number | undefined> = {
	[CombatType.guildBoss]: 602201,
	[CombatType.lair]: 602101,
	[CombatType.demonLord]: 602102,
};

const fighters = heroes.all.filter(({ kind, star }) => kind === "hero" && star >= STAR - 1);

/** Six heroes, some of which share a bond, and a dragon. */
export function sampleTeam(random: () => number): Team {
	const bond = pick(
		combat.bonds.filter((row) => row.heroes.length <= 3 && row.heroes.every((id) => fighters.includes(heroes.get(id)))),
		random,
	);
	const drawn = drawDistinct(fighters, random);
	// Add mostly heroes who deal damage. Fights between guards and priests alone could last until the round limit.
	const others = drawn.filter(({ job }, at) => STRIKERS.includes(job) || at === 0).map(({ id }) => id);
	const formation = pick(combat.formations, random);
	const cells = [...formation.cells, REINFORCEMENT_CELL];
	const ids = [...new Set([...bond.heroes, ...others])].slice(0, cells.length);
	const placed = ids.slice(0, -1).sort((a, b) => heroes.get(a).job - heroes.get(b).job);
	return {
		formation: formation.id,
		fighters: [...placed, ...ids.slice(-1)].map((id, at) =>
			fighterOf(sampleHero(id, STAR, LEVEL), undefined, cells[at]),
		),
		attrs: auraOf(placed),
		bonds: [bond.id],
		dragon: { level: 1, skillLevel: 1, skill: pick(growth.dragon.skills, random).id },
	};
}

/**
 * Returns a team with a random hero for each of these jobs, all of the same level. The sixth hero is the reinforcement.
 */
export function teamOfJobs(jobs: number[], random: () => number): Team {
	const [{ id: formation, cells }, drawn] = [pick(combat.formations, random), drawDistinct(fighters, random)];
	const take = (job: number) => drawn.splice(drawn.map((hero) => hero.job).indexOf(job), 1)[0].id;
	const own = jobs.map((job, at) =>
		fighterOf(sampleHero(take(job), STAR, LEVEL), undefined, cells[at] ?? REINFORCEMENT_CELL),
	);
	return { formation, fighters: own };
}

const bossTeam = (id: number): Team => ({ formation: 1, fighters: [{ ...foeOf(id, 5, LEVEL, 0.6), isUndying: true }] });

/** Returns the setup of a fight between random teams that ends as `isWon` says. Against a boss, `isWon` is ignored. */
function sampleSetup(player: Player, type: number, isWon: boolean): Setup<null> {
	const { random } = player.world;
	const scene = combat.modes.find(({ id }) => id === type)?.scene || story.chapters[0].scene;
	const boss = BOSSES[type];
	for (let tries = 0; tries < TRIES; tries++) {
		const foes = boss ? bossTeam(boss) : sampleTeam(random);
		const teams: [Team, Team] = [sampleTeam(random), foes];
		const defender = npcCard(boss ? heroes.get(boss).name : "陪练队", teams[1]);
		const setup = { type, teams, scene, defender, seed: Math.floor(random() * 2 ** 31), data: null };
		if (boss || play(battleOf(player, setup).fight).isWon === isWon) return setup;
	}
	throw new Error("no even fight ended as wanted");
}

/** A battle for developers. Its data is the `CombatType` whose result it shows. */
const sample: BattleMode<number> = {
	name: "sample",
	conclude: (_player, _outcome, type, replay) => sampleResult(type, replay),
};

function beginSample(player: Player, type: number, isWon = 1) {
	if (within(type, 1, CombatType.demonLord) === CombatType.prologue) return beginPrologue(player);
	demand(type !== CombatType.abyss, "深渊的战斗请用 abyss 命令");
	beginBattle(player, sample, { ...sampleSetup(player, type, isWon !== 0), data: type });
}

function replayLast(player: Player, asDefender = 0) {
	const battle = findReplay(player.world, lastReplay(player));
	demand(battle, "战斗不存在");
	const [own, other] = battle.cards;
	showReplay(player, asDefender ? { ...battle, cards: [other, own] } : battle);
}

export const sampleBattlesFeature: Feature = {
	modes: [sample],
	commands: {
		battle: ["MODE [0-1]", beginSample],
		replay: ["[0-1]", replayLast],
	},
};
