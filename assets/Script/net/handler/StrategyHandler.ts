import { RequestTracker } from "../../core/RequestTracker";
import { StrategyData } from "../../ui/strategy/StrategyData";
import type { Handlers } from "../MsgHandler";

export const StrategyHandler: Handlers = {
	GC_STRATEGY_QUERY: (lineUps) => StrategyData.GC_STRATEGY_QUERY(lineUps),
	GC_HERO_STRONG_QUERY(...scores) {
		if (RequestTracker.answersLast("CG_HERO_STRONG_QUERY")) StrategyData.GC_HERO_STRONG_QUERY(...scores);
	},
	GC_RESOURCE_QUERY: (resources) => StrategyData.GC_RESOURCE_QUERY(resources),
	GC_FAQ_QUERY_BASE: (questions) => StrategyData.GC_FAQ_QUERY_BASE(questions),
	GC_FAQ_QUERY_DETAIL: (...answer) => StrategyData.GC_FAQ_QUERY_DETAIL(...answer),
};
