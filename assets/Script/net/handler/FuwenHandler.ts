/*
 * Passes rune bag messages to FuwenData and leaves the question of where runes come from to
 * showSources.
 */
import { FuwenData } from "../../ui/bag/FuwenData";
import type { Handlers } from "../MsgHandler";
import { showSources } from "./BagHandler";

export const FuwenHandler: Handlers = {
	GC_FUWEN_BAG_LIST: (runes) => FuwenData.GC_FUWEN_BAG_LIST(runes),
	GC_FUWEN_BAG_CHANGE: (...change) => FuwenData.GC_FUWEN_BAG_CHANGE(...change),
	GC_FUWEN_GET_WAY_QUERY: showSources,
};
