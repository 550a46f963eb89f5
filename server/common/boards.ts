import type { Pairs } from "../../catalogue";
import type { Player } from "../Player";
import { sharedState } from "../world/state";
import type { World } from "../world/World";
import { sendMail } from "./mail";

interface Entry {
	/** A role's uuid or a guild's id. */
	id: string;
	value: number;
	/** When it got this value. */
	time: number;
	replay?: string;
}

export interface BoardRow extends Entry {
	/** From 1. */
	rank: number;
}

/** `to` 0 is the rest. Who has less than `need` gets the next tier that asks no more. */
export interface Tier {
	from: number;
	to: number;
	need?: number;
	reward: Pairs;
}

export const tierOf = <Row extends Tier>(tiers: readonly Row[], { rank, value }: { rank: number; value: number }) =>
	tiers.find(({ to, need = -Infinity }) => (to === 0 || rank <= to) && value >= need);

export const mailRank = (player: Player, subject: string, rank: number, goods: Pairs) =>
	sendMail(player, { subject, body: `你获得了第{1}名，请收下这份奖励。||${rank}`, goods });

const stored = sharedState<{ entries: Entry[] }>("board");

/** The replays that an entry names, and that must therefore be kept. */
export const replaysOnBoards = (world: World) =>
	stored.ids(world).flatMap((key) => stored.peek(world, key)?.entries.flatMap(({ replay }) => replay ?? []) ?? []);

/** The highest value first, and the earlier among equals. Reading it, or setting what it holds already, writes nothing. */
class Board {
	constructor(
		private readonly world: World,
		private readonly key: string,
	) {}

	get #entries() {
		return stored.peek(this.world, this.key)?.entries ?? [];
	}

	#open() {
		const { world, key } = this;
		return (stored.find(world, key) ?? stored.set(world, key, { entries: [] })).entries;
	}

	top(count = Infinity): BoardRow[] {
		return this.#entries.slice(0, count).map((entry, at) => ({ ...entry, rank: at + 1 }));
	}

	at(rank: number): BoardRow | undefined {
		const entry = this.#entries[rank - 1];
		return entry && { ...entry, rank };
	}

	/** 0 for who is not on it. */
	rankOf(id: string) {
		return this.#entries.findIndex((entry) => entry.id === id) + 1;
	}

	rowOf(id: string) {
		return this.at(this.rankOf(id));
	}

	/** The next one to beat: for who is not on the board, its last. */
	above(id: string) {
		return this.at((this.rankOf(id) || this.#entries.length + 1) - 1);
	}

	/** The same value again changes nothing. */
	set(id: string, value: number, replay?: string) {
		if (this.rowOf(id)?.value === value) return;
		this.remove(id);
		const entries = this.#open();
		const at = entries.findLastIndex((entry) => entry.value >= value) + 1;
		entries.splice(at, 0, { id, value, time: this.world.now, replay });
	}

	/** Keeps the best. */
	raise(id: string, value: number, replay?: string) {
		if (value > (this.rowOf(id)?.value ?? 0)) this.set(id, value, replay);
	}

	add(id: string, amount: number) {
		this.set(id, (this.rowOf(id)?.value ?? 0) + amount);
	}

	remove(id: string) {
		const rank = this.rankOf(id);
		if (rank > 0) this.#open().splice(rank - 1, 1);
	}

	clear() {
		stored.remove(this.world, this.key);
	}

	/** Mails each role the reward of its tier. Gives who was paid, for titles and the like. */
	pay<Row extends Tier>(tiers: readonly Row[], subject: string) {
		return this.top().flatMap((row) => {
			const player = this.world.players.get(row.id);
			if (!player) throw new Error(`"${row.id}" on the board ${this.key} is no role`);
			const tier = tierOf(tiers, row);
			if (!tier) return [];
			mailRank(player, subject, row.rank, tier.reward);
			return { player, tier, rank: row.rank };
		});
	}
}

const names = new Set<string>();

/** Declares a board. `part` tells apart the boards of one kind, such as each guild's. */
export function board(name: string) {
	if (names.has(name)) throw new Error(`two boards are called "${name}"`);
	names.add(name);
	return (world: World, part: number | string = "") => new Board(world, `${name}/${part}`);
}
