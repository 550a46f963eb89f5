import { expect, test } from "vitest";
import { mirror } from "../assets/Script/configs/CombatConstant";
import { stateAfter } from "../assets/Script/module/battle/FrameRules";
import { isPet, isYuanJun, sideOf } from "../assets/Script/module/battle/places";
import { type CombatFrameNet, RoleBase } from "../assets/Script/net/NetData";
import { decodeMessage, type MessageValues } from "../assets/Script/net/wire/protocol";
import { CombatData } from "../assets/Script/ui/battle/CombatData";
import { heroes } from "../catalogue";
import type { Fight, Team } from "../server/features/battle/Fight";
import { play } from "../server/features/battle/play";
import type { Battle } from "../server/features/battle/replays";
import { sampleTeam } from "../server/features/battle/samples";
import { fighterOf } from "../server/features/battle/teams";
import { battleMessages, finishData } from "../server/features/battle/views";
import { sampleHero } from "../server/features/heroes/records";
import { seeded } from "../server/random";

const cast = heroes.all.filter(({ kind }) => kind === "hero");

/** Returns a random team. `turn` chooses its first hero, so that all heroes occur. */
function teamWith(turn: number, random: () => number): Team {
	const { fighters, ...team } = sampleTeam(random);
	const [{ cell }, ...others] = fighters;
	return {
		...team,
		fighters: [fighterOf(sampleHero(cast[turn % cast.length].id, 9, 100), undefined, cell), ...others],
	};
}

test("1,000 encoded fights have the server's formations and lead to its result, for attacker and defender", () => {
	for (let seed = 0; seed < 1000; seed++) {
		const random = seeded(seed);
		const fight: Fight = { teams: [teamWith(seed, random), teamWith(7 * seed + 3, random)], maxRound: 15, seed };
		const cards: Battle["cards"] = [RoleBase.of({ uuid: "attacker" }), RoleBase.of({ uuid: "defender" })];
		const battle = { type: 2, scene: 2006, fight, cards };
		const outcome = play(fight);
		const isDefender = seed % 2 === 1;
		const viewer = cards[Number(isDefender)].uuid;
		const turn = isDefender ? mirror : Number;

		const [begin, ...pages] = battleMessages(battle, outcome, { speed: 1 }).map((one) => decodeMessage(one).values);
		const session = new CombatData(begin as MessageValues<"GC_COMBAT_BEGIN">, viewer);
		const formations = fight.teams.map(({ formation }) => formation);
		expect([session.atkFormation, session.defFormation]).toEqual(isDefender ? formations.reverse() : formations);
		for (const page of pages) session.addFrames(page[3] as CombatFrameNet[]);
		const state = stateAfter(session.heros, session.frames);

		const shown = outcome.units.map(({ pos }) => state.get(turn(pos)));
		const expected = outcome.units.map(({ hp, cell, side }) => [hp, turn(cell + 10 * side)]);
		expect([seed, shown.map((unit) => [unit?.hp, unit?.cell])]).toEqual([seed, expected]);

		const stands = (side: number) =>
			[...state.values()].some(({ hp, cell }) => hp > 0 && sideOf(cell) === side && !isPet(cell) && !isYuanJun(cell));
		const isWon = isDefender ? stands(-1) : !stands(1);
		expect([seed, Number(isWon)]).toEqual([seed, finishData(battle, outcome, viewer, {}).ret]);
	}
}, 60_000);
