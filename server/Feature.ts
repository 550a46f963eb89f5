import type { RequestName, RequestValues } from "../assets/Script/net/wire/protocol";
import type { Schedule } from "./calendar";
import type { Player } from "./Player";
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

export interface Feature {
	rules?: Rules;
	/** For developers, by name. */
	commands?: Record<string, Command>;
	calendar?: CalendarRow[];
	/** Sends the feature's part of the login push. */
	login?(player: Player): void;
	/** Sends anew what depends on the day, to who is online at 0:00 or when the clock is moved. */
	newDay?(player: Player): void;
	/** Ends each change, for who asked for it (a heart beat too) and for each role that it changed. Keep it cheap. */
	follow?(player: Player): void;
	/** Fits a computed player to its progress, once a day. `random` gives the same numbers each time. */
	grow?(player: Player, progress: Progress, random: () => number): void;
}
