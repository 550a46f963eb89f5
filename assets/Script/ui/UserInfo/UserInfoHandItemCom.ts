import { Node, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PLAIN_FRAME } from "../../configs/sharedNumbers";
import { Hero } from "../../role/Hero";
import { PlayerHeadCom } from "../comPrefab/PlayerHeadCom";
import { Decoration, type Look } from "./UserInfoControl";

export interface Offer {
	kind: number;
	look: Look;
	isChosen: boolean;
	isWorn: boolean;
	choose(): void;
}

/**
 * Returns the head to show for a look. A frame is shown around the player's own head, and a head or figure in the plain
 * frame.
 */
export function triedOn(kind: number, id: number) {
	const { head } = Hero.roleBase;
	return kind === Decoration.frame ? { head, headFrame: id } : { head: id, headFrame: PLAIN_FRAME };
}

/** An entry in the list of heads, frames or figures. */
export class UserInfoHandItemCom extends View({ head: PlayerHeadCom, picked: Node, lock: Node, worn: Node }) {
	show({ kind, look, isChosen, isWorn, choose }: Offer) {
		this.head.show(triedOn(kind, look.id));
		this.head.node.setGreyThroughout(!look.isActive);
		this.picked.active = isChosen;
		this.lock.active = !look.isActive;
		this.worn.active = isWorn;
		onClick(this.node, choose);
	}
}
