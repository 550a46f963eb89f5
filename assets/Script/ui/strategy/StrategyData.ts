import { store } from "../../core/Store";
import type { FAQ_ITEM, ResourceList, StrategyInfo } from "../../net/NetData";

export interface AspectScore {
	aspect: number;
	score: number;
	/** The best value that any hero on the server has for this aspect. */
	best: number;
}

/** The texts and scores of the strategy guide. A list is undefined until its first answer. */
export const StrategyData = store(() => ({
	lineUps: undefined as StrategyInfo[] | undefined,
	resources: undefined as ResourceList[] | undefined,
	questions: undefined as FAQ_ITEM[] | undefined,
	answers: new Map<number, string>(),
	/** The scores of one hero, from the last answer. */
	scores: undefined as AspectScore[] | undefined,

	GC_STRATEGY_QUERY(lineUps: StrategyInfo[]) {
		this.lineUps = lineUps;
		this.changed.emit();
	},

	GC_RESOURCE_QUERY(resources: ResourceList[]) {
		this.resources = resources;
		this.changed.emit();
	},

	GC_FAQ_QUERY_BASE(questions: FAQ_ITEM[]) {
		this.questions = questions;
		this.changed.emit();
	},

	GC_FAQ_QUERY_DETAIL(id: number, answer: string) {
		this.answers.set(id, answer);
		this.changed.emit();
	},

	GC_HERO_STRONG_QUERY(aspects: number[], pairs: number[]) {
		this.scores = aspects.map((aspect, at) => ({ aspect, score: pairs[2 * at], best: pairs[2 * at + 1] }));
		this.changed.emit();
	},
}));
