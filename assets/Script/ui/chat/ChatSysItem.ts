/*
 * Shows a system message as an icon, a coloured label and rich text. `tagOf` derives the first two
 * from the entry, and `TypedText.setStremoj` prepares the text.
 */
import { assign, Label, RichText, Sprite, View } from "#engine";
import { TypedText } from "../../utils/TypedText";
import type { ChatEntry } from "./ChatData";
import { tagOf } from "./chatTags";

/** One message of the system channel. */
export class ChatSysItem extends View({ icon: Sprite, iconType: Label, txtContent: RichText }) {
	showdata(entry: ChatEntry) {
		const { name, color, icon } = tagOf(entry);
		this.icon.path = icon;
		assign(this.iconType, { string: name, color });
		assign(this.txtContent, { imageAtlas: "image/emoj/emoj", string: TypedText.setStremoj(entry.msg) });
	}
}
