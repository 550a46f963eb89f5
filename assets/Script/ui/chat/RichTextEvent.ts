/*
 * Turns a tap on a link in the message text into a `CHAT_SEEITEM` event with the link's parameter
 * and the message.
 */
import { RichText, View } from "#engine";
import { Tap } from "../../core/Tap";
import { GameEvent, GameEventManager } from "../../manager/GameEventManager";
import type { CHAT_ITEM } from "../../net/NetData";
import { LINK_HANDLER } from "./ChatLinkRules";

/** Makes the links in a chat message react to taps. */
export class RichTextEvent extends View({ txtContent: RichText }) {
	/**
	 * Read at the tap, so it may be set after `onLoad`.
	 */
	line?: CHAT_ITEM;

	override onLoad() {
		this.txtContent.onLink(LINK_HANDLER, (param) =>
			Tap.run(this.node, () => GameEventManager.dispatchEvent(GameEvent.CHAT_SEEITEM, [param, this.line])),
		);
	}
}
