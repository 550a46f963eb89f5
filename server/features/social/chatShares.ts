// Links in the chat. The server never forwards a client's link: it checks the values and writes the text itself.
import { fightText, itemLink, linkIn } from "../../../assets/Script/ui/chat/ChatLinkRules";
import { items } from "../../../catalogue";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import { play } from "../battle/play";
import { findReplay } from "../battle/replays";
import { bagOf, countOf } from "../items/bag";
import { itemData, pieceData } from "../items/itemData";
import { worded } from "./chatLines";
import { reportNamed } from "./reports";

const TAB_TITLES = ["冠军联赛", "王者争霸", "天梯", "切磋"];

export function itemLine({ role, uuid }: Player, sent: string) {
	const link = linkIn(sent, "item");
	// Without an item link in the text, both numbers are NaN, which equals nothing, so no piece
	// matches below.
	const [id, index] = [Number(link?.id), Number(link?.index)];
	const { equip, rune } = bagOf(role);
	// Several pieces can share an `id`, so the `index` must match as well.
	const piece = [...equip, ...rune].find((own) => own.id === id && own.index === index);
	// Anything that isn't an owned piece must be in the catalogue and in the player's bag.
	demand(piece || (items.find(id) && countOf(role, id) > 0), "道具不存在");
	return worded((translate) => itemLink(uuid, piece ? pieceData(piece) : itemData(id, countOf(role, id)), translate));
}

export function duelLine({ world }: Player, replay: string) {
	const battle = findReplay(world, replay);
	demand(battle, "录像已过期");
	const { type, cards, fight } = battle;
	// The result isn't read from the battle but comes from playing its fight again.
	const shared = { type, title: "切磋", names: cards.map(({ name }) => name), isWon: play(fight).isWon };
	return worded((translate) => fightText(shared, translate));
}

export function reportLine(player: Player, id: string) {
	// Unlike a duel, a report is looked up for this player, and it already holds the result.
	const { report, battle } = reportNamed(player, id);
	const { tab, isWon } = report;
	// Tabs count from 1 and the titles from 0, so tab 2 gets "王者争霸".
	const shared = { type: tab, id, title: TAB_TITLES[tab - 1], names: battle.cards.map(({ name }) => name), isWon };
	return worded((translate) => fightText(shared, translate));
}
