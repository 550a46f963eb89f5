import { CombatType } from "../../../assets/Script/configs/CombatType";
import { GUIDE_HERO, REINFORCEMENT_CELL } from "../../../assets/Script/configs/sharedNumbers";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { type BattleMode, beginBattle, type Setup } from "./battles";
import type { Fighter, Team } from "./Fight";
import { foeOf, npcCard } from "./teams";

const LEVEL = 20;
/** With this seed, the fight follows the story: the reinforcement comes in the fifth of more than ten frames. */
const SEED = 1;

function cast(id: number, cell: number, speed: number, factor: number, more: Partial<Fighter> = {}): Fighter {
	const fighter = foeOf(id, cell, LEVEL, factor);
	return { ...fighter, attrs: { ...fighter.attrs, [RoleAttr.SPEED]: speed }, ...more };
}

function boss() {
	const rooster = cast(602001, 2, 150, 3.2);
	return { ...rooster, attrs: { ...rooster.attrs, [RoleAttr.HP]: 1380 } };
}

/** The boss's first hit kills the guard, the reinforcement takes his place, and the boss dies in the tenth frame. */
const prologueTeams = (): [Team, Team] => [
	{
		formation: 1,
		fighters: [
			cast(204003, 2, 190, 1, { life: 0.1 }),
			cast(103001, 4, 200, 2.2),
			cast(205004, 7, 180, 2.2),
			cast(GUIDE_HERO, 9, 120, 2.2),
			cast(105004, REINFORCEMENT_CELL, 210, 4),
		],
	},
	{ formation: 1, fighters: [boss(), cast(601002, 4, 110, 1.6), cast(601003, 6, 100, 1.6)] },
];

function prologueSetup(): Setup<null> {
	const teams = prologueTeams();
	return { type: CombatType.prologue, teams, defender: npcCard("序章", teams[1]), seed: SEED, data: null };
}

const prologue: BattleMode<null> = {
	name: "prologue",
	types: [CombatType.prologue],
	prepare: prologueSetup,
	// Open the town now, because a login during the prologue doesn't open it.
	conclude: (player) => ({ after: () => player.send(message("GC_ENTER_CITY")) }),
};

export const beginPrologue = (player: Player) => beginBattle(player, prologue, prologueSetup());

export const prologueFeature: Feature = { modes: [prologue], commands: { prologue: ["", beginPrologue] } };
