/*
 * Chooses the labels and icons that mark chat entries and the sex of a player. `tagOf` picks one
 * of two tables, then fills the gaps with defaults.
 */
import { LangManager } from "../../manager/LangManager";
import { colors } from "../kit/styles";
import { type ChatEntry, ChatType, PaomaType, senderOf } from "./ChatData";

type Tags = Record<number, [name: string, color: string, icon?: string] | undefined>;

const chat_typestring: Tags = {
	[ChatType.WORLD]: ["世界", colors.hi],
	[ChatType.UNION]: ["公会", "#8fe3ff"],
	[ChatType.FRIEND]: ["私聊", "#ffa8e0"],
	[ChatType.MIDDLE]: ["跨服", "#d4b0ff"],
};

const paoma_typestring: Tags = {
	[PaomaType.TIPS]: ["贴士", colors.good, "image/icon/light-bulb"],
	[PaomaType.BROAD]: ["见闻", colors.hi, "image/icon/telescope"],
	[PaomaType.TRIGGER]: ["收获", colors.good, "image/icon/wrapped-gift"],
	[PaomaType.ACTIVITY]: ["公告", colors.hi],
	[PaomaType.WARN]: ["警告", colors.bad, "image/icon/warning"],
};

/** Returns the name, colour and icon for a message's channel, or for the type of an announcement. */
export function tagOf(entry: ChatEntry) {
	// `msgType` is looked up as a channel if the entry has a sender, and otherwise as an
	// announcement type.
	const tags = senderOf(entry) ? chat_typestring : paoma_typestring;
	// A listed type without an icon, such as `ACTIVITY`, gets the megaphone, and so does an
	// unlisted type, which is named "系统".
	const [name, color, icon = "image/icon/megaphone"] = tags[entry.msgType] ?? ["系统", colors.bad];
	return { name: LangManager.getLang(name), color, icon };
}

/**
 * Any number but 2 gives the male sign, even 0.
 */
export const sexIcon = (sex: number) => (sex === 2 ? "image/icon/female-sign" : "image/icon/male-sign");
