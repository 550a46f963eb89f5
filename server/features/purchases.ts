import { offers } from "../../catalogue";
import type { Feature } from "../Feature";
import { message } from "../message";
import type { Player } from "../Player";
import { demand } from "../Refusal";
import { roleState } from "../world/state";
import { reward } from "./goods";
import { Item } from "./itemData";

/** How often each offer was bought. */
export const purchasesOf = roleState("purchases", () => ({}) as Record<number, number | undefined>);

function offerOf(id: number) {
	const offer = offers.find(id);
	demand(offer, "商品不存在");
	return offer;
}

/** Delivers a paid offer. Every way to pay ends here. */
export function buy(player: Player, id: number) {
	const { give, bonus } = offerOf(id);
	const purchases = purchasesOf(player.role);
	purchases[id] = (purchases[id] ?? 0) + 1;
	reward(
		player,
		give.map(([item, count]) => [item, item === Item.diamonds ? count + bonus : count]),
	);
}

export const purchasesFeature: Feature = {
	rules: {
		// The page's purchase box posts the token to the pay service.
		CG_BUY_TOKEN(player, id) {
			const token = new URLSearchParams({ account: player.role.account, topupid: String(offerOf(id).id) });
			player.send(message("GC_BUY_TOKEN", "", token.toString()));
		},
	},
};
