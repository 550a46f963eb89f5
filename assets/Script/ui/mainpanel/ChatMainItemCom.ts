import { RichText, shortened, textWidth, View } from "#engine";
import { escapeRich, plainText } from "#engine/markup";
import { TypedText } from "../../utils/TypedText";
import { type ChatEntry, senderOf } from "../chat/ChatData";
import { tagOf } from "../chat/chatTags";
import { colors } from "../kit/styles";

const ROOM = 272;
/** Matches the beginning of an emoji's code at the end of a shortened text. */
const HALF_EMOJI = /#(?:#\d?)?…$/;

/** One entry of the town's chat strip, on one line. */
export class ChatMainItemCom extends View({ txtContent: RichText }) {
	showdata(entry: ChatEntry) {
		const sender = senderOf(entry);
		const { name: tag, color } = tagOf(entry);
		const name = sender ? `${sender.name}：` : "";
		this.txtContent.imageAtlas = "image/emoj/emoj";
		// With this line height, three lines fill the strip exactly.
		this.txtContent.look = { fontSize: 19, lineHeight: 22 };
		const { font, fontSize } = this.txtContent;
		const widthOf = (text: string) => textWidth(text, font, fontSize);
		// A text with links or colours can't be cut, so a long one is shown as plain text.
		const text = plainText(entry.msg);
		const short = shortened(text, ROOM - widthOf(`[${tag}] ${name}`), widthOf);
		const message = TypedText.setStremoj(short === text ? entry.msg : escapeRich(short.replace(HALF_EMOJI, "…")));
		this.txtContent.string = `<color=${color}>[${tag}]</color> <color=${colors.pale}>${escapeRich(name)}</color>${message}`;
	}
}
