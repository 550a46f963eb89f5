import type { ItemData } from "../../../assets/Script/net/NetData";
import { items, type Pairs } from "../../../catalogue";
import { count as countDeed } from "../../common/counters";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { addHero, demandHeroRoom, heroCapacity } from "../heroes/heroes";
import { gainExp, vipInfo } from "../player/role";
import { addPiece, countOf, demandRoom, setCount } from "./bag";
import { Item, rewardList } from "./itemData";

// Gives items and heroes to players, and takes what they pay.

const demandCount = (count: number) => demand(Number.isSafeInteger(count) && count >= 0, "数量无效");

function gainOne(player: Player, id: number, count: number) {
	demandCount(count);
	const { role } = player;
	const row = items.find(id);
	if (!row) {
		demandHeroRoom(role, count);
		for (let left = count; left > 0; left--) addHero(player, id);
	} else if (row.kind === "equip" || row.kind === "rune") {
		demandRoom(role, row.kind, count);
		for (let left = count; left > 0; left--) addPiece(player, row);
	} else if (id === Item.exp) gainExp(player, count);
	else if (id === Item.vipExp) setVipExp(player, role.vipExp + count);
	else setCount(player, id, countOf(role, id) + count);
}

const MAX_INT32 = 2 ** 31 - 1;

export function setVipExp(player: Player, exp: number) {
	player.role.vipExp = Math.min(exp, MAX_INT32);
	player.send(vipInfo(player.role), heroCapacity(player.role));
}

/** Gives items and heroes, and sends the changes. */
export function gain(player: Player, goods: Pairs) {
	for (const [id, count] of goods) gainOne(player, id, count);
}

const [POP_UP, TOASTS] = [0, 1];

/**
 * Gives the goods and shows them in the reward pop-up. Call it only once for an action, so that only one pop-up opens.
 */
export function reward(player: Player, goods: Pairs) {
	gain(player, goods);
	player.send(message("GC_ITEM_GET_LIST", POP_UP, rewardList(goods)));
}

/** Returns the message that shows goods as toasts. It doesn't give them to the player. */
export const asToasts = (goods: ItemData[]) => message("GC_ITEM_GET_LIST", TOASTS, goods);

const SPENT: Record<number, string | undefined> = { [Item.gold]: "gold", [Item.diamonds]: "diamond" };

/**
 * Takes the price from the player. Refuses the whole request if he has too few of an item. The price can't contain
 * equipment, runes or heroes.
 */
export function spend(player: Player, price: Pairs) {
	for (const [id, count] of price) {
		demandCount(count);
		setCount(player, id, countOf(player.role, id) - count);
		const counter = SPENT[id];
		if (counter) countDeed(player, counter, count);
	}
}
