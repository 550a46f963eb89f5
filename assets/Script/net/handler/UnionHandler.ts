import { CountdownData } from "../../ui/mainpanel/CountdownData";
import type { Handlers } from "../MsgHandler";

export const UnionHandler: Handlers = {
	GC_UNION_WAR_TIME: (_state, seconds) => CountdownData.setGhzTime(seconds),
};
