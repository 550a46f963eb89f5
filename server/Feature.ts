import type { RequestName, RequestValues } from "../assets/Script/net/wire/protocol";
import type { Pairs } from "../catalogue";
import type { Schedule } from "./calendar";
import type { Period } from "./common/periods";
import type { BattleMode } from "./features/battle/battles";
import type { Ranking } from "./features/billboard/rankings";
import type { OwnHero } from "./features/heroes/heroes";
import type { Entry } from "./features/town/operations";
import type { Frame } from "./message";
import type { Player } from "./Player";
import type { Role } from "./Role";
import type { World } from "./world/World";

/**
 * The functions that handle requests, by the request's name. They must not trust the prices, counts or rights that the
 * client sends.
 */
export type Rules = { [Name in RequestName]?: (player: Player, ...values: RequestValues<Name>) => void };
/** The arguments as the help shows them, optional ones in brackets, and the function that runs the command. */
export type Command = [usage: string, run: (player: Player, ...numbers: number[]) => void];

/** A scheduled event. `world` runs at that time. `role` runs for each role, but only when the role is next used. */
export type CalendarRow = { name: string; when: Schedule } & (
	| { world(world: World): void }
	| { role(player: Player): void }
);

/**
 * How far a computer-controlled player has come. Computer-controlled players are opponents and partners that the server
 * makes up.
 */
export interface Progress {
	level: number;
	stage: number;
	heroLevel: number;
	/** The average stars of the team's heroes. */
	stars: number;
	gear: number;
}

/**
 * Returns whether to show a red dot, because something such as a reward waits for the player. It runs very often, so
 * read state with `peek` and change nothing.
 */
type Dot = (player: Player) => boolean | number;

/** The conditions under which an offer is sold for real money. */
export interface Terms {
	/** How often a player can buy the offer in the `period`, or in total without one. Unlimited by default. */
	limit?: number;
	period?: Period;
	/** How many days a purchase lasts, such as that of a month card. The offer can't be bought again in that time. */
	days?: number;
	/** Refuses the purchase if the feature forbids it for another reason than `limit` and `days`. */
	check?(player: Player): void;
	/** Returns what the purchase gives, instead of the `give` of the offer. */
	goods?(player: Player): Pairs;
	start?(player: Player): void;
}

type EntryRules = Record<string, ((player: Player, id: number, entry: Entry) => void) | undefined>;

export interface Feature {
	rules?: Rules;
	/** Developer commands, by name. */
	commands?: Record<string, Command>;
	calendar?: CalendarRow[];
	/** Counters that are computed from the state. They keep the highest value, so they never fall. */
	counters?: Record<string, (player: Player) => number>;
	/**
	 * The red dots of the systems, by system id. A system that is locked for the player has none. If several features
	 * declare a dot for the same system, it is shown as soon as one of them returns true.
	 */
	dots?: Record<number, Dot>;
	/**
	 * The red dots of `operations.entries`, icons and banners, by the panel that each of them opens. The icon or banner
	 * of a group also has a dot if one of the group's entries has one.
	 */
	panelDots?: Record<number, Dot>;
	/** Functions that return the messages for the page of an entry in `operations.entries`, by the entry's `feed`. */
	feeds?: Record<string, ((player: Player, entry: Entry) => Frame | Frame[]) | undefined>;
	/**
	 * Called when a player buys an entry's gift with items, by the entry's `feed`. The entry's page is sent afterwards.
	 */
	giftBuys?: EntryRules;
	/**
	 * Called when a player claims the reward that an entry gives for a day with a login, by the entry's `feed`. The
	 * entry's page is sent afterwards.
	 */
	dayClaims?: EntryRules;
	/** The terms of paid offers, by the offer's id. */
	offers?: Record<number, Terms>;
	/** Called at each login, for example to send the feature's data to the client. */
	login?(player: Player): void;
	/** Called when the player's session ends, usually because the connection was closed. */
	logout?(player: Player): void;
	/**
	 * Called for each online player when a new day begins or a developer has moved the clock, for example to send what
	 * depends on the day.
	 */
	newDay?(player: Player): void;
	/**
	 * Runs at the end of a change, for the player who requested it and for each role that it has changed. The client's
	 * heartbeats count as requests, too, so it must be fast.
	 */
	afterChange?(player: Player): void;
	/** The attributes that the feature adds to a hero of this role. */
	bonus?(role: Role, hero: OwnHero): Pairs;
	/** Called when the player has left the guild for any reason. */
	leftGuild?(player: Player, guildId: string): void;
	/** Called when all members have left a dissolved guild, before the data of `guildState` is deleted. */
	guildDissolved?(world: World, guildId: string): void;
	modes?: BattleMode[];
	/** The feature's ranking boards, by `BoardKind`. */
	rankings?: Record<number, Ranking | undefined>;
	/** Returns the ids of the replays that the feature's records still refer to, so that they are kept. */
	namedReplays?(world: World): string[];
	/**
	 * Adapts a computer-controlled player to its progress, once a day. `random` returns the same series of numbers
	 * every day.
	 */
	growComputed?(player: Player, progress: Progress, random: () => number): void;
}
