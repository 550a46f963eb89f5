import { Button, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { NodeLooks } from "../../utils/NodeLooks";
import { heroHead } from "../grid/GridData";

/** A `RoleBase` is one, and so are most records that name a player. */
export interface PlayerLook {
	head: number;
	headFrame: number;
	lv?: number;
	uuid?: string;
	/** Unset, the player is of this server. */
	serverName?: string;
}

/** Fills the kit's `Head`. A tap opens the card of a player whose uuid is known. */
export class PlayerHeadCom extends View({ icon: Sprite, headFrame: Node, lv: Label }) {
	/** The card offers to mention the player. */
	isChat = false;

	/** `onTap` takes the place of the card; with null, taps go to the row around the head. */
	show({ head, headFrame, lv, uuid, serverName }: PlayerLook, onTap?: (() => void) | null) {
		this.icon.path = heroHead(head);
		NodeLooks.setHeadFrameImgUrl(this.headFrame, headFrame);
		this.lv.string = lv ? `${lv}` : "";
		const openCard = uuid && (() => PanelManager.openUserInfo(uuid, serverName || undefined, this.isChat));
		const act = onTap === undefined ? openCard : onTap;
		if (act) onClick(this.node, act);
		const button = this.getComponent(Button);
		if (button) button.enabled = !!act;
	}
}
