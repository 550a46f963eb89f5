import { type ItemRow, items } from "../../../catalogue";
import type { Feature } from "../../Feature";
import { countOf, setCount } from "./bag";
import { Item } from "./itemData";

const PLENTY: Partial<Record<ItemRow["kind"], number>> = {
	currency: 50_000,
	material: 2000,
	scroll: 100,
	ticket: 20,
	event: 20,
	box: 10,
	potion: 10,
};

function plentyOf(row: ItemRow) {
	if (row.id === Item.exp || row.id === Item.vipExp) return 0;
	if (row.id === Item.gold) return 5_000_000;
	return row.kind === "fragment" ? 2 * row.need + 5 : (PLENTY[row.kind] ?? 0);
}

/** Plenty of everything that lies in stacks. */
export const walletFeature: Feature = {
	commands: {
		wallet: [
			"",
			(player) => {
				for (const row of items.all)
					if (countOf(player.role, row.id) < plentyOf(row)) setCount(player, row.id, plentyOf(row));
			},
		],
	},
};
