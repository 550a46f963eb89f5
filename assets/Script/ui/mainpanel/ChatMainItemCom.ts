import { RichText, shortened, textWidth, View } from "#engine";
import { escapeRich } from "#engine/markup";
import { TypedText } from "../../utils/TypedText";
import { type ChatEntry, senderOf } from "../chat/ChatData";
import { tagOf } from "../chat/chatTags";
import { colors } from "../kit/styles";

const ROOM = 272;
/** Links and pictures can't be cut by letters: the strip cuts off what stands out. */
const MARKED = /<|##/;

/** One entry of the town's chat strip, on one line. */
export class ChatMainItemCom extends View({ txtContent: RichText }) {
	showdata(entry: ChatEntry) {
		const sender = senderOf(entry);
		const { name: tag, color } = tagOf(entry);
		const name = sender ? `${sender.name}：` : "";
		this.txtContent.imageAtlas = "image/emoj/emoj";
		// Three lines fill the strip exactly.
		this.txtContent.look = { fontSize: 19, lineHeight: 22 };
		const { font, fontSize } = this.txtContent;
		const widthOf = (text: string) => textWidth(text, font, fontSize);
		const message = MARKED.test(entry.msg)
			? TypedText.setStremoj(entry.msg)
			: shortened(entry.msg, ROOM - widthOf(`[${tag}] ${name}`), widthOf);
		this.txtContent.string = `<color=${color}>[${tag}]</color> <color=${colors.pale}>${escapeRich(name)}</color>${message}`;
	}
}
