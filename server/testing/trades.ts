// A rich player who asks for everything, with whatever numbers the server's own answers have taught.
import { decodeMessage, kindsOf, type RequestName } from "../../assets/Script/net/wire/protocol";
import { requests } from "../../assets/Script/net/wire/requests";
import { Writer } from "../../assets/Script/net/wire/Writer";
import { items, operations } from "../../catalogue";
import { hasRule } from "../answer";
import { runCommand } from "../commands";
import { heroesOf } from "../features/heroes/heroes";
import { bagOf } from "../features/items/bag";
import { gain } from "../features/items/goods";
import { Game } from "../Game";
import type { Link, Player } from "../Player";
import { pick, seeded } from "../random";
import { watchGifts } from "./gifts";
import { sample } from "./samples";

const REQUESTS_A_WORLD = 4000;
const RICHES =
	`level 100, vip 12, unlock, heroes 60, hero 104001 1 5 12, hero 105004 100 6 6, hero 104001 200 11 2, looks,
	gold 99999999, diamonds 999999, stage 150, tower 30, guild 1, packet, friends 5, mail 5 3, bounties, reports 5, score 1000`.split(
		/,\s+/,
	);
const STACK = 50;
const SMALL = [0, 1, 1, 1, 2, 2, 3, 4, 5, 6, 7, 10];
/** They bring about what some requests wait for. */
const EVENTS = "clock 1, clock 12, packet, bounties, mail 3 3, war 2, king 1, relic 2, trial 5, abyss 9 6".split(", ");
const EDGES = [-1, -128, 127, 32767, 2 ** 31 - 1, -(2 ** 31), Number.NaN];
const TEXTS = ["", "a", "勇者", "1", "-1", "1,1", "1_1", "长".repeat(200)];

const writer = new Writer(1 << 16);

function* leaves(value: unknown): Generator<number | string> {
	if (typeof value === "object" && value) for (const inner of Object.values(value)) yield* leaves(inner);
	else yield value as number | string;
}

/** Nothing it is granted may give without end. Tells which requests were never granted. */
export function fuzzTrades(count: number, seed: number) {
	const random = seeded(seed);
	const any = <Item>(choices: readonly Item[]) => pick(choices, random);
	const ruled = (Object.keys(requests) as RequestName[]).filter(hasRule);
	const waiting = new Set(ruled);
	/** By message, the latest last. */
	const heard = new Map<string, (number | string)[]>();
	const link: Link = {
		send(frame) {
			const { name, values } = decodeMessage(frame);
			heard.delete(name);
			heard.set(name, [...leaves(values)].slice(0, 300));
		},
		close() {},
	};

	function begin() {
		const log = (line: string) => {
			if (/^[\w ]+ failed: /.test(line)) throw new Error(line);
		};
		const game = new Game({ random, log });
		const granted = watchGifts(game);
		game.connect(link);
		game.receive(link, writer.frame(requests.CG_ASK_LOGIN, ["ann", 0, "", "", "", "", ""]));
		const player = game.accounts.get("ann") as Player;
		for (const line of RICHES) player.act(line, () => runCommand(player, line));
		const stacks = items.all.filter(({ kind, id }) => kind !== "equip" && kind !== "rune" && id > 110);
		player.act("supplies", () =>
			gain(
				player,
				stacks.map(({ id }) => [id, STACK]),
			),
		);
		return { game, granted, player };
	}

	/** Of a message that shares the request's words, or of any of the latest. */
	function recall(name: string, type: "number" | "string") {
		const words = name.split("_").slice(1, 3);
		const kin = [...heard].filter(([message]) => words.every((word) => message.includes(word)));
		const [, values] = any(kin.length > 0 && random() < 0.6 ? kin : [...heard].slice(-8));
		const fitting = values.filter((value) => typeof value === type);
		return fitting.length > 0 ? any(fitting) : undefined;
	}

	function valuesFor(name: RequestName, player: Player) {
		const { equip, rune } = bagOf.peek(player);
		const kinds = [heroesOf.peek(player).bag, equip, rune, operations.entries].filter((kind) => kind.length > 0);
		const things = [0, 1, 2].map(() => any(any(kinds) as readonly { id: number; index?: number }[]));
		const named = random() < 0.5 ? things.flatMap(({ id, index }) => (index === undefined ? [id] : [id, index])) : [];
		const scalar = (kind: string) => {
			if (kind === "string") return (random() < 0.7 && recall(name, "string")) || any(TEXTS);
			if (named.length > 0 && random() < 0.8) return named.shift() ?? 0;
			if (random() < 0.05) return any(EDGES);
			return (random() < 0.6 && recall(name, "number")) || any(SMALL);
		};
		return kindsOf(requests[name]).map((kind) => sample(kind, { scalar, listLength: () => any([0, 1, 1, 2, 3, 6]) }));
	}

	let { game, granted, player } = begin();
	let last = ruled[0];
	for (let done = 1; done <= count; done++) {
		if (done % REQUESTS_A_WORLD === 0 || !player.link) ({ game, granted, player } = begin());
		if (random() < 0.01) {
			const event = any(EVENTS);
			player.act(event, () => runCommand(player, event));
		}
		const kin = ruled.filter((name) => name.startsWith(last.split("_").slice(0, 3).join("_")));
		last = any([kin, ruled, waiting.size > 0 ? [...waiting] : ruled][Math.floor(random() * 3)]);
		game.receive(link, writer.frame(requests[last], valuesFor(last, player)));
		if (granted.has(last)) waiting.delete(last);
	}
	return `${ruled.length - waiting.size} of ${ruled.length} requests granted, but never ${[...waiting].join(", ")}`;
}
