// A war between two guilds. It keeps both sides as they stood at its start, whoever leaves or joins later.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { WarState } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue } from "../../../catalogue";
import type { Player } from "../../Player";
import { type Frozen, roleState, sharedState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { demandGuild, guildOf, guildState } from "../guild/state";
import { demandOpen } from "../town/systems";
import { CHESTS_LAST, isWarTime, WAR_LASTS } from "./warTime";

/** A member: the stronghold that it holds, and what it has done as an attacker. */
export interface Hold {
	uuid: string;
	name: string;
	power: number;
	stars: number;
	ruinFights: number;
	defended: number;
	/** It has lost stars since its holder last read the log. */
	hasNews: boolean;
	attacks: number;
	merit: number;
	starsWon: number;
}

export interface Side {
	/** The guild's; a guest from another server has one that no guild has. */
	id: string;
	name: string;
	flag: number;
	server: string;
	rank: number;
	buff: number;
	/** The strongest first. */
	holds: Hold[];
	/** From the war's end: who has opened each, or "". */
	chests: string[];
}

export interface Attack {
	time: number;
	/** The attacker's side, and the places of both in their `holds`. */
	side: number;
	attacker: number;
	target: number;
	difficulty: number;
	isRuin: boolean;
	isWon: boolean;
	stars: number;
	merit: number;
	/** Of the attacker's side, afterwards. */
	buff: number;
	total: number;
	replay: string;
}

export interface WarRecord {
	id: string;
	start: number;
	isOver: boolean;
	sides: Side[];
	/** Oldest first. */
	attacks: Attack[];
}

export type War = Frozen<WarRecord>;

export const wars = sharedState<WarRecord>("guild wars");
export const allWars = (world: World) => wars.ids(world).flatMap((id) => wars.peek(world, id) ?? []);

/** Whom the other guilds fight. No real member is there to see it, so only the list of pairings tells. */
export const distantWarsOf = worldState("distant wars", () => ({
	pairs: [] as Pick<Side, "name" | "rank" | "server">[][],
}));

export const campaignOf = guildState("campaign", () => ({
	war: "",
	/** The start of a war for which a developer has given it a bye. */
	sitsOut: 0,
	/** Of all its wars: strongholds laid in ruins, and victories. */
	ruin: 0,
	win: 0,
	/** The guilds of its last wars, the latest first. */
	met: [] as string[],
}));

/** Of all a role's wars, in whichever guild. */
export const veteranOf = roleState("war veteran", () => ({
	star: 0,
	merit: 0,
	defend: 0,
	/** How strong the guests are that it meets, measured by its own guild. */
	challenge: 1,
	/** The most with which it has fought, on either side. */
	strength: 0,
}));

export const chestsEnd = ({ start }: War) => start + WAR_LASTS + CHESTS_LAST;

/** The guild's war while it runs or its chests wait, seen from its side. To read only. */
function frontOf(world: World, guild: { id: string }) {
	const id = campaignOf.peek(world, guild).war;
	const war = id ? wars.peek(world, id) : undefined;
	if (!war || world.now >= chestsEnd(war)) return undefined;
	const side = war.sides.findIndex((one) => one.id === guild.id);
	return { war, side, own: war.sides[side], foe: war.sides[1 - side] };
}

/** The same for a member. Who has joined after the start has no `hold`, and only watches. */
export function battleFront(player: Player) {
	const guild = guildOf(player);
	const front = guild && frontOf(player.world, guild);
	if (!front) return undefined;
	const place = front.own.holds.findIndex(({ uuid }) => uuid === player.uuid);
	return { ...front, place, hold: front.own.holds[place] as Frozen<Hold> | undefined };
}

export function enterHall(player: Player) {
	demandOpen(player, System.guildWar);
	return demandGuild(player);
}

export function stateFor(player: Player) {
	const front = battleFront(player);
	if (front) return front.war.isOver ? WarState.ended : WarState.running;
	return isWarTime(player.now) ? WarState.bye : WarState.notStarted;
}

export function attacksLeft(player: Player) {
	const front = battleFront(player);
	return front?.hold && !front.war.isOver ? catalogue.war.attacks - front.hold.attacks : 0;
}

export const totalOf = ({ holds }: Frozen<Side>, field: "starsWon" | "merit") =>
	holds.reduce((sum, hold) => sum + hold[field], 0);

export function hasWon({ sides, isOver }: War, side: number) {
	const lead = (field: "starsWon" | "merit") => totalOf(sides[side], field) - totalOf(sides[1 - side], field);
	return isOver && (lead("starsWon") || lead("merit")) > 0;
}

/** Those who have attacked, the best first. */
export const byMerit = ({ holds }: Frozen<Side>) =>
	holds.filter(({ attacks }) => attacks > 0).sort((a, b) => b.merit - a.merit || b.starsWon - a.starsWon);

export const buffAttrs = (level: number) => catalogue.war.buff.attrs.map(([key, value]) => [key, value * level]);

export function holderOf({ players }: World, { uuid }: { uuid: string }) {
	const holder = players.get(uuid);
	if (!holder) throw new Error(`the stronghold of ${uuid} has no holder`);
	return holder;
}
