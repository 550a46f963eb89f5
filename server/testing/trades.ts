// Lets rich players send random requests, to find those that give something for nothing and those that are never
// granted.
import { type Decoded, decodeMessage, kindsOf, type RequestName } from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { Writer } from "../../assets/Script/net/wire/Writer";
import { items, offers, operations, tasks } from "../../catalogue";
import { hasRule } from "../answer";
import { runCommand } from "../commands";
import { allGuilds } from "../features/guild/state";
import { heroesOf } from "../features/heroes/heroes";
import { bagOf } from "../features/items/bag";
import { gain } from "../features/items/goods";
import { Game } from "../Game";
import type { Connection, Player } from "../Player";
import { pick, seeded } from "../random";
import { sample } from "./samples";
import { watchEndlessGains } from "./watchEndlessGains";

type Scalar = number | string;

const ACCOUNTS = ["ann", "bob", "cat"];
const REQUESTS_A_WORLD = 4000;
const linesOf = (text: string) => text.trim().split(/,\s+/);
const RICHES = linesOf(`level 100, vip 12, unlock, heroes 60, hero 104001 1 5 12, hero 105004 100 6 6, looks,
	hero 104001 200 11 2, hero 105004 160 8 9, gold 99999999, diamonds 999999, stage 150, tower 30, guild 1, packet, friends 5, mail 5 3, bounties,
	reports 5, score 1000, dragon 20, chaos`);
const STACK = 50;
const SMALL = [0, 1, 1, 1, 2, 2, 3, 4, 5, 6, 7, 10];
/** Commands that create the situations which some requests need. */
const EVENTS =
	linesOf(`clock 1, clock 12, clock 24, packet, bounties, mail 3 3, war 2, war 3, king 1, king 2, king 2 2, ladder 1,
	ladder 2, league 3000, relic 2, trial 5, abyss 9 6, guild 1, guild 3, applicants 3, absent 80, friends 5, reports 5,
	boss 3 50, copies 3, score 1000`);
const EDGES = [-1, -128, 127, 32767, 2 ** 31 - 1, -(2 ** 31), Number.NaN];
const TEXTS = ["", "a", "勇者", "1", "-1", "1,1", "1_1", "长".repeat(200)];

const TOO_LONG = "内容太长了";

/** Returns the id and the bag index of each hero or piece, beginning with the last one in the bag. */
const placesIn = (bag: readonly { id: number; index: number }[]) => bag.map(({ id, index }) => [id, index]).reverse();
const idsIn = (rows: readonly { id: number }[]) => rows.map(({ id }) => [id]);

/**
 * Ids to try after a refusal, by a word in its text. After "英雄" (hero), for example, the next attempt often names one
 * of the player's heroes.
 */
const named: [word: RegExp, (player: Player) => Scalar[][]][] = [
	[/活动|购买后/, () => idsIn(operations.entries)],
	[/碎片/, () => idsIn(items.all.filter(({ kind }) => kind === "fragment"))],
	[/英雄/, (player) => placesIn(heroesOf.peek(player).bag)],
	[/符文/, (player) => placesIn(bagOf.peek(player).rune)],
	[/道具|装备/, (player) => [...placesIn(bagOf.peek(player).equip), ...placesIn(bagOf.peek(player).rune)]],
	[/道具/, (player) => Object.keys(bagOf.peek(player).counts).map((id) => [Number(id)])],
	[/玩家|对象|申请/, ({ world }) => [...world.players.keys()].map((uuid) => [uuid])],
	[/公会/, ({ world }) => allGuilds(world).map(({ id }) => [id])],
];

/** Yields the numbers and texts of an answer, then those of each record and list in it. */
function* recordsIn(value: object): Generator<Scalar[]> {
	const inner = Object.values(value);
	yield inner.filter((one) => typeof one !== "object");
	for (const one of inner) if (typeof one === "object" && one) yield* recordsIn(one);
}

/** Returns the values. From index `from` on, they are replaced by those of `thing` where the types match. */
function put(values: unknown[], from: number, thing: Scalar[]) {
	return values.map((value, at) => {
		const part = thing[at - from];
		if (Array.isArray(value)) return typeof part === typeof value[0] ? [part] : value;
		return typeof part === typeof value ? part : value;
	});
}

const wordsOf = (name: string) => name.split("_").slice(1);

interface Attempt {
	/** The index of the sender's account in `ACCOUNTS`. */
	by: number;
	values: unknown[];
}

class Client {
	player!: Player;
	/** The records of the last message of each name. The newest message comes last. */
	readonly received = new Map<string, Scalar[][]>();
	refusal = "";
	private readonly connection: Connection = { send: (frame) => this.receive(decodeMessage(frame)), close() {} };

	constructor(private readonly game: Game) {
		game.connect(this.connection);
	}

	login(account: string) {
		this.request("CG_ASK_LOGIN", [account, 0, "", "", "", "", ""]);
		this.player = this.game.accounts.get(account) as Player;
		for (const line of RICHES) this.command(line);
		const stacks = items.all.filter(({ kind, id }) => kind !== "equip" && kind !== "rune" && id > 110);
		const supplies = stacks.map(({ id }) => [id, STACK]);
		this.player.act("supplies", () => gain(this.player, supplies));
		return this;
	}

	request(name: RequestName, values: unknown[]) {
		this.refusal = "";
		this.game.receive(this.connection, writer.frame(requests[name], values));
		return this;
	}

	command(line: string) {
		this.player.act(line, () => runCommand(this.player, line));
	}

	private receive({ name, values }: Decoded<string>) {
		if (name === "GC_BROADCAST") this.refusal = String(values[2]);
		this.received.delete(name);
		this.received.set(name, [...recordsIn(values)].filter((record) => record.length > 0).slice(0, 100));
	}
}

const writer = new Writer(1 << 16);

/**
 * Sends random requests. Fails if a player can gain something again and again without paying. Returns which requests
 * were never granted, and why.
 */
export function fuzzTrades(count: number, seed: number) {
	const random = seeded(seed);
	const any = <Item>(choices: readonly Item[]) => pick(choices, random);
	const ruled = (Object.keys(requests) as RequestName[]).filter(hasRule);
	/**
	 * The requests that haven't been granted yet. For each refusal: how often it came, and the last attempt that got
	 * it.
	 */
	const waiting = new Map(ruled.map((name) => [name, new Map<string, Attempt & { times: number }>()]));

	function begin() {
		const log = (line: string) => {
			if (/^[\w ]+ failed: /.test(line)) throw new Error(line);
		};
		const game = new Game({ random, log });
		const granted = watchEndlessGains(game);
		return { granted, clients: ACCOUNTS.map((account) => new Client(game).login(account)) };
	}

	/**
	 * Returns the records of the received messages whose names have the most words in common with the request's name.
	 */
	function kinOf(name: string, { received }: Client) {
		const words = wordsOf(name);
		const shared = [...received.keys()].map(
			(message) => wordsOf(message).filter((word) => words.includes(word)).length,
		);
		const most = Math.max(...shared);
		return most > 0 ? [...received.values()].filter((_, at) => shared[at] === most).flat() : [];
	}

	function valuesFor(name: RequestName, client: Client) {
		const records = random() < 0.8 ? kinOf(name, client) : [...client.received.values()].slice(-8).flat();
		const record = records.length > 0 ? any(records) : [];
		const things = any(named)[1](client.player);
		const thing = things.length > 0 && random() < 0.4 ? [...any(things)] : [];
		const scalar = (kind: string) => {
			const type = kind === "string" ? "string" : "number";
			const fitting = record.filter((value) => typeof value === type);
			if (typeof thing[0] === type) return thing.shift() as Scalar;
			if (type === "number" && random() < 0.05) return any(EDGES);
			// Prefer the first fitting value of the record, because it is often an id.
			if (fitting.length > 0 && random() < 0.6) return random() < 0.5 ? fitting[0] : any(fitting);
			return any<Scalar>(type === "string" ? TEXTS : SMALL);
		};
		return kindsOf(requests[name]).map((kind) => sample(kind, { scalar, listLength: () => any([0, 1, 1, 2, 3, 6]) }));
	}

	/**
	 * Usually returns a variation of the attempt with the rarest refusal, because that attempt probably passed the most
	 * checks.
	 */
	function guess(name: RequestName): Attempt {
		const by = Math.floor(random() * clients.length);
		const fresh = valuesFor(name, clients[by]);
		const refusals = [...(waiting.get(name) ?? [])].filter(([refusal]) => refusal !== TOO_LONG);
		const [farthest] = refusals.sort(([, a], [, b]) => a.times - b.times);
		if (!farthest || fresh.length === 0 || random() < 0.3) return { by, values: fresh };
		const [refusal, { times, ...attempt }] = farthest;
		const client = clients[attempt.by];
		const spokenOf = named.filter(([word]) => word.test(refusal)).flatMap(([, list]) => list(client.player));
		const others = any([
			() => SMALL.map((one) => [one]),
			() => kinOf(name, client),
			() => any(named)[1](client.player),
		]);
		const things = spokenOf.length > 0 && random() < 0.8 ? spokenOf : others();
		if (things.length === 0) return { by, values: fresh };
		const place = Math.floor(random() * fresh.length);
		return { ...attempt, values: put(attempt.values, place, things[times % things.length]) };
	}

	let { granted, clients } = begin();
	let last = ruled[0];
	for (let done = 1; done <= count; done++) {
		if (done % REQUESTS_A_WORLD === 0 || !clients.every(({ player }) => player.connection))
			({ granted, clients } = begin());
		if (random() < 0.01) any(clients).command(any(EVENTS));
		if (random() < 0.01) any(clients).command(`buy ${any(offers.all).id}`);
		if (random() < 0.01) any(clients).command(`count ${1 + Math.floor(random() * tasks.counters.length)} 100`);
		const kin = ruled.filter((name) => name.startsWith(last.split("_").slice(0, 3).join("_")));
		const open = waiting.size > 0 ? [...waiting.keys()] : ruled;
		last = any([kin, ruled, open, open][Math.floor(random() * 4)]);
		const attempt = guess(last);
		const { refusal } = clients[attempt.by].request(last, attempt.values);
		const refusals = waiting.get(last);
		if (granted.has(last)) waiting.delete(last);
		else refusals?.set(refusal, { ...attempt, times: (refusals.get(refusal)?.times ?? 0) + 1 });
	}
	const never = [...waiting].map(([name, refusals]) => `  ${name}: ${[...refusals.keys()].join(", ")}`);
	return [`${ruled.length - waiting.size} of ${ruled.length} requests granted, but never`, ...never].join("\n");
}
