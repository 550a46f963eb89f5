// Finds requests that a player can repeat without end to get something for nothing, alone or together with a second
// request.
import { type Decoded, decodeRequest, type RequestName } from "../../assets/Script/net/wire/protocol";
import { answer, hasRule } from "../answer";
import { heroesOf } from "../features/heroes/heroes";
import { bagOf } from "../features/items/bag";
import type { Game } from "../Game";
import type { Player } from "../Player";
import { refuse } from "../Refusal";
import { seeded } from "../random";

type Request = Decoded<RequestName>;
type Wealth = Map<string, number>;
/** What a request has given and taken. */
interface Trade {
	request: Request;
	changes: Wealth;
}

/**
 * Requests that may give something every time: chat lines may be developer commands, and players may win any number of
 * fights.
 */
const MAY_GIVE: RequestName[] = ["CG_CHAT", "CG_COMBAT_BEGIN", "CG_COMBAT_CLIENT_FINISH"];
/** A gain that can be repeated this many times counts as endless. */
const ENDLESS = 100;
/**
 * Two requests that seem to give a gain are tried together at most this many times in each order. One try may not be
 * enough, because the requests may name goods that are gone.
 */
const TRIES = 3;

/** Counts the items and heroes in the bags of all these players together, so that a gift between them is no gain. */
function wealthOf(players: readonly Player[]) {
	const wealth: Wealth = new Map();
	const add = (what: string, count = 1) => wealth.set(what, (wealth.get(what) ?? 0) + count);
	for (const player of players) {
		const { counts, equip, rune } = bagOf.peek(player);
		for (const [id, count] of Object.entries(counts)) add(id, count);
		for (const { id } of [...equip, ...rune]) add(`${id}`);
		for (const { id, star } of heroesOf.peek(player).bag) add(`${id} with ${star} stars`);
	}
	return wealth;
}

function sum(wealth: Wealth, times: number, more: Wealth) {
	const all = [...new Set([...wealth.keys(), ...more.keys()])];
	const counts = all.map((what) => [what, times * (wealth.get(what) ?? 0) + (more.get(what) ?? 0)] as const);
	return new Map(counts.filter(([, count]) => count !== 0));
}

/** Whether something was gained and nothing was paid. */
const isGift = (changes: Wealth) => changes.size > 0 && [...changes.values()].every((change) => change > 0);

/**
 * Returns the first request, repeated until it has given what the second one costs, and then the second one. Returns an
 * empty list if that leaves no gain or needs more than `ENDLESS` repetitions.
 */
function roundTrip(first: Trade, second: Trade) {
	const prices = [...second.changes].filter(([, change]) => change < 0);
	const times = Math.ceil(
		Math.max(...prices.map(([what, change]) => -change / Math.max(0, first.changes.get(what) ?? 0))),
	);
	if (prices.length === 0 || times > ENDLESS || !isGift(sum(first.changes, times, second.changes))) return [];
	return [...new Array<Request>(times).fill(first.request), second.request];
}

/**
 * Returns whether the requests give something for nothing `ENDLESS` times in a row, without any time passing.
 * Afterwards, everything is rolled back.
 */
function isEndless(game: Game, player: Player, requests: Request[]) {
	const players = [...game.accounts.values()];
	const { random } = game;
	// Pass a computer-controlled player as the actor, so that the refusal at the end is neither logged nor shown to
	// anybody. Replace the random numbers meanwhile, so that the game's own ones stay the same.
	const actor = [...game.players.values()].find(({ isComputed }) => isComputed);
	Object.assign(game, { random: seeded(1) });
	let gifts = 0;
	const repeat = () => {
		for (let before = wealthOf(players); gifts < ENDLESS; gifts++) {
			for (const request of requests) answer(player, request);
			const after = wealthOf(players);
			if (!isGift(sum(before, -1, after))) break;
			before = after;
		}
		refuse("");
	};
	game.change("a repeat", repeat, actor);
	Object.assign(game, { random });
	return gifts === ENDLESS;
}

/**
 * From now on, the game throws an error if a player can repeat requests without end to get something for nothing.
 * Returns a set to which the names of the granted requests are added.
 */
export function watchEndlessGains(game: Game) {
	const [receive, change] = [game.receive.bind(game), game.change.bind(game)];
	const granted = new Set<RequestName>();
	/** The latest trade of each request. */
	const trades = new Map<RequestName, Trade>();
	const tried = new Map<string, number>();
	let isGranted = false;

	function demandEnd(player: Player, ...requests: Request[]) {
		if (requests.length === 0 || !isEndless(game, player, requests)) return;
		const described = [...new Set(requests)].map(({ name, values }) => `${name} ${JSON.stringify(values)}`);
		throw new Error(`${described.join(" and ")} gives something for nothing without end`);
	}

	function compare(player: Player, first: Trade, second: Trade) {
		const requests = roundTrip(first, second);
		const names = `${first.request.name} ${second.request.name}`;
		const times = requests.length > 0 ? (tried.get(names) ?? 0) : TRIES;
		if (times === TRIES) return;
		tried.set(names, times + 1);
		demandEnd(player, ...requests);
	}

	game.change = (...values) => {
		isGranted = change(...values);
		return isGranted;
	};
	game.receive = (connection, frame) => {
		const [copy, before] = [frame.slice(), wealthOf([...game.accounts.values()])];
		isGranted = false;
		receive(connection, frame);
		const player = [...game.online].find((one) => one.connection === connection);
		if (!isGranted || !player) return;
		const request = decodeRequest(copy);
		if (!hasRule(request.name)) return;
		granted.add(request.name);
		const changes = sum(before, -1, wealthOf([...game.accounts.values()]));
		if (MAY_GIVE.includes(request.name) || changes.size === 0) return;
		if (isGift(changes)) return demandEnd(player, request);
		const trade = { request, changes };
		trades.set(request.name, trade);
		for (const other of trades.values()) {
			compare(player, other, trade);
			if (other !== trade) compare(player, trade, other);
		}
	};
	return granted;
}
