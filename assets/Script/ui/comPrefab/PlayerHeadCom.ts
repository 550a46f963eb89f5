import { Label, Node, Sprite, View } from "#engine";
import { NodeLooks } from "../../utils/NodeLooks";
import { heroHead } from "../grid/GridData";

/** A `RoleBase` is one, and so are most records that name a player. */
export interface PlayerLook {
	head: number;
	headFrame: number;
	lv?: number;
}

/** Fills the kit's `Head`. */
export class PlayerHeadCom extends View({ icon: Sprite, headFrame: Node, lv: Label }) {
	show({ head, headFrame, lv }: PlayerLook) {
		this.icon.path = heroHead(head);
		NodeLooks.setHeadFrameImgUrl(this.headFrame, headFrame);
		this.lv.string = lv ? `${lv}` : "";
	}
}
