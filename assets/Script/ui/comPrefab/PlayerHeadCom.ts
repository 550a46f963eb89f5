import { Button, Label, Node, Sprite, View } from "#engine";
import { onClick } from "../../comCom/rows";
import { PanelManager } from "../../manager/PanelManager";
import { NodeLooks } from "../../utils/NodeLooks";
import { heroHead } from "../grid/GridData";

/** The data of a player that `PlayerHeadCom` needs. `RoleBase` has all of these fields. */
export interface PlayerLook {
	head: number;
	headFrame: number;
	lv?: number;
	uuid?: string;
	/** Without a server name, the player counts as one of this server. */
	serverName?: string;
}

/** Shows a player's picture, frame and level. By default, a tap opens the player's card if the uuid is known. */
export class PlayerHeadCom extends View({ icon: Sprite, headFrame: Node, lv: Label }) {
	/** Whether the player's card, which a tap opens, has a button to mention him in the chat. */
	isChat = false;

	/** A tap calls `onTap` instead of opening the player's card. With null, the head doesn't react to taps. */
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
