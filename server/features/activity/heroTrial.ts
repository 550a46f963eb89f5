/*
 * Lets a player try out a hero in a battle between two ready-made teams. The player's own heroes
 * take no part, so the request needs only the hero's id, and the battle carries no data of its
 * own.
 */
import { TRIAL_HERO } from "../../../assets/Script/configs/ActivityType";
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { PanelId } from "../../../assets/Script/configs/PanelDefine";
import { operations } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { demand } from "../../Refusal";
import { type BattleMode, beginBattle } from "../battle/battles";
import { foeOf, foeTeam, npcCard } from "../battle/teams";
import { isOnShow } from "../town/operations";

const LEVEL = 60;

/**
 * Pairs of a cell and a hero's id. The hero that the player tries out joins them in the middle, and is stronger than
 * they are.
 */
const COMPANIONS = [
	[2, 204003],
	[7, 205004],
	[9, 304002],
];
const FOES = [
	[1, 601002],
	[2, 602001],
	[3, 601003],
	[7, 601003],
	[9, 601002],
];

const trial: BattleMode<null> = { name: "hero trial", conclude: () => ({}) };

export const heroTrialFeature: Feature = {
	modes: [trial],
	rules: {
		CG_ABS_ACT_HERO_COME_COMBAT(player, hero) {
			// The new hero can be tried only while its panel is on show. The fixed trial hero
			// needs no such check.
			const isFeatured = hero === operations.newHero.hero && isOnShow(player, PanelId.newHero);
			demand(hero === TRIAL_HERO || isFeatured, "这名英雄不在本期活动中");
			const [own, foes] = [foeTeam(COMPANIONS, LEVEL), foeTeam(FOES, LEVEL)];
			// The hero goes to cell 5, so COMPANIONS must leave that cell free.
			own.fighters.push(foeOf(hero, 5, LEVEL, 2.5));
			beginBattle(player, trial, {
				type: CombatType.heroTrial,
				teams: [own, foes],
				defender: npcCard("英雄试玩", foes),
				data: null,
			});
		},
	},
};
