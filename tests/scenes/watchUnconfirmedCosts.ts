// Finds taps that cost something without the protection against accidental taps, or something precious without a
// confirmation.
import { Stage } from "#engine";
import { countedFights } from "../../assets/Script/configs/CombatType";
import { Tap } from "../../assets/Script/core/Tap";
import { TouchHistory } from "../../assets/Script/core/TouchHistory";
import { kindOf } from "../../assets/Script/net/requestKinds";
import { decodeRequest, type RequestName } from "../../assets/Script/net/wire/protocol";
import { Panel } from "../../assets/Script/ui/component/Panel";
import { items } from "../../catalogue";
import { heroesOf } from "../../server/features/heroes/heroes";
import { bagOf, countOf } from "../../server/features/items/bag";
import { Item } from "../../server/features/items/itemData";
import { summonOf } from "../../server/features/summon/summon";
import type { Player } from "../../server/Player";
import type { GameDriver } from "../game";

const MANY_DIAMONDS = 200;
const RARE_STAR = 4;
const PURPLE = 3;

/** Windows that say themselves what a tap on their button costs, so they need no further confirmation. */
const QUESTIONS = [
	"AlertPanel",
	"AlertHeroLevelSharedPanel",
	"GoBackConfirmationPanel",
	"HeroResetPanel",
	"SellGridPanel",
	"ShopBuyEquitPanel",
	"GuildWarBuyPanel",
	"itembuyPre",
];
/** Requests that need no confirmation: raising a hero's stars uses up other heroes, which the screen shows. */
const MAY_TAKE: RequestName[] = ["CG_HERO_JUEXING_DO"];

/** Counts the player's heroes, his pieces of equipment and runes together, and each kind of item. */
function belongingsOf(player: Player) {
	const { counts, equip, rune } = bagOf.peek(player);
	const { bag } = heroesOf.peek(player);
	const worn = bag.flatMap((hero) => Object.values(hero.worn ?? {}).filter(Boolean));
	return new Map(Object.entries({ ...counts, heroes: bag.length, pieces: equip.length + rune.length + worn.length }));
}

/** Requests that turn items into something else, such as a chest into its contents. So nothing is lost. */
const USES: RequestName[] = ["CG_ITEM_USE", "CG_BOX_GET_ITEM", "CG_SUIPIAN_SUMMON"];

const FIGHTS_AT_ONCE: RequestName[] = [
	"CG_JJC_LADDER_COMBAT_ONEKEY",
	"CG_YJTREASURE_SAODANG",
	"CG_UNION_ONE_ECTYPE_SAODANG",
];
const isCounted = (name: RequestName, values: unknown[]) =>
	FIGHTS_AT_ONCE.includes(name) || (name === "CG_COMBAT_BEGIN" && countedFights.includes(Number(values[1])));

let touched: Panel | null = null;
/** The taps that were checked against accidental payments. */
const guarded = new WeakSet<Tap>();
/** The last touch that was checked. */
let guardedTouch: typeof TouchHistory.touch;

const { mayPay } = Tap;
Tap.mayPay = () => {
	guardedTouch = TouchHistory.touch;
	if (Tap.current) guarded.add(Tap.current);
	return mayPay();
};

export function preciousOf(player: Player) {
	const { equip, rune } = bagOf.peek(player);
	const { bag } = heroesOf.peek(player);
	const pieces = [...equip, ...rune, ...bag.flatMap(({ worn = {} }) => Object.values(worn))];
	const isFine = (id: number) => {
		const row = items.get(id);
		return "quality" in row && row.quality >= PURPLE;
	};
	return {
		diamonds: countOf(player.role, Item.diamonds),
		summonPoints: summonOf.peek(player).score,
		heroes: bag.filter(({ star, level }) => star >= RARE_STAR || level > 1).length,
		pieces: pieces.filter((piece) => piece && isFine(piece.id)).length,
	};
}

/** From now on, checks what the player's taps cost. Calls `report` for each cost that isn't protected or confirmed. */
export function watchUnconfirmedCosts(game: GameDriver, report: (fault: string) => void) {
	const { server } = game;
	/** The requests that the server hasn't received yet, oldest first. */
	let sent: { name: RequestName; panel?: string; tap?: Tap; isGuarded: boolean }[] = [];
	Stage.scene.on("touchend", noteTouch, null, true);
	game.onRequest = (name) => {
		// A new connection begins, so what the old one hasn't delivered is lost.
		if (name === "CG_ASK_LOGIN") sent = [];
		const tap = touched ? Tap.current : undefined;
		// A dialog's request belongs to the tap that has opened the dialog, but the tap on the dialog's button was checked.
		if (tap && guardedTouch === TouchHistory.touch) guarded.add(tap);
		sent.push({ name, panel: tap && touched?.name, tap, isGuarded: !!tap && (tap.isQuick || guarded.has(tap)) });
	};
	const receive = server.receive.bind(server);
	server.receive = (connection, frame) => {
		const { name, values } = decodeRequest(frame.slice());
		const player = [...server.online].find((one) => one.connection === connection);
		const before = player && preciousOf(player);
		const held = player && belongingsOf(player);
		receive(connection, frame);
		const at = sent.findIndex((request) => request.name === name);
		const [{ panel, tap, isGuarded } = {}] = at < 0 ? [] : sent.splice(at, 1);
		if (held && tap && !isGuarded && !USES.includes(name)) {
			const left = belongingsOf(player);
			const taken = [...held].flatMap(([what, count]) => ((left.get(what) ?? 0) < count ? what : []));
			if (taken.length > 0 || isCounted(name, values))
				report(
					`${tap.node.name} of ${panel} takes ${taken.join() || "a fight"} by ${name}, but is not marked as careful`,
				);
		}
		// Screens repeat their queries automatically, so a query must not change anything.
		if (before && kindOf(name, values) === "query" && JSON.stringify(preciousOf(player)) !== JSON.stringify(before))
			report(`the query ${name} changes what the player has`);
		if (!before || !panel || QUESTIONS.includes(panel) || MAY_TAKE.includes(name)) return;
		const after = preciousOf(player);
		const lost = { ...after };
		for (const key of ["diamonds", "summonPoints", "heroes", "pieces"] as const) lost[key] = before[key] - after[key];
		if (lost.diamonds > MANY_DIAMONDS || lost.summonPoints > 0 || lost.heroes > 0 || lost.pieces > 0)
			report(`a tap on ${panel} takes ${JSON.stringify(lost)} by ${name}, without a confirmation`);
	};
}

function noteTouch({ target }: { target: Parameters<typeof Panel.getParentPanel>[0] }) {
	touched = Panel.getParentPanel(target);
}
