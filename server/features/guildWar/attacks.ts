// Attacks on strongholds in guild wars, by players and by computer-controlled members.
import { CombatType } from "../../../assets/Script/configs/CombatType";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { RUIN_FIGHTS } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue } from "../../../catalogue";
import { pick } from "../../random";
import type { World } from "../../world/World";
import { battleOf } from "../battle/battles";
import type { Team } from "../battle/Fight";
import { play } from "../battle/play";
import { keepReplay } from "../battle/replays";
import { teamOf } from "../battle/teams";
import { guilds } from "../guild/state";
import { roleBase } from "../player/role";
import { recordStrength } from "./foes";
import {
	type Attack,
	buffAttrs,
	campaignOf,
	type Hold,
	holderOf,
	type Side,
	totalOf,
	veteranOf,
	type WarRecord,
} from "./state";
import { WAR_LASTS } from "./warTime";

const rules = catalogue.war;
/**
 * The chance that a computer-controlled member attacks a ruin (a stronghold without stars) if it can choose between
 * ruins and other strongholds.
 */
const RUIN_SHARE = 0.25;

export type Plan = Pick<Attack, "side" | "attacker" | "target" | "difficulty" | "isRuin">;

export const canBeAttacked = ({ stars, ruinFights }: Pick<Hold, "stars" | "ruinFights">) =>
	stars > 0 || ruinFights < RUIN_FIGHTS;

/**
 * An attack on a ruin, a stronghold without stars, is fought and paid at the first difficulty, whichever one the
 * request names.
 */
export const termsOf = (difficulty: number, isRuin: boolean) => rules.diffs[isRuin ? 0 : difficulty - 1];

function warTeam(world: World, { holds, buff }: Side, place: number, percent = 100): Team {
	const team = teamOf(holderOf(world, holds[place]).readonlyRole, CombatType.guildWar);
	for (const { attrs } of team.fighters)
		for (const key of [RoleAttr.ATK, RoleAttr.DEF, RoleAttr.HP]) attrs[key] = ((attrs[key] ?? 0) * percent) / 100;
	return { ...team, attrs: [...(team.attrs ?? []), ...buffAttrs(buff)] };
}

/**
 * Starts an attack. Uses up one of the attacker's attacks. If the target is a ruin, also uses up one of the fights that
 * are allowed against it.
 */
export function startAttack(world: World, war: WarRecord, order: Omit<Plan, "isRuin">) {
	const [own, foe] = [war.sides[order.side], war.sides[1 - order.side]];
	const hold = foe.holds[order.target];
	const plan: Plan = { ...order, isRuin: hold.stars === 0 };
	own.holds[plan.attacker].attacks++;
	if (plan.isRuin) hold.ruinFights++;
	for (const fighter of [own.holds[plan.attacker], hold]) recordStrength(holderOf(world, fighter));
	const { power } = termsOf(plan.difficulty, plan.isRuin);
	const teams: [Team, Team] = [warTeam(world, own, plan.attacker), warTeam(world, foe, plan.target, power)];
	return {
		plan,
		setup: { type: CombatType.guildWar, teams, defender: roleBase(holderOf(world, hold).readonlyRole, hold.power) },
	};
}

function addToVeteran(world: World, hold: Hold, action: "star" | "merit" | "defend", count: number) {
	const holder = holderOf(world, hold);
	if (!holder.isComputed) veteranOf(holder.role)[action] += count;
}

/** Records a finished attack. Stars that others have taken meanwhile can't be taken again. */
export function recordAttack(world: World, war: WarRecord, plan: Plan, isWon: boolean, replay: string) {
	const own = war.sides[plan.side];
	const [attacker, hold] = [own.holds[plan.attacker], war.sides[1 - plan.side].holds[plan.target]];
	const terms = termsOf(plan.difficulty, plan.isRuin);
	const [stars, merit] = isWon ? [Math.min(terms.star, hold.stars), terms.merit] : [0, 0];
	hold.stars -= stars;
	hold.hasNews ||= stars > 0;
	attacker.starsWon += stars;
	attacker.merit += merit;
	if (!isWon) hold.defended++;
	if (isWon && plan.isRuin) own.buff = Math.min(own.buff + 1, rules.buff.max);
	if (stars > 0 && hold.stars === 0 && guilds.peek(world, own.id)) campaignOf(world, own).ruin++;
	addToVeteran(world, attacker, "star", stars);
	addToVeteran(world, attacker, "merit", merit);
	addToVeteran(world, hold, "defend", Number(!isWon));
	const afterwards = { buff: own.buff, total: totalOf(own, "starsWon") };
	war.attacks.push({ ...plan, time: world.now, isWon, stars, merit, ...afterwards, replay });
}

/** Picks a target that the attacker can hope to beat, or else the weakest. */
function chooseTarget({ random }: World, { power }: Hold, { holds }: Side) {
	const daredAt = (hold: Hold) => rules.diffs.filter((terms) => (hold.power * terms.power) / 100 <= power);
	const open = holds.filter(canBeAttacked);
	const dared = open.filter((hold) => daredAt(hold).length > 0);
	const wantsRuin = random() < RUIN_SHARE;
	const liked = dared.filter(({ stars }) => (stars === 0) === wantsRuin);
	const choices = [liked, dared, open.slice(-1)].find(({ length }) => length > 0);
	if (!choices) return undefined;
	const hold = pick(choices, random);
	return { target: holds.indexOf(hold), difficulty: 1 + Math.floor(random() * daredAt(hold).length) };
}

/** Fights the attacks that are due for computer-controlled members. Their attacks are spread over the war. */
export function makeSorties(world: World, war: WarRecord) {
	const elapsed = (world.now - war.start) / WAR_LASTS;
	for (const [side, { holds }] of war.sides.entries()) {
		for (const [attacker, hold] of holds.entries()) {
			const delay = ((attacker * 0.618 + side / 2) % 1) * 0.9;
			const holder = holderOf(world, hold);
			if (!holder.isComputed || hold.attacks >= elapsed * rules.attacks - delay) continue;
			const choice = chooseTarget(world, hold, war.sides[1 - side]);
			if (!choice) continue;
			const { plan, setup } = startAttack(world, war, { side, attacker, ...choice });
			const battle = battleOf(holder, setup);
			recordAttack(world, war, plan, play(battle.fight).isWon, keepReplay(world, battle));
		}
	}
}
