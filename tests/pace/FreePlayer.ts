// A simulated player who spends no real money. He has no client: he sends requests directly, and reads the server's
// state.
import type { CombatType } from "../../assets/Script/configs/CombatType";
import {
	decodeMessage,
	type MessageName,
	type MessageValues,
	type RequestName,
	type RequestValues,
} from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { Writer } from "../../assets/Script/net/wire/Writer";
import { bagOf } from "../../server/features/items/bag";
import { storyOf } from "../../server/features/story/story";
import { Game } from "../../server/Game";
import type { Frame } from "../../server/message";
import type { Connection, Player } from "../../server/Player";
import { seeded } from "../../server/random";

const ACCOUNT = "ann";
/** The time that a player needs for a skipped fight and the taps to the next one. */
const FIGHT_SECONDS = 20;

const writer = new Writer(4096);

export class FreePlayer {
	readonly game: Game;
	readonly player: Player;
	/** The messages that the last request has brought. */
	#received: Frame[] = [];
	#isGranted = false;
	readonly #connection: Connection = { send: (frame) => this.#received.push(frame), close() {} };

	constructor(
		seed: number,
		public time: number,
	) {
		const log = (line: string) => {
			if (line.includes(" failed: ")) throw new Error(line);
		};
		this.game = new Game({ random: seeded(seed), now: () => this.time, log });
		const change = this.game.change.bind(this.game);
		this.game.change = (...parts) => {
			this.#isGranted = change(...parts);
			return this.#isGranted;
		};
		this.comeBack(time);
		this.player = this.game.accounts.get(ACCOUNT) as Player;
	}

	get won() {
		return storyOf.peek(this.player).won;
	}

	comeBack(time: number) {
		this.time = time;
		this.game.connect(this.#connection);
		this.request("CG_ASK_LOGIN", ACCOUNT, 0, "", "", "", "", "");
	}

	leave() {
		this.game.dropConnections();
	}

	/** Sends a request, and returns whether the server has granted it. */
	request<Name extends RequestName>(name: Name, ...values: RequestValues<Name>) {
		this.#received = [];
		this.#isGranted = false;
		this.game.receive(this.#connection, writer.frame(requests[name], values));
		return this.#isGranted;
	}

	/** Returns the last message with this name among the answers to the last request. */
	answer<Name extends MessageName>(name: Name) {
		const messages = this.#received.map((frame) => decodeMessage(frame));
		return messages.findLast((message) => message.name === name)?.values as MessageValues<Name> | undefined;
	}

	/** How many of an item the player has. */
	held(id: number) {
		return bagOf.peek(this.player).counts[id] ?? 0;
	}

	fight(type: CombatType, parameter = "") {
		if (!this.request("CG_COMBAT_BEGIN", parameter, type)) return false;
		this.time += FIGHT_SECONDS;
		return this.request("CG_COMBAT_CLIENT_FINISH", type);
	}
}

/**
 * Something that the player does while he is online. A refused request changes nothing, so a task needn't check first
 * what is possible.
 */
export type PlayerTask = (me: FreePlayer) => void;
