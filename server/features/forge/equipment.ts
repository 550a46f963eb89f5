/*
 * Turns materials and gold into equipment, and equipment back into materials. An order names one
 * recipe, or a slot for which `allPossible` plans as much as the materials, gold and bag allow;
 * both kinds end in `make`, which pays, adds the pieces and writes the log. The query shows the
 * same plan with its price, and the one-key order works it out afresh instead of taking it from
 * the client. Salvage adds up the materials in `salvageOf`, for the preview and again before the
 * pieces are taken.
 */
import { System } from "../../../assets/Script/configs/SystemDefine";
import { EQUIP_SLOTS, SALVAGED_AT_ONCE } from "../../../assets/Script/configs/sharedNumbers";
import { EquipHechengData, EquipLogs, OneKeyHeChengList } from "../../../assets/Script/net/NetData";
import { type EquipItem, growth, items, type Pairs } from "../../../catalogue";
import { count as countDeed } from "../../common/counters";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import type { Player } from "../../Player";
import { demand } from "../../Refusal";
import type { Role } from "../../Role";
import { roleState } from "../../world/state";
import { addPiece, countOf, demandRoom, pieceAt, pieceRoom, takePiece } from "../items/bag";
import { gain, spend } from "../items/goods";
import { Item, itemData, pieceData, rewardList } from "../items/itemData";
import { demandOpen } from "../town/systems";
import { equipRow } from "./pieces";

/** What the player has forged, the newest first. */
const logOf = roleState("forge log", () => ({ rows: [] as { made: Pairs; gold: number; time: number }[] }), {
	// A log row is kept only if every item it made is still in the catalogue.
	migrate(log, keepKnown) {
		log.rows = keepKnown(log.rows, ({ made }) => made.every(([id]) => items.find(id)));
	},
});

function recipesOf(slot: number) {
	demand(EQUIP_SLOTS.includes(slot));
	// `filter` gives a new array, so `allPossible` can sort it in place without disturbing the
	// catalogue.
	return items.all.filter((row): row is EquipItem => row.kind === "equip" && row.slot === slot);
}

const goldFor = (order: Pairs) => order.reduce((sum, [id, count]) => sum + equipRow(id).forge.gold * count, 0);

/** The pieces that can be made with the available materials, gold and room in the bag. The best recipes come first. */
function allPossible(role: Role, slot: number): Pairs {
	// Nothing is spent during planning. `used` holds what the better recipes have already claimed,
	// so that two recipes never count on the same material or gold.
	const used: Record<number, number> = {};
	const left = (id: number) => countOf(role, id) - (used[id] ?? 0);
	let room = pieceRoom(role, "equip");
	return recipesOf(slot)
		.sort((a, b) => b.level - a.level)
		.flatMap(({ id, forge }) => {
			// The scarcest of material, gold and room decides. With 55 units at 25 a piece and
			// plenty of the rest, 55 / 25 = 2.2 gives 2 pieces, and 5 units stay for the next
			// recipe.
			const count = Math.floor(Math.min(left(forge.item) / forge.count, left(Item.gold) / forge.gold, room));
			if (count < 1) return [];
			used[forge.item] = (used[forge.item] ?? 0) + count * forge.count;
			used[Item.gold] = (used[Item.gold] ?? 0) + count * forge.gold;
			room -= count;
			return [[id, count]];
		});
}

/**
 * Makes the pieces, and returns what the client shows: a single piece with its rolled attributes, several equal ones as
 * one item with their number.
 */
function make(player: Player, order: Pairs) {
	const shown = order.map(([id, count]) => {
		const row = equipRow(id);
		// Room is checked before the payment, and anew for each row, because the earlier rows have
		// already filled some of it.
		demandRoom(player.role, "equip", count);
		spend(player, [
			[row.forge.item, row.forge.count * count],
			[Item.gold, row.forge.gold * count],
		]);
		countDeed(player, "forge", count);
		const pieces = Array.from({ length: count }, () => addPiece(player, row));
		return count === 1 ? pieceData(pieces[0]) : itemData(id, count);
	});
	// A whole order makes one log row, however many recipes it has. The oldest rows fall off the
	// end.
	const log = logOf(player.role);
	log.rows = [{ made: order, gold: goldFor(order), time: player.now }, ...log.rows].slice(0, growth.forge.log);
	return shown;
}

function salvageOf(role: Role, indexes: number[]): Pairs {
	demand(indexes.length <= SALVAGED_AT_ONCE, `一次最多分解{1}件装备||${SALVAGED_AT_ONCE}`);
	// A repeated index would count the materials of one piece twice.
	demand(new Set(indexes).size === indexes.length);
	const sums = new Map<number, number>();
	for (const index of indexes) {
		const { item, count } = equipRow(pieceAt(role, "equip", index).id).salvage;
		sums.set(item, (sums.get(item) ?? 0) + count);
	}
	// The materials with the highest ids come first.
	return [...sums].sort(([a], [b]) => b - a);
}

/** Makes equipment from materials, and turns it back into them. */
export const equipmentForgeFeature: Feature = {
	rules: {
		CG_EQUIP_HECHENG_QUERY(player, slot) {
			const { role } = player;
			const recipes = recipesOf(slot).map(({ id, forge }) =>
				EquipHechengData.of({
					itemData: [itemData(id, 1), itemData(forge.item, forge.count)],
					cnt: forge.count,
					price: forge.gold,
				}),
			);
			const order = allPossible(role, slot);
			const oneKey = OneKeyHeChengList.of({ itemData: rewardList(order), price: goldFor(order) });
			// The dots look at the materials alone. Gold and room do not affect them.
			const isInReach = ({ forge }: EquipItem) => countOf(role, forge.item) >= forge.count;
			const dots = EQUIP_SLOTS.map((each) => Number(recipesOf(each).some(isInReach)));
			player.send(message("GC_EQUIP_HECHENG_QUERY", slot, recipes, oneKey, dots));
		},

		CG_EQUIP_HECHENG_DO(player, id, count) {
			demandOpen(player, System.forge);
			// A negative count would turn the costs negative too.
			demand(count > 0, "数量无效");
			player.send(message("GC_EQUIP_HECHENG_DO", make(player, [[id, count]])[0]));
		},

		CG_EQUIP_HECHENG_ONE_KEY(player, slot) {
			demandOpen(player, System.forge);
			// With a full bag the plan would be empty, and the toast below would blame materials
			// or gold. This check gives the real reason first.
			demandRoom(player.role, "equip");
			const order = allPossible(player.role, slot);
			demand(order.length > 0, "暂时无法合成任何装备或金币不足");
			player.send(message("GC_EQUIP_HECHENG_ONE_KEY_RETURN", make(player, order)));
		},

		CG_EQUIP_HECHENG_LOG_QUERY(player) {
			const rows = logOf(player.role).rows.map(({ made, gold, time }) =>
				EquipLogs.of({ equip: rewardList(made), cost: itemData(Item.gold, gold), time }),
			);
			player.send(message("GC_EUQIP_HECHENG_LOG_QUERY", rows));
		},

		CG_EQUIP_FEN_JIE_QUERY: (player, indexes) =>
			player.send(message("GC_EQUIP_FEN_JIE_QUERY", rewardList(salvageOf(player.role, indexes)))),

		CG_EQUIP_FEN_JIE_DO(player, indexes) {
			demandOpen(player, System.salvage);
			demand(indexes.length > 0, "请选择装备");
			// The sum reads the pieces, so it must come before they are taken. It also refuses a
			// bad index before any piece is gone.
			const materials = salvageOf(player.role, indexes);
			for (const index of indexes) takePiece(player, "equip", index);
			gain(player, materials);
			// The answer itself has no fields, so the list of the gained materials is sent before it.
			player.send(message("GC_EQUIP_FEN_JIE_QUERY", rewardList(materials)), message("GC_EQUIP_FEN_JIE_DO"));
		},
	},
};
