/*
 * Turns a chat entry into one rich text: a coloured tag, the sender's name if there is one, then
 * the message. An entry with a `roleBase` takes its tag from the channels, any other from the
 * marquee kinds.
 */
import { RichText, View } from "#engine";
import { escapeRich } from "#engine/markup";
import { LangManager } from "../../manager/LangManager";
import { TypedText } from "../../utils/TypedText";
import { colors } from "../kit/styles";
import { type ChatEntry, ChatType, PaomaType } from "./ChatData";

type Tag = [name: string, color: string];

/**
 * A function rather than a constant, so the names are translated at each call and not once when
 * the module loads.
 */
const channels = (): Record<number, Tag | undefined> => ({
	[ChatType.WORLD]: [LangManager.getLang("世界"), colors.hi],
	[ChatType.UNION]: [LangManager.getLang("公会"), "#8fe3ff"],
	[ChatType.FRIEND]: [LangManager.getLang("私聊"), "#ffa8e0"],
	[ChatType.MIDDLE]: [LangManager.getLang("跨服"), "#d4b0ff"],
});

const marquees = (): Record<number, Tag | undefined> => ({
	[PaomaType.TIPS]: [LangManager.getLang("贴士"), colors.good],
	[PaomaType.BROAD]: [LangManager.getLang("见闻"), colors.hi],
	[PaomaType.TRIGGER]: [LangManager.getLang("收获"), colors.good],
	[PaomaType.ACTIVITY]: [LangManager.getLang("公告"), colors.hi],
	[PaomaType.WARN]: [LangManager.getLang("警告"), colors.bad],
});

/** One entry of the town's chat strip. */
export class ChatMainItemCom extends View({ txtContent: RichText }) {
	showdata(entry: ChatEntry) {
		const sender = "roleBase" in entry ? entry.roleBase : undefined;
		// A type that the chosen table lacks, such as a player's message on an unlisted channel,
		// gets the system tag.
		const [tag, color] = (sender ? channels() : marquees())[entry.msgType] ?? [LangManager.getLang("系统"), colors.bad];
		// The name is escaped so that markup characters in it show as plain text.
		const name = sender ? `<color=${colors.pale}>${escapeRich(sender.name)}：</color>` : "";
		this.txtContent.imageAtlas = "image/emoj/emoj";
		// Three lines fill the strip exactly.
		this.txtContent.look = { fontSize: 15, lineHeight: 22 };
		this.txtContent.string = `<color=${color}>[${tag}]</color> ${name}${TypedText.setStremoj(entry.msg)}`;
	}
}
