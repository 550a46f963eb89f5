import { Tap } from "../core/Tap";
import { Global } from "../Global";
import { ChannelSdk } from "./ChannelSdk";
import { Device } from "./Device";
import { hasHostFunction, host } from "./host";
import { type Filtered, Q5SdkTransfer } from "./sdkTransfer/Q5SdkTransfer";

const [GUILD_TEXT, FREE_TEXT] = [1, 2] as const;
const FORBIDDEN = 1;
type Kind = typeof GUILD_TEXT | typeof FREE_TEXT;

/**
 * Passes a text through the channel's filter for forbidden words, if it has one. Returns false without calling `done`
 * if the page lacks the filter's function. An undefined answer means that the filter has failed.
 */
function filter(text: string, kind: Kind, nativeKind: Kind, done: (answer?: Filtered) => void) {
	const { PLATFROM_QQGAME, PLATFROM_QQZONE, PLATFROM_WEBSITE, Q5 } = ChannelSdk;
	const channel = Global.GAME_PLATFORM;
	if ([PLATFROM_QQGAME, PLATFROM_QQZONE, PLATFROM_WEBSITE].some((code) => code === channel))
		return host("uicFilter", kind, text, done);
	if (channel !== Q5) done({ ret: 0, msg: text });
	else if (hasHostFunction("uicFilter") && !Device.isNative) Q5SdkTransfer.uicFilter(kind, text, done);
	else Q5SdkTransfer.nativeuicFilter(nativeKind, text, done);
	return true;
}

/** Calls `passed` with the filtered text, unless the page lacks the channel's filter or the filter has failed. */
export function channelFilter(text: string, passed: (text: string) => void) {
	const done = Tap.awaitCall((answer?: Filtered) => answer && passed(answer.msg));
	if (!filter(text, FREE_TEXT, FREE_TEXT, done)) done();
}

/**
 * Calls `judged` with whether a guild may use the text, unless the filter has failed. If the page lacks the channel's
 * filter, any text is allowed.
 */
export function judgeGuildText(what: "name" | "notice", text: string, judged: (isFit: boolean) => void) {
	const done = Tap.awaitCall((answer?: Filtered) => answer && judged(answer.ret !== FORBIDDEN));
	if (!filter(text, GUILD_TEXT, what === "name" ? GUILD_TEXT : FREE_TEXT, done)) done({ ret: 0, msg: text });
}
