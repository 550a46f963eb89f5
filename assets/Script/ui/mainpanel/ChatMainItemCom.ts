import { RichText, View } from "#engine";
import { escapeRich } from "#engine/markup";
import { TypedText } from "../../utils/TypedText";
import { type ChatEntry, senderOf } from "../chat/ChatData";
import { tagOf } from "../chat/chatTags";
import { colors } from "../kit/styles";

/** One entry of the town's chat strip. */
export class ChatMainItemCom extends View({ txtContent: RichText }) {
	showdata(entry: ChatEntry) {
		const sender = senderOf(entry);
		const { name: tag, color } = tagOf(entry);
		const name = sender ? `<color=${colors.pale}>${escapeRich(sender.name)}：</color>` : "";
		this.txtContent.imageAtlas = "image/emoj/emoj";
		// Three lines fill the strip exactly; it cuts off what is longer.
		this.txtContent.look = { fontSize: 19, lineHeight: 22 };
		this.txtContent.string = `<color=${color}>[${tag}]</color> ${name}${TypedText.setStremoj(entry.msg)}`;
	}
}
