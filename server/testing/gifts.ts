// Finds requests that give something for nothing as often as they are sent.
import { decodeRequest, type RequestName } from "../../assets/Script/net/wire/protocol";
import { answer, hasRule } from "../answer";
import { heroesOf } from "../features/heroes/heroes";
import { bagOf } from "../features/items/bag";
import type { Game } from "../Game";
import type { Player } from "../Player";
import { refuse } from "../Refusal";
import { seeded } from "../random";

/** Chat lines may be developer commands, and who wins fights gets on. */
const MAY_GIVE: RequestName[] = ["CG_CHAT", "CG_COMBAT_BEGIN", "CG_COMBAT_CLIENT_FINISH"];
/** Whatever is limited by a period, a stock or deeds has ended by then. */
const ENDLESS = 100;

type Wealth = Map<string, number>;

/** All that these players own, by one reckoning: what one gives to another is no gain. */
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

/** Something has been gained, and nothing given for it. */
function isGift(before: Wealth, after: Wealth) {
	const changes = [...new Set([...before.keys(), ...after.keys()])].map(
		(what) => (after.get(what) ?? 0) - (before.get(what) ?? 0),
	);
	return changes.some((change) => change > 0) && changes.every((change) => change >= 0);
}

/** Asks again and again at one moment, until that is refused or costs something. Then it has never happened. */
function isEndless(game: Game, player: Player, request: ReturnType<typeof decodeRequest>) {
	const players = [...game.accounts.values()];
	const { random } = game;
	// Nobody hears of it, and the game's dice lie as before.
	const actor = [...game.players.values()].find(({ isComputed }) => isComputed);
	Object.assign(game, { random: seeded(1) });
	let gifts = 0;
	const ask = () => {
		for (let before = wealthOf(players); gifts < ENDLESS; gifts++) {
			answer(player, request);
			const after = wealthOf(players);
			if (!isGift(before, after)) break;
			before = after;
		}
		refuse("");
	};
	game.change("a repeat", ask, actor);
	Object.assign(game, { random });
	return gifts === ENDLESS;
}

/** From now on a request that gives without end throws. Gives the names of those that were granted. */
export function watchGifts(game: Game) {
	const [receive, change] = [game.receive.bind(game), game.change.bind(game)];
	const granted = new Set<RequestName>();
	let isGranted = false;
	game.change = (...values) => {
		isGranted = change(...values);
		return isGranted;
	};
	game.receive = (link, frame) => {
		const [copy, before] = [frame.slice(), wealthOf([...game.accounts.values()])];
		isGranted = false;
		receive(link, frame);
		const player = [...game.online].find((one) => one.link === link);
		if (!isGranted || !player) return;
		const request = decodeRequest(copy);
		if (!hasRule(request.name)) return;
		granted.add(request.name);
		if (MAY_GIVE.includes(request.name) || !isGift(before, wealthOf([...game.accounts.values()]))) return;
		if (isEndless(game, player, request))
			throw new Error(`${request.name} ${JSON.stringify(request.values)} gives something for nothing without end`);
	};
	return granted;
}
