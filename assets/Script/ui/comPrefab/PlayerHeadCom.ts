import { Button, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { NodeLooks } from "../../utils/NodeLooks";
import { heroHead } from "../grid/GridData";

/** What is shown of a player. `RoleBase` and most other records of players have these fields. */
export interface PlayerLook {
	head: number;
	headFrame: number;
	lv?: number;
	uuid?: string;
	/** Undefined for a player of this server. */
	serverName?: string;
}

/** Shows a player in the kit's `Head`. A tap opens the player's card if the uuid is known. */
export class PlayerHeadCom extends View({ icon: Sprite, headFrame: Node, lv: Label }) {
	/** Whether the card offers to mention the player in the chat. */
	isChat = false;

	/** `onTap` replaces the card. With null, the row around the head gets the taps. */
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
