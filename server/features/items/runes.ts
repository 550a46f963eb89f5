/*
 * Breaks runes from the bag down into essence, and answers where the lowest rune can be found. The
 * amount of essence comes from the rune's catalogue row.
 */
import { LOWEST_RUNE } from "../../../assets/Script/configs/sharedNumbers";
import { items } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { message } from "../../message";
import { demand } from "../../Refusal";
import { takePiece } from "./bag";
import { reward } from "./goods";
import { Item, itemData } from "./itemData";

export const runesFeature: Feature = {
	rules: {
		CG_FUWEN_GET_WAY_QUERY: (player) =>
			player.send(message("GC_FUWEN_GET_WAY_QUERY", itemData(LOWEST_RUNE, 0), "", "")),
		CG_FUWEN_FENJIE(player, id, index) {
			const row = items.find(id);
			// The order matters: a piece is taken only if the id belongs to a rune. The piece must
			// also have that id, because the essence is paid by the row of the requested id.
			demand(row?.kind === "rune" && takePiece(player, "rune", index).id === id, "道具不存在");
			reward(player, [[Item.runeEssence, row.essence]]);
			player.send(message("GC_FUWEN_FENJIE"));
		},
	},
};
