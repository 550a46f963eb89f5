import type { Pairs } from "../../catalogue";
import { spend } from "../features/items/goods";
import type { Player } from "../Player";
import { demand } from "../Refusal";

/** `unsaved` holds other values for some of its own fields. */
interface Rerolled<Roll> {
	unsaved?: Roll;
}

/** A paid roll takes the place of the last unsaved one, and counts for nothing yet. */
export function reroll<Roll>(player: Player, holder: Rerolled<Roll>, price: Pairs, roll: NoInfer<Roll>) {
	spend(player, price);
	holder.unsaved = roll;
}

export function saveRoll(holder: Rerolled<object>) {
	demand(holder.unsaved, "没有可保存的结果");
	Object.assign(holder, holder.unsaved);
	delete holder.unsaved;
}
