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

/** A rule checks, changes state and sends views. It takes no price, count or right from the client on trust. */
export type Rules = { [Name in RequestName]?: (player: Player, ...values: RequestValues<Name>) => void };
/** The arguments as the help shows them (those in brackets may be left out), and what the command does. */
export type Command = [usage: string, run: (player: Player, ...numbers: number[]) => void];

/** What happens to the world on time, or to each role when it is next touched. */
export type CalendarRow = { name: string; when: Schedule } & (
	| { world(world: World): void }
	| { role(player: Player): void }
);

/** How far a computed player has come. */
export interface Progress {
	level: number;
	stage: number;
	heroLevel: number;
	/** The mean of the team. */
	stars: number;
	gear: number;
}

/** Whether something waits for the player. It runs after each change: read with `peek`, and change nothing. */
type Dot = (player: Player) => boolean | number;

/** How a paid offer is sold. */
export interface Terms {
	/** So often in the `period`, or for ever. */
	limit?: number;
	period?: Period;
	/** It runs for so many days, and cannot be bought again meanwhile. */
	days?: number;
	/** Refuses for any other reason. */
	check?(player: Player): void;
	/** In place of the row's `give`. */
	goods?(player: Player): Pairs;
	start?(player: Player): void;
}

type EntryRules = Record<string, ((player: Player, id: number, entry: Entry) => void) | undefined>;

export interface Feature {
	rules?: Rules;
	/** For developers, by name. */
	commands?: Record<string, Command>;
	calendar?: CalendarRow[];
	/** The counters that follow the state, up to the highest value that it has had. */
	counters?: Record<string, (player: Player) => number>;
	/** By system. A closed one has none; several features may light the same. */
	dots?: Record<number, Dot>;
	/** By the panel of an operations entry, an icon or a banner. A group has the dots of its entries. */
	panelDots?: Record<number, Dot>;
	/** The page of an operations entry, by the entry's `feed`: what a detail query is answered with. */
	feeds?: Record<string, ((player: Player, entry: Entry) => Frame | Frame[]) | undefined>;
	/** Sells a gift that is paid with items, by the entry's `feed`. The page is sent after it. */
	giftBuys?: EntryRules;
	/** The same for claiming a day of a row of login days. */
	dayClaims?: EntryRules;
	/** By the offer's id. */
	offers?: Record<number, Terms>;
	/** Sends the feature's part of the login push. */
	login?(player: Player): void;
	/** The player's line has ended. */
	logout?(player: Player): void;
	/** Sends anew what depends on the day, to who is online at 0:00 or when the clock is moved. */
	newDay?(player: Player): void;
	/** Ends each change, for who asked for it (a heart beat too) and for each role that it changed. Keep it cheap. */
	afterChange?(player: Player): void;
	/** The attributes that the feature adds to a hero of this role. */
	bonus?(role: Role, hero: OwnHero): Pairs;
	/** The player is out of that guild, in whatever way. */
	leftGuild?(player: Player, guildId: string): void;
	/** Its members have left. What `guildState` keeps is dropped after this. */
	guildDissolved?(world: World, guildId: string): void;
	modes?: BattleMode[];
	/** Its boards, by `BoardKind`. */
	rankings?: Record<number, Ranking | undefined>;
	/** The replays that its records still name. */
	namedReplays?(world: World): string[];
	/** Fits a computed player to its progress, once a day. `random` gives the same numbers each time. */
	growComputed?(player: Player, progress: Progress, random: () => number): void;
}
