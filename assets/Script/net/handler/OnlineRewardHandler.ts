/*
 * Hands the online reward answer to OnlineRewardData with its values unchanged.
 */
import { OnlineRewardData } from "../../ui/online/OnlineRewardData";
import type { Handlers } from "../MsgHandler";

export const OnlineRewardHandler: Handlers = {
	GC_ONLINE_REWARD_DATA: (...answer) => OnlineRewardData.GC_ONLINE_REWARD_DATA(...answer),
};
