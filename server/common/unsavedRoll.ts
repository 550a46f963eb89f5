import type { Pairs } from "../../catalogue";
import { spend } from "../features/items/goods";
import type { Player } from "../Player";
import { demand } from "../Refusal";

/** `unsaved` contains new values for some of the object's fields, until the player saves them. */
interface Rerolled<Roll> {
	unsaved?: Roll;
}

/**
 * Takes the price, and keeps the rolled values as `unsaved` in place of earlier ones. They have no effect until the
 * player saves them.
 */
export function reroll<Roll>(player: Player, holder: Rerolled<Roll>, price: Pairs, roll: NoInfer<Roll>) {
	spend(player, price);
	holder.unsaved = roll;
}

export function saveRoll(holder: Rerolled<object>) {
	demand(holder.unsaved, "没有可保存的结果");
	Object.assign(holder, holder.unsaved);
	delete holder.unsaved;
}
