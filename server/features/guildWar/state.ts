// The state of guild wars. Each side of a war keeps the members that its guild had at the start, even if players join
// or leave later.
import { System } from "../../../assets/Script/configs/SystemDefine";
import { WarState } from "../../../assets/Script/ui/guildWar/GuildWarRules";
import { guild as catalogue } from "../../../catalogue";
import type { Player } from "../../Player";
import { type Frozen, roleState, sharedState, worldState } from "../../world/state";
import type { World } from "../../world/World";
import { demandGuild, guildOf, guildState } from "../guild/state";
import { demandOpen } from "../town/systems";
import { CHESTS_LAST, isWarTime, WAR_LASTS } from "./warTime";

/** A member's stronghold, and what the member has done as an attacker. */
export interface Hold {
	uuid: string;
	name: string;
	power: number;
	stars: number;
	ruinFights: number;
	defended: number;
	/** Whether the stronghold has lost stars since its holder last read the log. */
	hasNews: boolean;
	attacks: number;
	merit: number;
	starsWon: number;
}

export interface Side {
	/** The guild's id. Made-up opponents have an id that belongs to no guild, such as `guest-1`. */
	id: string;
	name: string;
	flag: number;
	server: string;
	rank: number;
	buff: number;
	/** The strongholds of the members, the strongest member first. */
	holds: Hold[];
	/**
	 * Empty until the war ends. Then it contains, for each chest, the uuid of the member who has opened it, or "" while
	 * it is closed.
	 */
	chests: string[];
}

export interface Attack {
	time: number;
	/** `side` is the index of the attacker's side. `attacker` and `target` are indexes in the `holds` of their sides. */
	side: number;
	attacker: number;
	target: number;
	difficulty: number;
	isRuin: boolean;
	isWon: boolean;
	stars: number;
	merit: number;
	/**
	 * `buff` and `total` describe the attacker's side after the attack: its buff level, and all stars that it has won.
	 */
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

/** The pairings of guilds without real players. These wars are only shown in the list of wars, not fought. */
export const distantWarsOf = worldState("distant wars", () => ({
	pairs: [] as Pick<Side, "name" | "rank" | "server">[][],
}));

export const campaignOf = guildState("campaign", () => ({
	war: "",
	/** The start time of the war from which a developer command has excluded the guild. 0 if there is none. */
	sitsOut: 0,
	/** `ruin` and `win` count over all wars: the strongholds that the guild has ruined, and the wars that it has won. */
	ruin: 0,
	win: 0,
	/** The ids of the guild's opponents in the last wars, the latest first. */
	met: [] as string[],
}));

/**
 * A player's totals of all guild wars, in whichever guild: the stars and merit that he has won, and the attacks on his
 * stronghold that have failed. The other fields determine how strong his next opponents are.
 */
export const veteranOf = roleState("war veteran", () => ({
	star: 0,
	merit: 0,
	defend: 0,
	/**
	 * The factor for the power of the next computer-controlled opponents. The average of the guild's real players is
	 * used.
	 */
	challenge: 1,
	/** The highest total power that the player's best heroes have had when he attacked or was attacked. */
	strength: 0,
}));

export const chestsEnd = ({ start }: War) => start + WAR_LASTS + CHESTS_LAST;

/**
 * The guild's current war, with the guild's own side as `own` and the opponent's as `foe`. Undefined if there is none,
 * or once its chests have closed. Read-only.
 */
function frontOf(world: World, guild: { id: string }) {
	const id = campaignOf.peek(world, guild).war;
	const war = id ? wars.peek(world, id) : undefined;
	if (!war || world.now >= chestsEnd(war)) return undefined;
	const side = war.sides.findIndex((one) => one.id === guild.id);
	return { war, side, own: war.sides[side], foe: war.sides[1 - side] };
}

/**
 * The war of the player's guild, and the player's own stronghold in it. Members who joined after the start have no
 * `hold` and can only watch.
 */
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

/** The members who have attacked, those with the most merit first. */
export const byMerit = ({ holds }: Frozen<Side>) =>
	holds.filter(({ attacks }) => attacks > 0).sort((a, b) => b.merit - a.merit || b.starsWon - a.starsWon);

export const buffAttrs = (level: number) => catalogue.war.buff.attrs.map(([key, value]) => [key, value * level]);

export function holderOf({ players }: World, { uuid }: { uuid: string }) {
	const holder = players.get(uuid);
	if (!holder) throw new Error(`the stronghold of ${uuid} has no holder`);
	return holder;
}
