import { type PendingRequest, RequestTracker } from "../core/RequestTracker";
import { store } from "../core/Store";
import type { MessageName, MessageValues, RequestName, RequestValues } from "./wire/protocol";

/** The places in a list of values, from 0. */
type Place<Values extends unknown[]> = Exclude<Partial<Values>["length"], Values["length"]> & number;

type Table = {
	[Message in MessageName]?: {
		[Request in RequestName]?: { [At in Place<MessageValues<Message>>]?: Place<RequestValues<Request>> };
	};
};

/**
 * The messages that bring one of several pages, and only repeat values of their request to say which one. With
 * `{ 3: 0 }`, value 3 of the message repeats value 0 of that request.
 */
export const repeatedValues = {
	GC_BARTASK_CHOOSE_REWARD: { CG_BARTASK_CHOOSE_REWARD: { 2: 1 } },
	GC_BARTASK_REWARD_QUERY: { CG_BARTASK_REWARD_QUERY: { 0: 0 } },
	GC_BILLBOARD_AIM_DETAIL: { CG_BILLBOARD_AIM_DETAIL: { 0: 0 } },
	GC_BILLBOARD_AIM_LIST: { CG_BILLBOARD_AIM_LIST: { 0: 0 } },
	GC_CHENGJIU_QUERY: { CG_CHENGJIU_QUERY: { 4: 1 } },
	GC_COPY_CHALLENGE_QUERY: { CG_COPY_CHALLENGE_QUERY: { 0: 0 }, CG_COPY_BUY_CHALLENGE_CNT: { 0: 0 } },
	GC_FENJIE: { CG_FENJIE: { 0: 0 }, CG_HERO_CHIP_FENJIE: { 0: 0 } },
	GC_HECHENG_QUERY: { CG_HECHENG_QUERY: { 0: 0 } },
	GC_HERO_CHONGSHENG_QUERY: { CG_HERO_CHONGSHENG_QUERY: { 0: 0, 1: 1 } },
	GC_HUANGJINGTOWER_FIGHT_QUERY: { CG_HUANGJINGTOWER_FIGHT_QUERY: { 0: 0 }, CG_HUANGJINGTOWER_SAODANG: { 0: 0 } },
	GC_HUANGJINGTOWER_REWARD_QUERY: {
		CG_HUANGJINGTOWER_REWARD_QUERY: { 0: 0 },
		CG_HUANGJINGTOWER_REWARD_GET: { 0: 0 },
	},
	GC_JJC_DAY_REWARD_QUERY: { CG_JJC_REWARD_QUERY: { 0: 0 } },
	GC_LILIAN_QUERY: { CG_LILIAN_QUERY: { 0: 0 }, CG_LILIAN_GET: { 0: 0 } },
	GC_UNION_TECHNOLOGY_QUERY: {
		CG_UNION_TECHNOLOGY_QUERY: { 0: 0 },
		CG_UNION_TECHNOLOGY_LV_UP: { 0: 0 },
		CG_UNION_TECHNOLOGY_RESET: { 0: 0 },
	},
	GC_UNION_WAR_ATKLOG: { CG_UNION_WAR_ATKLOG: { 1: 0 } },
	GC_UNION_WAR_CHENGJIU: { CG_UNION_WAR_CHENGJIU: { 0: 0 }, CG_UNION_WAR_CHENGJIU_GET: { 0: 0 } },
	GC_UNION_WAR_INFO: { CG_UNION_WAR_INFO: { 0: 0, 1: 1 } },
	GC_WAR_REPORT_QUERY: { CG_WAR_REPORT_QUERY: { 3: 0, 4: 1 } },
	GC_XINGYAOMEN_GONGMING_OPEN_QUERY: { CG_XINGYAOMEN_GONGMING_OPEN_QUERY: { 1: 0 } },
	GC_YJTREASURE_QUESTION: { CG_YJTREASURE_TOUCH_GRID: { 2: 0 } },
	GC_YJTREASURE_QUESTION_SELECT: { CG_YJTREASURE_QUESTION_SELECT: { 0: 0, 1: 1 } },
	GC_YJTREASURE_UPDATE_FIGHT: { CG_YJTREASURE_UPDATE_FIGHT: { 0: 0 } },
	GC_YJTREASURE_USE_YAOJI: { CG_YJTREASURE_USE_YAOJI: { 0: 0 } },
} satisfies Table;

const table: Partial<Record<string, Record<string, Record<number, number>>>> = repeatedValues;

/** The place of the flag for the last part, for answers that come in several messages. */
const lastPart: { [Message in MessageName]?: Place<MessageValues<Message>> } = { GC_WAR_REPORT_QUERY: 1 };

interface Page {
	/** The last query that was answered. */
	query: PendingRequest;
	/** What the last answer had in place of the query's values. */
	names: string;
	/** Whether an answer has named the page. A 0 is no name, because a server may send it for any page. */
	wasNamed: boolean;
}

/** The pages that the server has sent as answers to queries, in the order of these answers. The keys are the queries'. */
const answered = store(() => ({ pages: new Map<string, Page>() }));

function markAnswered(request: PendingRequest, names: unknown[], isNamed: boolean) {
	request.isAnswered = true;
	// The server also sends the answers to some actions by itself, such as the reward for each kind of bounty.
	if (request.isAction) return;
	const { pages } = answered;
	const wasNamed = pages.get(request.key)?.wasNamed || (isNamed && names.every(Boolean));
	pages.delete(request.key);
	pages.set(request.key, { query: request, names: String(names), wasNamed });
}

/**
 * Returns the values of a message. Those that repeat a request are taken from the request itself, because other servers
 * may write anything there. The message belongs to the first of these that exists:
 *
 * 1. the pending request that it names
 * 2. the page that it names, if an answer has named that page before
 * 3. the oldest pending request, because the server answers in order
 * 4. the page whose last answer had the same values
 */
export function withRequestValues(message: MessageName, values: unknown[]) {
	const requests = table[message];
	if (!requests) return values;
	const repeats = ({ name }: PendingRequest) => Object.entries(requests[name]).map(([at, from]) => [Number(at), from]);
	const isNamed = (one: PendingRequest) => repeats(one).every(([at, from]) => values[at] === one.values[from]);
	const namesFor = (one: PendingRequest) => repeats(one).map(([at]) => values[at]);

	const pending = RequestTracker.unanswered.filter(({ name }) => name in requests);
	const pages = [...answered.pages.values()].filter(({ query }) => query.name in requests);
	const request =
		pending.find(isNamed) ??
		pages.find(({ query, wasNamed }) => wasNamed && isNamed(query))?.query ??
		pending[0] ??
		pages.findLast(({ query, names }) => names === String(namesFor(query)))?.query;
	if (!request) return values;
	const flag = lastPart[message];
	if (pending.includes(request) && (flag === undefined || values[flag] === 1))
		markAnswered(request, namesFor(request), isNamed(request));
	const restored = [...values];
	for (const [at, from] of repeats(request)) restored[at] = request.values[from];
	return restored;
}
