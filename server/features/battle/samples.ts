// Battles for developers. None pays, or changes the state of a mode.
import { LianyuFightDataNet } from "../../../assets/Script/net/NetData";
import { adventures, combat, growth, heroes, story } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand, within } from "../../Refusal";
import { drawDistinct, pick } from "../../random";
import { sampleHero } from "../heroes/records";
import { itemData, rewardList } from "../itemData";
import {
	type BattleMode,
	battleOf,
	beginBattle,
	isFighting,
	lastReplay,
	PROLOGUE,
	type Setup,
	settleBattle,
	showReplay,
} from "./battles";
import { REINFORCEMENT_CELL, type Team } from "./Fight";
import { play } from "./play";
import { beginPrologue } from "./prologue";
import { findReplay } from "./replays";
import { sampleResult } from "./sampleResults";
import { auraOf, fighterOf, foeOf, npcCard } from "./teams";

const LEVEL = 100;
const STAR = 5;
const STRIKERS = [2, 3];
const LAST_TYPE = 23;
const ABYSS = 8;
const FLOORS = 2;
/** Of its life, who goes on to the next floor has at least so much. */
const RESTED = 0.7;
const TRIES = 200;
/** By mode. */
const BOSSES: Record<number, number | undefined> = { 11: 602201, 20: 602101, 23: 602102 };

const fighters = heroes.all.filter(({ kind, star }) => kind === "hero" && star >= STAR - 1);

/** Six heroes with a bond among them, and a dragon. */
export function sampleTeam(random: () => number): Team {
	const bond = pick(
		combat.bonds.filter((row) => row.heroes.length <= 3 && row.heroes.every((id) => fighters.includes(heroes.get(id)))),
		random,
	);
	const drawn = drawDistinct(fighters, random);
	// Teams of guards and priests alone would never finish.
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

const bossTeam = (id: number): Team => ({ formation: 1, fighters: [{ ...foeOf(id, 5, LEVEL, 0.6), isUndying: true }] });

const withLife = (team: Team, lifeOf: (cell: number) => number): Team => ({
	...team,
	fighters: team.fighters.map((fighter) => ({ ...fighter, life: lifeOf(fighter.cell) })),
});

/** Draws teams until the fight ends as wanted. Against a boss only the damage counts. */
export function sampleSetup(player: Player, type: number, isWon: boolean, own?: Team): Setup<null> {
	const { random } = player.world;
	const scene = combat.modes.find(({ id }) => id === type)?.scene || story.chapters[0].scene;
	const boss = BOSSES[type];
	for (let tries = 0; tries < TRIES; tries++) {
		// A team that is given may be a weak one.
		const foes = boss ? bossTeam(boss) : withLife(sampleTeam(random), () => (own ? 1 - tries / TRIES : 1));
		const teams: [Team, Team] = [own ?? sampleTeam(random), foes];
		const defender = npcCard(boss ? heroes.get(boss).name : "陪练队", teams[1]);
		const setup = { type, teams, scene, defender, seed: Math.floor(random() * 2 ** 31), data: null };
		if (boss || play(battleOf(player, setup).fight).isWon === isWon) return setup;
	}
	throw new Error("no even fight ended as wanted");
}

/** Its data is the mode's number. */
const sample: BattleMode<number> = {
	name: "sample",
	conclude: (_player, _outcome, type, replay) => sampleResult(type, replay),
};

const abyssSample: BattleMode<{ floor: number; team: Team }> = {
	name: "sample abyss",
	opening(_player, { floor }) {
		const { blessings, everyFive, first } = adventures.abyss;
		const info = LianyuFightDataNet.of({
			lv: floor,
			buffer: itemData(blessings[floor % blessings.length], 1),
			items: rewardList(everyFive),
			firstNeedLv: first[0].floor,
			firstItems: rewardList(first[0].reward),
		});
		return [message("GC_LIANYU_FIGHT_INFO", info)];
	},
	conclude(player, { isWon, units }, { floor, team }, replay) {
		if (!isWon || floor === FLOORS)
			return { ...sampleResult(ABYSS, replay), before: (end) => [message("GC_LIANYU_FIGHT_FINISH", end.items, [end])] };
		const rested = withLife(team, (cell) => Math.max(RESTED, units.find(({ pos }) => pos === cell)?.share ?? 0));
		return { after: () => beginFloor(player, floor + 1, sampleSetup(player, ABYSS, true, rested)) };
	},
};

const beginFloor = (player: Player, floor: number, setup: Setup<null>) =>
	beginBattle(player, abyssSample, { ...setup, data: { floor, team: setup.teams[0] } });

function beginSample(player: Player, type: number, isWon = 1) {
	if (within(type, 1, LAST_TYPE) === PROLOGUE) return beginPrologue(player);
	const setup = sampleSetup(player, type, isWon !== 0);
	if (type === ABYSS) beginFloor(player, 1, setup);
	else beginBattle(player, sample, { ...setup, data: type });
}

function replayLast(player: Player, asDefender = 0) {
	const battle = findReplay(player.world, lastReplay(player));
	demand(battle, "战斗不存在");
	const [own, other] = battle.cards;
	showReplay(player, asDefender ? { ...battle, cards: [other, own] } : battle);
}

export const sampleBattlesFeature: Feature = {
	modes: [sample, abyssSample],
	rules: {
		CG_LIANYU_FIGHT_FINISH(player) {
			demand(isFighting(player, ABYSS), "战斗不存在");
			settleBattle(player, ABYSS);
			player.send(message("GC_LIANYU_FIGHT_FINISH", [], []));
		},
	},
	commands: {
		battle: ["MODE [0-1]", beginSample],
		replay: ["[0-1]", replayLast],
	},
};
