import { EQUIP_CAPACITY } from "../../../assets/Script/configs/sharedNumbers";
import { Attr } from "../../../assets/Script/net/NetData";
import { RoleAttr } from "../../../assets/Script/role/RoleAttr";
import { type EquipItem, items, type RuneItem } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";
import { Item, isKnownPiece, itemData, kindOfPiece, type Piece, pieceData } from "./itemData";
import { rollPiece } from "./pieceRolls";

export const bagOf = roleState(
	"bag",
	() => ({
		counts: {} as Record<number, number>,
		equip: [] as Piece[],
		rune: [] as Piece[],
	}),
	{
		migrate(bag, keepKnown) {
			bag.counts = Object.fromEntries(keepKnown(Object.entries(bag.counts), ([id]) => items.find(Number(id))));
			bag.equip = keepKnown(bag.equip, isKnownPiece);
			bag.rune = keepKnown(bag.rune, isKnownPiece);
		},
	},
);

/** The currencies whose amount is sent as an attribute of the role: the key of that attribute, by the item's id. */
export const CURRENCY_ATTRS = new Map<number, number>([
	[Item.gold, RoleAttr.JINBI],
	[Item.diamonds, RoleAttr.ZUANSHI],
	[Item.hearts, RoleAttr.HEART],
]);

const CHANGE_OF = { equip: "GC_EQUIP_BAG_CHANGE", rune: "GC_FUWEN_BAG_CHANGE" } as const;
export type PieceKind = keyof typeof CHANGE_OF;

export const countOf = (role: Role, id: number) => bagOf(role).counts[id] ?? 0;

export function setCount(player: Player, id: number, count: number) {
	demand(count >= 0, `{1}不足||${items.get(id).name}`);
	demand(Number.isSafeInteger(count));
	const { counts } = bagOf(player.role);
	if (count > 0) counts[id] = count;
	else delete counts[id];
	const key = CURRENCY_ATTRS.get(id);
	if (key) player.send(message("GC_ROLE_ATTR", [Attr.of({ key, value: count })]));
	else player.send(message("GC_ITEM_BAG_CHANGE", id, count, [itemData(id, count)]));
}

export function freeIndex(bag: readonly { index: number }[]) {
	const taken = new Set(bag.map(({ index }) => index));
	let index = 1;
	while (taken.has(index)) index++;
	return index;
}

export const pieceRoom = (role: Role, kind: PieceKind) => EQUIP_CAPACITY - bagOf(role)[kind].length;

export const BAG_FULL = { equip: "装备背包已满", rune: "符文背包已满" };
export function demandRoom(role: Role, kind: PieceKind, count = 1) {
	const room = pieceRoom(role, kind);
	demand(room >= count, room > 0 ? "背包空间不足" : BAG_FULL[kind]);
}

/** Sends a piece of equipment or a rune that is new in the bag or has changed. */
export const sendPiece = (player: Player, piece: Piece) =>
	player.send(message(CHANGE_OF[kindOfPiece(piece)], piece.id, piece.index, [pieceData(piece)]));

/** Returns the piece of equipment or the rune at this place of the bag. Refuses if there is none. */
export function pieceAt(role: Role, kind: PieceKind, index: number) {
	const piece = bagOf(role)[kind].find((own) => own.index === index);
	demand(piece, "道具不存在");
	return piece;
}

/** Puts the piece into the first free place of its bag, other than `notAt`. */
export function storePiece(player: Player, kind: PieceKind, loose: Omit<Piece, "index">, notAt = 0) {
	const bag = bagOf(player.role)[kind];
	demandRoom(player.role, kind);
	const piece = { ...loose, index: freeIndex([...bag, { index: notAt }]), wearer: undefined };
	bag.push(piece);
	sendPiece(player, piece);
	return piece;
}

export const addPiece = (player: Player, row: EquipItem | RuneItem) =>
	storePiece(player, row.kind, { id: row.id, uuid: player.newUuid(), ...rollPiece(row, player.world.random) });

/** Takes the piece at this place out of its bag. */
export function takePiece(player: Player, kind: PieceKind, index: number) {
	const bag = bagOf(player.role)[kind];
	const piece = pieceAt(player.role, kind, index);
	bag.splice(bag.indexOf(piece), 1);
	player.send(message(CHANGE_OF[kind], piece.id, index, []));
	return piece;
}

function stacks(role: Role) {
	const ids = Object.keys(bagOf(role).counts).map(Number);
	return ids.filter((id) => !CURRENCY_ATTRS.has(id)).map((id) => itemData(id, countOf(role, id)));
}

/**
 * Returns the data of an item, a piece of equipment or a rune. Equipment and runes are looked up in the bag of
 * `holder`. The count of other items is the player's own, so that he doesn't see how much others own.
 */
function describe({ role }: Player, id: number, index = 0, holder = role) {
	demand(items.find(id), "道具不存在");
	const { equip, rune } = bagOf(holder);
	const piece = [...equip, ...rune].find((own) => own.id === id && own.index === index);
	return piece ? pieceData(piece) : itemData(id, countOf(role, id));
}

export const bagFeature: Feature = {
	login(player) {
		const { equip, rune } = bagOf(player.role);
		player.send(
			message("GC_BAG_LIST", stacks(player.role)),
			message("GC_EQUIP_BAG_LIST", equip.map(pieceData)),
			message("GC_FUWEN_BAG_LIST", rune.map(pieceData)),
		);
	},
	rules: {
		CG_ITEM_GET_BY_ID(player, _kind, index, id, owner) {
			const holder = owner === "" ? player : player.world.players.get(owner);
			demand(holder, "玩家不存在");
			player.send(message("GC_ITEM_GET_BY_ID", describe(player, id, index, holder.role)));
		},
		CG_ITEM_GET_BY_ITEM_ID: (player, id) => player.send(message("GC_ITEM_GET_BY_ITEM_ID", describe(player, id))),
	},
};
