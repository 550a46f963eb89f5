import { Global } from "../Global";
import { ChannelSdk } from "./ChannelSdk";
import { Device } from "./Device";
import { host, hostOffers } from "./host";
import { type Filtered, Q5SdkTransfer } from "./sdkTransfer/Q5SdkTransfer";

const FREE_TEXT = 2;

/** Where the channel has a filter that its page does not offer, nothing passes. */
export function channelFilter(text: string, passed: (text: string) => void) {
	const { PLATFROM_QQGAME, PLATFROM_QQZONE, PLATFROM_WEBSITE, Q5 } = ChannelSdk;
	const done = ({ msg }: Filtered) => passed(msg);
	const channel = Global.GAME_PLATFORM;
	if ([PLATFROM_QQGAME, PLATFROM_QQZONE, PLATFROM_WEBSITE].some((code) => code === channel)) {
		host("uicFilter", FREE_TEXT, text, done);
	} else if (channel !== Q5) passed(text);
	else if (hostOffers("uicFilter") && !Device.isNative) Q5SdkTransfer.uicFilter(FREE_TEXT, text, done);
	else Q5SdkTransfer.nativeuicFilter(FREE_TEXT, text, done);
}
