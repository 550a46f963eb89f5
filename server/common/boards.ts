import type { Pairs } from "../../catalogue";
import type { Player } from "../Player";
import { sharedState } from "../world/state";
import type { World } from "../world/World";
import { sendMail } from "./mail";

interface Entry {
	/** The uuid of a role. */
	id: string;
	value: number;
	/** When the role got this value. */
	time: number;
	replay?: string;
}

export interface BoardRow extends Entry {
	/** The rank on the board: 1 for the highest value. */
	rank: number;
}

/**
 * The reward for the ranks from `from` to `to`, or for all further ranks if `to` is 0. Players whose value is below
 * `need` get the next tier whose `need` they reach.
 */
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

/**
 * A ranking board, sorted by value, the highest first. Among equal values, the earlier comes first. Reading a board or
 * setting an unchanged value writes nothing.
 */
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

	/** Returns 0 for an id that isn't on the board. */
	rankOf(id: string) {
		return this.#entries.findIndex((entry) => entry.id === id) + 1;
	}

	rowOf(id: string) {
		return this.at(this.rankOf(id));
	}

	/**
	 * Returns the row with the next better rank: nothing for the first row, the last row for an id that isn't on the
	 * board.
	 */
	above(id: string) {
		return this.at((this.rankOf(id) || this.#entries.length + 1) - 1);
	}

	/** Sets the value of an entry. The same value again changes nothing, so the entry keeps its time. */
	set(id: string, value: number, replay?: string) {
		if (this.rowOf(id)?.value === value) return;
		this.remove(id);
		const entries = this.#open();
		const at = entries.findLastIndex((entry) => entry.value >= value) + 1;
		entries.splice(at, 0, { id, value, time: this.world.now, replay });
	}

	/** Sets the value only if it is higher than the old one. */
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

	/**
	 * Mails each real player on the board the reward of his tier. Returns all players with a tier, including the ones
	 * that the server controls.
	 */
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

/** Declares a board. `part` distinguishes boards with the same name, such as those of two bosses. */
export function board(name: string) {
	if (names.has(name)) throw new Error(`two boards are called "${name}"`);
	names.add(name);
	return (world: World, part: number | string = "") => new Board(world, `${name}/${part}`);
}
